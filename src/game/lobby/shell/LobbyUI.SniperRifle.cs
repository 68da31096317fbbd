using Done = Game.QZManager.OnWebNetworkComplete;

namespace Game;

// A sniper match wants its rifle in slot A. Who has let it be put there for one has his own weapon back when he leaves that mode, unless he
// has armed himself anew meanwhile.
public sealed partial class LobbyUI
{
    const string SwappedKey = "SwappedForSnipers";      // what he carries since, and the weapon put away for it, if any

    static string WeaponsOfMine => EquipmentOf(UserSlotType.Master) is { } equip ? $"{equip.a_isn} {equip.b_isn}" : "";

    public Steps SwapInSniperRifle(Done onComplete) => ExchangeWeapons(ok =>
    {
        if (ok) NoteSwap(WeaponsOfMine);
        onComplete(ok);
    });

    // Out of the storage.
    public Steps TakeSniperRifle(WeaponInven rifle, Done onComplete)
    {
        long own = EquipmentOf(UserSlotType.Master)?.a_isn ?? 0;
        return PutInSlotA(rifle, ok =>
        {
            if (ok) NoteSwap($"{WeaponsOfMine} {own}");
            onComplete(ok);
        });
    }

    public void SwapOutSniperRifle()
    {
        string swapped = Preferences.Get(SwappedKey, "");
        if (swapped == "") return;
        NoteSwap("");
        if (swapped == WeaponsOfMine) Run(ExchangeWeapons(static _ => { }));
        else if (Me.WeaponInvenData.Find(weapon => swapped == $"{WeaponsOfMine} {weapon.isn}") is { isn: not 0 } own
            && !own.IsOver() && !Belongings.IsWithAnother(own.isn) && !Belongings.IsWeaponAway(own.isn)) Run(PutInSlotA(own, static _ => { }));
    }

    Steps PutInSlotA(WeaponInven weapon, Done onComplete) => TakeWeapon(EUIWeaponSlot.SlotA, weapon.isn, weapon.itemcode, onComplete);

    static void NoteSwap(string weapons)
    {
        Preferences.Set(SwappedKey, weapons);
        Preferences.Save();
    }
}
