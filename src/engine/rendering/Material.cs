using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A shader with values for its properties. Many renderers may share one.
public sealed class Material : EngineObject
{
    readonly Dictionary<string, Vector4> values = [];
    readonly Dictionary<string, TextureValue> textures = [];
    Shader shader;
    int? renderQueue;

    public Material(Shader shader, string name = "") => (this.shader, Name) = (shader, name);

    /// One that all renderers of a kind share. What is changed on it lasts until everything is put back.
    public static Material Common(Shader shader, string name)
    {
        var made = new Material(shader, name);
        Statics.OnReset(() =>
        {
            made.values.Clear();
            made.textures.Clear();
            (made.shader, made.renderQueue) = (shader, null);
        });
        return made;
    }

    /// Another material with the same shader and values.
    public Material Copy()
    {
        var copy = new Material(shader, Name) { renderQueue = renderQueue };
        copy.TakeValues(this);
        return copy;
    }

    internal void TakeValues(Material other)
    {
        foreach (var (name, value) in other.values) values[name] = value;
        foreach (var (name, value) in other.textures) textures[name] = value;
    }

    /// Swapping it keeps all values. None leaves the shader that is there.
    public Shader? Shader { get => shader; set { if (value != null) shader = value; } }

    /// Swaps the shader by name; an unknown name changes nothing.
    public void SetShader(string name) => Shader = Shader.Find(name);

    /// Higher ones are drawn later.
    public int RenderQueue { get => renderQueue ?? shader.RenderQueue; set => renderQueue = value; }

    /// Whether the shader knows the property. Asking for or setting another does nothing.
    public bool Has(string property) => shader.Has(property);

    public float GetFloat(string property) => Get(property).X;
    public void SetFloat(string property, float value) => Set(property, new(value, 0, 0, 0));

    public Color GetColor(string property) => Get(property) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public void SetColor(string property, Color value) => Set(property, new(value.R, value.G, value.B, value.A));

    /// The main colour.
    public Color Color { get => GetColor("_Color"); set => SetColor("_Color", value); }

    public Texture? GetTexture(string property) => Place(property).Texture is var t && t != null ? t : null;
    public void SetTexture(string property, Texture? value) => Put(property, Place(property) with { Texture = value });

    /// By how much the texture is moved over the surface, in its own widths.
    public Vector2 GetOffset(string property) => Place(property).Offset;
    public void SetOffset(string property, Vector2 value) => Put(property, Place(property) with { Offset = value });

    /// How often the texture repeats.
    public Vector2 GetTiling(string property) => Place(property).Tiling;
    public void SetTiling(string property, Vector2 value) => Put(property, Place(property) with { Tiling = value });

    /// The main texture.
    public Texture? Texture { get => GetTexture("_MainTex"); set => SetTexture("_MainTex", value); }

    /// How much a body hides of what is behind it.
    internal float Opacity => shader.Blending == Blending.Solid ? 1 : GetFloat("_TransVal") * Color.A;

    internal Vector4 Get(string property) =>
        shader.Defaults.TryGetValue(property, out var usual) ? values.GetValueOrDefault(property, usual) : default;

    internal void Set(string property, Vector4 value) { if (shader.Defaults.ContainsKey(property)) values[property] = value; }

    TextureValue Place(string property) =>
        textures.TryGetValue(property, out var value) && shader.Textures.Contains(property) ? value : new(null, default, Vector2.One);

    void Put(string property, TextureValue value) { if (shader.Textures.Contains(property)) textures[property] = value; }

    readonly record struct TextureValue(Texture? Texture, Vector2 Offset, Vector2 Tiling);
}
