/*
 * Names twenty achievements, numbered 0 to 19 without gaps, so that Max is their count and not an
 * achievement; adding one means raising Max as well.
 */
namespace Game;

public enum Type_Google_Achievement
{
    StoryModeClearCount_30 = 0,
    StoryModeClearCount_50 = 1,
    StoryModeClearCount_100 = 2,
    ClearAct_1_8 = 3,
    ClearAct_2_8 = 4,
    ClearAct_3_8 = 5,
    ClearAct_4_8 = 6,
    ClearAct_5_8 = 7,
    CharacterLevel_10 = 8,
    CharacterLevel_20 = 9,
    CharacterLevel_30 = 10,
    WinPVP_10 = 11,
    WinPVP_20 = 12,
    WinPVP_30 = 13,
    CollectGunCount_10 = 14,
    CollectGunCount_20 = 15,
    CollectGunCount_30 = 16,
    MercenaryLevel_10 = 17,
    MercenaryLevel_20 = 18,
    MercenaryLevel_30 = 19,
    Max = 20,
}
