using System.Numerics;

namespace Game;

// Whoever rises to fire has chosen his target: while the camera changes shoulders, comes closer or opens the scope, the cross-hair stays on it.
// So it does on an enemy while he rests or reloads. The player's own turns are added to that.
public sealed class SteadyAim
{
    const float OwnCover = 3, Farthest = 60, Usual = GameCamera.UsualRange;      // metres: what is so near to him he looks past, unless it is an enemy
    const float Near = 3, Beside = .7f;         // metres: an enemy's least depth, and how far from the middle of him one aims
    const float Largest = 12;                   // degrees: more than the camera's own way to a new place

    const float Rising = .6f;                   // seconds: meanwhile the line of the cross-hair slips past edges near him

    Vector3 eye, way, view;                     // of the last picture, without recoil
    float chosen, chosenAt = float.PositiveInfinity;        // how far off what he fires at is, and when he began

    public void Reset() => way = default;

    // `from`, `along`: the line of the cross-hair now.
    public void Keep(CharacterHuman soldier, Vector3 from, Vector3 along)
    {
        if (way != default && soldier.currentWeapon is Weapon weapon && weapon != null && MayHold(soldier)
            && (ToEnemy(soldier, weapon) ?? ToChosen(soldier, weapon)) is { } range)
        {
            var target = eye + way * range;
            var spine = soldier.position with { Y = from.Y };
            var wanted = spine + Vector3.Transform(target - spine, Rotations.Between(view, soldier.GetViewDirection())) - from;
            if (Vectors.Angle(along, wanted) < Largest)
            {
                var corrected = Vector3.Transform(soldier.GetViewDirection(), Rotations.Between(along, wanted));
                soldier.rViewRotation.FromLookDirection(corrected, Vector3.UnitY);
                along = Vectors.Normalise(wanted);
            }
        }
        (eye, way, view) = (from, along, soldier.GetViewDirection());
    }

    // Who is at the cross-hair, and may be marked behind the cover.
    float? ToEnemy(CharacterHuman soldier, Weapon weapon)
    {
        if (soldier.bTargetAimed) return Vector3.Distance(eye, weapon.vFireDest);
        if (soldier.teamInfo is { } team)
            foreach (var enemy in team.enemies)
            {
                var chest = enemy.GetAimTarget(0) - eye;
                float depth = Vector3.Dot(chest, way);
                if (depth > Near && enemy.CanBeSeen && !enemy.IsDead() && Vector3.Distance(chest, way * depth) < Beside) return depth;
            }
        return null;
    }

    // As he rises it is what he chose before.
    float? ToChosen(CharacterHuman soldier, Weapon weapon)
    {
        if (!ChoosesHisTarget(soldier))
        {
            chosenAt = float.PositiveInfinity;
            return null;
        }
        if (Clock.Now < chosenAt) chosenAt = Clock.Now;
        if (Clock.Now == chosenAt || Clock.Now > chosenAt + Rising) chosen = ToScenery(soldier, weapon);
        return chosen;
    }

    float ToScenery(CharacterHuman soldier, Weapon weapon) =>
        ((weapon.vFireDest - soldier.position) with { Y = 0 }).Length() < OwnCover ? Usual : MathF.Min(Vector3.Distance(eye, weapon.vFireDest), Farthest);

    static bool MayHold(CharacterHuman soldier) =>
        (soldier.CrossesToFire || !soldier.IsMoving()) && !soldier.bMercenaryAIControlled && !soldier.gunSkillManager.bAutoAim;

    static bool ChoosesHisTarget(CharacterHuman soldier) => soldier.CrossesToFire || soldier.eActionState == EActionState.Fire;
}
