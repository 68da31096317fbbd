using System.Numerics;

namespace Game;

// Whoever plants or defuses is to see himself at it, and the bomb. If he has come there with the lens across his cover, or with his back
// to the bomb, his view turns when he begins, no farther than it takes. His own turns are added to that.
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
            left = TurnFor(soldier.position, soldier.GetViewDirection(), bomb.Object.Position, soldier.bHandFlip ? -Aside : Aside, walls);
            leftDown = left == 0 ? 0 : MathF.Max(0, Steepest - soldier.rViewRotation.Pitch);
        }
        isAtIt = true;
        float turn = Part(left), down = Part(leftDown);
        soldier.RotateView(down, turn, 0, bRotateImmediate: true);
        (left, leftDown) = (left - turn, leftDown - down);
    }

    static float Part(float left) => MathF.CopySign(MathF.Min(MathF.Abs(left) * Clock.Closing(Rate), Fastest * Clock.Delta), left);

    // The smallest that shows both, in degrees; without one, that which looks from him to the bomb.
    public static float TurnFor(Vector3 stands, Vector3 view, Vector3 bomb, float aside, int walls)
    {
        view = Vectors.Normalise(view with { Y = 0 });
        for (int turn = 0; turn <= 180; turn += Step)
            for (int sign = 1; sign >= -1; sign -= 2)
                if (Shows(Vector3.Transform(view, Rotations.About(Vector3.UnitY, sign * turn)))) return sign * turn;
        var way = bomb - stands;
        return Rotations.Signed(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z) - MathF.Atan2(view.X, view.Z)));

        bool Shows(Vector3 ahead)
        {
            const float HalfPicture = 32, Near = 2.4f, Middle = .7f;        // degrees, then metres: nearer to the lens it is not drawn
            var eye = stands + Vector3.UnitY * Shoulder - ahead * Back + Vector3.Cross(Vector3.UnitY, ahead) * aside;
            var toBomb = (bomb - eye) with { Y = 0 };
            if (toBomb.Length() < Near || Vectors.Angle(ahead, toBomb) > HalfPicture) return false;
            foreach (float height in body)
                if (IsHidden(stands + Vector3.UnitY * height)) return false;
            return !IsHidden(bomb + Vector3.UnitY * Middle);

            bool IsHidden(Vector3 place) => Physics.Ray(place, eye - place, out _, Vector3.Distance(eye, place), walls);
        }
    }
}
