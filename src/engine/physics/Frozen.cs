using System;

namespace Engine;

/// The ways in which a body cannot move, by the world's axes.
[Flags]
public enum Frozen
{
    None = 0, MoveX = 1, MoveY = 2, MoveZ = 4, Move = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56, All = 63
}
