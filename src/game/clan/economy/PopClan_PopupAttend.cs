/*
 * Sends the daily check-in when the window opens and shows what it brought. The reply's totals
 * replace the local ones, and the gains shown are the differences between the two. Quest progress
 * is updated after the request has ended, whether or not it succeeded.
 */
namespace Game;

// The daily check-in: opening the window sends it, and the window tells what it has brought.
public sealed class PopClan_PopupAttend : ClanPopUp
{
    const int AidItem = 5811;       // what quests ask for

    [Stored] public SceneObject done, failed;
    [Stored] public Label pointsGained, coinsGained;

    public static PopClan_PopupAttend? instance => Only<PopClan_PopupAttend>.Live;

    protected override void Created() => Only<PopClan_PopupAttend>.Offer(this);

    public override void EnterPopUp() => OnSend_ClanAttendance();

    public void OnSend_ClanAttendance() => errand.Start(_OnSend_ClanAttendance());

    Steps _OnSend_ClanAttendance()
    {
        // Both results stay hidden until the reply decides which one to show.
        done.Active = failed.Active = false;
        yield return Wait.For(Protocols.GetClanAttendance(ok =>
        {
            // A refusal by the server also counts as checked. Only when no answer came does the
            // flag stay as it was, so the check-in is not taken as done.
            if (ok || !ClanUtil.HadNoAnswer) Mine.bAttendanceChecked = true;
            if (ok) Take(ClanUtil.LastReply);
            (done.Active, failed.Active) = (ok, !ok);
            RedrawHome();
        }));
        // Built after the request, so that it carries the daily points Take has just stored.
        var progress = new Quest_CheckValueData(ENewCondition.Get_Item, (int)Mine.daily_AidPoint, AidItem, eMissionLayer.ALL);
        if (MissionCore.instance != null) yield return Wait.For(MissionCore.UpdateQuestInfo_Coroutine(progress));
    }

    void Take(WebProcessor.JSResult reply)
    {
        (long points, long coins) = (Mine.daily_AidPoint, Mine.clanCoin);
        AnnounceChange();
        // The reply holds new totals, not amounts to add. The player's old points and coins were
        // saved above, before being overwritten.
        Clan.week_AidPoint = reply.GetValue<uint>("clan_aid_point_weekly", 0);
        Clan.season_AidPoint = reply.GetValue<uint>("clan_aid_point_season", 0);
        Mine.daily_AidPoint = reply.GetValue<uint>("aid_point_daily", 0);
        Mine.week_AidPoint = reply.GetValue<uint>("aid_point_weekly", 0);
        Mine.season_AidPoint = reply.GetValue<uint>("aid_point_season", 0);
        Mine.clanCoin = reply.GetValue<long>("clan_coin", 0);
        (pointsGained.Text, coinsGained.Text) = (Gain(Mine.daily_AidPoint - points), Gain(Mine.clanCoin - coins));
    }

    /// <summary>
    /// Going from 50 to 80 shows +30; a total that has dropped, as after a daily restart, shows +0.
    /// The subtraction is done in long, so it can go negative without wrapping.
    /// </summary>
    static string Gain(long amount) => "+" + Math.Max(amount, 0);
}
