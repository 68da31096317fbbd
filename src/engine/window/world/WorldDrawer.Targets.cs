using System.Collections.Generic;

namespace Engine;

/// Where a camera's picture is drawn, and where it ends up.
sealed partial class WorldDrawer
{
    const int MostSizes = 7;

    /// By size. Those of pictures in textures are apart: else they would wipe out the last one of a camera that rests behind them.
    readonly Dictionary<(int Width, int Height, bool InTexture), CameraTargets> targets = [];
    readonly List<(Texture Texture, GpuTarget Target)> drawnTextures = [];

    /// Where a camera's picture belongs: in the window, or in its texture.
    static PixelBox Place(Camera camera)
    {
        var part = camera.Viewport;
        if (camera.Target != null)
            return new((int)(part.X * camera.Target.Width), (int)(part.Y * camera.Target.Height), camera.PixelWidth, camera.PixelHeight);
        var (x, y, width, height) = Window.Picture;
        return new(x + (int)(part.X * width), y + (int)(part.Y * height), (int)(part.Width * width), (int)(part.Height * height));
    }

    CameraTargets TargetsFor(Camera camera)
    {
        var place = Place(camera);
        int width = (int)(place.Width * Quality.PictureSize), height = (int)(place.Height * Quality.PictureSize);
        var size = (width, height, camera.Target != null);
        if (targets.TryGetValue(size, out var found)) return found;
        if (targets.Count >= MostSizes)     // the window has been resized again and again
        {
            foreach (var old in targets.Values) old.Free();
            targets.Clear();
        }
        return targets[size] = new(width, height);
    }

    /// What draws into the camera's texture; none for a camera that draws into the window.
    GpuTarget? TargetOf(Camera camera)
    {
        FreeTargetsOfDestroyedTextures();
        if (camera.Target == null) return null;
        foreach (var (texture, target) in drawnTextures) if (texture == camera.Target) return target;
        var made = GpuTarget.OfColour(camera.Target.Width, camera.Target.Height);
        (camera.Target.graphicsId, camera.Target.upsideDown) = (made.Color, true);
        drawnTextures.Add((camera.Target, made));
        return made;
    }

    void FreeTargetsOfDestroyedTextures()
    {
        for (int i = drawnTextures.Count - 1; i >= 0; i--)
        {
            if (drawnTextures[i].Texture != null) continue;
            drawnTextures[i].Target.Free();
            drawnTextures.RemoveAt(i);
        }
    }
}
