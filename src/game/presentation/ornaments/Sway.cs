using System.Numerics;

namespace Game;

// Rocks to and fro about the way it stood at first: a load on its hook, the horizon of a ship.
public sealed class Sway : Component
{
    [Stored] public Vector3 degrees;
    [Stored] public float seconds = 8;      // there and back
    Vector3 rest;

    protected override void Created() => rest = Object.LocalEuler;

    protected override void Tick() => Object.LocalEuler = rest + degrees * MathF.Sin(Clock.Now / seconds * MathF.Tau);
}
