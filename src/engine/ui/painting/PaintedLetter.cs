namespace Engine;

/// A letter's place on the atlas, and where it lies from the pen's pixel on the base line.
public readonly record struct PaintedLetter(ushort X, ushort Y, ushort Width, ushort Height, short Left, short Top);
