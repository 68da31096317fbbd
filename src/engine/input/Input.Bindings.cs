namespace Engine;

/// Named buttons and axes.
public static partial class Input
{
    const string BindingsFile = "Input/Keys";

    /// What the names mean; none before content is there.
    public static KeyBindings? Bindings { get; set; }

    /// Whether a named button went down in this frame.
    public static bool ButtonDown(string name) => Any(name, WentDown);

    /// Whether a named button is held.
    public static bool ButtonHeld(string name) => Any(name, IsHeld);

    /// Whether a named button was let go in this frame.
    public static bool ButtonUp(string name) => Any(name, WentUp);

    /// The way along a named axis in this frame; up and right are positive.
    public static float Axis(string name)
    {
        float sum = 0;
        if (Bindings == null) return 0;
        foreach (var binding in Bindings[name])
            sum += binding.Scale * binding.Kind switch
            {
                KeyBindingKind.MouseX => MouseMoved.X,
                KeyBindingKind.MouseY => MouseMoved.Y,
                KeyBindingKind.Keys => (Held(binding.Other) ? 1 : 0) - (Held(binding.Key) ? 1 : 0),
                _ => Held(binding.Key) ? 1 : 0,
            };
        return sum;
    }

    static bool Any(string name, byte flag)
    {
        if (Bindings == null) return false;
        foreach (var binding in Bindings[name])
            if ((keys[(int)binding.Key] & flag) != 0) return true;
        return false;
    }
}
