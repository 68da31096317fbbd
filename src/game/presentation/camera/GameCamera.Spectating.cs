using System.Numerics;

namespace Game;

// Watching somebody else: the camera trails behind him.
public sealed partial class GameCamera
{
    const float TrailDistance = 3, TrailHeight = .3f, LeastDistance = .2f;
    const float WholeBodyDistance = 1.3f;       // pressed closer by a wall, it shows his head rather than his belt
    const float LagFrames = 6, LagFramesAtWall = 2;
    const float PerchHeight = 1.55f, PerchRise = .4f, PerchDistance = 2.4f, RoomyPerch = 1.7f;

    static readonly float[] perchSwings = [0, 35, -35, 70, -70];       // degrees beside his back
    float perchSwing;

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
        Object.Position = Vector3.Lerp(goal, Object.Position, left);
        if (isCramped) Object.Position = InSightOfPerch(Object.Position);
        float closeness = Math.Clamp(2 * (1 - Vector3.Distance(Object.Position, waist) / WholeBodyDistance), 0, 1);
        Object.LookAt(Vector3.Lerp(waist, characterTarget.HeadPosition, closeness));
        ShowThroughCover(characterTarget);
    }

    Vector3 PerchFoot => GetSpectatingLookatPos() + Vector3.UnitY * (PerchHeight - 1);

    // With a wall in his back it would look up at his pack: it rises over low cover, and swings aside from high one.
    Vector3 Perch(Vector3 back)
    {
        var best = PerchAt(back, perchSwing);
        foreach (float swing in perchSwings)
        {
            float room = Vector3.Distance(best, PerchFoot);
            if (room >= RoomyPerch) break;
            var other = PerchAt(back, swing);
            if (Vector3.Distance(other, PerchFoot) > room + LeastDistance) (best, perchSwing) = (other, swing);
        }
        return best;
    }

    Vector3 PerchAt(Vector3 back, float swing)
    {
        var way = Vector3.Transform(Vectors.Normalise(back with { Y = 0 }), Rotations.About(Vector3.UnitY, swing));
        return InSightOfPerch(PerchFoot + way * PerchDistance + Vector3.UnitY * PerchRise);
    }

    Vector3 InSightOfPerch(Vector3 place)
    {
        var (foot, way) = (PerchFoot, place - PerchFoot);
        bool barred = Physics.Ray(foot, way, out var wall, way.Length(), cameraConflictLayermask);
        return barred ? Vector3.Lerp(foot, wall.Point, ShareOfRoom) : place;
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
