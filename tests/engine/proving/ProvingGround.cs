/*
 * Stages a scripted fight and notes what goes wrong in it. Build loads the warehouse and adds this
 * component; Created places the men, the gateway, the thin sheet and the camera, and Started runs
 * Fight as a coroutine. Fight gives the hero orders, waits, and checks the outcome with Expect,
 * which collects faults without stopping the play. Whoever drives the frames watches Done, Step
 * and Faults.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Tests.Proving;

/// <summary>
/// A short fight in the warehouse that needs all of the engine at once: ways, cover, aim, shots, hit boxes, rag dolls, a grenade,
/// a trigger, sounds. Each step says what must be true after it. Tests play it without a window; tests/watch shows it in one.
/// </summary>
public sealed class ProvingGround : Component
{
    static readonly Vector3 start = new(3.5f, 0, -6), middle = new(-.42f, 0, 0), cover = new(-3.6f, 0, 3.62f);
    const float WallZ = 10;

    Fighter hero = null!, enemy = null!;
    ShoulderCamera view = null!;
    Gateway gateway = null!;
    ThrownCharge charge = null!;

    /// What did not come about.
    public List<string> Faults { get; } = [];

    /// The step that is being played.
    public string Step { get; private set; } = "";

    /// How many steps have been played.
    public int Count { get; private set; }
    public bool Done { get; private set; }

    /// Builds everything; the fight begins with the next frame.
    public static ProvingGround Build()
    {
        // The folder must be among the sources before the stage is fetched from it below.
        Assets.Sources.Add(new FolderSource(World.ContentFolder));
        DataType.Know(typeof(ProvingGround).Assembly);
        Scene.Create(Assets.Get<SceneObject>("Stages/Warehouse")!);
        return new SceneObject("Proving ground").Add<ProvingGround>();
    }

    /// An effect that ends by itself, along a direction.
    public static Particles Show(string effect, Vector3 at, Vector3 ahead)
    {
        var shown = new SceneObject(effect) { Position = at, Rotation = Rotations.Look(ahead) }.Add<Particles>();
        shown.Effect = Assets.Get<Effect>(effect);
        shown.Restart();
        // The object goes after four seconds, and with it whatever a caller has hung on it, such
        // as the sound of the explosion. Until then the caller may still change the particles, as
        // Shoot does with Reach.
        shown.After(4, () => shown.Object.Destroy());
        return shown;
    }

    protected override void Created()
    {
        hero = Fighter.Place(start, 0, detail: Detail.Close);
        enemy = Fighter.Place(new(.95f, 0, 10.4f), 190, "Raider");
        // He just holds this pose; the hero alone fires in this fight.
        enemy.Aim(middle + new Vector3(0, 1.2f, 0));
        Fighter.Place(new(-5.6f, 0, 4.6f), 8, "Medic").Stance("Cover", true);
        Fighter.Place(new(4.25f, 0, 7.5f), -10, "Sergeant").Stance("Cover");
        Fighter.Place(new(-1.6f, 0, 12.5f), 172, "Brute", "Mammoth").Aim(cover + new Vector3(0, 1.2f, 0));
        Fighter.Place(new(5.2f, 3.4f, 15.6f), 204, "Raider", "Boar").Aim(cover + new Vector3(0, 1.2f, 0));

        gateway = new SceneObject("Gateway") { Position = new(0, 1, -3) }.Add<Gateway>();
        // Twelve wide and across z = -3, between start at -6 and middle at 0, so the first run has
        // to pass through it.
        var volume = gateway.Object.Add<BoxCollider>();
        (volume.Size, volume.Trigger) = (new(12, 2, .5f), true);

        var sheet = new SceneObject("Sheet") { Layer = Layers.Number("LevelObject"), Position = new(-3.7f, 0, WallZ) }.Add<Model>();
        (sheet.Shape, sheet.Options) = ("Box", new("Orange .8") { Size = new(2.2f, 1.7f, .02f) });
        sheet.Object.Add<BoxCollider>().Size = new(2.2f, 1.7f, .02f);
        // Half of the height 1.7, so that the collider stands on the floor instead of reaching
        // below it.
        sheet.Object.Get<BoxCollider>()!.Centre = new(0, .85f, 0);

        var camera = new SceneObject("Main Camera") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 50;
        camera.Object.Add<Ears>();
        view = camera.Object.Add<ShoulderCamera>();
        view.Man = hero.Object;
    }

    protected override void Started() => Run(Fight());

    void Expect(bool holds, string what)
    {
        // The step's name goes in front, and the fight goes on, so that one run can show several
        // faults.
        if (!holds) Faults.Add($"{Step}: {what}");
    }

    void Begin(string step)
    {
        Step = step;
        Count++;
    }

    Steps Fight()
    {
        Begin("He comes running");
        // Run as a coroutine of its own and polled until it has ended.
        var running = Run(hero.Run(middle, 6));
        while (!running.Ended) yield return Wait.Frame;
        Expect(Vector3.Distance(hero.Object.Position, middle) < .1f, $"he came to {hero.Object.Position}");
        Expect(hero.Footsteps >= 3, $"{hero.Footsteps} footsteps were heard");
        // Gateway counts when it goes from empty to occupied, so one man with many hit boxes makes
        // 1; Empty shows that he has left it again.
        Expect(gateway.Entered == 1 && gateway.Empty, $"the gateway saw {gateway.Entered} come and {(gateway.Empty ? "go" : "stay")}");

        Begin("He fires at the crates");
        view.Watched = new(.75f, 1.3f, 8);
        hero.Aim(new(1.95f, 1.05f, 9.96f));
        yield return Wait.Seconds(.7f);
        for (int shot = 0; shot < 3; shot++)
        {
            hero.Shoot();
            yield return Wait.Seconds(.12f);
        }
        // Three of six rounds must be left. The crates are close to the enemy, so a stray shot
        // would show among his wounds.
        Expect(hero.Rounds == Fighter.Magazine - 3 && enemy.Wounds.Count == 0, "he hit the enemy already");
        // Both are measured from the camera, which stands behind the hero: his gun must be more
        // than half as loud again, yet the enemy's must still be audible.
        Expect(Heard(hero.Gun) > 1.5f * Heard(enemy.Gun) && Heard(enemy.Gun) > .1f, "the enemy's gun is as loud as his own");
        view.Watched = null;
        yield return Wait.For(hero.Run(cover, 0));

        Begin("He takes cover");
        hero.Stance("Cover", true);
        yield return Wait.Seconds(1.2f);
        Expect(hero.Animator.State(0).Is("Cover"), "the animator does not say so");
        float head = hero.Object.Descendant("Head")!.Position.Y;
        Expect(head < 1.1f, $"his head is {head} m high");
        // The ray starts at the enemy's muzzle but .8 high. Something other than the pelvis must
        // stop it first.
        Expect(!Sees(enemy.Muzzle.Position with { Y = .8f }, hero.Object.Descendant("Bip001 Pelvis")!),
            "the enemy sees him through the barrier");

        Begin("He aims");
        view.Watched = enemy.Object.Position + new Vector3(0, 1.1f, 0);
        hero.Aim(Part("Calf L"));
        // Time to turn and raise the weapon before the angle is measured.
        yield return Wait.Seconds(.8f);
        float off = Vectors.Angle(hero.Muzzle.Forward, Part("Calf L") - hero.Muzzle.Position);
        Expect(off < 6, $"the muzzle points {off} degrees past the enemy");

        Begin("He fires at leg, arm and head");
        foreach (string part in (string[])["Calf L", "Arm Lower L", "Head"])
        {
            // Aimed twice: this call gives him time to turn, and the one after the wait follows
            // the part to where the enemy's animation has moved it meanwhile.
            hero.Aim(Part(part));
            yield return Wait.Seconds(.35f);
            hero.Aim(Part(part));
            hero.Shoot();
            Expect(hero.Gun.Playing, "the shot is silent");
            yield return Wait.Seconds(.05f);
        }
        // Compared as text, so the order counts as well as the parts. The third wound is the one
        // that makes him die.
        Expect(string.Join(", ", enemy.Wounds) == "Calf L, Arm Lower L, Head", "he hit " + string.Join(", ", enemy.Wounds));

        Begin("The enemy falls");
        yield return Wait.Seconds(2.5f);
        // The pelvis must be low but above zero, which also catches a body that has sunk through
        // the floor.
        Expect(enemy.Fallen && enemy.Object.Descendant("Head")!.Position.Y < .45f
            && enemy.Object.Descendant("Bip001 Pelvis")!.Position.Y is > 0 and < .4f, "he does not lie on the ground");

        Begin("He empties his magazine and reloads");
        hero.Aim(new(-1.6f, 1.2f, 11.4f));
        yield return Wait.Seconds(.3f);
        while (hero.Shoot()) yield return Wait.Seconds(.11f);
        Expect(hero.Rounds == 0, "rounds are left");
        hero.Stance("Cover", true);
        hero.Reload();
        yield return Wait.Seconds(.8f);
        // The refill must come from the clip's event: not yet after .8 s, but surely by 1.8 s.
        Expect(hero.Rounds == 0, "he is ready before the animation says so");
        yield return Wait.Seconds(1);
        Expect(hero.Rounds == Fighter.Magazine, "the animation did not say that he is ready");

        Begin("He throws a grenade against a thin wall");
        view.Watched = new(-3, 1, WallZ);
        // The clip decides when the hand lets go; its event appears in Told, and the charge is
        // made after that.
        hero.Stance("Throw", true);
        while (!hero.Told.Contains("ReleaseGrenade")) yield return Wait.Frame;
        var hand = hero.Object.Descendant("Hand L")!.Position;
        // A slow machine looks when the hand has sunk behind the cover.
        charge = ThrownCharge.Throw(hand with { Y = MathF.Max(hand.Y, 1.4f) }, new(-.2f, .8f, 14));
        yield return Wait.Seconds(.6f);
        hero.Stance("Cover", true);
        yield return Wait.Seconds(.6f);
        // At 14 metres a second the charge moves about .23 in a sixtieth of a second, far more
        // than the sheet's .02, so it could jump through between two steps. Farthest would then
        // lie beyond the wall.
        Expect(charge.Bounces > 0 && charge.Farthest < WallZ, $"it bounced {charge.Bounces} times and came to {charge.Farthest}");

        Begin("It goes off");
        while (!charge.WentOff) yield return Wait.Frame;
        yield return Wait.Seconds(1.5f);
        // GoOff fells any fighter whose colliders it finds in its reach, so this holds only if the
        // charge has come to rest far enough from him.
        Expect(!hero.Fallen, "he stood in his own blast");

        // Reached when all steps have run, with or without faults. If a wait never ends, this
        // stays false and Step tells where.
        Done = true;
    }

    /// Where a part of the enemy's body is.
    Vector3 Part(string name)
    {
        var part = enemy.Object.Descendant(name)!;
        // The middle of the hit box in the world, since the bone's own position may lie at the
        // box's edge.
        return part.ToWorld(part.Get<Collider>()!.Centre);
    }

    /// How loud the camera hears a sound.
    float Heard(Sound sound)
    {
        var heard = new Hearing(1, 1);
        heard.Place(sound, view.Object.Position, view.Object.Right, view.Object.Forward, default);
        return heard.Loudness;
    }

    /// <summary>
    /// True when the first thing that the ray meets is the part itself; a limb in front of it
    /// counts as hiding it.
    /// </summary>
    static bool Sees(Vector3 from, SceneObject part) =>
        Physics.Ray(from, part.Position - from, out var hit, 100, Layers.Mask("CharacterHitBox", "LevelObject")) && hit.Object == part;
}
