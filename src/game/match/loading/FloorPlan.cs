using System.Numerics;

namespace Game;

// The ground of the minimap: the level as it looks from above, and over that, on the card of this object, where soldiers can walk, lined against
// walls and drops. So a place keeps its colours and its landmarks.
[Needs(typeof(Model))]
public sealed class FloorPlan : Component
{
    const int Pixels = 512;                 // along the longer side
    const int Fine = 2;                     // looked at for each pixel along a side, so that edges are smooth
    const float Knee = .4f, Head = 1.8f;    // what ends below the one is walked over, what begins above the other is walked under
    const float Deep = -1;                  // metres: what lies lower is seen from the edge only
    const float Line = .35f;                // metres wide
    const float Outskirts = 14;             // metres from any way point: nobody gets there
    const float Cut = 6;                    // metres: halls lose their roofs, huts keep them
    const int Looks = 3;                    // frames in which the level is drawn

    enum Ground : byte { None, Floor, Walked, Cover, Wall }

    [Stored] public Color floor, cover, wall, line, beyond;
    [Stored] public Camera view;
    [Stored] public Model sight;            // what the camera has seen

    Texture? picture;
    List<Scenery> sceneries = [];
    int looks;
    Bounds area = Bounds.Empty;
    float step;         // metres
    int width, height;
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
        foreach (var thing in standing) Mark(thing, thing.Bounds.Max.Y < Head ? Ground.Cover : Ground.Wall);
        foreach (var point in points) Walk(point.Object.Position);
        Show();
    }

    static bool IsInTheWay(Collider collider) => collider.Bounds is { Max.Y: > Knee, Min.Y: < Head };

    void Measure(List<Collider> things, List<WayPoint> points)
    {
        if (points.Count == 0) foreach (var thing in things) area = area.Join(thing.Bounds);
        foreach (var point in points) area = area.Join(Bounds.Around(point.Object.Position, new(2 * Outskirts)));
        step = Math.Max(area.Size.X, area.Size.Z) / (Pixels * Fine);
        (width, height) = ((int)(area.Size.X / step) / Fine * Fine, (int)(area.Size.Z / step) / Fine * Fine);
        ground = new Ground[width * height];
    }

    // North is up.
    void Mark(Collider collider, Ground kind)
    {
        var box = collider.Bounds;
        int left = Math.Max(0, Steps(box.Min.X - area.Min.X)), right = Math.Min(width - 1, Steps(box.Max.X - area.Min.X));
        int top = Math.Max(0, Steps(area.Max.Z - box.Max.Z)), bottom = Math.Min(height - 1, Steps(area.Max.Z - box.Min.Z));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
                if (Covers(collider, new(area.Min.X + (x + .5f) * step, box.Centre.Y, area.Max.Z - (y + .5f) * step)))
                    ground[y * width + x] = kind;
    }

    int Steps(float metres) => (int)(metres / step);

    // A box may stand askew; of anything else the room around it counts.
    bool Covers(Collider collider, Vector3 point)
    {
        if (collider is not BoxCollider box) return true;
        var outside = Vector3.Abs(box.Object.ToLocal(point) - box.Centre) - Vector3.Abs(box.Size) / 2;
        return Math.Max(outside.X, Math.Max(outside.Y, outside.Z)) <= step / 2;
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
            open.Push(at);
        }
    }

    // The outermost pixels stay clear, since the picture would repeat beyond them.
    void Show()
    {
        int across = width / Fine, down = height / Fine;
        var pixels = new byte[across * down * 4];
        for (int y = 1; y < down - 1; y++)
            for (int x = 1; x < across - 1; x++)
            {
                Vector4 sum = default;
                for (int part = 0; part < Fine * Fine; part++) sum += ColorOf(x * Fine + part % Fine, y * Fine + part / Fine);
                sum *= 255f / (Fine * Fine);
                ReadOnlySpan<byte> paint = [(byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W];
                paint.CopyTo(pixels.AsSpan((y * across + x) * 4));
            }
        var card = Object.Get<Model>()!;
        card.Material!.Texture = picture = new(across, down, pixels);
        Object.Position = area.Centre with { Y = 0 };
        Object.LocalScale = new(area.Size.X, area.Size.Z, 1);
        ground = [];
        view.Object.Position = area.Centre with { Y = Cut };
        view.OrthographicSize = area.Size.Z / 2;
        view.Target = sight.Material!.Texture = new(across, down);
        sceneries = Scene.All<Scenery>();
    }

    // Once the light is there: a picture of the level costs as much as a frame.
    protected override void Tick()
    {
        if (looks > Looks || !sceneries.TrueForAll(static scenery => scenery.Done)) return;
        view.Enabled = ++looks <= Looks;
    }

    Vector4 ColorOf(int x, int y)
    {
        var kind = ground[y * width + x];
        var color = kind switch
        {
            Ground.Walked => floor,
            Ground.Cover when !IsBeside(Ground.None, x, y) => cover,
            Ground.Cover => line,           // a rail at the edge
            _ when IsBeside(Ground.Walked, x, y) => line,
            Ground.Wall => wall,
            _ => beyond,
        };
        return new(color.R, color.G, color.B, color.A);
    }

    bool IsBeside(Ground kind, int x, int y)
    {
        int reach = Steps(Line), askew = Steps(Line * .7f);
        return Is(x - reach, y) || Is(x + reach, y) || Is(x, y - reach) || Is(x, y + reach)
            || Is(x - askew, y - askew) || Is(x + askew, y - askew) || Is(x - askew, y + askew) || Is(x + askew, y + askew);

        bool Is(int x, int y) => x >= 0 && y >= 0 && x < width && y < height && ground[y * width + x] == kind;
    }

    protected override void Destroyed()
    {
        picture.Destroy();
        view.Target.Destroy();
    }
}
