using System.Numerics;

namespace Game;

public partial class GameActor
{
    protected float fOffsetCollisionCenter;     // half the height of its body

    // Where one aims at it.
    public Vector3 collisionCenter => Object.Position + Object.Up * fOffsetCollisionCenter;
}
