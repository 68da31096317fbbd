using System.Numerics;

namespace Game;

// On a bone of a rag doll: keeps it in its joint during the first, violent second of the fall.
[Order(Order.Default, Order.PoseFix)]
public sealed class RagdollAntiStretch : Component
{
    Vector3 startPosition;
    GameCharacter? actor;

    protected override void Started() => (startPosition, actor) = (Object.LocalPosition, Object.InParents<GameCharacter>());

    protected override void LateTick()
    {
        if (actor != null && actor.bRadollState) Object.LocalPosition = startPosition;
    }
}
