using System;
using System.Numerics;

namespace Art;

/// The boss: a walker 4.2 m high, with joints at hips, knees and ankles, a gun whose barrels turn, and a claw.
public sealed class Mech : Puppet
{
    static readonly Matrix4x4[] atRest = AtRest();
    static readonly Color burnt = Color.Hex(0x2A2A2E), cold = new(.6f, .95f, 1.5f);

    public override Skeleton Skeleton => MechShape.Skeleton;

    /// 0 as new to 1 burnt out; a clip sets it.
    public float Soot
    {
        set
        {
            if (Material is var paint && paint == null) return;
            paint.Color = Color.Mix(Color.White, burnt, value);
            if (value == 0) return;
            paint.SetColor("_SideColor", default);      // a wreck is nobody's
            paint.SetColor("_RimColor", cold);          // and its edge keeps it apart from the night
        }
    }

    protected override MeshStore.Entry Order(Detail detail) => MeshStore.Order((nameof(Mech), detail), () =>
    {
        var builder = Shapes.Limits("", detail);
        MechShape.Build(builder);
        if (detail != Detail.Shadow) LightBake.Occlude(builder, atRest, 1.1f);
        return builder;
    });

    static Matrix4x4[] AtRest()
    {
        var bones = new Matrix4x4[MechShape.Skeleton.Count];
        Array.Fill(bones, Matrix4x4.Identity);
        return bones;
    }

    static readonly Material body = Lit();

    /// His edges shine in his own red: any other light would lie on all of his flat top, and turn it pink.
    static Material Lit()
    {
        var material = Material.Common(Shader.Character, "Mech");
        material.SetColor("_RimColor", new(.36f, .18f, .15f));
        return material;
    }

    protected override Material? Usual => body;
}
