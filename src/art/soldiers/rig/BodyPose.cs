using System;
using System.Numerics;

namespace Art;

/// A soldier's pose in the few numbers that somebody would name: turns of the trunk (yaw, pitch, roll in degrees), where feet and
/// weapon are. Limbs follow by themselves. Metres, in the soldier's own space; hands and weapon as if the chest stood at rest.
public static class BodyPose
{
    static readonly string[] place = ["x", "y", "z"], turn = ["yaw", "pitch", "roll"], one = [""];

    public static readonly PosePart[] Parts = Line(
        ("hips", place, [0, .95f, 0]), ("hipsTurn", turn, [0, 0, 0]),
        ("spine", turn, [0, 0, 0]), ("chest", turn, [0, 0, 0]), ("head", turn, [0, 0, 0]),
        ("level", one, [.85f]),                                                 // how far the head looks ahead whatever the trunk does
        ("footL", place, [-.14f, 0, 0]), ("soleL", turn, [-12, 0, 0]),
        ("kneeL", one, [12]),      // sole: pitch lifts the heel; knee: degrees outwards
        ("footR", place, [.14f, 0, 0]), ("soleR", turn, [14, 0, 0]), ("kneeR", one, [14]),
        ("gun", place, [.06f, 1.08f, .2f]), ("gunTurn", turn, [-65, -22, 0]),   // the grip, and where the muzzle points
        ("shoulder", one, [0]), ("aim", turn, [0, 0, 0]),                       // 1: butt in the shoulder, barrel along the aim
        ("butt", place, [.135f, 1.405f, .08f]),                                 // where on the chest it lies then
        ("gripL", one, [1]), ("slideL", place, [0, 0, 0]),                      // 1: the hand is on the weapon, moved along it so far
        ("handL", place, [-.27f, .93f, .08f]), ("palmL", turn, [0, 0, 0]),
        ("elbowL", one, [29]), // else the wrist is here; elbow: degrees raised
        ("gripR", one, [1]), ("handR", place, [.27f, .93f, .08f]), ("palmR", turn, [0, 0, 0]), ("elbowR", one, [43]));

    public static readonly int Size = PosePart.SizeOf(Parts);

    static readonly int hips = At("hips"), hipsTurn = At("hipsTurn"),
        spine = At("spine"), chest = At("chest"), head = At("head"), level = At("level"),
        footL = At("footL"), soleL = At("soleL"), kneeL = At("kneeL"), footR = At("footR"), soleR = At("soleR"), kneeR = At("kneeR"),
        gun = At("gun"), gunTurn = At("gunTurn"), shoulder = At("shoulder"), aim = At("aim"), pocket = At("butt"), slideL = At("slideL"),
        gripL = At("gripL"), handL = At("handL"), palmL = At("palmL"), elbowL = At("elbowL"),
        gripR = At("gripR"), handR = At("handR"), palmR = At("palmR"), elbowR = At("elbowR");

    // The weapon that poses are made with. Others are met by the pass for hands.
    static readonly Vector3 butt = new(0, .02f, -.36f), support = new(0, .012f, .3f);
    static readonly (Quaternion Turn, Vector3 At) grip = Frame(Rig.Grip), hold = Frame(Rig.Support(support));

    static PosePart[] Line(params (string Name, string[] Axes, float[] Usual)[] parts)
    {
        int at = 0;
        return Array.ConvertAll(parts, p => new PosePart(p.Name, (at += p.Axes.Length) - p.Axes.Length, p.Axes, p.Usual));
    }

    internal static int At(string name) => Array.Find(Parts, p => p.Name == name)!.At;
    static (Quaternion, Vector3) Frame(Matrix4x4 m) => (Quaternion.CreateFromRotationMatrix(m), m.Translation);

    /// The pose that holds when nothing is said.
    public static float[] Usual() => PosePart.UsualOf(Parts);

    static Vector3 Place(ReadOnlySpan<float> p, int at) => new(p[at], p[at + 1], p[at + 2]);
    static Quaternion Turn(ReadOnlySpan<float> p, int at) => Rotations.FromEuler(p[at + 1], p[at], p[at + 2]);

    /// Finds the turn of every bone against the one that it hangs on, and the place of the hips.
    public static Vector3 Solve(ReadOnlySpan<float> pose, Span<Quaternion> turns)
    {
        var body = new Solver { Turn = stackalloc Quaternion[Rig.Count], At = stackalloc Vector3[Rig.Count] };
        body.Turn[0] = Turn(pose, hipsTurn);
        body.At[0] = Place(pose, hips);
        body.Follow(Bone.Spine, Turn(pose, spine));
        body.Follow(Bone.Chest, Turn(pose, chest));
        var trunk = body.Turn[(int)Bone.Chest];
        body.Follow(Bone.Head, Quaternion.Inverse(trunk) * Quaternion.Slerp(trunk, Quaternion.Identity, pose[level]) * Turn(pose, head));

        // The weapon is carried with the chest, or lies in the shoulder and points where the soldier aims.
        var gunIs = trunk * Turn(pose, gunTurn);
        var gunAt = body.OnChest(Place(pose, gun));
        if (pose[shoulder] > 0)
        {
            var raised = Turn(pose, aim);
            gunAt = Vector3.Lerp(gunAt, body.OnChest(Place(pose, pocket)) - Vector3.Transform(butt, raised), pose[shoulder]);
            gunIs = Quaternion.Slerp(gunIs, raised, pose[shoulder]);
        }
        body.Arm(Bone.ArmL, gunAt + Vector3.Transform(hold.At + Place(pose, slideL), gunIs),
            gunIs * hold.Turn, pose[gripL], Place(pose, handL), Turn(pose, palmL), pose[elbowL]);
        body.Arm(Bone.ArmR, gunAt + Vector3.Transform(grip.At, gunIs), gunIs * grip.Turn,
            pose[gripR], Place(pose, handR), Turn(pose, palmR), pose[elbowR]);
        body.Leg(Bone.ThighL, Place(pose, footL), Place(pose, soleL), -pose[kneeL]);
        body.Leg(Bone.ThighR, Place(pose, footR), Place(pose, soleR), pose[kneeR]);

        turns[0] = body.Turn[0];
        for (int i = 1; i < Rig.Count; i++)
            turns[i] = Quaternion.Normalize(Quaternion.Inverse(body.Turn[(int)Rig.Parent((Bone)i)]) * body.Turn[i]);
        return body.At[0];
    }

    ref struct Solver
    {
        public Span<Quaternion> Turn;
        public Span<Vector3> At;

        public void Follow(Bone bone, Quaternion local)
        {
            int i = (int)bone, up = (int)Rig.Parent(bone);
            Turn[i] = Turn[up] * local;
            At[i] = At[up] + Vector3.Transform(Rig.Rest[i] - Rig.Rest[up], Turn[up]);
        }

        /// A point of the resting chest, carried along with it.
        public readonly Vector3 OnChest(Vector3 at) =>
            At[(int)Bone.Chest] + Vector3.Transform(at - Rig.Rest[(int)Bone.Chest], Turn[(int)Bone.Chest]);

        public void Arm(Bone arm, Vector3 held, Quaternion hand, float grip, Vector3 free, Quaternion palm, float raised)
        {
            Follow(arm, Quaternion.Identity);
            float side = arm == Bone.ArmL ? -1 : 1;
            var (sin, cos) = MathF.SinCos(raised * MathF.PI / 180);
            Reach(arm, Vector3.Lerp(OnChest(free), held, grip), Vector3.Transform(new(side * sin, -cos, -.1f), Turn[(int)Bone.Chest]), -1);
            int h = (int)arm + 2;
            Turn[h] = Quaternion.Slerp(Turn[h - 1] * palm, hand, grip);
        }

        public void Leg(Bone thigh, Vector3 foot, Vector3 sole, float outwards)
        {
            Follow(thigh, Quaternion.Identity);
            var yaw = Rotations.FromEuler(0, sole.X, 0);
            var turned = Rotations.FromEuler(sole.Y, sole.X, sole.Z);
            // The heel lifts around the ball of the foot.
            var ankle = foot + Vector3.Transform(new(0, .1f, -.13f), turned) + Vector3.Transform(new(0, 0, .13f), yaw);
            var (sin, cos) = MathF.SinCos(outwards * MathF.PI / 180);
            Reach(thigh, ankle, Vector3.Transform(new(sin, 0, cos), Turn[0]), 1);
            Turn[(int)thigh + 2] = turned;
        }

        /// Two bones towards a point: the law of cosines bends the middle joint, the pole tells to which side.
        readonly void Reach(Bone first, Vector3 goal, Vector3 pole, float front)
        {
            int a = (int)first, b = a + 1, c = a + 2;
            float upper = Vector3.Distance(Rig.Rest[a], Rig.Rest[b]), lower = Vector3.Distance(Rig.Rest[b], Rig.Rest[c]);
            var to = goal - At[a];
            float far = TwoBones.Distance(to.Length(), upper, lower);
            to = Vector3.Normalize(to);
            pole = Vector3.Normalize(pole - to * Vector3.Dot(pole, to));
            float along = (upper * upper + far * far - lower * lower) / (2 * far);
            At[b] = At[a] + to * along + pole * MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
            At[c] = At[a] + to * far;
            Turn[a] = Hanging(At[b] - At[a], pole * front);
            Turn[b] = Hanging(At[c] - At[b], pole * front);
        }

        /// The turn that takes a hanging limb to a direction. Knees bend forwards, elbows backwards.
        static Quaternion Hanging(Vector3 down, Vector3 front)
        {
            var y = -Vector3.Normalize(down);
            var z = Vector3.Normalize(front - y * Vector3.Dot(front, y));
            var x = Vector3.Cross(y, z);
            return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        }
    }
}
