using System;
using System.Numerics;

namespace Engine;

/// Draws its object to a place: fast at first, then gently. A scroll area goes there with its contents. It disables itself on arrival.
public sealed class Spring : Component
{
    const float Near = .3f;

    /// Where it is drawn to, in the measures of the parent; may be changed on the way.
    [Stored("target")] public Vector3 Target;
    [Stored("strength")] public float Strength = 10;

    /// It stands still with the game, instead of moving also while that is paused.
    [Stored("gameTime")] public bool GameTime;

    /// Happens on arrival.
    [Stored("finish")] public Signal Finished = new();

    /// Starts to draw an object to a place.
    public static Spring Begin(SceneObject o, Vector3 target, float strength)
    {
        var spring = o.GetOrAdd<Spring>();
        (spring.Target, spring.Strength, spring.Enabled) = (target, strength, true);
        return spring;
    }

    protected override void Tick()
    {
        var way = Target - Object.LocalPosition;
        bool arrives = way.LengthSquared() < Near * Near;
        if (!arrives) way *= 1 - MathF.Exp(-Strength * (GameTime ? Clock.Delta : Clock.RealDelta));
        if (Object.Get<ScrollArea>() is var area && area != null) area.MoveRelative(new(way.X, way.Y));
        else Object.LocalPosition += way;
        if (!arrives) return;
        Enabled = false;
        Finished.Fire(this, Object);
    }
}
