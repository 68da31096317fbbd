/*
 * Opens and closes pop-ups by their EPopUpMenu kind. A PopUpClick overload goes through Open,
 * which gets the page from the selected category, puts it on PopUpStack and activates it; only
 * then does the overload call the EnterPopUp that fits its arguments. Closing takes a page off the
 * stack, hides it and makes the new top current. The back key starts from currentPopUpPage, while
 * PopUpClose without a kind takes the end of the stack. Created has to run before a pop-up is
 * opened by kind, because it builds the category table that GetPopup reads.
 */
namespace Game;

// The pop-ups: makes them when they are first opened, keeps the open ones in a stack, and knows what the back key closes.
// The two wait overlays always lie on top of the others.
[Needs(typeof(UIRoot))]
public sealed partial class GlobalUI : Component
{
    const string UIBundle = "MS_UI";

    [Stored] public SceneObject[] webviewlist = [];                // by EPopWebView

    public readonly Dictionary<EUICategory, Category_info> m_Category = [];
    public readonly List<PopUpPage> PopUpStack = [];               // the bottom first
    public EUICategory m_SelectCategory = EUICategory.Local;       // where new pop-ups go
    public PopUpPage? currentPopUpPage;                            // the last one opened, or what a close has laid open

    /// <summary>
    /// Templates by kind, filled by TemplateOf as they are asked for. The reset callback puts a new
    /// array here, so they are looked up again after it.
    /// </summary>
    static SceneObject?[] objPopUp = new SceneObject?[(int)EPopUpMenu.Count];
    static GlobalUI? live;
    static readonly bool reset = Statics.OnReset(() => (live, uiwebview, objPopUp) = (null, null, new SceneObject?[(int)EPopUpMenu.Count]));

    /// <summary>
    /// A destroyed component compares equal to null but is still a reference; this turns it into a
    /// real null, which `?.` and `is` understand.
    /// </summary>
    public static GlobalUI? instance => live == null ? null : live;
    public static PopWebViewMng? uiwebview { get; private set; }

    public int PopupCount => PopUpStack.Count;

    // A notice that has gone by itself is still in the stack.
    public bool IsAnyShown => PopUpStack.Exists(static page => page != null && page.IsShow()) || uiwebview is { } pages && pages.GetPopupCount() > 0;

    protected override void Created()
    {
        // The first instance stays the shared one; a later one does not replace it while it lives.
        if (live == null) live = this;
        uiwebview ??= new();
        // The names matter: ClearPopUpStack_NotCommon recognises common pages by the name of their
        // parent.
        for (var category = EUICategory.Common; category < EUICategory.Count; category++)
            m_Category[category] = new(category, new(category.ToString(), Object));
        Object.KeepAcrossLevels();
        Object.Get<UIRoot>()!.FitHeight = true;
    }

    /// <summary>
    /// Only the shared instance clears the field, so destroying a second one leaves `instance` as
    /// it was.
    /// </summary>
    protected override void Destroyed()
    {
        if (ReferenceEquals(live, this)) live = null;
    }

    public void PopUpClick(EPopUpMenu pop)
    {
        if (Open(pop, out var page)) page.EnterPopUp();
    }

    public void PopUpClick(EPopUpMenu pop, PopUpPage.ProcessAction? action)
    {
        if (!Open(pop, out var page)) return;
        if (action != null) page.EnterPopUp(action);
        else page.EnterPopUp();
    }

    /// <summary>
    /// Without an action the number goes to EnterPopUp(int), the entry that error codes use too, so
    /// a page opened both ways has to override both.
    /// </summary>
    public void PopUpClick(EPopUpMenu pop, PopUpPage.ProcessAction? action, int msgType)
    {
        if (!Open(pop, out var page)) return;
        if (action != null) page.EnterPopUp(action, msgType);
        else page.EnterPopUp(msgType);
    }

    public void PopUpClick(EPopUpMenu pop, PopUpPage.ProcessAction? action, string msg)
    {
        if (!Open(pop, out var page)) return;
        if (action != null) page.EnterPopUp(action, msg);
        else page.EnterPopUp(msg);
    }

    public void PopUpClick(EPopUpMenu pop, string type)
    {
        if (!Open(pop, out var page)) return;
        // An empty text means "no argument" and leads to the plain entry, not to
        // EnterPopUp(string).
        if (type == "") page.EnterPopUp();
        else page.EnterPopUp(type);
    }

    public void PopUpClick(EPopUpMenu pop, int errcode)
    {
        if (Open(pop, out var page)) page.EnterPopUp(errcode);
    }

    public void PopUpClick<T>(EPopUpMenu pop, T? type) where T : class
    {
        if (!Open(pop, out var page)) return;
        if (type == null) page.EnterPopUp();
        else page.EnterPopUp(type);
    }

    // False when there is none of that kind.
    bool Open(EPopUpMenu pop, out PopUpPage page)
    {
        page = GetPopup(pop)!;
        if (page == null) return false;
        Show(pop, page);
        return true;
    }

    // One that no kind names, and that its opener keeps.
    public void PopUpClick(PopUpPage page)
    {
        Show(page.popName, page);
        page.EnterPopUp();
    }

    // Above the others, but below the wait overlays.
    void Show(EPopUpMenu pop, PopUpPage page)
    {
        PushPopup(pop, page);
        page.Object.Active = true;
        // PushPopup has put the page at the end, with only open wait overlays after it. Raising
        // from the page upwards in stack order keeps the panels in the same order: with A and
        // POP_Stop open, opening B gives A, B, POP_Stop, and B is raised before POP_Stop.
        for (int i = PopUpStack.IndexOf(page); i < PopUpStack.Count; i++)
        {
            var panel = PopUpStack[i] != null ? PopUpStack[i].Object.Get<Panel>() : null;
            if (panel != null) panel.Raise();
        }
    }

    PopUpPage? GetPopup(EPopUpMenu pop)
    {
        // Asking for any pop-up by kind ends the height fitting that Created turned on, even if no
        // template is found.
        Object.Get<UIRoot>()!.FitHeight = false;
        var template = TemplateOf(pop);
        return template == null ? null : m_Category[m_SelectCategory].GetPopup(pop, template);
    }

    static SceneObject? TemplateOf(EPopUpMenu pop)
    {
        // A kind outside the table yields null, so Open returns false and nothing is shown.
        if (pop is < 0 or >= EPopUpMenu.Count) return null;
        // By reference, so that the assignment below fills the cache. A lookup that finds nothing
        // leaves null there and is tried again next time.
        ref var template = ref objPopUp[(int)pop];
        if (template == null)
            template = Resources.Get<SceneObject>(UIBundle, pop.ToString(), ResourceManager.ResourceCategory.ModelShareds);
        return template;
    }

    void PushPopup(EPopUpMenu pop, PopUpPage page)
    {
        // One entry for each kind: a page that is opened again moves up instead of standing in the
        // stack twice.
        int before = IndexOf(pop);
        if (before >= 0) PopUpStack.RemoveAt(before);
        PopUpStack.Add(page);
        // Moving the overlays does not touch this, so it stays the page just opened even if an
        // overlay ends above it.
        currentPopUpPage = page;
        // The order counts: POP_Stop is moved last and so lies above POP_AlphaStop when both are
        // open.
        MoveToTop(EPopUpMenu.POP_AlphaStop);
        MoveToTop(EPopUpMenu.POP_Stop);
    }

    void MoveToTop(EPopUpMenu pop)
    {
        int index = IndexOf(pop);
        if (index < 0) return;
        var page = PopUpStack[index];
        PopUpStack.RemoveAt(index);
        PopUpStack.Add(page);
    }

    /// <summary>
    /// Skips destroyed pages, whose popName should not count any more; -1 when the kind is not
    /// open.
    /// </summary>
    int IndexOf(EPopUpMenu pop)
    {
        for (int i = 0; i < PopUpStack.Count; i++)
            if (PopUpStack[i] != null && PopUpStack[i].popName == pop) return i;
        return -1;
    }

    public PopUpPage? FindPopup(EPopUpMenu pop) => IndexOf(pop) is >= 0 and var index ? PopUpStack[index] : null;
    public bool IsShow(EPopUpMenu popupMenu) => FindPopup(popupMenu) is var page && page != null && page.IsShow();

    // Closes the top of the stack. A notice hides itself: it only leaves the stack, and what lies below it closes.
    public void PopUpClose()
    {
        // Destroyed pages go first, so that the end of the stack is a page that can be hidden.
        DropDestroyed();
        if (PopUpStack.Count > 0 && PopUpStack[^1].popName == EPopUpMenu.POP_PushAlarm) Unstack();
        if (PopUpStack.Count == 0) return;
        var page = PopUpStack[^1];
        Unstack();
        page.Object.Active = false;
    }

    void Unstack()
    {
        PopUpStack.RemoveAt(PopUpStack.Count - 1);
        SetCurrentToTop();
    }

    void SetCurrentToTop() => currentPopUpPage = PopUpStack.Count > 0 ? PopUpStack[^1] : null;

    // Closes the pop-up of that kind, wherever it lies.
    public void PopUpClose(EPopUpMenu target)
    {
        var page = FindPopup(target);
        if (page == null) return;
        page.Object.Active = false;
        PopUpStack.Remove(page);
        if (currentPopUpPage == page) currentPopUpPage = null;
        // The top becomes current even if another page was closed: when POP_Stop closes above A
        // and B, the back key is for B again.
        if (PopUpStack.Count > 0) SetCurrentToTop();
    }

    public void AllClosePopup()
    {
        // ClosePopUp is virtual and may leave its page in place or open another, so the turns are
        // limited to the number of pages at the start. This keeps the loop from running forever.
        for (int left = PopUpStack.Count; left > 0 && PopUpStack.Count > 0; left--)
            if (PopUpStack[^1] != null) PopUpStack[^1].ClosePopUp();
            else PopUpStack.RemoveAt(PopUpStack.Count - 1);
    }

    // The back key. True when it was used up, also by a pop-up that does not let itself be closed.
    public bool WorkClosePopup()
    {
        // Web pages come before the stack: while one is open, the key closes there and no pop-up
        // is touched.
        if (uiwebview is { } pages && pages.GetPopupCount() > 0)
        {
            pages.CloseStack();
            return true;
        }
        DropDestroyed();
        if (PopUpStack.Count == 0) return false;
        // The current page may have been destroyed, which compares as null, while others are still
        // in the stack.
        if (currentPopUpPage == null) SetCurrentToTop();
        var page = currentPopUpPage!;
        // These kinds use the key up and stay open.
        if (page.popName is EPopUpMenu.POP_ModeOpen or EPopUpMenu.POP_GachaResultTen or EPopUpMenu.POP_GachaResultOne
            or EPopUpMenu.POP_Stop or EPopUpMenu.POP_AlphaStop or EPopUpMenu.POP_Nickname) return true;
        // The notice leaves the stack without being hidden, and the key goes on to the page below
        // it. If nothing lies below, a notice still in sight uses the key up.
        if (page.popName == EPopUpMenu.POP_PushAlarm)
        {
            PopUpStack.Remove(page);
            if (PopUpStack.Count > 0) SetCurrentToTop();
            else if (!page.IsShow()) return false;      // it has gone by itself: the key is meant for what is seen
        }
        // Has to be read before closing, which changes currentPopUpPage. A passing message closes
        // and the key then works once more on what is left; the result is false if nothing is.
        bool isMeantForWhatLiesBelow = currentPopUpPage is PopMessage { IsPassing: true };
        currentPopUpPage!.ClosePopUp();
        return !isMeantForWhatLiesBelow || WorkClosePopup();
    }

    // Hides all pop-ups without telling them.
    public void CompulsionDeActivePopup()
    {
        DropDestroyed();
        foreach (var page in PopUpStack) page.Object.Active = false;
        PopUpStack.Clear();
    }

    public void ClearSceneCategoryObjects() => ClearCategoryObjects(EUICategory.Local);

    /// <summary>
    /// Whatever the category, all pages outside the common branch are hidden and leave the stack
    /// before the objects are cleared.
    /// </summary>
    public void ClearCategoryObjects(EUICategory category)
    {
        uiwebview?.clear();
        ClearPopUpStack_NotCommon();
        if (m_Category.TryGetValue(category, out var branch)) branch.ClearObjects();
    }

    public void AllClearCategoryObjects()
    {
        uiwebview?.clear();
        ClearPopUpStack_NotCommon();
        for (var category = EUICategory.Common; category < EUICategory.Count; category++) m_Category[category].ClearObjects();
    }

    void ClearPopUpStack_NotCommon()
    {
        DropDestroyed();
        // Backwards, so that RemoveAt does not shift pages that are still to be visited.
        for (int i = PopUpStack.Count - 1; i >= 0; i--)
        {
            var home = PopUpStack[i].Object.Parent;
            // A page stays if its parent's name contains "Common"; one without a parent is closed
            // like the rest.
            if (home != null && home.Name.Contains(nameof(EUICategory.Common))) continue;
            PopUpStack[i].Object.Active = false;
            PopUpStack.RemoveAt(i);
        }
    }

    void DropDestroyed() => PopUpStack.RemoveAll(static page => page == null);

    /// <summary>
    /// Null if the category is unknown or its parent object is gone.
    /// </summary>
    public SceneObject? AttatchUI(EUICategory category, SceneObject template) =>
        m_Category.TryGetValue(category, out var branch) && branch.m_ParentObj != null ? Scene.Create(template, branch.m_ParentObj) : null;
}
