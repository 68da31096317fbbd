namespace Engine;

/// What lies over what on the screen: each layer covers those before it.
public enum ScreenLayer
{
    /// The cameras' view of the level.
    World,
    /// Pictures over the whole view: flashes, scopes, fades.
    Overlay,
    /// The widgets.
    Interface,
    /// The developers' windows and the marquee.
    Immediate,
}
