using System.Numerics;

namespace Game;

// How a clip moves the limbs of one who falls, so that they go on like that when they are let go.
sealed class Momentum(List<Body> limbs)
{
    readonly (Vector3 Place, Quaternion Turn, Vector3 Speed, Vector3 Spin)[] all = new (Vector3, Quaternion, Vector3, Vector3)[limbs.Count];
    float notedAt = float.NegativeInfinity;

    // Once a frame.
    public void Note()
    {
        const float Longest = .1f;      // seconds between two looks
        float passed = Clock.Now - notedAt;
        if (passed <= 0) return;
        for (int i = 0; i < all.Length; i++)
        {
            var limb = limbs[i].Object;
            var (place, turn) = (limb.Position, limb.Rotation);
            all[i] = passed > Longest ? (place, turn, default, default)
                : (place, turn, (place - all[i].Place) / passed, Rotations.ToVector(turn * Quaternion.Inverse(all[i].Turn)) / passed);
        }
        notedAt = Clock.Now;
    }

    public void Pass()
    {
        for (int i = 0; i < all.Length; i++) (limbs[i].Velocity, limbs[i].AngularVelocity) = (all[i].Speed, all[i].Spin);
    }
}
