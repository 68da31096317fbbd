namespace Game;

// Between a party's room and its match: the weapons that the player takes along.
public sealed class MultiStart : MultiBase
{
    [Stored] public WeaponView[] weapons = [];      // by slot

    public override void EnterPage()
    {
        base.EnterPage();
        UpdatePage();
    }

    public override void UpdatePage()
    {
        var me = Registry.GetLobbyPlayer(UserSlotType.Master);
        for (int i = 0; i < weapons.Length; i++)
            weapons[i].Show(QZManager.GetWeaponSpec(me?.GetEquippedWeaponISN((EUIWeaponSlot)i) ?? 0, 0));
    }
}
