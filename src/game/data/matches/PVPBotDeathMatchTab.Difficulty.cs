/*
 * Numbers the bot difficulties from 1 to 5, so a default value of 0 names none.
 */
namespace Game;

public sealed partial class PVPBotDeathMatchTab
{
    public enum eDifficulty { VeryEasy = 1, Easy, Normal, Hard, VeryHard }
}
