/*
 * Hands the result page to the HUD, if there is one, and finds a player's icons by name.
 */
namespace Game;

public static partial class UIUtil
{
    public static void ShowResultPage(bool bShow, bool bWin)
    {
        var hud = GameUI.instance;
        if (hud != null) hud.ShowResultPage(bShow, bWin);
    }

    /// <summary>
    /// A skin goes first and ignores `type`; with neither skin nor character the name is empty.
    /// </summary>
    public static string GetCharIcon(Player player, string type) =>
        player.Skin is { } skin ? "Face/" + skin
        : player.GameCharacter == null ? "" : GetCharIcon(player.GameCharacter.iFactoryIndex, type);

    // Of the weapon in his hands.
    public static string GetGunIcon(Player player, string type)
    {
        var weapon = player.GameCharacter == null ? null : player.GameCharacter.currentWeapon;
        return weapon == null ? "" : GetGunIcon(weapon.iFactoryIndex, type);
    }
}
