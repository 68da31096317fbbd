using System.Collections.Generic;
using Raylib_cs;

namespace Engine;

/// Brings textures to the graphics card when they are first drawn, and takes them off it when they are gone.
static class TextureCard
{
    static readonly Dictionary<uint, int> versions = [];    // what is there, and which version of its pixels
    static readonly HashSet<uint> tiled = [];
    static readonly List<uint> gone = [];
    static int window;

    /// The card's number for a texture, with its newest pixels; 0 for none. On the game's thread only.
    public static uint Ready(Texture? texture)
    {
        if (texture == null || !Window.IsOpen) return 0;
        if (texture.Pixels == null) return texture.graphicsId;
        Renew();
        bool there = versions.TryGetValue(texture.graphicsId, out int version);
        if (there && version == texture.version) return texture.graphicsId;
        var pixels = Multiplied(texture.Pixels);
        if (there) GpuPicture.Write(texture.graphicsId, 0, 0, texture.Width, texture.Height, pixels);
        else
        {
            texture.graphicsId = GpuPicture.LoadSmooth(pixels, texture.Width, texture.Height, clamp: true);
            tiled.Remove(texture.graphicsId);
        }
        versions[texture.graphicsId] = texture.version;
        return texture.graphicsId;
    }

    /// The same for a texture that repeats itself over a surface. Others end at their edges, which would else show the opposite ones.
    public static uint Tiled(Texture? texture)
    {
        Rlgl.ActiveTextureSlot(9);      // what the others hold is in use
        uint id = Ready(texture);
        if (id != 0 && tiled.Add(id)) GpuPicture.Smooth(id, clamp: false);
        return id;
    }

    /// On the card colours are multiplied by their opacity: then edges stay clean when they are blended.
    static byte[] Multiplied(byte[] pixels)
    {
        var made = new byte[pixels.Length];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int a = pixels[i + 3];
            for (int k = 0; k < 3; k++) made[i + k] = (byte)((pixels[i + k] * a + 127) / 255);
            made[i + 3] = (byte)a;
        }
        return made;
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
        Renew();
        lock (gone)
        {
            foreach (uint id in gone) if (versions.Remove(id)) Rlgl.UnloadTexture(id);
            gone.Clear();
        }
    }

    /// What was on the card went with the last window.
    static void Renew()
    {
        if (window == Window.Opening) return;
        window = Window.Opening;
        versions.Clear();
        tiled.Clear();
        lock (gone) gone.Clear();
    }
}
