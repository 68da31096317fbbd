namespace Game;

// Weapons and items sold or taken apart.
public sealed partial class QZManager
{
    public Steps ItemSale(string itemcode, long isn, OnWebNetworkComplete onComplete) =>
        Trade("_ItemSale", done => _protocol.ItemSale(Me.USN, itemcode, isn, done), onComplete);

    public Steps ItemSaleCount(string itemcode, long isn, int cnt, OnWebNetworkComplete onComplete) =>
        Trade("_ItemSaleCount", done => _protocol.ItemSaleCount(Me.USN, itemcode, isn, cnt, done), onComplete);

    // One call that changes what the player owns, and then all that it may have changed.
    Steps Trade(string request, Step call, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [Logged($"{request}() Error.", call), .. AfterTrade(request)]);

    Step[] AfterTrade(string request) =>
        [Anyway(Logged(request, request, Items)), Logged(request, request, Weapons), Logged($"{request}() Error.", Profile)];

    // One of many: after the last, UpdateUserBatchProcess fetches what they have changed.
    public Steps ItemSaleOneRoutine(string itemcode, long isn, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.ItemSale(Me.USN, itemcode, isn, done), onComplete, "_ItemSaleOneRoutine() Error.");

    public Steps WeaponDisassembleOneRoutine(long isn, string itemcode, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetWeaponDissassemble(Me.USN, isn, itemcode, done), onComplete, "WeaponDisassembleOneRoutine() Error.");

    // Wins the material of a weapon's levels back.
    public Steps WeaponExtraction(long isn, string itemcode, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetWeaponExtraction(Me.USN, isn, itemcode, "G", done), onComplete, "WeaponExtraction() Error.");

    public Steps UpdateUserBatchProcess(OnWebNetworkComplete onComplete) => InTurn(onComplete, AfterTrade("_UpdateUserBatchProcess"));

    public Steps GetWeaponDissassembleInfo(long isn, string itemcode) =>
        Ask(done => _protocol.GetWeaponDissassemble(Me.USN, isn, itemcode, done), Ignore, "_GetWeaponDissassembleInfo() Error.");
}
