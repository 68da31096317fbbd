using System.Numerics;

namespace Game;

// Leads over the ground from whoever strikes to where his blow falls: a template one metre long, stretched to the way between them.
public sealed class Furrow : Component
{
    [Stored] public SceneObject track;

    public void Begin(Vector3 striker)
    {
        var blow = Object.Position;
        var way = (blow - striker) with { Y = 0 };
        if (way == Vector3.Zero) return;
        track.Place(blow - way / 2, Rotations.Look(way));
        track.LocalScale = new(1, 1, way.Length());
        track.Active = true;
    }
}
