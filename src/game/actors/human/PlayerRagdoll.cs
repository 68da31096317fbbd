using System.Numerics;

namespace Game;

// Hands a dead soldier's limbs over to the physics. A blast throws him at once; else his clip says when.
public sealed class PlayerRagdoll : Component
{
    const float AntiStretchTime = 1, FallTime = 3, WidestTilt = 45;
    const float FlightTime = .7f;                   // so long a blast does nothing but throw him
    const float Spin = 50;                          // degrees: across the picture all of him is seen
    const float PushShare = .3f;                    // while he still stands it says where he falls

    [Stored] public float explosionForce = 10, attackForce = 10;    // the impulse on each limb
    [Stored] public float addObjectExplosionForce = 1.2f, addBigExplosionForce = 1.7f;
    public List<Body> rBody = [];
    public bool bRunningRagDoll, bExplosionAttacked;
    public float addExplosionForce = 1;
    public Vector3 attackerPosition, explosionForceVec;
    public DamageInstance? dmgInstance;             // the last hit that he took

    GameCharacter controlledCharacter;      // he binds himself when he is created
    Repose? repose;
    Momentum momentum = new([]);

    public void InitialPlayerRagdoll(GameCharacter gChar)
    {
        controlledCharacter = gChar;
        rBody = Object.AllInChildren<Body>();
        momentum = new(rBody);
        SetRagDoll(false);
    }

    public static bool CheckApplyRegDoll(DamageInstance? inst) => inst?.eDamageType switch
    {
        EDamageType.Rocket or EDamageType.ObjectExplosion => true,
        EDamageType.Grenade => inst.attackerTop is GameCharacter thrower && ThrewBomb(thrower.skillManager),
        _ => false
    };

    static bool ThrewBomb(ovSkillManager skills) =>
        skills.beforeSkill is ovSkillThrow && skills.currentSkill is ovSkillThrow current
        && current.instancedProj != null && current.instancedProj.eGrenadeType == EGrenadeType.Bomb;

    public static Vector3 RandomExplosionForceVector()
    {
        var tilt = Rotations.FromEuler(Chance.Effects.Range(-WidestTilt, WidestTilt), 0, Chance.Effects.Range(-WidestTilt, WidestTilt));
        return Vector3.Transform(Vector3.UnitY, tilt);
    }

    public void DeadOccur()
    {
        if (dmgInstance == null) return;
        controlledCharacter.UpperAnimBlend(false, true);
        bExplosionAttacked = CheckApplyRegDoll(dmgInstance);
        if (bExplosionAttacked) MeasureBlast(dmgInstance);
        else attackerPosition = dmgInstance.attackerTop != null ? dmgInstance.attackerTop.position : Object.Position;
        SwitchWalking(false);
        if (bExplosionAttacked && rBody.Count > 0) SetRagDoll(true);
    }

    void MeasureBlast(DamageInstance hit)
    {
        if (hit.attackerProjectile is Projectile projectile && projectile != null)
        {
            (attackerPosition, addExplosionForce) = (SourceOf(projectile), projectile.addExplosionForce);
            explosionForceVec = AwayFromAttacker();
            return;
        }
        (attackerPosition, explosionForceVec) = (Object.Position, RandomExplosionForceVector());
        addExplosionForce = hit.eDamageType switch
        {
            EDamageType.ObjectExplosion => addObjectExplosionForce,
            EDamageType.Rocket => addBigExplosionForce,
            _ => 1
        };
    }

    // One who lives through it, too.
    public void ThrowDown(Vector3 blast)
    {
        const float Below = .7f;        // so that he flies up
        (bExplosionAttacked, attackerPosition, addExplosionForce) = (true, blast - Vector3.UnitY * Below, addBigExplosionForce);
        explosionForceVec = AwayFromAttacker();
        controlledCharacter.UpperAnimBlend(false, true);
        SwitchWalking(false);
        SetRagDoll(true);
    }

    // A rocket bursts on his very body, which would throw him anywhere: he flies on with it and up, and so much to a side that the fire does
    // not hide him from the shooter.
    static Vector3 SourceOf(Projectile burst)
    {
        const float Behind = 1, Below = .7f, Aside = 45;
        if (burst is Grenade) return burst.position;
        var way = Rotations.About(Vector3.UnitY, Chance.Effects.Range(0, 2) == 0 ? -Aside : Aside);
        return burst.position - Vector3.Transform(burst.vDirection, way) * Behind - Vector3.UnitY * Below;
    }

    Vector3 AwayFromAttacker() => Vectors.Normalise(controlledCharacter.GetAimTarget(-1) - attackerPosition);

    // The blast starts it, and then perhaps his clip.
    public void SetRagDoll(bool flag)
    {
        if (flag && bRunningRagDoll) return;
        controlledCharacter.bRadollState = flag;
        int layer = Layers.Number(flag ? "Default" : "CharacterHitBox");
        foreach (var limb in rBody) (limb.Object.Layer, limb.Gravity, limb.Kinematic) = (layer, flag, !flag);
        StopAll();
        repose = null;
        if (!flag) return;
        After(AntiStretchTime, () => controlledCharacter.bRadollState = false);
        if (controlledCharacter.Animator != null) controlledCharacter.Animator.Enabled = false;
        if (rBody.Count == 0) return;
        var impulse = bExplosionAttacked ? explosionForceVec *= explosionForce * addExplosionForce : AwayFromAttacker() * attackForce;
        if (!bExplosionAttacked) momentum.Pass();
        foreach (var limb in rBody) limb.AddImpulse(impulse);
        bRunningRagDoll = true;
        Run(CheckStopRagDoll());
        if (bExplosionAttacked) Run(Land());
        else LieDown();
    }

    // Whoever was thrown high is left to the physics until he comes down.
    Steps Land()
    {
        const float Low = 1.2f, Longest = .8f;
        yield return Wait.Seconds(FlightTime);
        float since = Clock.Now;
        while (Clock.Now < since + Longest && !Physics.Ray(rBody[0].Object.Position, -Vector3.UnitY, out _, Low, GameRayCheckLayer.GroundLayerMask))
            yield return Wait.Frame;
        LieDown();
    }

    // The way on which he topples over decides between back and face.
    void LieDown()
    {
        if (controlledCharacter.BodyRenderer is not Puppet figure) return;
        var hips = figure.Bones[0];
        var push = Vectors.Normalise(AwayFromAttacker() with { Y = 0 });
        bool turnsLeft = Vector3.Dot(hips.Right, push) < 0;
        var toHead = Vector3.Transform(hips.Up with { Y = 0 } + push * PushShare, Rotations.About(Vector3.UnitY, turnsLeft ? -Spin : Spin));
        if (LyingPlace.Find(Object.Position, hips.Position, toHead) is not { } place) return;
        bool onHisFace = Vector3.Transform(hips.Forward, Rotations.Between(hips.Up, place.ToHead)).Y < 0;
        string pose = (onHisFace, turnsLeft) switch
        {
            (true, true) => "LieFront", (true, false) => "LieFrontTwisted", (false, true) => "LieBack", _ => "LieBackTwisted"
        };
        repose = new(figure, Assets.Get<Clip>("Animator/Soldier/" + pose)!, place, onHisFace);
        foreach (var limb in rBody) limb.Kinematic = true;
    }

    protected override void Tick() => repose?.Tick(Clock.Delta);

    protected override void LateTick()
    {
        if (!bRunningRagDoll && controlledCharacter.IsDead()) momentum.Note();
    }

    // He stays as he has fallen, and is in nobody's way.
    Steps CheckStopRagDoll()
    {
        yield return Wait.Seconds(FallTime);
        bRunningRagDoll = false;
        SetRagDoll(false);
        foreach (var limb in rBody) limb.Collides = false;
    }

    public void Resurrect()
    {
        if (bRunningRagDoll) SetRagDoll(false);
        bRunningRagDoll = false;
        SwitchWalking(true);
        if (controlledCharacter.Animator != null) controlledCharacter.Animator.Enabled = true;
        foreach (var limb in rBody) limb.Collides = true;
    }

    void SwitchWalking(bool on)
    {
        if (controlledCharacter.naviAgent != null) controlledCharacter.naviAgent.Enabled = on;
        if (controlledCharacter.physComp != null) controlledCharacter.physComp.Enabled = on;
    }
}
