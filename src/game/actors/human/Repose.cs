using System.Numerics;

namespace Game;

// Takes a falling figure from how its limbs fly to a pose in which it lies like a man and not like a heap. It drops ever faster, trunk first,
// and what comes down rebounds a little.
sealed class Repose
{
    const float FastestTurn = 9, FastestMove = 4;
    const float Shortest = .28f, Longest = .5f, Gravity = 9.8f;     // seconds until the trunk lies there
    const float LimbsLater = 1.3f;                  // times as long
    const float Rebound = .12f, Rate = 11;          // of its speed on the ground; how soon it rests

    struct Part
    {
        public SceneObject Bone;
        public Vector3 Place, PlaceLeft, PlaceSpeed, TurnLeft, TurnSpeed;
        public Quaternion Turn;
    }

    readonly Part[] parts;      // the hips as the world sees them, the others from the bone that they hang on
    readonly float falls;
    float time;

    // The clip shows him with his hips above its origin. To be called while he still flies.
    public Repose(Puppet figure, Clip pose, in LyingPlace place, bool onHisFace)
    {
        var bones = figure.Bones;
        parts = new Part[bones.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = bones[i];
            ref var part = ref parts[i];
            (part.Bone, part.Turn, part.Place) = (bone, pose.TurnOf(bone.Name), figure.Skeleton.Offset(i));
            var body = bone.Get<Body>();
            if (i == 0)
            {
                var ground = Rotations.Look(onHisFace ? place.ToHead : -place.ToHead);
                (part.Turn, part.Place) = (ground * part.Turn, place.Hips + Vector3.Transform(pose.PlaceOf(bone.Name), ground));
                (part.TurnLeft, part.PlaceLeft) = (Rotations.ToVector(bone.Rotation * Quaternion.Inverse(part.Turn)), bone.Position - part.Place);
                (part.TurnSpeed, part.PlaceSpeed) = (Limited(body!.AngularVelocity, FastestTurn), Limited(body.Velocity, FastestMove));
                continue;
            }
            part.TurnLeft = Rotations.ToVector(bone.LocalRotation * Quaternion.Inverse(part.Turn));
            part.PlaceLeft = bone.LocalPosition - part.Place;
            if (body == null) continue;
            var speed = body.AngularVelocity - bone.Parent!.Get<Body>()!.AngularVelocity;
            part.TurnSpeed = Limited(Vector3.Transform(speed, Quaternion.Inverse(bone.Parent.Rotation)), FastestTurn);
        }
        falls = Math.Clamp(MathF.Sqrt(2 * MathF.Max(0, parts[0].PlaceLeft.Y) / Gravity), Shortest, Longest);
    }

    public void Tick(float seconds)
    {
        time += seconds;
        for (int i = 0; i < parts.Length; i++)
        {
            ref var part = ref parts[i];
            float left = (i == 0 ? falls : falls * LimbsLater) - time;
            Drop(ref part.TurnLeft, ref part.TurnSpeed, left, seconds);
            Drop(ref part.PlaceLeft, ref part.PlaceSpeed, left, seconds);
            var (place, turn) = (part.Place + part.PlaceLeft, Quaternion.Normalize(Rotations.FromVector(part.TurnLeft) * part.Turn));
            if (i == 0) part.Bone.Place(place, turn);
            else (part.Bone.LocalPosition, part.Bone.LocalRotation) = (place, turn);
        }
    }

    // Slowly at first. `left`: seconds until it is there, after this step.
    static void Drop(ref Vector3 way, ref Vector3 speed, float left, float seconds)
    {
        float whole = left + seconds;
        if (whole <= 0) Vectors.DieDown(ref way, ref speed, Rate, seconds);
        else if (left <= 0) (way, speed) = (default, way * (Rebound / whole));
        else
        {
            // A curve that begins with its speed and ends with the mean one.
            float t = seconds / whole, rest = left / whole;
            var (from, begins) = (way, speed * whole);
            way = rest * (rest * (1 + 2 * t) + t * t) * from + t * rest * rest * begins;
            speed = ((6 * t * (t - 1) - t * (3 * t - 2)) * from + rest * (1 - 3 * t) * begins) / whole;
        }
    }

    static Vector3 Limited(Vector3 speed, float most) => speed.Length() is var length && length > most ? speed * (most / length) : speed;
}
