using Told = Game.WebProtocols.OnProtocolComplete;

namespace Game;

// What all requests share. A request of one call asks; one of several goes through them in turn, up to the first that fails:
//
//     public Steps GetDailyVIPReward(OnWebNetworkComplete onComplete) =>
//         InTurn(onComplete, [done => _protocol.GetDailyVIPReward(Me.USN, done), Anyway(Profile), Anyway(Items)]);
//
// The work belongs to this service, so a purchase is followed by its reloads even when the screen has gone.
// Only the screen's own task tells the screen.
public sealed partial class QZManager
{
    // A step of a request: a task that says how it went.
    delegate Steps Step(Told done);

    readonly HashSet<object> reloading = [];

    Steps Ask(Step call, OnWebNetworkComplete onComplete, string error = "")
    {
        bool ok = false;
        yield return Run(call(done => ok = done));
        if (!ok && error != "") Log.Error(error);
        onComplete(ok);
    }

    // The same for a call about the player's own account.
    Steps Ask(Func<long, Told, Steps> call, OnWebNetworkComplete onComplete, string error = "") =>
        Ask(done => call(Me.USN, done), onComplete, error);

    Steps InTurn(OnWebNetworkComplete onComplete, Step[] steps)
    {
        bool ok = true;
        yield return Run(All());
        onComplete(ok);

        Steps All()
        {
            foreach (var step in steps)
            {
                ok = false;
                yield return Wait.For(step(done => ok = done));
                if (!ok) yield break;
            }
        }
    }

    // A step whose failure does not matter.
    static Step Anyway(Step step) => done => step(_ => done(true));

    // A step that leaves this line in the log when it fails. Refusals that a player meets every day have none.
    static Step Logged(string error, Step step) => done => step(ok =>
    {
        if (!ok) Log.Error(error);
        done(ok);
    });

    // The same with the usual line: "UpgradeWeapon() - GetUserInfo() Error."
    static Step Logged(string request, string call, Step step) => Logged($"{request}() - {call}() Error.", step);

    // A step that tells the quest engine, if there is one, what the player has done.
    static Step Count(params Quest_Data[] progress) => done =>
    {
        if (progress.Length > 0) WebProtocols.Report(progress);
        return Say(true, done);
    };

    static Steps Say(bool isSuccess, Told done)
    {
        done(isSuccess);
        yield break;
    }

    // For what cannot be asked at all.
    static Steps Refuse(OnWebNetworkComplete onComplete)
    {
        onComplete(false);
        yield break;
    }

    static void Ignore(bool isSuccess) { }

    // The steps that most requests end with.
    Steps Profile(Told done) => _protocol.GetUserInfo(Me.USN, done);
    Steps Characters(Told done) => _protocol.GetCharacterInfo(Me.USN, done);
    Steps Equipment(Told done) => _protocol.GetEquipInfo(Me.USN, done);
    Steps Mails(Told done) => _protocol.ReadMailList(Me.USN, false, done);
    Steps Counters(Told done) => _protocol.GetDailyBuyInfo(Me.USN, done);
    Steps Weapons(Told done) => Reload(InvenDataClearType.Clear_WeaponInven, Me.WeaponInvenData, _protocol.GetWeaponInfo, done);
    Steps Items(Told done) => Reload(InvenDataClearType.Clear_ItemInven, Me.ItemInvenData, _protocol.GetInvenInfo, done);

    // Fetches an inventory anew, one reload at a time. When the server could not be asked, the player keeps what he had.
    Steps Reload<T>(InvenDataClearType kind, List<T> rows, Func<long, Told, Steps> fetch, Told done)
    {
        bool ok = false;
        while (!reloading.Add(rows)) yield return Wait.Frame;
        try
        {
            var old = rows.ToArray();
            Me.Clear(kind);
            yield return Wait.For(fetch(Me.USN, result => ok = result));
            if (!ok && _protocol.ErrorCode is eErrorCode.ERR_UNKNOWN_DATA
                or (<= eErrorCode.ERR_CLIENT_TIME_OUT and >= eErrorCode.ERR_NULL_RESPONSE_DATA))
            {
                rows.Clear();
                rows.AddRange(old);
            }
        }
        finally
        {
            reloading.Remove(rows);
        }
        done(ok);
    }
}
