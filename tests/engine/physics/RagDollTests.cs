/*
 * Builds a jointed body out of plain objects, throws it in eight directions and checks that it
 * holds together, stays above the floor and comes to rest. Doll puts the limbs together through
 * Limb and Hinge, then gives them shapes with Box and Bone. It starts kinematic, so its objects
 * lead; SetFalling hands the limbs to physics and takes them back.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physical;

public sealed class RagDollTests : CleanWorld
{
    /// A standing body of eleven limbs, each a bone with its collider, body and joint.
    static SceneObject Doll(Vector3 at, float yaw)
    {
        // The root stays inactive until every limb has its mass, joint, shape and layer, so
        // nothing starts half set up.
        var root = new SceneObject("Doll") { Active = false, Position = at, Euler = new(0, yaw, 0) };
        var pelvis = Limb("Pelvis", root, new(0, 1, 0), 14);
        Box(pelvis, new(.32f, .2f, .2f), default);
        var chest = Limb("Spine", pelvis, new(0, .11f, 0), 26, swing: 30, twist: 25);
        Box(chest, new(.36f, .44f, .22f), new(0, .23f, 0));
        var head = Limb("Head", chest, new(0, .47f, 0), 5, swing: 40, twist: 50);
        var ball = head.Add<SphereCollider>();
        (ball.Radius, ball.Centre) = (.12f, new(0, .14f, 0));
        // The side is the sign of x, so one set of numbers serves for left and right.
        foreach (int side in (int[])[-1, 1])
        {
            var arm = Limb("Arm" + side, chest, new(side * .26f, .42f, 0), 2.5f, swing: 95, twist: 40);
            Bone(arm, .05f, .3f);
            Bone(Hinge("Forearm" + side, arm, new(0, -.3f, 0), 2, -135, 2), .042f, .32f);
            var thigh = Limb("Thigh" + side, pelvis, new(side * .1f, -.08f, 0), 8, swing: 70, twist: 25);
            Bone(thigh, .075f, .43f);
            Bone(Hinge("Calf" + side, thigh, new(0, -.45f, 0), 4.5f, -2, 130), .055f, .43f);
        }
        root.SetLayerBelow(Layers.Number("CharacterHitBox"));
        root.Active = true;
        return root;
    }

    /// <summary>
    /// Makes a limb whose origin is the point where it joins its parent. A swing of zero means no
    /// joint, as for the pelvis, which hangs on nothing.
    /// </summary>
    static SceneObject Limb(string name, SceneObject parent, Vector3 at, float mass, float swing = 0, float twist = 0)
    {
        var limb = new SceneObject(name, parent) { LocalPosition = at };
        var body = limb.Add<Body>();
        (body.Mass, body.Kinematic) = (mass, true);
        if (swing == 0) return limb;
        var joint = limb.Add<LimbJoint>();
        (joint.Swing, joint.Twist, joint.Axis) = (swing, twist, at.Y > .4f || name == "Spine" ? Vector3.UnitY : -Vector3.UnitY);
        return limb;
    }

    /// <summary>
    /// Swing is passed as 1 only to get past the early return in Limb, so that there is a joint to
    /// change. The angles run from least to most about x: elbows bend to -135 and knees to 130,
    /// with two degrees of play the other way.
    /// </summary>
    static SceneObject Hinge(string name, SceneObject parent, Vector3 at, float mass, float least, float most)
    {
        var limb = Limb(name, parent, at, mass, swing: 1);
        var joint = limb.Get<LimbJoint>()!;
        (joint.Hinge, joint.Axis, joint.Least, joint.Most) = (true, Vector3.UnitX, least, most);
        return limb;
    }

    static void Box(SceneObject limb, Vector3 size, Vector3 centre)
    {
        var box = limb.Add<BoxCollider>();
        (box.Size, box.Centre) = (size, centre);
    }

    /// <summary>
    /// The capsule hangs down from the joint: its centre is half its length below the limb's
    /// origin.
    /// </summary>
    static void Bone(SceneObject limb, float radius, float length)
    {
        var bone = limb.Add<CapsuleCollider>();
        (bone.Radius, bone.Height, bone.Centre) = (radius, length, new(0, -length / 2, 0));
    }

    /// <summary>
    /// Switches gravity, kinematic state and layer together, in both directions, and returns the
    /// bodies so that the caller can push them.
    /// </summary>
    static List<Body> SetFalling(SceneObject doll, bool on)
    {
        var bodies = doll.AllInChildren<Body>();
        foreach (var body in bodies)
        {
            (body.Gravity, body.Kinematic) = (on, !on);
            body.Object.Layer = Layers.Number(on ? "Default" : "CharacterHitBox");
        }
        return bodies;
    }

    [Fact]
    public void A_rag_doll_falls_holds_together_and_comes_to_rest()
    {
        var floor = new SceneObject("Floor") { Layer = Layers.Number("Floor"), Position = new(0, -.5f, 0) }.Add<BoxCollider>();
        floor.Size = new(40, 1, 40);
        // Each doll has its own place, from x = -14 to 14 on a floor 40 wide, and its own heading
        // in steps of 45 degrees.
        for (int turn = 0; turn < 8; turn++)
        {
            var doll = Doll(new(turn * 4 - 14, 0, 0), turn * 45);
            doll.Position += Vector3.UnitZ;   // bones lead their bodies while these are kinematic
            world.Frames(2);
            var pelvis = doll.Descendant("Pelvis")!;
            // The colliders must have followed the root to its new place, or this ray would not
            // find the pelvis there.
            Assert.True(Physics.Ray(pelvis.Position - doll.Forward, doll.Forward, out var hit) && hit.Object == pelvis);
            var joints = doll.AllInChildren<LimbJoint>();
            // A joint turns about the limb's origin, so that origin should stay put in the
            // parent's space. Any change in it later is the joint coming apart.
            var lengths = joints.ConvertAll(j => j.Object.LocalPosition);
            // One impulse for all bodies: the pelvis of 14 gains about 0.7 m/s forward, a forearm
            // of 2 gains 5, which strains the joints.
            foreach (var body in SetFalling(doll, true)) body.AddImpulse(Vector3.Transform(new(0, 4, 10), doll.Rotation));
            float gap = 0, lowest = 1;
            for (int i = 0; i < 300; i++)
            {
                world.Frames();
                // Keeps the worst gap of the whole fall, not just of its end, since a joint may
                // open on impact and close again.
                for (int k = 0; k < joints.Count; k++) gap = MathF.Max(gap, Vector3.Distance(lengths[k], joints[k].Object.LocalPosition));
                lowest = MathF.Min(lowest, doll.Descendant("Head")!.Position.Y);
            }
            Assert.True(gap < .06f, $"joints open by {gap} m");
            Assert.True(lowest > -.05f && pelvis.Position.Y is > 0 and < .3f, $"head {lowest}, pelvis {pelvis.Position}");
            var rest = pelvis.Position;
            world.Frames(50);
            Assert.True(Vector3.Distance(rest, pelvis.Position) < .02f, $"{rest} moves to {pelvis.Position}");
            SetFalling(doll, false);
            var lying = pelvis.Position;
            world.Frames(20);
            // Exact equality, as a kinematic limb must not drift at all.
            Assert.Equal(lying, pelvis.Position);
            doll.DestroyNow();
        }
    }
}
