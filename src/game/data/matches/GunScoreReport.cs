/*
 * Keeps one GunScoreReportData for each equipped weapon and routes counter updates and reads to it
 * by factory index. Init must run first, since without entries updates do nothing and reads give
 * 0.
 */
namespace Game;

// What the player has done in a match with each of his weapons.
public sealed class GunScoreReport
{
    public GunScoreReportData[] data { get; set; } = [];
    public Player? player;

    public void Init(Player player)
    {
        // Has to come before the assignment below, because Clear sets player to null.
        Clear();
        this.player = player;
        data = Array.ConvertAll(player.EquippedWeapon, weapon => new GunScoreReportData(weapon.itemcode));
    }

    public void Clear()
    {
        player = null;
        data = [];
    }

    public void SetValue(int factoryIndex, params object[] arg)
    {
        factoryIndex = FirstWeaponFor(factoryIndex);
        // Two equipped weapons with the same index both receive the amounts, so GetValue may read
        // either; it takes the last.
        foreach (var weapon in data)
            if (weapon.factoryIndex == factoryIndex) weapon.SetData(arg);
    }

    public int GetValue(int factoryIndex, eData type)
    {
        factoryIndex = FirstWeaponFor(factoryIndex);
        return Array.FindLast(data, weapon => weapon.factoryIndex == factoryIndex)?.GetData(type) ?? 0;
    }

    // -1 stands for the first weapon.
    int FirstWeaponFor(int factoryIndex) => factoryIndex == -1 && data.Length > 0 ? data[0].factoryIndex : factoryIndex;
}
