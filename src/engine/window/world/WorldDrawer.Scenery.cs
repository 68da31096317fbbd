using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Everything that stands still.
sealed partial class WorldDrawer
{
    /// Metres that put a remote block behind all others.
    const float Remoteness = 1000;

    SceneryBlock[] seen = new SceneryBlock[64];
    float[] distances = new float[64];
    int seenCount;
    readonly List<(float Distance, PieceRange Range)> nearPieces = [];

    /// Of each piece that is drawn as a whole; none when it is out of sight.
    Detail?[] versions = [];

    /// What is to be seen of it.
    void ChooseScenery(SceneryLook scenery, in CameraView view)
    {
        seenCount = ListSeen(scenery, view);
        if (view.LeavesOutCut) BeginDissolving(scenery.Pieces);
        ChooseVersions(scenery.Pieces, view, SmallestFor(view));
        if (view.LeavesOutCut) LightWhereLeftOut(scenery);
        if (view.IsWhole && !view.IsThroughScope) LeaveOutHidden(scenery.HiddenFrom(view.Eye), scenery.Pieces, view);
    }

    void LeaveOutHidden(ReadOnlySpan<byte> hidden, SceneryPiece[] pieces, in CameraView view)
    {
        for (int i = 0; i < hidden.Length * 8; i++)
            if ((hidden[i / 8] & 1 << i % 8) != 0 && versions[i] != null && !(view.LeavesOutCut && IsBehindLeftOut(pieces, i, view))) versions[i] = null;
    }

    /// What hid it may be gone.
    bool IsBehindLeftOut(SceneryPiece[] pieces, int piece, in CameraView view)
    {
        const int Columns = 128, Rows = 72;
        if (leftOut.Count == 0) return false;
        var place = view.Place(pieces[piece].Bounds, Columns, Rows);
        foreach (int gone in leftOut)
            if (view.Place(pieces[gone].Bounds, Columns, Rows).Cut(place) is { Width: > 0, Height: > 0 }) return true;
        return false;
    }

    /// The sunny and the shady faces apart, as each kind has its own shader.
    void DrawScenery(SceneryLook scenery, in CameraView view, Atmosphere? air, GpuTarget scene, bool near, bool sunny, bool sunk = false)
    {
        float shinesTo = ShinesTo(view);
        GpuProgram? program = null;
        for (int i = 0; i < seenCount; i++)
        {
            if ((distances[i] < shinesTo) != near || seen[i].Sunny != sunny || seen[i].Sunk != sunk) continue;
            program = UseLit(programs.Scenery[(near ? 0 : 2) + (sunny ? 0 : 1)], seen[i].Bounds, program, view, air);
            DrawPieces(seen[i].Near, Detail.Near, scenery.Pieces, view, distances[i], near);
            DrawPieces(seen[i].Far, Detail.Far, scenery.Pieces, view, distances[i], near);
            DrawPieces(seen[i].Distant, Detail.Distant, scenery.Pieces, view, distances[i], near);
        }
        // Lets a software renderer fill the large faces while the many small ones are prepared: a fifth of the frame's time.
        if (program != null && !sunk) scene.Fill();
    }

    /// What lies lower than the floor, after the ground: hardly a pixel of it is seen.
    void DrawSunk(SceneryLook scenery, in CameraView view, Atmosphere? air, GpuTarget scene)
    {
        DrawScenery(scenery, view, air, scene, near: true, sunny: false, sunk: true);
        DrawScenery(scenery, view, air, scene, near: true, sunny: true, sunk: true);
        DrawScenery(scenery, view, air, scene, near: false, sunny: true, sunk: true);
        DrawScenery(scenery, view, air, scene, near: false, sunny: false, sunk: true);
    }

    static float SmallestFor(in CameraView view) => Quality.SmallestDetail / view.Zoom;

    /// Through a scope what is far is near. Where each pixel counts, it has to do without.
    static float ShinesTo(in CameraView view) => Quality.ShinesTo * (Quality.Level < 3 ? MathF.Min(view.ShowsFarther, 1) : view.ShowsFarther);

    void ChooseVersions(SceneryPiece[] pieces, in CameraView view, float smallest)
    {
        if (versions.Length < pieces.Length) versions = new Detail?[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
        {
            ref readonly var piece = ref pieces[i];
            if (piece.Long) continue;
            versions[i] = view.Sees(piece.Bounds) ? piece.Version(piece.Bounds.Distance(view.Eye), smallest, view.ShowsFarther) : null;
            if (!view.LeavesOutCut) continue;
            if (versions[i] == null)
            {
                dissolved[i] = view.CutsAllOf(piece.Bounds) ? 1 : 0;
                if (dissolved[i] > 0) gone.Add(i);
                continue;
            }
            bool isCut = CutsMuchOf(piece, view, out float filled) || piece.Hangs && HangsOnDissolved(pieces, piece.Bounds)
                || StandsOnDissolved(pieces, piece.Bounds) || view.HasBeforeIt(piece.Bounds)
                || view.HasBeforeHim(piece.Bounds, piece.Layers, isGone: dissolved[i] > 0);
            if (!IsDissolved(i, piece.Bounds, view, isCut, filled)) continue;
            versions[i] = LeftOut;
            leftOut.Add(i);
            gone.Add(i);
        }
    }

    /// Most pieces are settled by their box alone.
    static bool CutsMuchOf(in SceneryPiece piece, in CameraView view, out float filled) =>
        view.CutsMuchOf(piece.Bounds, [piece.Bounds], out filled) && view.CutsMuchOf(piece.Bounds, piece.Layers, out filled);

    /// Those that are to be seen in this version. Near ones one by one, as what they hide then costs no shading, which is dear near the eye;
    /// others neighbours in one go: small ones between them that are out of sight cost less than a call.
    void DrawPieces(List<SceneryMesh> meshes, Detail version, SceneryPiece[] pieces, in CameraView view, float distance, bool near)
    {
        const int Small = 600;
        float smallest = SmallestFor(view);
        foreach (var mesh in meshes)
        {
            nearPieces.Clear();
            int first = 0, end = 0, free = 0;       // what is to be drawn, and how far it could go on
            foreach (var range in mesh.Pieces)
            {
                ref readonly var piece = ref pieces[range.Piece];
                var here = piece.Long ? piece.Version(distance, smallest, view.ShowsFarther) : versions[range.Piece];
                if (here == null && range.First == free) free += range.Count;
                if (here != version) continue;
                if (near)
                {
                    AddByDistance(range, piece.Long ? float.MaxValue : piece.Bounds.Distance(view.Eye));     // a hull or a wall is mostly behind the rest
                    continue;
                }
                if (range.First != free || free - end > Small || first == end)
                {
                    if (end > first) GpuMesh.Draw(mesh.Mesh, first, end - first);
                    first = range.First;
                }
                end = free = range.First + range.Count;
            }
            if (end > first) GpuMesh.Draw(mesh.Mesh, first, end - first);
            foreach (var (_, range) in nearPieces) GpuMesh.Draw(mesh.Mesh, range.First, range.Count);
        }
    }

    void AddByDistance(in PieceRange range, float distance)
    {
        int place = nearPieces.Count;
        while (place > 0 && distance < nearPieces[place - 1].Distance) place--;
        nearPieces.Insert(place, (distance, range));
    }

    /// The nearest first. Returns their number.
    int ListSeen(SceneryLook scenery, in CameraView view)
    {
        int count = 0;
        foreach (var block in scenery.Blocks)
        {
            if (!view.Sees(block.Bounds)) continue;
            if (count == seen.Length)
            {
                Array.Resize(ref seen, count * 2);
                Array.Resize(ref distances, count * 2);
            }
            distances[count] = block.Square.Distance(view.Eye) + (block.Remote ? Remoteness : 0);
            seen[count++] = block;
        }
        Array.Sort(distances, seen, 0, count);
        return count;
    }

    /// The ground comes last, as most of it is hidden.
    void DrawGround(SceneryLook scenery, in CameraView view, Atmosphere? air)
    {
        var sky = SkyOf(air);
        GpuProgram? program = null;
        foreach (var block in scenery.Ground)
        {
            if (!view.Sees(block.Bounds)) continue;
            program = UseLit(programs.Ground[block.Sunny ? 0 : 1], block.Bounds, program, view, air);
            program.Set("skyTop", sky.Top);
            program.Set("skyLow", sky.Low);
            foreach (var mesh in block.Near) DrawSeen(mesh.Mesh, Matrix4x4.Identity, view);
        }
    }
}
