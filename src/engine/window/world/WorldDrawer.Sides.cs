using System;
using System.Collections.Generic;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// A line in its side's colour around whoever fights for one: broad for foes, whose colour is the stronger, so that it also tells them from
/// friends where red looks like green. It is drawn from a mask of their shapes, each in one of the mask's four colours. Whoever is cloaked
/// has a line of bare light instead, and bends what is behind him.
sealed partial class WorldDrawer
{
    /// One of those that have a line, with all of its parts.
    struct Sided
    {
        public SceneObject Whole;
        public PixelBox Place;
        public Bounds Room;
        public Vector4 Tint;
        public float Breadth, Edge;     // pixels from him to where the line ends, and to where the dark edge round it does
        public float Calm;              // the same to where what is behind him is as bright as ever; 0 for mates
        public float Strength;
        public float Depth, Front;      // in the picture: of the line, and of his front
        public int Channel;
        public bool Yields, IsFoe, IsCloaked;
        public PixelBox? Shines;        // where his line is also seen on whoever yields
    }

    /// The line's breadth in metres; by the picture's height it is no broader and no thinner than so much: it must not cover a small man.
    const float SideLine = .028f, BroadestLine = .0028f, ThinnestLine = .00095f;

    /// How white a foe's line is where it touches him. More, and it would look like the glow of a fire.
    const float PaleCore = .16f;

    /// A mate's is pale, as a foe's is dark: that tells them apart without the colours, too.
    const float LightOnMates = .34f;

    /// By the line's own breadth, and so strong.
    const float DarkEdge = .8f, DarkRoundFoes = .85f;

    /// By the line's own breadth, and how much darker it gets there.
    const float CalmRoundFoes = 8, Calming = .45f;

    /// Half the picture's height in metres where he is: nearer, he is large enough without, and there it would cost most.
    const float CalmFrom = 3.5f;

    /// A machine's edges are long and straight, and many are painted in their side's colour: its line is thinner and lighter.
    const float PartsLine = .8f, LightOnParts = .34f;

    const float NarrowestShare = .5f;

    /// How far behind his middle it lies: what he carries is to hide it.
    const float SideLineBehind = .1f;

    /// Machines as large as a house need no line. Whose side is hardly stronger is losing it: see GameCharacter.GoDark.
    const float FaintSide = .3f, StrongerFrom = 12;

    /// Nor does whoever stands so near to the eye, in metres: he could take up the whole picture, and its time.
    const float AtTheLens = 1.2f;

    /// How strong the line of one who yields is, and how much of whoever shines through him is filled.
    const float Yielding = .4f, ShiningFill = .2f;

    /// Metres from the middle of one who yields to his front.
    const float HalfThick = .5f;

    /// The share of him that has to be free of smoke for a line, and how fast it then gains strength.
    const float LeastClear = .4f, ClearAgain = 4;

    /// How fast the light stirs on whoever is cloaked, in radians a second.
    const float Stirring = 3;

    /// Less than that is seen of a cloaked foe, and more of a mate.
    const float FaintBody = .2f;

    /// From so many metres on there is nothing of such a foe but his outline and what he bends.
    const float AllAirFrom = 9;

    const int NoChannel = -1, MaskChannels = 4;

    readonly List<Sided> sided = [];
    readonly List<int> nearestFirst = [];       // of those
    readonly List<PixelBox> copied = [];

    static bool HasSide(in Body body, in CameraView view, LayerSet layers) =>
        body.Material != null && (IsCloaked(body) || !view.IsFilm && !body.Veiled && body.Material.Get("_SideColor").W >= FaintSide) && body.IsSeen(view, layers)
            && Vector3.Distance(body.Bounds.Centre, view.Eye) > AtTheLens;

    static bool IsCloaked(in Body body) => body.Material!.Shader is var shader && (shader == Shader.Cloak || shader == Shader.DebuffCloak);

    void DrawSideMask(in CameraView view, LayerSet layers, CameraTargets to)
    {
        sided.Clear();
        for (int i = 0; i < bodyCount; i++) bodies[i].Sided = HasSide(bodies[i], view, layers) ? NoteSide(bodies[i], view, to.Scene) : -1;
        if (!programs.Warm) to.SideMask.BeginInParts();        // it is made now, not when the first foe comes into view
        if (sided.Count == 0) return;
        nearestFirst.Clear();
        while (nearestFirst.Count < sided.Count)
        {
            int next = NearestWithoutChannel();
            GiveChannel(next);
            nearestFirst.Add(next);
        }

        to.SideMask.BeginInParts();     // the line has the mask's edges, and red beside a dark wall is no edge that the last step would smooth
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableScissorTest();
        foreach (var one in sided)
        {
            LookedAt(one, to.SideMask).DrawOnlyHere();
            Rlgl.ClearScreenBuffers();
        }
        Rlgl.DisableScissorTest();
        Rlgl.ClearColor(0, 0, 0, 255);
        var flat = UseOutline(view, programs.Outline);
        flat.Set("tint", Vector4.One);
        flat.Set("outline", 0f);
        flat.Set("feet", float.MinValue);
        foreach (ref readonly var body in Bodies)
        {
            var mesh = body.Sided < 0 ? null : MeshFor(body, view);
            if (mesh == null) continue;
            int channel = sided[body.Sided].Channel;
            Rlgl.ColorMask(channel == 0, channel == 1, channel == 2, channel == 3);
            flat.Set("bones", body.Pose);
            GpuMesh.Draw(mesh);
        }
        Rlgl.ColorMask(true, true, true, true);
    }

    void JoinSideMask(CameraTargets to)
    {
        copied.Clear();
        foreach (var one in sided) CopyLater(LookedAt(one, to.SideMask));
        foreach (var box in copied) to.SideMask.JoinParts(box);
    }

    /// Adds to what is to be copied, in as few pieces as pay: before each a software renderer finishes all that it has begun, which takes as long
    /// as to copy so many pixels more.
    void CopyLater(in PixelBox box)
    {
        const int Pause = 100_000;
        for (int i = 0; i < copied.Count; i++)
        {
            var both = copied[i].Join(box);
            if (both.Pixels - copied[i].Pixels - box.Pixels > Pause) continue;
            copied[i] = both;
            return;
        }
        copied.Add(box);
    }

    /// The outermost line looks beyond itself.
    static PixelBox LookedAt(in Sided one, GpuTarget mask) => one.Place.Grown((int)MathF.Max(one.Edge, one.Calm) + 1, mask.Width, mask.Height);

    /// Returns which one it belongs to.
    int NoteSide(in Body body, in CameraView view, GpuTarget scene)
    {
        var animator = body.Of is Model ? body.Of.Object.InParents<Animator>() : null;
        var whole = animator == null ? body.Of.Object : animator.Object;
        float breadth = Math.Clamp(SideLine / HalfHeight(body, view) / 2, ThinnestLine, BroadestLine) * scene.Height;
        var room = body.Outline == null ? body.Bounds : Extent(body, Matrix4x4.Identity);
        float edge = breadth * (1 + DarkEdge);
        float calm = IsFoe(body) ? breadth * CalmRoundFoes * Math.Clamp(HalfHeight(body, view) - CalmFrom, 0, 1) : 0;
        var place = view.Place(room, scene.Width, scene.Height).Grown((int)MathF.Max(edge, calm) + 2, scene.Width, scene.Height);
        for (int i = 0; i < sided.Count; i++)
            if (sided[i].Whole == whole)
            {
                sided[i] = sided[i] with { Place = sided[i].Place.Join(place), Room = sided[i].Room.Join(room) };
                return i;
            }
        var side = body.Material!.Get("_SideColor");
        var tint = Vector4.Lerp(side, Vector4.One, body.Of is Model ? LightOnParts : IsFoe(body) ? 0 : LightOnMates);
        // A mate's is hardly narrower than a soldier's; a monster is known by its shape, which a broad one would eat.
        breadth *= (body.Of is Model ? PartsLine : 1) * MathF.Max(IsFoe(body) ? side.W : MathF.Sqrt(side.W), NarrowestShare);
        sided.Add(new()
        {
            Whole = whole, Place = place, Room = room, Tint = new(tint.Y, tint.X, tint.Z, DarkRoundFoes * side.W), IsCloaked = IsCloaked(body),
            Breadth = breadth, Edge = edge, Calm = calm,
            Strength = IsCloaked(body) ? MathF.Min(MathF.Sqrt(body.Material.Opacity) * 2.2f, 1) : MathF.Min((side.W - FaintSide) * StrongerFrom, 1),
            Channel = NoChannel, Yields = body.Of.Yields, IsFoe = IsFoe(body), Shines = ShinesIn(body, place, view, scene),
            Front = MathF.Max(-1, view.DepthAt(body.Bounds.Centre - view.Forward * HalfThick)),      // the picture may begin behind that
            Depth = view.DepthAt(body.Bounds.Centre + view.Forward * SideLineBehind),
        });
        return sided.Count - 1;
    }

    static bool IsFoe(in Body body) => body.Material != null && body.Material.GetFloat("_Hostile") > 0;

    int NearestWithoutChannel()
    {
        int nearest = -1;
        for (int i = 0; i < sided.Count; i++)
            if (sided[i].Channel == NoChannel && (nearest < 0 || sided[i].Depth < sided[nearest].Depth)) nearest = i;
        return nearest;
    }

    /// One in which nobody else is near him, or his line would show through whoever hides him. In a crowd that has taken them all he goes
    /// without a line.
    void GiveChannel(int one)
    {
        int taken = 0;
        foreach (var other in sided)
            if (other.Channel != NoChannel && other.Place.Cut(sided[one].Place) is { Width: > 0, Height: > 0 }) taken |= 1 << other.Channel;
        sided[one] = sided[one] with { Channel = BitOperations.TrailingZeroCount(~taken) };
    }

    /// After all that is solid, and the sky.
    void DrawSides(in CameraView view, CameraTargets to)
    {
        if (sided.Count == 0) return;
        BlendOver(hidesAir: true);
        var line = programs.Side;
        line.Use();
        line.SetTexture("mask", 0, to.SideMask.Color);
        Rlgl.EnableScissorTest();
        for (int i = nearestFirst.Count - 1; i >= 0; i--)       // the nearer one's line parts him from those behind
        {
            var one = sided[nearestFirst[i]];
            float strength = InTheClear(one) * one.Strength * (one.Yields ? Yielding : 1);
            if (strength > 0 && !one.IsCloaked) DrawSide(line, one, one.Place, to, new(-1), strength, 0, one.Depth);
        }
        foreach (var one in sided)
            if (one.Shines is { } seen)
                foreach (var other in sided)
                    if (other.Yields && other.Depth < one.Depth && other.Place.Cut(seen) is { Width: > 0, Height: > 0 } both)
                        DrawSide(line, one, both, to, InMask(other), 1, ShiningFill, other.Front);
        BlendOver();        // the air before him stays
        copied.Clear();
        foreach (var one in sided)
            if (one.IsCloaked) CopyLater(one.Place);
        Rlgl.DisableScissorTest();
        foreach (var box in copied) to.Scene.Copy(box, to.Behind);
        Rlgl.EnableScissorTest();
        foreach (var one in sided)
            if (one.IsCloaked) DrawShimmer(one, to);
        Rlgl.DisableScissorTest();
        BlendNot();
    }

    void DrawShimmer(in Sided one, CameraTargets to)
    {
        one.Place.DrawOnlyHere();
        var shimmer = programs.Shimmer;
        shimmer.Use();
        shimmer.SetTexture("mask", 0, to.SideMask.Color);
        shimmer.SetTexture("scene", 1, to.Behind.Color);
        shimmer.Set("channel", InMask(one));
        shimmer.Set("reach", to.SideMask.Texel * one.Breadth);
        shimmer.Set("middle", to.SideMask.Texel * new Vector2(one.Place.X + one.Place.Width / 2f, one.Place.Y + one.Place.Height / 2f));
        shimmer.Set("scale", new Vector2(to.SideMask.Width, to.SideMask.Height) * (2f / one.Place.Height));
        shimmer.Set("phase", Clock.Now * Stirring % MathF.Tau);
        shimmer.Set("strength", InTheClear(one) * one.Strength);
        Cover(shimmer, one.Front);
    }

    /// Whoever stands in smoke has no line: round a boot that peeps out it would make that a thing of its own.
    float InTheClear(in Sided one) => Math.Clamp((1 - cards.HowClouded(one.Room) - LeastClear) * ClearAgain, 0, 1);

    /// Only so far down as nothing else hides him.
    static PixelBox? ShinesIn(in Body body, in PixelBox place, in CameraView view, GpuTarget scene)
    {
        if (float.IsInfinity(body.Of.ShinesFrom)) return null;
        var lowest = view.Place(Bounds.Around(body.Bounds.Centre with { Y = body.Of.ShinesFrom }, default), scene.Width, scene.Height);
        return place.Cut(new(0, lowest.Y, scene.Width, scene.Height - lowest.Y));
    }

    static Vector4 InMask(in Sided one) =>
        new(one.Channel == 0 ? 1 : 0, one.Channel == 1 ? 1 : 0, one.Channel == 2 ? 1 : 0, one.Channel == 3 ? 1 : 0);

    void DrawSide(GpuProgram line, in Sided one, in PixelBox place, CameraTargets to, Vector4 on, float strength, float fill, float depth)
    {
        line.Set("channel", InMask(one));
        line.Set("on", on);
        line.Set("tint", one.Tint);
        line.Set("strength", strength);
        line.Set("fill", fill);
        line.Set("core", one.IsFoe ? PaleCore : 0);
        line.Set("reach", to.SideMask.Texel * one.Breadth);
        line.Set("edge", to.SideMask.Texel * one.Edge);
        line.Set("calm", new Vector3(to.SideMask.Texel * one.Calm, one.Calm > 0 ? Calming : 0));
        place.DrawOnlyHere();
        Cover(line, depth);
    }
}
