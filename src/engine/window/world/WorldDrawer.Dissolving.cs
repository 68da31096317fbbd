using System;

namespace Engine;

/// See Camera.LeavesOutCut: a piece that is cut dissolves as a whole, and comes back likewise. Its shadow stays.
sealed partial class WorldDrawer
{
    const float DissolvingSeconds = .2f;

    /// Stands for no version: the piece is not drawn with the others.
    const Detail LeftOut = Detail.Shadow;

    SceneryPiece[]? dissolvedOf;
    float[] dissolved = [];         // of each piece, 0 to 1
    int dissolving;                 // pieces that are neither whole nor gone

    void BeginDissolving(SceneryPiece[] pieces)
    {
        dissolving = 0;
        if (dissolvedOf == pieces) return;
        (dissolvedOf, dissolved) = (pieces, new float[pieces.Length]);
    }

    bool IsDissolved(int piece, bool isCut)
    {
        ref float share = ref dissolved[piece];
        if (share == 0 && !isCut) return false;
        float step = Clock.RealDelta / DissolvingSeconds;
        share = Math.Clamp(share + (isCut ? step : -step), 0, 1);
        if (share is > 0 and < 1) dissolving++;
        return share > 0;
    }

    void DrawDissolving(int blocks, in CameraView view, Atmosphere? air)
    {
        UseLit(programs.Dissolving, view, air);
        for (int i = 0; i < blocks; i++)
            foreach (var mesh in seen[i].Near)
                foreach (var range in mesh.Pieces)
                {
                    if (dissolved[range.Piece] is not (> 0 and < 1 and var share)) continue;
                    programs.Dissolving.Set("dissolved", share);
                    GpuMesh.Draw(mesh.Mesh, range.First, range.Count);
                }
    }
}
