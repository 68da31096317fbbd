using System.Numerics;

namespace Engine;

/// How a soldier holds himself: the turns of his trunk in degrees (yaw, pitch, roll), and where feet and weapon should be.
/// The limbs follow by themselves. All places are in his own space: he stands on the origin and looks along z.
public sealed record Pose
{
    public Vector3 Hips = new(0, .93f, 0);
    public Vector3 HipsTurn, SpineTurn, ChestTurn, HeadTurn;
    public Vector3 FootL = new(-.16f, 0, .08f), FootR = new(.18f, 0, -.12f);

    /// Yaw of the feet.
    public float ToeL = -12, ToeR = 28;

    /// Degrees by which the heels are lifted.
    public float HeelL, HeelR;

    /// Which way knees and elbows point.
    public Vector3 KneeL = new(-.25f, 0, 1), KneeR = new(.35f, 0, 1), ElbowL = new(-.55f, -1, .1f), ElbowR = new(.75f, -.8f, -.1f);

    /// Where the weapon is; none: held at the shoulder, pointing along Aim.
    public Matrix4x4? Weapon;
    public Vector3 Aim = Vector3.UnitZ;

    /// The wrists of hands that hold nothing.
    public Vector3? HandL, HandR;

    public static readonly Pose
        Relaxed = new() { Hips = new(0, .95f, 0), FootL = new(-.14f, 0, 0), FootR = new(.14f, 0, 0), ToeR = 14 },
        // Upright, weapon shouldered, weight on the front foot.
        Aiming = new()
        {
            Hips = new(0, .9f, 0), HipsTurn = new(28, 4, 0), SpineTurn = new(-8, 5, 0), ChestTurn = new(-8, 6, 0), HeadTurn = new(-12, -10, -7),
            FootL = new(-.15f, 0, .2f), FootR = new(.2f, 0, -.24f), ToeL = 4, ToeR = 42, HeelR = 6,
        },
        // On one knee behind chest-high cover, looking over it.
        Kneeling = new()
        {
            Hips = new(.02f, .54f, -.08f), HipsTurn = new(20, 6, 0), SpineTurn = new(-6, 8, 0), ChestTurn = new(-6, 8, 0), HeadTurn = new(-8, -16, -7),
            FootL = new(-.16f, 0, .3f), FootR = new(.16f, 0, -.42f), ToeL = 0, ToeR = 20, HeelR = 52, KneeR = new(.3f, -.6f, 1),
        },
        // Leaning out to the right from behind something tall.
        Leaning = new()
        {
            Hips = new(0, .88f, 0), HipsTurn = new(20, 2, -8), SpineTurn = new(-4, 5, -8), ChestTurn = new(-6, 6, -8), HeadTurn = new(-10, -10, 8),
            FootL = new(-.26f, 0, .06f), FootR = new(.24f, 0, -.16f), ToeL = -8, ToeR = 40, HeelL = 14,
        },
        // At ease with the weapon across the body, its muzzle up.
        Guarding = Relaxed with { Weapon = Carried(new(.06f, 1.08f, .2f), new(-.75f, .32f, .35f)), HeadTurn = new(4, 0, 0), ChestTurn = new(6, -2, 0) };

    /// The place of a weapon by its grip and the way its muzzle points.
    public static Matrix4x4 Carried(Vector3 grip, Vector3 muzzle)
    {
        var place = PoseSolver.Facing(muzzle);
        place.Translation = grip;
        return place;
    }
}
