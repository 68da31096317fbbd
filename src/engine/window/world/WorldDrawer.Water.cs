using System.Numerics;

namespace Engine;

/// Puddles. They come when all that is solid has been drawn, and mirror the picture before this one: nobody sees that, and nothing has to wait.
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
        if (to.SeenBefore == null) CopySolid(view, to);
        BlendOver();
        programs.Water.Use();
        programs.Water.Set("viewProjection", view.Clip);
        programs.Water.Set("clipBefore", to.SeenBefore!.Value.Clip);
        programs.Water.Set("eye", view.Eye);
        programs.Water.SetTexture("scene", 0, to.Before.Color);
        programs.Water.SetTexture("sky", 1, skyPicture!.Color);
    }

    /// The first puddle, and those after a cut, mirror this picture as far as it has come.
    void CopySolid(in CameraView view, CameraTargets to)
    {
        to.Before.Begin();
        programs.Copy.Use();
        programs.Copy.SetTexture("scene", 0, to.Scene.Color);
        CoverAll(programs.Copy);
        to.Scene.Begin();
        to.SeenBefore = view;
    }
}
