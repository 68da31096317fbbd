using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Shows something at its object's place, drawn with one or more materials.
public abstract class Renderer : Component
{
    /// Off: not to be seen, but everything goes on as if it were.
    [Stored("visible")] public bool Visible = true;

    /// Whether the sun throws its shadow.
    [Stored("castsShadow")] public bool CastsShadow = true;

    /// Where scenery hides it, its shape is laid over that in this colour, as thickly as the opacity says.
    public Color Silhouette { get; set; }

    /// Drawn with these, the first one first.
    [Stored] List<Material> materials = [];
    readonly List<bool> own = [];
    Bounds? fixedBounds;

    /// The box around what it shows, in the world. Setting one replaces the true one; none gives that back.
    public Bounds Bounds => fixedBounds ?? OwnBounds;
    public void SetBounds(Bounds? bounds) => fixedBounds = bounds;

    protected abstract Bounds OwnBounds { get; }

    /// What it is drawn with while nobody has given it a material.
    protected virtual Material? Usual => null;

    /// Whether nobody has given it a material.
    internal bool Plain => materials.Count == 0;

    public int MaterialCount => Plain && Usual != null ? 1 : materials.Count;

    /// The first material, for this renderer alone: the first access makes a copy. A change shows here only.
    public Material? Material { get => OwnMaterial(0); set => SetMaterial(0, value); }

    /// The first material as it is. A change shows on everything that has the same one.
    public Material? SharedMaterial { get => SharedMaterialAt(0); set => SetMaterial(0, value); }

    /// As SharedMaterial, for any of them.
    public Material? SharedMaterialAt(int index) =>
        Plain && index == 0 ? Usual : index < materials.Count && materials[index] != null ? materials[index] : null;

    /// As Material, for any of them.
    public Material? OwnMaterial(int index)
    {
        var shared = SharedMaterialAt(index);
        if (shared == null) return null;
        if (index < own.Count && own[index]) return shared;
        SetMaterial(index, shared.Copy());
        own[index] = true;
        return materials[index];
    }

    public void SetMaterial(int index, Material? material)
    {
        while (materials.Count <= index) materials.Add(null!);
        while (own.Count <= index) own.Add(false);
        if (own[index] && materials[index] != material) { materials[index].Destroy(); own[index] = false; }
        materials[index] = material!;
    }

    /// The panel that it lies on: effects are then drawn with that panel's widgets instead of by the cameras.
    internal Panel? panel;

    protected override void Activated()
    {
        Drawables.Renderers.Add(this);
        panel = Object.InParents<Panel>();
    }

    protected override void TreeChanged() => panel = Object.InParents<Panel>();
    protected override void Deactivated() => Drawables.Renderers.Remove(this);

    protected override void Destroyed()
    {
        for (int i = 0; i < own.Count; i++) if (own[i]) materials[i].DestroyNow();
    }
}
