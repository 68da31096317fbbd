/*
 * Plays whole scenes through the engine and checks the outcome: aimed rays, a bouncing grenade, a
 * walk through a trigger, falling soldiers and a run that must repeat exactly. The constructor
 * supplies the field and the soldier as XML content and places the field, so a test adds only
 * soldiers and grenades and lets time pass with world.Frames. Throw and Fall act between frames,
 * while the Grenade and GateLog components collect what the engine reports for the asserts to read
 * afterwards.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physical;

/// A small field with everything that shoots, bounces, falls and walks.
public sealed class PhysicsFieldTests : CleanWorld
{
    /// <summary>
    /// The soldier's root, with his CharacterCollider, is on the Character layer. That layer is
    /// left out, so a shot passes the walking capsule and can reach the limbs inside it.
    /// </summary>
    static readonly int shots = Layers.Mask("CharacterHitBox", "LevelObject", "Floor");

    public PhysicsFieldTests()
    {
        Loop.Install();
        Assets.Sources.Add(new FolderSource(World.ContentFolder));
        // Ground is 1 thick and centred at -0.5, so its top is at height 0. Screen is only 0.05
        // thick: a grenade at 18 m/s covers 0.36 in a step of 0.02 s and could skip it if only its
        // place at each step were tested.
        world.Content(("Field.xml", """
            <Object name="Field" layer="LevelObject">
              <Object name="Ground" layer="Floor" at="0 -0.5 0"><BoxCollider size="40 1 40" /></Object>
              <Object name="Screen" at="0 1.5 8"><BoxCollider size="6 3 0.05" /></Object>
              <Object name="Crate" at="-3 0.5 0" turn="0 20 0"><BoxCollider /></Object>
            </Object>
            """), ("Soldier.xml", """
            <Object name="Soldier" use="Body/Human" layer="Character">
              <CharacterCollider radius="0.35" height="1.8" centre="0 0.9 0" />
              <Animator graph="Animator/Soldier" />
              <Agent speed="5" acceleration="10" turnsBody="false" />
            </Object>
            """));
        Scene.Create(Assets.Get<SceneObject>("Field")!);
    }

    static SceneObject Soldier(Vector3 at, float yaw = 0) =>
        Scene.Create(Assets.Get<SceneObject>("Soldier")!, at, Rotations.FromEuler(0, yaw, 0));

    sealed class Grenade : Component
    {
        public readonly List<Contact> Hits = [];
        protected override void Touched(in Contact contact) => Hits.Add(contact);
    }

    static Body Throw(Vector3 from, Vector3 velocity)
    {
        var o = new SceneObject("Grenade") { Layer = Layers.Number("Projectile"), Position = from };
        o.Add<SphereCollider>().Radius = .05f;
        o.Add<Grenade>();
        var body = o.Add<Body>();
        (body.Fast, body.Velocity) = (true, velocity);
        return body;
    }

    /// <summary>
    /// Hands a soldier over from animation to physics, and has to be called between frames on one
    /// whose limbs already carry bodies.
    /// </summary>
    static void Fall(SceneObject soldier, Vector3 impulse)
    {
        // Whatever steers the soldier goes off before the limbs are freed, or the animation and
        // the agent would compete with the falling bodies.
        soldier.Get<Agent>()!.Enabled = soldier.Get<Animator>()!.Enabled = soldier.Get<Collider>()!.Enabled = false;
        foreach (var body in soldier.AllInChildren<Body>())
        {
            (body.Gravity, body.Kinematic, body.Object.Layer) = (true, false, 0);
            // Each body gets the same impulse whatever its mass, so light limbs are flung faster
            // than heavy ones.
            body.AddImpulse(impulse);
        }
    }

    [Fact]
    public void Shots_meet_the_part_of_the_body_that_they_are_aimed_at()
    {
        var soldier = Soldier(new(2, 0, 3), 160);
        soldier.Get<Animator>()!.SetBool("Run", true);
        soldier.Get<Agent>()!.GoTo(new(-4, 0, 4));
        for (int i = 0; i < 60; i++)   // the boxes go with the running man
        {
            world.Frames();
            foreach (var name in (string[])["Head", "Spine Chest", "Arm Lower L", "Arm R", "Thigh L", "Calf R", "Bip001 Pelvis"])
            {
                var part = soldier.Descendant(name)!;
                // Read anew in each frame, because the target moves with the running animation.
                var aim = part.Get<Collider>()!.Bounds.Centre;
                // Five rays start one unit from the centre of the part and reach half a unit
                // beyond it. A ray gives only its first hit, so it is enough that one of the five
                // sides names the part.
                var hit = new List<string>();
                // Another limb may be in the way.
                foreach (var side in (Vector3[])[Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY, -Vector3.UnitX, -Vector3.UnitZ])
                    if (Physics.Ray(aim + side, -side, out var shot, 1.5f, shots)) hit.Add(shot.Object.Name);
                Assert.Contains(name, hit);
            }
        }
    }

    [Fact]
    public void A_grenade_comes_back_from_a_thin_wall_and_a_trigger_reports_who_walks_through()
    {
        var grenade = Throw(new(0, 1.5f, 0), new(0, 2, 18));
        var gate = new SceneObject("Gate") { Position = new(5, 1, 0) }.Add<BoxCollider>();
        (gate.Size, gate.Trigger) = (new(2, 2, .2f), true);
        var log = gate.Object.Add<GateLog>();
        var soldier = Soldier(new(5, 0, -5));
        soldier.Get<Agent>()!.GoTo(new(5, 0, 5));
        // Three seconds at 50 steps each, time for the bounce and for the ten units that the
        // soldier walks.
        world.Frames(150);
        var hits = grenade.Object.Get<Grenade>()!.Hits;
        Assert.True(hits[0].Other.Object.Name == "Screen",
            string.Join("\n", hits.ConvertAll(h => h.Other.Object.Name + " " + h.Point + h.Normal + h.Speed)));
        // Speed counts only the motion along the normal. By the time it reaches the wall the
        // grenade also falls at about 2.3 m/s, which would make 18.2 in all.
        Assert.Equal(18, hits[0].Speed, 1);
        Assert.Equal("Ground", hits[1].Other.Object.Name);
        Assert.True(grenade.Object.Position.Z < 8 && grenade.Object.Position.Y > 0);
        Assert.Equal(["+Soldier", "-Soldier"], log.Seen);
        Assert.Equal(new(5, 0, 5), soldier.Position);
    }

    /// <summary>
    /// Notes only CharacterColliders, so limbs passing the gate add nothing. Names are cut to seven
    /// characters, the length of "Soldier"; a shorter name would throw.
    /// </summary>
    sealed class GateLog : Component
    {
        public readonly List<string> Seen = [];
        protected override void TriggerEntered(Collider other) { if (other is CharacterCollider) Seen.Add("+" + other.Object.Name[..7]); }
        protected override void TriggerLeft(Collider other) { if (other is CharacterCollider) Seen.Add("-" + other.Object.Name[..7]); }
    }

    /// Keeps a bone where it sits on the one above, for a second.
    sealed class Hold : Component
    {
        Vector3 place;
        int frames;
        protected override void Activated() => place = Object.LocalPosition;
        /// <summary>
        /// Puts the bone back after the frame's other work in the first 50 late ticks, then leaves
        /// it to physics.
        /// </summary>
        protected override void LateTick() { if (frames++ < 50) Object.LocalPosition = place; }
    }

    [Theory, InlineData("Fire", false), InlineData("Cover", false), InlineData("Run", true)]
    public void The_dead_fall_from_any_pose_and_lie_still(string pose, bool held)
    {
        var soldier = Soldier(default);
        soldier.Get<Animator>()!.SetBool(pose, true);
        world.Frames(40);
        Fall(soldier, new(0, 2, -9));
        if (held) foreach (var joint in soldier.AllInChildren<LimbJoint>()) joint.Object.Add<Hold>();
        world.Frames(45);
        Assert.InRange(soldier.Descendant("Bip001 Pelvis")!.Position.Z, -7, -1.5f);   // thrown back, less far out of a low pose
        // Together with the 45 frames before, this gives the body four seconds to land. A Hold
        // lets go after the first 50, so held limbs have three seconds left to settle.
        world.Frames(155);
        Vector3 hips = soldier.Descendant("Bip001 Pelvis")!.Position, head = soldier.Descendant("Head")!.Position;
        Assert.True(hips.Y is > 0 and < .4f && head.Y is > -.1f and < .5f, $"hips {hips}, head {head}");
        world.Frames(100);
        Assert.True(Vector3.Distance(hips, soldier.Descendant("Bip001 Pelvis")!.Position) < .05f);
        foreach (var bone in soldier.AllInChildren<LimbJoint>())
            Assert.InRange(Vector3.Distance(bone.Object.Position, bone.Object.Parent!.Position), 0, .45f);
    }

    [Fact]
    public void The_same_scene_ends_the_same_to_the_last_bit()
    {
        // Builds a crowd on crossing paths, with grenades in the air and two men falling, and
        // folds the final state into one number.
        ulong Run()
        {
            var men = new List<SceneObject>();
            for (int i = 0; i < 6; i++) men.Add(Soldier(new(i * 1.5f - 4, 0, -4), i * 40));
            for (int i = 0; i < 6; i++) Throw(new(i - 3, 1.5f, 0), new(i - 2.5f, 3, 9 + i));
            // Each man's goal mirrors his x, so the paths cross in the middle and the avoidance
            // has work to do.
            foreach (var man in men) { man.Get<Agent>()!.Avoidance = 2; man.Get<Agent>()!.GoTo(new(-man.Position.X, 0, 4)); }
            world.Frames(50);
            Fall(men[1], new(3, 5, 0));
            Fall(men[4], new(-3, 5, 4));
            world.Frames(120);
            // Working on the raw bits makes a difference in the last bit count, where comparing
            // with a tolerance would hide it. Each step depends on the one before, so the order in
            // which the colliders are listed must repeat too.
            ulong sum = 14695981039346656037;
            foreach (var o in Scene.All<Collider>(true))
                foreach (float f in (float[])[o.Object.Position.X, o.Object.Position.Y,
                    o.Object.Position.Z, o.Object.Rotation.X, o.Object.Rotation.W])
                    sum = (sum ^ BitConverter.SingleToUInt32Bits(f)) * 1099511628211;
            return sum;
        }
        ulong first = Run();
        // The first world has to go before the constructor builds the field again, or the second
        // run would meet the men and grenades left by the first.
        world.Dispose();
        using var again = new PhysicsFieldTests();
        Assert.Equal(first, Run());
    }
}
