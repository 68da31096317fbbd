using System;
using System.Numerics;

namespace Engine;

/// Somebody whom a camera follows from behind.
/// <param name="Eyes">Where they are while he stands upright.</param>
/// <param name="Held">Whatever reaches in here is what he stands at, and stays unless it hides him from the lens.</param>
public readonly record struct Followed(Vector3 Eyes, Bounds Held)
{
    const float Belt = .9f;         // metres below his eyes: what is lower lies at his feet
    const float Girth = .2f;        // metres from his spine: so near before him nothing can stand
    const float Stride = .8f;       // the same for what hides him: nobody else can hide there
    const float Aside = .25f;       // metres that a thing may reach ahead of him, for each metre that it is beside him

    static readonly float[] heights = [-1.3f, -.9f, -.4f];      // metres from his eyes: shins, hips, chest

    /// Whether a thing is behind him or beside him. To the lens it is a foreground, and it hides nobody from his own eyes.
    internal bool HasBehind(in Bounds thing, Vector3 view) => !Held.Meets(thing) && IsBehind(thing, view, Girth);

    /// Whether a thing of these parts stands between him and the lens, also if it is his cover.
    /// One that is gone stays away until he is well clear of it.
    internal bool IsHiddenBy(in Bounds thing, ReadOnlySpan<Bounds> parts, bool isGone, in CameraView lens)
    {
        const float Half = .2f, Clear = .12f;       // metres: of his width
        float more = isGone ? Clear : 0;
        if (!IsBehind(thing, lens.Forward, Stride + more)) return false;
        var right = Vectors.Normalise(new Vector3(lens.Forward.Z, 0, -lens.Forward.X)) * (Half + more);
        foreach (float height in heights)
        {
            var at = Eyes + Vector3.UnitY * (height - more) - lens.Eye;
            if (lens.IsBarred(parts, at - right) || lens.IsBarred(parts, at + right)) return true;
        }
        return false;
    }

    bool IsBehind(in Bounds thing, Vector3 view, float most)
    {
        if (thing.Max.Y < Eyes.Y - Belt) return false;
        Vector3 ahead = Vectors.Normalise(view with { Y = 0 }), right = new(ahead.Z, 0, -ahead.X);
        return EndsBefore(thing, ahead, most) || EndsBefore(thing, ahead + right * Aside, most) || EndsBefore(thing, ahead - right * Aside, most);
    }

    /// The plane before his chest that looks that way.
    bool EndsBefore(in Bounds thing, Vector3 way, float most)
    {
        var farthest = new Vector3(way.X > 0 ? thing.Max.X : thing.Min.X, Eyes.Y, way.Z > 0 ? thing.Max.Z : thing.Min.Z);
        return Vector3.Dot(farthest - Eyes, way) < most;
    }
}
