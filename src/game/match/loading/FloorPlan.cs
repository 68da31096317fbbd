using System.Numerics;

namespace Game;

// The ground of the minimap, drawn on the card of this object from what stands in the level. Whoever glances at it must find his way at the size of a
// thumb: the floor where soldiers can walk is light, large things have the colour in which he sees them from the ground, others hardly show, and a few
// landmarks have their own form too. What lies around has two quiet tones, such as the sea and the rest of the ship, and soon grows dim.
[Needs(typeof(Model))]
public sealed class FloorPlan : Component
{
    const int Pixels = 640;                 // along the longer side
    const int Fine = 2;                     // looked at for each pixel along a side, so that edges are smooth
    const float Knee = .4f, Head = 1.8f;    // what ends below the one is walked over, what begins above the other is walked under
    const float Deep = -1;                  // metres: what lies lower is seen from the edge only
    const float Large = 3.6f;               // metres long, and taller than a soldier
    const float Outskirts = 26;             // metres from any way point: as far as the small map ever shows
    const float Broad = 16;                 // metres: what is larger is the wall round the level, and dark
    const float Shallow = 2, Fades = 8;     // metres from the floor: how far out the level's surroundings begin to fade, and are gone
    const float Dusk = .45f;                // how dark it becomes there: black would be a hole in the small map
    const float WorthShowing = 2.6f;        // metres long: smaller cover would be confetti
    const float Slim = .3f;                 // metres that each thing is drawn larger on each side: so near ones become one shape
    const float Rim = .35f, Foot = 1.2f;    // metres of floor: the light edge round what is large, and the darker strip along all that stands there

    enum Ground : byte { None, Floor, Built, Walked, Foot, Rim, Cover, Wall, Colored }       // from there on one for each colour

    [Stored] public Color floor, foot, cover, wall, rim, beyond, built, dark;        // the last three where nobody gets

    Texture? picture;
    readonly List<Color> colors = [];
    Bounds area = Bounds.Empty, played = Bounds.Empty;
    float step;         // metres
    int width, height;
    (int Left, int Top, int Right, int Bottom) walked = (int.MaxValue, int.MaxValue, 0, 0);
    float[] tops = [];          // of the landmarks, in metres
    Ground[] ground = [];

    protected override void Created()
    {
        var solids = Scene.All<Collider>().FindAll(collider => !collider.Trigger
            && (GameRayCheckLayer.GroundLayerMask >> collider.Object.Layer & 1) != 0);
        var points = Scene.All<WayPoint>();
        var standing = solids.FindAll(IsInTheWay);
        if (standing.Count == 0) return;
        standing.Sort((a, b) => a.Bounds.Max.Y.CompareTo(b.Bounds.Max.Y));
        Measure(standing, points);
        foreach (var low in solids.FindAll(collider => collider.Bounds.Max.Y is <= Knee and > Deep)) Mark(low, Ground.Floor);
        foreach (var thing in standing) if (IsWorthShowing(thing)) Mark(thing, IsLarge(thing) ? KindOf(thing) : Ground.Cover);
        var lastWall = Ground.Colored + (byte)colors.Count - 1;
        foreach (var point in points) Walk(point.Object.Position);
        foreach (var model in Scene.All<Model>()) if (StandsAround(model.Object)) Draw(model, Ground.Built, Ground.Built, Ground.Built, Head);
        CloseHoles();
        if (Scene.First<LevelInfo>() is var level && level != null && level.mapFloor.A > 0)
            (floor, foot, cover) = (floor * level.mapFloor, foot * level.mapFloor, cover * level.mapFloor);
        if (level != null && level.mapAround.A > 0) (beyond, built) = (level.mapAround, level.mapAround * built);
        tops = new float[ground.Length];
        foreach (var landmark in Scene.All<Landmark>())
            if (landmark.color.A > 0) Draw(landmark.Object.Get<Model>()!, landmark.color);
        Edge(Ground.Foot, Foot, Ground.Cover, Ground.Colored + (byte)colors.Count);
        Edge(Ground.Rim, Rim, Ground.Wall, lastWall);
        Show();
    }

    static bool IsLarge(Collider collider) => collider.Bounds.Max.Y >= Head && Math.Max(collider.Bounds.Size.X, collider.Bounds.Size.Z) > Large;

    // A house, a wagon or a stack of crates; not the hall that it all stands in.
    Ground KindOf(Collider thing)
    {
        const float Pale = .33f;        // as the floor: it would be lost on it
        var (model, size) = (thing.Object.Get<Model>(), thing.Bounds.Size);
        if (model == null || Math.Max(size.X, size.Z) > Broad) return Ground.Wall;
        var (red, green, blue, _) = model.SideColor;
        return Math.Max(red, Math.Max(green, blue)) - Math.Min(red, Math.Min(green, blue)) < Pale ? Ground.Wall : KindOf(model.SideColor);
    }

    Ground KindOf(Color color)
    {
        int number = colors.IndexOf(color);
        if (number < 0)
        {
            if (colors.Count == byte.MaxValue - (int)Ground.Colored) return Ground.Wall;
            number = colors.Count;
            colors.Add(color);
        }
        return Ground.Colored + (byte)number;
    }

    static bool IsWorthShowing(Collider collider) =>
        collider is not BoxCollider box || Math.Max(MathF.Abs(box.Size.X), MathF.Abs(box.Size.Z)) > WorthShowing;

    bool StandsAround(SceneObject thing) => thing.Layer != Object.Layer && !played.Contains(thing.Position with { Y = played.Centre.Y });

    static bool IsInTheWay(Collider collider) => collider.Bounds is { Max.Y: > Knee, Min.Y: < Head };

    void Measure(List<Collider> things, List<WayPoint> points)
    {
        if (points.Count == 0) foreach (var thing in things) area = area.Join(thing.Bounds);
        foreach (var point in points) played = played.Join(point.Object.Position);
        foreach (var point in points) area = area.Join(Bounds.Around(point.Object.Position, new(2 * Outskirts)));
        step = Math.Max(area.Size.X, area.Size.Z) / (Pixels * Fine);
        (width, height) = ((int)(area.Size.X / step) / Fine * Fine, (int)(area.Size.Z / step) / Fine * Fine);
        ground = new Ground[width * height];
    }

    // North is up.
    void Mark(Collider collider, Ground kind)
    {
        float more = kind == Ground.Floor ? 0 : Slim;
        var box = collider.Bounds.Grow(more);
        int left = Math.Max(0, Steps(box.Min.X - area.Min.X)), right = Math.Min(width - 1, Steps(box.Max.X - area.Min.X));
        int top = Math.Max(0, Steps(area.Max.Z - box.Max.Z)), bottom = Math.Min(height - 1, Steps(area.Max.Z - box.Min.Z));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
                if (Covers(collider, new(area.Min.X + (x + .5f) * step, box.Centre.Y, area.Max.Z - (y + .5f) * step), more))
                    ground[y * width + x] = kind;
    }

    int Steps(float metres) => (int)(metres / step);

    // A box may stand askew; of anything else the room around it counts.
    bool Covers(Collider collider, Vector3 point, float more)
    {
        if (collider is not BoxCollider box) return true;
        var outside = Vector3.Abs(box.Object.ToLocal(point) - box.Centre) - Vector3.Abs(box.Size) / 2;
        return Math.Max(outside.X, Math.Max(outside.Y, outside.Z)) <= step / 2 + more;
    }

    // A landmark's roofs are lit from one side, so that it looks built and not cut out.
    void Draw(Model thing, Color color)
    {
        const float Light = .3f, Shade = .3f;
        Draw(thing, KindOf(color), KindOf(Color.Mix(color, Color.White, Light)), KindOf(Color.Mix(color, Color.Black, Shade)), float.NegativeInfinity);
    }

    // As it is seen from above, also what hangs over the floor; only what is higher than `above`.
    void Draw(Model thing, Ground kind, Ground lit, Ground shaded, float above)
    {
        const float Steep = .3f;
        var sun = new Vector3(-.6f, 0, .8f);
        var corners = thing.Triangles;
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            Vector3 a = thing.Object.ToWorld(corners[i]), b = thing.Object.ToWorld(corners[i + 1]), c = thing.Object.ToWorld(corners[i + 2]);
            if (MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) <= above) continue;
            var normal = Vectors.Normalise(Vector3.Cross(b - a, c - a));
            float towards = Vector3.Dot(normal, sun) * MathF.Sign(normal.Y);
            Fill(Place(a), Place(b), Place(c), towards > Steep ? lit : towards < -Steep ? shaded : kind, (a.Y + b.Y + c.Y) / 3);
        }

        Vector2 Place(Vector3 at) => new Vector2(at.X - area.Min.X, area.Max.Z - at.Z) / step;

        void Fill(Vector2 a, Vector2 b, Vector2 c, Ground tone, float top)
        {
            float turn = Cross(b - a, c - a);
            if (turn == 0) return;
            Vector2 least = Vector2.Min(a, Vector2.Min(b, c)), most = Vector2.Max(a, Vector2.Max(b, c));
            for (int y = Math.Max(0, (int)least.Y); y <= Math.Min(height - 1, (int)most.Y); y++)
                for (int x = Math.Max(0, (int)least.X); x <= Math.Min(width - 1, (int)most.X); x++)
                {
                    var at = new Vector2(x + .5f, y + .5f);
                    int cell = y * width + x;
                    bool isOnTop = tone >= Ground.Colored ? top >= tops[cell] : ground[cell] <= tone;
                    if (isOnTop && Cross(b - a, at - a) * turn >= 0 && Cross(c - b, at - b) * turn >= 0 && Cross(a - c, at - c) * turn >= 0)
                    {
                        ground[cell] = tone;
                        if (tone >= Ground.Colored) tops[cell] = top;
                    }
                }
        }

        static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    }

    // All floor that can be reached from there.
    void Walk(Vector3 from)
    {
        var open = new Stack<int>();
        Reach(Steps(area.Max.Z - from.Z) * width + Steps(from.X - area.Min.X));
        while (open.TryPop(out int at))
        {
            if (at % width > 0) Reach(at - 1);
            if (at % width < width - 1) Reach(at + 1);
            if (at >= width) Reach(at - width);
            if (at < ground.Length - width) Reach(at + width);
        }

        void Reach(int at)
        {
            if (ground[at] != Ground.Floor) return;
            ground[at] = Ground.Walked;
            var (x, y) = (at % width, at / width);
            walked = (Math.Min(walked.Left, x), Math.Min(walked.Top, y), Math.Max(walked.Right, x), Math.Max(walked.Bottom, y));
            open.Push(at);
        }
    }

    // Where nobody gets in the middle of the level: a ship's open hold is no sea.
    void CloseHoles()
    {
        for (int y = Steps(area.Max.Z - played.Max.Z); y < Steps(area.Max.Z - played.Min.Z); y++)
            for (int x = Steps(played.Min.X - area.Min.X); x < Steps(played.Max.X - area.Min.X); x++)
                if (ground[y * width + x] < Ground.Walked) ground[y * width + x] = Ground.Wall;
    }

    // A strip of the floor along all things from the one kind to the other.
    void Edge(Ground strip, float metres, Ground from, Ground to)
    {
        int away = Math.Max(1, (int)(metres / step)), aslant = Math.Max(1, (int)(metres * .7f / step));
        ReadOnlySpan<(int Right, int Down)> sides =
            [(away, 0), (-away, 0), (0, away), (0, -away), (aslant, aslant), (-aslant, aslant), (aslant, -aslant), (-aslant, -aslant)];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                if (ground[y * width + x] is var thing && thing >= from && thing <= to)
                    foreach (var (right, down) in sides) Lay(x + right, y + down);

        void Lay(int x, int y)
        {
            if ((uint)x < (uint)width && (uint)y < (uint)height && ground[y * width + x] is Ground.Walked or Ground.Foot) ground[y * width + x] = strip;
        }
    }

    // The outermost pixels stay clear, since the picture would repeat beyond them.
    void Show()
    {
        int across = width / Fine, down = height / Fine;
        var tones = new Vector4[(int)Ground.Colored + colors.Count];
        var around = ToneOf(Ground.None);
        var night = Vector4.Lerp(around, new(dark.R, dark.G, dark.B, dark.A), Dusk);
        for (int kind = 0; kind < tones.Length; kind++) tones[kind] = ToneOf((Ground)kind);
        var pixels = new byte[across * down * 4];
        for (int y = 1; y < down - 1; y++)
            for (int x = 1; x < across - 1; x++)
            {
                Vector4 sum = default;
                float faded = FadedAt(x * Fine, y * Fine);
                for (int part = 0; part < Fine * Fine; part++)
                {
                    var kind = ground[(y * Fine + part / Fine) * width + x * Fine + part % Fine];
                    sum += kind < Ground.Walked ? Vector4.Lerp(tones[(int)kind], night, faded) : tones[(int)kind];
                }
                sum *= 255f / (Fine * Fine);
                ReadOnlySpan<byte> paint = [(byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W];
                paint.CopyTo(pixels.AsSpan((y * across + x) * 4));
            }
        var card = Object.Get<Model>()!;
        card.Material!.Texture = picture = new(across, down, pixels);
        Object.Position = area.Centre with { Y = 0 };
        Object.LocalScale = new(area.Size.X, area.Size.Z, 1);
        (ground, tops) = ([], []);
    }

    float FadedAt(int x, int y)
    {
        float aside = Math.Max(0, Math.Max(walked.Left - x, x - walked.Right)), above = Math.Max(0, Math.Max(walked.Top - y, y - walked.Bottom));
        return Math.Clamp((new Vector2(aside, above).Length() * step - Shallow) / (Fades - Shallow), 0, 1);
    }

    Vector4 ToneOf(Ground kind)
    {
        var color = kind switch
        {
            Ground.Walked => floor,
            Ground.Foot => foot,
            Ground.Rim => rim,
            Ground.Built => built,
            Ground.Cover => cover,
            Ground.Wall => wall,
            >= Ground.Colored => colors[kind - Ground.Colored],
            _ => beyond,
        };
        return new(color.R, color.G, color.B, color.A);
    }

    protected override void Destroyed() => picture.Destroy();
}
