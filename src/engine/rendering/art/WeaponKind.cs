using System;
using System.Numerics;

namespace Engine;

/// A kind of weapon as it is held: its measures in metres from the grip, z towards the muzzle.
public sealed record WeaponKind(string Name, Vector3 Butt, Vector3 Muzzle, Vector3 Support)
{
    /// Where the butt rests on a soldier who stands at ease.
    public Vector3 Shoulder { get; init; } = new(.135f, 1.405f, .11f);

    /// The frame of the right hand on the grip.
    public Matrix4x4 GripHand { get; init; } = Hand(new(.022f, -.062f, -.085f), new(-.12f, .32f, 1), new(-1, 0, 0), true);

    /// The frame of the left hand under the barrel.
    public Matrix4x4 SupportHand => Hand(Support + new Vector3(-.045f, -.072f, -.055f), new(.45f, .35f, .8f), new(.55f, 1, -.1f), false);

    /// The kind's usual colours.
    public Paint Body { get; init; } = new(0x46525C, .45f, Grain.Scratches, .5f);
    public Paint Trim { get; init; } = new(Palette.Ours, .3f);

    internal Action<WeaponBuilder> Build { get; init; } = static _ => { };

    /// A hand's frame from the wrist, the way to the knuckles and the way the palm faces.
    static Matrix4x4 Hand(Vector3 wrist, Vector3 knuckles, Vector3 palm, bool right)
    {
        var y = -Vector3.Normalize(knuckles);
        var x = right ? -palm : palm;
        x = Vector3.Normalize(x - y * Vector3.Dot(x, y));
        return MeshBuilder.Frame(x, y, Vector3.Cross(x, y), wrist);
    }
}
