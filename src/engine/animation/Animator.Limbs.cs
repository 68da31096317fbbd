using System;
using System.Numerics;

namespace Engine;

partial class Animator
{
    struct Goal
    {
        public SceneObject? First, Middle, End;
        public Vector3 Place;
        public Quaternion Turn;
        public float PlaceWeight, TurnWeight;
        public float Give;
        public Vector3? Bend;
        public Vector3? Home;       // of First, while it gives
    }

    readonly Goal[] limbs = new Goal[4];

    /// To be called within the pass for hands, each frame anew: brings a hand or foot to a place and a turn of the world, as
    /// far as the weights say.
    public void Reach(Limb limb, Vector3 place, Quaternion turn, float placeWeight = 1, float turnWeight = 1)
    {
        ref var goal = ref limbs[(int)limb];
        (goal.Place, goal.Turn, goal.PlaceWeight, goal.TurnWeight) = (place, turn, placeWeight, turnWeight);
    }

    void BindLimbs()
    {
        top = Object.Descendant("Root");
        if (Anatomy.Known is not { } body) return;
        SceneObject? Find(int bone) => Object.Descendant(body.Skeleton.Names[bone]);
        for (int i = 0; i < limbs.Length; i++)
        {
            int end = body.EndOf((Limb)i);
            ComeHome(ref limbs[i]);
            limbs[i] = new() { First = Find(end - 2), Middle = Find(end - 1), End = Find(end), Give = body.Give((Limb)i), Bend = body.Bend((Limb)i) };
        }
    }

    static void ComeHome(ref Goal limb)
    {
        if (limb.Home is { } home && limb.First != null) limb.First.LocalPosition = home;
        limb.Home = null;
    }

    void PoseLimbs()
    {
        foreach (ref var limb in limbs.AsSpan())
        {
            ComeHome(ref limb);
            limb.PlaceWeight = limb.TurnWeight = 0;
        }
        foreach (var component in Object.Components)
            try { component.TellPoseHands(0); } catch (Exception e) { Log.Error(e); }   // the others, and the limbs, go on
        foreach (ref var limb in limbs.AsSpan())
        {
            if (limb.PlaceWeight <= 0 && limb.TurnWeight <= 0 || limb.First == null || limb.Middle == null || limb.End == null) continue;
            var end = limb.End;
            var turn = end.Rotation;
            if (limb.PlaceWeight > 0)
            {
                var goal = Vector3.Lerp(end.Position, limb.Place, limb.PlaceWeight);
                limb.Home = limb.First.LocalPosition;
                TwoBones.Follow(limb.First, limb.Middle, end, goal, limb.Give * limb.PlaceWeight);
                TwoBones.Reach(limb.First, limb.Middle, end, goal, limb.Bend is { } bend ? Vector3.Transform(bend, limb.First.Parent!.Rotation) : default);
            }
            end.Rotation = Quaternion.Slerp(turn, limb.Turn, limb.TurnWeight);
        }
    }

    /// Root motion: what the part "Root" would go, the whole object goes; its turn is the code's.
    void CarryObject()
    {
        var run = layers[0];
        if (root >= 0)
        {
            if (run.Entered == carried.Entered && run.Time >= carried.Time
                && run.State.Motion?.Leading(values) is { } clip && clip.Mover("Root") is { } track)
                Object.LocalPosition += Vector3.Transform(Way(track, clip.Loop, run.Time) - Way(track, clip.Loop, carried.Time),
                    Object.LocalRotation);
            carried = (run.Entered, run.Time);
            parts[root].Place = parts[root].RestPlace;
        }
        if (top != null) top.LocalRotation = RootTurn;
    }

    (int Entered, float Time) carried;
    SceneObject? top;          // the part "Root"

    /// How far a track has led since the state began, all passes together.
    static Vector3 Way(Track track, bool loop, float time)
    {
        float pass = loop ? MathF.Floor(time) : 0;
        return track.VectorAt(Math.Clamp(time - pass, 0, 1)) + (track.VectorAt(1) - track.VectorAt(0)) * pass;
    }
}
