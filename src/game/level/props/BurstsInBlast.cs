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

    // One that is still whole would hurt whoever is there.
    public static bool Threatens(Vector3 place)
    {
        foreach (var one in all)
            if (one.Middle.Active && Vector3.Distance(one.Object.Position, place) <= one.prop.radius) return true;
        return false;
    }

    // A whole one that is hit from there, also a little beside its middle, and would hurt him badly.
    public static SceneObject? Beside(GameActor enemy, Vector3 eye)
    {
        const float Near = 3.5f;        // metres
        foreach (var one in all)
        {
            if (one.Middle.Active && Vector3.Distance(one.Object.Position, enemy.position) <= Near && one.IsHitFrom(eye)) return one.Middle;
        }
        return null;
    }

    bool IsHitFrom(Vector3 eye)
    {
        const float Aside = .2f;        // metres
        var middle = Middle.Position;
        var side = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, middle - eye)) * Aside;
        return Hits(middle) && Hits(middle + side) && Hits(middle - side);

        bool Hits(Vector3 place) => Physics.Ray(eye, place - eye, out var hit, Vector3.Distance(eye, place), GameRayCheckLayer.ShotStopperMask) && hit.Object == Middle;
    }
}
