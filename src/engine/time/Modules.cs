namespace Engine;

/// The engine's modules, each readied by one line. The order here is the order within a phase.
static class Modules
{
    internal static void Install()
    {
        BuiltIn.Install();
    }
}
