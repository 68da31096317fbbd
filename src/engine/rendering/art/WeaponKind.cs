using System.Numerics;

namespace Engine;

/// A weapon's model and how it is held: places in metres from the web of the right hand, z towards the muzzle.
/// <param name="Support">Where the left hand holds it: see Rig.Support.</param>
public sealed record WeaponKind(string Name, Vector3 Butt, Vector3 Muzzle, Vector3 Support, Figure Figure);
