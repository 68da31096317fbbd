namespace Game;

// A part fitted to a weapon, with what it gives at its level.
public sealed class WeaponPart(ovWeaponPartInfo? partinfo, int level)
{
    public string? WeaponPartName;
    public readonly ovWeaponPartInfo? weaponPartInfo = partinfo;
    public readonly Ability[] partAbilities = partinfo != null ? [.. partinfo.GetAbilityValues(level)] : [];

    public WeaponPart(int factoryIndex, int level) : this(GameFactory.Find<ovWeaponPartInfo>(factoryIndex), level) { }
}
