/*
 * Holds a block of fighting values that can be copied, summed and raised by abilities. Combine
 * builds a total by clearing the block and accumulating the given ones, and ApplyAbility then adds
 * single bonuses to whatever is there. Each operation lists the fields by hand, so a new value
 * needs a line in CopyFrom, Clear and Accumulate, and a case in ApplyAbility if an ability may
 * raise it. A derived class extends the virtual methods for values of its own.
 */
namespace Game;

// What a fighter, a weapon or a projectile is good for. An actor sums several of these blocks into the one that counts.
[Stored]
public class Status
{
    public int Health, MaxHealth;
    public int Armor;
    public float DamageReduceRatio;
    public int ElementalResist;
    public float Speed;
    public int Critical;                        // thousandths
    public float CriticalDagmageRatio;
    public int Piercing;
    public float FinalDamageRatio;
    public int CriResist;                       // thousandths
    public int Accuracy;
    public int ElementalDamageProb;
    public float FireRate;
    public float ReloadSpeed, ReloadSpeedReduce;
    public float ItemDamagePower;
    public int MagazineAdd;
    /// <summary>
    /// Indexed by the number of the EArmorType. Each block has its own array, and the loops below
    /// run over this block's length, so the other block's array must be at least as long.
    /// </summary>
    public int[] DamageWeight = new int[3];     // thousandths against each EArmorType; below 1 is no weight
    public float SkillCoolTimeReduce;
    /// <summary>
    /// Combine leaves this as it was, so a summed block does not take the element of its parts; it
    /// has to be set separately.
    /// </summary>
    public EElementalType eElementalType = EElementalType.NONE;
    public float DamageAdd;
    public bool bFold;

    public Status() { }
    /// <summary>
    /// The new block gets the values only: its element stays NONE and its flag false, whatever src
    /// holds. CopyFrom is virtual, so an override in a derived class runs here before that class's
    /// constructor body.
    /// </summary>
    public Status(Status src) => CopyFrom(src);

    // The type of element and the flag are no values: no operation here touches them.
    public virtual void CopyFrom(Status src)
    {
        Health = src.Health;
        MaxHealth = src.MaxHealth;
        Armor = src.Armor;
        DamageReduceRatio = src.DamageReduceRatio;
        ElementalResist = src.ElementalResist;
        Speed = src.Speed;
        Critical = src.Critical;
        CriticalDagmageRatio = src.CriticalDagmageRatio;
        Piercing = src.Piercing;
        FinalDamageRatio = src.FinalDamageRatio;
        CriResist = src.CriResist;
        Accuracy = src.Accuracy;
        ElementalDamageProb = src.ElementalDamageProb;
        FireRate = src.FireRate;
        ReloadSpeed = src.ReloadSpeed;
        ReloadSpeedReduce = src.ReloadSpeedReduce;
        ItemDamagePower = src.ItemDamagePower;
        MagazineAdd = src.MagazineAdd;
        SkillCoolTimeReduce = src.SkillCoolTimeReduce;
        DamageAdd = src.DamageAdd;
        // Copies the numbers, not the reference; sharing the array would let a later Accumulate on
        // one block change the other.
        for (int i = 0; i < DamageWeight.Length; i++) DamageWeight[i] = src.DamageWeight[i];
    }

    public virtual void Clear()
    {
        Health = MaxHealth = Armor = ElementalResist = Critical = Piercing = CriResist = Accuracy = ElementalDamageProb = MagazineAdd = 0;
        DamageReduceRatio = Speed = CriticalDagmageRatio = FinalDamageRatio = FireRate = ReloadSpeed = ReloadSpeedReduce
            = ItemDamagePower = SkillCoolTimeReduce = DamageAdd = 0;
        Array.Clear(DamageWeight);
    }

    public virtual void Accumulate(Status?[] args)
    {
        // Each block goes through the overload for one, so a derived class that overrides that one
        // is reached from here and from Combine as well.
        foreach (var arg in args) Accumulate(arg);
    }

    public virtual void Accumulate(Status? arg)
    {
        // An empty place in the array adds nothing, so callers may pass slots that hold no block.
        if (arg == null) return;
        Health += arg.Health;
        MaxHealth += arg.MaxHealth;
        Armor += arg.Armor;
        // Ratios are summed like the other values, not multiplied: 0.1 and 0.2 give 0.3. No limit
        // is applied here.
        DamageReduceRatio += arg.DamageReduceRatio;
        ElementalResist += arg.ElementalResist;
        Speed += arg.Speed;
        Critical += arg.Critical;
        CriticalDagmageRatio += arg.CriticalDagmageRatio;
        Piercing += arg.Piercing;
        FinalDamageRatio += arg.FinalDamageRatio;
        CriResist += arg.CriResist;
        Accuracy += arg.Accuracy;
        ElementalDamageProb += arg.ElementalDamageProb;
        FireRate += arg.FireRate;
        ReloadSpeed += arg.ReloadSpeed;
        ReloadSpeedReduce += arg.ReloadSpeedReduce;
        ItemDamagePower += arg.ItemDamagePower;
        MagazineAdd += arg.MagazineAdd;
        SkillCoolTimeReduce += arg.SkillCoolTimeReduce;
        DamageAdd += arg.DamageAdd;
        for (int i = 0; i < DamageWeight.Length; i++) DamageWeight[i] += arg.DamageWeight[i];
    }

    public void Combine(Status?[] args)
    {
        // Clearing first makes repeated calls give the same total instead of a growing one. The
        // block must not be among its own args, since its values would be gone before they are
        // added.
        Clear();
        Accumulate(args);
    }

    // Adds to what the block holds. Whole numbers take the value without its fraction.
    public virtual void ApplyAbility(IReadOnlyList<Ability>? abilities)
    {
        // With a null list the count is null and the comparison false, so the loop does not run.
        for (int i = 0; i < abilities?.Count; i++)
        {
            float value = abilities[i].Value;
            // Accuracy, ReloadSpeed and DamageWeight have no case, so no ability raises them.
            switch (abilities[i].eAbility)
            {
                // The cast cuts each ability by itself, before the sum: 2.9 adds 2, and two
                // abilities of 0.6 add 0, not 1.
                case EAbilityType.Armor: Armor += (int)value; break;
                // Raises both by the same amount, so a fighter at full health stays at full health
                // and one who lacks 30 still lacks 30.
                case EAbilityType.Health: Health += (int)value; MaxHealth += (int)value; break;
                case EAbilityType.CriResist: CriResist += (int)value; break;
                case EAbilityType.DamageReduceRatio: DamageReduceRatio += value; break;
                case EAbilityType.SkillCoolTimeReduce: SkillCoolTimeReduce += value; break;
                case EAbilityType.Speed: Speed += value; break;
                // Goes into the flat bonus DamageAdd, while FinalDamageRatio below has a field of
                // its own.
                case EAbilityType.Damage: DamageAdd += value; break;
                case EAbilityType.FireRate: FireRate += value; break;
                case EAbilityType.FinalDamageRatio: FinalDamageRatio += value; break;
                case EAbilityType.Critical: Critical += (int)value; break;
                case EAbilityType.CriticalDagmageRatio: CriticalDagmageRatio += value; break;
                case EAbilityType.ElementalDamageProb: ElementalDamageProb += (int)value; break;
                case EAbilityType.PiercingRatio: Piercing += (int)value; break;
                case EAbilityType.ElementResist: ElementalResist += (int)value; break;
                case EAbilityType.ReloadSpeedReduce: ReloadSpeedReduce += value; break;
                case EAbilityType.ItemDamagePower: ItemDamagePower += value; break;
                case EAbilityType.MagazineAdd: MagazineAdd += (int)value; break;
            }
        }
    }
}
