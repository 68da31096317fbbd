using System.Numerics;

namespace Game;

// The gauge that a soldier fills by fighting and spends on his weapon's skill, and what some of those skills have switched on.
public sealed class GunSkillManager(CharacterHuman owner)
{
    public enum GageType { Kill, Attack, Damaged, Assist }

    public const float MAX_GAGE_VALUE = 100;
    const float DrainPerSecond = 300;

    public bool bSetGaugeToZero;                            // it is draining
    public bool bAutoAim, bReflectShield, bFlameBullet;
    public float reflect_rate;
    float prevGunskillGage;                                 // so that the ready sound plays once

    public bool bUse { get; set; } = true;
    public float GunSkillGage { get; set; }

    GunSkillInfo? Rates =>
        owner.currentWeapon != null && GameFactory.Find<ovWeaponInfo>(owner.currentWeapon.iFactoryIndex) is var record && record != null
            ? record.gunSkillInfo
            : null;

    readonly AutoAim autoAim = new(owner);

    public GameActor? autoTargetEnemy { get => autoAim.Target; set => autoAim.Target = value; }
    public bool IsAutoTargeting() => owner.IsMyPlayerActor() && autoTargetEnemy != null;
    public Vector3 GetNearestEnemyPos() => autoAim.FindTarget();

    string iconName = "";
    int iconOf = -1;

    // The HUD asks at every change of the gauge, which is every frame.
    public string GetIconName()
    {
        if (Rates is not { skillFactoryIndex: var key }) return "";
        if (key != iconOf) (iconOf, iconName) = (key, key.ToString(System.Globalization.CultureInfo.InvariantCulture));
        return iconName;
    }

    // The weapon's skill, while it is at work for a time.
    public ovSkillBuff? Running
    {
        get
        {
            foreach (var buff in owner.skillManager.RunBuffSkills)
                if (buff.IsGunSkill && buff.IsPlaying && buff.SkillDuration > 0) return buff;
            return null;
        }
    }

    public bool IsEnableGunSkill() => bUse && !bSetGaugeToZero && GunSkillGage >= MAX_GAGE_VALUE;
    public void InitGunSkillGage() => bSetGaugeToZero = true;
    public void SetGageMax() => (GunSkillGage, bSetGaugeToZero) = (MAX_GAGE_VALUE, false);

    // Adds a share of the whole.
    public void SetGunSkillGage(float ratio) => Add(ratio * MAX_GAGE_VALUE);

    void Add(float points) => GunSkillGage = MathF.Min(GunSkillGage + points, MAX_GAGE_VALUE);

    public void IncreaseGunSkillGage(GageType type)
    {
        if (!bUse || bSetGaugeToZero || Rates is not { } rates) return;
        bool counts = !Util.IsTrainingModePlay();
        if (counts) Add(Points(rates, type));
        if (!owner.IsMyPlayerActor() || GunSkillGage == prevGunskillGage) return;
        if (counts && GunSkillGage >= MAX_GAGE_VALUE) Util.PlaySound(Cue.GunSkill, UISound.Trigger.Custom);
        prevGunskillGage = GunSkillGage;
    }

    static float Points(GunSkillInfo rates, GageType type) => type switch
    {
        GageType.Kill => rates.skillGageKill,
        GageType.Attack => rates.skillGageHit,
        GageType.Damaged => rates.skillGageBeHit,
        GageType.Assist => rates.skillGageAssist,
        _ => 0,
    };

    // Every frame, after animation.
    public void LateUpdate()
    {
        if (GameRegistry.Current is not { IsMultiGamePlayStart: true }) return;
        if (bSetGaugeToZero) Drain();
        else if (Rates is { } rates) Add(rates.skillGageSecond * Clock.Delta);
        if (owner.IsMyPlayerActor()) autoAim.FollowTarget();
    }

    void Drain()
    {
        GunSkillGage -= DrainPerSecond * Clock.Delta;
        if (GunSkillGage <= 0) (GunSkillGage, prevGunskillGage, bSetGaugeToZero) = (0, 0, false);
    }
}
