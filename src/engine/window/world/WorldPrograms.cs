using System;
using System.Linq;

namespace Engine;

/// The shader programs of the world. What a quality level leaves out is not in them at all.
sealed class WorldPrograms
{
    /// [0] in the sun, [1] in the shade, where a program without any sun will do; [2] and [3] the same for far away.
    public readonly LitPrograms[] Scenery, Ground;

    /// By Cards.Kind.
    public readonly GpuProgram[] Cards;
    public readonly LitPrograms Body;

    /// For backdrops that move, such as a sea: their sunlight is painted on.
    public readonly GpuProgram Painted;
    public readonly GpuProgram Depth, DepthBody, SunScenery, SunBodies, Sky, Backdrop, Glow, Blur, Copy, SoftCards, Shells, Signs, Silhouette, Side, Shimmer, Water;

    /// Whether the driver has been made to finish them.
    public bool Warm, WarmForSpared, WarmForScope;

    readonly string head;       // what stands before every file
    readonly GpuProgram?[] finishes = new GpuProgram?[(int)FinishPart.All];
    GpuProgram? veiled, veiledDepth, glass, changed, outline, dissolving, opened, openedDepth;

    public WorldPrograms(string features)
    {
        head = "#version 330\n#extension GL_ARB_texture_gather : enable\n#extension GL_ARB_derivative_control : enable\n"
            + "#extension GL_ARB_gpu_shader5 : enable\n"
            + Defines("STEPS 8", "BEAMS_FROM 5.", "BEAMS_TO 45.", $"ALL_AIR ({WorldDrawer.AllAir} / 255.)", "ALL_GLOW (1 - ALL_AIR)",
                $"BAKE_RANGE {LightBake.Range}.", $"SHADE_PER_DEPTH {WorldDrawer.ShadePerDepth:0}.",
                $"CLOUD_EDGE {Engine.Cards.CloudEdge:0}.", $"SHADE_EDGE {Engine.Cards.ShadeEdge:0}.", $"GAS_EDGE {Engine.Cards.GasEdge:0}.",
                $"FARTHEST_FIRE {Engine.Cards.FarthestFire:0}.", $"SHAPES {Engine.Cards.Kinds:0}.", $"FLAME_EDGE {Flames.Edge}", $"FLAME_STEEP {Flames.Steep}",
                $"VIVIDNESS {WorldDrawer.Vividness}",
                $"CONTRAST {WorldDrawer.Contrast}", $"DARKENS_BELOW {WorldDrawer.DarkensBelow}",
                $"BORDER {Vertex.Border}", $"LIVERY {(int)SideMark.Livery}.", $"DYED {(int)SideMark.Dyed}.")
            + Defines(features.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        string matt = head.Replace(Defines("GLOSS"), "");
        Body = new(head + Defines("SKINNED"));
        Painted = new(matt + Defines("SKINNED", "FAR", "SHADE"), "lit.vert", "lit.frag");
        string worn = features.Contains("FINE") ? Defines("WORN", $"WEAR_STEP {FaceWear.Step}") : "";
        Scenery = [new(head + worn + Defines("FOOT")), new(head + worn + Defines("FOOT", "SHADE")),
            new(matt + Defines("FOOT", "FAR")), new(matt + Defines("FOOT", "FAR", "SHADE"))];
        Ground = [new(matt + Defines("GROUND")), new(matt + Defines("GROUND", "SHADE"))];
        Depth = Pair("depth");
        DepthBody = Pair("depth", "SKINNED");
        SunScenery = WholePicture("sunscenery");
        SunBodies = Pair("sunbodies");
        Sky = WholePicture("sky");
        Backdrop = Pair("backdrop");
        Glow = WholePicture("glow");
        Blur = WholePicture("blur");
        finishes[0] = Pair("finish");
        Copy = WholePicture("copy");
        Cards = [Pair("card"), Pair("card", "FLAMES"), Pair("card", "CLOUDS"), Pair("card", "CLOUDS", "FLAMES"), Pair("card", "CLOUDS", "FLAMES", "FIRES")];
        SoftCards = Pair("card", "CLOUDS", "FLAMES", "FIRES", "SOFT");
        Shells = Pair("card", "CLOUDS", "MEETS");
        Signs = new(head, "card.vert", "sign.frag");
        Silhouette = WholePicture("silhouette");
        Side = WholePicture("side");
        Shimmer = WholePicture("shimmer");
        Water = Pair("water");
    }

    /// For bodies that one can merely see through, out of every lamp's reach; for those of clear air; for those that also burn or are only appearing;
    /// for those with openings; for scenery that dissolves; and for lines around bodies. Made when they are first wanted.
    public GpuProgram Veiled => veiled ??= Pair("lit", "SKINNED", "VEILED");
    public GpuProgram VeiledDepth => veiledDepth ??= Pair("lit", "SKINNED", "VEILED", "OUTLINE");
    public GpuProgram Glass => glass ??= new(head + Defines("SKINNED", "VEILED"), "lit.vert", "glass.frag");
    public GpuProgram Changed => changed ??= LitPrograms.MakeWithLamps(head + Defines("SKINNED", "VEILED", "CHANGED"), LitPrograms.MostLamps);
    public GpuProgram Opened => opened ??= LitPrograms.MakeWithLamps(head + Defines("SKINNED", "VEILED", "CHANGED", openings), LitPrograms.MostLamps);
    public GpuProgram OpenedDepth => openedDepth ??= Pair("lit", "SKINNED", "VEILED", "OUTLINE", openings);
    static readonly string openings = $"OPENINGS {Camera.MostOpenings}";
    public GpuProgram Dissolving => dissolving ??= LitPrograms.MakeWithLamps(head + Defines("FOOT", "DISSOLVING"), LitPrograms.MostLamps);
    public GpuProgram Outline => outline ??= Pair("lit", "SKINNED", "OUTLINE");

    /// The last step with what the camera's effects add to it.
    public GpuProgram FinishWith(FinishPart parts) =>
        finishes[(int)parts] ??= Pair("finish", parts.ToString().ToUpperInvariant().Split(", "));

    GpuProgram Pair(string name, params string[] switches) => new(head + Defines(switches), name + ".vert", name + ".frag");

    GpuProgram WholePicture(string name) => new(head, "screen.vert", name + ".frag");

    static string Defines(params string[] names) => string.Concat(names.Select(name => $"#define {name}\n"));
}
