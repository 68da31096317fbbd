using System.Numerics;

namespace Engine;

/// A line on the ground that goes into the ground's picture: it costs no triangles, and stays whole at any distance. A dot ends where it begins.
/// <param name="Width">In metres.</param>
/// <param name="Tone">What the ground's colour is multiplied with, .4 to 1.4. Dark ones that cross do not add up.</param>
/// <param name="Soft">The breadth of its faded edge.</param>
/// <param name="Cut">It is cut into the ground: sharp however near the eye, dark inside, with light on the edge that faces the sun.</param>
public readonly record struct GroundStroke(Vector2 From, Vector2 To, float Width, float Tone, float Soft, bool Cut = false);
