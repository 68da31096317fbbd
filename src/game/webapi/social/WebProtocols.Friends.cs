/*
 * Fills the friend lists of Me.friendData, one for each FriendTab, and sends what the player does
 * with friends. The list readers collect rows through EachFriend while an answer is read, then
 * wait for AddDatesAndClans before they report to onComplete. AskFriend carries the requests whose
 * result code goes to Registry.errCode_Friend. Get_RecommandList and Retain_Friend rely on friends
 * read earlier, so GetFriendList has to come before them.
 */
using static Game.eProtocol;

namespace Game;

// The lists of friends, and what the player asks of others. The answers of the server stay in GameRegistry.errCode_Friend.
public sealed partial class WebProtocols
{
    const int GoldByMail = 5701;    // the item that a mail carries gold as

    public Steps GetFriendList(long usn, FriendTab state, OnProtocolComplete onComplete)
    {
        if (state == FriendTab.Kakao)
        {
            onComplete(true);       // these come with the normal friends
            yield break;
        }
        bool ok = false, all = state is FriendTab.Normal or FriendTab.AllFriendList;
        // Tabs without a letter of their own ask with "N", so AllFriendList sends the same request
        // as Normal.
        string letter = state switch { FriendTab.AnswerList => "A", FriendTab.RequestList => "R", _ => "N" };
        yield return Wait.For(Silent(new(PROTOCOL_FRIENDLIST) { usn, letter }, done => ok = done, reply => TakeFriends(reply, state)));
        if (ok)
        {
            if (state == FriendTab.Normal)
                Report(new Quest_CheckValueData(ENewCondition.Friend_ADD, Me.friendData[FriendTab.Normal].Count, 1, eMissionLayer.ALL));
            yield return Wait.For(AddDatesAndClans(all ? FriendTab.AllFriendList : state, state));
        }
        onComplete(ok);
    }

    // Normal and messenger friends come in one list, and stand in that of all friends too.
    void TakeFriends(WebProcessor.JSResult reply, FriendTab state)
    {
        var lists = Me.friendData;
        // Emptied only when an answer is being read, so the former list stays visible while the
        // request runs.
        lists[state].Clear();
        // One Normal answer fills three lists, so all three are emptied first; otherwise a second
        // reading would add the same friends again.
        if (state is FriendTab.Normal or FriendTab.AllFriendList)
            foreach (var tab in (ReadOnlySpan<FriendTab>)[FriendTab.AllFriendList, FriendTab.Normal, FriendTab.Kakao]) lists[tab].Clear();
        EachFriend(reply, true, friend =>
        {
            if (state == FriendTab.Normal)
            {
                // With kakao_f set a friend lands in AllFriendList and Kakao, without it in
                // AllFriendList and Normal. The Normal count that GetFriendList reports to the
                // quests therefore leaves messenger friends out.
                lists[FriendTab.AllFriendList].Add(friend);
                lists[friend.kakao_f ? FriendTab.Kakao : FriendTab.Normal].Add(friend);
            }
            else lists[state].Add(friend);
        });
    }

    /// <summary>
    /// Rows builds a reader that is run on the reply at once. A row for which SetData returns false
    /// is skipped, and each row gets its own stFriendInfo because the lists keep it.
    /// </summary>
    void EachFriend(WebProcessor.JSResult reply, bool isFriend, Action<stFriendInfo> take) => Rows((_, i) =>
    {
        var friend = new stFriendInfo();
        if (friend.SetData(reply, i, isFriend)) take(friend);
    })(reply);

    // Both may fail: the list is there all the same.
    Steps AddDatesAndClans(FriendTab dates, FriendTab clans)
    {
        yield return Wait.For(GetLastConnectDate(dates, Ignore));
        yield return Wait.For(GetClanSimpleInfos_ForFriends(clans, Ignore));
    }

    public Steps AddFriend(long usn, long funs, bool is_kakao, OnProtocolComplete onComplete) =>
        AskFriend(new(PROTOCOL_FRIEND_ADD) { usn, funs, is_kakao }, onComplete);

    // "N" accepts a request, "F" refuses or withdraws one, "D" ends a friendship.
    public Steps ChangeFriendState(long usn, long funs, string state, OnProtocolComplete onComplete) =>
        AskFriend(new(PROTOCOL_FRIEND_STATE_CHANGE) { usn, funs, state }, onComplete, reply =>
        {
            Log.Write("친구 상태 변경 성공!");
            // An answer without del_cnt leaves the old count standing instead of setting it to
            // zero.
            if (state.Contains('D') && reply.ContainsKey("del_cnt", 0)) Me.del_cnt = reply.GetValue<int>("del_cnt", 0);
        });

    public Steps Send_Friend_Medal(long usn, long f_usn, OnProtocolComplete onComplete) =>
        AskFriend(new(PROTOCOL_SEND_FRIEND_MEDAL) { usn, f_usn }, onComplete, Noted("친구에게 훈장 보내기 성공!"));

    Steps AskFriend(ParamList query, OnProtocolComplete onComplete, Action<WebProcessor.JSResult>? read = null) => Ask(query, answer =>
    {
        // Stored before onComplete runs, so that the callback can look up the reason. A request
        // that was not asked leaves the code of an earlier one in place.
        if (answer.WasAsked) Registry.errCode_Friend = answer.Code;
        onComplete(answer.Ok);
    }, read, keepsCode: false, label: "");

    public Steps Search_Friend(long usn, string unickName, OnProtocolComplete onComplete)
    {
        bool ok = false;
        var found = Me.friendData[FriendTab.SearchUser];
        // Emptied before asking, unlike in TakeFriends: a failed search shows nobody rather than
        // the last result.
        found.Clear();
        yield return Wait.For(Ask(new(PROTOCOL_SEARCH_FRIEND) { usn, ParamList.Typed(unickName) }, answer =>
        {
            ok = answer.Ok;
            if (answer.WasAsked) Boxes.Close_Messagebox();     // "searching"
        }, reply => EachFriend(reply, false, found.Add)));
        if (ok) yield return Wait.For(AddDatesAndClans(FriendTab.SearchUser, FriendTab.SearchUser));
        onComplete(ok);
    }

    public Steps Get_RecommandList(long usn, int level, OnProtocolComplete onComplete)
    {
        bool ok = false;
        var lists = Me.friendData;
        lists[FriendTab.LikeFriend].Clear();
        yield return Wait.For(Call(new(PROTOCOL_GET_RECOMMANDLIST) { usn, level },
            done => ok = done, reply => EachFriend(reply, false, player =>
        {
            // Leaves out those who are friends already: with friends 7 and 9, an answer of 7 and 8
            // adds only 8.
            if (!lists[FriendTab.AllFriendList].Exists(friend => friend.usn == player.usn)) lists[FriendTab.LikeFriend].Add(player);
        }), label: "_GetRecommandList()"));
        // Runs after a failure too, then with an empty list; `ok` still holds the outcome of the
        // request itself.
        yield return Wait.For(AddDatesAndClans(FriendTab.LikeFriend, FriendTab.LikeFriend));
        onComplete(ok);
    }

    // A hired friend gets gold by mail, the more the higher his VIP level.
    public Steps Retain_Friend(long usn, long f_usn, OnProtocolComplete onComplete)
    {
        bool ok = false;
        yield return Wait.For(AskFriend(new(PROTOCOL_RETAIN_FRIEND) { usn, f_usn }, done => ok = done, Noted("용병 고용 성공!")));
        // If the friend or his VIP record is not found, no mail goes out and the hiring still
        // counts as a success.
        if (ok && Me.GetFriend(f_usn) is { } friend && GameFactory.Find<ovVIPInfo>(friend.vip_level) is var vip && vip != null)
        {
            // The cast cuts off fractions: fRetainGold 0 gives 100 gold, 0.5 gives 150.
            int gold = (int)((vip.fRetainGold + 1) * 100);
            // The friend comes first because SendMail takes the receiver first. From here `ok` is
            // the outcome of the mail, no longer that of the hiring.
            yield return Wait.For(SendMail(f_usn, usn, Me.NickName, MailInfo.HiredTitle,
                MailInfo.HiredMessage(gold), GoldByMail, false, gold, done => ok = done));
        }
        onComplete(ok);
    }

    public Steps Save_Facebook_Friend(long usn, string list, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_SAVE_FACEBOOK_FRIEND) { usn, list }, onComplete, Noted("페이스북 친구 저장 성공!"));

    /// <summary>
    /// The number found is added to Registry.convertUSN, which is not emptied here; a caller who
    /// wants only his own results must do that before.
    /// </summary>
    public Steps FaceToken_To_USN(string facebooktoken, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_FACETOKEN_TO_USN) { facebooktoken }, onComplete,
            reply => Registry.convertUSN.Add(reply.GetValue<long>("usn", 0)));
}
