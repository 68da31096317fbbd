/*
 * Joins an armour record with the abilities it grants at a given level.
 */
namespace Game;

// A piece of armour that an actor wears.
public sealed class ActorArmor
{
    public ovArmorInfo? armorInfo;
    public long itemisn;
    public int level;
    public readonly List<Ability> armorAbilities = [];

    public ActorArmor(ovArmorInfo? arminfo, int level)
    {
        armorInfo = arminfo;
        // No record, or no abilities for the level, leaves the list empty, never null. The list is
        // its own, but its Ability objects are the ones returned.
        if (arminfo != null && arminfo.GetAbilityValues(level) is { } abilities) armorAbilities.AddRange(abilities);
    }

    public ActorArmor(int factoryIndex, int level) : this(GameFactory.Find<ovArmorInfo>(factoryIndex), level) { }
}
