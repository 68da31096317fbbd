/*
 * Holds one on/off flag per cheat in CheatValue, indexed by the enum's number. Chat words go
 * through EnterCheat, which asks the configuration first; the other setters change a flag
 * directly.
 */
namespace Game;

// Developers' switches, thrown by words in the chat where the switch file allows it.
public static class GameCheat
{
    public enum ECheatType_Boolean { Damage, Immune, Restart }

    /// <summary>
    /// Must equal the number of enum entries, which count up from 0, or the last ones index past
    /// the array.
    /// </summary>
    public const int CheatType_Boolean_Count = 3;

    public static readonly bool[] CheatValue = new bool[CheatType_Boolean_Count];
    static readonly bool reset = Statics.OnReset(() => initialize());

    public static bool initialize()
    {
        Array.Clear(CheatValue);
        return true;
    }

    public static void EnterCheat(string command)
    {
        ECheatType_Boolean? cheat = command switch
        {
            "damageup" => ECheatType_Boolean.Damage,
            "immune" => ECheatType_Boolean.Immune,
            "restart" => ECheatType_Boolean.Restart,
            _ => null,
        };
        // The word must match whole and in lower case. Entering it again turns the cheat off.
        if (cheat is { } type && Util.IsMobileConfig("ENABLE_CHEAT")) ToggleCheat(type);
    }

    public static bool IsOnCheat(ECheatType_Boolean type) => CheatValue[(int)type];
    public static void SetCheat(ECheatType_Boolean type, bool on) => CheatValue[(int)type] = on;
    public static void ToggleCheat(ECheatType_Boolean type) => SetCheat(type, !IsOnCheat(type));
    public static void CheatOn(ECheatType_Boolean type) => SetCheat(type, true);
    public static void CheatOff(ECheatType_Boolean type) => SetCheat(type, false);
}
