namespace Game;

// The best that the player himself has done in a match, whoever has won it; or how his team has come back to win.
public sealed partial class UIWnd_ResultWnd
{
    const int ComboText = 28884, GrenadeText = 28885, RunText = 28886, AssistsText = 28887, OneDrumText = 28890, DrumText = 28891;
    const int LastKillText = 28975, GreatRunText = 28976, ManyKillsText = 28977, DefusedText = 28978, BlastText = 28979, PlantedText = 28980,
        RevengeText = 28981, ComebackText = 28983, AloneText = 28987;
    const int LongRun = 3, CheeredRun = 5, GreatRun = 10, GreatCombo = 3, ManyKills = 15, ManyAssists = 3;

    // The greatest comes first: what he will tell a friend. Nothing is praised that he has not done.
    static string BestDeed()
    {
        if (Registry.MyPlayer is not { Report: { } report, GameCharacter: CharacterHuman me } || me == null) return "";
        int combo = Of(ovAchievements.eType.Combo), grenades = Of(ovAchievements.eType.Skill_Kill), run = report.LongestRun;
        var hud = GameUI.instance;
        if (report.WonAloneAgainst > 0) return Text(AloneText, report.WonAloneAgainst);
        if (hud != null && hud.MyDecision is var (mine, theirs))
            return hud.PaidBackLast is { } foe ? Text(RevengeText, foe.ShownName) : Text(LastKillText, mine, theirs);
        return report.DefusedWith is float left ? Text(DefusedText, (int)MathF.Ceiling(left))
            : report.Blasts > 0 ? Text(BlastText)
            : report.RoundsByPlanting > 0 ? Text(PlantedText)
            : run >= GreatRun ? Text(GreatRunText, run)
            : hud != null && hud.Comeback is var (low, high, ours, others) ? Text(ComebackText, low, high, ours, others)
            : report.MostByOneDrum > 1 ? Text(OneDrumText, report.MostByOneDrum)
            : combo >= GreatCombo ? Text(ComboText, combo)
            : me.kill >= ManyKills ? Text(ManyKillsText, me.kill)
            : run >= CheeredRun ? Text(RunText, run)
            : Headshots >= ManyHeadshots ? Text(HeadshotText, Headshots)
            : combo > 1 ? Text(ComboText, combo)
            : grenades > 0 ? Text(GrenadeText, grenades)
            : report.DrumKills > 0 ? Text(DrumText, report.DrumKills)
            : run >= LongRun ? Text(RunText, run)
            : Headshots > 0 ? Text(HeadshotText, Headshots)
            : Util.IsTeamPlay() && me.assist >= ManyAssists ? Text(AssistsText, me.assist) : "";

        int Of(ovAchievements.eType what) => (int)report.GetReport(what);
    }

    // Alone against all his place stands there if nothing better can be said: the table and the finish have told it.
    void TellDeed(string otherwise = "")
    {
        string deed = BestDeed();
        uiDeed.Text = deed != "" ? deed : otherwise;
        uiDeed.Object.Parent!.Active = uiDeed.Text != "";
    }
}
