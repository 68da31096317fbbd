/*
 * Lets a soldier run, aim, shoot, reload and fall by setting animator parameters and moving his
 * agent. Place builds him and calls Arm, which fills the fields that the other methods rely on.
 * Orders raise flags in the animator, and the events of its clips come back through the handlers,
 * which lower the flags and refill the magazine. A third wound leads through Suffer and Die to the
 * clip's RagdollStart, where Fall hands his limbs to physics; a blast calls Fall directly.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Tests.Proving;

/// A soldier of our own making: no more than the proving ground needs.
[Order(Order.Actors)]
public sealed class Fighter : Component
{
    public const int Magazine = 6;
    const float Eyes = 1.42f;

    static readonly int targets = Layers.Mask("CharacterHitBox", "LevelObject", "Floor");

    Animator animator = null!;
    Agent agent = null!;
    SceneObject muzzle = null!;
    Sound steps = null!, gun = null!, magazine = null!;
    Particles flash = null!;
    Lamp light = null!;
    /// <summary>
    /// Seconds that the muzzle light still burns; Tick counts them down.
    /// </summary>
    float lit;
    /// <summary>
    /// Null while he aims at nothing: then Tick leaves his rotation alone and Shoot refuses. Any
    /// stance but "Fire" clears it.
    /// </summary>
    Vector3? aim;
    bool falling;
    /// <summary>
    /// The push of the latest hit, kept until RagdollStart because the animation comes between the
    /// shot and the fall.
    /// </summary>
    Vector3 blow;

    public int Rounds { get; private set; } = Magazine;

    /// The parts of the body that were hit, in their order.
    public List<string> Wounds { get; } = [];

    /// What the animator has told.
    public List<string> Told { get; } = [];

    /// How many of his steps were heard.
    public int Footsteps { get; private set; }

    public Animator Animator => animator;
    public Agent Agent => agent;
    public Sound Gun => gun;
    public SceneObject Muzzle => muzzle;
    public bool Fallen => falling;

    public static Fighter Place(Vector3 at, float yaw, string skin = "Ranger", string weapon = "Kestrel", Detail detail = Detail.Near)
    {
        var man = Scene.Create(Assets.Get<SceneObject>("Body/Human")!, at, Rotations.FromEuler(0, yaw, 0));
        var body = man.Add<Soldier>();
        (body.Skin, body.Finest) = (skin, detail);
        var kind = Armoury.Find(weapon)!;
        // The same template serves for all weapons; the shape set next and the muzzle point set in
        // Arm make the difference.
        var held = Scene.Create(Assets.Get<SceneObject>("WP_Kestrel/Shape")!, man.Descendant(Rig.WeaponR)!).Get<Model>()!;
        (held.Shape, held.Finest) = ("Weapon/" + weapon, detail);
        var fighter = man.Add<Fighter>();
        fighter.Arm(held.Object, kind);
        return fighter;
    }

    void Arm(SceneObject weapon, WeaponKind kind)
    {
        // Particles, lamp and sound sit on this child of the weapon. A template without it, or
        // without "Reload", fails here and not in the middle of a fight.
        muzzle = weapon.Find("bullet Spawn Pos")!;
        muzzle.LocalPosition = kind.Muzzle;
        (flash, light, gun) = (muzzle.Get<Particles>()!, muzzle.Get<Lamp>()!, muzzle.Get<Sound>()!);
        magazine = weapon.Find("Reload")!.Get<Sound>()!;
        steps = Speaker(Object, "SND_Character/FootStep1", 2);
        agent = Object.Add<Agent>();
        (agent.Speed, agent.Acceleration) = (5, 14);
        animator = Object.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
    }

    public static Sound Speaker(SceneObject at, string clip, float near)
    {
        var sound = at.Add<Sound>();
        (sound.Clip, sound.Positional, sound.MinDistance, sound.MaxDistance) = (Assets.Get<SoundClip>(clip), true, near, 120);
        return sound;
    }

    /// Runs to a place and turns there.
    public Steps Run(Vector3 to, float yaw)
    {
        // This is an iterator, so nothing happens until a caller runs or awaits it.
        Stance("Run");
        agent.GoTo(to);
        // The path must exist as soon as GoTo returns, or the loop is skipped and he turns where
        // he stands.
        while (agent.HasPath)
        {
            // A share of his top speed: 2.5 of 5 gives .5.
            animator.SetFloat("Velocity fw", agent.Velocity.Length() / agent.Speed);
            yield return Wait.Frame;
        }
        Stance("Stand");
        var wanted = Rotations.FromEuler(0, yaw, 0);
        // At 480 degrees a second a half turn takes .375 s; the half degree of tolerance ends the
        // loop.
        while (Rotations.Angle(Object.Rotation, wanted) > .5f)
        {
            Object.Rotation = Rotations.Towards(Object.Rotation, wanted, 480 * Clock.Delta);
            yield return Wait.Frame;
        }
    }

    /// One of the animator's postures; low ones keep behind low cover.
    public void Stance(string name, bool low = false)
    {
        // One posture at most stays true. Die passes an empty name, which matches none and so
        // lowers them all.
        foreach (string other in (ReadOnlySpan<string>)["Stand", "Run", "Cover", "Fire", "Throw"]) animator.SetBool(other, other == name);
        animator.SetFloat("StandType", low ? 0 : 1);
        animator.SetFloat("CoverType", low ? 0 : 1);
        if (name != "Fire") aim = null;
    }

    /// Points the weapon at something, from now on.
    public void Aim(Vector3 at, bool low = false)
    {
        // The stance is set when aiming begins. Later calls just move the target, and their low is
        // ignored until another stance has cleared the aim.
        if (aim == null) Stance("Fire", low);
        aim = at;
    }

    /// One shot where the weapon is aimed at. False when the magazine is empty.
    public bool Shoot()
    {
        if (Rounds == 0 || aim == null) return false;
        Rounds--;
        animator.SetWeight(animator.LayerIndex("Fire"), 1);
        animator.SetBool("Shot", true);
        flash.Restart();
        (light.Intensity, lit) = (.9f, .05f);
        gun.Play();
        // The shot goes from the muzzle straight to the target, not along the barrel, so it does
        // not depend on how far he has turned.
        var way = Vectors.Normalise(aim.Value - muzzle.Position);
        float reach = 80;
        if (Physics.Ray(muzzle.Position, way, out var hit, reach, targets))
        {
            reach = hit.Distance;
            ProvingGround.Show("Basic/Impact", hit.Point, hit.Normal);
            // The pattern matches null too, so the comparison after it decides. A crate has no
            // fighter above it and just shows the impact.
            if (hit.Object.InParents<Fighter>() is var other && other != null) other.Suffer(hit, way);
        }
        ProvingGround.Show("Basic/Tracer", muzzle.Position, way).Reach = reach;
        return true;
    }

    void Suffer(in RayHit hit, Vector3 way)
    {
        Wounds.Add(hit.Object.Name);
        animator.SetBool("Damage", true);
        blow = way * 8;
        // Equality, not "at least", so that further hits are noted without starting his death
        // again.
        if (Wounds.Count == 3) Die();
    }

    /// Falls as the animation wants it, until that hands over to his weight.
    public void Die()
    {
        Stance("");
        animator.SetBool("Dead", true);
    }

    /// From now on his body obeys nothing but its weight.
    public void Fall(Vector3 blow)
    {
        // A blast finds several colliders of one man and calls this for each; the first call alone
        // may push him.
        if (falling) return;
        falling = true;
        // Both must be off before the limbs are let go, or they would go on moving what physics
        // now moves.
        animator.Enabled = agent.Enabled = false;
        foreach (var limb in Object.AllInChildren<Body>())
        {
            // Shoot does not look at this layer, so shots pass through the fallen.
            limb.Object.Layer = Layers.Number("Default");
            (limb.Kinematic, limb.Gravity) = (false, true);
            limb.AddImpulse(blow);
        }
    }

    public void Reload()
    {
        // Rounds stay as they are here; the clip's "Reload" event fills the magazine, and
        // "ActionEndOnMoving" lowers flag and layer again.
        animator.SetWeight(animator.LayerIndex("UpperBody"), 1);
        animator.SetBool("Reload", true);
        magazine.Play();
    }

    [Handler] public void OnSoundEvent(string what)
    {
        if (what != "FootStep") return;
        steps.Play();
        if (steps.Playing) Footsteps++;
    }

    /// The standing clip tells it; this fighter has no idle moves to choose from.
    [Handler] public void IdleOccur() { }

    [Handler] public void OnAnimEvent(string what)
    {
        Told.Add(what);
        switch (what)
        {
            case "Reload": Rounds = Magazine; break;
            case "ActionEndOnMoving":
                animator.SetBool("Reload", false);
                animator.SetWeight(animator.LayerIndex("UpperBody"), 0);
                break;
            case "SnipeShotEnd": animator.SetBool("Shot", false); break;
            case "AfterDamage": animator.SetBool("Damage", false); break;
        }
    }

    [Handler] public void OnCustomAnimEvent(string what)
    {
        Told.Add(what);
        if (what == "RagdollStart") Fall(blow);
    }

    protected override void Tick()
    {
        if (light.Intensity > 0 && (lit -= Clock.Delta) <= 0) light.Intensity = 0;
        if (aim is not { } at || falling) return;
        // Measured from eye height above his feet. The body turns by the flat part alone, so he
        // stays upright.
        var way = at - Object.Position - new Vector3(0, Eyes, 0);
        var flat = way with { Y = 0 };
        Object.Rotation = Rotations.Towards(Object.Rotation, Rotations.Look(flat), 480 * Clock.Delta);
        // Scaled so that 90 degrees make 1, with up negative: a target as high above his eyes as
        // it is far away lies at 45 degrees and gives -.5.
        animator.SetFloat("AimPitch", -MathF.Atan2(way.Y, flat.Length()) * 180 / MathF.PI / 90);
    }
}
