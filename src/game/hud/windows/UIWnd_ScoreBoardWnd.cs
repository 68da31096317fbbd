/*
 * Fills ten score rows from the players of the match, as one list where all fight alone or as two
 * blocks of five under team heads. Init makes the rows once and has to run first; UpdateScore then
 * refills the same rows and switches off those without a player. A row's index is team * TeamRows
 * plus its place, and the team number also picks the head and the score label. After the filling,
 * one of the two Fit methods sizes the ground to the active rows.
 */
using System.Numerics;

namespace Game;

// Everybody's kills, deaths and assists.
public class UIWnd_ScoreBoardWnd : UIWndBase
{
    const int Rows = 10, TeamRows = 5, MyTeamText = 28760, OtherTeamText = 28761;

    [Stored]
    public sealed class UI_Score : ControlHelper
    {
        public Label[] score = [];      // by team

        public override void Init() => score = [Part<Label>("Red_Score_Txt"), Part<Label>("Blue_Score_Txt")];
    }

    [Stored]
    public sealed class UI_ScrollView : ControlHelper
    {
        public ScrollArea scrollView;
        public LobbyGrid lobbyGrid;
        public Grid grid;
        public Sprite ground;
        public SceneObject[] heads = [];        // by team; none where all fight alone

        public override void Init()
        {
            // A view without "Red" keeps heads empty, and Init takes that to mean that no team
            // layout is needed.
            if (mainGO.Find("Red") is SceneObject red) heads = [red, Part("Blue")!];
            (scrollView, lobbyGrid, grid) = (mainGO.Get<ScrollArea>()!, Part<LobbyGrid>("Grid"), Part<Grid>("Grid"));
            ground = mainGO.Parent!.Find("Ground")!.Get<Sprite>()!;
        }

        public void Fit(int rows)
        {
            const float Edges = 60;
            // An empty board still gets the height of one row.
            ground.Size = ground.Size with { Y = Edges + Math.Max(rows, 1) * grid.CellHeight };
            grid.Reposition();
            scrollView.ResetPosition();
        }

        // Each team below its head, with a gap between the two.
        public void Fit(List<ScoreInfoItem> rows)
        {
            const float Edges = 24, Head = 30, Gap = 6;
            // Runs downwards from the grid's top. With cells 20 high and two players in the first
            // team, its head is centred at 15, its rows at 40 and 60, and down ends at 70; the gap
            // makes it 76, so the second head is centred at 91.
            float down = 0;
            for (int team = 0; team < heads.Length; team++)
            {
                var players = rows.GetRange(team * TeamRows, TeamRows).FindAll(static row => row.Object.Active);
                heads[team].Active = players.Count > 0;
                if (players.Count == 0) continue;
                // Only a team that stands below another gets the gap; if the first is empty, the
                // second starts at the top.
                if (down > 0) down += Gap;
                heads[team].LocalPosition = grid.Object.LocalPosition - new Vector3(0, down + Head / 2, 0);
                down += Head;
                foreach (var row in players)
                {
                    row.Object.LocalPosition = new(0, -down - grid.CellHeight / 2, 0);
                    down += grid.CellHeight;
                }
            }
            ground.Size = ground.Size with { Y = Edges + down };
            scrollView.ResetPosition();
        }
    }

    // Both alone, then in teams.
    [Stored] public SceneObject[] ResultType = [];
    [Stored] public UI_ScrollView[] uiScrollView = [];
    [Stored] public UI_Score uiTeamScore = new();

    public readonly List<ScoreInfoItem> uiUserInfo = [];

    /// <summary>
    /// Asked anew at each use, while the rows are made once in one view's grid: the mode must not
    /// change during the window's life.
    /// </summary>
    static int Layout => Util.IsIndividualPlay() ? 0 : 1;
    UI_ScrollView List => uiScrollView[Layout];

    public override void Init()
    {
        foreach (var view in uiScrollView) view.Init();
        uiTeamScore.Init();
        for (int i = 0; i < ResultType.Length; i++) ResultType[i].Active = i == Layout;
        while (uiUserInfo.Count < Rows) uiUserInfo.Add(List.lobbyGrid.AddScoreInfoItem(null)!);
        // Has to be set before UpdateScore, whose team branch only repositions the grid and leaves
        // the placing under the heads to this callback.
        if (List.heads.Length > 0) List.grid.Repositioned = () => List.Fit(uiUserInfo);
        UpdateScore();
    }

    public void RefreshUI()
    {
        if (IsVisible()) UpdateScore();
    }

    public void UpdateScore()
    {
        if (Util.IsIndividualPlay())
        {
            Util.UpdateScore_Individual();
            Fill(0, Rows, Registry.BattleRoom.Players);
            // Counts active rows, so it must come after Fill, which switches them.
            List.Fit(uiUserInfo.FindAll(static row => row.Object.Active).Count);
        }
        else
        {
            Util.UpdateScore_Team();
            ShowTeam((int)ETeam.Red);
            ShowTeam((int)ETeam.Blue);
            List.grid.Reposition();
        }
    }

    void ShowTeam(int team)
    {
        Fill(team * TeamRows, TeamRows, SideOf(team));
        for (int i = 0; i < TeamRows; i++) uiUserInfo[team * TeamRows + i].ShowPlace(i + 1);
        // Comes before the head is written, since the head's points are copied from this label.
        if (GameInfo.Current != null) uiTeamScore.score[team].Text = GameInfo.Current.teamInfos[team].TeamScore.ToString();
        var head = List.heads[team];
        head.Find("Name")!.Get<Label>()!.Text = Text(TeamTint.IsMySide(team) ? MyTeamText : OtherTeamText);
        head.Find("Points")!.Get<Label>()!.Text = Util.IsSinglePlay() ? "" : uiTeamScore.score[team].Text;      // an act is not won by points
    }

    // The squad of an act has fought as well.
    protected static List<Player> SideOf(int team)
    {
        // FindAll makes a new list, so the adding and sorting below leave the room's own list as
        // it is.
        var side = Registry.BattleRoom.Players.FindAll(player => player.TeamID == team);
        if (!Util.IsSinglePlay() || GameInfo.Current == null) return side;
        foreach (var actor in GameInfo.Current.teamInfos[team].actorPlayers)
            if (actor is CharacterHuman soldier && soldier != null && !side.Exists(player => player.GameCharacter == soldier))
                side.Add(Player.OfSquad(soldier));
        side.Sort(BattleRoom.CompareByKDA);
        return side;
    }

    void Fill(int firstRow, int rows, List<Player> players)
    {
        // Players beyond the given rows are not shown: of six in a team, the sixth is left out.
        for (int i = 0; i < rows; i++)
            if (i < players.Count) uiUserInfo[firstRow + i].SetItem(players[i]);
            else uiUserInfo[firstRow + i].Object.Active = false;
    }
}
