/*
 * Lets agents walk through small worlds built of box colliders and checks their route, speed and
 * resting place. A test lays the ground and blocks, puts a walker on them and gives it a goal with
 * GoTo; Walk then steps the inherited world until Arrived holds. The numbers in the checks follow
 * from the sizes of the blocks, so both have to be changed together.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Navigation;

public sealed class NavigationTests : CleanWorld
{
    static BoxCollider Block(Vector3 at, Vector3 size, float yaw = 0, float pitch = 0)
    {
        var o = new SceneObject("Block") { Layer = Layers.Number("LevelObject"), Position = at, Euler = new(pitch, yaw, 0) };
        var box = o.Add<BoxCollider>();
        box.Size = size;
        return box;
    }

    /// <summary>
    /// The box is 1 m high and centred at -0.5, so its top lies at y = 0, the height at which the
    /// goals on the ground are given.
    /// </summary>
    static void Ground() => Block(new(0, -.5f, 0), new(30, 1, 30)).Object.Layer = Layers.Number("Floor");

    static Agent Walker(Vector3 at)
    {
        var agent = new SceneObject("Soldier") { Position = at }.Add<Agent>();
        (agent.Speed, agent.Acceleration) = (5, 10);
        return agent;
    }

    /// Whether a character's code would say that it has arrived.
    static bool Arrived(Agent a) =>
        a.IsOn && !a.PathPending && a.RemainingDistance <= a.StoppingDistance && (!a.HasPath || a.Velocity == default);

    /// <summary>
    /// Returns how many frames the walk took, 0 if the agent had already arrived. The look callback
    /// runs after each frame, and 1000 frames without arrival fail the test.
    /// </summary>
    int Walk(Agent agent, Action? look = null)
    {
        for (int frame = 0; frame < 1000; frame++)
        {
            if (Arrived(agent)) return frame;
            world.Frames();
            look?.Invoke();
        }
        Assert.Fail($"still {agent.RemainingDistance} m to go, at {agent.Object.Position}");
        return 0;
    }

    [Fact]
    public void An_agent_walks_around_walls_and_stops_exactly_at_its_goal()
    {
        Ground();
        Block(new(0, 1, 0), new(10, 2, .1f), yaw: 30);   // thinner than the grid is fine
        var agent = Walker(new(0, 0, -5));
        var goal = new Vector3(.1f, 0, 4.3f);
        var way = new List<Vector3>();
        Assert.True(agent.FindPath(goal, way));
        // The way holds the start, one or two corners at an end of the wall, and the goal itself.
        Assert.True(way.Count is 3 or 4 && way[0] == agent.Object.Position && way[^1] == goal);
        Assert.True(agent.GoTo(goal) && agent.HasPath);
        float length = agent.RemainingDistance, fastest = 0;
        Assert.InRange(length, 10, 15);
        int frames = Walk(agent, () =>
        {
            fastest = MathF.Max(fastest, agent.Velocity.Length());
            // A sweep of only 1 cm serves as a test for overlap at the agent's place. The capsule
            // reaches from 0.4 to 1.6 m above its feet, clear of the ground.
            Assert.False(Physics.SweepCapsule(agent.Object.Position + new Vector3(0, .6f, 0),
                agent.Object.Position + new Vector3(0, 1.4f, 0), .2f, Vector3.UnitY, .01f, ~0, out _), "in the wall");
        });
        Assert.Equal(goal, agent.Object.Position);
        Assert.True(agent.Velocity == default && !agent.HasPath && agent.RemainingDistance == 0);
        Assert.Equal(5, fastest, 2);
        // Reaching speed 5 at acceleration 10 takes 0.5 s and costs 0.25 s against full speed, and
        // braking costs the same. So about length / 5 + 0.5 seconds is ideal, at 50 frames a
        // second.
        Assert.InRange(frames / 50f, length / 5 + .3f, length / 5 + 1.2f);
    }

    [Fact]
    public void Stairs_slopes_and_bridges_are_walked_but_no_high_edge()
    {
        Ground();
        // Each block stands on the ground and is 0.3 m higher than the last, so the tops run 0.3,
        // 0.6 and so on to 1.8, level with the top of the bridge.
        for (int i = 0; i < 6; i++) Block(new(i * .5f, .15f * (i + 1), 5), new(.5f, .3f * (i + 1), 2));   // up to 1.8 m
        Block(new(6, 1.7f, 5), new(6.6f, .2f, 2));   // a bridge that one can also pass below
        // Tilted by 17.5 degrees, the 6 m slab drops 6 * sin(17.5) = 1.8 m, which leads from the
        // far end of the bridge down to the ground.
        Block(new(12, .85f, 5), new(6, .2f, 2), pitch: 0, yaw: 0).Object.Euler = new(0, 0, -17.5f);
        var agent = Walker(new(-3, 0, 5));
        Assert.True(agent.GoTo(new(6, 1.8f, 5)));
        Walk(agent);
        Assert.Equal(1.8f, agent.Object.Position.Y, 2);
        Assert.True(agent.GoTo(new(6, 0, 5)));
        float lowest = 9;
        // The goal lies 1.8 m straight below the agent, so a short distance here would mean a way
        // through the bridge or over its edge.
        Assert.True(agent.RemainingDistance > 6);   // no leap down
        Walk(agent, () => lowest = MathF.Min(lowest, agent.Object.Position.Y));
        Assert.InRange(lowest, -.01f, .01f);
    }

    [Fact]
    public void Where_no_way_leads_it_goes_as_near_as_it_can()
    {
        Ground();
        // Four walls form a closed pen around the origin. They are 6.2 m long, not 6, so that they
        // meet at the corners: half of that is 3.1, the 3 m distance plus half the thickness.
        for (int side = 0; side < 4; side++)
            Block(Vector3.Transform(new(0, 1, 3), Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * MathF.PI / 2)),
                new(6.2f, 2, .2f), side * 90);
        var agent = Walker(new(0, 0, 10));
        var way = new List<Vector3>();
        // FindPath answers false and leaves the list empty when the goal itself is out of reach,
        // while GoTo accepts it and heads for the nearest place.
        Assert.False(agent.FindPath(default, way));
        Assert.Empty(way);
        Assert.True(agent.GoTo(default));
        Walk(agent);
        Assert.InRange(agent.Object.Position.Length(), 3.3f, 3.8f);
    }

    [Fact]
    public void Halt_warp_and_off()
    {
        Ground();
        var agent = Walker(new(0, 0, -5));
        agent.GoTo(new(0, 0, 5));
        world.Frames(30);
        agent.Halt();
        var place = agent.Object.Position;
        world.Frames(5);
        // Halting stops the motion at once but keeps the path, so the distance still to go keeps
        // Arrived from holding.
        Assert.True(agent.HasPath && !Arrived(agent) && agent.Velocity == default && agent.Object.Position == place);
        agent.Resume();
        world.Frames(5);
        Assert.True(agent.Object.Position.Z > place.Z);
        // A place without ground: the warp drops the path and GoTo finds nowhere to start from.
        var nowhere = new Vector3(-100);
        agent.Warp(nowhere);
        Assert.True(Arrived(agent) && !agent.GoTo(default));
        agent.Enabled = false;
        world.Frames(5);
        Assert.True(agent.Object.Position == nowhere && agent.RemainingDistance == 0
            && !agent.HasPath && !agent.GoTo(default) && agent.Destination == nowhere);
        agent.Enabled = true;
        agent.Warp(default);
        agent.StoppingDistance = 1;
        Assert.True(agent.GoTo(new(0, 0, 5)));
        Walk(agent);
        Assert.InRange(agent.Object.Position.Z, 3.9f, 4.1f);
    }

    /// <summary>
    /// The two start face to face on one line. Without avoidance they pass through each other, so
    /// the closest distance is near 0; with it they must keep 0.8 m, and the upper bound stops them
    /// from swerving too far.
    /// </summary>
    [Theory, InlineData(0, 0f), InlineData(2, .8f)]
    public void Those_who_avoid_each_other_step_aside(int avoidance, float least)
    {
        Ground();
        Agent a = Walker(new(0, 0, -6)), b = Walker(new(0, 0, 6));
        a.Avoidance = b.Avoidance = avoidance;
        a.GoTo(new(0, 0, 6));
        b.GoTo(new(0, 0, -6));
        float closest = 99;
        Walk(a, () => closest = MathF.Min(closest, Vector3.Distance(a.Object.Position, b.Object.Position)));
        Walk(b);
        Assert.Equal(new(0, 0, 6), a.Object.Position);
        Assert.InRange(closest, least, least + .35f);
    }
}
