namespace Engine;

/// One way of shading solid things in two programs: most of a picture is out of every lamp's reach, and need not pay for them.
sealed class LitPrograms(string head)
{
    public const int MostLamps = 4;

    public readonly GpuProgram Plain = new(head, "lit.vert", "lit.frag"), WithLamps = MakeWithLamps(head);

    public GpuProgram For(bool lamps) => lamps ? WithLamps : Plain;

    public static GpuProgram MakeWithLamps(string head) => new($"{head}#define LAMPS {MostLamps}\n", "lit.vert", "lit.frag");
}
