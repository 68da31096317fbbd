using System;

namespace Engine;

/// The names of the 32 layers that objects lie on.
public static class Layers
{
    static readonly string[] names = ["Default", "Character", "CharacterHitBox", "Projectile", "DemolitionBomb", "LevelObject", "Floor", "UI"];

    /// The number of a layer, -1 for an unknown name.
    public static int Number(string name) => Array.IndexOf(names, name);

    public static string Name(int layer) => (uint)layer < names.Length ? names[layer] : "";

    /// The bits of the named layers together.
    public static int Mask(params ReadOnlySpan<string> layers)
    {
        int mask = 0;
        foreach (var layer in layers) if (Number(layer) is >= 0 and var n) mask |= 1 << n;
        return mask;
    }
}
