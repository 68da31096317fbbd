using System.Numerics;

namespace Game;

// On a range a grenade wears down what otherwise only shots do: whoever practises sees that he has hit.
public sealed class BurstsInBlast : Component
{
    public static void Strike(GameActor? thrower, Vector3 point, float reach, float damage)
    {
        if (thrower == null) return;
        foreach (var one in Scene.All<BurstsInBlast>())
            if (Vector3.Distance(one.Object.Position, point) <= reach && one.Object.Get<InteractiveObject>() is InteractiveObject prop)
                foreach (var piece in prop.pieces) prop.ExecuteAttack(thrower, piece.colliderObject, point, new() { fAbsoluteDamage = damage });
    }
}
