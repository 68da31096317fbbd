using System.Numerics;

namespace Game;

// The last film of a match: slowly round whoever has decided it, who cheers with his side. Where none of them lives, round the place of the fight.
public sealed partial class CutSceneControl
{
    const float VictorView = 40, VictorAway = 4.6f, EyeRise = .25f;       // degrees, then metres
    const float FlightPace = 9;         // degrees a second
    const int Flight = 60;              // degrees, which take longer than the film

    public void FlyRound(SceneObject place, GameCharacter? victor)
    {
        var camera = GameCamera.Current;
        if (camera == null) return;
        Stop(nameof(EndOfFinishShot));
        Stop(nameof(Fly));
        (IsEndOfFinishShot, isPlaced, beside) = (true, true, null);
        camera.Enabled = false;
        camera.SetOnGrayScale(false);
        camera.SetPostEffectMotionBlur(false);
        camera.cameraComp.FieldOfView = VictorView;
        Run(Fly(camera, place, victor));
    }

    Steps Fly(GameCamera camera, SceneObject place, GameCharacter? victor)
    {
        const float Chest = 1.2f, Ground = .6f;
        const float HisReach = 1.4f, Least = .1f, BeforeLens = 1;       // metres
        const float Helmet = .65f, BelowWord = .09f;        // metres above his chest; of the way to him, from the picture's middle up to the band with the outcome
        var middle = place.Position + Vector3.UnitY * (victor != null ? Chest : Ground);
        var (angle, turn) = WidestArc(middle);
        if (victor is CharacterHuman soldier) TurnTo(soldier, angle + turn * Flight / 2);
        float away = RoomAt(middle, angle);
        while (camera != null)
        {
            away = float.Lerp(away, RoomAt(middle, angle), MathF.Min(1, Clock.RealDelta * 2));
            camera.Object.Position = middle + Beside(angle) * MathF.Min(away, RoomAt(middle, angle));
            float distance = Vector3.Distance(camera.Object.Position, middle), above = victor != null ? Helmet - BelowWord * distance : 0;
            camera.cameraComp.Near = Math.Clamp(distance - HisReach, Least, BeforeLens);
            camera.Object.LookAt(middle + Vector3.UnitY * above);
            ClearSight(camera.Object.Position, place);
            yield return Wait.Frame;
            angle += turn * FlightPace * Clock.RealDelta;
        }
    }

    // He may have fought with his face to a wall. Nobody sees him turn: the film begins with it.
    static void TurnTo(CharacterHuman soldier, float degrees)
    {
        soldier.Object.Rotation = Rotations.Look(Beside(degrees) with { Y = 0 }, Vector3.UnitY);
        soldier.LookAhead();
    }

    static Vector3 Beside(float degrees) => Vectors.Normalise(Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, degrees)) + Vector3.UnitY * EyeRise);

    static float RoomAt(Vector3 middle, float degrees) => Room(middle, Beside(degrees) * VictorAway);

    // His cover would hide all but his head.
    static bool HidesLegs(Vector3 middle, float degrees)
    {
        const float Knees = .8f;        // metres below
        return Room(middle - Vector3.UnitY * Knees, Beside(degrees) * VictorAway + Vector3.UnitY * Knees) < VictorAway;
    }

    // Where it has the most room for as long as it flies.
    static (float Angle, int Turn) WidestArc(Vector3 middle)
    {
        const int Step = 15;
        const float OneHidden = .5f;        // metres of room that it takes to look at a cover before him
        float most = float.NegativeInfinity;
        var best = (Angle: 0f, Turn: 1);
        for (int start = -180; start < 180; start += Step)
            for (int turn = -1; turn <= 1; turn += 2)
            {
                float room = float.PositiveInfinity, hidden = 0;
                for (int i = 0; i <= Flight; i += Step)
                {
                    room = MathF.Min(room, RoomAt(middle, start + turn * i));
                    if (HidesLegs(middle, start + turn * i)) hidden += OneHidden;
                }
                if (room - hidden > most) (most, best) = (room - hidden, (start, turn));
            }
        return best;
    }
}
