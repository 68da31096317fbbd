/*
 * Numbers three leaderboards from 0 without gaps, so Max is their count.
 */
namespace Game;

public enum Type_Google_LeaderBoard
{
    PlayCountStoryMode = 0,
    WinCountPVP = 1,
    PlayCountCOOP = 2,
    Max = 3,
}
