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

    /// Pieces that may hide others, and are gone.
    public int Gaps;

    public GroundPicture GroundPicture;
    public LightGrid Light;
    public Bounds Bounds = Bounds.Empty;

    /// What is hidden from an eye, a bit a piece; nothing when all may be seen.
    public ReadOnlySpan<byte> HiddenFrom(Vector3 eye) => Gaps == 0 && ShownFrom is { } shown ? shown.HiddenFrom(eye) : [];

    public void Free()
    {
        foreach (var list in (List<SceneryBlock>[])[Blocks, Ground, Water, Hidden])
            foreach (var block in list)
                foreach (var meshes in (List<SceneryMesh>[])[block.Near, block.Far, block.Distant])
                    foreach (var m in meshes) m.Mesh.DestroyNow();
    }
}
