/*
 * Holds the character skins by name and one shared material for each. The built-in outfits are
 * public static fields, which Named collects by reflection into a dictionary under their field
 * names; Add puts further ones into the same dictionary, and Find and Names read from it.
 * MaterialOf makes a skin's material when it is first asked for and keeps it for later calls.
 * Static fields are set from top to bottom, so the order of the declarations matters.
 */
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// The wardrobe. Team mates wear blue-grey and cyan, enemies dark brown and red; the shape of the head tells who is who.
public static class Wardrobe
{
    /// <summary>
    /// Must stand above the outfits: Raider and Brute take these values while the class is being
    /// set up.
    /// </summary>
    static readonly Paint redLens = new(0xFF5A32, 1, Glow: .7f), theirs = new(Palette.Theirs, .3f);
    static readonly Color theirRim = new(3.4f, 1.1f, .8f);

    public static readonly Outfit
        Ranger = new(),
        Sergeant = new() { Head = Headgear.Cap, Sleeves = false, Pack = false, Cloth = new(0x6E7358, .06f, Grain.Cloth, .7f), Trousers = new(0x4A4F45, .06f, Grain.Cloth, .7f), Accent = new(0x2F86B8, .2f) },
        Vanguard = new()
        {
            Head = Headgear.Visor, HeavyArmour = true, Pack = false, Cloth = new(0x39434E, .06f, Grain.Cloth, .6f), Trousers = new(0x333A44, .06f, Grain.Cloth, .6f), Vest = new(0x262C34, .12f, Grain.Cloth, .5f),
            Armour = new(0xD8DCDC, .45f, Grain.Scratches, .45f), Leather = new(0x2A2D33, .3f), Accent = new(0xF08A24, .35f), Lens = new(0xFFB040, 1, Glow: .5f),
        },
        Nomad = new()
        {
            Head = Headgear.Hood, Scarf = true, Cloth = new(0xB08C5C, .05f, Grain.Cloth, .9f), Trousers = new(0x7A654A, .05f, Grain.Cloth, .8f), Vest = new(0x5A4A36, .1f, Grain.Cloth, .7f),
            Armour = new(0x8A7A60, .3f, Grain.Scratches, .8f), Accent = new(0x2E8A84, .1f), Lens = new(0x66F0C8, 1, Glow: .4f),
        },
        Raider = new()
        {
            Head = Headgear.Hood, Pack = false, Cloth = new(0xA04A34, .06f, Grain.Cloth, .8f), Trousers = new(0x5A4A3E, .06f, Grain.Cloth, .7f), Vest = new(0x2A2524, .12f, Grain.Cloth, .5f),
            Armour = new(0x5C5048, .35f, Grain.Scratches, .7f), Leather = new(0x2C2522, .3f), Accent = theirs, Lens = redLens, Rim = theirRim,
        },
        Brute = new()
        {
            Head = Headgear.Visor, Pack = false, HeavyArmour = true, Cloth = new(0x4E4440, .06f, Grain.Cloth, .7f), Trousers = new(0x463C38, .06f, Grain.Cloth, .7f), Vest = new(0x231F1F, .12f, Grain.Cloth, .5f),
            Armour = new(0xB04A30, .4f, Grain.Scratches, .8f), Leather = new(0x2C2522, .3f), Accent = theirs, Lens = redLens, Rim = theirRim,
        };

    /// <summary>
    /// Has to come after the outfits, since Named reads their values at this moment.
    /// </summary>
    static readonly Dictionary<string, Outfit> named = Named();

    static Dictionary<string, Outfit> Named()
    {
        var all = new Dictionary<string, Outfit>();
        // The type test drops public fields that hold no Outfit. A new public outfit is found
        // under its field name, as "Nomad" is, without being listed anywhere else.
        foreach (var field in typeof(Wardrobe).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is Outfit outfit) all[field.Name] = outfit;
        return all;
    }

    /// The skin of that name, or none.
    public static Outfit? Find(string name) => named.GetValueOrDefault(name);

    static readonly Dictionary<Outfit, Material> materials = [];
    /// <summary>
    /// Binds to the dictionary made just above, so it must stay below it. The value is not read
    /// here; what counts is that the call runs.
    /// </summary>
    static readonly bool reset = Statics.OnReset(materials.Clear);

    /// The material that all bodies in a skin share.
    public static Material MaterialOf(Outfit outfit)
    {
        // An entry that compares equal to null counts as missing and is replaced below.
        if (materials.TryGetValue(outfit, out var material) && material != null) return material!;
        material = new(Shader.Character, "Body");
        material.SetColor("_RimColor", outfit.Rim);
        return materials[outfit] = material;
    }

    /// Adds a skin of a game's own.
    public static void Add(string name, Outfit outfit) => named[name] = outfit;

    /// <summary>
    /// A live view of the keys: adding a new name while looping over it makes the loop throw.
    /// </summary>
    public static IEnumerable<string> Names => named.Keys;
}
