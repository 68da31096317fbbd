namespace Engine;

/// One ring of a lofted body: an ellipse (Square 2) to a rounded square (Square 4 and more) at height Y.
public readonly record struct Ring(float Y, float Rx, float Rz, float Cx = 0, float Cz = 0, float Square = 2);
