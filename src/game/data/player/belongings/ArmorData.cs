namespace Game;

// One level of a piece of armour.
[Stored]
public sealed class ArmorData
{
    public int AbilityCount;
    public Ability[] ArmorAbility = [new(), new(), new()];
}
