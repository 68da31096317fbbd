namespace Engine;

/// One layer of a view: a flat shape, or with a reach the light around it.
public readonly record struct VistaPart(FlatShape Shape, Color Colour, float Reach = 0);
