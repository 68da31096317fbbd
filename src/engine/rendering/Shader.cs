using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// How a shader lays its pixels over what is there.
public enum Blending { Solid, Cover, Add }

/// A way of drawing, and the properties that materials can give it.
public sealed class Shader : EngineObject
{
    static readonly Dictionary<string, Shader> all = [];

    internal readonly Dictionary<string, Vector4> Defaults = [];
    internal readonly HashSet<string> Textures = [];

    /// What the drawing layer does with it.
    public Look Look { get; }
    public Blending Blending { get; }

    /// Materials without a queue of their own are drawn at this place: solid things at 2000, see-through ones at 3000.
    public int RenderQueue => Blending == Blending.Solid ? 2000 : 3000;

    Shader(string name, Look look, Blending blending)
    {
        (Name, Look, Blending) = (name, look, blending);
        all[name] = this;
    }

    /// The shader of that name, or none.
    public static Shader? Find(string name) => all.GetValueOrDefault(name);

    /// Adds a shader to those that materials can name. Property names begin with "_".
    public static Shader Add(string name, Look look, Blending blending = Blending.Solid) => new(name, look, blending);

    /// Declares a number, a colour or a point with its usual value.
    public Shader With(string property, float x, float y = 0, float z = 0, float w = 0)
    {
        Defaults[property] = new(x, y, z, w);
        return this;
    }

    /// Declares a texture; its offset is zero and its scale one.
    public Shader WithTexture(string property) { Textures.Add(property); return this; }

    internal bool Has(string property) => Defaults.ContainsKey(property) || Textures.Contains(property);

    static Shader Body(string name, Blending blending = Blending.Solid, float opacity = 1) => Add(name, Look.Body, blending)
        .With("_Color", 1, 1, 1, 1).With("_RimColor", 1, 1, 1, 1).With("_RimPower", 2).With("_TransVal", opacity)
        .With("_SideColor", 0).With("_Hostile", 0)      // tell whose a body is: on its livery and on the line round it
        .With("_DebuffValue", 0).With("_Flow", 0).With("_FlameValue", 0).With("_Delta", 0)
            .WithTexture("_MainTex").WithTexture("_DebuffTex").WithTexture("_AppearTex");

    static Shader Outline(string name, string color, string size, float r, float g, float b) =>
        Body(name).With(color, r, g, b, 1).With(size, .012f);

    static Shader Flat(string name, Blending blending) =>
        Add(name, Look.Flat, blending).With("_Color", 1, 1, 1, 1)
            .With("_Clear", 0)          // by how much a shell is clearer where one looks straight through it than at its outline
            .WithTexture("_MainTex").WithTexture("_Mask");

    public static readonly Shader
        Scenery = Add("Scenery", Look.Scenery).With("_Color", 1, 1, 1, 1),
        Sky = Add("Sky", Look.Flat).With("_Color", 1, 1, 1, 1),
        Character = Body("uqz/CharacterShader"),
        Veil = Body("Mobile/Alpha/Fog On Alpha Blended", Blending.Cover, .55f),
        Cloak = Body("Character/Cloak", Blending.Cover, .3f),
        Debuff = Body("Character/Debuff"),
        DebuffCloak = Body("Character/DebuffCloak", Blending.Cover, .3f),
        Appear = Body("Character/Appear"),
        Outlined = Outline("Character/Outline", "_OutlineColor", "_OutlineSize", 1, .3f, .2f),
        BodyArmour = Outline("Character/BodyArmour", "_BodyArmorColor", "_BodyArmorSize", .35f, .75f, 1),
        Masked = Flat("Unlit/Transparent Masked", Blending.Cover),
        Picture = Flat("Unlit/Picture", Blending.Cover),
        Glow = Flat("Unlit/Glow", Blending.Add);
}
