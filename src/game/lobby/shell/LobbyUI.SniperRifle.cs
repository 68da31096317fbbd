using Done = Game.QZManager.OnWebNetworkComplete;

namespace Game;

// A sniper match wants its rifle in slot A. Who has let it be put there for one has his own weapon back when he leaves that mode, unless he
// has armed himself anew meanwhile.
public sealed partial class LobbyUI
{
    const string SwappedKey = "SwappedForSnipers";

    static string WeaponsOfMine => EquipmentOf(UserSlotType.Master) is { } equip ? $"{equip.a_isn} {equip.b_isn}" : "";

    public Steps SwapInSniperRifle(Done onComplete) => ExchangeWeapons(ok =>
    {
        if (ok) NoteSwap(WeaponsOfMine);
        onComplete(ok);
    });

    public void SwapOutSniperRifle()
    {
        string swapped = Preferences.Get(SwappedKey, "");
        if (swapped == "") return;
        NoteSwap("");
        if (swapped == WeaponsOfMine) Run(ExchangeWeapons(static _ => { }));
    }

    static void NoteSwap(string weapons)
    {
        Preferences.Set(SwappedKey, weapons);
        Preferences.Save();
    }
}
