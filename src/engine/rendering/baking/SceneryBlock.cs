using System.Collections.Generic;

namespace Engine;

/// A square of scenery in three versions: with all bevels, coarser, and with what still shows far away.
/// Its sunny and its shady faces are separate blocks, and so is what lies lower than the floor.
sealed class SceneryBlock(bool sunny, bool sunk, bool remote)
{
    public readonly bool Sunny = sunny;

    /// The ground hides nearly all of it, such as a ship's hold or the desert under a camp.
    public readonly bool Sunk = sunk;

    /// Part of the landscape around the level: no eye comes near what is in it, whatever its bounds enclose.
    public readonly bool Remote = remote;

    public readonly List<SceneryMesh> Near = [], Far = [], Distant = [];
    public Bounds Bounds = Bounds.Empty;

    /// All that stands in its square, sunny or not, sunk or not. How far that is decides on the version of long pieces' parts: two would leave gaps between them.
    public Bounds Square = Bounds.Empty;
}

/// A mesh that several pieces share, with the stretch of its indices that belongs to each.
sealed record SceneryMesh(Mesh Mesh, List<PieceRange> Pieces);

readonly record struct PieceRange(int Piece, int First, int Count);
