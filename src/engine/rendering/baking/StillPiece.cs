using System.Numerics;

namespace Engine;

/// A shape at its place in a level's scenery.
readonly record struct StillPiece(string Shape, ShapeOptions Options, Matrix4x4 Place);
