/*
 * Fills one row of the ranking, both in the list and for the player's own row below it, and lets
 * him visit the one it names. PopRanking calls Init before SetItem, which keeps the row in data;
 * OnSend_VisitUser later reads the player's number and name from there. A visit that succeeds
 * closes the ranking and changes the lobby's page, while a failed one shows a refusal.
 */
namespace Game;

// A row of the ranking.
public sealed class RankingItem : Component
{
    [Stored]
    public sealed class UI_BasicInfo : ControlHelper
    {
        [RunTime] public SceneObject myInfoSelected, infoButton;
        [RunTime] public SceneObject[] medals;
        [RunTime] public Label ranking, nickName, exp_point;
        [RunTime] public Sprite face, mainIcon, subIcon;
        [RunTime] public ClanBadge clan;

        public override void Init()
        {
            (myInfoSelected, infoButton, clan) = (Part("My_Info_Select"), Part("UserInfo_Bt"), Part<ClanBadge>("Clan"));
            // Init runs each time the list is shown, so the array is made once and kept.
            medals ??= [Part("Ranking/Ranking_1st"), Part("Ranking/Ranking_2nd"), Part("Ranking/Ranking_3rd")];
            (ranking, nickName, exp_point) = (Part<Label>("Ranking/Ranking_Txt"), Part<Label>("Name_Txt"), Part<Label>("Exp_Point_Txt"));
            (face, mainIcon, subIcon) = (Part<Sprite>("Face/Picture"), Part<Sprite>("Rank_Icon"), Part<Sprite>("Rank_Icon/Sub_Rank"));
        }
    }

    const int NoVisitText = 9021;

    [Stored] public UI_BasicInfo uiBasicInfo = new();

    public RankingUserInfo? data;

    readonly Errand visit = new();

    public void Init() => uiBasicInfo.Init();

    public void SetItem(RankingUserInfo? row, bool bRankMatch)
    {
        if (row == null) return;
        data = row;
        var ui = uiBasicInfo;
        // Medals count from 0 and places from 1: place 1 asks for medal 0.
        ui.medals.ShowOnly(row.ranking - 1);
        // Places 1 to 3 have a medal instead of a number, place 4 is the first one written out,
        // and anything below 1 is a dash.
        ui.ranking.Text = row.ranking < 1 ? "-" : row.ranking <= ui.medals.Length ? "" : row.ranking.Written();
        (ui.nickName.Text, ui.face.SpriteName) = (row.nickname, UIUtil.GetCharIcon(row.characterIndex, "Slot"));
        // A row has no room for the rank's name and the caption of the points, so null stands in
        // for those two labels.
        UIUtil.GetCurrRankTierAuto(bRankMatch, row.level, row.exp, row.elo_point, row.ranking,
            ui.mainIcon, ui.subIcon, null, null, ui.exp_point, false);
        (ui.myInfoSelected.Active, ui.infoButton.Active) = (row.bMyInfo, !row.bMyInfo);
        ui.clan.Show(row.clanName, row.clanMark);
    }

    [Handler] public void OnClick_Visit() => OnSend_VisitUser();

    public void OnSend_VisitUser()
    {
        if (data is not { } row) return;
        // The first function starts the meeting and hands on done; the second gets its outcome.
        // The row is captured, so a refusal names the player who was clicked even if the cell has
        // since been filled anew.
        visit.Start(done => Lobby.Meet(row.usn, done), ok =>
        {
            if (ok) ShowVisited();
            else Refuse(Text(NoVisitText, UIUtil.BBColor(row.nickname, GLOBAL.UI.BB_NICKNAME)));
        });
    }

    static void ShowVisited()
    {
        // The ranking may already be gone when the answer arrives.
        if (PopRanking.instance != null) PopRanking.instance.ClosePopUp();
        Lobby.ChangeQueuePageLockPrev(ELobbyPage.Inventory, ELobbyPage.MainLobby, LobbyUI.INVALID_GATEWAY);
    }
}
