using System.Numerics;

namespace Game;

// Takes a falling figure from how its limbs fly to a pose in which it lies like a man and not like a heap.
sealed class Repose
{
    const float Rate = 9, FastestTurn = 9, FastestMove = 4;

    struct Part
    {
        public SceneObject Bone;
        public Vector3 Place, PlaceLeft, PlaceSpeed, TurnLeft, TurnSpeed;
        public Quaternion Turn;
    }

    readonly Part[] parts;      // the hips as the world sees them, the others from the bone that they hang on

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
    }

    public void Tick(float seconds)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            ref var part = ref parts[i];
            Vectors.DieDown(ref part.TurnLeft, ref part.TurnSpeed, Rate, seconds);
            Vectors.DieDown(ref part.PlaceLeft, ref part.PlaceSpeed, Rate, seconds);
            var (place, turn) = (part.Place + part.PlaceLeft, Quaternion.Normalize(Rotations.FromVector(part.TurnLeft) * part.Turn));
            if (i == 0) part.Bone.Place(place, turn);
            else (part.Bone.LocalPosition, part.Bone.LocalRotation) = (place, turn);
        }
    }

    static Vector3 Limited(Vector3 speed, float most) => speed.Length() is var length && length > most ? speed * (most / length) : speed;
}
