using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Art;

/// <summary>
/// Paints a model for the interface, so that a thing looks in a shop as it does in the hand: seen through a long lens, lit from the
/// upper left, held together by the outline that all painted things have.
/// </summary>
/// <param name="build">Makes the model, for a picture from close by or for a small one.</param>
/// <param name="towards">Where the eye is, seen from the model.</param>
/// <param name="ahead">What points to the right in the picture.</param>
/// <param name="light">How brightly it is lit: dark metal wants more than a face.</param>
/// <param name="smallUpTo">Pixels across, up to which fine things would be mud.</param>
/// <param name="part">What of it the picture shows, x and y as the eye sees it; nothing for all.</param>
/// <param name="lamp">Where the light comes from, as the eye sees it: nothing for the upper left.</param>
/// <param name="pale">What is dark itself has a light outline.</param>
sealed class ModelPicture(Func<bool, MeshBuilder> build, Vector3 towards, Vector3 ahead, float light, int smallUpTo, Area part = default,
    Vector3 lamp = default, bool pale = false)
{
    const float Outline = .0085f;       // of the picture's breadth

    static readonly Vector3 usualLamp = new(-.42f, .78f, .5f), dark = new(.04f, .06f, .08f), paleRim = new(.8f, .86f, .9f);

    readonly Lazy<Model> fine = new(() => new(build(true), towards, ahead, light, part, lamp)),
        small = new(() => new(build(false), towards, ahead, light, part, lamp));

    /// Cloth and hair: how strong their pattern is, and the place in it.
    readonly record struct Weave(Grain Grain, float Strength, Vector2 At);

    /// The model as the eye sees it: x to the right, y up, z towards it.
    sealed class Model
    {
        public readonly Vector3[] Places, Colours;
        public readonly int[] Corners;
        public readonly Weave[] Weaves;
        public readonly Vector3 Low = new(float.MaxValue), High = new(float.MinValue);
        public readonly bool IsCutOff;

        public Model(MeshBuilder mesh, Vector3 towards, Vector3 ahead, float light, Area part, Vector3 lamp)
        {
            lamp = Vector3.Normalize(lamp == default ? usualLamp : lamp);
            var half = Vector3.Normalize(lamp + Vector3.UnitZ);
            towards = Vector3.Normalize(towards);
            var right = Vector3.Normalize(ahead - towards * Vector3.Dot(ahead, towards));
            var up = Vector3.Cross(towards, right);
            if (up.Y < 0) up = -up;
            (Places, Colours, Corners) = (new Vector3[mesh.Vertices.Count], new Vector3[mesh.Vertices.Count], [.. mesh.Indices]);
            Weaves = new Weave[Places.Length];
            for (int i = 0; i < Places.Length; i++)
            {
                var vertex = mesh.Vertices[i];
                Places[i] = Seen(vertex.Position);
                Colours[i] = Lit(vertex, Seen(vertex.Normal), lamp, half);
                Weaves[i] = new((Grain)(vertex.Baked >> 28), (vertex.Baked >> 24 & 15) / 16f, vertex.Uv);
                (Low, High) = (Vector3.Min(Low, Places[i]), Vector3.Max(High, Places[i]));
            }
            IsCutOff = part.W > 0 && Low.Y < part.Y;
            if (part.W > 0) (Low, High) = (new(part.X, part.Y, 0), new(part.Right, part.Bottom, 0));
            for (int i = 0; i < Places.Length; i++) Colours[i] *= light * (.8f + .4f * (Places[i].Y - Low.Y) / (High.Y - Low.Y));     // darker below

            Vector3 Seen(Vector3 at) => new(Vector3.Dot(at, right), Vector3.Dot(at, up), Vector3.Dot(at, towards));
        }

        static Vector3 Lit(in Vertex vertex, Vector3 normal, Vector3 lamp, Vector3 half)
        {
            var own = new Vector3(vertex.Color & 255, vertex.Color >> 8 & 255, vertex.Color >> 16 & 255) / 255;
            own *= own;
            float gloss = vertex.Gloss, facing = MathF.Max(Vector3.Dot(normal, lamp), 0);
            float shine = MathF.Pow(MathF.Max(Vector3.Dot(normal, half), 0), 22), sky = Math.Clamp(normal.Y * .5f + .5f, 0, 1);
            var light = own * (.7f + sky * .9f + facing * 2.3f) + new Vector3(gloss * (shine * .5f + sky * sky * .07f)) + own * vertex.Glow * 3;
            return light;
        }
    }

    /// <summary>
    /// The model itself: turned to be seen from +z as its picture shows it, but upright, and put into the middle of a metre's breadth.
    /// </summary>
    /// <param name="height">Of the room that it fills, as well as the breadth allows.</param>
    /// <param name="tint">Of its colours, for a place with stronger lamps.</param>
    public void AddTo(MeshBuilder mesh, float height, float tint)
    {
        var own = build(true);
        var forward = Vector3.Normalize(towards with { Y = 0 });
        var left = new Vector3(forward.Z, 0, -forward.X);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in own.Vertices) (low, high) = (Vector3.Min(low, Turned(vertex.Position)), Vector3.Max(high, Turned(vertex.Position)));
        float size = MathF.Min(1 / (high.X - low.X), height / (high.Y - low.Y));
        int first = mesh.Vertices.Count;
        foreach (var vertex in own.Vertices)
        {
            var place = (Turned(vertex.Position) - (low + high) / 2) * size;
            mesh.Vertices.Add((vertex.Glow > 0 ? vertex : vertex.Tint(tint)) with { Position = place, Normal = Turned(vertex.Normal) });
        }
        foreach (int index in own.Indices) mesh.Indices.Add(first + index);

        Vector3 Turned(Vector3 at) => new(Vector3.Dot(at, left), at.Y, Vector3.Dot(at, forward));
    }

    public SpriteArt Sprite(string name, float width, float height) => new(name, SpriteFit.Whole, new(width, height), Paint);

    Artwork Paint(float boxWidth, float boxHeight, float scale)
    {
        var model = (boxWidth * scale > smallUpTo ? fine : small).Value;
        var size = model.High - model.Low;
        float edge = MathF.Max(boxWidth * Outline, .8f / scale), zoom = MathF.Min((boxWidth - 2 * edge) / size.X, (boxHeight - 2 * edge) / size.Y);
        var art = new Artwork(size.X * zoom + 2 * edge, size.Y * zoom + 2 * edge, scale);
        int samples = boxWidth * scale > 340 ? 2 : 3;
        var canvas = new Canvas(art.Width * samples, art.Height * samples, edge * scale * samples, pale ? paleRim : dark);
        canvas.Draw(model, zoom * scale * samples);
        var whole = new Vector2(art.Width, art.Height) / scale;
        return art.Paint(at => canvas.Pixel((int)(at.X * scale) * samples, (int)(at.Y * scale) * samples, samples)
            .Fade(model.IsCutOff ? Kept(at / whole) : 1));
    }

    /// A part of a model ends softly, and round below as a bust does: shoulders cut off by the picture's sides would be a box.
    static float Kept(Vector2 at)
    {
        const float Shoulders = .55f, Narrower = .1f;
        float above = 1 - at.Y, beside = MathF.Min(at.X, 1 - at.X), low = MathF.Max(1 - above / Shoulders, 0);
        return Math.Clamp(MathF.Min(above / .16f, (beside - low * low * Narrower) / (.067f + low * .3f)), 0, 1);
    }

    /// Several samples to a pixel, each with its depth.
    sealed class Canvas(int width, int height, float edge, Vector3 rim)
    {
        const float Nothing = float.MinValue;

        readonly float[] depths = Filled(width * height);
        readonly Vector3[] colours = new Vector3[width * height];
        readonly float[] beside = new float[width * height];      // samples to the nearest one of the model in the same row

        static float[] Filled(int count)
        {
            var all = new float[count];
            Array.Fill(all, Nothing);
            return all;
        }

        public void Draw(Model model, float zoom)
        {
            var corner = new Vector2(model.Low.X * zoom - edge, model.High.Y * zoom + edge);
            for (int i = 0; i < model.Corners.Length; i += 3)
            {
                int a = model.Corners[i], b = model.Corners[i + 1], c = model.Corners[i + 2];
                Triangle(At(a), At(b), At(c), model.Colours[a], model.Colours[b], model.Colours[c], model.Weaves[a], model.Weaves[b], model.Weaves[c]);
            }
            Shade(zoom);
            Measure();

            Vector3 At(int index) => model.Places[index] is var p ? new(p.X * zoom - corner.X, corner.Y - p.Y * zoom, p.Z) : default;
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 inkA, Vector3 inkB, Vector3 inkC, Weave weaveA, Weave weaveB, Weave weaveC)
        {
            float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
            if (area > -1e-5f || MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) > height) return;      // it turns away, or is cut off
            int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(width - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)));
            int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(height - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
            bool isWoven = weaveA.Grain is Grain.Worn or Grain.Cloth && weaveB.Grain == weaveA.Grain && weaveC.Grain == weaveA.Grain;
            float alongU = (b.Y - c.Y) / area, alongV = (c.Y - a.Y) / area;       // how the corners' shares change from sample to sample
            for (int y = y0; y <= y1; y++)
            {
                float px = x0 + .5f, py = y + .5f;
                float u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area, v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                for (int x = x0; x <= x1; x++, u += alongU, v += alongV)
                {
                    if (u < 0 || v < 0 || u + v > 1) continue;
                    float w = 1 - u - v, depth = a.Z * u + b.Z * v + c.Z * w;
                    int at = y * width + x;
                    if (depth <= depths[at]) continue;
                    (depths[at], colours[at]) = (depth, inkA * u + inkB * v + inkC * w);
                    if (!isWoven) continue;
                    float strength = weaveA.Strength * u + weaveB.Strength * v + weaveC.Strength * w;
                    colours[at] *= Dress.Tone(weaveA.Grain, strength, weaveA.At * u + weaveB.At * v + weaveC.At * w);
                }
            }
        }

        /// What stands out throws a little shade to the lower right, and light becomes colour.
        void Shade(float zoom)
        {
            const float Out = .0042f;        // more than the slope of the surface itself explains
            int reach = Math.Max(1, (int)(zoom * .0045f));
            for (int y = height - 1; y >= 0; y--)
                for (int x = width - 1; x >= 0; x--)
                {
                    int at = y * width + x;
                    if (depths[at] == Nothing) continue;
                    float open = 1;
                    int below = at + reach * (width + 1);
                    float slope = x + reach < width && y + reach < height && depths[below] != Nothing ? Math.Clamp(depths[at] - depths[below], 0, .02f) : 0;
                    for (int step = 1; step <= 2; step++)
                        if (x >= reach * step && y >= reach * step && depths[at - reach * step * (width + 1)] > depths[at] + (Out + slope) * step) open *= .78f;
                    var light = colours[at] * open;
                    colours[at] = Vector3.SquareRoot(light * (light * 1.2f + new Vector3(.5f)) / (light * (light * 1.1f + new Vector3(.5f)) + new Vector3(.42f)));
                }
        }

        void Measure()
        {
            for (int y = 0; y < height; y++)
            {
                float far = 1e6f;
                for (int x = 0; x < width; x++) beside[y * width + x] = far = depths[y * width + x] == Nothing ? far + 1 : 0;
                far = 1e6f;
                for (int x = width - 1; x >= 0; x--)
                {
                    far = depths[y * width + x] == Nothing ? far + 1 : 0;
                    beside[y * width + x] = MathF.Min(beside[y * width + x], far);
                }
            }
        }

        public Color Pixel(int left, int top, int samples)
        {
            var sum = Vector4.Zero;
            for (int y = top; y < Math.Min(top + samples, height); y++)
                for (int x = left; x < Math.Min(left + samples, width); x++)
                    if (depths[y * width + x] != Nothing) sum += new Vector4(colours[y * width + x], 1);
                    else sum += new Vector4(rim, 1) * InOutline(x, y);
            return sum.W == 0 ? Color.Clear : new(sum.X / sum.W, sum.Y / sum.W, sum.Z / sum.W, sum.W / (samples * samples));
        }

        /// How much of a sample the outline covers: all or nothing would leave steps in a large picture.
        float InOutline(int x, int y)
        {
            int reach = (int)(edge + .5f);
            float nearest = float.MaxValue;
            for (int row = Math.Max(0, y - reach); row <= Math.Min(height - 1, y + reach); row++)
                if (beside[row * width + x] is var across) nearest = MathF.Min(nearest, across * across + (row - y) * (row - y));
            return Math.Clamp(edge + .5f - MathF.Sqrt(nearest), 0, 1);
        }
    }
}
