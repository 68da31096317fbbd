using System;

namespace Engine;

/// The shader programs of the world. What a quality level leaves out is not in them at all.
sealed class WorldPrograms
{
    /// [0] in the sun, [1] in the shade, where a program without any sun will do; [2] and [3] the same for far away.
    public readonly LitPrograms[] Scenery, Ground;
    public readonly LitPrograms Body;
    public readonly GpuProgram Depth, DepthBody, Restore, Sky, Backdrop, Glow, Blur, Finish, Copy, Cards, SoftCards;

    /// Whether the driver has been made to finish them.
    public bool Warm;

    GpuProgram? veiled, outline;

    /// For bodies that fade, burn or are only appearing, and for lines around bodies. Made when they are first wanted.
    public GpuProgram Veiled => veiled ??= LitPrograms.MakeWithLamps(Head + "#define SKINNED\n#define VEILED\n");
    public GpuProgram Outline => outline ??= new(Head + "#define SKINNED\n#define OUTLINE\n", "lit.vert", "lit.frag");

    readonly GpuProgram?[] finishes = new GpuProgram?[(int)FinishPart.All];

    /// The last step with what the camera's effects add to it.
    public GpuProgram FinishWith(FinishPart parts) =>
        parts == 0 ? Finish : finishes[(int)parts] ??= new(Head + "#define " + parts.ToString()
            .ToUpperInvariant().Replace(", ", "\n#define ") + "\n", "finish.vert", "finish.frag");

    /// What stands before every file.
    public readonly string Head;

    public WorldPrograms(string features)
    {
        string head = "#version 330\n#extension GL_ARB_texture_gather : enable\n"
            + $"#define STEPS 12\n#define BAKE_RANGE {LightBake.Range}.\n";
        foreach (var feature in features.Split(' ', StringSplitOptions.RemoveEmptyEntries)) head += "#define " + feature + "\n";
        Head = head;
        const string skinned = "#define SKINNED\n", shade = "#define SHADE\n", ground = "#define GROUND\n";
        string plain = head.Replace("#define GRAIN\n", "").Replace("#define GLOSS\n", "");
        Body = new(head + skinned);
        Scenery = [new(head), new(head + shade), new(plain), new(plain + shade)];
        Ground = [new(plain + ground), new(plain + ground + shade)];
        Depth = new(head, "depth.vert", "depth.frag");
        DepthBody = new(head + skinned, "depth.vert", "depth.frag");
        Restore = Screen("restore.frag");
        Sky = Screen("sky.frag");
        Backdrop = new(head, "backdrop.vert", "backdrop.frag");
        Glow = Screen("glow.frag");
        Blur = Screen("blur.frag");
        Finish = new(head, "finish.vert", "finish.frag");
        Copy = Screen("copy.frag");
        Cards = new(head, "card.vert", "card.frag");
        SoftCards = new(head + "#define SOFT\n", "card.vert", "card.frag");

        GpuProgram Screen(string file) => new(head, "screen.vert", file);
    }
}
