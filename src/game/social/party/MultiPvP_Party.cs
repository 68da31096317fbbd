/*
 * Draws the party held in Registry.PartyInviteInfo as five places, a start or ready button, a chat
 * and a tab of friends to invite, and sends the player's requests to the server. Created finds the
 * controls and fills the places, which has to happen before EnterPage, because EnterPage redraws
 * them. After that the room follows the record only through the RefreshUI methods, so a change to
 * the record stays unseen until one of them is called. Ready and start requests pass the checks
 * inherited from MultiBase before they go out.
 */
using System.Linq;

namespace Game;

// The room in which up to five players form a team. It shows the party's record and keeps nothing of its own.
public sealed class MultiPvP_Party : MultiBase
{
    [Stored]
    public sealed class UI_BasicInfo : ControlHelper
    {
        [RunTime] public SceneObject startButton, startButton_On, startButton_Off;
        [RunTime] public SceneObject readyButton, readyButton_On, readyButton_Off, readyButton_Ready;
        [RunTime] public Button skillSettingButton, invenButton;
        [RunTime] public Label title;

        public override void Init()
        {
            (startButton, startButton_On, startButton_Off) =
                (Bottom("GameStart_Bt"), Bottom("GameStart_Bt/On"), Bottom("GameStart_Bt/Off"));
            (readyButton, readyButton_On, readyButton_Off) =
                (Bottom("GameReady_Bt"), Bottom("GameReady_Bt/On"), Bottom("GameReady_Bt/Off"));
            readyButton_Ready = Bottom("GameReady_Bt/Ready");
            (skillSettingButton, invenButton) = (Bottom("SkillSetting_Bt").Get<Button>()!, Bottom("Inven_Bt").Get<Button>()!);
            title = Part<Label>("Members/Mode");
        }

        SceneObject Bottom(string path) => Part("GameObject/Bottom/" + path);
    }

    [Stored]
    public sealed class UI_Chatting : ControlHelper
    {
        [RunTime] public TextLines textList;
        [RunTime] public TextField chatInput;

        public override void Init() => (textList, chatInput) = (Part<TextLines>("Chat Area/View"), Part<TextField>("Chat Input"));
    }

    const byte Places = 5, TurnReadyOver = 255;

    public static MultiPvP_Party? instance => Only<MultiPvP_Party>.Live;

    [Stored] public UI_BasicInfo uiBasicInfo = new();
    [Stored] public UI_Chatting uiChatting = new();
    [Stored] public CellList uiScrollView = new();
    [Stored] public Multi_FriendInviteTab FriendInviteTab;

    public readonly PartyItem[] uiPartyUserInfo = new PartyItem[Places];
    /// <summary>
    /// Any value but SUCCESS makes IsEnablePlay false, which turns the start and ready buttons to
    /// their Off look. A new value is seen after the next RefreshUI_Button.
    /// </summary>
    public CEP_RESULT lastErrorCode = CEP_RESULT.SUCCESS;

    public bool IsEnablePlay => lastErrorCode == CEP_RESULT.SUCCESS;

    static PartyInviteInfo Party => Registry.PartyInviteInfo;

    public override byte GetServerGameMode() => 6;
    public override byte GetTeamPlayerCount() => Places;

    protected override void Created()
    {
        Only<MultiPvP_Party>.Offer(this);
        pageOpen = true;
        uiBasicInfo.Init();
        uiScrollView.Init();
        InitUI();
    }

    public void InitUI()
    {
        // The five cells are made here with nobody in them and reused from then on.
        // RefreshUI_PartyList writes to every index without a null check, so the array has to be
        // full before the first redraw.
        uiScrollView.Fill(grid =>
        {
            for (int i = 0; i < Places; i++) uiPartyUserInfo[i] = grid.AddPartyInfoItem(null)!;
        });
        uiChatting.Init();
    }

    public override void EnterPage()
    {
        Ad_Banner.ShowHidden();
        base.EnterPage();
        uiBasicInfo.title.Text = Registry.ModeInfo == null ? "" : Text(Registry.ModeInfo.strRepresentNameLanguageTable);
        FriendInviteTab.Init(this);
        RefreshUI();
        UpdateNewMark();
    }

    public override void UpdatePage()
    {
        FriendInviteTab.RefreshFriendList();
        UpdateNewMark();
    }

    // Who has joined can no longer be invited.
    public void RefreshUI()
    {
        RefreshUI_PartyList();
        RefreshUI_Button();
        FriendInviteTab.RefreshFriendList();
    }

    public void RefreshUI_FriendList(long usn) => FriendInviteTab.RefreshUI_FriendList(usn);

    public void RefreshUI_PartyList()
    {
        // False sorts before true, so the descending order puts the room master first, and the
        // others follow by nickname. With Zed as master and Bob and Amy as members, the places
        // show Zed, Amy, Bob.
        var members = Party.partyMemberList
            .OrderByDescending(member => Party.IsRoomMaster(member.usn)).ThenBy(member => member.nickname).ToList();
        // Past the end of the list ElementAtOrDefault gives null, and SetItem(null) closes the
        // place. With three members the last two places are closed, and a sixth member would not
        // be drawn.
        for (int i = 0; i < Places; i++) uiPartyUserInfo[i].SetItem(members.ElementAtOrDefault(i));
    }

    public void RefreshUI_Button()
    {
        // Until the record holds the player himself there is no ready state to show, so the
        // buttons keep their last look.
        if (Party.GetPartyMember(Me.USN) is not { } me) return;
        // The master sees the start button, the others the ready button, and IsEnablePlay picks
        // the face. A member who is ready while play is enabled sees only the Ready face, and his
        // skill and inventory buttons are locked until he withdraws. The master's stay open.
        var (ui, leads) = (uiBasicInfo, Party.IsRoomMaster());
        (ui.startButton.Active, ui.readyButton.Active) = (leads, !leads);
        (ui.startButton_On.Active, ui.startButton_Off.Active) = (IsEnablePlay, !IsEnablePlay);
        (ui.readyButton_On.Active, ui.readyButton_Ready.Active) = (IsEnablePlay && !me.IsReady(), IsEnablePlay && me.IsReady());
        ui.readyButton_Off.Active = !IsEnablePlay;
        ui.skillSettingButton.Enabled = ui.invenButton.Enabled = leads || !me.IsReady();
    }

    [Handler] public void OnClick_GameReady() => OnGameReady();

    // The mark changes when the server says so.
    public void OnGameReady()
    {
        if (Party.GetPartyMember(Me.USN) is not { } me) return;
        // To withdraw needs no check, so a player whose equipment no longer fits can still do it.
        // To become ready has to pass CheckEnableGameStart, which tells him what is wrong. Both
        // ways end in the same request, and neither touches the record here.
        if (me.IsReady()) Ad_Banner.ShowHidden();
        else if (CheckEnableGameStart(true)) Ad_Banner.HideShown();
        else return;
        NetUtil.OnSend_WY_PARTY_READY_BATTLE_REQ(TurnReadyOver);
    }

    public override void OnGameStart()
    {
        if (Lobby.IsLaunching) return;
        Ad_Banner.HideShown();
        if (CheckEnableGameStart(true)) NetUtil.OnSend_WY_PARTY_START_BATTLE_REQ();
    }

    /// <summary>
    /// MultiBase calls this after a rifle has been put into slot A. The question may have held up a
    /// start or a ready, so the role in the party decides which of them is taken up again.
    /// </summary>
    protected override void GoOn()
    {
        if (Party.IsRoomMaster()) OnGameStart();
        else OnGameReady();
    }

    [Handler] public void OnClick_SkillSetting() => PopUps.PopUpClick(EPopUpMenu.POP_SkillSetting);

    [Handler]
    public void OnClick_PartyChat()
    {
        string text = uiChatting.chatInput.Text;
        if (text == "") return;
        // With a party on the server the text is only sent, and no line is added here. Without one
        // it goes straight to OnRecv_Chat under the player's own name.
        if (Util.IsInParty_onServer()) NetUtil.OnSend_WY_CHAT_MSG_REQ((byte)CHAT_GROUP_TYPE.CGT_PARTY, text);
        else OnRecv_Chat(Me.NickName, text);
        uiChatting.chatInput.Text = "";
    }

    public void OnRecv_Chat(string nickname, string text)
    {
        if (nickname == "" || text == "") return;
        string colour = nickname == Me.NickName ? GLOBAL.UI.BB_NICKNAME : GLOBAL.UI.BB_CHAT_NAME;
        // The filter runs before the colour tags are put round the words, so that it sees the bare
        // text and cannot alter a tag.
        string masked = ProhibitWordFilter.ModifyProhibitWord(text, ProhibitWordFilter.EFilterType.Chat);
        string words = UIUtil.BBColor(masked, GLOBAL.UI.BB_CHAT_TEXT);

        // The closing bracket has a tag of its own, or a name of six hexadecimal digits would be read as a colour.
        uiChatting.textList.Add($"{UIUtil.BBColor("[" + nickname, colour)}{UIUtil.BBColor("]", colour)} {words}");
    }

    public void ClearChattingMessage() => uiChatting.textList.Clear();
}
