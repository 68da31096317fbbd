using System.Globalization;

namespace Game;

// A clan's emblem: two shapes, one on the other, each in a colour. Travels as "4_7_2_14".
public sealed class ClanMarkInfo
{
    public readonly byte[] values = new byte[(int)eClanMarkType.Count];

    public byte this[eClanMarkType type] { get => values[(int)type]; set => values[(int)type] = value; }
    public byte GetValue(eClanMarkType type) => this[type];
    public void SetValue(eClanMarkType type, byte value) => this[type] = value;

    public void Init() => Array.Clear(values);

    public void Random()
    {
        for (int i = 0; i < values.Length; i++) values[i] = (byte)Chance.Game.Range(0, ClanUtil.GetMaxSampleCount((eClanMarkType)i));
    }

    public void CopyFrom(ClanMarkInfo? src) => src?.values.CopyTo(values, 0);

    public string ConvertToString() => string.Join('_', values);

    // A part that is no byte leaves the one before it stand.
    public void ConvertToValue(string? s)
    {
        string[] parts = (s ?? "").Split('_');
        for (int i = 0; i < parts.Length && i < values.Length; i++)
            if (byte.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out byte value)) values[i] = value;
    }
}
