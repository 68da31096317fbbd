using System.Collections.Generic;

namespace Engine;

/// Shows something at its object's place, drawn with one or more materials.
public abstract class Renderer : Component
{
    /// Off: not to be seen, but everything goes on as if it were.
    [Stored("visible")] public bool Visible = true;

    /// Whether the sun throws its shadow.
    [Stored("castsShadow")] public bool CastsShadow = true;

    /// Whether it is only looked at and fills the picture: its edges are smooth, and lamps of its own light it.
    public bool OnStage { get; set; }

    /// Where scenery hides it, its shape is laid over that in this colour, as thickly as the opacity says.
    public Color Silhouette { get; set; }

    /// Whether it makes way for whoever shines through: its own line is faint, and his is seen on it.
    public bool Yields { get; set; }

    /// From this height on the line in its side's colour is also seen on what yields before it; usually nowhere.
    public float ShinesFrom { get; set; } = float.PositiveInfinity;

    /// Below 1 one sees through a solid thing. Its shadow stays, and so does its own material: a faint copy is drawn.
    public float Opacity { get; set; } = 1;

    /// Whether one sees through it in its camera's openings.
    public bool Opens { get; set; }

    internal bool StopsLight => SharedMaterialAt(0) is var own && (own == null || own.Shader!.Blending == Blending.Solid);

    /// Drawn with these, the first one first.
    [Stored] List<Material> materials = [];
    readonly List<bool> own = [];
    Bounds? fixedBounds;
    Material? faint;

    /// The box around what it shows, in the world. Setting one replaces the true one; none gives that back.
    public Bounds Bounds => fixedBounds ?? OwnBounds;
    public void SetBounds(Bounds? bounds) => fixedBounds = bounds;

    protected abstract Bounds OwnBounds { get; }

    /// What it is drawn with while nobody has given it a material.
    protected virtual Material? Usual => null;

    /// Whether nobody has given it a material.
    internal bool Plain => materials.Count == 0;

    /// The first material, for this renderer alone: the first access makes a copy. A change shows here only.
    public Material? Material { get => OwnMaterial(0); set => SetMaterial(0, value); }

    /// The first material as it is drawn. A change shows on everything that has the same one.
    public Material? SharedMaterial { get => Faded(SharedMaterialAt(0)); set => SetMaterial(0, value); }

    Material? Faded(Material? material)
    {
        if (Opacity >= 1 || material == null || !IsSolid(material.Shader!)) return material;
        if (faint == null) faint = new(Shader.Veil);
        faint.TakeValues(material);
        faint.SetFloat("_TransVal", Opacity);
        return faint;

        static bool IsSolid(Shader shader) => shader.Blending == Blending.Solid && shader.Look != Look.Flat;
    }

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
        if (faint != null) faint.DestroyNow();
    }
}
