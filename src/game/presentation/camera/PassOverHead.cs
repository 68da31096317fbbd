using System.Numerics;

namespace Game;

// On its way from one shoulder to the other the camera would look through his head. It passes over it in an arc, so that the cross-hair stays free.
public sealed class PassOverHead
{
    const float MiddleOfHead = .1f, HeadRadius = .19f;      // metres above the joint; with his helmet
    const float FreePicture = .12f;                         // of its height round the cross-hair
    const float Run = 1.4f;                                 // the arc is that much broader than what it avoids
    const float Highest = 1;                                // metres
    const float Touching = .45f, Near = .65f;               // metres of depth: so near he is not shown, and needs no arc

    readonly CameraBoom boom = new(clearance: .07f, share: 1);

    public void Reset() => boom.Reset();

    // How far the eye has to rise above the place from which it looks at a point of its aim.
    public float Rise(GameCharacter soldier, Vector3 eye, Vector3 aimedAt, float fieldOfView, int walls)
    {
        float range = Vector3.Distance(eye, aimedAt);
        var head = Vector3.Transform(soldier.HeadPosition + Vector3.UnitY * MiddleOfHead - eye, Quaternion.Inverse(Rotations.Look(aimedAt - eye)));
        float free = HeadRadius + FreePicture * 2 * MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * head.Z;
        float beside = MathF.Abs(head.X) / (free * Run), above = free + head.Y;
        if (head.Z <= Touching || beside >= 1 || above <= 0)
        {
            boom.Reset();
            return 0;
        }
        float wanted = above * MathF.Cos(beside * MathF.PI / 2) / (1 - head.Z / range) * MathF.Min(1, (head.Z - Touching) / (Near - Touching));
        return boom.Reach(eye, Vector3.UnitY, MathF.Min(wanted, Highest), walls);
    }
}
