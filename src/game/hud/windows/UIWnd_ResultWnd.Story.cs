namespace Game;

// An act pays nothing, and ends as a story does: how it went, and what was done well.
public sealed partial class UIWnd_ResultWnd
{
    const int WonText = 28437, HeadshotText = 28438, UnhurtText = 28439, WreckText = 28440, LostText = 28496;
    const int ManyHeadshots = 5;
    const float Unhurt = .7f;       // of his health, at the worst moment

    [Stored] public SceneObject uiStory;
    [Stored] public SceneObject objDim;     // what the window lays over the level

    static int Headshots => (int)(Registry.MyPlayer?.Report?.GetReport(ovAchievements.eType.Headshot) ?? 0);

    void TellStory(LevelTask act, bool won)
    {
        uiStory.Active = won;
        objActLost.Active = !won;
        exit_bt.Object.Active = won;
        uiNoRewards.Text = won ? "" : Text(LostText);
        if (!won) return;
        // The wreck is the picture of the victory: nothing darkens or covers it.
        objDim.Get<Sprite>()!.Alpha = 0;
        objNoRewards.Find("Emblem")!.Active = false;
        uiStory.Parent!.Find("Ground")!.Active = false;
        foreach (var table in ResultType) table.Active = false;
        Show("Won", Text(WonText));
        var took = TimeSpan.FromSeconds(Clock.Now - act.Began);
        Show("Time", $"{(int)took.TotalMinutes}:{took.Seconds:00}");
        Show("Headshots", Headshots.Written());
        Show("Health", $"{MathF.Ceiling(LevelTask.Health * 100)}%");
        Show("Praise", Praise(act));
        ShowSquad();

        void Show(string name, string text) => uiStory.Find(name)!.Get<Label>()!.Text = text;
    }

    // I and who has fought beside me.
    void ShowSquad()
    {
        var squad = Registry.BattleRoom.Players.FindAll(static player => TeamTint.IsMySide(player.TeamID));
        squad.Sort(static (a, b) => (b == Registry.MyPlayer).CompareTo(a == Registry.MyPlayer));
        string[] rows = ["First", "Second"];
        for (int i = 0; i < rows.Length; i++)
        {
            var row = uiStory.Find(rows[i])!;
            row.Active = i < squad.Count;
            if (!row.Active) continue;
            row.Find("Name")!.Get<Label>()!.Text = squad[i].ShownName;
            row.Find("Kills")!.Get<Label>()!.Text = squad[i].GameCharacter is CharacterHuman soldier ? soldier.kill.Written() : "";
        }
    }

    [Handler]
    public void OnClick_Again()
    {
        if (GameUI.instance != null) GameUI.instance.PlayActAgain();
    }

    static string Praise(LevelTask act) =>
        Headshots >= ManyHeadshots ? Text(HeadshotText, Headshots) : Text(act.LeastHealth >= Unhurt ? UnhurtText : WreckText);
}
