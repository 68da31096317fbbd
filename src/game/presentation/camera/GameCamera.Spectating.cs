using System.Numerics;

namespace Game;

// Watching somebody else: the camera trails behind him.
public sealed partial class GameCamera
{
    const float TrailDistance = 3, TrailHeight = .3f, LeastDistance = .2f;
    const float WholeBodyDistance = 2.2f;       // pressed closer by a wall, it looks for a better place
    const float HeadDistance = 1.3f;            // closer still, it shows his head rather than his belt
    const float LagFrames = 6, LagFramesAtWall = 2, LeastShareOfDistance = .8f;
    const float TurnSeconds = .7f;              // it begins to go round him gently: a short burst aside hardly moves it
    const float PerchHeight = 1.55f, PerchRise = .7f, PerchDistance = 2.9f, RoomyPerch = 2.3f;

    static readonly float[] perchSwings = [0, 35, -35, 70, -70, 110, -110];       // degrees beside his back
    const float SeesHisBack = 70;
    float perchSwing, turnRate;

    public void SpectatingCamera()
    {
        if (trViewTarget == null || characterTarget == null) return;
        var waist = GetSpectatingLookatPos();
        var goal = GetSpectatingCameraPos();
        bool isCramped = IsWallCollided && Vector3.Distance(goal, waist) < WholeBodyDistance;
        if (isCramped) goal = Perch(goal - waist);
        else perchSwing = 0;
        float x = 2 / (IsWallCollided && !isCramped ? LagFramesAtWall : LagFrames);
        float left = (1 + x) / (1 + x + .48f * x * x + .235f * x * x * x);      // one step of critical damping, from rest
        var place = waist + GoRound(Object.Position - waist, goal - waist, 1 - left);
        if (InSightOf(isCramped ? PerchFoot : waist, place) != place) (place, turnRate) = (goal, 0);      // a wall on the way round: a cut
        Object.Position = place;
        float closeness = Math.Clamp(2 * (1 - Vector3.Distance(Object.Position, waist) / HeadDistance), 0, 1);
        Object.LookAt(Vector3.Lerp(waist, characterTarget.HeadPosition, closeness));
        if (FindSetting(strDefaultCamSet) is { } usual) cameraComp.FieldOfView = usual.fFov;      // not that over the watcher's own body, which is wide
        if (bCheckCameraByWall) cutAway?.Keep(characterTarget, isOnTheRun: true, cameraConflictLayermask);
        ShowThroughCover(characterTarget);
        clearView.Keep(characterTarget, Object.Position, Object.Forward, halfWidth: HalfWidth);
    }

    // Whoever turns or runs back would else have the camera in his face, or pass through it.
    Vector3 GoRound(Vector3 from, Vector3 to, float share)
    {
        float heading = Heading(from), turn = Turn(MathF.IEEERemainder(Heading(to) - heading, MathF.Tau));
        float wanted = Across(to), distance = MathF.Max(float.Lerp(Across(from), wanted, share), LeastShareOfDistance * wanted);
        var (sin, cos) = MathF.SinCos(heading + turn);
        return new(sin * distance, float.Lerp(from.Y, to.Y, share), cos * distance);

        static float Heading(Vector3 way) => MathF.Atan2(way.X, way.Z);
        static float Across(Vector3 way) => new Vector2(way.X, way.Z).Length();
    }

    // This frame's part of the way that is left: a critically damped spring, which keeps its speed.
    float Turn(float left)
    {
        float stiffness = 2 / TurnSeconds, decay = MathF.Exp(-stiffness * Clock.Delta), pull = (stiffness * left - turnRate) * Clock.Delta;
        turnRate = (turnRate + stiffness * pull) * decay;
        return left - (left + pull) * decay;
    }

    Vector3 PerchFoot => GetSpectatingLookatPos() + Vector3.UnitY * (PerchHeight - 1);

    // With a wall in his back it would look up at his pack: it rises over low cover, and swings aside from high one.
    Vector3 Perch(Vector3 back)
    {
        var best = PerchAt(back, perchSwing);
        foreach (float swing in perchSwings)
        {
            float room = Vector3.Distance(best, PerchFoot);
            if (room >= (MathF.Abs(swing) > SeesHisBack ? HeadDistance : RoomyPerch)) break;      // before his face only if it must
            var other = PerchAt(back, swing);
            if (Vector3.Distance(other, PerchFoot) > room + LeastDistance) (best, perchSwing) = (other, swing);
        }
        return best;
    }

    Vector3 PerchAt(Vector3 back, float swing)
    {
        var way = Vector3.Transform(Vectors.Normalise(back with { Y = 0 }), Rotations.About(Vector3.UnitY, swing));
        return InSightOf(PerchFoot, PerchFoot + way * PerchDistance + Vector3.UnitY * PerchRise);
    }

    Vector3 InSightOf(Vector3 body, Vector3 place)
    {
        var way = place - body;
        if (!bCheckCameraByWall || !Physics.Ray(body, way, out var wall, way.Length(), cameraConflictLayermask)) return place;
        return Vector3.Lerp(body, wall.Point, ShareOfRoom);
    }

    public Vector3 GetSpectatingLookatPos() => (characterTarget != null ? characterTarget.position : Object.Position) + Vector3.UnitY;

    public Vector3 GetSpectatingCameraPos()
    {
        if (characterTarget == null) return Object.Position;
        bool aims = bSniperZoom || characterTarget.currentWeapon != null && characterTarget.currentWeapon.InFireState;
        var ahead = aims ? characterTarget.GetAimDirection() : characterTarget.forward;
        var lookAt = GetSpectatingLookatPos();
        return CollidedWallPos(lookAt - ahead * TrailDistance + Vector3.UnitY * TrailHeight, lookAt);
    }

    public Vector3 CollidedWallPos(Vector3 pos, Vector3 lookAtPos)
    {
        if (!bCheckCameraByWall) return pos;
        var back = pos - lookAtPos;
        IsWallCollided = Physics.Ray(lookAtPos, back, out var wall, back.Length(), cameraConflictLayermask);
        float room = IsWallCollided ? wall.Distance : back.Length();
        return lookAtPos + Vectors.Normalise(back) * (ShareOfRoom * MathF.Max(room, LeastDistance));
    }
}
