using System.Numerics;
using Raylib_cs;

namespace Engine;

/// Puddles. They come when all that is solid has been drawn, and shine with the picture before this one: nobody sees that, and nothing has to wait.
sealed partial class WorldDrawer
{
    void DrawWater(SceneryLook scenery, in CameraView view, CameraTargets to)
    {
        bool begun = false;
        foreach (var block in scenery.Water)
        {
            if (!view.Sees(block.Bounds)) continue;
            if (!begun) BeginWater(view, to);
            begun = true;
            foreach (var mesh in block.Near) DrawSeen(mesh.Mesh, Matrix4x4.Identity, view);
        }
        if (begun) BlendNot();
    }

    void BeginWater(in CameraView view, CameraTargets to)
    {
        if (to.Sheen == null)       // the first picture, and one after a cut, shine with themselves, as far as they have come
        {
            TakeSheen(to, view);
            to.Scene.Begin();
        }
        BlendOver();
        programs.Water.Use();
        programs.Water.Set("viewProjection", view.Clip);
        programs.Water.Set("clipBefore", to.Sheen!.Value.Clip);
        programs.Water.Set("eye", view.Eye);
        programs.Water.SetTexture("scene", 0, to.GlowB.Color);
        programs.Water.SetTexture("sky", 1, skyPicture!.Color);
    }

    /// While the last picture is still there.
    void PrepareWater(Camera camera, CameraTargets to, in CameraView last)
    {
        if (SceneryFor(camera) is not { } scenery) return;
        foreach (var block in scenery.Water)
        {
            if (!camera.Aimed.Sees(block.Bounds)) continue;
            TakeSheen(to, last);
            return;
        }
    }

    /// Small and blurred, where the picture's glow will be in the end.
    void TakeSheen(CameraTargets to, in CameraView seen)
    {
        Rlgl.DisableDepthTest();
        Blur(to.Scene, to.GlowA);
        Blur(to.GlowA, to.GlowB);
        Rlgl.EnableDepthTest();
        to.Sheen = seen;
    }
}
