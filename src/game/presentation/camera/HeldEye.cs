using System.Numerics;

namespace Game;

// Whoever presses the trigger at his cover has chosen his target by what he saw. From then on the camera no longer goes where it would rather be,
// over the other shoulder or along with a step past a corner: it gets there as he turns, and slowly once he rests and nobody is left to fight there.
public sealed class HeldEye
{
    const float Turn = 40;                                          // degrees in which it gets there
    const float Rate = 9, TopSpeed = 4.5f, RestingSpeed = .6f;      // of the way that is left, a second; metres a second
    const float SwingRate = 40;                                     // the same as the view swings round
    const float Begin = 1.5f, CloseBy = 3, Edge = .15f;             // metres: a shot begins so far before the lens; beyond him; beside its line
    const float Gap = .09f, Least = .01f;                           // metres: from a wall behind it; a way that is none
    const float FreeOfHead = .75f, AtHead = .2f;                    // metres beside his head: nearer it would look over his helmet; behind it
    const float MostFilled = .08f;                                  // more of the picture than before, by what is near the lens
    const float DrawingIn = 6;                                      // metres a second: out of a wall that was cut away, as it is drawn again
    const float Crossing = 1.2f;                                    // metres a second: it was on its way to the other shoulder

    Vector3 shown;          // where its arm begins beside him, as he sees it from his place
    float room;             // metres that walls leave to its arm there
    bool isInWall;          // there, since it passed walls
    float distance;         // metres of its arm: it does not draw back to where something fills the picture
    float? filled;          // a share of the picture, when he pressed the trigger
    bool crosses;           // when he pressed the trigger
    bool rested;            // before he pressed the trigger: who has just come there sees the place for the first time

    public bool IsHeld { get; private set; }

    public void Reset() => IsHeld = rested = false;

    // How far from its usual place it stays. `turned`: the degrees by which the player has turned since the last picture.
    // `arm`: from the camera to him.
    // `overHead`: metres by which the camera is higher than that.
    // `isCut`: the view is still that of his run, which leaves out what is before the lens.
    // `passesWalls`: what is behind him does not press it closer.
    public Vector3 Keep(CharacterHuman soldier, CameraSide side, Vector3 head, Vector3 eye, Vector3 view, Vector3 arm, float turned, bool isCut,
        bool passesWalls, int walls, TargetInSight target, float overHead)
    {
        var heading = Rotations.Look(view with { Y = 0 });
        Vector3 ahead = Vectors.Normalise(view with { Y = 0 }), way = eye - soldier.position;
        float reach = -Vector3.Dot(way, ahead) / Vector3.Dot(arm, ahead);
        var usual = Vector3.Transform(way + arm * reach, Quaternion.Inverse(heading));
        bool fires = SteadyAim.ChoosesHisTarget(soldier), stands = !soldier.IsMoving();
        IsHeld |= stands && fires && rested;
        rested = stands && !isCut && (rested || !fires);
        if (!IsHeld)
        {
            crosses = MathF.Abs(usual.X - shown.X) > Crossing * Clock.Delta;
            (shown, distance, room, filled, isInWall) = (usual, reach, reach, null, passesWalls);
            return default;
        }
        if (side.Swings)
        {
            shown = Vector3.Lerp(shown, usual, Clock.Closing(SwingRate));
            (distance, filled) = (reach, null);
        }
        var before = shown;
        float left = Vector3.Distance(shown, usual), share = MathF.Min(1, turned / Turn);
        var held = Pivot() - arm * reach;
        if (!stands || side.HidesShooter(soldier.position, held) || StrikesWhatIsClose(held, view, reach + CloseBy, walls))
            share = MathF.Max(share, Clock.Closing(Rate));
        float step = MathF.Min(left * share, TopSpeed * Clock.Delta);
        shown = Vectors.Towards(shown, usual, fires ? step : MathF.Max(step, RestingSpeed * Clock.Delta));
        float his = Vector3.Transform(head - soldier.position, Quaternion.Inverse(heading)).X;
        if (MathF.Abs(shown.X - his) > side.MostBeside)
            shown.X = CameraSide.Step(shown.X, his + MathF.CopySign(side.MostBeside, shown.X - his), Rate, TopSpeed);
        if (fires && stands && crosses && CameraSide.EnemyAtArmsLength(soldier) == null) StepFromBehind();
        bool isBetweenBursts = stands && !fires && target.IsInFight;
        bool stays = (isBetweenBursts || fires && stands && LosesTarget()) && StaysIfItIsSeen();
        filled ??= CameraSide.Filled(Pivot() - arm * distance, view, 0, walls);
        if (!stands || reach < distance || (fires ? CameraSide.Filled(Pivot() - arm * reach, view, 0, walls) < filled + MostFilled : !stays))
            distance = MathF.Min(reach, distance + TopSpeed * Clock.Delta);
        bool isThere = Vector3.Distance(shown, usual) < Least;
        if (isThere && reach - MathF.Min(room, distance) < Least)
        {
            IsHeld = fires && stands || isBetweenBursts;
            return default;
        }
        // Between covers walls pass behind it, and on the run it is on its way to the usual place. Where a wall ends it draws back without a leap.
        float free = isThere ? reach : MathF.Max(CameraSide.Room(Pivot(), -arm, reach, Gap, walls), GameCamera.Closest);
        float most = isInWall ? MathF.Max(free, room - DrawingIn * Clock.Delta) : free;
        room = MathF.Min(reach, passesWalls ? float.Lerp(room, reach, Clock.Closing(Rate)) : MathF.Min(most, room + TopSpeed * Clock.Delta));
        isInWall = passesWalls || isInWall && room > free;
        return Vector3.Transform(shown - usual, heading) + arm * (reach - MathF.Min(room, distance));

        Vector3 Pivot() => soldier.position + Vector3.Transform(shown, heading);

        bool LosesTarget() => target.IsLostFrom(Pivot() - arm * reach + Vector3.UnitY * overHead);

        bool StaysIfItIsSeen()
        {
            var after = shown;
            shown = before;
            if (!LosesTarget()) return true;
            shown = after;
            return false;
        }

        // To the nearer shoulder.
        void StepFromBehind()
        {
            float beside = shown.X - his;
            if (MathF.Abs(beside) >= FreeOfHead) return;
            if (MathF.Abs(beside) < AtHead || !HasRoom(beside)) beside = usual.X - his;
            shown.X = CameraSide.Step(shown.X, his + MathF.CopySign(FreeOfHead, beside), Rate, TopSpeed);

            bool HasRoom(float way)
            {
                var spine = soldier.position + Vector3.Transform(shown with { X = his }, heading);
                return CameraSide.Room(spine, Vector3.Transform(Vector3.UnitX * MathF.Sign(way), heading), FreeOfHead, Gap, walls) >= FreeOfHead;
            }
        }
    }

    // Then it shows him no target.
    static bool StrikesWhatIsClose(Vector3 eye, Vector3 view, float range, int walls) =>
        Physics.SweepCapsule(eye + view * Begin, eye + view * Begin, Edge, view, range - Begin, walls, out _);
}
