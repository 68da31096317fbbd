namespace Game;

// Between a party's room and its match: what is played, and the weapons that the player takes along.
public sealed class MultiStart : MultiBase
{
    [Stored] public WeaponView[] weapons = [];      // by slot
    [Stored] public Sprite modePicture;
    [Stored] public Label modeName;

    public override void EnterPage()
    {
        base.EnterPage();
        UpdatePage();
    }

    public override void UpdatePage()
    {
        if (Registry.ModeInfo is var mode && mode != null)
            (modePicture.SpriteName, modeName.Text) = ("Mode_pop" + mode.iFactoryIndex, Text(mode.strRepresentNameLanguageTable));
        var me = Registry.GetLobbyPlayer(UserSlotType.Master);
        for (int i = 0; i < weapons.Length; i++)
            weapons[i].Show(QZManager.GetWeaponSpec(me?.GetEquippedWeaponISN((EUIWeaponSlot)i) ?? 0, 0));
    }
}
