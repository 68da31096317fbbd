using System;
using System.Numerics;

namespace Engine;

/// What is seen of a lamp besides what it lights: its halo, its cone in thick air, and its streak on wet ground, which is where a mirror
/// would show the lamp, and as long as the ground is rough.
public sealed class Shine : Renderer, IHasCards
{
    const float Lift = .03f, Headroom = .3f;            // metres above the ground; short of the lamp, where its own wall would hide it
    const float Nearest = .42f, Farthest = 2.8f;         // of the way to the mirrored lamp: where the streak begins and ends
    const float Veil = .8f, Core = 1.5f;                // how bright the streak is, and what is added in its middle
    const float CoreFrom = .06f, CoreTo = .6f, CoreWidth = .4f;
    const float Pause = .2f, Quickness = 5;             // seconds between two looks for walls; how fast it then comes or goes

    [Stored("color")] public Color Color = Color.White;

    /// Metres; 0 for none.
    [Stored("halo")] public float Halo;

    /// The cone along the forward side: its length, and its breadth there.
    [Stored("length")] public float Length;
    [Stored("breadth")] public float Breadth = 3;

    /// How strongly wet ground shows it, how broad it is, and from which distance on it is not seen there.
    [Stored("mirrored")] public float Mirrored;
    [Stored("width")] public float Width = .3f;
    [Stored("farthest")] public float SeenTo = 40;

    /// What can stand between it and the ground.
    [Stored("behind")] LayerSet walls;

    /// The ground's height.
    [Stored("ground")] public float Ground;

    float open = -1, target;        // how much of it reaches the ground
    double nextLook;

    void IHasCards.Show(Cards cards)
    {
        var air = Atmosphere.Current;
        float wet = air == null ? 0 : air.Wet;
        if (wet <= 0) return;
        var light = new Vector3(Color.R, Color.G, Color.B) * Color.A * wet;
        var at = Object.Position;
        if (Halo > 0 && cards.Sees(new Bounds(at, at).Grow(Halo))) cards.Halo(at, Halo, light);
        // A beam whose lamp is out of the picture would come from nowhere.
        if (Length > 0 && cards.InPicture(at) is > 0 and var share) cards.Shaft(at, at + Object.Forward * Length, .3f, Breadth, light * (.5f * share));
        if (Mirrored > 0) ShowMirrored(cards, at, light * Mirrored);
    }

    void ShowMirrored(Cards cards, Vector3 lamp, Vector3 light)
    {
        float up = lamp.Y - Ground, eyeUp = cards.Eye.Y - Ground;
        var way = new Vector3(lamp.X - cards.Eye.X, 0, lamp.Z - cards.Eye.Z);
        float far = way.Length(), nearness = 1 - far / SeenTo;
        if (eyeUp <= .1f || up <= .1f || far < .5f || nearness <= 0) return;
        float share = eyeUp / (eyeUp + up);
        var foot = cards.Eye with { Y = Ground + Lift };
        Vector3 middle = foot + way * share, from = foot + way * (share * Nearest), to = foot + way * MathF.Min(share * Farthest, .97f);
        if (!cards.Sees(new Bounds(Vector3.Min(from, to), Vector3.Max(from, to)).Grow(Width))) return;

        if (Clock.Now >= nextLook || open < 0)
        {
            nextLook = Clock.Now + Pause;
            var ray = lamp - middle;
            float length = ray.Length();
            target = Physics.Ray(middle, ray / length, out _, length - Headroom, walls) ? 0 : 1;
            if (open < 0) open = target;
        }
        open += (target - open) * MathF.Min(1, Clock.Delta * Quickness);
        if (open < .02f) return;
        // The flatter one looks, the more it mirrors.
        float slant = far * far / (far * far + (eyeUp + up) * (eyeUp + up));
        light *= open * MathF.Min(1, nearness * 3) * (.06f + slant * slant) * .42f;
        float breadth = Width * (1 + far * .03f);
        cards.Stretched(from, to, breadth, CardShape.Dot, light * Veil, isGround: true);
        cards.Stretched(Vector3.Lerp(from, to, CoreFrom), Vector3.Lerp(from, to, CoreTo), breadth * CoreWidth, CardShape.Dot, light * Core, isGround: true);
    }

    protected override Bounds OwnBounds =>
        new Bounds(Vector3.Min(Object.Position, End), Vector3.Max(Object.Position, End)).Grow(Length > 0 ? Breadth : Halo);

    Vector3 End => Object.Position + Object.Forward * Length;
}
