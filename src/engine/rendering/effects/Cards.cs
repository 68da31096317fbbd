using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Flat pictures in space, gathered anew for every picture of a camera. First comes what lies on the ground; then those with textures of
/// their own, in the order of their render queue; then the soft shapes of effects: those that hide what is behind them, the farthest one
/// first, and last those that only add light.
/// </summary>
sealed class Cards
{
    public const int Most = 4096;
    const float Thinnest = .02f, Thickest = 1;      // metres that a soft shape counts as deep
    // In their own radii from the eye; a glare around the eye keeps a part of its light.
    const float NearestPuff = 1.1f, PuffFade = .5f, NearestCloud = 1.8f, CloudFade = 2.2f, NearestBurst = .5f, BurstFade = 1.2f,
        NearestChip = 18, NearestTail = 20, LeastGlow = .2f;
    const float WidestChip = .01f, WidestStreak = .004f, WidestComet = .008f;       // of their distance: what flies beside the player stays a splinter
    const float Lump = .06f;                            // metres from which on a splinter is a lump, and may look like one
    const float MostFrontal = .35f, LeastFrontal = .1f;
    const float SunLight = 1.8f;                        // how much more of a cloud's light comes from the sun than from above
    const float Night = .7f, BySky = 1.6f, BySun = .2f, SunDyes = .2f;         // smoke does not shine at night, and is as warm or cold as its light
    const float VeilLight = .32f;                       // how much brighter thin smoke is on its light side than in its middle
    const float OwnLight = .35f;                        // how much the side of a part counts in a large cloud, beside that of the whole
    const float FlameEdge = 5;
    internal const float CloudEdge = 18, SmokeEdge = 12, ShadeEdge = 5;      // fire has a drawn rim, smoke a soft one, and its shade on the ground a softer one
    const float WornEdge = 1.5f;                        // a heart is flatter than a rim: without that it would blur as it wears away
    const float UnderAll = -1e5f;
    const float Standing = .001f;                       // below 0 for all that stands on the floor: see card.frag
    const float FlameStays = 3;         // near the eye they grow slim before they turn to glass: a pale flame would be a ghost
    const float CloudGone = .45f, CloudStays = 5;       // a cloud goes while it still has its drawn edge: worn to its heart it would be a blurred egg
    const float NearestComet = 2.5f, CometFade = 2;     // metres: closer by, one would cross the whole picture as a needle
    const float ReachLine = .965f, ReachBreadth = .17f, ThinnestReach = .1f, BroadestReach = .9f, Large = 2;     // of its radius; metres
    const float LineBright = 1.25f, InnerCover = .45f;
    // What drifts about is not to hang before the player himself: metres, and shares of its distance.
    const float OutOfSight = 2.6f, WholeFrom = 5.5f, SmallPuff = 18;
    static readonly Vector3 lineLight = new(.12f, .17f, .1f);
    const int FewestPieces = 6;
    const float SignsApart = 5.2f;      // breadths of the ring: see Reaches
    public static readonly int Kinds = Enum.GetValues<CardShape>().Length;

    readonly CardVertex[] hiding = new CardVertex[Most * 6], shining = new CardVertex[Most * 6];
    readonly float[] nearness = new float[Most];
    readonly int[] order = new int[Most];
    int hidingCount, shiningCount;

    /// What can hide somebody: from which cover on, and the share of its radius that does.
    const float ThinSmoke = .25f, SmokeHides = .6f;
    readonly List<(Vector3 Middle, float Radius, float Cover)> smoke = [];

    CardVertex[] textured = new CardVertex[256 * 6];
    readonly List<Run> runs = [];
    int texturedCount;

    Vector3 eye, right, up, forward, skyward;
    Vector3 daylight;

    /// How far aside the shade of something falls for each metre that it is above the floor.
    public Vector3 Shade { get; private set; }
    const float LongestShade = 1.1f;
    CameraView view;

    /// The height of the floor towards which round cards thin out; far below for those that do not.
    public float Floor = NoFloor;
    public const float NoFloor = -1e6f;

    /// The wall towards which the next round cards thin out.
    public Plane? Wall;
    const float WallFade = .45f;        // of a card's radius

    /// The scenery's pieces that the camera leaves out: see Camera.LeavesOutCut.
    public readonly List<int> LeftOut = [];

    /// The large cloud that the next ones are parts of, and how far it goes; 0 for none. It is lit as one mass: each part lit for itself would show as a ball.
    public (Vector3 Middle, float Reach) Mass;

    /// Where the fire is hottest that the next blazes belong to: all of them together are one ball with one crust.
    public Vector3 Heart;
    internal const float FarthestFire = 2;      // of their mass's reach: see card.frag
    // Of a card's radius, but no more than so many metres.
    const float FloorFade = .4f, LongestFade = .8f, LongestCloudFade = .32f, FlameFade = .22f;

    /// Corners that share a texture; none is the picture of soft shapes. What meets is a shell, which glows along all that it cuts.
    public readonly record struct Run(Texture? Texture, int From, int Count, int Queue, bool Soft = false, bool Meets = false);

    public void Begin(in CameraView view)
    {
        smoke.Clear();
        hidingCount = shiningCount = texturedCount = 0;
        runs.Clear();
        LeftOut.Clear();
        this.view = view;
        eye = view.Eye;
        right = Vector3.Transform(Vector3.UnitX, view.Rotation);
        up = Vector3.Transform(Vector3.UnitY, view.Rotation);
        forward = view.Forward;
        var air = Atmosphere.Current;
        var sun = air == null ? Vector3.UnitY : Vector3.Normalize(air.ToSun);
        skyward = Vector3.Normalize(Vector3.UnitY + sun * SunLight);
        Shade = new Vector3(-sun.X, 0, -sun.Z) * MathF.Min(1 / MathF.Max(sun.Y, .01f), LongestShade / MathF.Max(new Vector2(sun.X, sun.Z).Length(), .01f));
        // Smoke with the sun right behind the eye would have no dark side, and one before it no light one: either would be a flat patch.
        float away = Vector3.Dot(skyward, forward);
        skyward = Vector3.Normalize(skyward + forward * (Math.Clamp(away, -MostFrontal, -LeastFrontal) - away));
        daylight = Vector3.One;
        if (air == null) return;
        var hue = new Vector3(air.Sun.R, air.Sun.G, air.Sun.B) / MathF.Max(air.Sun.G, .01f);
        daylight = Vector3.Lerp(Vector3.One, hue, SunDyes) * Math.Clamp(air.SkyLow.G * BySky + air.SunStrength * BySun, Night, 1);
    }

    /// Of a point that repeats every so many metres in all directions, the one that is nearest to the eye.
    public Vector3 NearestRepeat(Vector3 point, float period) => point - Vector3.Round((point - eye) / period) * period;

    public Vector3 Eye => eye;

    public bool Sees(in Bounds box) => view.Sees(box);

    /// 1 for what the picture shows, 0 from a little beyond its edge on.
    public float InPicture(Vector3 point)
    {
        const float Within = .9f, Beyond = 1.03f;
        var seen = Vector4.Transform(new Vector4(point, 1), view.Clip);
        return seen.W <= 0 ? 0 : Math.Clamp((Beyond - MathF.Max(MathF.Abs(seen.X), MathF.Abs(seen.Y)) / seen.W) / (Beyond - Within), 0, 1);
    }

    public bool IsAtTheLens(Vector3 point) => Vector3.DistanceSquared(point, eye) < 6;

    /// 1 up to the first distance from the eye, 0 from the second on.
    public float Nearness(Vector3 point, float from, float to) => Math.Clamp((to - Vector3.Distance(point, eye)) / (to - from), 0, 1);

    // ---- soft shapes ----

    /// A card around a point, turned by an angle. The colour is what it adds; `cover` 1 hides what is behind. Clouds and flames wear away to their
    /// hearts as `worn` goes to 1. `lean` draws the upper edge aside and leaves the foot where it is.
    public void Round(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover = 0, float turn = 0, bool mirrored = false,
        float worn = 0, bool screens = false, float height = 1, float lean = 0)
    {
        // A puff thins out before it fills the picture: the eye would see it as a sheet, and each costs as much as the whole sky.
        // A splinter shrinks before it is as large as a boulder.
        float ahead = Vector3.Dot(at - eye, forward), left = 1;
        if (shape == CardShape.Puff || IsCloud(shape) && screens) left = Math.Clamp((ahead / radius - NearestPuff) / PuffFade, 0, 1);
        else if (WearsAway(shape)) left = Math.Clamp((ahead / radius - NearestCloud) / CloudFade, 0, 1);
        else if (shape == CardShape.Dot) left = Math.Clamp(ahead / radius, LeastGlow, 1);       // a glare all around the eye would blind it
        else if (shape is CardShape.Burst or CardShape.Flare) left = Math.Clamp((ahead / radius - NearestBurst) / BurstFade, 0, 1);
        if (WearsAway(shape)) worn = MathF.Max(worn, 1 - left);       // no outline is left of what one looks through
        if (Drifts(shape) && !screens) left *= BeforePlayer(ahead, radius);
        if (IsFlame(shape)) left = MathF.Min(1, left * FlameStays);
        else if (IsCloud(shape) && !screens) left = Math.Clamp((left - CloudGone) * CloudStays, 0, 1);
        if (shape == CardShape.Chip)        // it is never glass
            radius = MathF.Min(radius, ahead * WidestChip * MathF.Max(1, radius / Lump)) * Math.Clamp((ahead / radius - NearestChip) / NearestChip, 0, 1);
        if (IsCloud(shape) && cover * left > ThinSmoke) smoke.Add((at, radius * SmokeHides, cover * left));
        var (s, c) = MathF.SinCos(turn);
        var aside = right * (lean * radius);
        Add(at + aside, (right * c + up * s) * (mirrored ? -radius : radius), (up * c - right * s) * (radius * height) + aside, radius * .7f,
            shape, colour * left, cover * left, FadeToFloor(shape, radius), worn);
    }

    static bool Drifts(CardShape shape) => shape is CardShape.Billow or CardShape.Dust or CardShape.Puff;

    /// 0 where it would cover the player and his sights, 1 beyond him. What is small there is his own, such as smoke from his muzzle.
    static float BeforePlayer(float ahead, float radius)
    {
        float gone = MathF.Min(OutOfSight, radius * SmallPuff);
        return Math.Clamp((ahead - gone) / (WholeFrom - OutOfSight), 0, 1);
    }

    /// How much of a figure the smoke before it hides: of its head, its middle and its legs.
    public float HowClouded(in Bounds figure)
    {
        if (smoke.Count == 0) return 0;
        var (middle, third) = (figure.Centre, new Vector3(0, figure.Size.Y / 3, 0));
        return (Clouded(middle + third) + Clouded(middle) + Clouded(middle - third)) / 3;
    }

    float Clouded(Vector3 point)
    {
        float away = Vector3.Distance(point, eye), seen = 1;
        var way = (point - eye) / MathF.Max(away, .01f);
        foreach (var (middle, radius, cover) in smoke)
        {
            float along = Vector3.Dot(middle - eye, way);
            if (along > 0 && along < away && Vector3.DistanceSquared(middle, eye + way * along) < radius * radius) seen *= 1 - cover;
        }
        return 1 - seen;
    }

    /// The halo of a lamp. It stands among the cards that hide: smoke before it dims it.
    public void Halo(Vector3 at, float radius, Vector3 colour)
    {
        float left = Math.Clamp(Vector3.Dot(at - eye, forward) / radius, LeastGlow, 1);
        Add(at, right * radius, up * radius, radius * .7f, CardShape.Dot, colour * left, 0, isInOrder: true);
    }

    /// Metres over which a shape thins out above the floor. A flame stands on it: its foot is where it is brightest.
    static float FadeToFloor(CardShape shape, float radius) => IsFlame(shape) ? radius * FlameFade
        : MathF.Min(radius * FloorFade, IsCloud(shape) ? LongestCloudFade : LongestFade);

    /// The same, lying level: what tells how far something reaches.
    public void Level(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover = 0, float turn = 0, float wall = 0)
    {
        if (IsReach(shape))
        {
            Encircle(at, radius, shape, colour, cover, turn, wall);
            return;
        }
        var (s, c) = MathF.SinCos(turn);
        Add(at, new Vector3(c, 0, s) * radius, new Vector3(-s, 0, c) * radius, Thinnest, shape, colour, cover, isGround: true);
    }

    /// A card that lies on a wall or a floor, in the outline of a patch there: its middle, and the corners around it.
    public void Against(ReadOnlySpan<Vector3> patch, Vector3 normal, float radius, CardShape shape, Vector3 colour, float cover, float turn)
    {
        var (level, up) = SurfacePatch.Across(normal);
        var (s, c) = MathF.SinCos(turn);
        Vector3 middle = patch[0], x = (level * c + up * s) / radius, y = (up * c - level * s) / radius;
        var (u0, u1) = Across(shape);
        uint ink = Pack(colour, cover);
        for (int i = 1; i < patch.Length && hidingCount < Most; i += 2)
        {
            int at = hidingCount * 6;
            Quad(hiding, at, middle, patch[i], patch[i + 1], patch[i + 2 < patch.Length ? i + 2 : 1], ink, default, Thinnest);
            foreach (ref var corner in hiding.AsSpan(at, 6)) corner = corner with { Uv = Place(corner.Position - middle) };
            Lay();
        }

        Vector2 Place(Vector3 off) => new(float.Lerp(u0, u1, .5f + .5f * Math.Clamp(Vector3.Dot(off, x), -1, 1)), .5f + .5f * Vector3.Dot(off, y));
    }

    /// A ring, piece by piece: one card for all of it would blur its line. It glows inwards, or upwards as a wall so many metres high.
    void Encircle(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover, float turn, float wall)
    {
        float breadth = wall > 0 ? wall : Math.Clamp(radius * ReachBreadth, ThinnestReach, BroadestReach);
        float outer = radius * ReachLine + (wall > 0 ? 0 : breadth * Reaches.Line), inner = wall > 0 ? outer : outer - breadth;
        var rise = new Vector3(0, wall, 0);
        int parts = radius > Large ? 8 : 4;         // of each sign: else the ring's corners would show
        int pieces = Math.Max(FewestPieces, (int)(MathF.Tau * radius / breadth / SignsApart)) * parts;
        var (u0, u1) = Across(shape);
        float part = (u1 - u0) / parts;
        // The line is brighter, as what glows is, and hides the ground a little; inwards there is only light in the ring's own colour.
        uint ink = Pack(colour, cover * InnerCover), line = Pack(colour * LineBright + lineLight * cover, cover);
        var from = Way(0);
        for (int i = 1; i <= pieces && hidingCount < Most; i++)
        {
            var to = Way(i);
            Border(at + from * outer, at + to * outer, at + to * inner + rise, at + from * inner + rise, line, ink,
                u0 + (i - 1) % parts * part, u0 + ((i - 1) % parts + 1) * part);
            from = to;
        }

        Vector3 Way(int piece)
        {
            var (s, c) = MathF.SinCos(turn + piece * MathF.Tau / pieces);
            return new(c, 0, s);
        }
    }

    void Border(Vector3 a, Vector3 b, Vector3 beyondB, Vector3 beyondA, uint line, uint glow, float from, float to)
    {
        int at = hidingCount * 6;
        Quad(hiding, at, a, b, beyondB, beyondA, glow, new(from, 0, to, 1), Thinnest);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3]) hiding[at + corner] = hiding[at + corner] with { Color = line };
        Lay();
    }

    /// A piece of a band of light: bright along its line, and fainter as far as `breadth`. At its two ends it covers more or less.
    public void Fence(Vector3 a, Vector3 b, Vector3 breadth, Vector3 colour, float coverA, float coverB)
    {
        if (hidingCount == Most || coverA <= 0 && coverB <= 0) return;
        var (u0, u1) = Across(CardShape.Reach);
        float thin = (u1 - u0) / 8;         // its sign is in the middle
        int at = hidingCount * 6;
        Border(a, b, b + breadth, a + breadth, Pack(colour * coverA, coverA), Pack(colour * coverA, coverA * InnerCover), u0, u0 + thin);
        hiding[at + 1] = hiding[at + 1] with { Color = Pack(colour * coverB, coverB) };
        foreach (int corner in (ReadOnlySpan<int>)[2, 4]) hiding[at + corner] = hiding[at + corner] with { Color = Pack(colour * coverB, coverB * InnerCover) };
    }

    /// What lies on the ground comes before all else, in its own order.
    void Lay()
    {
        nearness[hidingCount] = UnderAll + hidingCount;
        order[hidingCount] = hidingCount;
        hidingCount++;
    }

    public static bool IsReach(CardShape shape) => shape >= CardShape.Reach;

    /// A card stretched between two points: tracers, sparks, beams. It faces the camera unless it lies level. What belongs to the ground is hidden by smoke.
    public void Stretched(Vector3 a, Vector3 b, float width, CardShape shape, Vector3 colour, float cover = 0, bool isLevel = false, bool isGround = false)
    {
        Vector3 middle = (a + b) / 2, along = (b - a) / 2;
        if (shape == CardShape.Streak) width = MathF.Min(width, MathF.Max(0, Vector3.Dot(middle - eye, forward)) * WidestStreak);
        float left = shape is CardShape.Wake or CardShape.Comet ? Math.Clamp(Vector3.Dot(middle - eye, forward) / width / NearestTail - 1, 0, 1) : 1;
        Add(middle, along, Vectors.Normalise(Vector3.Cross(along, isLevel ? Vector3.UnitY : middle - eye)) * width,
            shape is CardShape.Bolt or CardShape.Arc ? Thinnest : width, shape, colour * left, cover * left, isGround: isGround);
    }

    /// The same along a curve, from its end to its head.
    public void Bent(ReadOnlySpan<Vector3> way, float width, CardShape shape, Vector3 colour, float cover)
    {
        float ahead = MathF.Min(Vector3.Dot(way[^1] - eye, forward), Vector3.Dot(way[0] - eye, forward));
        float left = Math.Clamp(MathF.Min(ahead / width / NearestTail - 1, (ahead - NearestComet) / CometFade), 0, 1);
        if (left <= 0) return;
        if (shape == CardShape.Comet) width = MathF.Min(width, ahead * WidestComet);
        uint shade = Pack(colour * left, cover * left);
        var (u0, u1) = Across(shape);
        var before = Aside(0, way);
        for (int i = 1; i < way.Length && hidingCount < Most; i++)
        {
            var next = Aside(i, way);
            float from = float.Lerp(u0, u1, (i - 1f) / (way.Length - 1)), to = float.Lerp(u0, u1, i / (way.Length - 1f));
            Quad(hiding, hidingCount * 6, way[i - 1] - before, way[i] - next, way[i] + next, way[i - 1] + before, shade, new(from, 0, to, 1), width);
            nearness[hidingCount] = -Vector3.Dot(way[i] - eye, forward);
            order[hidingCount] = hidingCount;
            hidingCount++;
            before = next;
        }

        Vector3 Aside(int i, ReadOnlySpan<Vector3> way)
        {
            var along = way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)];
            return Vectors.Normalise(Vector3.Cross(along, way[i] - eye)) * width;
        }
    }

    /// A cone of light in the air, which fades on its way.
    public void Shaft(Vector3 from, Vector3 to, float widthFrom, float widthTo, Vector3 colour)
    {
        const int parts = 3;
        var side = Vectors.Normalise(Vector3.Cross(to - from, (from + to) / 2 - eye)) / 2;
        for (int i = 0; i < parts; i++)
        {
            float near = (float)i / parts, far = (i + 1f) / parts;
            Vector3 a = Vector3.Lerp(from, to, near), b = Vector3.Lerp(from, to, far);
            // In halves: over its whole breadth the bright middle would bend at the seam of the two triangles.
            Half(a, b, side * float.Lerp(widthFrom, widthTo, near), side * float.Lerp(widthFrom, widthTo, far), near, far);
            Half(a, b, side * -float.Lerp(widthFrom, widthTo, near), side * -float.Lerp(widthFrom, widthTo, far), near, far);
        }

        void Half(Vector3 a, Vector3 b, Vector3 asideA, Vector3 asideB, float near, float far)
        {
            if (shiningCount == Most) return;
            var (u0, u1) = Across(CardShape.Beam);
            int at = shiningCount++ * 6;
            Quad(shining, at, a, b, b + asideB, a + asideA, Pack(colour * (1 - near), 0), new(u0, .5f, u1, 1), Thickest);
            uint end = Pack(colour * (1 - far), 0);
            foreach (int corner in (ReadOnlySpan<int>)[1, 2, 4]) shining[at + corner] = shining[at + corner] with { Color = end };
        }
    }

    void Add(Vector3 middle, Vector3 x, Vector3 y, float depth, CardShape shape, Vector3 colour, float cover,
        float fade = 0, float worn = 0, bool isGround = false, bool isInOrder = false)
    {
        bool hides = cover > 0 || isGround || isInOrder, isBlaze = shape == CardShape.Blaze, isVeil = shape == CardShape.Puff && hides;
        int n = hides ? hidingCount : shiningCount;
        if (n == Most || (colour == default && cover <= 0)) return;
        if (isVeil || IsCloud(shape) && !isBlaze) colour *= daylight;
        var (u0, u1) = Across(shape);
        Quad(hides ? hiding : shining, n * 6, middle - x - y, middle + x - y, middle + x + y, middle - x + y,
            Pack(colour, cover), new(u0, 0, u1, 1), Math.Clamp(depth, Thinnest, Thickest));
        var corners = (hides ? hiding : shining).AsSpan(n * 6, 6);
        if (isVeil || IsCloud(shape)) Light(corners, middle, x, y);
        if (isVeil)         // it has no tones
            foreach (ref var corner in corners) corner = corner with { Color = Pack(colour * (1 + VeilLight * corner.Light), cover) };
        if (fade > 0 && Floor > NoFloor) Ground(corners, fade);
        if (fade > 0 && Wall is { } wall) Part(corners, wall, x.Length());
        if (WearsAway(shape))
        {
            float edge = IsFlame(shape) ? FlameEdge * (1 + WornEdge * worn) : isGround ? ShadeEdge : isBlaze ? CloudEdge : SmokeEdge;
            foreach (ref var corner in corners) corner = corner with { Edge = edge, Worn = IsFlame(shape) ? -edge * worn - Standing : edge * worn };
            if (isBlaze) Burn(corners, colour, cover);
        }
        if (!hides) { shiningCount++; return; }
        if (isGround) { Lay(); return; }
        nearness[n] = -Vector3.Dot(middle - eye, forward);
        order[n] = n;
        hidingCount++;
    }

    public static bool IsCloud(CardShape shape) => shape is CardShape.Billow or CardShape.Blaze or CardShape.Dust;
    public static bool IsFlame(CardShape shape) => shape is CardShape.Flame or CardShape.Tongue or CardShape.Lick;

    /// Its opacity tells how thick it is.
    public static bool WearsAway(CardShape shape) => IsCloud(shape) || IsFlame(shape);

    /// One side of smoke lies towards the sky and the sun, the other in the shade.
    void Light(Span<CardVertex> corners, Vector3 middle, Vector3 x, Vector3 y)
    {
        float half = x.Length();
        uint sun = Byte(Facing(x)) | Byte(Facing(y)) << 8 | Byte(Facing(-forward)) << 16;
        bool isPart = Mass.Reach > 0;
        foreach (ref var corner in corners)
        {
            float own = Vector3.Dot(corner.Position - middle, skyward) / half;
            float light = isPart ? own * OwnLight + Math.Clamp(Vector3.Dot(corner.Position - Mass.Middle, skyward) / Mass.Reach, -1, 1) : own;
            corner = corner with { Light = light, Sun = sun };
        }

        float Facing(Vector3 way) => .5f + .5f * Vector3.Dot(Vector3.Normalize(way), skyward);
    }

    /// A blaze is hottest towards the heart of the whole fire, and burns out from its rim inwards. Its corners tell where they are as seen
    /// from there, so that the heart is round and in one piece, whatever it is drawn on; its edge tells its heat, its colour how light its smoke is.
    void Burn(Span<CardVertex> corners, Vector3 colour, float cover)
    {
        foreach (ref var corner in corners)
        {
            var off = (corner.Position - Heart) / (Mass.Reach * FarthestFire);
            var place = new Vector3(.5f + .5f * Vector3.Dot(off, right), colour.Y * daylight.Y, .5f + .5f * Vector3.Dot(off, up));
            corner = corner with { Color = Pack(place, cover), Edge = -CloudEdge - Math.Clamp(colour.X, -1, 1) };
        }
    }

    void Ground(Span<CardVertex> corners, float fade)
    {
        foreach (ref var corner in corners) corner = corner with { Rise = (corner.Position.Y - Floor) / fade };
    }

    /// A wall behind a card does not cut it, only one that it runs into.
    void Part(Span<CardVertex> corners, Plane wall, float radius)
    {
        float facing = Vector3.Dot(wall.Normal, forward), fade = radius * WallFade * MathF.Sqrt(MathF.Max(.01f, 1 - facing * facing));
        foreach (ref var corner in corners) corner = corner with { Clear = Plane.DotCoordinate(wall, corner.Position) / fade };
    }

    static (float From, float To) Across(CardShape shape)
    {
        float texel = 1f / 128 / Kinds;
        return ((int)shape / (float)Kinds + texel, ((int)shape + 1) / (float)Kinds - texel);
    }

    static void Quad(CardVertex[] to, int i, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint colour, Vector4 uv, float depth = 0)
    {
        to[i] = to[i + 3] = new(a, colour, new(uv.X, uv.Y), depth);
        to[i + 1] = new(b, colour, new(uv.Z, uv.Y), depth);
        to[i + 2] = to[i + 4] = new(c, colour, new(uv.Z, uv.W), depth);
        to[i + 5] = new(d, colour, new(uv.X, uv.W), depth);
    }

    /// Green first: see lit.frag.
    static uint Pack(Vector3 colour, float cover) => Byte(colour.Y) | Byte(colour.X) << 8 | Byte(colour.Z) << 16 | Byte(cover) << 24;
    static uint Byte(float v) => (uint)Math.Clamp(v * 255, 0, 255);

    // ---- things with a material ----

    uint ink;
    float clear;
    Vector4 place;      // offset and tiling of the texture

    /// The material of the bands and faces that follow.
    public void Use(Material material)
    {
        var colour = material.Color;
        var texture = material.Texture;
        ink = Pack(new Vector3(colour.R, colour.G, colour.B) * colour.A, material.Shader!.Blending == Blending.Add ? 0 : colour.A);
        Vector2 offset = material.GetOffset("_MainTex"), tiling = material.GetTiling("_MainTex");
        clear = material.GetFloat("_Clear");
        place = texture == null ? default : new(offset, tiling.X, tiling.Y);
        runs.Add(new(texture, texturedCount, 0, material.RenderQueue, Meets: clear > 0));
    }

    /// A stretch of a band that turns to the camera or lies level, from one share of the whole band to another.
    public void Band(Vector3 a, Vector3 b, float widthA, float widthB, float from, float to, bool isLevel = false)
    {
        var side = Vectors.Normalise(Vector3.Cross(b - a, isLevel ? Vector3.UnitY : (a + b) / 2 - eye)) / 2;
        Vector4 uv;
        if (runs[^1].Texture == null) { var (u0, u1) = Across(CardShape.Beam); uv = new(u0, 0, u1, 1); }
        else uv = new(from * place.Z + place.X, place.Y, to * place.Z + place.X, place.W + place.Y);
        Room(6);
        Quad(textured, texturedCount, a - side * widthA, b - side * widthB, b + side * widthB, a + side * widthA, ink, uv);
        Count(6);
    }

    /// A band whose pieces share their corners, so that a curve has no kinks; as wide at each point as is said there. If it fades, it does so towards its beginning.
    public void Curve(ReadOnlySpan<Vector3> way, ReadOnlySpan<float> widths, bool fades = false)
    {
        var (u0, u1) = Across(CardShape.Beam);
        Room(6 * way.Length);
        var before = Aside(0, way, widths);
        for (int i = 1; i < way.Length; i++)
        {
            var next = Aside(i, way, widths);
            Quad(textured, texturedCount, way[i - 1] - before, way[i] - next, way[i] + next, way[i - 1] + before, ink, new(u0, 0, u1, 1));
            if (fades)
                for (int k = 0; k < 6; k++)
                {
                    float along = (k is 1 or 2 or 4 ? i : i - 1) / (way.Length - 1f);
                    textured[texturedCount + k] = textured[texturedCount + k] with { Color = Thinned(ink, along * along) };
                }
            Count(6);
            before = next;
        }

        Vector3 Aside(int i, ReadOnlySpan<Vector3> way, ReadOnlySpan<float> widths) =>
            Vectors.Normalise(Vector3.Cross(way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)], way[i] - eye)) * (widths[i] / 2);
    }

    /// The beginning of the last band.
    public void Darken()
    {
        foreach (int corner in (ReadOnlySpan<int>)[6, 3, 1]) textured[texturedCount - corner] = textured[texturedCount - corner] with { Color = 0 };
    }

    /// A whole mesh without light, in its material's texture.
    public void Flat(Mesh mesh, in Matrix4x4 at)
    {
        Room(mesh.Indices.Length);
        for (int i = 0; i < mesh.Indices.Length; i++)
        {
            ref var v = ref mesh.Vertices[mesh.Indices[i]];
            var uv = runs[^1].Texture == null ? new Vector2((Across(CardShape.Plain).From + Across(CardShape.Plain).To) / 2, .5f)
                : v.Uv * new Vector2(place.Z, place.W) + new Vector2(place.X, place.Y);
            var corner = Vector3.Transform(v.Position, at);
            textured[texturedCount + i] = new(corner, clear > 0 ? Shell(corner, Vector3.TransformNormal(v.Normal, at)) : ink, uv);
        }
        Count(mesh.Indices.Length);
    }

    /// The colour of a shell where it faces so.
    uint Shell(Vector3 corner, Vector3 normal)
    {
        float facing = MathF.Abs(Vector3.Dot(Vectors.Normalise(normal), Vectors.Normalise(corner - eye)));
        return Thinned(ink, 1 - clear * MathF.Pow(facing, .22f));
    }

    static uint Thinned(uint ink, float share)
    {
        return Part(0) | Part(8) | Part(16) | Part(24);

        uint Part(int from) => (uint)((ink >> from & 255) * share) << from;
    }

    void Room(int more)
    {
        while (texturedCount + more > textured.Length) Array.Resize(ref textured, textured.Length * 2);
    }

    void Count(int more)
    {
        texturedCount += more;
        runs[^1] = runs[^1] with { Count = runs[^1].Count + more };
    }

    // ---- on the way to the card ----

    /// Writes all corners in the order of drawing, and says which textures they want. Returns their number.
    public int Write(CardVertex[] to, List<Run> into)
    {
        into.Clear();
        int n = 0;
        for (int i = 1; i < runs.Count; i++)    // by queue; stable, and without garbage
            for (int k = i; k > 0 && runs[k].Queue < runs[k - 1].Queue; k--) (runs[k], runs[k - 1]) = (runs[k - 1], runs[k]);
        Array.Sort(nearness, order, 0, hidingCount);
        int lying = 0;
        if (texturedCount > 0)      // or light and shade on the ground would lie over a beam
            while (lying < hidingCount && nearness[lying] < UnderAll / 2) lying++;
        for (int i = 0; i < lying && n + 6 <= to.Length; i++, n += 6) Array.Copy(hiding, order[i] * 6, to, n, 6);
        if (n > 0) into.Add(new(null, 0, n, 0, Soft: true));
        foreach (var run in runs)
        {
            if (run.Count == 0 || n + run.Count > to.Length) continue;
            Array.Copy(textured, run.From, to, n, run.Count);
            into.Add(run with { From = n });
            n += run.Count;
        }
        int soft = n;
        for (int i = lying; i < hidingCount && n + 6 <= to.Length; i++, n += 6) Array.Copy(hiding, order[i] * 6, to, n, 6);
        int left = Math.Min(shiningCount * 6, to.Length - n);
        Array.Copy(shining, 0, to, n, left);
        n += left;
        if (n > soft) into.Add(new(null, soft, n - soft, 0, Soft: true));
        return n;
    }
}
