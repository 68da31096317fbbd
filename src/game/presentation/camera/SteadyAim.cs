using System;
using System.Numerics;

namespace Game;

// Whoever rises to fire, or stops for it, has chosen his target: while the camera changes shoulders, comes closer or opens the scope, the cross-hair
// stays on it. So it does on an enemy while he rests or reloads. The player's own turns are added to that.
public sealed class SteadyAim
{
    const float OwnCover = 3, Farthest = 60, Usual = GameCamera.UsualRange;      // metres: what is so near to him he looks past, unless it is an enemy
    const float Beyond = .5f, Beside = .7f;     // metres: an enemy's least way beyond him, and how far from the middle of that one one aims
    const float MeantFor = 2, MeantAside = .14f;        // the same as he begins to fire, or for each metre of depth: a burst beside an enemy stays as far beside him
    const float Largest = 12;                   // degrees: more than the camera's own way to a new place
    const float MostTurned = 3;                 // times that

    const float Rising = .6f;                   // seconds: meanwhile the line of the cross-hair slips past edges near him
    const float NewAim = 1.5f;                  // degrees that he has to turn for another target

    Vector3 eye, way, view;                     // of the last picture, without recoil
    Vector3 chosen;                             // what he fires at
    float chosenAt = float.PositiveInfinity, turned;        // when he began, and how far he has turned since

    readonly RunnerInAim runner = new();

    public void Reset()
    {
        way = default;
        runner.Reset();
    }

    // By the player, since the last picture, in degrees.
    public float TurnOf(CharacterHuman soldier) => way == default ? 0 : Vectors.Angle(view, soldier.GetViewDirection());

    public Vector3 TurnBy(CharacterHuman soldier) => way == default ? default : soldier.GetViewDirection() - view;

    // `from`, `along`: the line of the cross-hair now. Answers how this picture has to turn for it, since the soldier turns for the next one.
    public Quaternion Keep(CharacterHuman soldier, Vector3 from, Vector3 along, float closeness)
    {
        var turn = Quaternion.Identity;
        runner.Choose(soldier, EnemyAt(soldier, Beside), eye, way);
        if (way != default && soldier.currentWeapon is Weapon weapon && weapon != null && MayHold(soldier)
            && (ToEnemy(soldier, weapon) ?? ToChosen(soldier, weapon)) is { } range)
        {
            var target = eye + way * range;
            var spine = soldier.position with { Y = from.Y };
            // The lens goes round him with each turn, and would fall short of an enemy near by: there it is the lens that turns as far as the hand.
            var middle = EnemyMeant(soldier) != null ? eye : spine;
            chosen = middle + Vector3.Transform(target - middle, Rotations.Between(view, soldier.GetViewDirection()));
            chosen += runner.Step(soldier, from, chosen, chosen - target);
            var wanted = chosen - from;
            if (Vectors.Angle(along, wanted) < Largest)
            {
                // The eye goes round him as he turns: so he has to turn farther for what is near him.
                float more = Math.Clamp(wanted.Length() / Vector3.Distance(chosen, spine), 1, MostTurned);
                Vector3 lacks = Vectors.Normalise(wanted) - along, right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, along));
                var swings = LowArm.IsHeld(soldier.GetViewDirection(), closeness) ? right * Vector3.Dot(lacks, right) : lacks;
                var corrected = soldier.GetViewDirection() + lacks + swings * (more - 1);
                soldier.rViewRotation.FromLookDirection(corrected, Vector3.UnitY);
                turn = Rotations.Between(along, wanted);
                along = Vectors.Normalise(wanted);
            }
        }
        (eye, way, view) = (from, along, soldier.GetViewDirection());
        return turn;
    }

    // Who is at the cross-hair, and may be marked behind the cover.
    float? ToEnemy(CharacterHuman soldier, Weapon weapon) =>
        soldier.bTargetAimed ? Vector3.Distance(eye, weapon.vFireDest) : ToEnemy(soldier, Beside);

    float? ToEnemy(CharacterHuman soldier, float beside) =>
        EnemyAt(soldier, beside) is var enemy && enemy != null ? Vector3.Dot(enemy.GetAimTarget(0) - eye, way) : null;

    GameActor? EnemyMeant(CharacterHuman soldier) => EnemyAt(soldier, MeantFor, MeantAside);

    GameActor? EnemyAt(CharacterHuman soldier, float most, float mostAside = 0)
    {
        var (nearest, least) = ((GameActor?)null, float.PositiveInfinity);
        float near = MathF.Max(0, Vector3.Dot(soldier.position - eye, way with { Y = 0 })) + Beyond;
        foreach (var enemy in soldier.teamInfo?.enemies ?? [])
        {
            var chest = enemy.GetAimTarget(0) - eye;
            float depth = Vector3.Dot(chest, way), beside = Vector3.Distance(chest, way * depth);
            if (depth > near && beside < least && beside < MathF.Max(most, depth * mostAside) && enemy.CanBeSeen && !enemy.IsDead()) (nearest, least) = (enemy, beside);
        }
        return nearest;
    }

    // As he rises it is what he chose before.
    float? ToChosen(CharacterHuman soldier, Weapon weapon)
    {
        if (!ChoosesHisTarget(soldier))
        {
            chosenAt = float.PositiveInfinity;
            return null;
        }
        if (Clock.Now < chosenAt) (chosenAt, turned) = (Clock.Now, 0);
        turned += Vectors.Angle(view, soldier.GetViewDirection());
        bool isNew = Clock.Now == chosenAt || Clock.Now > chosenAt + Rising && turned > NewAim;
        return isNew ? ToWhatIsMeant(soldier, weapon) : Vector3.Distance(eye, chosen);
    }

    // Past what he sees an enemy by, that one is meant.
    float ToWhatIsMeant(CharacterHuman soldier, Weapon weapon)
    {
        float? scenery = IsCloseTo(soldier, weapon.vFireDest) ? null : MathF.Min(Vector3.Distance(eye, weapon.vFireDest), Farthest);
        var enemy = EnemyMeant(soldier);
        if (enemy == null) return scenery ?? Usual;
        float range = Vector3.Dot(enemy.GetAimTarget(0) - eye, way);
        return range > scenery && enemy is GameCharacter one && one.OpenPart(eye) == null ? scenery.Value : range;
    }

    static bool IsCloseTo(CharacterHuman soldier, Vector3 place) => ((place - soldier.position) with { Y = 0 }).Length() < OwnCover;

    // Also on the last step of a run, which he finishes first.
    static bool MayHold(CharacterHuman soldier) =>
        (ChoosesHisTarget(soldier) || !soldier.IsMoving()) && !soldier.bMercenaryAIControlled && !soldier.gunSkillManager.bAutoAim;

    // The trigger may be held through a reload.
    public static bool ChoosesHisTarget(CharacterHuman soldier) => soldier.CrossesToFire || soldier.eActionState == EActionState.Fire
        || soldier.eActionState == EActionState.Reload && soldier.GameInput is var input && input != null && input.GetButton(EInputCommand.Fire1);
}
