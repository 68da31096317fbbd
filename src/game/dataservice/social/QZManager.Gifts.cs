/*
 * Sends claims for gifts and chosen items to the server and hands the outcome to the caller.
 * Reward_DateItem and GetItemSelect also reload what the claim may have changed.
 */
namespace Game;

// Things that come neither from the shop nor by mail.
public sealed partial class QZManager
{
    public Steps Reward_ConpunItem(string cID, Action<bool, string> onComplete)
    {
        (bool sent, string message) = (false, "");
        // Both values are stored here and handed on after the request has ended; without an answer
        // they stay false and empty.
        yield return Run(_protocol.Reward_ConpunItem(Me.USN, cID, (done, text) => (sent, message) = (done, text)));
        if (!sent) Log.Error("Reward_ConpunItem() Error.");
        onComplete(sent, message);
    }

    public Steps Free_Get_Item(OnWebNetworkComplete onComplete) => Ask(_protocol.Free_Get_Item, onComplete, "Free_Get_Item() Error.");

    // The claim must succeed as well as the reload: nothing is shown as received that was not.
    public Steps Reward_DateItem(OnWebNetworkComplete onComplete)
    {
        bool claimed = false;
        // Anyway lets the reload run after a refused claim, so ok alone may be true then; claimed
        // turns the result to false.
        return InTurn(ok => onComplete(ok && claimed),
        [
            Anyway(Logged("Reward_DateItem() Error.", done => _protocol.Reward_DateItem(Me.USN, ok => done(claimed = ok)))),
            Logged("Reward_DateItem() - GetInvenInfo  Error.", Items),
        ]);
    }

    public Steps GetItemHistory(OnWebNetworkComplete onComplete) => Ask(_protocol.GetItemHistory, onComplete);

    /// <summary>
    /// The request is not wrapped in Anyway, so a refusal ends the chain before the reloads.
    /// </summary>
    public Steps GetItemSelect(int itemid, int give_itemid, int effect, int gun_star, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        done => _protocol.GetItemSelect(Me.USN, itemid, give_itemid, effect, gun_star, done),
        NewWeapon,
        Logged(nameof(GetItemSelect), "GetInvenInfo", Items),
        Logged(nameof(GetItemSelect), "GetWeaponInfo", Weapons),
    ]);
}
