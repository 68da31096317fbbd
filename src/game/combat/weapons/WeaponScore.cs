namespace Game;

// What a player has done with one weapon.
public sealed class WeaponScore
{
    public long usn;
    public string itemcode = "";
    public long isn;
    public int playtime, kills, assist, heatshot, head_hit, chest_hit, hit_count;

    public WeaponScore Clone() => (WeaponScore)MemberwiseClone();
}
