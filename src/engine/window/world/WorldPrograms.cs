using System;

namespace Engine;

/// The shader programs of the world. What a quality level leaves out is not in them at all.
sealed class WorldPrograms
{
    /// [0] in the sun, [1] in the shade, where a program without any sun will do; [2] and [3] the same for far away.
    public readonly GpuProgram[] Scenery, Ground;
    public readonly GpuProgram Body, Depth, DepthBody, Restore, Sky, Glow, Blur, Finish, Copy, Cards, SoftCards;

    GpuProgram? veiled, outline;

    /// For bodies that fade, burn or are only appearing, and for lines around bodies. Made when they are first wanted.
    public GpuProgram Veiled => veiled ??= new(Head + "#define SKINNED\n#define VEILED\n", "lit.vert", "lit.frag");
    public GpuProgram Outline => outline ??= new(Head + "#define SKINNED\n#define OUTLINE\n", "lit.vert", "lit.frag");

    readonly GpuProgram?[] finishes = new GpuProgram?[(int)FinishPart.All];

    /// The last step with what the camera's effects add to it.
    public GpuProgram FinishWith(FinishPart parts) =>
        parts == 0 ? Finish : finishes[(int)parts] ??= new(Head + "#define " + parts.ToString()
            .ToUpperInvariant().Replace(", ", "\n#define ") + "\n", "screen.vert", "finish.frag");

    /// What stands before every file.
    public readonly string Head;

    public WorldPrograms(string features)
    {
        string head = "#version 330\n#extension GL_ARB_texture_gather : enable\n"
            + "#define STEPS 12\n#define BAKE_RANGE " + LightBake.Range + ".\n";
        foreach (var feature in features.Split(' ', StringSplitOptions.RemoveEmptyEntries)) head += "#define " + feature + "\n";
        Head = head;
        const string skinned = "#define SKINNED\n", shade = "#define SHADE\n", ground = "#define GROUND\n";
        string plain = head.Replace("#define GRAIN\n", "").Replace("#define GLOSS\n", "");
        Body = Lit(head + skinned);
        Scenery = [Lit(head), Lit(head + shade), Lit(plain), Lit(plain + shade)];
        Ground = [Lit(plain + ground), Lit(plain + ground + shade)];
        Depth = new(head, "depth.vert", "depth.frag");
        DepthBody = new(head + skinned, "depth.vert", "depth.frag");
        Restore = Screen("restore.frag");
        Sky = Screen("sky.frag");
        Glow = Screen("glow.frag");
        Blur = Screen("blur.frag");
        Finish = Screen("finish.frag");
        Copy = Screen("copy.frag");
        Cards = new(head, "card.vert", "card.frag");
        SoftCards = new(head + "#define SOFT\n", "card.vert", "card.frag");

        static GpuProgram Lit(string head) => new(head, "lit.vert", "lit.frag");
        GpuProgram Screen(string file) => new(head, "screen.vert", file);
    }
}
