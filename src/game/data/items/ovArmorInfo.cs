namespace Game;

// A piece of armour.
[Stored]
public sealed class ovArmorInfo : ovFactoryItemBase
{
    public string ArmorName = "";
    public EArmorPart eArmorPart;
    public int ArmorMaxLevel;
    public ovArmorLevelData? upgradeTable;

    public bool hasAbilities(int Level) => GetAbilityValues(Level) is { Length: > 0 };

    // Levels above the table count as its last.
    public Ability[]? GetAbilityValues(int Level) =>
        Level < 1 || upgradeTable == null || upgradeTable.armorData is not { Length: > 0 } levels
            ? null : levels[Math.Min(Level, levels.Length) - 1]?.ArmorAbility;

    // Adds copies to the list; false without a table.
    public bool GetAbilityValues(int Level, List<Ability> list)
    {
        if (upgradeTable == null) return false;
        foreach (var ability in GetAbilityValues(Level) ?? []) list.Add(new(ability));
        return true;
    }
}

[FactoryMenu("Armor Info", 20000)]
public sealed class ovArmorInfoFactory() : ovFactory<ovArmorInfo>("ArmorInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovArmorLevelDataFactory? linkedUpgradeInfo;
}
