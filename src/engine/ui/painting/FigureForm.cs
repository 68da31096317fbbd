namespace Engine;

/// What a part of a side view is in the round. Its measures are those that drew it.
public enum FigureForm
{
    /// Only ever a picture.
    Flat,
    /// x, y, width, height, rounding.
    Block,
    /// As Block, but round about the barrel's direction.
    Tube,
    /// As Tube, for what turns and holds rounds: with the number of its chambers as the last.
    Chambers,
    /// As Block, but round and upright.
    Can,
    /// Corners from the rear to the front, along the upper edge: round about the barrel's direction, with the sheet's y of its
    /// axis as the last.
    Turned,
    /// Cuts across a body that lies along the barrel: x, upper edge, lower edge, thickness.
    Stock,
    /// Cuts across an upright one: y, rear edge, front edge, thickness.
    Handle,
    /// The corners, x and y each.
    Plate,
    /// x, y, radius: a cylinder that lies across.
    Drum,
    /// From x, y to x, y; thickness.
    Bar,
    /// x, y, radius, thickness, and the degrees where it begins and ends (0 is forward, 90 is down).
    Bow,
}
