using System.Numerics;

namespace Game;

// A shot that strikes at once, whether a gun fires it or a skill.
public static class HitScan
{
    // What a shot meets. The lens is behind the shooter: his own arm may be in the line, and does not stop it.
    public static bool Meets(GameActor? shooter, Vector3 from, Vector3 direction, out RayHit hit, float range, int mask)
    {
        const float Into = .01f;        // metres: a shape in which it starts does not count
        float passed = 0;
        while (Physics.Ray(from + direction * passed, direction, out hit, range - passed, mask))
        {
            if (shooter == null || hit.Object.Get<HitBox>() is var box && (box == null || box.OwnerActor != shooter)) return true;
            passed += hit.Distance + Into;
        }
        return false;
    }

    // Within so many degrees to each side.
    public static Vector3 Stray(Vector3 aim, float angle)
    {
        var stray = Rotations.FromEuler(Chance.Game.Range(-angle, angle), Chance.Game.Range(-angle, angle), 0);
        return Vector3.Transform(Vector3.UnitZ, Rotations.Look(aim) * stray);
    }

    public static void ShowTracer(SceneObject? template, Vector3 from, Vector3 to, Vector3 direction, float speed)
    {
        if (template == null) return;
        var taken = Resources.Spawn(template.Name, from, Quaternion.Identity);
        if (taken == null || taken.Get<Bullet>() is var tracer && tracer == null) return;
        tracer.Initialize(template.Name);
        tracer.SetBulletInfo(from, to, Rotations.Look(direction), speed);
    }

    // A prop wears down, and raises the damage that it is given to what the shooter's weapon does.
    public static void WearProp(GameActor? shooter, in RayHit hit, DamageInfoStruct damage)
    {
        var prop = hit.Object.Tag == GameTags.Guard ? hit.Object.InParents<InteractiveObject>() : null;
        if (prop == null || shooter == null) return;
        float usual = damage.fAbsoluteDamage;
        prop.ExecuteAttack(shooter, hit.Object, hit.Point, damage);
        damage.fAbsoluteDamage = usual;
    }
}
