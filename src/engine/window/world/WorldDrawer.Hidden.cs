using System;

namespace Engine;

/// Most men of a fight stand behind something: these are not drawn, nor is what they wear and hold.
sealed partial class WorldDrawer
{
    void FindHidden()
    {
        for (int i = 0; i < bodyCount; i++)
        {
            ref var body = ref bodies[i];
            if (body.Of is not Puppet) continue;
            body.Hidden = IsHidden(body.Bounds);
            if (!body.Hidden) continue;
            // His shadow ends on the ground, or on a wall before that.
            var thrown = day.ToSun with { Y = 0 } * (-body.Bounds.Size.Y / MathF.Max(day.ToSun.Y, LowSun));
            body.ShadowHidden = IsHidden(new Bounds(body.Bounds.Min + thrown, body.Bounds.Max + thrown).Join(body.Bounds));
        }
        for (int i = 0; i < bodyCount; i++)
        {
            ref var body = ref bodies[i];
            if (body.Of is Puppet || body.Of.Object.InParents<Puppet>() is var figure && figure == null) continue;
            (body.Hidden, body.ShadowHidden) = Found(figure);
            body.ShadowHidden |= IsLostFromAfar(body.Bounds);
        }

        (bool, bool) Found(Puppet figure)
        {
            foreach (ref readonly var body in Bodies)
                if (body.Of == figure) return (body.Hidden, body.ShadowHidden);
            return default;
        }
    }

    /// The shadow of something small that somebody wears or holds is soon one with his own.
    bool IsLostFromAfar(in Bounds box)
    {
        const float Sizes = 7;
        foreach (var camera in cameras)
            if (!camera.Orthographic && box.Distance(camera.Aimed.Eye) < box.Size.Length() * Sizes * camera.Aimed.Zoom) return false;
        return true;
    }

    bool IsHidden(in Bounds box)
    {
        foreach (var camera in cameras)
        {
            ref readonly var view = ref camera.Aimed;
            // While something is left out for a camera, it sees who is behind that.
            bool hides = look != null && (!view.LeavesOutCut || leftOut.Count == 0);
            if (!camera.Orthographic && view.Sees(box) && !(hides && look!.Hides(box, view.Eye))) return false;
        }
        return true;
    }
}
