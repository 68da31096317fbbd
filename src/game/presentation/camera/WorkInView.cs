using System.Numerics;

namespace Game;

// Whoever plants or defuses is to see himself at it, the bomb and, past it, who comes for him. If he has come there with the lens across his cover,
// with his back to the bomb or looking out to sea, his view turns when he begins, no farther than it takes. His own turns are added to that.
public sealed class WorkInView
{
    const float Rate = 4, Fastest = 150;            // of what is left, a second; degrees a second
    const int Step = 15;                            // degrees between two views that are tried
    const float Steepest = 12;                      // degrees down, for the ground before him
    const float Back = 2.8f, Aside = .5f, Shoulder = 1.6f;      // metres from where he kneels to the lens

    static readonly float[] body = [.45f, 1];       // his hands and his helmet, in metres

    bool isAtIt;
    float left, leftDown;       // degrees

    public void Keep(CharacterHuman soldier, int walls)
    {
        var bomb = soldier.WorksBomb ? soldier.InteractionObject : null;
        if (bomb == null)
        {
            isAtIt = false;
            return;
        }
        if (!isAtIt)
        {
            left = TurnFor(soldier.position, soldier.GetViewDirection(), bomb.Object.Position, soldier.bHandFlip ? -Aside : Aside, walls, WaysTo(soldier.position));
            leftDown = left == 0 ? 0 : MathF.Max(0, Steepest - soldier.rViewRotation.Pitch);
        }
        isAtIt = true;
        float turn = Part(left), down = Part(leftDown);
        soldier.RotateView(down, turn, 0, bRotateImmediate: true);
        (left, leftDown) = (left - turn, leftDown - down);
    }

    static float Part(float left) => MathF.CopySign(MathF.Min(MathF.Abs(left) * Clock.Closing(Rate), Fastest * Clock.Delta), left);

    // From him to the points of the level that he would see if he stood: from there they come.
    static List<Vector3> WaysTo(Vector3 stands)
    {
        const float Upon = 3, Far = 30, Chest = 1.2f;       // metres
        var ways = new List<Vector3>();
        foreach (var point in GameActor.GetLevelInfo() is var level && level != null ? level.FindWayPoint() : [])
            if (Vector3.Distance(point.Position, stands) is > Upon and < Far
                && LineOfSight.IsFree(stands + Vector3.UnitY * Shoulder, point.Position + Vector3.UnitY * Chest)) ways.Add((point.Position - stands) with { Y = 0 });
        return ways;
    }

    // In degrees: the smallest that shows him and the bomb, and of the ways that lead to him as many as go with that. Without one that shows him,
    // that which looks from him to the bomb.
    public static float TurnFor(Vector3 stands, Vector3 view, Vector3 bomb, float aside, int walls, List<Vector3> ways)
    {
        const float HalfPicture = 32, ForBomb = 1000, ForWays = 200;     // degrees; the others are farther turns that these are worth
        view = Vectors.Normalise(view with { Y = 0 });
        int most = 1;
        for (int turn = 0; turn < 360; turn += Step) most = Math.Max(most, WaysIn(Turned(turn)));
        var (best, least) = ((float?)null, float.PositiveInfinity);
        for (int turn = 0; turn <= 180; turn += Step)
            for (int sign = 1; sign >= -1; sign -= 2)
            {
                var ahead = Turned(sign * turn);
                float loss = turn + ForWays * (1 - (float)WaysIn(ahead) / most);
                if (loss >= least) continue;
                var eye = stands + Vector3.UnitY * Shoulder - ahead * Back + Vector3.Cross(Vector3.UnitY, ahead) * aside;
                if (!ShowsHim(eye)) continue;
                if (!ShowsBomb(eye, ahead)) loss += ForBomb;
                if (loss < least) (best, least) = (sign * turn, loss);
            }
        if (best is { } found) return found;
        var way = bomb - stands;
        return Rotations.Signed(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(view.X, view.Z)));

        Vector3 Turned(float degrees) => Vector3.Transform(view, Rotations.About(Vector3.UnitY, degrees));

        int WaysIn(Vector3 ahead)
        {
            int shown = 0;
            foreach (var one in ways)
                if (Vectors.Angle(ahead, one) < HalfPicture) shown++;
            return shown;
        }

        bool ShowsHim(Vector3 eye)
        {
            foreach (float height in body)
                if (IsHidden(eye, stands + Vector3.UnitY * height)) return false;
            return true;
        }

        bool ShowsBomb(Vector3 eye, Vector3 ahead)
        {
            const float Near = 2.4f, Middle = .7f;        // metres: nearer to the lens it is not drawn
            var toBomb = (bomb - eye) with { Y = 0 };
            return toBomb.Length() >= Near && Vectors.Angle(ahead, toBomb) <= HalfPicture && !IsHidden(eye, bomb + Vector3.UnitY * Middle);
        }

        bool IsHidden(Vector3 eye, Vector3 place) => Physics.Ray(place, eye - place, out _, Vector3.Distance(eye, place), walls);
    }
}
