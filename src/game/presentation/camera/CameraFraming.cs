using System.Numerics;

namespace Game;

// The camera looks past the shoulder of a standing man. A wall that pushes it forward would leave him beside the picture,
// and one who ducks below it: so it moves towards his head, but no further than it takes to keep that in view.
public sealed class CameraFraming
{
    const float Widest = .42f, Lowest = .26f;       // how far from the middle the head may be, in metres for each metre of depth
    const float MostOnLeft = .7f, MostOnRight = .5f;        // of the way to the picture's edge, for his head: on the right his weapon's panel would cover him
    const float Nearest = 1.1f;                     // a head that is nearer is left at the edge: it would fill the picture
    const float Close = 1.6f;                       // metres of depth: from here on the picture widens, so that he does not fill it
    const float MostWidening = 15, CloseWidening = 24, MostForHim = 32, LiftWidening = 8;
    const float Narrow = 46;                        // degrees: a picture that is narrower widens as far as this one
    const float Steepest = 80;                      // degrees down
    const float HeadMargin = 3, MarginOnTheRun = 8;     // degrees from the lower edge of the picture
    const float RisingSpeed = 3;                    // metres a second, when he has died
    const float DuckedChest = .55f, StandingChest = .9f, DuckedHead = 1.1f, MostLift = .42f, LiftOverCover = .3f, LiftRate = 7, NearestToLift = 1;
    const float LiftOverLid = .5f;                // where a broad top still hides him from there, and nobody is near

    const float UsualWidth = .73f, PressedWidth = .87f, MostOfPicture = .27f, MostInFight = .22f;          // metres with his weapon; the shares of the picture's width left to him
    const float PressedShare = .85f;                // of its distance: a lens that walls press closer sees more of his elbows
    const float HeadInPicture = .86f, MostSpread = 1.8f;                            // of the way to its edge; of how far he is beside the lens anyway
    const float Lens = .05f;                        // metres round it that stay free
    const float Approach = .3f, Touching = .3f, SpreadRate = 8;

    readonly CameraBoom sideBoom = new(clearance: .07f, share: 1), downBoom = new(clearance: .07f, share: 1);
    readonly CameraBoom upBoom = new(clearance: .07f, share: 1);
    readonly List<Collider> touched = [];
    float lift, widened, spread, lowered, mostOfPicture, hisWidth, aspect;
    float? lastAcross;

    // Degrees more of view, for the part of the way down that cover has barred, for being pressed close, and for rising above him.
    public float Widening { get; private set; }

    public void Reset()
    {
        (Widening, lift, widened, spread, lowered, lastAcross) = (0, 0, 0, 0, 0, null);
        sideBoom.Reset();
        downBoom.Reset();
        upBoom.Reset();
    }

    // How far to move the eye across its view. `share`: what the walls have left of its distance; `shape`: the picture's width for its height;
    // `speedLeft`: in metres a second, by the way to the other shoulder. There he passes before the lens, and has to be kept in on the other side.
    public Vector3 Shift(GameCharacter soldier, Vector3 standing, Vector3 eye, Vector3 view, float share, float fieldOfView, float shape, bool scoped,
        float enemysCloseness, float speedLeft, int walls)
    {
        aspect = shape;
        var frame = Rotations.Look(view);
        var head = Vector3.Transform(standing - eye, Quaternion.Inverse(frame));
        float depth = MathF.Max(head.Z, Nearest), closeness = Math.Clamp(1 - head.Z / Close, 0, 1);

        // Aside first: low cover may be in the way down.
        bool isLiving = !scoped && !soldier.IsDead();
        mostOfPicture = soldier.IsMoving() ? MostOfPicture : MostInFight;
        hisWidth = float.Lerp(PressedWidth, UsualWidth, Math.Clamp((share - PressedShare) / (1 - PressedShare), 0, 1));
        float across = Excess(head.X, Widest * depth, share);
        if (isLiving)       // hidden behind a corner he stands farther aside than the view
            across = head.X - Math.Clamp(head.X - across, -MostOnLeft * Half(fieldOfView) * depth, MostOnRight * Half(fieldOfView) * depth);
        if (isLiving)
        {
            float beside = MathF.Abs(head.X), usual = MathF.Abs(head.X - across), most = beside * MostSpread - usual;
            spread = Ease(spread, RoomFor(usual, head.Z, fieldOfView) - usual);
            across = head.X - MathF.CopySign(usual + MathF.Min(spread, most), head.X);      // none while he passes before the lens
        }
        if (isLiving && lastAcross is { } before) across = Math.Clamp(across, before - speedLeft * Clock.Delta, before + speedLeft * Clock.Delta);
        lastAcross = isLiving ? across : null;
        var aside = Along(sideBoom, eye, Vector3.Transform(Vector3.UnitX, frame), across, walls);
        lowered = !soldier.IsDead() ? Excess(head.Y, Lowest * depth, share)
            : MathF.CopySign(MathF.Max(0, MathF.Abs(lowered) - RisingSpeed * Clock.Delta), lowered);
        var down = Along(downBoom, eye + aside, Vector3.Transform(Vector3.UnitY, frame), lowered, walls);
        Widening = MathF.Min(MostWidening, float.RadiansToDegrees((MathF.Abs(lowered) - down.Length()) / depth));
        if (!scoped) Widening = MathF.Max(Widening, Most(CloseWidening, fieldOfView) * closeness);
        float widerForHim = isLiving ? Math.Clamp(WideFor(head.Z) - fieldOfView, 0, Most(CloseWidening, fieldOfView)) : 0;
        widened = Ease(widened, widerForHim);
        Widening = MathF.Max(Widening, widened);
        if (!scoped && !soldier.IsDead()) Widening = MathF.Max(Widening, LiftWidening * MathF.Min(1, lift / MostLift));
        var shift = aside + down + Along(upBoom, eye + aside + down, Vector3.UnitY, Lift(soldier, eye, head.Z, enemysCloseness), walls);
        return Free(eye, shift, walls);

        static float Ease(float from, float to) => float.Lerp(from, to, Clock.Closing(SpreadRate));
    }

    // The camera stands where it would while he fires: the picture widens for one who ducks, or is behind the corner.
    public void WidenFor(GameCharacter soldier, Vector3 eye, Vector3 view, float fieldOfView)
    {
        var seen = Vector3.Transform(soldier.HeadPosition - eye, Quaternion.Inverse(Rotations.Look(view)));
        float below = float.RadiansToDegrees(MathF.Atan2(-seen.Y, MathF.Max(seen.Z, Nearest / 2)));
        float most = aspect * (seen.X > 0 ? MostOnRight : MostOnLeft);
        float beside = float.RadiansToDegrees(MathF.Atan(MathF.Abs(seen.X) / MathF.Max(seen.Z, Nearest) / most));
        float wide = 2 * MathF.Max(beside, below + (soldier.IsMoving() ? MarginOnTheRun : HeadMargin));
        Widening = MathF.Max(Widening, MathF.Min(Most(MostForHim, fieldOfView), wide - fieldOfView));
    }

    // How far the eye may rise until the widest picture loses him who ducks right before it.
    public static float HighestToSee(Vector3 head, Vector3 eye, Vector3 lookPoint, float fieldOfView)
    {
        Vector3 view = lookPoint - eye, ahead = Vectors.Normalise(view with { Y = 0 });
        float down = float.RadiansToDegrees(MathF.Atan2(-view.Y, Vector3.Dot(view, ahead)));
        float deepest = MathF.Min(down + (fieldOfView + Most(MostForHim, fieldOfView)) / 2 - HeadMargin, Steepest);
        return MathF.Max(0, head.Y - eye.Y + MathF.Max(0, Vector3.Dot(head - eye, ahead)) * MathF.Tan(float.DegreesToRadians(deepest)));
    }

    // Each way by itself may graze an eave, and end in it.
    Vector3 Free(Vector3 eye, Vector3 shift, int walls)
    {
        Physics.InSphere(eye + shift, Lens, walls, touched);
        return touched.Count > 0 && Physics.SweepCapsule(eye, eye, Lens, shift, shift.Length(), walls, out var wall)
            ? Vectors.Normalise(shift) * wall.Distance : shift;
    }

    // Pressed so close that no wider picture helps, the lens moves aside: then he stands at the edge, and most of the picture is free of him.
    float RoomFor(float usual, float depth, float fieldOfView)
    {
        float far = hisWidth / (2 * mostOfPicture * Half(fieldOfView + Most(CloseWidening, fieldOfView)));
        float wide = depth * Half(fieldOfView + widened);
        float room = MathF.Min(hisWidth / 2 + (1 - 2 * mostOfPicture) * wide, HeadInPicture * wide);
        return float.Lerp(usual, room, Math.Clamp(MathF.Min(far - depth, depth - Touching) / Approach, 0, 1));
    }

    static float Most(float widening, float fieldOfView) => widening + MathF.Max(0, Narrow - fieldOfView);

    // Of the picture, for each metre of depth.
    float Half(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * aspect;

    float WideFor(float depth) =>
        float.RadiansToDegrees(2 * MathF.Atan(hisWidth / (2 * mostOfPicture * MathF.Max(depth, .1f)) / aspect));

    // With his back to low cover he would be hidden by it: the camera rises to look over. It does not ask how he stands,
    // so that it stays there when he gets up to fire.
    float Lift(GameCharacter soldier, Vector3 eye, float depth, float enemysCloseness)
    {
        bool hasBackToCover = soldier is CharacterHuman human && human.AwayFromLowCover != default;
        float most = (hasBackToCover ? LiftOverCover : MostLift) * (1 - enemysCloseness / 2);
        Vector3 chest = soldier.HeadPosition with { Y = soldier.position.Y + (hasBackToCover ? DuckedChest : StandingChest) }, high = Vector3.UnitY * most;
        if (hasBackToCover && enemysCloseness <= 0 && !LineOfSight.IsFree(eye + high, chest)) high = Vector3.UnitY * (most = LiftOverLid);
        bool helps = !soldier.IsMoving() && !soldier.IsDead() && !LineOfSight.IsFree(eye, chest)
            && LineOfSight.IsFree(eye + high, chest with { Y = soldier.position.Y + DuckedHead });
        float wanted = helps ? most * Math.Clamp((depth - NearestToLift) * 1.8f, 0, 1) : 0;
        lift = float.Lerp(lift, wanted, Clock.Closing(LiftRate));
        return lift > .001f ? lift : 0;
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
}
