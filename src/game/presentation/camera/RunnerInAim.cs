using System;
using System.Numerics;

namespace Game;

// Rising takes time that the player has not asked for: an enemy on whom the cross-hair lay as he pressed the trigger stays there meanwhile,
// though he runs, ducks or stands up. Then the player's hand has to follow him.
public sealed class RunnerInAim
{
    const float Follows = .4f, LetsGo = .3f;        // seconds since he may fire; in the latter the runner gets away
    const float Fresh = .15f;                       // seconds since the cross-hair lay on him: a finger is slower than a runner
    const float TurnedFrom = 1.2f;                  // metres from the middle of him: the player wants somebody else
    const float Middle = .08f;                      // metres from it: at his edge the cross-hair would lose him at his next step
    const float Fastest = 15;                       // metres a second, to where he was aimed at
    const float Sway = .15f;                        // metres: a man who is hit jerks, and stays where he was
    const float Ducking = .4f;                      // metres aside
    const float Warp = 1;                           // metres that nobody runs in a frame

    GameActor? runner;
    Vector3 stood, held;                            // where he was, and what of him is aimed at, seen from there
    float aimedAt = float.NegativeInfinity, risen;
    bool isRising, leans;                           // on the run his body is ahead of his feet

    public void Reset() => (runner, isRising) = (null, false);

    // `beside`: who is next to the cross-hair. `way`: where that pointed in the last picture.
    public void Choose(CharacterHuman soldier, GameActor? beside, Vector3 eye, Vector3 way)
    {
        bool rose = isRising;
        isRising = soldier.eActionState == EActionState.Fire
            || soldier.CrossesToFire && soldier.GameInput is var input && input != null && input.GetButton(EInputCommand.Fire1);
        if (isRising && rose)
        {
            if (!soldier.CrossesToFire) risen += Clock.Delta;
            return;
        }
        risen = 0;
        if (soldier.bTargetAimed)
        {
            Hold(soldier.AimedAt, eye + way * Vector3.Dot(soldier.currentWeapon!.vFireDest - eye, way));      // over an edge he strikes him beside the cross-hair
            aimedAt = Clock.Now;
            if (leans) held = Vectors.Towards(Vector3.UnitY * held.Y, held, Middle);
        }
        else if (Clock.Now > aimedAt + Fresh || !IsRunning(runner))
            Hold(beside, beside != null ? eye + way * Vector3.Dot(beside.GetAimTarget(0) - eye, way) : default);
    }

    void Hold(GameActor? enemy, Vector3 place)
    {
        (runner, leans) = (enemy, IsRunning(enemy));
        if (enemy != null) (stood, held) = (StandOf(enemy), place - StandOf(enemy));
    }

    static bool IsRunning(GameActor? enemy) => enemy is GameCharacter one && one != null && one.IsMoving();

    // His body is ahead of his feet as he runs, and beside them as he leans out.
    static Vector3 StandOf(GameActor enemy) => enemy.GetAimTarget(0);

    // How far the place at the cross-hair goes with him in this frame. The player's hand, which has moved it by `turned`, may follow him already.
    public Vector3 Step(CharacterHuman soldier, Vector3 eye, Vector3 place, Vector3 turned)
    {
        float share = Math.Clamp((Follows + LetsGo - risen) / LetsGo, 0, 1);
        if (!isRising || runner == null) return default;
        var step = StandOf(runner) - stood;
        if (share == 0 || runner.IsDead() || step.Length() > Warp || (held with { Y = 0 }).Length() > TurnedFrom)
        {
            runner = null;
            return default;
        }
        if (!soldier.CrossesToFire && IsBehindSomething(runner))
        {
            held += turned;
            if ((step with { Y = 0 }).Length() > Ducking) runner = null;       // whoever has only ducked may look over his cover again
            return default;
        }
        if (!IsRunning(runner)) step = Vectors.Towards(default, step, MathF.Max(0, step.Length() - Sway));
        stood += step;
        var view = Vectors.Normalise((place - eye) with { Y = 0 });
        var across = step - view * Vector3.Dot(step, view);
        float followed = across == default ? 0 : Math.Clamp(Vector3.Dot(turned, across) / across.LengthSquared(), 0, 1);
        held += turned - across * MathF.Max(followed, 1 - share);
        var next = stood + across * MathF.Max(0, share - followed);        // the camera turns there for the next picture
        var lacks = next + held - place;
        return Vectors.Towards(default, lacks - view * Vector3.Dot(lacks, view), Fastest * Clock.Delta);

        // An arm that is still seen would draw the view up to the corner.
        bool IsBehindSomething(GameActor enemy) =>
            !LineOfSight.IsFreeToShoot(eye, enemy.GetAimTarget(0)) && !LineOfSight.IsFreeToShoot(eye, enemy.GetAimTarget(enemy.aimTargetTr.Length - 1));
    }
}
