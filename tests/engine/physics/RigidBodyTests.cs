/*
 * Checks single bodies in flight, on impact and while code changes them. Wall and Ball make the
 * two kinds of object that meet, and Ear keeps each contact and can answer it from inside the
 * callback. Time goes by in steps of 0.02 s unless a test asks for other frames, and a shown
 * position is one step behind, so the exact flights allow one frame more.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physical;

public sealed class RigidBodyTests : CleanWorld
{
    sealed class Ear : Component
    {
        public readonly List<Contact> Heard = [];
        public Action<Contact>? Then;
        /// <summary>
        /// The contact is noted before the answer runs, so it is kept even if the answer destroys
        /// the object.
        /// </summary>
        protected override void Touched(in Contact contact) { Heard.Add(contact); Then?.Invoke(contact); }
    }

    static BoxCollider Wall(string layer, Vector3 at, Vector3 size)
    {
        var box = new SceneObject(layer) { Layer = Layers.Number(layer), Position = at }.Add<BoxCollider>();
        box.Size = size;
        return box;
    }

    static Body Ball(Vector3 at, float radius = .05f)
    {
        var o = new SceneObject("Grenade") { Layer = Layers.Number("Projectile"), Position = at };
        o.Add<SphereCollider>().Radius = radius;
        var body = o.Add<Body>();
        (body.Fast, body.Mass) = (true, .4f);
        return body;
    }

    [Fact]
    public void A_throw_keeps_to_its_arc()
    {
        var ball = Ball(new(0, 2, 0));
        ball.Velocity = new(0, 6, 8);
        world.Frames(51);   // things are shown one step late, to move evenly
        // After one second the height is 2 + 6 - 4.905 = 3.095. The limit of 5 mm is strict:
        // applying the speed at the end of each step to the whole step would land about 0.1 too
        // low.
        Assert.True(Vector3.Distance(new(0, 2 + 6 - 9.81f / 2, 8), ball.Object.Position) < .005f, ball.Object.Position.ToString());
    }

    [Theory, InlineData(20), InlineData(80)]
    public void A_fast_ball_bounces_off_a_thin_wall_with_the_share_that_the_wall_gives_back(float speed)
    {
        var wall = Wall("LevelObject", new(0, 0, 5), new(10, 10, .1f));
        wall.Surface = DataAsset.Create<Surface>("Concrete");
        wall.Surface.Bounce = .5f;
        wall.Enabled = false;
        wall.Enabled = true;
        // Twelve starting distances make the impact fall at different points within a step. At
        // speed 80 a step covers 1.6, sixteen times the thickness of the wall.
        for (int i = 0; i < 12; i++)
        {
            var ball = Ball(new(0, 0, 5 - .2f - i * .37f));
            // Without gravity the ball meets the wall head on, so its speed and the half given
            // back can be compared closely.
            ball.Gravity = false;
            var ear = ball.Object.Add<Ear>();
            ball.Velocity = new(0, 0, speed);
            world.Frames(15);
            Assert.Equal(-speed / 2, ball.Velocity.Z, 2);
            // One bounce must be told exactly once, and at the near face: 5 - 0.05 = 4.95.
            var contact = Assert.Single(ear.Heard);
            Assert.True(contact.Other == wall && contact.Own.Object == ball.Object);
            Assert.Equal(speed, contact.Speed, 2);
            Assert.True(contact.Normal.Z < -.99f && MathF.Abs(contact.Point.Z - 4.95f) < .02f, $"{contact.Normal} {contact.Point}");
            ball.Object.DestroyNow();
        }
    }

    [Fact]
    public void A_contact_may_end_the_flight_or_the_thing_itself()
    {
        Wall("Floor", default, new(20, 1, 20));
        var ball = Ball(new(0, 3, 0));
        // Changes the body from within its own contact callback, which the engine has to bear in
        // the middle of its work.
        ball.Object.Add<Ear>().Then = _ => { ball.Velocity = default; ball.Kinematic = true; };
        var other = Ball(new(3, 3, 0));
        other.Object.Add<Ear>().Then = _ => other.Object.DestroyNow();
        world.Frames(100);
        // The variable still holds a reference; a destroyed component compares equal to null.
        Assert.True(other == null);
        // The floor's top is at 0.5 and the radius is 0.05, so a ball stopped on contact stays at
        // 0.55.
        Assert.Equal(.55f, ball.Object.Position.Y, 1);
        var rest = ball.Object.Position;
        world.Frames(20);
        Assert.Equal(rest, ball.Object.Position);
        ball.Kinematic = false;   // thrown anew from another place, in one go
        ball.Object.Position = new(0, 5, 0);
        ball.Velocity = new(1, 0, 0);
        world.Frames(10);
        Assert.True(ball.Object.Position.X > .15f && ball.Object.Position.Y is > 4.5f and < 5);
    }

    [Fact]
    public void Only_the_listed_layers_meet_and_a_pair_can_be_told_to_ignore_each_other()
    {
        var floor = Wall("Floor", default, new(20, 1, 20));
        var ball = Ball(new(0, 2, 0));
        // Ignores this one pair only; the floor still carries the shell.
        Physics.Ignore(ball.Object.Get<Collider>()!, floor);
        var person = Ball(new(5, 2, 0));
        person.Object.Layer = Layers.Number("Character");
        var shell = Ball(new(8, 2, 0));
        shell.Object.Layer = 0;
        world.Frames(100);
        Assert.True(ball.Object.Position.Y < -5 && person.Object.Position.Y < -5);
        Assert.InRange(shell.Object.Position.Y, .5f, .6f);
        // The shell has come to rest by now. Taking away its support must set it moving again.
        floor.Enabled = false;
        world.Frames(50);
        Assert.True(shell.Object.Position.Y < 0);
    }

    [Fact]
    public void A_slower_or_faster_frame_shows_the_same_flight()
    {
        var ball = Ball(new(0, 0, 0));
        ball.Gravity = false;
        ball.Velocity = new(10, 0, 0);
        world.Frames(3);
        float last = ball.Object.Position.X;
        for (int i = 0; i < 40; i++)
        {
            // A frame of 1/144 s is shorter than a step, so some frames contain no step at all.
            // The shown position must still advance evenly by about 0.07 rather than in jumps of
            // 0.2.
            world.Frames(1, 1 / 144f);
            float now = ball.Object.Position.X;
            Assert.Equal(10 / 144f, now - last, 3);
            last = now;
        }
    }

    [Fact]
    public void Forces_frozen_axes_and_collisions_off()
    {
        Wall("Floor", new(0, -.5f, 0), new(50, 1, 50));
        var shell = Ball(new(0, 5, 0));
        shell.Object.Layer = 0;
        (shell.Fast, shell.Mass) = (false, 2);
        // An impulse is divided by the mass and counts at once: 4 / 2 = 2.
        shell.AddImpulse(new(4, 0, 0));
        shell.Object.Euler = new(0, 90, 0);
        // A force acts for one step: 100 * 0.02 / 2 = 1. In the object's own axes it points along
        // x after the turn, which makes 3 in all, before any frame has run.
        shell.AddForce(new(0, 0, 100), own: true);   // forward is right now
        Assert.Equal(3, shell.Velocity.X, 3);
        shell.AddTorque(new(0, .001f, 0));
        Assert.True(shell.AngularVelocity.Y > 0);
        // The speed along x is 3 by now, so only the freeze can keep x at zero.
        shell.Frozen = Frozen.MoveX | Frozen.Turn;
        world.Frames(10);
        Assert.Equal(0, shell.Object.Position.X, 3);
        // A body that does not collide is missed by rays too, and falls through the floor.
        shell.Collides = false;
        Assert.False(Physics.Ray(shell.Object.Position - Vector3.UnitZ, Vector3.UnitZ, out _, 2));
        world.Frames(100);
        Assert.True(shell.Object.Position.Y < -3);
    }

    [Fact]
    public void A_held_grenade_is_launched_in_one_go_and_what_is_no_number_moves_nothing()
    {
        Wall("Floor", new(0, -.5f, 0), new(50, 1, 50));
        var grenade = Ball(default);
        var shape = grenade.Object.Get<SphereCollider>()!;
        grenade.Kinematic = true;
        shape.Enabled = false;
        world.Frames(3);
        // No frame runs between here and the launch, so letting go, moving and throwing must count
        // together, even with the shape still off.
        grenade.Kinematic = false;
        grenade.Object.Position = new(0, 5, 0);
        grenade.Velocity = grenade.AngularVelocity = default;
        grenade.Velocity = new(3, 0, 0);
        shape.Enabled = true;
        // Values that are not finite must be dropped and leave the last good ones in force: height
        // 5 and speed 3.
        grenade.Object.Position = new(float.NaN, 0, 0);
        grenade.Velocity = new(float.PositiveInfinity, 0, 0);
        world.Frames(11);
        // Ten steps are shown, 0.2 s: x = 3 * 0.2 = 0.6, and the fall is 9.81 * 0.04 / 2, about
        // 0.2.
        Assert.True(Vector3.Distance(new(.6f, 5 - 9.81f * .04f / 2, 0), grenade.Object.Position) < .01f,
            grenade.Object.Position.ToString());
        world.Frames(200);
        Assert.InRange(grenade.Object.Position.Y, 0, .3f);
    }
}
