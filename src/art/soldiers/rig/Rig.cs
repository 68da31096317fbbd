using System;
using System.Numerics;

namespace Art;

/// The soldier's skeleton. At rest he stands with hanging arms and no bone is turned at all: a shape is built simply where
/// it sits on the body, and a joint's angle is exactly what the word says.
public static class Rig
{
    public const int Count = 16;

    /// Loose parts of the mesh, after the bones: hair that is tied behind the head, and shut lids, which wait behind the eyes.
    public const int Hair = Count, Lids = Hair + 1, Parts = Lids + 1;

    /// Where it hangs from, on a mesh at rest.
    public static readonly Vector3 Band = new(-.016f, 1.77f, -.16f);

    /// Where the bones begin at rest, in metres, seen from the ground between the feet.
    public static readonly Vector3[] Rest =
    [
        new(0, .96f, 0), new(0, 1.08f, 0), new(0, 1.24f, 0), new(0, 1.53f, .01f),
        new(-.205f, 1.43f, -.01f), new(-.205f, 1.145f, -.01f), new(-.205f, .89f, -.01f),
        new(.205f, 1.43f, -.01f), new(.205f, 1.145f, -.01f), new(.205f, .89f, -.01f),
        new(-.1f, .93f, 0), new(-.1f, .52f, .01f), new(-.1f, .1f, -.01f),
        new(.1f, .93f, 0), new(.1f, .52f, .01f), new(.1f, .1f, -.01f)
    ];

    static readonly Bone[] parents =
    [
        Bone.Hips, Bone.Hips, Bone.Spine, Bone.Chest, Bone.Chest, Bone.ArmL, Bone.ForearmL, Bone.Chest, Bone.ArmR, Bone.ForearmR,
        Bone.Hips, Bone.ThighL, Bone.ShinL, Bone.Hips, Bone.ThighR, Bone.ShinR
    ];

    /// The names of the bones' objects. Hit boxes tell the part of the body from them.
    public static readonly string[] Names =
    [
        "Bip001 Pelvis", "Spine", "Spine Chest", "Head", "Arm L", "Arm Lower L", "Hand L", "Arm R", "Arm Lower R", "Hand R",
        "Thigh L", "Calf L", "Foot L", "Thigh R", "Calf R", "Foot R"
    ];

    /// The object that carries a weapon in the right hand, and the one in the left.
    public const string WeaponR = "weapon_R_root", WeaponL = "weapon_L_root";

    /// Where a right hand closes around a weapon whose origin is the web of that hand, the barrel along z.
    public static readonly Matrix4x4 Grip = Hand(new(.03f, -.07f, -.128f), new(-.12f, .32f, 1), new(-1, 0, 0), true);

    /// Where the middle of a second weapon rests: flat on what he has on his back, beside the sign there, its muzzle down; it is drawn
    /// smaller there. Below a roll across his shoulders it lies aslant.
    public static Matrix4x4 SheathBehind(float behind, float lower)
    {
        var (sin, cos) = MathF.SinCos((lower > 0 ? 54 : 25) * MathF.PI / 180);
        return Matrix4x4.CreateScale(.46f, .4f, .52f) * MeshBuilder.Frame(-Vector3.UnitZ, new(cos, sin, 0), new(sin, -cos, 0))
            * Matrix4x4.CreateTranslation(lower > 0 ? -.01f : -.07f, lower > 0 ? -.1f - lower : -.03f, -behind);
    }

    /// Or it is slung at the right side of a pack or plate, muzzle down and inwards: whoever plays him sees it broadside there, and aslant.
    public static Matrix4x4 SheathBeside((float Aside, float Behind) place)
    {
        var (sin, cos) = MathF.SinCos(7 * MathF.PI / 180);
        return Matrix4x4.CreateScale(.4f, .38f, .46f) * MeshBuilder.Frame(Vector3.UnitX, new(0, sin, cos), new(0, -cos, sin)) * Matrix4x4.CreateRotationZ(-.2f)
            * Matrix4x4.CreateTranslation(place.Aside, -.06f, -place.Behind);
    }

    /// Where names and health bars hang, a child of the head.
    public const string HeadTip = "Bip001 HeadNub";

    public static readonly Skeleton Skeleton = new(Names, Array.ConvertAll(parents, bone => (int)bone), Rest, .38f)
    {
        Loose = Parts - Count,
        Sockets =
        [
            new(HeadTip, (int)Bone.Head, Matrix4x4.CreateTranslation(0, .3f, 0)),
            new(WeaponR, (int)Bone.HandR, Held(right: true)),
            new(WeaponL, (int)Bone.HandL, Held(right: false)),
        ],
    };

    /// Blends two bones across a joint at a height, over `soft` metres to each side.
    public static BoneBlend Joint(Bone upper, Bone lower, float joint, float y, float soft = .05f) =>
        new((int)upper, (int)lower, Math.Clamp((joint + soft - y) / (2 * soft), 0, 1));

    /// The bone that another hangs on; the hips answer themselves.
    public static Bone Parent(Bone bone) => parents[(int)bone];

    /// The same bone on the other side.
    public static Bone Opposite(Bone bone) => bone switch
    {
        >= Bone.ThighR => bone - 3, >= Bone.ThighL => bone + 3, >= Bone.ArmR => bone - 3, >= Bone.ArmL => bone + 3, _ => bone
    };

    /// Where the left hand holds it, so far along the barrel.
    public static Matrix4x4 Support(Vector3 at) =>
        Hand(at + new Vector3(-.05f, -.04f, -.08f), new(.5f, .25f, .8f), new(.55f, 1, -.1f), false);

    /// Where a weapon sits in its hand: the placement of `WeaponR` or `WeaponL`.
    public static Matrix4x4 Held(bool right)
    {
        Matrix4x4.Invert(right ? Grip : Mirrored(Grip), out var held);
        return held;
    }

    /// A hand's frame for the other hand.
    public static Matrix4x4 Mirrored(Matrix4x4 hand) => Matrix4x4.CreateScale(-1, 1, 1) * hand * Matrix4x4.CreateScale(-1, 1, 1);

    /// A hand's frame from the direction wrist to knuckles and the direction that the palm faces.
    public static Matrix4x4 Hand(Vector3 wrist, Vector3 knuckles, Vector3 palm, bool right)
    {
        var y = -Vector3.Normalize(knuckles);
        var x = right ? -palm : palm;
        x = Vector3.Normalize(x - y * Vector3.Dot(x, y));
        var z = Vector3.Cross(x, y);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, wrist.X, wrist.Y, wrist.Z, 1);
    }

    /// The hair stays at its band, but on a bowed or turned head it hangs down the back all the same.
    /// <param name="head">From the resting to the posed place, as all three are.</param>
    public static Matrix4x4 Hang(in Matrix4x4 head, in Matrix4x4 chest, Quaternion swing)
    {
        const float WithChest = .5f;
        float size = new Vector3(head.M11, head.M12, head.M13).Length(), own = new Vector3(chest.M11, chest.M12, chest.M13).Length();
        var turn = swing * Quaternion.Slerp(Quaternion.CreateFromRotationMatrix(head * (1 / size)), Quaternion.CreateFromRotationMatrix(chest * (1 / own)), WithChest);
        var hung = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(turn);
        hung.Translation = Vector3.Transform(Band, head) - Vector3.Transform(Band, hung);
        return hung;
    }

    /// What a skinned mesh needs: from the resting to the posed place of each bone, and of the hair, in the soldier's own space.
    public static void Skin(ReadOnlySpan<Quaternion> turns, Vector3 hips, Span<Matrix4x4> bones)
    {
        Span<Quaternion> turn = stackalloc Quaternion[Count];
        Span<Vector3> at = stackalloc Vector3[Count];
        for (int i = 0; i < Count; i++)
        {
            int up = (int)parents[i];
            turn[i] = i == 0 ? turns[0] : turn[up] * turns[i];
            at[i] = i == 0 ? hips : at[up] + Vector3.Transform(Rest[i] - Rest[up], turn[up]);
            bones[i] = Matrix4x4.CreateTranslation(-Rest[i]) * Matrix4x4.CreateFromQuaternion(turn[i]) * Matrix4x4.CreateTranslation(at[i]);
        }
        bones[Hair] = Hang(bones[(int)Bone.Head], bones[(int)Bone.Chest], Quaternion.Identity);
        bones[Lids] = bones[(int)Bone.Head];
    }
}
