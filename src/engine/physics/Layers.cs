using System;

namespace Engine;

/// The names of the 32 layers that objects lie on, and which of them meet.
public static class Layers
{
    static readonly string[] names =
        ["Default", "Character", "CharacterHitBox", "Projectile", "DemolitionBomb", "LevelObject", "Floor", "UI", "Map", "Guide"];
    static readonly int[] solid = new int[32], sensed = new int[32];

    static Layers()
    {
        int ground = Mask("Floor", "LevelObject"), people = Mask("Character", "CharacterHitBox");
        Meet("Projectile", ground | people);   // grenades
        Meet("Default", ground);   // ejected shells, the limbs of a rag doll
        sensed[Number("Default")] = people;   // attack boxes, volumes, item boxes
        sensed[Number("Projectile")] = ground | people;   // falling bombs
    }

    static void Meet(string name, int others)
    {
        int layer = Number(name);
        solid[layer] |= others;
        for (int i = 0; i < 32; i++) if ((others >> i & 1) != 0) solid[i] |= 1 << layer;
    }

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

    /// The layers whose bodies bump into those on this one.
    internal static int SolidFor(int layer) => solid[layer & 31];

    /// The layers whose colliders a trigger on this one notices.
    internal static int SensedBy(int layer) => sensed[layer & 31];
}
