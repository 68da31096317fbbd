using System.Numerics;

namespace Game;

// A part of a body that can be hit: it lies on a bone, beside a collider.
public sealed partial class HitBox : Component
{
    [Stored] public GameActor? OwnerActor;                      // none: the nearest actor upward
    [Stored] public EHitBox eHitBoxType = EHitBox.None;         // None: told from the bone's name
    [Stored] public bool bWeakPoint;
    [Stored] public float fWeakDamageRatio;
    [Stored] public EWeakGroup weakGroup;
    [Stored] public SceneObject? weakMarkTr, weakMeshEffect;
    [Stored] public Surface? material;                          // picks the effect of a hit
    [Stored] public HitBoxSpecialEvent specialEvent = new();
    public int arrayIndex = -1;                                 // among its owner's
    public bool bDirectProjectileHit;                           // for the moment of one splash

    public string linkbonename => Object.Name;
    public bool Reflects => specialEvent.type == EHitBoxSpecialEventType.DamageReflect;

    protected override void Created()
    {
        if (eHitBoxType == EHitBox.None) eHitBoxType = ToHitBoxType(Object.Name);
        SetupOwner();
    }

    public void SetupOwner()
    {
        if (OwnerActor == null) OwnerActor = Object.InParents<GameActor>();
    }

    public static EHitBox ToHitBoxType(string objname) =>
        objname.Contains("Head") ? EHitBox.Head
        : objname.Contains("Arm") ? EHitBox.Arm
        : objname.Contains("Thigh") || objname.Contains("Calf") ? EHitBox.Leg
        : objname.Contains("Pelvis") || objname.Contains("Spine") ? EHitBox.Body
        : EHitBox.NonHumanoid;

    // Whose body something is a part of, and which part.
    public static GameActor? ActorAt(SceneObject struck, out HitBox? box)
    {
        box = struck.Get<HitBox>();
        return box != null ? box.OwnerActor : GameActor.toActor(struck);
    }

    public static EHitBox PartOf(HitBox? box) => box != null ? box.eHitBoxType : EHitBox.None;
    public static string BoneOf(HitBox? box) => box != null ? box.linkbonename : "";

    // Whether the hit still counts: a reflecting box turns a share of it on the attacker instead.
    public bool ApplySpecialEvent(GameActor attacker, GameActor? target, DamageInstance damage, bool bResult)
    {
        if (!Reflects) return bResult;
        var back = new DamageInfoStruct { fAbsoluteDamage = damage.fDamageAmount * specialEvent.value };
        if (target is GameCharacter character)
            character.ExecuteAttackGameCharacter(attacker, back, attacker.position, Vector3.UnitY, EHitBox.None, null, "", true);
        return false;
    }
}

public enum EHitBoxSpecialEventType { None = 0, DamageReflect = 1 }

[Stored]
public sealed class HitBoxSpecialEvent
{
    public EHitBoxSpecialEventType type;
    public float value;         // the share of the damage that is sent back
}
