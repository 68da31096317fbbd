/*
 * Names the kind that a UIWndBase stores in wndType; the values run from 0 without a gap, so Count
 * equals the number before it.
 */
namespace Game;

// The windows of the match display.
public enum eUIWndType
{
    Unknown = 0,
    HpBar = 1,
    SimpleInfo = 2,
    Score = 3,
    Skill = 4,
    KillInfo = 5,
    Timer = 6,
    ScoreBoardWnd = 7,
    ResultWnd = 8,
    TrainingStart = 9,
    TrainingClear = 10,
    GameOver = 11,
    SimpleNotice = 12,
    DemModeRoundResult = 13,
    Scoreboard_Bt = 14,
    DemModeCountdown = 15,
    DemModeSpectating = 16,
    DemModeBombTracer = 17,
    Count = 18,
}
