using System.Numerics;

namespace Game;

// A drum that wears down in a blast, too, and not only by shots: in a grenade's, or in that of the drum beside it.
public sealed class BurstsInBlast : Component
{
    static readonly List<BurstsInBlast> all = [];
    static readonly bool reset = Statics.OnReset(all.Clear);

    InteractiveObject prop;
    SceneObject Middle => prop.pieces[0].colliderObject;        // there while it is whole

    protected override void Created()
    {
        prop = Object.Get<InteractiveObject>()!;
        all.Add(this);
    }

    protected override void Destroyed() => all.Remove(this);

    public static void Strike(GameActor? attacker, Vector3 point, float reach, float damage)
    {
        if (attacker == null) return;
        foreach (var one in all)
            if (one.Middle.Active && Vector3.Distance(one.Object.Position, point) <= reach)
                one.prop.ExecuteAttack(attacker, one.Middle, point, new() { fAbsoluteDamage = damage });
    }

    // A whole one that is seen from there and would hurt him badly.
    public static SceneObject? Beside(GameActor enemy, Vector3 eye)
    {
        const float Near = 3.5f, HalfADrum = .5f;       // metres
        foreach (var one in all)
        {
            if (one.Middle.Active && Vector3.Distance(one.Object.Position, enemy.position) <= Near
                && LineOfSight.IsFree(eye, one.Middle.Position, HalfADrum)) return one.Middle;
        }
        return null;
    }
}
