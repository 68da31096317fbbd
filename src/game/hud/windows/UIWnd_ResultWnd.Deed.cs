namespace Game;

// The best that the player himself has done in a match, whoever has won it.
public sealed partial class UIWnd_ResultWnd
{
    const int ComboText = 28884, GrenadeText = 28885, RunText = 28886, AssistsText = 28887, FewestDeathsText = 28888, OneDrumText = 28890, DrumText = 28891;
    const int LongRun = 3, ManyAssists = 3;

    // What is rarer comes first. Nothing is praised that he has not done.
    static string BestDeed()
    {
        if (Registry.MyPlayer is not { Report: { } report, GameCharacter: CharacterHuman me } || me == null) return "";
        int combo = Of(ovAchievements.eType.Combo), grenades = Of(ovAchievements.eType.Skill_Kill);
        return report.MostByOneDrum > 1 ? Text(OneDrumText, report.MostByOneDrum)
            : Headshots >= ManyHeadshots ? Text(HeadshotText, Headshots)
            : combo > 1 ? Text(ComboText, combo)
            : grenades > 0 ? Text(GrenadeText, grenades)
            : report.DrumKills > 0 ? Text(DrumText, report.DrumKills)
            : report.LongestRun >= LongRun ? Text(RunText, report.LongestRun)
            : Headshots > 0 ? Text(HeadshotText, Headshots)
            : Util.IsTeamPlay() && me.assist >= ManyAssists ? Text(AssistsText, me.assist)
            : Util.IsTeamPlay() && me.kill + me.assist > 0 && FellLeast(me) ? Text(FewestDeathsText) : "";

        int Of(ovAchievements.eType what) => (int)report.GetReport(what);
    }

    static bool FellLeast(CharacterHuman me) => !Registry.BattleRoom.Players.Exists(player =>
        player.GameCharacter is CharacterHuman mate && mate != null && mate.IsMyPlayerTeam() && mate.death < me.death);

    // Alone against all his place stands there if nothing better can be said: the table and the finish have told it.
    void TellDeed(string otherwise = "")
    {
        string deed = BestDeed();
        uiDeed.Text = deed != "" ? deed : otherwise;
        uiDeed.Object.Parent!.Active = uiDeed.Text != "";
    }
}
