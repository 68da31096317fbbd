/*
 * Collects the moving things once a frame and draws them for each camera. Gather fills the head of
 * the bodies array with pose, bounds, light and material; DrawBodies then walks it per view, skips
 * what the camera's layers or view leave out, and asks MeshFor for a mesh that suits the distance.
 * Gather has to run after PrepareSun, and before the shadows and bodies are drawn.
 */
using System;
using System.Numerics;

namespace Engine;

/// Everything that moves: soldiers with their bones, weapons and props with one.
sealed partial class WorldDrawer
{
    struct Body
    {
        public Renderer Of;
        public Matrix4x4[] Pose;
        public Mesh? Outline;           // a coarse copy: enough for a shadow
        public Bounds Bounds;
        public Vector3 Above, Below;    // the light around it
        public Material? Material;
        public bool CastsShadow;
        public int Layer;
    }

    Body[] bodies = new Body[32];
    /// <summary>
    /// Only entries below this count belong to the current frame; those above are leftovers, as the
    /// array is reused and not cleared.
    /// </summary>
    int bodyCount;

    /// Poses everything that moves, once for all cameras.
    void Gather()
    {
        bodyCount = 0;
        foreach (var renderer in Drawables.Renderers)
        {
            if (!renderer.Visible) continue;
            Matrix4x4[] pose;
            Mesh? outline;
            if (renderer is Puppet puppet) (pose, outline) = (puppet.Pose(), puppet.MeshAt(Detail.Shadow));
            else if (renderer is Model { InScenery: false, IsFlat: false } model) (pose, outline) = (model.Pose(), model.MeshAt(Detail.Shadow));
            else continue;
            if (bodyCount == bodies.Length) Array.Resize(ref bodies, bodyCount * 2);
            var bounds = renderer.Bounds;
            // Without scenery to ask, the light from above is midway between the two sky colours
            // and the light from below is the land's.
            var (above, below) = look?.Light.Around(bounds.Centre) ?? (Vector3.Lerp(day.SkyTop, day.SkyLow, .5f), day.Land);
            bodies[bodyCount++] = new()
            {
                Of = renderer, Pose = pose, Outline = outline, Bounds = bounds, Above = above, Below = below,
                Material = renderer.SharedMaterial, CastsShadow = renderer.CastsShadow, Layer = renderer.Object.Layer,
            };
        }
    }

    void DrawBodies(in CameraView view, int layers, Atmosphere? air)
    {
        var program = programs.Body;
        bool used = false;
        var rim = air == null ? Vector3.One : Daylight.Linear(air!.Rim) * air.RimStrength;
        for (int i = 0; i < bodyCount; i++)
        {
            ref var body = ref bodies[i];
            // The shift binds tighter than the mask: for Layer 3, a mask of 8 gives 8 >> 3 & 1 =
            // 1, so the body is drawn.
            if ((layers >> body.Layer & 1) == 0 || !view.Sees(body.Bounds)) continue;
            var mesh = MeshFor(body, view);
            if (mesh == null) continue;
            // The shader is set up at the first body that is really drawn, so a view without
            // bodies costs no state changes.
            if (!used) { UseLit(program, view, air); used = true; }
            Vector4 rimColour = Vector4.One, tint = Vector4.One;
            float power = 2;
            if (body.Material != null)
            {
                tint = body.Material!.Get("_Color");
                if (body.Material.Has("_RimColor")) (rimColour, power) = (body.Material.Get("_RimColor"), body.Material.GetFloat("_RimPower"));
            }
            program.Set("bones", body.Pose);
            program.Set("tint", tint);
            // The fourth component carries the rim's power, 2 unless the material has a rim colour
            // of its own.
            program.Set("rim", new Vector4(rim * new Vector3(rimColour.X, rimColour.Y, rimColour.Z), power));
            program.Set("above", body.Above);
            program.Set("below", body.Below);
            GpuMesh.Draw(mesh!);
        }
    }

    /// The finest version that is worth its triangles at this distance; a coarser one while that is being built.
    static Mesh? MeshFor(in Body body, in CameraView view)
    {
        // Half the picture's height in metres, where the body is, against the body's own height.
        float half = Vector3.Distance(body.Bounds.Centre, view.Eye) / MathF.Max(view.Zoom, 1e-3f) / MathF.Max(1.9f, body.Bounds.Size.Y);
        // The cast holds because Gather admits only Puppet and Model.
        var finest = body.Of is Puppet puppet ? puppet.Finest : ((Model)body.Of).Finest;
        // At zoom 1 and a height of 1.9 m, 3.5 m away gives 1.84 and the finest mesh, 3.6 m gives
        // 1.89 and Far. A body twice as tall stays fine up to about 7 m.
        var wanted = half < 1.85f ? finest : Detail.Far;
        for (var detail = wanted; detail <= Detail.Shadow; detail++)
        {
            var mesh = body.Of is Puppet p ? p.MeshAt(detail) : ((Model)body.Of).MeshAt(detail);
            if (mesh != null) return mesh;
        }
        // Nothing is ready yet: DrawBodies leaves the body out.
        return null;
    }
}
