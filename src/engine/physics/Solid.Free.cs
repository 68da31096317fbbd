using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// The core on its own: it falls, bounces and comes to rest, and takes the object along.
/// Steps do not fall together with frames, so the object is shown between the last two places.
sealed partial class Solid
{
    static readonly List<Solid> free = [];   // parents before what hangs on them

    Placement was, now, shown;   // of the object: after the step before and the last one, and as everybody sees it
    bool isFree, isLimb, fresh, still, heard;
    int depth;

    internal bool IsFree => isFree;

    void SetFree(bool wanted)
    {
        if (wanted == isFree) return;
        if (!wanted)
        {
            isFree = false;
            free.Remove(this);
            Core.MotionType = MotionType.Static;
            if (!ended) Put(Standing);
            return;
        }
        was = now = shown = Standing;
        Put(now);
        isFree = fresh = true;
        if (waits) Moved();
        depth = 0;
        for (var o = Home.Parent; o != null; o = o.Parent) depth++;
        int at = free.Count;
        while (at > 0 && free[at - 1].depth > depth) at--;
        free.Insert(at, this);
        Core.MotionType = MotionType.Dynamic;
        Body!.Apply();
        Weigh();
        if (heard) return;
        heard = true;
        Core.BeginCollide += Contacts.Noted;
    }

    /// The core at the object's place, made calm enough for joints.
    internal RigidBody AsLimb()
    {
        isLimb = true;
        Core.Damping = (.03f, .1f);
        Core.DeactivationThreshold = (.5f, .5f);
        Core.DeactivationTime = TimeSpan.FromSeconds(.5);
        Core.Friction = .7f;
        if (!isFree) Put(Standing);
        return Core;
    }

    internal void Weigh()
    {
        Core.SetMassInertia(MathF.Max(.001f, Body!.Mass));
        if (!isLimb) return;
        // Slender limbs make the joints shake; a slower turn calms them.
        Core.SetMassInertia(Core.InverseInertia * (1 / 5f), 1 / Core.Mass, true);
    }

    /// The object was placed by somebody else: the core takes the same way.
    void Drag()
    {
        var at = Standing;
        if (at == shown) return;
        was = Shift(was, at);
        now = Shift(now, at);
        shown = at;
        Put(now);
    }

    Placement Shift(in Placement place, in Placement at)
    {
        if (at.Rotation == shown.Rotation) return place with { Position = at.Position + (place.Position - shown.Position) };
        var turn = at.Rotation * Quaternion.Inverse(shown.Rotation);
        return new(at.Position + Vector3.Transform(place.Position - shown.Position, turn), Quaternion.Normalize(turn * place.Rotation));
    }

    internal static void BeforeStep()
    {
        int touched = 0;
        foreach (var solid in free) touched |= Layers.SolidFor(solid.Layer);
        Follow(touched);
        foreach (var solid in free)
        {
            solid.was = solid.now;
            // The solver lets gravity begin one step late; with this much of it a throw keeps to its reckoned arc.
            if (solid.fresh && solid.Core.AffectedByGravity) solid.Core.Velocity += Physics.Gravity * (.75f * Clock.StepDelta);
            solid.fresh = false;
            if (solid.Body!.Fast) solid.Aim();
        }
    }

    internal static void AfterStep()
    {
        foreach (var solid in free)
        {
            if (solid.Body!.Fast) solid.Rebound();
            if (!solid.Core.IsActive) continue;
            var rotation = (Quaternion)solid.Core.Orientation * Quaternion.Inverse(solid.lean);
            solid.now = new((Vector3)solid.Core.Position - Vector3.Transform(solid.centre, rotation), rotation);
        }
    }

    /// Places the objects of all free cores, so far on the way from the step before to the last one.
    internal static void Show(float share)
    {
        foreach (var solid in free)
        {
            bool rests = !solid.Core.IsActive && solid.was == solid.now;
            if (rests && solid.still) continue;
            solid.still = rests;
            solid.Home.Place(Vector3.Lerp(solid.was.Position, solid.now.Position, share),
                Quaternion.Slerp(solid.was.Rotation, solid.now.Rotation, share));
        }
        foreach (var solid in free) solid.shown = solid.Standing;
    }
}
