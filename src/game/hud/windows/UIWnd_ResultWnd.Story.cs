namespace Game;

// An act pays nothing, and ends as a story does: how it went, and what was done well.
public sealed partial class UIWnd_ResultWnd
{
    const int WonText = 28437, HeadshotText = 28438, UnhurtText = 28439, WreckText = 28440, LostText = 28496;
    const int ManyHeadshots = 5;
    const float Unhurt = .7f;       // of his health, at the worst moment

    [Stored]
    public sealed class UI_Fighter : ControlHelper
    {
        [RunTime] public Label name, kills;
        [RunTime] public Sprite face;

        public override void Init() => (name, kills, face) = (Part<Label>("Name"), Part<Label>("Kills"), Part<Sprite>("Face"));

        public void Show(Player player) => (name.Text, kills.Text, face.SpriteName) =
            (player.ShownName, player.GameCharacter is CharacterHuman soldier ? soldier.kill.Written() : "", UIUtil.GetCharIcon(player, "Slot"));
    }

    [Stored] public SceneObject uiStory;
    [Stored] public Label uiWon, uiPraise, uiTime, uiHeadshots, uiHealth;
    [Stored] public UI_Fighter[] uiSquad = [];              // as many as a squad can have
    [Stored] public SceneObject[] objBesideStory = [];      // what the page of a match has in its place
    [Stored] public Sprite uiDim;                           // what the window lays over the level

    float freeRows;         // by so much the board is lower than for a whole squad

    static int Headshots => (int)(Registry.MyPlayer?.Report?.GetReport(ovAchievements.eType.Headshot) ?? 0);

    void TellStory(LevelTask act, bool won)
    {
        uiStory.Active = won;
        OfferOnceMore(!won);
        uiNoRewards.Text = won ? "" : $"{RangeGate.LeftText}\n{Text(LostText)}".Trim();
        if (!won) return;
        // The wreck is the picture of the victory: nothing darkens or covers it.
        uiDim.Alpha = 0;
        foreach (var part in objBesideStory) part.Active = false;
        var took = TimeSpan.FromSeconds(Clock.Now - act.Began);
        (uiWon.Text, uiPraise.Text, uiTime.Text) = (Text(WonText), Praise(act), $"{(int)took.TotalMinutes}:{took.Seconds:00}");
        (uiHeadshots.Text, uiHealth.Text) = (Headshots.Written(), $"{MathF.Ceiling(LevelTask.Health * 100)}%");
        ShowSquad();
    }

    // I and who has fought beside me.
    void ShowSquad()
    {
        var me = Registry.MyPlayer!;
        Player[] squad = [me, .. SideOf(me.TeamID).FindAll(player => player != me)];
        for (int i = 0; i < uiSquad.Length; i++)
        {
            uiSquad[i].mainGO.Active = i < squad.Length;
            if (i < squad.Length) uiSquad[i].Show(squad[i]);
        }
        FitBoard(Math.Min(squad.Length, uiSquad.Length));
    }

    // It ends below the last of them, and its foot stays where it is.
    void FitBoard(int rows)
    {
        float rowHeight = uiSquad[0].mainGO.LocalPosition.Y - uiSquad[1].mainGO.LocalPosition.Y, free = (uiSquad.Length - rows) * rowHeight;
        uiStory.Get<Sprite>()!.Height += freeRows - free;
        uiStory.LocalPosition = uiStory.LocalPosition with { Y = uiStory.LocalPosition.Y + freeRows - free };
        freeRows = free;
    }

    static string Praise(LevelTask act) =>
        Headshots >= ManyHeadshots ? Text(HeadshotText, Headshots) : Text(act.LeastHealth >= Unhurt ? UnhurtText : WreckText);
}
