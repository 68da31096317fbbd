using System.Numerics;

namespace Game;

// What an actor sounds like when it is hit.
public enum EActorImpact { Human = 0, Metal = 1, Concrete = 2, Wood = 3, Sand = 4, Rubber = 5, None = 6 }

// The victim's side of a hit.
public partial class GameActor
{
    public HitBox[] hitBoxArray = [];           // fixed at the start; a box's place here is what travels
    [Stored] public EActorImpact eActorImpactEffect = EActorImpact.None;
    public bool bShieldState;                   // it stands inside a shield: attacks pass it by
    public ShellFlash? shield;                  // and flash there

    public void SetHitBoxArray()
    {
        hitBoxArray = [.. Object.AllInChildren<HitBox>(hidden: false)];
        for (int i = 0; i < hitBoxArray.Length; i++) hitBoxArray[i].arrayIndex = i;
        ReadHitBoxRatios();
    }

    public HitBox? ToHitBoxComp(EHitBox ehitbox)
    {
        foreach (var box in hitBoxArray)
            if (box != null && box.eHitBoxType == ehitbox) return box;
        return null;
    }

    public virtual void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (dmgInstance == null) return;
        LoseHealth(dmgInstance, bNetWork);
        ShowHit(dmgInstance);
    }

    // A hit that a linked body passes on, and has shown itself.
    public virtual void OnAttackedParasite(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (dmgInstance != null) LoseHealth(dmgInstance, bNetWork);
    }

    // Shows a hit that costs nothing.
    public virtual void AttackedSimulated(DamageInstance? dmgInstance)
    {
        if (dmgInstance != null) ShowHit(dmgInstance);
    }

    // The server keeps the health of a networked match.
    void LoseHealth(DamageInstance hit, bool fromServer) =>
        SetCurrentHealth(fromServer ? hit.fCurrentHealth : fHealth_s - hit.fDamageAmount);

    void ShowHit(DamageInstance hit) => HitEffect(hit, IsCritical(hit), true, hit.IsHitWeakPoint());

    protected static bool IsCritical(DamageInstance hit) => (hit.DamageFlag & DamageInstance.CriticalFlag) != 0;

    public virtual void HitEffect(DamageInstance? dmgInstance, bool bCritical, bool bDamageTxt, bool bWeakPoint)
    {
        if (dmgInstance == null) return;
        if (IsMyPlayerActor())
        {
            PlaySoundQZ(SoundTag.Hit);
            return;
        }
        fHpBarRemainAddTime = 0;
        ShowHitOnHud(dmgInstance, bCritical, bDamageTxt, bWeakPoint);
        if (this is CharacterHuman && dmgInstance.attackerTop != null && dmgInstance.attackerTop.IsMyPlayerActor()) GameUI.NoteHit();
        PlayImpact(dmgInstance);
    }

    void ShowHitOnHud(DamageInstance hit, bool critical, bool withNumber, bool weakPoint)
    {
        var hud = DynamicUI.instance;
        var attacker = hit.attackerTop;
        bool isGrazed = hit.eDamageType is EDamageType.Grenade or EDamageType.Rocket && hit.fDamageAmount < 1;     // at the very edge of a blast
        if (hud == null || attacker == null || isGrazed) return;
        if (attacker.IsMyPlayerActor()) AnswerShot(hit);        // and not the shots of others
        if (withNumber && attacker.IsMyPlayerTeam() && (attacker.IsMyPlayerActor() || IsInPlainSight(hit.vHitPosition)))
            hud.CreateDamageText(Object, hit.vHitPosition, hit.fDamageAmount, critical, weakPoint, attacker.IsMyPlayerActor());
    }

    // The hit mark, and a knock at the player's ear: the blow itself is hardly heard across a yard.
    static void AnswerShot(DamageInstance hit)
    {
        DynamicUI.instance!.AimEffectSet(Camera.Main == null ? 0 : Vector3.Distance(Camera.Main.Object.Position, hit.vHitPosition));
        if (hit.eDamageType == EDamageType.Bullet && InGameScene.Current is var scene && scene != null)
            scene.UISound.Play(hit.eHitBoxAttacked == EHitBox.Head ? Cue.HitHead : Cue.Hit, hit.vHitPosition);
    }

    // The numbers of my mates' hits would else fly out of bare walls, and so would those of a victim who is small in the picture. The ray
    // stops short: what was hit may be scenery itself.
    static bool IsInPlainSight(Vector3 place)
    {
        const float Short = .3f, Range = 20;
        if (Camera.Main == null) return false;
        var eye = Camera.Main.Object.Position;
        return Vector3.Distance(eye, place) < Range && LineOfSight.IsFree(eye, place, Short);
    }

    void PlayImpact(DamageInstance hit)
    {
        var impacts = Impacts;
        if (impacts == null || hit.hitBox == null || hit.hitBox.OwnerActor == null) return;
        bool boss = hit.hitBox.OwnerActor is MechCharacter { eActorRole: ActorRole.BossMonster };
        impacts.SpawnSound(eActorImpactEffect, hit.vHitPosition, boss);
    }

    public virtual void DamageAction() { }
    public virtual void SpecialBuffExcute(DeBuffSpecial debuff) { }

    // Called after a hit has been applied; no mode keeps a score of damage.
    public void SetDamageScore(GameActor? attacker, float damageAmount) { }
}
