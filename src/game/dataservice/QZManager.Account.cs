namespace Game;

// The account itself: its name, its deletion, and the platform accounts that belong to it.
public sealed partial class QZManager
{
    const int NameGiven = 10000;        // the tutorial's first step
    const int NotReloaded = -999;       // the name stands, but the profile could not be fetched

    public Steps Request_DropOut(OnWebNetworkComplete onComplete) => Ask(_protocol.Request_DropOut, onComplete);
    public Steps Cancel_DropOut(OnWebNetworkComplete onComplete) => Ask(_protocol.Cancel_DropOut, onComplete);

    public Steps Account_Link(string accountType, string key, Action<bool, long, bool> onComplete)
    {
        (bool ok, long owner, bool linked) = (false, 0, false);
        yield return Run(_protocol.Account_Link(Me.USN, accountType, key,
            (done, usn, already) => (ok, owner, linked) = (done, usn, already)));
        onComplete(ok, ok ? owner : 0, linked);
    }

    public Steps GerUserInfoForAccountLink(long usn, Action<bool, string, int> onComplete)
    {
        (bool ok, string nick, int level) = (false, "", 0);
        yield return Run(_protocol.GetUserInfoForAccountLink(usn, (done, name, reached) => (ok, nick, level) = (done, name, reached)));
        onComplete(ok, nick, level);
    }

    public Steps AccountLoadForAccountLink(int t, string id, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.AccountLoadForAccountLink(id, (eLoginType)t, done), onComplete);

    // The first name of a new player. Hears the error code, and the word if one was refused.
    public Steps ResultNickName(string nick, Action<bool, int, string> onComplete)
    {
        (bool ok, int error, string word) = (false, -1, "");
        yield return Run(_protocol.SetNickName(Me.USN, nick, (done, code, slang) => (ok, error, word) = (done, code, slang)));
        if (ok) SetNickName(nick);      // his soldiers came before he had a name, and a nameless one enters no match
        if (!ok)
        {
            onComplete(false, error, word);
            yield break;
        }
        SaveTutorialIndex(NameGiven);
        yield return Run(Profile(done => ok = done));
        onComplete(ok, ok ? 1 : NotReloaded, word);
    }

    public void SaveTutorialIndex(int index) => Run(_protocol.SaveTutorialIndex(Me.USN, index, ok =>
    {
        if (!ok) Log.Error("_SaveTutorialIndex() - _SaveTutorialIndex() Error.");
    }));

    public Steps SaveModeOpenAlarm(int alarm, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SaveModeOpenAlarm(Me.USN, alarm, done), onComplete);

    // After a match, in the background.
    public void Get_UserInfo() => Run(Profile(Ignore));

    public Steps KakaoAddInviteCount(string uuid, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [done => _protocol.KakaoAddInviteCount(Me.USN, uuid, done), Anyway(Mails), Profile]);
}
