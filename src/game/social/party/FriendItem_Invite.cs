/*
 * Shows one friend in the party's room and sends him an invitation. Init must run before SetItem,
 * because it finds the controls that SetItem writes to. A click invites at once if the friend's
 * unlocked content equals the player's; otherwise the friend list is read again and the check
 * repeated before he is invited or refused.
 */
namespace Game;

// A friend in the party's room, with the button that invites him.
public sealed class FriendItem_Invite : Component
{
    [Stored]
    public sealed class UI_FriendInfo : ControlHelper
    {
        [RunTime] public Sprite rank, subRank;
        [RunTime] public Label level, nickname;
        [RunTime] public Button invite, invite_Kakao, deActive_invite_Kakao;
        [RunTime] public SceneObject isInviting;

        /// <summary>
        /// Finds the controls by their paths in the template, so renaming an object there has to be
        /// followed here.
        /// </summary>
        public override void Init()
        {
            (rank, subRank) = (Part<Sprite>("Rank_Icon"), Part<Sprite>("Rank_Icon/Sub_Rank"));
            (level, nickname) = (Part<Label>("LEVEL_Txt"), Part<Label>("Name_Txt"));
            (invite, isInviting) = (Part<Button>("Normal/Invitation_Bt"), Part("isInviting"));
            (invite_Kakao, deActive_invite_Kakao) = (Part<Button>("Normal/Kakao_Bt"), Part<Button>("Normal/DeActiveKakaobt"));
        }
    }

    const int OtherContentText = 20406;

    [Stored] public UI_FriendInfo uiFriendInfo = new();

    public stFriendInfo? friendInfo;

    readonly Errand asking = new();

    static PartyInviteInfo Party => Registry.PartyInviteInfo;

    public void Init() => uiFriendInfo.Init();

    public void SetItem(stFriendInfo? friend)
    {
        // Null leaves the row with the friend it had.
        if (friend == null) return;
        friendInfo = friend;
        UIUtil.GetCurrRankTierAuto(Util.IsRankMatchPlay(), friend.level, friend.exp, friend.elo_point, friend.elo_ranking,
            uiFriendInfo.rank, uiFriendInfo.subRank, null, null, null, false);
        // The level shown is worked out from the experience, not taken from friend.level.
        uiFriendInfo.level.Text = QZManager.GetLevelFromExp(EExpType.User, friend.exp).ToString();
        uiFriendInfo.nickname.Text = friend.nick;
        ChangeInviteButtonState(friend.inviteState);
    }

    void ChangeInviteButtonState(bool invited)
    {
        var ui = uiFriendInfo;
        // All three buttons follow one rule: the friend is not invited yet, and the player is
        // master of the room.
        ui.invite.Enabled = ui.invite_Kakao.Enabled = ui.deActive_invite_Kakao.Enabled = !invited && Party.IsRoomMaster();
        ui.isInviting.Active = invited;
    }

    [Handler]
    public void OnClick_Invite()
    {
        // Read as: no friend, or a friend from the messenger who is offline. Other friends pass
        // even when offline.
        if (friendInfo is not { } friend || friend.kakao_f && !friend.isOnline) return;
        if (HasSameContent(friend)) Invite(friend);
        else asking.Start(done => Data.FriendList(FriendTab.Normal, done), _ =>
        {
            // He may have got it since the list was read.
            Data.UpdateOnlineFriend();
            // Uses the friend's new record, as the one held by the row may be out of date; if he
            // is no longer in the list, the player gets the refusal.
            if (Me.GetFriend(friend.usn) is { } now && HasSameContent(now)) Invite(now);
            else Refuse(Text(OtherContentText, friend.nick));
        });
    }

    /// <summary>
    /// Asks for equality, so a friend who is further on fails just like one who is behind.
    /// </summary>
    static bool HasSameContent(stFriendInfo friend) => friend.UnLockIndex == Me.UserUnlockIndex;

    static void Invite(stFriendInfo friend)
    {
        var room = Lobby.GetMultiPartyPage();
        // Without the room's page or a chosen mode there is nothing to invite to, and nothing is
        // sent.
        if (room == null || Registry.ModeInfo == null) return;

        // Against bots the invitation names the map, and the mode in the room's place.
        int mode = Registry.ModeInfo.iFactoryIndex;
        var (gameMode, info) = Util.IsBotDeathMatch() ? (mode, BotMap()) : (room.GetServerGameMode(), mode);
        // The casts cut off higher bits, so the mode must fit into 0 to 255 and the info into 0 to
        // 65535.
        NetUtil.OnSend_WY_PARTY_INVITE_REQ((byte)gameMode, room.GetTeamPlayerCount(), 0, (ushort)info, friend.usn, friend.nick);
        // Follows the sending directly, without waiting for an answer.
        room.RefreshUI_FriendList(Multi_FriendInviteTab.Nobody);
    }

    // A party that stands keeps its map, whoever leads it by now.
    static int BotMap() => Util.IsInParty_onServer() ? Party.modeInfoIndex : MultiPvP.instance!.PvpBotDeathMatch.MapFor(teams: true);

    // The messenger offers no invitation to a party.
    [Handler] public void OnClick_Invite_Kakao() { }
}
