/*
 * Holds the armour level records; ovArmorInfoFactory has a link to this table for editing.
 */
namespace Game;

[FactoryMenu("Armor level data", 30000)]
public sealed class ovArmorLevelDataFactory() : ovFactory<ovArmorLevelData>("ArmorLevelDataFactory");
