namespace Engine;

/// One way of shading solid things in three programs: most of a picture is out of every lamp's reach, and most of the rest has one alone.
/// Neither need pay for the others.
sealed class LitPrograms(string head)
{
    public const int MostLamps = 4;

    public readonly GpuProgram Plain = new(head, "lit.vert", "lit.frag"), WithLamp = MakeWithLamps(head, 1), WithLamps = MakeWithLamps(head, MostLamps);

    public GpuProgram For(int lamps) => lamps == 0 ? Plain : lamps == 1 ? WithLamp : WithLamps;

    public static GpuProgram MakeWithLamps(string head, int lamps) => new($"{head}#define LAMPS {lamps}\n", "lit.vert", "lit.frag");
}
