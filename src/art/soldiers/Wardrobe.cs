using System.Collections.Generic;

namespace Art;

/// Soldiers' skins by name, from the ".skin" files of all bundles. The common ones lie in the folder "Skins".
public static class Wardrobe
{
    static readonly Outfit plain = new();
    static readonly Dictionary<Outfit, Material> materials = [];
    static readonly bool reset = Statics.OnReset(materials.Clear);

    /// The skin of that name; an unknown one is the plain one.
    public static Outfit Find(string name) => Assets.Get<Outfit>("Skins/" + name) ?? Assets.Get<Outfit>(name) ?? plain;

    /// The material that all bodies in a skin share.
    public static Material MaterialOf(Outfit outfit)
    {
        if (materials.TryGetValue(outfit, out var material) && material != null) return material;
        material = new(Shader.Character, "Body");
        material.SetColor("_RimColor", outfit.Rim);
        return materials[outfit] = material;
    }
}
