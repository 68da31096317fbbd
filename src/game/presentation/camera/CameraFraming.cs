using System.Numerics;

namespace Game;

// The camera looks past the shoulder of a standing man. A wall that pushes it forward would leave him beside the picture,
// and one who ducks below it: so it moves towards his head, but no further than it takes to keep that in view.
public sealed class CameraFraming
{
    const float Widest = .42f, Lowest = .26f;       // how far from the middle the head may be, in metres for each metre of depth
    const float Nearest = 1.1f;                     // a head that is nearer is left at the edge: it would fill the picture
    const float LyingHeight = .3f, MostWidening = 15;
    const float FollowRate = 14;                    // of the way to the head, a second: the aim must not jerk when he is hit

    readonly CameraBoom sideBoom = new(clearance: .07f, share: 1), downBoom = new(clearance: .07f, share: 1);
    Vector3? headOffset;

    // Degrees more of view, for the part of the way down that cover has barred.
    public float Widening { get; private set; }

    public void Reset()
    {
        (headOffset, Widening) = (null, 0);
        sideBoom.Reset();
        downBoom.Reset();
    }

    // How far to move the eye across its view. `share`: what the walls have left of its distance.
    public Vector3 Shift(GameCharacter soldier, Vector3 eye, Vector3 view, float share, int walls)
    {
        var frame = Rotations.Look(view);
        var head = Vector3.Transform(Head(soldier) - eye, Quaternion.Inverse(frame));
        float depth = MathF.Max(head.Z, Nearest);

        // Aside first: low cover may be in the way down.
        var aside = Along(sideBoom, eye, Vector3.Transform(Vector3.UnitX, frame), Excess(head.X, Widest * depth, share), walls);
        float wanted = Excess(head.Y, Lowest * depth, share);
        var down = Along(downBoom, eye + aside, Vector3.Transform(Vector3.UnitY, frame), wanted, walls);
        Widening = MathF.Min(MostWidening, float.RadiansToDegrees((MathF.Abs(wanted) - down.Length()) / depth));
        return aside + down;
    }

    static Vector3 Along(CameraBoom boom, Vector3 from, Vector3 axis, float way, int walls)
    {
        var direction = axis * MathF.Sign(way);
        if (way != 0) return direction * boom.Reach(from, direction, MathF.Abs(way), walls);
        boom.Reset();
        return default;
    }

    // Where he stands in the picture of an unhindered camera is the setting's own choice.
    static float Excess(float offset, float allowed, float share) =>
        MathF.CopySign(MathF.Max(0, MathF.Abs(offset) - MathF.Max(allowed, MathF.Abs(offset) * share)), offset);

    // A body may be thrown anywhere: of the dead, the place where they fell is kept in view.
    Vector3 Head(GameCharacter soldier)
    {
        var offset = soldier.IsDead() ? Vector3.UnitY * LyingHeight : soldier.HeadPosition - soldier.position;
        headOffset = Vector3.Lerp(headOffset ?? offset, offset, 1 - MathF.Exp(-FollowRate * Clock.Delta));
        return soldier.position + headOffset.Value;
    }
}
