using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// Where a thing is left out of the picture, the ground that it stood on is as light as around it: else its baked shade would stay there as a smear.
sealed partial class WorldDrawer
{
    /// Metres: so far beyond a thing reaches its shade, and so near to the ground stands what throws one.
    const float ShadeBeside = .6f, OnGround = .3f;

    readonly List<int> uncovered = [];      // pieces whose ground has that light now
    uint[] footprint = [];

    void LightWhereLeftOut(SceneryLook scenery)
    {
        if (CollectionsMarshal.AsSpan(uncovered).SequenceEqual(CollectionsMarshal.AsSpan(gone))) return;
        bool isBack = false;
        foreach (int piece in uncovered)
        {
            if (gone.Contains(piece)) continue;
            WriteGround(scenery, piece, lit: false);
            isBack = true;
        }
        foreach (int piece in gone)
            if (isBack || !uncovered.Contains(piece)) WriteGround(scenery, piece, lit: true);       // its shade may lie over that of others
        uncovered.Clear();
        uncovered.AddRange(gone);
    }

    void WriteGround(SceneryLook scenery, int piece, bool lit)
    {
        var box = scenery.Pieces[piece].Bounds;
        var picture = scenery.GroundPicture;
        if (box.Min.Y > OnGround) return;
        var (from, to) = (InPicture(box.Min - new Vector3(ShadeBeside)), InPicture(box.Max + new Vector3(ShadeBeside)));
        var place = new PixelBox((int)from.X, (int)from.Y, (int)(to.X - from.X), (int)(to.Y - from.Y)).Cut(new(0, 0, picture.Width, picture.Height));
        if (place.Width <= 0 || place.Height <= 0) return;
        if (footprint.Length < place.Pixels) footprint = new uint[place.Pixels];
        var pixels = footprint.AsSpan(0, place.Pixels);
        picture.CopyTo(pixels, place.X, place.Y, place.Width);
        if (lit) GroundPicture.TakeShadeOff(pixels, place.Width);
        GpuPicture.Write(groundLight, place.X, place.Y, place.Width, place.Height, MemoryMarshal.AsBytes(pixels));

        Vector2 InPicture(Vector3 at) => new((at.X * picture.Area.X + picture.Area.Z) * picture.Width, (at.Z * picture.Area.Y + picture.Area.W) * picture.Height);
    }
}
