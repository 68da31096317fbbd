using System.Numerics;

namespace Engine;

/// A corner of a card on its way to the screen.
/// <param name="Color">Green, red, blue, and how much it hides.</param>
/// <param name="Depth">Metres over which it fades where it meets something solid. Below 0 it follows the ground: see Cards.Level.</param>
/// <param name="Rise">Below 1 it fades towards the floor, where it is 0.</param>
/// <param name="Edge">How steeply opacity rises from the edge of the shape. Of a flame: how many streaks it has.</param>
/// <param name="Worn">How much of that is gone; below 0 for a flame.</param>
/// <param name="Clear">Below 1 it fades towards a wall, where it is 0.</param>
/// <param name="Light">Of a cloud: -1 on its dark side to 1 on its sunny one. Of a flame: its age in seconds.</param>
/// <param name="Sun">Where a cloud's light comes from: along the picture's width, along its height and from the eye, each from -1 to 1 in a byte.
/// Of a flame: its own number.</param>
readonly record struct CardVertex(Vector3 Position, uint Color, Vector2 Uv, float Depth = 0, float Rise = 1,
    float Edge = 1, float Worn = 0, float Clear = 1, float Light = 0, uint Sun = 0)
{
    public const int Size = 52;
}
