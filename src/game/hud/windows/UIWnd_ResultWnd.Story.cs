namespace Game;

// An act pays nothing, and ends as a story does: how it went, and what was done well.
public sealed partial class UIWnd_ResultWnd
{
    const int WonText = 28437, HeadshotText = 28438, UnhurtText = 28439, WreckText = 28440, LostText = 28496;
    const int ManyHeadshots = 5;
    const float Unhurt = .8f;       // of his health

    static string StoryOf(LevelTask act, eResult result)
    {
        if (result != eResult.Win) return Text(LostText);
        var took = TimeSpan.FromSeconds(Clock.Now - act.Began);
        return Text(WonText, (int)took.TotalMinutes, took.Seconds, Praise());
    }

    [Handler]
    public void OnClick_Again()
    {
        if (GameUI.instance != null) GameUI.instance.PlayActAgain();
    }

    static string Praise()
    {
        int headshots = (int)(Registry.MyPlayer?.Report?.GetReport(ovAchievements.eType.Headshot) ?? 0);
        if (headshots >= ManyHeadshots) return Text(HeadshotText, headshots);
        bool isUnhurt = Registry.MyCharacter is CharacterHuman { CurrentStatus: { } status } me && me.fHealth_s >= Unhurt * status.MaxHealth;
        return Text(isUnhurt ? UnhurtText : WreckText);
    }
}
