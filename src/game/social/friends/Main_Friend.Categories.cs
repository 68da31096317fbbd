/*
 * Binds each tab of the friends page to its widgets and draws its list. Created calls InitCategory
 * for each tab, which hands the page to the parts and hooks DrawItems into their scroll views.
 * From then on ReflashCategory calls UpdateSubPage, Reflash sizes the scroll view, and DrawItems
 * fills the slots it is given. The records stay in the page's fdata and their order in dataIdx, so
 * both must be up to date before a part is drawn.
 */
namespace Game;

// The tabs, and the parts of a tab that are shown in turn.
public sealed partial class Main_Friend
{
    public enum eDrawItemType { None = 0, FriendItem = 1, FB_MissionItem = 2, KakaoMissionItem = 3, KakaoInviteItem = 4 }

    [Stored]
    public sealed class FriendCategory
    {
        [Stored] public FriendTab tab;
        [Stored] public Toggle bt_Toggle;
        [Stored] public SceneObject objNewMark;
        [Stored] public stFriendSubPage[] subPage = [];
        [Stored] public SceneObject? objFriendCount, objFriendOrder;
        [Stored] public SceneObject? objRoom;           // below a short list: where to find more friends
        [Stored] public Label? uiFriendCount;
        [Stored] public DropDown? uiSelectOrder;
        [Stored] public EFriendSort firstOrder = EFriendSort.Rank;

        public EPageGateWay iCurrentSubPage;
        public bool isInitReport;       // its list has been read since the page was entered
        public bool isReflash;          // and is to be read again
        public bool isLoading;

        /// <summary>
        /// Null when the tab has no drop-down or nothing is chosen in it. Index 0 stands for Rank,
        /// so index 2 gives 1 + 2, which is Recently.
        /// </summary>
        public EFriendSort? Order => uiSelectOrder == null || uiSelectOrder.Index < 0 ? null : EFriendSort.Rank + uiSelectOrder.Index;

        public void InitCategory(Main_Friend page)
        {
            iCurrentSubPage = EPageGateWay.Origin;
            foreach (var part in subPage) part.Init(page, tab);
            if (uiSelectOrder == null) return;
            uiSelectOrder.Clear();
            // The entries must go in by the enum's values, as Order counts back from the index.
            // Recently gets text 7121 + 2 = 7123.
            for (var order = EFriendSort.Rank; order <= EFriendSort.Recently; order++)
                uiSelectOrder.Add(Text(FirstOrderText + (order - EFriendSort.Rank)));
            uiSelectOrder.Index = firstOrder - EFriendSort.Rank;
        }

        public void ChooseFirstSubPage()
        {
            iCurrentSubPage = EPageGateWay.Origin;
            if (subPage[0].subpageToggle is var toggle && toggle != null) toggle.Value = true;
        }

        public void SetSubPage(EPageGateWay number)
        {
            // A number that no part bears hides them all.
            foreach (var part in subPage) part.pageObj.Active = part.subnum == number;
        }

        public void UpdateSubPage(bool isInit)
        {
            // Hidden parts are passed over, so SetSubPage has to run first, and a part brought
            // forward needs a redraw of its own.
            foreach (var part in subPage)
                if (part.pageObj.Active) part.Reflash(isInit, isLoading);
        }
    }

    [Stored]
    public sealed class stFriendSubPage
    {
        const int MostInvitations = 100;

        [Stored] public EPageGateWay subnum;
        [Stored] public SceneObject pageObj;
        [Stored] public Toggle? subpageToggle;
        [Stored] public eDrawItemType drawitemType;
        [Stored] public FriendItem.eFriendItemStyle buttonStyle;
        [Stored] public JX_ScrollView? scrollview;
        [Stored] public SceneObject? objEmpty;
        [Stored] public SceneObject[] registObj = [];       // a button and its grey twin, or the label that counts invitations

        public FriendTab tab;
        Main_Friend page = null!;

        /// <summary>
        /// A search changes only where the records come from; the marks and the empty notice still
        /// go by the part's own tab.
        /// </summary>
        FriendTab ListTab => page.isSearchUser ? FriendTab.SearchUser : tab;

        public void Init(Main_Friend owner, FriendTab ofTab)
        {
            (page, tab) = (owner, ofTab);
            if (scrollview != null) scrollview.draw_func = DrawItems;
        }

        public void Reflash(bool isInit, bool isLoading)
        {
            if (drawitemType == eDrawItemType.KakaoInviteItem) registObj[0].Get<Label>().Show($"{Me.kakao_invite} / {MostInvitations}");
            if (scrollview == null || drawitemType == eDrawItemType.None) return;
            int count = page.fdata[ListTab].Count;
            bool isSearchPage = tab == FriendTab.LikeFriend;        // its words are about a search that has found nobody
            // Nothing is said during a read, since the list was cleared for it and may yet be
            // filled.
            objEmpty.Show(count == 0 && !isLoading && (!isSearchPage || page.isSearchUser));
            // The same number of rows needs no new layout, so the cells are redrawn where they
            // stand. When a list goes from 12 to 11 the view is laid out again and then scrolled
            // back to its old place, if there is still enough to scroll.
            if (!isInit && count == scrollview.DataSize)
            {
                scrollview.Refresh();
                return;
            }
            // Taken before Init lays the view out anew.
            float place = scrollview.newScrollPos;
            scrollview.Grid.CentreColumns();
            scrollview.Init(count);
            if (!isInit && scrollview.shouldMoveVertically) scrollview.RefreshForScroll(0, place);
        }

        // The other kinds of cells draw themselves.
        void DrawItems(JX_ScrollGrid grid, poolingInfo[] slots)
        {
            if (drawitemType != eDrawItemType.FriendItem) return;
            if (page.isDrawTrace) Log.Write("Draw_num: " + string.Join(' ', Array.ConvertAll(slots, slot => slot.dataIndex)));
            // A slot's dataIndex is a row on the screen, and this list turns it into the record's
            // place in fdata. With the order 2, 0, 1 the first row shows record 2, and its cell is
            // given 2, not 0.
            var order = page.dataIdx[ListTab];
            var newcomers = page.newMarkTab[(int)tab] ? Registry.addFriendList.GetValueOrDefault(ListTab) : null;
            foreach (var slot in slots)
            {
                // A row past the end becomes -1, which At refuses.
                int index = slot.dataIndex < order.Count ? order[slot.dataIndex] : -1;
                var cell = slot.uiObj!.Get<FriendItem>()!;
                if (page.At(ListTab, index) is { } friend)
                    cell.SetItem(friend, index, ListTab, buttonStyle, newcomers != null && newcomers.Contains(friend.usn));
                else if (page.isDrawTrace) Log.Write($"working error friendItem draw: {tab} -> {slot.dataIndex}index");
            }
        }
    }
}
