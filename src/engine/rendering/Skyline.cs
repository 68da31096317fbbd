using System;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// Mountains far beyond a level. They are painted into its sky, so that to look at them costs nothing. The first active one counts.
public sealed class Skyline : Component
{
    /// One row of mountains. The next stands behind it, or before it.
    [Stored]
    public sealed class Chain
    {
        /// Metres to its summits, half the width of a mountain's foot, and the highest summit.
        [Stored("away")] public float Away;
        [Stored("half")] public float Half;
        [Stored("high")] public float High;
        [Stored("count")] public int Count;
    }

    [Stored("chains")] public Chain[] Chains = [];

    /// Where each begins and ends: degrees from north by east.
    [Stored("from")] public float From;
    [Stored("to")] public float To = 360;
    [Stored("seed")] public int Seed;

    [Stored("rock")] public Color Rock = Color.Hex(0x5C6468);
    [Stored("snow")] public Color Snow = Color.Hex(0xE0E4E8);
    [Stored("wood")] public Color Wood = Color.Hex(0x2C4438);

    /// Metres up to which firs grow, and from where on snow lies on half of it.
    [Stored("woodTo")] public float WoodTo = -99;
    [Stored("snowFrom")] public float SnowFrom;

    Task<byte[]>? work;

    /// What Mountains paints for a sun there; none before that is done.
    internal byte[]? Picture => work is { IsCompletedSuccessfully: true } ? work.Result : null;

    internal void Begin(Vector3 toSun) => work ??= Task.Run(() => Mountains.Paint(this, toSun));

    internal void Finish() => work?.Wait();

    protected override void Activated() => Drawables.Skylines.Add(this);
    protected override void Deactivated() => Drawables.Skylines.Remove(this);
}
