namespace Game;

// Weapons and items sold or taken apart.
public sealed partial class QZManager
{
    public Steps ItemSale(string itemcode, long isn, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [done => _protocol.ItemSale(Me.USN, itemcode, isn, done), Anyway(Items), Weapons, Profile]);

    public Steps ItemSaleCount(string itemcode, long isn, int cnt, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [done => _protocol.ItemSaleCount(Me.USN, itemcode, isn, cnt, done), Anyway(Items), Weapons, Profile]);

    // One of many: after the last, UpdateUserBatchProcess fetches what they have changed.
    public Steps ItemSaleOneRoutine(string itemcode, long isn, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.ItemSale(Me.USN, itemcode, isn, done), onComplete, "_ItemSaleOneRoutine() Error.");

    public Steps WeaponDisassembleOneRoutine(long isn, string itemcode, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetWeaponDissassemble(Me.USN, isn, itemcode, done), onComplete, "WeaponDisassembleOneRoutine() Error.");

    public Steps UpdateUserBatchProcess(OnWebNetworkComplete onComplete) => InTurn(onComplete, [Anyway(Items), Weapons, Profile]);

    public Steps GetWeaponDissassembleInfo(long isn, string itemcode) =>
        Ask(done => _protocol.GetWeaponDissassemble(Me.USN, isn, itemcode, done), Ignore, "_GetWeaponDissassembleInfo() Error.");
}
