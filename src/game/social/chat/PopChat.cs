namespace Game;

// The chat with all its channels. Closing only hides it, so that its lines stay.
public sealed class PopChat : PopUpPage
{
    const int LongestLine = 30, LinesAboveHint = 5;
    const int AllText = 8005, WhisperText = 8006, ClanText = 8007, InfoText = 8002, SystemText = 8009, SwitchedOffText = 8010;
    const float fFreezeTime = 1;        // seconds between two lines
    const string Speaker = "FV06101";

    public static PopChat? instance => Only<PopChat>.Live;

    [Stored] public Toggle[] objTypeToggle = [];        // these two by EChatType; the first list holds all lines
    [Stored] public LobbyGrid[] objGrid = [];
    [Stored] public SceneObject objEmpty, objHint;              // the latter below the first few lines
    [Stored] public TextField uiInput, uiWhisperUserName;
    [Stored] public Sprite uiDisableWhisperUserName;
    [Stored] public DropDown uiChatTypeList;
    [Stored] public Label uiTypeText, uiNotice, uiSpeakerCount;

    public EChatType eSendChatType;
    public bool bFreeze;
    float fFreezeAddTime;
    int iSpeakerCountSave;
    bool wantsKeys;         // the input is to get the focus
    bool isUnsettled;       // the lines are to be set anew
    string lastWhisperer = "", proposedTarget = "";         // the second stands in the field without the player's doing

    protected override void Created()
    {
        Only<PopChat>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        CountSpeakers();
        bool hasClan = ClanUtil.HasClan();
        var clanTab = objTypeToggle[(int)EChatType.Clan];
        if (clanTab.Value && !hasClan) SetSelectTabChatType(EChatType.All);
        clanTab.Object.Active = hasClan;
        uiChatTypeList.Clear();
        uiChatTypeList.Add(Text(AllText));
        uiChatTypeList.Add(Text(WhisperText));
        if (hasClan) uiChatTypeList.Add(Text(ClanText));
        uiWhisperUserName.Text = proposedTarget = "";
        FollowTab();
    }

    public override void ClosePopUp() => CloseItself();

    public void SetVisible(bool visible)
    {
        Object.Active = visible;
        if (visible) CountSpeakers();
    }

    [Handler]
    public void SendBtnClick()
    {
        if (bFreeze || Core.ScenePresenter is not LobbyScene scene) return;
        bFreeze = wantsKeys = true;      // the field gets the keys back from the button
        string text = Shorten(uiInput.Text);
        if (text == "" || Send(scene, text)) SubmitText();
    }

    public static string Shorten(string text) =>
        text.Length <= LongestLine ? text : text[..(char.IsHighSurrogate(text[LongestLine - 1]) ? LongestLine - 1 : LongestLine)];

    // The player's own line comes back from the server like any other.
    bool Send(LobbyScene scene, string text)
    {
        if (eSendChatType == EChatType.Whisper)
        {
            if (uiWhisperUserName.Text == "") return false;
            scene.RequestChatWhisper(proposedTarget = uiWhisperUserName.Text, text);
        }
        else if (eSendChatType == EChatType.All && !Options.Chatting)
        {
            AddChatting(EChatType.All, Text(SystemText), Text(SwitchedOffText));
            return false;
        }
        else scene.RequestChatMessage((byte)eSendChatType, text);
        return true;
    }

    public void SubmitText() => uiInput.Text = "";

    EChatType Tab => (EChatType)Math.Max(0, Array.FindIndex(objTypeToggle, static tab => tab.Value));

    // What the player reads he answers: the tab chooses the channel, too.
    [Handler]
    public void FollowTab()
    {
        uiChatTypeList.Text = Text(Tab switch { EChatType.Clan => ClanText, EChatType.Whisper => WhisperText, _ => AllText });
        OnCheckSelectedChatType();
        wantsKeys = isUnsettled = true;
    }

    // A whisper goes to whoever whispered last, unless the player has named somebody or is writing already.
    void ProposeTarget()
    {
        if (eSendChatType == EChatType.Whisper && uiInput.Text == "" && uiWhisperUserName.Text == proposedTarget)
            uiWhisperUserName.Text = proposedTarget = lastWhisperer;
    }

    public void SetChattingMsg(int type, string id, string text, int level, long profileid) => AddChatting((EChatType)type, id, text);

    public void AddChatting(EChatType channel, string sender, string text)
    {
        objGrid[(int)EChatType.All].AddChatItem(channel, sender, text);
        if (channel is EChatType.Clan or EChatType.Whisper) objGrid[(int)channel].AddChatItem(channel, sender, text);
        if (channel == EChatType.Whisper) lastWhisperer = sender;
        ProposeTarget();
        RefreshWindow();
        if (LobbyUI.instance != null) Lobby.ResetChatHeartbeat();
    }

    // A hidden list has no size yet: lines are set in the next frame in which they are seen.
    [Handler] public void RefreshWindow() => isUnsettled = true;

    void ShowNewestLines()
    {
        isUnsettled = false;
        var lines = objGrid[(int)Tab].Object;
        int count = lines.Children.Count;
        (objEmpty.Active, objHint.Active) = (count == 0, count is > 0 and <= LinesAboveHint);
        lines.Get<Grid>()!.Reposition();
        var view = lines.InParents<ScrollArea>()!;
        view.ResetPosition();
        if (view.shouldMoveVertically) view.ScrollToEnd();
    }

    [Handler]
    public void OnCheckSelectedChatType()
    {
        string chosen = uiChatTypeList.Text;
        eSendChatType = chosen == Text(WhisperText) ? EChatType.Whisper : chosen == Text(ClanText) ? EChatType.Clan : EChatType.All;
        uiWhisperUserName.Enabled = eSendChatType == EChatType.Whisper;
        uiDisableWhisperUserName.Object.Active = eSendChatType != EChatType.Whisper;
        SetChatTypeField();
        ProposeTarget();
    }

    void SetChatTypeField() => uiTypeText.Color = eSendChatType.Ink();

    public bool bOpenChatType => uiChatTypeList.IsOpen;
    public void ChangeChatType() => uiChatTypeList.OnClick();

    public void AllChatBtnClick()
    {
        SetChatTypeField();
        uiChatTypeList.Close();
    }

    public void SetSelectClanChatType() => uiChatTypeList.Text = Text(ClanText);
    public void SetSelectTabChatType(EChatType channel) => Util.InitRadioBtnControl(objTypeToggle, (int)channel, false);
    public void OnClickUserName(Label label) => SetWhisperUser(label.Text);

    public void SetWhisperUser(string nickname)
    {
        if (nickname == Me.NickName || nickname == Text(InfoText) || nickname == Text(SystemText)) return;
        uiChatTypeList.Text = Text(WhisperText);
        (uiWhisperUserName.Text, proposedTarget) = (nickname, "");
        wantsKeys = true;
    }

    // Speakers are counted, but no line costs one.
    static List<ItemInven> Speakers => Me.ItemInvenData.FindAll(item => item.itemCode == Speaker);

    public int GetSpeakerItemCount()
    {
        int count = 0;
        foreach (var item in Speakers) count += item.use_cnt;
        return count;
    }

    void CountSpeakers()
    {
        iSpeakerCountSave = GetSpeakerItemCount();
        UpdateSpeakerCount();
    }

    public void UpdateSpeakerCount() => uiSpeakerCount.Text = iSpeakerCountSave.ToString();

    public void DecreaseSpeakerItemCount()
    {
        iSpeakerCountSave--;
        foreach (var item in Speakers) item.use_cnt--;
    }

    // The field fits its text by itself, and the list of channels needs no further buttons.
    public void ChangeText() { }
    public void SetChannelIndex(int index) { }
    public void ClanChatBtnClick() { }
    public void WhisperBtnClick() { }
    public void UseSpeakerItem() { }

    // The keys are taken only here: a chat that is opened and closed at once, to gather lines, leaves them where they are.
    protected override void Tick()
    {
        if (bFreeze && (fFreezeAddTime += Clock.Delta) > fFreezeTime) (bFreeze, fFreezeAddTime) = (false, 0);
        if (Data.Chat_WhisperUserNick != "") SetWhisperUser(Data.Chat_WhisperUserNick);
        Data.Chat_WhisperUserNick = "";
        if (isUnsettled) ShowNewestLines();
        if (wantsKeys && PopUps.currentPopUpPage == this) (uiInput.Focused, wantsKeys) = (true, false);
    }
}
