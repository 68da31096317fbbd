using System;
using System.Collections.Generic;
using Raylib_cs;

namespace Engine;

/// See Camera.LeavesOutCut: a piece that is cut fades as a whole, and comes back likewise. Its shadow stays.
/// The more of the picture it fills, the faster, and a large thing at once: as glass it would stand before the fight.
sealed partial class WorldDrawer
{
    const float DissolvingSeconds = .2f, MostOfPicture = .18f;

    /// Stands for no version: the piece is not drawn with the others.
    const Detail LeftOut = Detail.Shadow;

    readonly List<int> leftOut = [];
    List<int> gone = [], goneBefore = [];           // wholly or in part, in this picture and in the last one

    SceneryPiece[]? dissolvedOf;
    float[] dissolved = [];         // of each piece, 0 to 1
    int dissolving;                 // pieces that are neither whole nor gone
    long dissolvedAt;               // the frame
    float dissolvingStep;

    void BeginDissolving(SceneryPiece[] pieces)
    {
        dissolving = 0;
        leftOut.Clear();
        (gone, goneBefore) = (goneBefore, gone);
        gone.Clear();
        // The first picture after a pause shows all as it is to be.
        dissolvingStep = Clock.Frame > dissolvedAt + 1 ? 1 : Clock.RealDelta / DissolvingSeconds;
        dissolvedAt = Clock.Frame;
        if (dissolvedOf == pieces) return;
        goneBefore.Clear();
        (dissolvedOf, dissolved) = (pieces, new float[pieces.Length]);
    }

    // `filled`: how much of the picture, if it is cut.
    bool IsDissolved(int piece, in Bounds bounds, in CameraView view, bool isCut, float filled)
    {
        const int Fine = 100;
        ref float share = ref dissolved[piece];
        if (share == 0 && !isCut) return false;
        if (filled == 0) filled = view.Place(bounds, Fine, Fine).Pixels / (float)(Fine * Fine);
        float left = 1 - filled / MostOfPicture, step = left > dissolvingStep ? dissolvingStep / left : 1;
        share = Math.Clamp(share + (isCut ? step : -step), 0, 1);
        if (share is > 0 and < 1) dissolving++;
        return share > 0;
    }

    // What only stands below does not hold it.
    bool HangsOnDissolved(SceneryPiece[] pieces, in Bounds hanging)
    {
        for (int i = 0; i < pieces.Length; i++)
            if (dissolved[i] > 0 && !pieces[i].Hangs && pieces[i].Bounds.Max.Y > hanging.Centre.Y && pieces[i].Bounds.Meets(hanging)) return true;
        return false;
    }

    /// The uppermost crate of a stack would stay in the air.
    bool StandsOnDissolved(SceneryPiece[] pieces, in Bounds standing)
    {
        const float Sunk = .15f, Above = .3f;       // metres: of its foot in what bears it; from there to that one's foot
        foreach (int i in goneBefore)
        {
            var bearer = pieces[i].Bounds;
            float foot = standing.Min.Y;
            if (foot > bearer.Min.Y + Above && MathF.Abs(foot - bearer.Max.Y) < Sunk && bearer.Contains(standing.Centre with { Y = bearer.Centre.Y })) return true;
        }
        return false;
    }

    void DrawDissolving(in CameraView view, Atmosphere? air)
    {
        if (!view.LeavesOutCut || dissolving == 0) return;
        BlendOver();
        Rlgl.EnableDepthMask();
        UseLit(programs.Dissolving, view, air);
        GpuCalls.KeepWhatIsTooNear(true);       // it goes as a whole, not first what the beginning cuts off
        Rlgl.ColorMask(false, false, false, false);     // so that no inside and no other piece shows through
        DrawEach();
        Rlgl.ColorMask(true, true, true, true);
        DrawEach();
        GpuCalls.KeepWhatIsTooNear(false);
        BlendNot();

        void DrawEach()
        {
            for (int i = 0; i < seenCount; i++)
                foreach (var mesh in seen[i].Near)
                    foreach (var range in mesh.Pieces)
                    {
                        if (dissolved[range.Piece] is not (> 0 and < 1 and var share)) continue;
                        programs.Dissolving.Set("left", 1 - share);
                        GpuMesh.Draw(mesh.Mesh, range.First, range.Count);
                    }
        }
    }
}
