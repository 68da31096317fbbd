/*
 * Numbers the stages of patching upwards from 0, with failure at -1.
 */
namespace Game;

public enum ePatchState
{
    Error = -1,
    Start = 0,
    CheckVersion = 1,
    ResearchItem = 2,
    PatchComplete = 3,
}
