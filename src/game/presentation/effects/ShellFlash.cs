using System.Numerics;

namespace Game;

// A shell of light around a body, which flashes where a hit passes through it.
public sealed class ShellFlash : Component
{
    [Stored] public float radius = 1, height = 1;
    [Stored] public Particles flash;

    public void Strike(Vector3 hit, Vector3 towardsShooter)
    {
        var middle = Object.Position + Vector3.UnitY * height;
        var way = towardsShooter.LengthSquared() > .1f ? towardsShooter : hit - middle;
        flash.Object.Position = middle + Vectors.Normalise(way) * radius;
        flash.Restart();
    }
}
