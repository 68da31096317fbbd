using System.Linq;

namespace Game;

// Changes its holder's numbers for a while. The damage formula and the reload read them from the running copies.
[Stored]
public class ovSkillBuff : ovSkillInfo
{
    public int OffencePercent = 100;                        // of the damage dealt
    public int DepencePercent = 100;                        // of the armour
    public int CriticalPercent = 100;                       // of the chance of a critical hit
    public int DamageReducePercent = 100;                   // what lies above 100 is taken off the damage taken
    public int Critical;                                    // per mille, added to that chance
    public int ReloadSpeedReducePercent;
    public float AddDamage;

    protected GunSkillManager? Gun => ownerCharacter is CharacterHuman human ? human.gunSkillManager : null;
    protected GunSkillManager? MyGun => IsMine ? Gun : null;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        ShowArmor();
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        ShowArmor();
    }

    bool IsArmor => DamageReducePercent > 100;

    // As long as any runs.
    void ShowArmor()
    {
        if (!IsArmor || ownerCharacter is not CharacterHuman human) return;
        human.SetOutlineBodyArmorShader(human.skillManager.RunBuffSkills.Any(buff => buff.IsArmor && buff.IsPlaying));
    }

    protected IEnumerable<Weapon> CarriedWeapons() =>
        ownerCharacter.InventoryManager != null ? ownerCharacter.InventoryManager.Inventories.OfType<Weapon>() : [];
}

// What these do lies wholly in their rows.
public sealed class ovSkillBodyArmor : ovSkillBuff;

public sealed class ovSkillHpUp : ovSkillBuff;

public sealed class ovSkillPowerfulForce : ovSkillBuff;
