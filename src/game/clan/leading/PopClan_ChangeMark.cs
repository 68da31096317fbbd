/*
 * Edits an emblem made of shapes and colours, previewed as it changes. The working emblem is the
 * static clanMark_selected: the sample cells write into it, and the founding or the settings
 * window takes it from there. IsCreationMode must be set before the window opens, because
 * EnterPopUp uses it to pick the starting emblem and the controls. Each tab fills the grid with
 * the samples of one eClanMarkType.
 */
namespace Game;

// Puts an emblem together: for a clan that is founded here, or for the settings of the player's own.
public sealed partial class PopClan_ChangeMark : ClanPopUp
{
    const int ChosenText = 9007;

    public static readonly ClanMarkInfo clanMark_selected = new();
    public static readonly List<string> checkClanNameList = [];
    static readonly bool reset = Statics.OnReset(() =>
    {
        clanMark_selected.Init();
        checkClanNameList.Clear();
        IsCreationMode = false;
    });

    [Stored] public Toggle[] uiTabButton = [];      // by eClanMarkType
    [Stored] public ClanEmblem uiPreview;
    [Stored] public LobbyGrid samples;
    [Stored] public SceneObject editor, createMode, changeMode;

    public eClanMarkType tab_selected;

    public static PopClan_ChangeMark? instance => Only<PopClan_ChangeMark>.Live;
    public static bool IsCreationMode { get; set; }

    protected override void Created() => Only<PopClan_ChangeMark>.Offer(this);

    public override void EnterPopUp()
    {
        IsClanNameCheckOK = false;
        // Only a founding starts from a blank emblem. For an existing clan the settings window has
        // copied its emblem here before opening, and Init would lose it.
        if (IsCreationMode) clanMark_selected.Init();
        RefreshUI();
        CheckCreateCondition();
        Util.InitRadioBtnControl(uiTabButton, 0, false);
        OnClick_SampleTab(0);
        if (IsCreationMode) input.Focused = true;
    }

    // However the player leaves after founding, the page behind shows his clan.
    public override void ClosePopUp()
    {
        // Closes first, then reloads the main clan page if a clan was founded here.
        base.ClosePopUp();
        if (IsCreationMode && ClanUtil.HasClan() && MainClan.instance != null) MainClan.instance.OnSend_MyClanInfo(false, false);
    }

    public void RefreshUI()
    {
        RefreshUI_BasicInfo();
        RefreshUI_Preview();
        RefreshUI_Button();
    }

    public void RefreshUI_BasicInfo()
    {
        (createMode.Active, changeMode.Active) = (IsCreationMode, !IsCreationMode);
        (editor.Active, createdNotice.Active) = (true, false);
        createdText.Text = input.Text = "";
    }

    public void RefreshUI_Preview() => uiPreview.Show(clanMark_selected);

    public byte GetMarkIndex(eClanMarkType type) => clanMark_selected[type];
    public void SetMarkIndex(eClanMarkType type, byte index) => clanMark_selected[type] = index;

    public void InitUI(eClanMarkType type)
    {
        var all = new List<ClanMarkSampleInfo>();
        // The count must stay below 256: a byte index would wrap from 255 to 0 and the loop would
        // not end.
        for (byte index = 0; index < ClanUtil.GetMaxSampleCount(type); index++) all.Add(new(type, index));
        RefreshUI_ClanMarkList(all);
    }

    public void RefreshUI_ClanMarkList(List<ClanMarkSampleInfo> clanMarkList) => samples.Refill(clanMarkList, samples.AddClanMarkItem);

    [Handler]
    public void OnClick_SampleTab(int n)
    {
        tab_selected = (eClanMarkType)n;
        InitUI(tab_selected);
    }

    [Handler]
    public void OnClick_RandomMark()
    {
        clanMark_selected.Random();
        // The cells mark themselves as chosen only while they are being filled, so the grid is
        // built again to move the marks to the random choice.
        InitUI(tab_selected);
        RefreshUI_Preview();
    }

    // Nothing is sent: the settings do that, with their other changes.
    [Handler]
    public void OnClick_Apply()
    {
        if (PopClan_ClanSetting.instance != null)
        {
            // Goes into the settings window's copy, not into Clan, so the clan keeps its old
            // emblem until the settings are saved.
            PopClan_ClanSetting.settingClanInfo.clanMarkInfo.CopyFrom(clanMark_selected);
            PopClan_ClanSetting.instance.RefreshUI_Preview();
        }
        ClosePopUp();
        Say(ChosenText);
    }
}
