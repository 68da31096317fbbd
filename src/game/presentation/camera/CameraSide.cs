using System.Numerics;

namespace Game;

// The camera looks over the shoulder that bears the weapon. With a wall close behind that one it would show little but a helmet:
// then it crosses to the other, if that has more room. It never crosses while he fires.
public sealed class CameraSide
{
    const float Cramped = 1, Roomy = 1.4f, WorthCrossing = .2f;     // metres behind a shoulder
    const float Clearance = .09f, WallGap = .2f, ViewAhead = 2.5f;
    const float Patience = .12f;                                    // seconds: a view that only swings past is left alone
    const float Rate = 12;                                          // of the way that is left, a second

    int side;                   // 1 right, -1 left, 0 where the weapon is
    float doubted, across;

    public void Reset() => (side, doubted, across) = (0, 0, 0);

    // How far the view begins from the weapon's shoulder.
    public Vector3 Across(GameCharacter soldier, Vector3 shoulder, Vector3 view, int walls)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        var spine = soldier.position with { Y = shoulder.Y };
        float width = Vector3.Dot(shoulder - spine, right);
        if (soldier.IsMoving()) side = 0;
        else if (!soldier.IsDead() && soldier.CurrentActionEnum != EActionState.Fire)
            Consider(PrefersOther(spine, right * width, view, walls) ? -MathF.Sign(width) : 0);
        float wanted = side * width < 0 ? -2 * width : 0;
        across = float.Lerp(across, wanted, 1 - MathF.Exp(-Rate * Clock.Delta));
        return MathF.Abs(across) > .001f ? right * across : default;
    }

    void Consider(int better)
    {
        doubted = better == side ? 0 : doubted + Clock.Delta;
        if (doubted > Patience) side = better;
    }

    bool PrefersOther(Vector3 spine, Vector3 outward, Vector3 view, int walls)
    {
        var (limit, gain) = side == 0 ? (Cramped, WorthCrossing) : (Roomy, 0);
        var own = Shoulder(spine, outward, walls);
        float room = Room(own, -view, Roomy, walls);
        if (room >= limit) return false;
        var other = Shoulder(spine, -outward, walls);
        return Room(other, -view, ViewAhead, walls) > room + gain
            && Room(other, view, ViewAhead, walls) >= Room(own, view, ViewAhead, walls);
    }

    // A wall beside him takes some of its width.
    static Vector3 Shoulder(Vector3 spine, Vector3 outward, int walls) =>
        Physics.SweepCapsule(spine, spine, WallGap, Vectors.Normalise(outward), outward.Length(), walls, out var wall)
            ? spine + Vectors.Normalise(outward) * wall.Distance : spine + outward;

    static float Room(Vector3 from, Vector3 direction, float length, int walls) =>
        Physics.SweepCapsule(from, from, Clearance, direction, length, walls, out var wall) ? wall.Distance : length;
}
