using System.Numerics;

namespace Game;

// The sides of a cover that hide somebody, as seen from its way point. Beyond it and at the other edge may go together.
[Flags]
public enum CoverSide { Near = 0, Beyond = 1, OtherEdge = 2, RightEnd = 4, LeftEnd = 8 }

// Where somebody stands at a way point: on which side of its cover, and so many metres to the right of that side's own place and ahead of it.
public readonly record struct Berth(CoverSide Side, float Right = 0, float Ahead = 0)
{
    const CoverSide Edges = CoverSide.Beyond | CoverSide.OtherEdge;

    public static implicit operator Berth(CoverSide side) => new(side);

    public bool IsBesideOthers => Right != 0 || Ahead != 0;

    // In messages its height is the side.
    public Vector3 Sent => new(Right, (int)Side, Ahead);

    // Another client may name anything: what is no side means the point itself.
    public static Berth Read(Vector3 sent) =>
        sent.Y is >= 0 and <= (int)Edges or (int)CoverSide.RightEnd or (int)CoverSide.LeftEnd && float.IsInteger(sent.Y)
            ? new((CoverSide)sent.Y, sent.X, sent.Z) : default;
}
