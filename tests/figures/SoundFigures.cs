/*
 * Plays a match on every PvP level, an act and the lobby step by step, while a Listener hears what
 * is mixed, and turns that into figures of loudness, limiting and how well steps and hits stand
 * out. Each scene sits in a Lazy, so it is played when the first figure asks for it and the others
 * read the same Listener. The closeness of takes needs no scene: it is worked out from the recipe
 * files with Spectrum.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Game;
using Game.Tests;
using Console = System.Console;

namespace Figures;

/// What the ear gets, measured without a sound device: match, act and lobby as the game mixes them.
static class SoundFigures
{
    const float Step = .02f;
    /// <summary>
    /// Both the least that the figure allows and the limit below which a pair is named on the error
    /// stream.
    /// </summary>
    const double TakesApart = 5;
    const float Told = .1f;     // of a sound's strongest parts: with so many above the rest it is heard

    static readonly Lazy<Listener> match = new(() => Match(MatchFigures.Warehouse)), act = new(() => Act()), lobby = new(Lobby);
    /// <summary>
    /// The levels are listed at once, but a match is played only when its Value is read. The array
    /// keeps one Lazy per level, so all figures of a level share one match.
    /// </summary>
    static readonly (string Level, Lazy<Listener> Match)[] others =
    [
        .. PvpLevels.All().Select(map => map.Level).Where(level => level != MatchFigures.Warehouse)
            .Select(level => (level, new Lazy<Listener>(() => Match(level)))),
    ];

    /// <summary>
    /// Must stay below the scenes: static fields are set in the order of the text, and this list
    /// spreads them.
    /// </summary>
    public static readonly Figure[] All =
    [
        .. OfScene("match", match), .. OfScene("act", act), .. OfScene("lobby", lobby),
        .. others.SelectMany(other => OfScene(other.Level, other.Match)),
        new("sound.spread", "dB", () => Range([.. others.Select(other => other.Match.Value.Lufs), match.Value.Lufs, act.Value.Lufs, lobby.Value.Lufs]), Long: true, Most: 6),
        new("sound.steps.quiet", "%", () => Share(Near(Listener.IsStep), step => step.ClearWithoutShots), Long: true, Least: 80),
        new("sound.steps.fight", "%", () => Share(Near(Listener.IsStep), step => step.Clear), Long: true, Least: 60),
        new("sound.steps.farthest", "m", () => match.Value.All.Where(sound => Listener.IsStep(sound.Clip)).Max(step => step.Distance), Long: true, Most: 30),
        new("sound.hits.fight", "%", () => Share(match.Value.All.Where(sound => Listener.IsHit(sound.Clip)), hit => hit.Clear), Long: true, Least: 80),
        new("sound.takes", "dB", ClosestTakes, Long: true, Least: TakesApart),
    ];

    static IEnumerable<Figure> OfScene(string name, Lazy<Listener> scene) =>
    [
        new($"sound.{name}.lufs", "LUFS", () =>
        {
            Console.Error.WriteLine("  " + scene.Value.Parts);
            return scene.Value.Lufs;
        }, Long: true),
        new($"sound.{name}.limited", "%", () => scene.Value.HeldShare, Long: true, Most: 5),
    ];

    /// <summary>
    /// Loudness of -23, -20 and -18 gives 5.
    /// </summary>
    static double Range(double[] values) => values.Max() - values.Min();

    /// <summary>
    /// Sounds of the Warehouse match alone, from 8 to 15 m away, both ends included.
    /// </summary>
    static IEnumerable<Listener.Heard> Near(Func<string, bool> kind) =>
        match.Value.All.Where(sound => kind(sound.Clip) && sound.Distance is >= 8 and <= 15);

    /// <summary>
    /// Each sound counts wholly or not at all: clear shares of 0, .05, .1 and .3 give 50 %. Without
    /// a single sound Average throws.
    /// </summary>
    static double Share(IEnumerable<Listener.Heard> sounds, Func<Listener.Heard, float> clear) =>
        100 * sounds.Average(sound => clear(sound) >= Told ? 1.0 : 0);

    static Listener Match(string level)
    {
        MatchFigures.OpenMatch(window: false, level);
        var heard = Listen(120);
        MatchFigures.End();
        return heard;
    }

    static Listener Act()
    {
        Listener? heard = null;
        ActFigures.PlayThrough(window: false, _ =>
        {
            // Made at the first call, when the act is already open, and kept for the later ones.
            // The act must therefore ask for a frame at least once.
            heard ??= new();
            Loop.Step(Step);
            heard.Hear(Step);
        });
        heard!.Dispose();
        return heard;
    }

    static Listener Lobby()
    {
        Listener? heard = null;
        // The lobby helper wants a number back, so the Listener itself leaves through the captured
        // variable.
        MatchFigures.InTheLobby(window: false, () => (heard = Listen(60)).Lufs);
        return heard!;
    }

    static Listener Listen(float seconds)
    {
        // Disposed on return, yet the figures read it afterwards: what they ask for has to outlast
        // Dispose.
        using var heard = new Listener();
        for (float played = 0; played < seconds; played += Step)
        {
            // The game moves first, then the same stretch of time is heard; both need the same
            // Step.
            Loop.Step(Step);
            heard.Hear(Step);
        }
        return heard;
    }

    /// The two takes of one sound that lie closest: of one recipe, or of FootStep1 and FootStep2.
    static double ClosestTakes()
    {
        string folder = Path.Combine(Path.GetDirectoryName(BuiltIn.PackedFolder)!, "content/Sounds");
        double closest = double.MaxValue;
        // The key is the path without extension and final digits, so numbered variants are
        // compared with each other, but equal names in different folders are not.
        foreach (var takes in Directory.GetFiles(folder, "*.sound", SearchOption.AllDirectories).Where(file => !file.Contains("BombCount"))
            .GroupBy(file => Path.ChangeExtension(file, null).TrimEnd([.. "0123456789"])))
        {
            var all = takes.SelectMany(file => Takes(folder, file)).ToArray();
            for (int i = 0; i < all.Length; i++)
                for (int k = 0; k < i; k++)
                {
                    double apart = Spectrum.Apart(all[i].Samples, all[k].Samples);
                    closest = Math.Min(closest, apart);
                    if (apart < TakesApart) Console.Error.WriteLine(FormattableString.Invariant($"  {all[k].Name} and {all[i].Name}: {apart:0.0} dB"));
                }
        }
        return closest;
    }

    static IEnumerable<(string Name, float[] Samples)> Takes(string folder, string file)
    {
        string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
        var clip = SoundRecipe.Read(new AssetFile(name, file, () => File.ReadAllBytes(file)));
        if (clip.Length > 10) return [];    // music and ambience have one take, and take long to make
        // The takes are read only after this, and the length is checked before it, so that long
        // clips are never made.
        clip.Make();
        // Keeps the first channel only, scaled from 16 bits to between -1 and 1: 16384 becomes .5.
        return clip.Takes.Select((samples, take) =>
            ($"{name} {take + 1}", samples.Chunk(clip.Channels).Select(frame => frame[0] / 32768f).ToArray()));
    }
}
