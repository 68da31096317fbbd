using System.Numerics;

namespace Game;

// The camera looks over the shoulder that bears the weapon. With a wall close behind that one it would show little but a helmet:
// then it crosses to the other, or steps out past the edge of the wall, if there is more room.
public sealed class CameraSide
{
    const float Cramped = 1, Roomy = 1.4f, WorthCrossing = .2f;     // metres behind a shoulder
    const float Clearance = .09f, WallGap = .2f, ViewAhead = 2.5f;
    const float Out = 1.8f;                                         // shoulders
    const float Patience = .12f;                                    // seconds: a view that only swings past is left alone
    const float Rate = 12;                                          // of the way that is left, a second

    int side;                   // 1 right, -1 left, 2 and -2 farther out, 0 where the weapon is
    float doubted, across;

    public void Reset() => (side, doubted, across) = (0, 0, 0);

    // How far the view begins from the weapon's shoulder.
    public Vector3 Across(GameCharacter soldier, Vector3 shoulder, Vector3 view, int walls)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        var spine = soldier.position with { Y = shoulder.Y };
        float width = Vector3.Dot(shoulder - spine, right);
        if (soldier.IsDead()) return right * across;
        // He leaves it room before the wall in his back, but round the edge it would look along that wall.
        int better = soldier is CharacterHuman { HasBackToWall: true } ? -1 : Better(spine, right * width, view, walls);
        Consider(better * MathF.Sign(width));
        float wanted = side == 0 ? 0 : MathF.Sign(side) * MathF.Abs(width) * (side is 1 or -1 ? 1 : Out) - width;
        across = float.Lerp(across, wanted, 1 - MathF.Exp(-Rate * Clock.Delta));
        return MathF.Abs(across) > .001f ? right * across : default;
    }

    void Consider(int better)
    {
        doubted = better == side ? 0 : doubted + Clock.Delta;
        if (doubted > Patience) side = better;
    }

    // Counted towards the weapon's side.
    int Better(Vector3 spine, Vector3 outward, Vector3 view, int walls)
    {
        var (limit, gain) = side == 0 ? (Cramped, WorthCrossing) : (Roomy, 0);
        var own = Shoulder(spine, outward, walls);
        float room = Room(own, -view, Roomy, walls);
        if (room >= limit) return 0;
        float ahead = Room(own, view, ViewAhead, walls);
        int better = 0;
        foreach (var (place, shoulders) in (ReadOnlySpan<(int, float)>)[(-1, -1), (2, Out), (-2, -Out)])
        {
            var other = Shoulder(spine, outward * shoulders, walls);
            float there = Room(other, -view, ViewAhead, walls);
            if (there > room + gain && Room(other, view, ViewAhead, walls) >= ahead) (better, room) = (place, there + WorthCrossing);
        }
        return better;
    }

    // A wall beside him takes some of its width.
    static Vector3 Shoulder(Vector3 spine, Vector3 outward, int walls) =>
        Physics.SweepCapsule(spine, spine, WallGap, Vectors.Normalise(outward), outward.Length(), walls, out var wall)
            ? spine + Vectors.Normalise(outward) * wall.Distance : spine + outward;

    static float Room(Vector3 from, Vector3 direction, float length, int walls)
    {
        var span = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, direction)) * (CameraBoom.Feeler - Clearance);
        float room = Sweep(from, span, direction, length, walls);       // a wider one would not see the wall that shortens the arm
        return room > 0 ? room : Sweep(from, default, direction, length, walls);
    }

    static float Sweep(Vector3 from, Vector3 span, Vector3 direction, float length, int walls) =>
        Physics.SweepCapsule(from - span, from + span, Clearance, direction, length, walls, out var wall) ? wall.Distance : length;
}
