using System.Numerics;

namespace Game;

// Watching somebody else: the camera trails behind him.
public sealed partial class GameCamera
{
    const float TrailDistance = 3, TrailHeight = .3f, LeastDistance = .2f;
    const float WholeBodyDistance = 1.3f;       // pressed closer by a wall, it shows his head rather than his belt
    const float LagFrames = 6, LagFramesAtWall = 2;

    public void SpectatingCamera()
    {
        if (trViewTarget == null || characterTarget == null) return;
        var goal = GetSpectatingCameraPos();
        float x = 2 / (IsWallCollided ? LagFramesAtWall : LagFrames);
        float left = (1 + x) / (1 + x + .48f * x * x + .235f * x * x * x);      // one step of critical damping, from rest
        Object.Position = Vector3.Lerp(goal, Object.Position, left);
        var waist = GetSpectatingLookatPos();
        float closeness = Math.Clamp(2 * (1 - Vector3.Distance(Object.Position, waist) / WholeBodyDistance), 0, 1);
        Object.LookAt(Vector3.Lerp(waist, characterTarget.HeadPosition, closeness));
        ShowThroughCover(characterTarget);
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
