using System.Numerics;

namespace Game;

public enum ESkillUpdateResult { Working, Complete }

// The base of all that skills do. Nobody runs the table's own record: each character gets a copy, which also holds his uses,
// cool-down and target.
public partial class ovSkillInfo
{
    public SkillInvoke? Invoke = new();
    public float[] AbilityValue = new float[SkillAbility.SkillAbilityTypeCount];

    public bool RealExitSkillBySkillDuration;               // when its work is done, it still waits for its duration
    public bool bAfterSkillAddDamage;                       // a boss is more vulnerable while it waits so
    public float afterSkillDamageTime;
    public bool ExitSkillByEvent;                           // the animation event "ExitSkill" ends it, so many seconds later
    public float ExitTimeByEvent = 1;

    [RunTime] public GameCharacter ownerCharacter;
    [RunTime] public int remainUseCount, remainUseCountEx;  // the extra ones are spent first
    [RunTime] public float fStateTime, fRemainCoolTime, fLastEnterTime, fLastExitTime;
    [RunTime] public bool bExit;
    [RunTime] public float exitStartTime;
    [RunTime] public bool bEnabled = true;
    [RunTime] public bool bPlayerSkill;                     // my player started it by input
    [RunTime] public EInputCommand inputCommand = EInputCommand.None;
    [RunTime] public float PotentialWeight;                 // grows while the computer passes the skill over
    public readonly DamageInfoStruct DamageBuffer = new();

    public bool IsPlaying { get; set; }
    public bool IsGunSkill { get; set; }
    public bool SkillEnabled { get => bEnabled; set => bEnabled = value; }
    public float lastEnterTime => fLastEnterTime;
    public float lastExitTime => fLastExitTime;

    public int UsableCount => remainUseCount;
    public int UsableCountEx => remainUseCountEx;
    public bool isUsableCount => SkillMaxUsingCount == Unlimited || remainUseCount + remainUseCountEx > 0;
    public bool isUsable => bEnabled && !IsCoolTime() && isUsableCount;

    public void SetUsingCount(int count) => SkillMaxUsingCount = remainUseCount = count;

    public void AddUsingCount(int count, int countEx)
    {
        remainUseCount += count;
        remainUseCountEx += countEx;
    }

    public float CoolTime => SkillCooltime + GetAbilityValue(SkillAbility.ESkillAbilityType.SkillCoolTime);
    public float CooltimeRatio => CoolTime <= 0 ? 1 : Math.Clamp(fRemainCoolTime / CoolTime, 0, 1);
    public bool IsCoolTime() => fRemainCoolTime > 0;
    public void StartInitCoolTime() => fRemainCoolTime = SkillInitialCoolTime;
    public void UpdateCoolTime(float timeDelta, float timeScale) => fRemainCoolTime -= timeDelta * timeScale;
    public void ResetCoolTime() => fRemainCoolTime = 0;
    public void SetCoolTime(float time) => fRemainCoolTime = time;

    public void StartCoolTime(float ratio)
    {
        fRemainCoolTime = CoolTime * ratio;
        if (IsMine && GameUI.instance != null) GameUI.instance.StartSkillCooltime(SkillISN, fRemainCoolTime);
    }

    public float GetAbilityValue(SkillAbility.ESkillAbilityType type) => AbilityValue[(int)type];
    public void ClearSkillAbilityValue() => Array.Clear(AbilityValue);

    public void ApplySkillAbilities(SkillAbility[]? abilities)
    {
        foreach (var ability in abilities ?? []) AbilityValue[(int)ability.eType] += ability.value;
    }

    // Adds what the skill's level gives to a damage of the record.
    public DamageInfoStruct SetupDamageInfo(DamageInfoStruct result, DamageInfoStruct? src)
    {
        result.CopyFrom(src);
        result.fAbsoluteDamage += GetAbilityValue(SkillAbility.ESkillAbilityType.Damage);
        return result;
    }

    public float CaclSkillInvokeWeight(AIController ctrl)
    {
        float weight = Invoke?.CalcWeight(ctrl) ?? 0;
        return weight > 0 ? weight + PotentialWeight : weight;
    }

    public override void OnLoad()
    {
        foreach (var projectile in Projectiles()) projectile.OnLoad();
    }

    public virtual void CollectBundleInfos(HashSet<string> bundles)
    {
        foreach (var projectile in Projectiles()) projectile.CollectBundleInfos(bundles);
        if (AddBundleName != "") bundles.Add(AddBundleName);
    }

    IEnumerable<ovProjectileInfo> Projectiles()
    {
        if (this is not ILoadProjectileInterface launcher) yield break;
        foreach (int index in launcher.GetProjectileIndex())
            if (GameFactory.Find<ovProjectileInfo>(index) is var projectile && projectile != null) yield return projectile;
    }

    protected bool IsMine => ownerCharacter != null && ownerCharacter.IsMyPlayerActor();

    protected void Tell(SkillStartInformation phase)
    {
        if (ownerCharacter.Controller != null) ownerCharacter.Controller.SkillStateInfo(phase);
    }

    protected static SceneObject HiddenCopy(SceneObject template)
    {
        var copy = Scene.Create(template, Vector3.Zero, template.Rotation);
        copy.Active = false;
        return copy;
    }
}

// A skill that launches projectiles: their records are loaded with it.
public interface ILoadProjectileInterface
{
    int[] GetProjectileIndex();
}

[FactoryMenu("Skill", 50000)]
public sealed class ovSkillInfoFactory() : ovFactory<ovSkillInfo>("SkillInfoFactory");
