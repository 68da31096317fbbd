using System.Collections.Generic;
using Raylib_cs;

namespace Engine;

/// Brings textures to the graphics card when they are first drawn, and takes them off it when they are gone.
static unsafe class TextureCard
{
    static readonly Dictionary<uint, int> versions = [];    // what is there, and which version of its pixels
    static readonly List<uint> gone = [];

    /// The card's number for a texture, with its newest pixels; 0 for none. On the window's thread only.
    public static uint Ready(Texture? texture)
    {
        if (texture == null || !Window.IsOpen) return 0;
        if (texture!.Pixels == null) return texture.graphicsId;
        bool there = versions.TryGetValue(texture.graphicsId, out int version);
        if (there && version == texture.version) return texture.graphicsId;
        fixed (byte* pixels = texture.Pixels)
            if (there) Rlgl.UpdateTexture(texture.graphicsId, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            else
            {
                texture.graphicsId = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
                Rlgl.TextureParameters(texture.graphicsId, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
                Rlgl.TextureParameters(texture.graphicsId, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            }
        versions[texture.graphicsId] = texture.version;
        return texture.graphicsId;
    }

    /// From any thread.
    public static void Forget(Texture texture)
    {
        if (texture.graphicsId != 0) lock (gone) gone.Add(texture.graphicsId);
        texture.graphicsId = 0;
    }

    /// Once a frame: frees what is gone.
    public static void Sweep()
    {
        lock (gone)
        {
            foreach (uint id in gone) if (versions.Remove(id)) Rlgl.UnloadTexture(id);
            gone.Clear();
        }
    }

    /// The window has closed, and all its textures with it.
    public static void Clear() { versions.Clear(); gone.Clear(); }
}
