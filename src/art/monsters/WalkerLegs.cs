using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// Works a Mech's legs. A foot stays where it was put down until the body has left it behind, then takes a step; the knees follow.
/// So the walker needs no clip to walk or to turn, and clips may crouch and sway it as they like.
[Needs(typeof(Mech)), Order(Order.Default, Order.PoseFix)]
public sealed class WalkerLegs : Component
{
    const float StepTime = .5f, StepHeight = .32f;
    const float Tolerance = .2f, Warp = 3;      // metres between a foot and its place: it steps; it is simply put there
    const float Dip = .09f, Sway = 3;           // of the body in a step: metres, degrees

    sealed class Leg(SceneObject thigh, SceneObject shin, SceneObject foot, Vector3 home)
    {
        public readonly SceneObject Thigh = thigh, Shin = shin, Foot = foot;
        public readonly Vector3 Home = home;    // of the ankle, seen from the body
        public Vector3 At, From;
        public Quaternion Turn, TurnFrom;
    }

    /// Metres that a clip raises the right foot.
    public float Lift;

    /// How far the right leg has given way: its foot has slid out from under him and lies on its edge.
    public float Buckled;
    const float SlidOut = .75f, SlidAhead = .55f, OnEdge = 5, TurnedOut = 42;

    /// What a foot leaves where it comes down: several, taken in turn.
    [Stored] List<Particles> prints = [];
    int printed;

    Leg[] legs = [];
    Leg? swinging;
    float swing;                                // 0 to 1
    SceneObject root;
    Vector3 before;

    protected override void Started()
    {
        var mech = Object.Get<Mech>()!;
        legs = [LegAt("Thigh L"), LegAt("Thigh R")];
        root = mech.Bones[0].Parent!;
        StandAnew();

        Leg LegAt(string thigh)
        {
            int i = Array.IndexOf(mech.Skeleton.Names, thigh);
            return new(mech.Bones[i], mech.Bones[i + 1], mech.Bones[i + 2], mech.Skeleton.Rest[i + 2]);
        }
    }

    Vector3 PlaceOf(Leg leg) => Vector3.Transform(leg.Home, Object.Matrix);

    void StandAnew()
    {
        foreach (var print in prints) print.Clear();        // those of another place would lie about alone
        foreach (var leg in legs)
        {
            (leg.At, leg.Turn) = (PlaceOf(leg), Object.Rotation);
            Print(leg.At);
        }
        (swinging, before) = (null, Object.Position);
    }

    protected override void LateTick()
    {
        if (legs.Length == 0) return;
        if (Vector3.Distance(legs[0].At, PlaceOf(legs[0])) > Warp) StandAnew();
        if (Clock.Delta > 0) Walk((Object.Position - before) / Clock.Delta);
        before = Object.Position;

        float arc = swinging == null ? 0 : MathF.Sin(swing * MathF.PI);
        root.LocalPosition = new(0, (arc - 1) * Dip, 0);
        root.LocalEuler = new(0, 0, arc * (swinging == legs[0] ? -Sway : Sway));
        foreach (var leg in legs)
            Reach(leg, leg.At + Vector3.UnitY * ((leg == swinging ? arc * StepHeight * Object.Scale.Y : 0) + (leg == legs[1] ? Lift : 0)), leg == legs[1] ? Buckled : 0);
    }

    void Walk(Vector3 velocity)
    {
        var lead = velocity * (StepTime / 2);       // a foot lands as far ahead as it will have fallen behind
        if (swinging == null) BeginStep(lead);
        if (swinging == null) return;
        swing = MathF.Min(1, swing + Clock.Delta / StepTime);
        float eased = Smoothing.Ease(swing);
        swinging.At = Vector3.Lerp(swinging.From, PlaceOf(swinging) + lead, eased);
        swinging.Turn = Quaternion.Slerp(swinging.TurnFrom, Object.Rotation, eased);
        if (swing < 1) return;
        Print(swinging.At);
        swinging = null;
        Object.Call("OnAnimEvent", "ShakeWalk");
        Object.Call("OnSoundEvent", "FootStep");
    }

    void Print(Vector3 ankle)
    {
        if (prints.Count == 0) return;
        var print = prints[printed++ % prints.Count];
        print.Object.Position = ankle with { Y = Object.Position.Y };
        print.Restart();
    }

    void BeginStep(Vector3 lead)
    {
        float farthest = Tolerance;
        foreach (var leg in legs)
            if (Vector3.Distance(leg.At, PlaceOf(leg) + lead) is var off && off > farthest) (swinging, farthest) = (leg, off);
        if (swinging != null) (swinging.From, swinging.TurnFrom, swing) = (swinging.At, swinging.Turn, 0);
    }

    /// The knee points ahead and a little outwards, and up if he sits with his feet before him.
    void Reach(Leg leg, Vector3 ankle, float buckled)
    {
        ankle += (Object.Right * SlidOut + Object.Forward * SlidAhead) * (buckled * Object.Scale.Y);
        Vector3 thigh = leg.Shin.LocalPosition, shin = leg.Foot.LocalPosition, hip = leg.Thigh.Position;
        float upper = thigh.Length() * Object.Scale.Y, lower = shin.Length() * Object.Scale.Y;
        var down = Vectors.Normalise(ankle - hip);
        float span = Math.Clamp(Vector3.Distance(ankle, hip), MathF.Abs(upper - lower) + .01f, upper + lower - .01f);
        float along = (upper * upper - lower * lower + span * span) / (2 * span);
        var ahead = Object.Forward + Object.Up * .5f + Object.Right * (.15f * MathF.Sign(leg.Home.X));
        var outwards = Vectors.Normalise(ahead - down * Vector3.Dot(ahead, down));
        var knee = hip + down * along + outwards * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        leg.Thigh.Rotation = Pointing(thigh, knee - hip);
        leg.Shin.Rotation = Pointing(shin, hip + down * span - knee);
        leg.Foot.Rotation = buckled == 0 ? leg.Turn : leg.Turn * Rotations.FromEuler(0, buckled * TurnedOut, -buckled * OnEdge);
    }

    Quaternion Pointing(Vector3 atRest, Vector3 now) =>
        Rotations.Look(now, Object.Right) * Quaternion.Inverse(Rotations.Look(atRest, Vector3.UnitX));
}
