/*
 * Switches between three lists, of which one is active at a time. Opening prepares all tabs but
 * loads only the first; another list is requested when its tab is picked.
 */
namespace Game;

// The clan's board: the leaders' notices, the history and, for the leaders alone, who asks to join.
public sealed class PopClan_Noticeboard : ClanPopUp
{
    [Stored] public Toggle[] uiTabButton = [];
    [Stored] public PopClan_Noticeboard_Sub1Page tab1;
    [Stored] public PopClan_Noticeboard_Sub2Page tab2;
    [Stored] public PopClan_Noticeboard_Sub3Page tab3;

    public static PopClan_Noticeboard? instance => Only<PopClan_Noticeboard>.Live;

    ClanBoardTab[] Tabs => [tab1, tab2, tab3];

    protected override void Created() => Only<PopClan_Noticeboard>.Offer(this);

    public override void EnterPopUp()
    {
        foreach (var tab in Tabs)
        {
            tab.Object.Active = true;
            tab.Init();
        }
        OnClick_Tab(0);
        // The last button belongs to the join requests, so its place in the array matters.
        uiTabButton[^1].Object.Active = Clan.IsLeader();
    }

    [Handler]
    public void OnClick_Tab(int n)
    {
        var tabs = Tabs;
        Util.InitRadioBtnControl(uiTabButton, n, false);
        for (int i = 0; i < tabs.Length; i++) tabs[i].Object.Active = i == n;
        // The unsigned cast turns -1 into a huge number, so one comparison rejects both ends.
        if ((uint)n < (uint)tabs.Length) tabs[n].OnClick_Tab();
    }
}
