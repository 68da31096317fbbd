/*
 * Shows the player's mails in tabs and pages and keeps both in step with Me.MailDatas. EnterPopUp
 * resets the state and starts Open, which reads the mails and then enters the opening tab unless
 * the player has chosen one. Redraw is the path for changed data: RefreshData sorts the mails into
 * the tabs, and RefreshCategory draws the current page. Turning a page or changing the tab needs
 * only RefreshCategory. Until a tab is entered, nowType is None and now is null, which counts as
 * no mails.
 */
using System.Numerics;

namespace Game;

// The mailbox: three tabs by what the mails bring, five mails a page.
public sealed partial class PopMail : PopUpPage
{
    /// <summary>
    /// The first three values are indexes into categorys. None lies beyond them, so Category
    /// answers it with null.
    /// </summary>
    public enum EMailType { Locker = 0, Gacha = 1, Stamina = 2, count = 3, None = 4 }

    public const int _createcount = 5;
    static readonly TimeSpan waitrefsec = TimeSpan.FromSeconds(1.2);

    public static PopMail? instance => Only<PopMail>.Live;

    [Stored] public tMailCategoryInfo[] categorys = [];     // by EMailType
    [Stored] public CreateMail createMail;
    [Stored] public Label uimaxpage, uinowpage;
    [Stored] public SceneObject bt_pagenextbtn, bt_pagebackbtn;
    [Stored] public Button allgetBtn;
    [Stored] public SceneObject objLoading, objEmpty, objOneByOne;
    [Stored] public ItemTip objTooltip;

    public EMailType nowType = EMailType.None;
    public int currentpage;
    public bool view_f;             // mails are only looked at

    tMailCategoryInfo? opening;     // the tab that the template has switched on
    DateTime reftime;

    public tMailCategoryInfo? now => Category(nowType);

    /// <summary>
    /// With 12 mails, page 2 has 12 - 10 = 2; a page past the end would be negative and becomes 0.
    /// </summary>
    int MailsOnPage => Math.Clamp((now?.countitem ?? 0) - currentpage * _createcount, 0, _createcount);
    /// <summary>
    /// Counts from 0: 12 mails fill three pages, so the last is 2. An empty tab still has page 0.
    /// </summary>
    int LastPage => Math.Max(0, (now?.max_page_num ?? 0) - 1);

    /// <summary>
    /// The cast turns a negative value into a very large one, so one comparison covers both ends.
    /// </summary>
    tMailCategoryInfo? Category(EMailType type) => (uint)type < (uint)categorys.Length ? categorys[(int)type] : null;

    /// <summary>
    /// Null, an empty prefix and unknown ones go to Locker, so a mail with a known item has a tab.
    /// </summary>
    public static EMailType GetMailType(string? prefix) => prefix switch
    {
        "FP" or "RR" or "FU" => EMailType.Gacha,
        "FY" or "FM" => EMailType.Stamina,
        _ => EMailType.Locker,
    };

    static string Prefix(ovItemInfo item) => item.itemcode.Length < 2 ? "" : item.itemcode[..2];

    protected override void Created()
    {
        Only<PopMail>.Offer(this);
        bPopUpOpen = true;
        // Kept from the start, because the toggles change with use and EnterPopUp returns to this
        // tab.
        opening = Array.Find(categorys, category => category.bt_toggle.Value);
    }

    public override void EnterPopUp()
    {
        Ad_Banner.HideShown();
        // Comes before the flags are reset, so that work left from the last visit does not go on
        // with the new state.
        StopDispatch();
        (isReview, isdispatch, view_f, nowType) = (false, false, false, EMailType.None);
        if (LobbyUI.instance != null) LobbyUI.instance.mailGuide.Close();
        objTooltip.Object.Active = false;
        ShowOpeningTab();
        Run(Open());
    }

    void ShowOpeningTab()
    {
        // Instant is set on all the toggles before the value changes and taken back after it, so
        // it holds for this one switch.
        foreach (var category in categorys) category.bt_toggle.Instant = true;
        if (opening != null) opening.bt_toggle.Value = true;
        foreach (var category in categorys) category.bt_toggle.Instant = false;
    }

    // A tab that the player has pressed meanwhile stays.
    Steps Open()
    {
        yield return Wait.For(Read());
        if (now == null && opening != null) EnterCategory(opening.mail_type);
    }

    Steps Read()
    {
        // Must be on before ClearMail, whose redraw would otherwise show the notice for an empty
        // box, and off before the last Redraw, which may show it.
        objLoading.Active = true;
        ClearMail();
        yield return Wait.For(Data.ReadMail(view_f, static _ => { }));
        objLoading.Active = false;
        Redraw();
    }

    public void Refrush(bool view_f)
    {
        // A call within 1.2 seconds of the last accepted one is dropped, along with its view_f. It
        // does not move reftime, so repeated calls cannot put off the next reading.
        if (Clock.Local - reftime < waitrefsec) return;
        (this.view_f, reftime) = (view_f, Clock.Local);
        Run(Read());
    }

    public override void ClosePopUp()
    {
        if (Data.GetCurrentPage() is ELobbyPage.MultiMode or ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party) Ad_Banner.ShowHidden();
        CloseItself();
        // Opened after the mailbox has closed; the flag is then cleared, so another closing does
        // not ask again.
        if (isReview) PopUps.PopUpClick(EPopUpMenu.POP_review);
        isReview = false;
    }

    public void StopDispatch() => StopAll();

    public void ClearMail()
    {
        // This empties the player's own table, not a copy; the tabs follow through Redraw.
        Me.MailDatas.Clear();
        // Tops the cells up to five: with 3 there, 2 are added; with five or more, none.
        for (int missing = _createcount - createMail.uis.Count; missing > 0; missing--) createMail.AddUi();
        Redraw();
    }

    // The player's table of mails has changed.
    public void Redraw()
    {
        // Comes first, because RefreshCategory takes the page limits from the refilled tab.
        RefreshData();
        RefreshCategory();
    }

    // A mail that brings something unknown is in no tab.
    public void RefreshData()
    {
        foreach (var category in categorys) category.ClearCategory();
        foreach (var mail in Me.MailDatas.Values)
            if (GameFactory.Find<ovItemInfo>(mail.give_itemid) is var item && item != null)
                Category(GetMailType(Prefix(item)))!.AddData(mail.seq);
        foreach (var category in categorys) category.Refrush();
    }

    public void RefreshCategory()
    {
        // Taking the only mail on the last page leaves that page empty: with 11 mails on page 2,
        // one less gives LastPage 1, and the view steps back.
        currentpage = Math.Min(currentpage, LastPage);
        bool anyForAll = false, anyAlone = false;
        foreach (var cell in createMail.uis)
        {
            cell.Object.Active = cell.uiindex < MailsOnPage;
            if (!cell.Object.Active) continue;
            cell.SetItem(UItoData(cell.uiindex), view_f);
            // One mail that can go with the others is enough to enable the button; one that cannot
            // is enough for the hint objOneByOne.
            if (PossibleAllGetItem(UItoIndex(cell.uiindex))) anyForAll = true;
            else anyAlone = true;
        }
        createMail.Reposition();
        objEmpty.Active = MailsOnPage == 0 && !objLoading.Active;
        objOneByOne.Active = anyAlone && nowType != EMailType.Gacha;
        (allgetBtn.Object.Active, allgetBtn.Enabled) = (nowType != EMailType.Gacha, anyForAll);
        (uinowpage.Text, uimaxpage.Text) = ((currentpage + 1).ToString(), (LastPage + 1).ToString());
        (bt_pagebackbtn.Active, bt_pagenextbtn.Active) = (currentpage > 0, currentpage < LastPage);
    }

    public void PopMailReset() => RefreshCategory();

    // An empty box says where the next reward comes from.
    [Handler]
    public void ShowQuests()
    {
        ClosePopUp();
        PopUps.PopUpClick(EPopUpMenu.POP_Mission);
    }

    public void EnterCategory(EMailType type)
    {
        // Entering the open tab does nothing, so its page is kept. This also ends a repeated call
        // if the toggle set below reports back, as nowType is already changed by then.
        if (type == nowType || Category(type) is not { } category) return;
        (nowType, currentpage) = (type, 0);
        category.bt_toggle.Value = true;
        RefreshCategory();
    }

    [Handler] public void EMailTypeSetLocker() => EnterCategory(EMailType.Locker);
    [Handler] public void EMailTypeSetGacha() => EnterCategory(EMailType.Gacha);
    [Handler] public void EMailTypeSetStamina() => EnterCategory(EMailType.Stamina);
    [Handler] public void NextPageMove() => TurnTo(currentpage + 1);
    [Handler] public void BackPageMove() => TurnTo(currentpage - 1);

    void TurnTo(int page)
    {
        // Clamped here, so the page buttons can pass one too many or one too few.
        currentpage = Math.Clamp(page, 0, LastPage);
        createMail.ScrollToStart();
        RefreshCategory();
    }

    /// <summary>
    /// Cell 2 on page 1 is mail 7 of the tab.
    /// </summary>
    public int UItoIndex(int cell) => cell + currentpage * _createcount;
    public Maildata UItoData(int cell) => DataAt(UItoIndex(cell));

    // Beyond the tab's mails it names none.
    Maildata DataAt(int index) => now is { } category && (uint)index < (uint)category.countitem ? category.datas[index] : default;

    public void MailItemClose(EMailType type, int cell)
    {
        if (Category(type) is not { } category) return;
        // Removes the mail from Me.MailDatas too, so the next Redraw does not bring it back.
        category.RemoveData(UItoIndex(cell));
        RefreshCategory();
    }

    public void ToolTip(ovItemInfo item, Vector3 position, bool pressed) => objTooltip.Show(item, position, pressed);
}
