using System.Numerics;

namespace Game;

// Aim assist: draws the camera's view to an enemy near its middle.
[Stored]
public sealed class AutoTarget : Component
{
    public bool autoTargetEnable = true;
    public float angleRange = 10, sightRange = 200;

    // An enemy replaces the one chosen so far only if he is nearer both to the middle and to the camera.
    public Vector3 CheckAutoRange(CharacterHuman gChar, SceneObject camera, Vector3 vView)
    {
        if (!autoTargetEnable || gChar.bTargetAimed || gChar.teamInfo is not { } team) return vView;
        var (leastAngle, leastDistance) = (float.PositiveInfinity, float.PositiveInfinity);
        foreach (var enemy in team.enemies)
        {
            if (enemy == null || enemy.IsDead()) continue;
            var way = enemy.collisionCenter - camera.Position;
            var (angle, distance) = (Vectors.Angle(way, camera.Forward), way.Length());
            if (distance > sightRange || angle > angleRange || angle >= leastAngle || distance >= leastDistance) continue;
            (vView, leastAngle, leastDistance) = (Vectors.Normalise(way), angle, distance);
        }
        return vView;
    }
}
