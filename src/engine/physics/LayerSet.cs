using System;

namespace Engine;

/// Some of the layers together. Templates name them: "Floor, LevelObject", "all" or "none". Code may use it as the bits of a mask.
public readonly record struct LayerSet(int Bits)
{
    public static implicit operator int(LayerSet set) => set.Bits;
    public static implicit operator LayerSet(int bits) => new(bits);

    public bool Has(int layer) => (Bits >> layer & 1) != 0;

    /// Null when a name is unknown.
    public static LayerSet? Parse(string text)
    {
        if (text is "all" or "none") return text == "all" ? -1 : 0;
        int bits = 0;
        foreach (var name in text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries))
        {
            if (Layers.Number(name) is not (>= 0 and var layer)) return null;
            bits |= 1 << layer;
        }
        return bits == 0 ? null : bits;
    }
}
