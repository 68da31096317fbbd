using System.Collections.Generic;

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

    public GroundPicture GroundPicture;
    public LightGrid Light;
    public Bounds Bounds = Bounds.Empty;

    public void Free()
    {
        foreach (var list in (List<SceneryBlock>[])[Blocks, Ground, Water, Hidden])
            foreach (var block in list)
                foreach (var meshes in (List<SceneryMesh>[])[block.Near, block.Far, block.Distant])
                    foreach (var m in meshes) m.Mesh.DestroyNow();
    }
}
