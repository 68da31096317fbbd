using System.Numerics;

namespace Engine;

/// Somebody whom a camera follows from behind.
/// <param name="Eyes">Where they are while he stands upright.</param>
/// <param name="Held">Whatever reaches in here is what he stands at, and stays; with his back to it he is seen through it.</param>
public readonly record struct Followed(Vector3 Eyes, Bounds Held)
{
    const float Belt = .9f;         // metres below his eyes: what is lower lies at his feet
    const float Girth = .2f;        // metres from his spine: so near before him nothing can stand
    const float Aside = .25f;       // metres that a thing may reach ahead of him, for each metre that it is beside him

    /// Whether a thing is behind him or beside him. To the lens it is a foreground, and it hides nobody from his own eyes.
    internal bool HasBehind(in Bounds thing, Vector3 view) => !Held.Meets(thing) && IsBehind(thing, view);

    /// Whether he stands at a thing with his back to it.
    internal bool HasInHisBack(in Bounds thing, Vector3 view) => Held.Meets(thing) && IsBehind(thing, view);

    bool IsBehind(in Bounds thing, Vector3 view)
    {
        if (thing.Max.Y < Eyes.Y - Belt) return false;
        Vector3 ahead = Vectors.Normalise(view with { Y = 0 }), right = new(ahead.Z, 0, -ahead.X);
        return EndsBefore(thing, ahead) || EndsBefore(thing, ahead + right * Aside) || EndsBefore(thing, ahead - right * Aside);
    }

    /// The plane before his chest that looks that way.
    bool EndsBefore(in Bounds thing, Vector3 way)
    {
        var farthest = new Vector3(way.X > 0 ? thing.Max.X : thing.Min.X, Eyes.Y, way.Z > 0 ? thing.Max.Z : thing.Min.Z);
        return Vector3.Dot(farthest - Eyes, way) < Girth;
    }
}
