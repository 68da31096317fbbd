using System.Numerics;

namespace Game;

// On its way from one shoulder to the other the camera would look through his head. It passes over it in an arc, so that the cross-hair stays free.
public sealed class PassOverHead
{
    const float MiddleOfHead = .1f, HeadRadius = .19f;      // metres above the joint; with his helmet
    const float FreePicture = .135f, FreeInMelee = .095f;    // of its height round the cross-hair
    const float Run = 1.4f;                                 // the arc is that much broader than what it avoids
    const float Highest = 1, HighestInMelee = .35f, Least = .001f;      // metres
    const float Usual = 2.8f, Low = .5f;                    // metres of depth, and above the ground
    const float Touching = .45f, Near = .65f;               // metres of depth: so near he is not shown, and needs no arc

    readonly CameraBoom boom = new(clearance: .07f, share: 1);

    public void Reset() => boom.Reset();

    // How far the eye has to rise above the place from which it looks at a point of its aim.
    public float Rise(GameCharacter soldier, Vector3 head, Vector3 eye, Vector3 aimedAt, float fieldOfView, int walls)
    {
        head += Vector3.UnitY * MiddleOfHead;
        var seen = Vector3.Transform(head - eye, Quaternion.Inverse(Rotations.Look(aimedAt - eye)));
        // From high above he could not aim at an enemy who is upon him.
        bool isClose = CameraSide.EnemyAtArmsLength(soldier) != null;
        // Aiming low over his cover he would have it rise the more, the farther off it is, and sink again under his first shots.
        bool aimsLow = soldier is CharacterHuman { IsAtLowCover: true, HasBackToCover: false } && aimedAt.Y < soldier.position.Y + Low;
        float depth = aimsLow ? MathF.Min(seen.Z, Usual) : seen.Z;
        float picture = MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) * depth, free = HeadRadius + (isClose ? FreeInMelee : FreePicture) * 2 * picture;
        float overHim = Over(head, eye, aimedAt, free, free * Run);
        if (soldier is not CharacterHuman { eActionState: EActionState.Fire })
            overHim = MathF.Max(overHim, Over(soldier.HeadPosition + Vector3.UnitY * MiddleOfHead, eye, aimedAt, free, free * Run));
        float wanted = MathF.Min(isClose ? HighestInMelee : Highest, overHim);
        // Round one who stands it swings in a bow, and never comes to what lies straight on.
        if (wanted > Least) return boom.Reach(eye, Vector3.UnitY, wanted, walls, soldier.IsMoving() ? null : Vector3.Zero);
        boom.Reset();
        return 0;
    }

    // How far to rise for the line to that point to pass his head by so much. `broad`: so far beside it there is no need to.
    static float Over(Vector3 middle, Vector3 eye, Vector3 point, float free, float broad)
    {
        var head = Vector3.Transform(middle - eye, Quaternion.Inverse(Rotations.Look(point - eye)));
        float beside = MathF.Abs(head.X) / broad, above = free + head.Y, range = Vector3.Distance(eye, point);
        return head.Z <= Touching || head.Z >= range || beside >= 1 || above <= 0 ? 0
            : above * MathF.Cos(beside * MathF.PI / 2) / (1 - head.Z / range) * MathF.Min(1, (head.Z - Touching) / (Near - Touching));
    }
}
