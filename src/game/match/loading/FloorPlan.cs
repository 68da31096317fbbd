using System.Numerics;

namespace Game;

// The ground of the minimap: paints the level's floors and what stands on them, as its colliders tell, on the card of its object.
[Needs(typeof(Model))]
public sealed class FloorPlan : Component
{
    const int Pixels = 384;                 // along the longer side
    const float Knee = .4f, Head = 1.8f;    // what ends below the one is walked over, what begins above the other is walked under
    const float Margin = 2;

    [Stored] public Color floor, cover, wall;

    Texture? picture;
    Bounds area = Bounds.Empty;
    float metresAPixel;
    int width, height;
    byte[] pixels = [];

    protected override void Created()
    {
        var solids = Scene.All<Collider>().FindAll(collider => !collider.Trigger
            && (GameRayCheckLayer.GroundLayerMask >> collider.Object.Layer & 1) != 0);
        var standing = solids.FindAll(IsInTheWay);
        if (standing.Count == 0) return;
        standing.Sort((a, b) => a.Bounds.Max.Y.CompareTo(b.Bounds.Max.Y));
        Measure(standing);
        foreach (var ground in solids.FindAll(collider => collider.Bounds.Max.Y <= Knee)) Paint(ground, floor);
        foreach (var thing in standing) Paint(thing, thing.Bounds.Max.Y < Head ? cover : wall);
        Show();
    }

    static bool IsInTheWay(Collider collider) => collider.Bounds is { Max.Y: > Knee, Min.Y: < Head };

    void Measure(List<Collider> things)
    {
        foreach (var thing in things) area = area.Join(thing.Bounds.Grow(Margin));
        metresAPixel = Math.Max(area.Size.X, area.Size.Z) / Pixels;
        (width, height) = ((int)(area.Size.X / metresAPixel), (int)(area.Size.Z / metresAPixel));
        pixels = new byte[width * height * 4];
    }

    // North is up. The outermost pixels stay clear, since the picture would repeat beyond them.
    void Paint(Collider collider, Color color)
    {
        var box = collider.Bounds;
        int left = Math.Max(1, Steps(box.Min.X - area.Min.X)), right = Math.Min(width - 2, Steps(box.Max.X - area.Min.X));
        int top = Math.Max(1, Steps(area.Max.Z - box.Max.Z)), bottom = Math.Min(height - 2, Steps(area.Max.Z - box.Min.Z));
        ReadOnlySpan<byte> paint = [(byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255];
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
                if (Covers(collider, new(area.Min.X + (x + .5f) * metresAPixel, box.Centre.Y, area.Max.Z - (y + .5f) * metresAPixel)))
                    paint.CopyTo(pixels.AsSpan((y * width + x) * 4));

        int Steps(float metres) => (int)(metres / metresAPixel);
    }

    // A box may stand askew; of anything else the room around it counts.
    bool Covers(Collider collider, Vector3 point)
    {
        if (collider is not BoxCollider box) return true;
        var outside = Vector3.Abs(box.Object.ToLocal(point) - box.Centre) - Vector3.Abs(box.Size) / 2;
        return Math.Max(outside.X, Math.Max(outside.Y, outside.Z)) <= metresAPixel / 2;
    }

    void Show()
    {
        var card = Object.Get<Model>()!;
        card.Material!.Texture = picture = new(width, height, pixels);
        Object.Position = area.Centre with { Y = 0 };
        Object.LocalScale = new(area.Size.X, area.Size.Z, 1);
    }

    protected override void Destroyed() => picture.Destroy();
}
