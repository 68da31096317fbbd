using System;
using System.Numerics;

namespace Game;

// Whoever aims at his own cover, or at somebody behind it, would have the camera swing up over his head, and see only the ground.
// It stays behind him instead, no higher than it takes to shoot past the cover's edge, until he plainly means the ground before his feet.
public static class LowArm
{
    const float Highest = 24, ToGround = 38, Steepest = 75;         // degrees that the view points down
    const float HighestInMelee = 7;

    // From the camera to him. `closeness`: of an enemy at arm's length, from 0 to 1. That one's chest is far below the lens, and the view that follows
    // it down would rise above both.
    public static Vector3 For(Vector3 view, float closeness = 0)
    {
        float down = Down(view), arm = float.Lerp(HighestFor(closeness), Steepest, Math.Clamp((down - ToGround) / (Steepest - ToGround), 0, 1));
        return arm >= down ? view : Vector3.Transform(view, Rotations.About(Vector3.Cross(view with { Y = 0 }, Vector3.UnitY), down - arm));
    }

    // Then a turn down does not move the camera.
    public static bool IsHeld(Vector3 view, float closeness = 0) => Down(view) is < ToGround and var down && down > HighestFor(closeness);

    static float HighestFor(float closeness) => float.Lerp(Highest, HighestInMelee, closeness);

    static float Down(Vector3 view) => float.RadiansToDegrees(MathF.Asin(Math.Clamp(-view.Y, -1, 1)));
}
