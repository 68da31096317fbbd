namespace Game;

// What a participant has achieved in a match.
public sealed class GameReport
{
    public const int Unknown = 100_000_000;                 // the answer for a counter that there is not

    // Those that count in this match; all reports share them.
    public static readonly List<ovAchievements> achievementsList = [];
    static readonly bool reset = Statics.OnReset(achievementsList.Clear);

    readonly float[] values = new float[(int)ovAchievements.eType.Count];

    public int LongestRun { get; private set; }             // kills within one life
    public int DrumKills { get; private set; }             // by drums, and the most that one of them has brought with what it set off
    public int MostByOneDrum { get; private set; }

    public int Planted { get; private set; }                // bombs
    public int Defused { get; private set; }
    public int Blasts { get; private set; }                 // of bombs that he has planted
    public int RoundsByPlanting { get; private set; }       // won while such a bomb still burned
    public float? DefusedWith { get; private set; }         // so many seconds before it went off, at the closest
    public int WonAloneAgainst { get; private set; }        // so many enemies, at the most, as the last of his side in a round

    int byThisDrum;
    float lastDrumKill;

    public void Init()
    {
        InitAchievements();
        Array.Clear(values);
        LongestRun = DrumKills = MostByOneDrum = byThisDrum = Planted = Defused = Blasts = RoundsByPlanting = WonAloneAgainst = 0;
        DefusedWith = null;
    }

    static void InitAchievements()
    {
        achievementsList.Clear();
        var factory = Core.Presenter.Get<GameFactory>();
        if (factory == null) return;
        factory.GetFactoryItems(achievementsList);
        foreach (var achievement in achievementsList) achievement.Init();
        achievementsList.RemoveAll(achievement => achievement.affectedPlayType switch
        {
            ePlayType.Team => !Util.IsTeamPlay(),
            ePlayType.Individual => !Util.IsIndividualPlay(),
            _ => false,
        });
    }

    // Deaths and assists come as totals, the combo as it stands; all else is added.
    public void SetReport(ovAchievements.eType type, float v)
    {
        if ((uint)type >= (uint)values.Length) return;
        ref float value = ref values[(int)type];
        value = type switch
        {
            ovAchievements.eType.Death or ovAchievements.eType.Assist => v,
            ovAchievements.eType.Combo => Math.Max(value, v),
            _ => value + v,
        };
        if (type == ovAchievements.eType.Continueous_Kill) LongestRun = Math.Max(LongestRun, (int)value);
    }

    public void NoteDrumKill()
    {
        const float SameBlast = .6f;        // seconds
        byThisDrum = Clock.Now < lastDrumKill + SameBlast ? byThisDrum + 1 : 1;
        (DrumKills, MostByOneDrum, lastDrumKill) = (DrumKills + 1, Math.Max(MostByOneDrum, byThisDrum), Clock.Now);
    }

    public void NotePlanted() => Planted++;
    public void NoteBlast() => Blasts++;
    public void NoteRoundByPlanting() => RoundsByPlanting++;
    public void NoteWonAlone(int against) => WonAloneAgainst = Math.Max(WonAloneAgainst, against);
    public void NoteDefused(float secondsLeft) => (Defused, DefusedWith) = (Defused + 1, Math.Min(DefusedWith ?? secondsLeft, secondsLeft));

    public void InitReport(ovAchievements.eType type)
    {
        if ((uint)type < (uint)values.Length) values[(int)type] = 0;
    }

    public float GetReport(ovAchievements.eType type) => (uint)type < (uint)values.Length ? values[(int)type] : Unknown;

    public void CheckAllAchievements()
    {
        foreach (var achievement in achievementsList) achievement.CheckAchievements();
    }

    // The gold of all that was achieved.
    public int GetAddGolds()
    {
        int gold = 0;
        foreach (var achievement in achievementsList)
            if (achievement.bCompleted && achievement.rewardItemCode == GLOBAL.ITEMCODE_GOLD) gold += achievement.rewardItemCount;
        return gold;
    }
}
