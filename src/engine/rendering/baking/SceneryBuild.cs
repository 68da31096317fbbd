using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// Builds the pieces of a level into blocks that the camera can skip, and lights them. Works off the game's thread.
sealed class SceneryBuild
{
    /// Metres. Far from all eyes there is little in a block, and a call costs more than what it draws.
    const float BlockSize = 10, FarBlockSize = 120, FarFromEyes = 15, OneBlock = 1000;

    /// Metres below the floor. The foot of a wall, which reaches a little into the ground, stays with the wall.
    const float SunkBy = .1f;

    /// The ground has no details to choose, and is only cut so that a lamp costs nothing beyond its reach.
    const float GroundBlockSize = 24;

    /// One puddle in sight has all of the picture wait for its mirror: none is to count as seen because of another one beside the picture.
    const float WaterBlockSize = 6;

    /// A piece of up to this size is in one block as a whole: cut in two, a near half and a far one would leave gaps between them.
    public const float WholeTo = 14;

    /// The same where no eye comes near it: there a large one costs little, and all of a dome shows at once.
    const float WholeBeyond = 45;

    /// In a key that many places share: a lamp counts as much as a house, a colour as a short way.
    const float LightWeight = 100, ColorWeight = 1 / 512f;

    /// A floor has one light for all that lies on it: it counts as partly painted.
    const float PaintOnFloors = .4f;

    readonly record struct BlockKey(int Column, int Row, float Size, bool Sunny, bool Sunk);

    readonly MeshBuilder near = Shapes.Limits("", Detail.Near), far = Shapes.Limits("", Detail.Far),
        distant = Shapes.Limits("", Detail.Distant), ground = new();
    readonly List<(int Triangle, int Piece)> nearPieces = [], farPieces = [], distantPieces = [], groundPieces = [];
    SceneryPiece[] sizes = [];
    readonly Vector3?[] middles;        // of the pieces that stay whole
    readonly bool[] hangs;
    readonly Daylight day;
    readonly Bounds area, eyes;
    readonly bool isLoose;              // most of the ground is sand or snow

    public StillLamp[] Lamps { get; init; } = [];

    /// How worn the ground looks.
    public float Stains { get; init; } = 1;

    /// How much lighter deep shade is than the rays say; half light gains less. So an eye sees it that has got used to it.
    public float Lift { init => lifted = [Lifts(value), Lifts(value), Lifts(value)]; }

    byte[][] lifted = [Lifts(0), Lifts(0), Lifts(0)];           // of red, green and blue, by light as it is stored

    /// The same for red, green and blue on the ground, which fills the lower half of each picture: in its shade brown sand would be mud.
    public Vector3 GroundLift { init => groundLifted = [Lifts(value.X), Lifts(value.Y), Lifts(value.Z)]; }

    byte[][] groundLifted = [Lifts(0), Lifts(0), Lifts(0)];

    /// How far the warm light of fires and lamps dyes paint and steel: 1 as it was cast. An eye that has got used to it sees them in
    /// their own colours, and they mirror the dark hall, not the fire beside them. Brick and whatever else is dull take most of it.
    public float Dye { get; init; } = 1;

    /// How much quieter than the rest is whatever nobody can reach: the eye stays where the fights are.
    public float Quiet { get; init; }

    /// <param name="eyes">Where cameras can be.</param>
    /// <param name="hasBanks">See Scenery.Banks.</param>
    public SceneryBuild(IReadOnlyList<StillPiece> pieces, in Daylight day, in Bounds area, in Bounds eyes, bool hasBanks = true)
    {
        (this.day, this.area, this.eyes) = (day, area, eyes);
        middles = new Vector3?[pieces.Count];
        hangs = [.. pieces.Select(piece => Shapes.Hangs(piece.Shape))];
        (near.Below, far.Below, distant.Below) = (ground, new(), new());
        for (int i = 0; i < pieces.Count; i++)
            if (Shapes.IsGround(pieces[i].Shape)) Add(ground, groundPieces, pieces[i], i);
            else
            {
                int first = near.Vertices.Count;
                groundPieces.Add((ground.TriangleCount, i));
                Add(near, nearPieces, pieces[i], i);
                middles[i] = MiddleFrom(first);
                Add(far, farPieces, pieces[i], i);
                Add(distant, distantPieces, pieces[i], i);
            }
        isLoose = LooseShare() > .5f;
        if (isLoose && hasBanks) AddDrifts();
    }

    float LooseShare()
    {
        float loose = 0, all = 0;
        for (int t = 0; t < ground.TriangleCount; t++)
        {
            var (a, b, c) = ground.CornersOf(t);
            float area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
            all += area;
            if (Drifts.IsLoose(a)) loose += area;
        }
        return loose / MathF.Max(all, 1);
    }

    void AddDrifts()
    {
        var drifts = new Drifts(ground, eyes.Grow(6));
        for (int i = 0; i < nearPieces.Count; i++)
            drifts.Add(near, nearPieces[i].Triangle, i + 1 < nearPieces.Count ? nearPieces[i + 1].Triangle : near.TriangleCount, nearPieces[i].Piece);
        groundPieces.AddRange(drifts.Build());
    }

    static void Add(MeshBuilder builder, List<(int, int)> starts, in StillPiece piece, int index)
    {
        starts.Add((builder.TriangleCount, index));
        using (builder.Place(piece.Place)) Shapes.Build(builder, piece.Shape, piece.Options);
    }

    Vector3? MiddleFrom(int vertex)
    {
        var bounds = Bounds.Empty;
        for (; vertex < near.Vertices.Count; vertex++) bounds = bounds.Join(near.Vertices[vertex].Position);
        float most = bounds.Meets(eyes.Grow(1)) ? WholeTo : WholeBeyond;
        return MathF.Max(bounds.Size.X, bounds.Size.Z) <= most ? bounds.Centre : null;
    }

    /// The same pieces under the same light have the same names, on every system.
    public List<string> Names()
    {
        var key = new RoughKey();
        key.AddExact([BakedLight.Format]);
        foreach (var light in (Vector3[])[day.ToSun, day.Sun, day.SkyTop, day.SkyLow, day.Land]) key.Add(light * LightWeight);
        if (day.Fires != 1) key.AddExact([(int)(day.Fires * 64)]);
        foreach (var lamp in Lamps)
        {
            key.Add(lamp.Place);
            key.Add(lamp.Light * LightWeight);
            key.Add(lamp.Range);
            key.Add(lamp.Forward * LightWeight);
            key.Add(lamp.Edge * LightWeight);
        }
        key.AddExact(MemoryMarshal.Cast<Bounds, int>([area, eyes]));
        foreach (var mesh in (MeshBuilder[])[near, far, distant, ground])
        {
            key.AddExact(CollectionsMarshal.AsSpan(mesh.Indices));
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
            {
                key.Add(vertex.Position);
                key.Add(new Vector3(vertex.Color & 255, vertex.Color >> 8 & 255, vertex.Color >> 16 & 255) * ColorWeight);
                key.Add(vertex.Glow);
            }
        }
        return key.Names();
    }

    long cast, planned;

    /// How much of the full light is cast, 0 to 1.
    public float Share => planned == 0 ? 0 : Math.Clamp((float)Interlocked.Read(ref cast) / planned, 0, 1);

    /// Casts the light: first in a rough way that is done in an instant and looks it, then, with that at hand, finely.
    public BakedLight Bake(BakedLight? rough, CancellationToken end)
    {
        planned = rough == null ? 0 : LightBake.RaysFor(day, area) + near.Vertices.Count * 96L + (far.Vertices.Count + distant.Vertices.Count) * 48L;
        var bake = new LightBake(new RayScene(near, ground), day, area, Lamps, rough == null ? .1f : 1, end,
            rough == null ? null : rays => Interlocked.Add(ref cast, rays));
        return new()
        {
            Near = bake.Vertices(near),
            Far = bake.Vertices(far, 48, .06f),
            Distant = bake.Vertices(distant, 48, .12f),
            Ground = bake.Ground(new RayScene(ground), area),
            Grid = bake.Grid,
            SunnyNear = rough?.SunnyNear ?? bake.Sunny(near),
            SunnyFar = rough?.SunnyFar ?? bake.Sunny(far),
            SunnyDistant = rough?.SunnyDistant ?? bake.Sunny(distant),
            SunnyGround = rough?.SunnyGround ?? bake.Sunny(ground),
            UnseenNear = rough == null ? new bool[near.TriangleCount] : bake.Unseen(near, eyes),
            UnseenFar = rough == null ? new bool[far.TriangleCount] : bake.Unseen(far, eyes, new(far, ground)),
            UnseenDistant = rough == null ? new bool[distant.TriangleCount] : bake.Unseen(distant, eyes, new(distant, ground)),
        };
    }

    /// Cuts the scenery into lit blocks. None when the light does not fit, as from a damaged file.
    public SceneryLook? Cut(BakedLight light)
    {
        if (!Fits(light)) return null;
        Light(near, light.Near);
        Light(far, light.Far);
        Light(distant, light.Distant);
        Parallel.ForEach((MeshBuilder[])[near, far, distant], FaceWear.Mark);
        var bare = light.Ground with { Pixels = Array.ConvertAll(light.Ground.Pixels, p => Undyed(Lifted(p, groundLifted), PaintOnFloors).Light) };
        var picture = bare.Painted([.. ground.Strokes, .. near.Strokes], ContactShade.Around(near, ground, bare), Stains, isLoose,
            new(day.ToSun.X, day.ToSun.Z), ground.Relief);
        if (Lamps.Length > 0) light.Grid.Add(Lamps, new(far, ground));
        var look = new SceneryLook
        {
            GroundPicture = picture, Light = light.Grid,
            Pieces = sizes = SceneryPiece.All(middles, hangs, (near, nearPieces, light.UnseenNear),
                (far, farPieces, light.UnseenFar), (distant, distantPieces, light.UnseenDistant)),
        };
        var blocks = new Dictionary<BlockKey, SceneryBlock>();
        Cut(near, nearPieces, light.SunnyNear, t => !light.UnseenNear[t], BlockSizeAt, blocks, b => b.Near);
        Cut(far, farPieces, light.SunnyFar, t => !light.UnseenFar[t], BlockSizeAt, blocks, b => b.Far);
        Cut(distant, distantPieces, light.SunnyDistant, t => !light.UnseenDistant[t], BlockSizeAt, blocks, b => b.Distant);
        foreach (var square in blocks.GroupBy(pair => pair.Key with { Sunny = false, Sunk = false }, pair => pair.Value))
        {
            var bounds = square.Aggregate(Bounds.Empty, (all, block) => all.Join(block.Bounds));
            foreach (var block in square) block.Square = bounds;
        }
        look.Blocks.AddRange(blocks.Values);
        blocks.Clear();
        Cut(near, nearPieces, light.SunnyNear, t => light.UnseenNear[t], _ => OneBlock, blocks, b => b.Near);
        look.Hidden.AddRange(blocks.Values);
        blocks.Clear();
        Cut(ground, groundPieces, light.SunnyGround, t => !IsWater(t), GroundBlockSizeAt, blocks, b => b.Near);
        look.Ground.AddRange(blocks.Values.OrderBy(block => block.Sunny));      // each kind has its own shader
        blocks.Clear();
        Cut(ground, groundPieces, new bool[ground.TriangleCount], IsWater, _ => WaterBlockSize, blocks, b => b.Near);
        look.Water.AddRange(blocks.Values);
        foreach (var block in look.Blocks) look.Bounds = look.Bounds.Join(block.Bounds);
        return look;
    }

    /// Which pieces are hidden from where. Known once the scenery is cut.
    public ShownFrom? ShownFrom(CancellationToken end) => Engine.ShownFrom.Cast(near, nearPieces, sizes, eyes, end);

    /// What hides whoever stands behind it. Known once the scenery is cut.
    public RayScene Screens() => Engine.ShownFrom.Screens(near, nearPieces, sizes);

    bool IsWater(int triangle) => ground.CornersOf(triangle).Item1.Baked >> 28 == (uint)Grain.Water;

    bool Fits(BakedLight light) =>
        light.Near.Length == near.Vertices.Count && light.Far.Length == far.Vertices.Count
        && light.Distant.Length == distant.Vertices.Count
        && light.SunnyNear.Length == near.TriangleCount && light.UnseenNear.Length == near.TriangleCount
        && light.SunnyFar.Length == far.TriangleCount && light.UnseenFar.Length == far.TriangleCount
        && light.SunnyDistant.Length == distant.TriangleCount && light.UnseenDistant.Length == distant.TriangleCount
        && light.SunnyGround.Length == ground.TriangleCount;

    float BlockSizeAt(Vector3 place) => eyes.Distance(place) < FarFromEyes ? BlockSize : FarBlockSize;

    float GroundBlockSizeAt(Vector3 place) => eyes.Distance(place) < FarFromEyes ? GroundBlockSize : FarBlockSize;

    static uint Lifted(uint light, byte[][] by) =>
        by[0][light & 255] | (uint)by[1][light >> 8 & 255] << 8 | (uint)by[2][light >> 16 & 255] << 16 | light & 0xFF000000;

    static byte[] Lifts(float lift)
    {
        const float Half = .4f;
        var lifts = new byte[256];
        for (int i = 0; i < lifts.Length; i++)
        {
            float light = i * i / 65025f * LightBake.Range;
            lifts[i] = (byte)MathF.Min(255, i * MathF.Sqrt(1 + lift / (1 + light / Half)) + .5f);
        }
        return lifts;
    }

    void Light(MeshBuilder mesh, uint[] light)
    {
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        for (int i = 0; i < vertices.Length; i++) vertices[i].Baked = vertices[i].Baked & 0xFF000000 | Lifted(light[i], lifted);
    }

    // A corner as the eye sees it under the light that was cast on it.
    Vertex Seen(Vertex vertex)
    {
        vertex = SetBack(FaceWear.Painted(vertex));
        if (Dye == 1) return vertex;
        bool glows = vertex.Glow > 0;
        var (light, kept) = Undyed(vertex.Baked, glows ? .5f : Math.Clamp(vertex.Gloss * 4 - .4f, .2f, 1));
        return vertex with { Baked = light, Color = glows ? vertex.Color : vertex.Color & 0xFFFFFF | (uint)((vertex.Color >> 24) * kept * kept) << 24 };
    }

    // With less light and colour, the farther it is beside or above all places where somebody can be.
    Vertex SetBack(in Vertex vertex)
    {
        const float Beside = 6, Overhead = 4, Above = 14;       // metres
        const float Darker = .45f, Greyer = .5f;
        var at = vertex.Position;
        float far = MathF.Max(eyes.Distance(at with { Y = eyes.Min.Y }) / Beside, (at.Y - Overhead) / Above), apart = Math.Clamp(far, 0, 1) * Quiet;
        if (apart == 0 || vertex.Glow > 0) return vertex;
        var paint = new Vector3(vertex.Color & 255, vertex.Color >> 8 & 255, vertex.Color >> 16 & 255);
        float grey = MathF.Sqrt(Vector3.Dot(paint * paint, new(.25f, .6f, .15f)));
        paint = Vector3.Lerp(paint, new(grey), apart * Greyer) * MathF.Sqrt(1 - apart * Darker);
        return vertex with { Color = vertex.Color & 0xFF000000 | (uint)paint.X | (uint)paint.Y << 8 | (uint)paint.Z << 16 };
    }

    // Light as it is stored, with as much of its warm tint as is kept on something painted (1) or bare (0).
    (uint Light, float Kept) Undyed(uint stored, float painted)
    {
        var light = new Vector3(stored & 255, stored >> 8 & 255, stored >> 16 & 255);
        light *= light;
        float warm = light.X > light.Z ? 1 - light.Z / light.X : 0, kept = 1 - warm * painted * (1 - Dye);
        light = Vector3.SquareRoot(Vector3.Lerp(new(Vector3.Dot(light, new(.25f, .6f, .15f))), light, kept));
        return (stored & 0xFF000000 | (uint)light.X | (uint)light.Y << 8 | (uint)light.Z << 16, kept);
    }

    /// Sorts triangles into square blocks by their pieces' middles, or by their own in large pieces; the sunny ones apart, and those below the floor.
    /// Pieces that are drawn finely from equally far lie together, so that one call draws them. For the order within a piece see Mesh.From.
    void Cut(MeshBuilder mesh, List<(int Triangle, int Piece)> pieces, bool[] sunny, Predicate<int> wanted,
        Func<Vector3, float> sizeAt, Dictionary<BlockKey, SceneryBlock> blocks, Func<SceneryBlock, List<SceneryMesh>> into)
    {
        var cuts = new Dictionary<SceneryBlock, MeshCut>();
        foreach (int i in Enumerable.Range(0, pieces.Count).OrderByDescending(i => sizes[pieces[i].Piece].Fine))
            for (int t = (i + 1 < pieces.Count ? pieces[i + 1].Triangle : sunny.Length) - 1; t >= pieces[i].Triangle; t--)
                if (wanted(t)) Add(t, pieces[i].Piece);
        foreach (var (block, cut) in cuts)
        {
            cut.Finish();
            foreach (var m in into(block)) block.Bounds = block.Bounds.Join(m.Mesh.Bounds);
        }

        void Add(int t, int piece)
        {
            var (a, b, c) = mesh.CornersOf(t);
            var middle = middles[piece] ?? (a.Position + b.Position + c.Position) / 3;
            float size = sizeAt(middle);
            bool lit = sunny[t] && FacesSun(a.Position, b.Position, c.Position);
            bool sunk = mesh != ground && (a.Position.Y + b.Position.Y + c.Position.Y) / 3 < eyes.Min.Y - SunkBy;
            var key = new BlockKey((int)MathF.Floor(middle.X / size), (int)MathF.Floor(middle.Z / size), size, lit, sunk);
            if (!blocks.TryGetValue(key, out var block)) blocks[key] = block = new(lit, sunk, remote: size > BlockSize);
            if (!cuts.TryGetValue(block, out var cut)) cuts[block] = cut = new(mesh, into(block), Seen);
            cut.Add(t, piece);
        }
    }

    /// A face of something round can turn away while its corners, which share their normals with its neighbours, do not. In the sun's
    /// map it would be half in its own shadow, with an edge like a saw.
    bool FacesSun(Vector3 a, Vector3 b, Vector3 c) => Vector3.Dot(Vector3.Cross(c - a, b - a), day.ToSun) > 0;

    /// Collects triangles of a large build into meshes small enough to draw.
    sealed class MeshCut(MeshBuilder from, List<SceneryMesh> into, Func<Vertex, Vertex> seen)
    {
        readonly Dictionary<int, ushort> slots = [];
        readonly List<Vertex> vertices = [];
        readonly List<ushort> indices = [];
        List<PieceRange> pieces = [];

        public void Add(int triangle, int piece)
        {
            if (vertices.Count > ushort.MaxValue - 3) Finish();
            for (int k = 0; k < 3; k++)
            {
                int v = from.Indices[triangle * 3 + k];
                if (!slots.TryGetValue(v, out ushort slot))
                {
                    slots[v] = slot = (ushort)vertices.Count;
                    vertices.Add(seen(from.Vertices[v]));
                }
                indices.Add(slot);
            }
            if (pieces.Count > 0 && pieces[^1].Piece == piece) pieces[^1] = pieces[^1] with { Count = pieces[^1].Count + 3 };
            else pieces.Add(new(piece, indices.Count - 3, 3));
        }

        public void Finish()
        {
            if (indices.Count > 0) into.Add(new(new Mesh([.. vertices], [.. indices]), pieces));
            slots.Clear();
            vertices.Clear();
            indices.Clear();
            pieces = [];
        }
    }
}
