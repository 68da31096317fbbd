/*
 * Builds the actor's working values in layers: BaseStatus from its record, EquipStatus from the
 * abilities in actorAbilities, and CurrentStatus as the sum that the rest of the class reads.
 * Changing a layer ends in RecalcStatus, which makes the sum anew and then calls OnStatusChanged.
 */
namespace Game;

// What the actor is good for: what its record says, and what it has got on top.
public partial class GameActor
{
    public Status? CurrentStatus, BaseStatus, EquipStatus;
    public AI_Status? BaseAI_Status;
    [Stored] public EArmorType eActorArmorType = EArmorType.Human;
    public readonly List<Ability> actorAbilities = [];
    public readonly List<ActorArmor> armors = [];
    public readonly List<ActorCartridge> cartridges = [];

    public Status? Status => CurrentStatus;
    public bool hasStatus => CurrentStatus != null;

    // Weapons have a kind of their own.
    protected virtual Status CreateStatus() => new();
    protected virtual void OnStatusChanged() { }

    public void SetBaseStatus(Status? statusValue)
    {
        if (statusValue == null) return;
        (BaseStatus ??= CreateStatus()).CopyFrom(statusValue);
        RecalcStatus();
    }

    public void SetBaseAI_Status(AI_Status? status)
    {
        if (status != null) (BaseAI_Status ??= new()).CopyFrom(status);
    }

    // Counts from the next ApplyActorAbilities on.
    public void AddAbility(EAbilityType type, float value) => actorAbilities.Add(new() { eAbility = type, Value = value });

    /// <summary>
    /// Adds to the list without looking for duplicates, so the same abilities passed twice are in
    /// it twice.
    /// </summary>
    public void SetupAbilities(IEnumerable<Ability> abilityarray)
    {
        actorAbilities.AddRange(abilityarray);
        ApplyActorAbilities();
    }

    // Takes off what it wears, and puts these on.
    public void SetupArmors(IEnumerable<ActorArmor?> armorArray)
    {
        // Copied before armors is cleared, since the argument may be that very list or a query
        // over it, which would then come out empty.
        ActorArmor?[] next = [.. armorArray];
        foreach (var worn in armors) actorAbilities.RemoveAll(worn.armorAbilities.Contains);
        armors.Clear();
        foreach (var armor in next)
        {
            if (armor == null) continue;
            armors.Add(armor);
            foreach (var ability in armor.armorAbilities)
                if (!actorAbilities.Contains(ability)) actorAbilities.Add(ability);
        }
        ApplyActorAbilities();
    }

    /// <summary>
    /// Starts from a cleared EquipStatus, so repeated calls do not pile the same abilities up.
    /// </summary>
    public void ApplyActorAbilities()
    {
        EquipStatus ??= CreateStatus();
        EquipStatus.Clear();
        EquipStatus.ApplyAbility(actorAbilities);
        RecalcStatus();
    }

    /// <summary>
    /// With a base set, values written straight into CurrentStatus, such as the MaxHealth from
    /// InitHealth(hp), are replaced here. fHealth_s is not touched by this method.
    /// </summary>
    public void RecalcStatus()
    {
        CurrentStatus ??= CreateStatus();
        CurrentStatus.Clear();
        if (BaseStatus != null) CurrentStatus.CopyFrom(BaseStatus);
        CurrentStatus.Accumulate(EquipStatus);
        OnStatusChanged();
    }
}
