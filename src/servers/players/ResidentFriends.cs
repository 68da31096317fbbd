using System;
using Game;

namespace Servers;

/// How the computer's players keep company. They act when a player looks at his lists or his mail.
static class ResidentFriends
{
    const int AskNewPlayer = 2, MostWaiting = 5;
    static readonly TimeSpan timeToAnswer = TimeSpan.FromMinutes(1);

    /// They accept whoever has asked a minute ago, and some ask themselves.
    public static void Meet(Call call, long player)
    {
        var asked = call.All($"""
            select f_usn from friend_requests join accounts on accounts.usn = f_usn
            where friend_requests.usn = {player} and made = 'Y' and date <= {call.Now - timeToAnswer} order by date
            """, row => row.GetInt64(0));
        foreach (long resident in asked)
            if (FriendProtocols.HasRoom(call, player) && FriendProtocols.HasRoom(call, resident))
                FriendProtocols.Befriend(call, resident, player);
        Ask(call, player);
    }

    // Two ask a new player, then one on each day on which he comes, as long as he answers them.
    static void Ask(Call call, long player)
    {
        var last = UIUtil.StringToDateTime(call.Get<string>($"select courted_date from accounts where usn = {player}"));
        if (last.Date >= call.Now.Date) return;
        call.Run($"update accounts set courted_date = {call.Now} where usn = {player}");
        long waiting = call.Get<long>($"select count(*) from friend_requests where f_usn = {player}");
        if (waiting >= MostWaiting || !FriendProtocols.HasRoom(call, player)) return;
        call.Run($"""
            insert into friend_requests select usn, {player}, {call.Now} from accounts
            where made = 'Y' and usn not in (select other from acquaintances where usn = {player})
            order by random() limit {(last == default ? AskNewPlayer : 1)}
            """);
    }

    /// Each of them sends his friend a medal a day.
    public static void SendMedals(Call call, long player)
    {
        var due = call.All($"""
            update friends set honor_give_datetime = {call.Now}
            where f_usn = {player} and honor_give_datetime < {call.Now.Date} and usn in (select usn from accounts where made = 'Y')
            returning usn
            """, row => row.GetInt64(0));
        foreach (long resident in due) FriendProtocols.PostMedal(call, resident, player);
    }
}
