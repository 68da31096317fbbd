using System;
using System.Numerics;

namespace Engine;

/// The soft shapes of effects: fire, smoke, sparks, light in the air. They thin out towards what they would else be cut by.
sealed partial class Cards
{
    // In their own radii from the eye; a glare around the eye keeps a part of its light.
    const float NearestPuff = 1.1f, PuffFade = .5f, NearestCloud = 1.8f, CloudFade = 2.2f, NearestFlame = 1.3f, FlameFade = 1.7f,
        NearestBurst = .5f, BurstFade = 1.2f, NearestChip = 18, NearestTail = 20, LeastGlow = .2f;
    const float WidestChip = .01f, WidestStreak = .004f, WidestComet = .008f;       // of their distance: what flies beside the player stays a splinter
    const float Lump = .06f;                            // metres from which on a splinter is a lump, and may look like one
    const float VeilLight = .32f;                       // how much brighter thin smoke is on its light side than in its middle
    const float OwnLight = .34f, MassLight = .8f;       // how much the side of a part counts in a large cloud, and that of the whole
    // By these card.frag tells fire, smoke, gas, and the shade of smoke on the ground.
    internal const float CloudEdge = 18, SmokeEdge = 12, GasEdge = 9, ShadeEdge = 5;
    const float Bulges = .6f;                           // of its radius that a screen of smoke stands out towards the eye
    const float Burning = .001f;                        // below 0 for all flames: see card.frag
    const float StreaksAMetre = 1.3f, FewestStreaks = .9f, MostStreaks = 1.7f;
    const float FlameStays = 3;         // near the eye they grow slim before they turn to glass: a pale flame would be a ghost
    const float CloudGone = .45f, CloudStays = 5;       // a cloud goes whole: worn to its heart it would be an egg
    const float NearestComet = 2.5f, CometFade = 2;     // metres: closer by, one would cross the whole picture as a needle
    // What drifts about is not to hang before the player himself: metres, and shares of its distance.
    const float OutOfSight = 2.6f, WholeFrom = 5.5f, SmallPuff = 18;
    // Of a card's radius, but no more than so many metres.
    const float FloorFade = .4f, LongestFade = .8f, LongestCloudFade = .7f;
    const float WallFade = .45f;        // of a card's radius
    const float OwnHeat = .5f;          // how far each blaze has one heat all over: with none of its own, all would be one smooth dome
    internal const float FarthestFire = 2;      // of their mass's reach: see card.frag

    /// The height of the floor towards which round cards thin out; far below for those that do not.
    public float Floor = NoFloor;
    public const float NoFloor = -1e6f;

    /// The floor's colour: its light lies on the foot of the next smoke, up to so many metres.
    public Vector3? Earth;
    const float EarthLights = 2.4f, LightOfEarth = .48f;

    /// The wall towards which the next round cards thin out.
    public Plane? Wall;

    /// The large cloud that the next ones are parts of, and how far it goes; 0 for none. It is lit as one mass: each part lit for itself would show as a ball.
    public (Vector3 Middle, float Reach) Mass;

    /// Where the fire is hottest that the next blazes belong to: all of them together are one ball with one crust.
    public Vector3 Heart;

    /// How much light it throws from there on the undersides of smoke about it.
    public float Firelight;
    const float FireReaches = 3.2f, MostFirelit = .42f;      // metres; the share of smoke's own colour that it takes away
    static readonly Vector3 byFire = new(1.35f, .5f, .08f);

    /// The air that draws through the next flame: for how long, and a number that no other one has.
    public (float Age, uint Number) Draught;

    /// A card around a point, turned by an angle. The colour is what it adds; `cover` 1 hides what is behind. Clouds and flames wear away to their
    /// hearts as `worn` goes to 1. `lean` draws the upper edge aside and leaves the foot where it is.
    public void Round(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover = 0, float turn = 0, bool mirrored = false,
        float worn = 0, bool screens = false, float height = 1, float lean = 0)
    {
        // A puff thins out before it fills the picture: the eye would see it as a sheet, and each costs as much as the whole sky.
        // A splinter shrinks before it is as large as a boulder.
        float ahead = Vector3.Dot(at - eye, forward), left = 1;
        if (shape == CardShape.Puff || IsCloud(shape) && screens) left = Math.Clamp((ahead / radius - NearestPuff) / PuffFade, 0, 1);
        else if (IsFlame(shape)) left = Math.Clamp((ahead / radius - NearestFlame) / FlameFade, 0, 1);
        else if (WearsAway(shape)) left = Math.Clamp((ahead / radius - NearestCloud) / CloudFade, 0, 1);
        else if (shape == CardShape.Dot) left = Math.Clamp(ahead / radius, LeastGlow, 1);       // a glare all around the eye would blind it
        else if (shape is CardShape.Burst or CardShape.Flare) left = Math.Clamp((ahead / radius - NearestBurst) / BurstFade, 0, 1);
        if (IsFlame(shape)) worn = MathF.Max(worn, 1 - left);       // no outline is left of what one looks through
        if (Drifts(shape) && !screens) left *= BeforePlayer(ahead, radius);
        if (IsFlame(shape)) left = MathF.Min(1, left * FlameStays);
        else if (IsCloud(shape) && !screens) left = Math.Clamp((left - CloudGone) * CloudStays, 0, 1);
        if (shape == CardShape.Chip)        // it is never glass
            radius = MathF.Min(radius, ahead * WidestChip * MathF.Max(1, radius / Lump)) * Math.Clamp((ahead / radius - NearestChip) / NearestChip, 0, 1);
        if (IsCloud(shape) && cover * left > ThinSmoke) smoke.Add((at, radius * (1 - worn) * (shape == CardShape.Fume ? GasHides : SmokeHides), cover * left));
        var (s, c) = MathF.SinCos(turn);
        var aside = right * (lean * radius);
        Add(at + aside, (right * c + up * s) * (mirrored ? -radius : radius), (up * c - right * s) * (radius * height) + aside, radius * .7f,
            shape, colour * left, cover * left, FadeToFloor(shape, radius), worn,
            nearer: screens ? MathF.Min(radius * Bulges / Vector3.Distance(at, eye), .5f) : 0);
    }

    static bool Drifts(CardShape shape) => shape is CardShape.Billow or CardShape.Dust or CardShape.Fume or CardShape.Puff;

    /// 0 where it would cover the player and his sights, 1 beyond him. What is small there is his own, such as smoke from his muzzle.
    static float BeforePlayer(float ahead, float radius)
    {
        float gone = MathF.Min(OutOfSight, radius * SmallPuff);
        return Math.Clamp((ahead - gone) / (WholeFrom - OutOfSight), 0, 1);
    }

    /// The halo of a lamp. It stands among the cards that hide: smoke before it dims it.
    public void Halo(Vector3 at, float radius, Vector3 colour)
    {
        float left = Math.Clamp(Vector3.Dot(at - eye, forward) / radius, LeastGlow, 1);
        Add(at, right * radius, up * radius, radius * .7f, CardShape.Dot, colour * left, 0, isInOrder: true);
    }

    /// Metres over which a shape thins out above the floor. A flame stands on it: its foot is where it is brightest.
    static float FadeToFloor(CardShape shape, float radius) =>
        IsFlame(shape) ? 0 : MathF.Min(radius * FloorFade, IsCloud(shape) ? LongestCloudFade : LongestFade);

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
        float fade = 0, float worn = 0, bool isGround = false, bool isInOrder = false, float nearer = 0)
    {
        bool hides = cover > 0 || isGround || isInOrder, isBlaze = shape == CardShape.Blaze, isVeil = shape == CardShape.Puff && hides;
        int n = hides ? hidingCount : shiningCount;
        if (n == Most || (colour == default && cover <= 0)) return;
        if (isVeil || IsCloud(shape) && !isBlaze) colour *= daylight;
        else if (shape == CardShape.Chip) colour *= daylight.Y;      // in a cold light wood would be green
        var (u0, u1) = Across(shape);
        Quad(hides ? hiding : shining, n * 6, middle - x - y, middle + x - y, middle + x + y, middle - x + y,
            Pack(colour, cover), new(u0, 0, u1, 1), Math.Clamp(depth, Thinnest, Thickest));
        var corners = (hides ? hiding : shining).AsSpan(n * 6, 6);
        if (isVeil || IsCloud(shape)) Light(corners, middle, x, y);
        if (isVeil)         // it has no tones
            foreach (ref var corner in corners) corner = corner with { Color = Pack(colour * (1 + VeilLight * corner.Light), cover) };
        if (fade > 0 && Floor > NoFloor) Ground(corners, fade);
        if (shape is CardShape.Billow or CardShape.Dust && !isGround && Floor > NoFloor && Earth is { } earth) LightFromBelow(corners, earth, colour, cover);
        if (shape == CardShape.Billow && Firelight > 0) LightFromFire(corners, middle, colour, cover);
        if (fade > 0 && Wall is { } wall) Part(corners, wall, x.Length());
        if (WearsAway(shape))
        {
            float streaks = Math.Clamp(x.Length() * StreaksAMetre, FewestStreaks, MostStreaks);
            float edge = isGround ? ShadeEdge : shape == CardShape.Fume ? GasEdge : isBlaze ? CloudEdge : SmokeEdge;
            foreach (ref var corner in corners)
                corner = IsFlame(shape) ? corner with { Edge = streaks, Worn = -worn - Burning, Light = Draught.Age, Sun = Draught.Number }
                    : corner with { Edge = edge, Worn = edge * worn };
            if (isBlaze) Burn(corners, middle, colour, cover);
        }
        if (nearer > 0)         // it looks the same from there, but hides what stands in its near half
            foreach (ref var corner in corners) corner = corner with { Position = Vector3.Lerp(corner.Position, eye, nearer) };
        if (!hides) { shiningCount++; return; }
        if (isGround) { Lay(); return; }
        nearness[n] = -Vector3.Dot(middle - eye, forward);
        order[n] = n;
        hidingCount++;
    }

    public static bool IsCloud(CardShape shape) => shape is CardShape.Billow or CardShape.Blaze or CardShape.Dust or CardShape.Fume;

    public static bool IsSmoke(CardShape shape) => shape is CardShape.Billow or CardShape.Dust or CardShape.Fume;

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
            float light = isPart ? own * OwnLight + MassLight * Math.Clamp(Vector3.Dot(corner.Position - Mass.Middle, skyward) / Mass.Reach, -1, 1) : own;
            corner = corner with { Light = light, Sun = sun };
        }

        float Facing(Vector3 way) => .5f + .5f * Vector3.Dot(Vector3.Normalize(way), skyward);
    }

    /// A blaze is hottest towards the heart of the whole fire, and burns out from its rim inwards. Its corners tell where they are as seen
    /// from there, so that the heart is round and in one piece, whatever it is drawn on; its edge tells its heat, its colour how light its smoke is.
    void Burn(Span<CardVertex> corners, Vector3 middle, Vector3 colour, float cover)
    {
        foreach (ref var corner in corners)
        {
            var off = (Vector3.Lerp(corner.Position, middle, OwnHeat) - Heart) / (Mass.Reach * FarthestFire);
            var place = new Vector3(.5f + .5f * Vector3.Dot(off, right), colour.Y * daylight.Y, .5f + .5f * Vector3.Dot(off, up));
            corner = corner with { Color = Pack(place, cover), Edge = -CloudEdge - Math.Clamp(colour.X, -1, 1) };
        }
    }

    void Ground(Span<CardVertex> corners, float fade)
    {
        foreach (ref var corner in corners) corner = corner with { Rise = (corner.Position.Y - Floor) / fade };
    }

    /// As bright as the smoke itself, in the floor's hue.
    void LightFromBelow(Span<CardVertex> corners, Vector3 earth, Vector3 colour, float cover)
    {
        earth /= MathF.Max(Vector3.Dot(earth, new(1 / 3f)), .01f);
        foreach (ref var corner in corners)
        {
            float low = Math.Clamp(1 - (corner.Position.Y - Floor) / EarthLights, 0, 1);
            if (low > 0) corner = corner with { Color = Pack(colour * Vector3.Lerp(Vector3.One, earth, low * LightOfEarth), cover) };
        }
    }

    /// Its lower corners glow, the upper ones stay as they are.
    void LightFromFire(Span<CardVertex> corners, Vector3 middle, Vector3 colour, float cover)
    {
        float near = Math.Clamp(Firelight * (1.4f - Vector3.Distance(middle, Heart) / FireReaches), 0, MostFirelit);
        foreach (ref var corner in corners)
            if (corner.Position.Y < middle.Y) corner = corner with { Color = Pack(Vector3.Lerp(colour, byFire * cover, near), cover) };
    }

    /// A wall behind a card does not cut it, only one that it runs into.
    void Part(Span<CardVertex> corners, Plane wall, float radius)
    {
        float facing = Vector3.Dot(wall.Normal, forward), fade = radius * WallFade * MathF.Sqrt(MathF.Max(.01f, 1 - facing * facing));
        foreach (ref var corner in corners) corner = corner with { Clear = Plane.DotCoordinate(wall, corner.Position) / fade };
    }
}
