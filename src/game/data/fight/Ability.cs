namespace Game;

// Raises one value of a stat block.
[Stored]
public sealed class Ability
{
    public EAbilityType eAbility = EAbilityType.None;
    public float Value;

    public Ability() { }
    public Ability(Ability other) => (eAbility, Value) = (other.eAbility, other.Value);
}
