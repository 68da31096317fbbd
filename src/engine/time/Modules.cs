namespace Engine;

/// The engine's modules, each readied by one line. The order here is the order within a phase.
static class Modules
{
    internal static void Install()
    {
        PlainText.Install();
        BuiltIn.Install();
        Window.Install();   // first: what others draw needs its picture begun
        Rendering.Install();
        WorldDrawer.Install();
        OverlayDrawer.Install();
        Input.Install();
        Audio.Install();
        Interface.Install();
        Animations.Install();
        Physics.Install();
    }
}
