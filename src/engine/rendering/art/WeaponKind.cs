using System;
using System.Numerics;

namespace Engine;

/// A kind of weapon as it is held: its measures in metres from the grip, z towards the muzzle.
/// <param name="Support">Where the left hand holds it: see Rig.Support.</param>
public sealed record WeaponKind(string Name, Vector3 Butt, Vector3 Muzzle, Vector3 Support)
{
    /// Where the butt rests on a soldier who stands at ease.
    public Vector3 Shoulder { get; init; } = new(.135f, 1.405f, .11f);

    /// The kind's usual colours.
    public Paint Body { get; init; } = new(0x46525C, .45f, Grain.Scratches, .5f);
    public Paint Trim { get; init; } = new(Palette.Ours, .3f);

    internal Action<WeaponBuilder> Build { get; init; } = static _ => { };
}
