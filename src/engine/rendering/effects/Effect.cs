using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A recipe for flashes, smoke and sparks, as an ".effect" file writes it: a line for each layer, beginning with its shape.
/// </summary>
/// <example><code>
/// length .5  loop                   seconds in which it gives off particles; without "loop" it ends
/// Star   life .05  size .3  color FFA847
/// Puff   rate 20  life .4 .7  size .1 .5  color 6E6A60  cover .5  speed 1 2  spread 20  gravity -1  stays
/// Streak count 26  life .2 .4  size .011  color FFB24C  speed 3 9  spread 70  gravity 9.8  stretch .03
/// Jet    life .05  size .2  color FFE890  cover 1  ray .8  spread 4     reaches so far along its way
/// Ring   life .4  size .5 4  level                  lies on the ground; "circle 2" sets particles on a circle about z
/// Dot    life .3  size 5  grounded                  lies on the floor that is found below
/// Billow life 3  size 4  color 101828  cover .5  cast 2     the shade on the floor of something two metres above it
/// Reach  life 1  size 4  level  wall 1.2            a ring that stands up as a wall of light, so high
/// Puff   rate 4  life 2  size 1  circle 2  walled    stops short of walls
/// Flame  rate 40  life 1  size 1  circle 3  swells .5    high in some places of its circle and low in others
/// Chip   life .3  size .02  dyed                    has the colour of what was struck, where that is known
/// Dust   life 1  size .5  earthen                   has the colour of the floor that is found below
/// Blaze  life 1  size 1 2  color 6C605A  burns .5   fire that turns to smoke of that colour in this share of the longest life
/// Comet  life 1  size .1  speed 9  gravity 12  stretch .4  upward    draws its tail along its curve; none flies into the ground
/// Fork   life .05  size .2  variant 1 3              one of three looks that take turns, each time that it begins
/// Flame  life .4  size 1  height .5                 half as tall as it is wide
/// Dust   life 1  size 1  speed 4  spread 90  rises .2    hugs the ground: it flies up only so much of its way
/// Billow life 9  size 2  circle 3  rolls .3          circles so many metres about its place, outwards at the top
/// </code></example>
public sealed class Effect : EngineObject
{
    internal readonly List<EffectLayer> Layers = [];

    /// Seconds in which it gives off particles.
    public float Length { get; private set; }
    public bool Loop { get; private set; }

    /// Seconds until its last particle has gone; of a loop, those of one round.
    public float Duration { get; private set; }

    /// The size of the first layer's particles at the beginning of their lives.
    public float StartSize => Layers.Count == 0 ? 0 : Layers[0].Size.From;

    /// Whether some of it stays behind when the object moves on.
    internal bool LeavesTrail { get; private set; }

    /// Whether some of it has the colour of the floor, or lies in the light that this throws back.
    internal bool NeedsEarth { get; private set; }

    /// The longest that a particle lives.
    internal float LongestLife { get; private set; }

    internal static Effect Read(AssetFile file)
    {
        var effect = new Effect { Name = file.Name };
        foreach (var line in Words.In(file))
        {
            if (line.Take("length"))
            {
                effect.Length = line.Number("The length");
                effect.Loop = line.Take("loop");
                line.End();
                if (effect.Length < 0 || (effect.Loop && effect.Length == 0)) throw line.Fail("The length must be above 0.");
                continue;
            }
            if (!Enum.TryParse<CardShape>(line.Peek, out var shape) || char.IsAsciiDigit(line.Peek[0]))
                throw line.Fail($"'{line.Peek}' is neither a shape ({string.Join(", ", Enum.GetNames<CardShape>())}) nor 'length'.");
            line.Word("");
            var layer = Layer(line, shape);
            layer.Number = (uint)effect.Layers.Count;
            effect.Layers.Add(layer);
            effect.LeavesTrail |= layer.Stays;
            effect.NeedsEarth |= layer.Earthen || Cards.IsSmoke(layer.Shape);
            effect.LongestLife = MathF.Max(effect.LongestLife, MathF.Max(layer.Life.From, layer.Life.To));
        }
        if (effect.Layers.Count == 0) throw file.Fail(1, "An effect needs a layer.");
        foreach (var layer in effect.Layers) effect.Length = MathF.Max(effect.Length, layer.At);
        effect.Duration = effect.Length;
        if (!effect.Loop)
            foreach (var layer in effect.Layers)
                effect.Duration = MathF.Max(effect.Duration,
                    (layer.Rate > 0 ? effect.Length : layer.At) + MathF.Max(layer.Life.From, layer.Life.To));
        return effect;
    }

    static EffectLayer Layer(Words line, CardShape shape)
    {
        var layer = new EffectLayer { Shape = shape };
        while (line.More)
        {
            string word = line.Word("");
            switch (word)
            {
                case "count": layer.Count = (int)line.Number(word); break;
                case "at": layer.At = line.Number(word); break;
                case "variant": (layer.Turned, layer.Turns) = ((int)line.Number(word), Math.Max(1, (int)line.Number(word))); break;
                case "rate": layer.Rate = line.Number(word); break;
                case "life": layer.Life = Span(); break;
                case "size": layer.Size = Span(); break;
                case "height": layer.Height = line.Number(word); break;
                case "vary": layer.Vary = line.Number(word); break;
                case "color": layer.Color = Tint(); layer.EndColor = line.Take("to") ? Tint() : layer.Color; break;
                case "cover": layer.Cover = line.Number(word); break;
                case "fade": layer.Fade = Span(); break;
                case "burns": layer.Burns = line.Number(word); break;
                case "speed": layer.Speed = Span(); break;
                case "spread": layer.Spread = line.Number(word); break;
                case "rises": layer.Rises = line.Number(word); break;
                case "gravity": layer.Gravity = line.Number(word); break;
                case "drag": layer.Drag = line.Number(word); break;
                case "turn": layer.Turn = Span(); break;
                case "from": layer.From = new(line.Number(word), line.Number(word), line.Number(word)); break;
                case "around": layer.Around = line.Number(word); break;
                case "circle": layer.Circle = line.Number(word); break;
                case "swells": layer.Swells = line.Number(word); break;
                case "rolls": layer.Rolls = line.Number(word); break;
                case "upward": layer.Upward = true; break;
                case "level": layer.Level = true; break;
                case "wall": layer.Wall = line.Number(word); break;
                case "cast": (layer.Cast, layer.OnFloor) = (line.Number(word), true); break;
                case "grounded": layer.OnFloor = true; break;
                case "stretch": layer.Stretch = line.Number(word); break;
                case "ray": layer.Ray = line.Number(word); break;
                case "screens": layer.Screens = true; break;
                case "dyed": layer.Dyed = true; break;
                case "earthen": layer.Earthen = true; break;
                case "walled": layer.Walled = true; break;
                case "stays": layer.Stays = true; break;
                case "everywhere": layer.Everywhere = true; break;
                default: throw line.Fail($"A layer has no '{word}'.");
            }
        }
        if (MathF.Min(layer.Life.From, layer.Life.To) <= 0) throw line.Fail("A particle must live for some time.");
        return layer;

        Span Span() => line.Number("The value") is var from && line.AtNumber ? new(from, line.Number("")) : new(from, from);

        Vector3 Tint()
        {
            string word = line.Word("The colour");
            if (word.Length != 6 || !uint.TryParse(word, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgb))
                throw line.Fail($"'{word}' is no colour: six hex digits are needed.");
            var c = Color.Hex(rgb);
            return new Vector3(c.R, c.G, c.B) * (line.AtNumber ? line.Number("") : 1);
        }
    }
}
