using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// A whole soldier for the interface, with his weapon, in the last moment of a clip: "Figure/Scout/Heron/WinUp". A fourth word says from
/// how many degrees beside his front he is seen.
static class SoldierPicture
{
    /// What every picture shows, in metres: so all are of one scale, and their feet stand on its lower edge.
    static readonly Vector2 frame = new(1.9f, 2.75f);

    const float Beside = 19, Above = .06f;

    public static SpriteArt? Sprite(string name, string own)
    {
        if (own.Split('/') is not [var skin, var weapon, var clip, .. var turned]) return null;
        float bearing = turned is [var degrees] ? float.Parse(degrees, CultureInfo.InvariantCulture) : Beside;
        var (sin, cos) = MathF.SinCos(bearing * MathF.PI / 180);
        Vector3 eye = new(-sin, Above, cos), right = new(-cos, 0, -sin);
        var motion = Assets.Get<Clip>("Animator/Soldier/" + clip);
        if (motion == null) return null;
        var outfit = Wardrobe.Find(skin);
        // Made anew for each size: nobody needs the model again, and it is large.
        return new(name, SpriteFit.Whole, frame * 200, (width, height, scale) =>
            new ModelPicture(_ => Build(outfit, Armoury.Find(weapon), motion, right), eye, right, .85f, smallUpTo: 0, lamp: new(-.6f, .5f, .62f))
                .Sprite(name, frame.X, frame.Y).Paint(width, height, scale));
    }

    static MeshBuilder Build(Outfit outfit, WeaponKind? weapon, Clip motion, Vector3 right)
    {
        var mesh = SoldierShape.Build(outfit, onStage: true);
        var turns = new Quaternion[Rig.Count];
        var bones = new Matrix4x4[Rig.Parts];
        for (int i = 0; i < Rig.Count; i++) turns[i] = motion.LastTurnOf(Rig.Names[i]);
        Rig.Skin(turns, motion.LastPlaceOf(Rig.Names[0]), bones);
        Bend(mesh.Vertices, bones);
        if (weapon != null)
            using (mesh.Place(Rig.Held(right: true) * Matrix4x4.CreateTranslation(Rig.Rest[(int)Bone.HandR]) * bones[(int)Bone.HandR]))
                WeaponShape.Build(mesh, weapon.Figure, WeaponLook.Staged, named: false);
        // The frame's corners, last: a weapon leaves no vertex that no triangle uses.
        foreach (int side in (int[])[-1, 1])
            mesh.Vertices.Add(new() { Position = right * side * frame.X / 2 + new Vector3(0, side > 0 ? frame.Y : 0, 0), Normal = Vector3.UnitY });
        return mesh;
    }

    static void Bend(List<Vertex> vertices, Matrix4x4[] bones)
    {
        foreach (ref var v in CollectionsMarshal.AsSpan(vertices))
        {
            var bone = Matrix4x4.Lerp(bones[v.Skin & 255], bones[v.Skin >> 8 & 255], (v.Skin >> 16 & 255) / 255f);
            (v.Position, v.Normal) = (Vector3.Transform(v.Position, bone), Vector3.Normalize(Vector3.TransformNormal(v.Normal, bone)));
        }
    }
}
