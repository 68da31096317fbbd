using System.Numerics;

namespace Engine;

/// Is told how far the finger went, in pixels of the virtual screen, while its object is pressed. If no component of the
/// pressed object wants to know, the nearest object above with one that does is told.
public interface IDragged { void OnDrag(Vector2 delta); }
