/*
 * Puts screen pictures over the world as textured quads with premultiplied blending. Install hangs
 * the parameterless Draw on the overlay layer; it sets the blending once, hands the pictures one
 * by one to the other Draw, then restores the state that the window expects of a layer's drawer.
 */
using System;
using Raylib_cs;

namespace Engine;

/// Draws the textures that lie over the cameras' picture and below the interface.
static class OverlayDrawer
{
    internal static void Install() => Window.OnDraw(ScreenLayer.Overlay, Draw);

    static void Draw()
    {
        if (Drawables.Pictures.Count == 0) return;
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var picture in Drawables.Pictures) Draw(picture);
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetTexture(0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    static void Draw(ScreenPicture picture)
    {
        var c = picture.Color;
        float opacity = picture.Opacity;
        if (opacity <= 0 || picture.InSky) return;
        // The viewport is the virtual screen, but the library's projection still counts the whole window's pixels, from above.
        float sx = Window.Width / (float)Screen.Width, sy = Window.Height / (float)Screen.Height;
        var r = picture.Rectangle;
        // Picture Y counts from below, the projection from above: were Screen.Height 600, sy 2, Y
        // 100 and W 50, bottom would be 1000 and top 900.
        float left = r.X * sx, right = (r.X + r.Z) * sx, bottom = (Screen.Height - r.Y) * sy, top = (Screen.Height - r.Y - r.W) * sy;
        uint texture = TextureCard.Ready(picture.Texture);
        bool upsideDown = picture.Texture != null && picture.Texture.upsideDown;
        // The library's white default texture leaves the plain colour.
        Rlgl.SetTexture(texture == 0 ? Rlgl.GetTextureIdDefault() : texture);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4ub(Byte(c.R * opacity), Byte(c.G * opacity), Byte(c.B * opacity), Byte(opacity));
        float low = upsideDown ? 0 : 1;
        Corner(left, top, 0, 1 - low);
        Corner(left, bottom, 0, low);
        Corner(right, bottom, 1, low);
        Corner(right, top, 1, 1 - low);
        Rlgl.End();

        static void Corner(float x, float y, float u, float v)
        {
            Rlgl.TexCoord2f(u, v);
            Rlgl.Vertex2f(x, y);
        }
    }

    /// <summary>
    /// Adding .5 makes the cast round, so .5 gives 128; the clamp keeps brighter values from
    /// wrapping.
    /// </summary>
    static byte Byte(float v) => (byte)Math.Clamp(v * 255 + .5f, 0, 255);
}
