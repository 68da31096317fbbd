/*
 * Tells two kinds of achievement update apart; Progress, being 0, is the default.
 */
namespace Game;

public enum Type_Update_Google_Achievement
{
    Progress = 0,
    NoProgress = 1,
}
