using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A level's scenery, lit and ready to draw. It never changes, but for pieces that are taken out.
sealed class SceneryLook
{
    public List<SceneryBlock> Blocks = [], Ground = [];

    /// Puddles, which are drawn over the ground.
    public List<SceneryBlock> Water = [];

    /// What nobody sees, but the sun does.
    public List<SceneryBlock> Hidden = [];

    /// By their numbers in the meshes.
    public SceneryPiece[] Pieces = [];

    /// Which of them stand behind others; none until that is known.
    public volatile ShownFrom? ShownFrom;

    /// What hides men, in all its triangles: they are seen between a lorry's wheels. None until it is sorted.
    public volatile RayScene? Screens;

    /// Pieces that may hide others, and are gone.
    public int Gaps;

    public GroundPicture GroundPicture;
    public LightGrid Light;
    public Bounds Bounds = Bounds.Empty;

    /// What is hidden from an eye, a bit a piece; nothing when all may be seen.
    public ReadOnlySpan<byte> HiddenFrom(Vector3 eye) => Gaps == 0 && ShownFrom is { } shown ? shown.HiddenFrom(eye) : [];

    /// Whether nothing of a box can be seen from an eye.
    public bool Hides(in Bounds box, Vector3 eye)
    {
        const int Columns = 5, Rows = 8;
        if (Gaps > 0 || Screens is not { } screens) return false;
        var (middle, half) = (box.Centre, box.Size / 2);
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, middle - eye)) * MathF.Max(half.X, half.Z);
        for (int i = 0; i < Columns * Rows; i++)
        {
            var place = middle + aside * (i % Columns * 2f / (Columns - 1) - 1) + Vector3.UnitY * (half.Y * (1 - i / Columns * 2f / (Rows - 1)));
            float far = Vector3.Distance(eye, place);
            if (!screens.Cast(eye, (place - eye) / far, far, out _, any: true)) return false;
        }
        return true;
    }

    public void Free()
    {
        foreach (var list in (List<SceneryBlock>[])[Blocks, Ground, Water, Hidden])
            foreach (var block in list)
                foreach (var meshes in (List<SceneryMesh>[])[block.Near, block.Far, block.Distant])
                    foreach (var m in meshes) m.Mesh.DestroyNow();
    }
}
