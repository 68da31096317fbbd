using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// The corners of all widgets on the graphics card, and the calls that draw them.
sealed unsafe class InterfaceQuads
{
    const int QuadsInChunk = 16384;     // as many as short indices reach

    /// Quads that follow each other and share their pictures. Without a texture they show the atlas.
    public readonly record struct Call(int From, int To, Texture? Texture, Texture? Mask);

    readonly List<(PanelRun Run, int Version, int Count)> sent = [];
    readonly List<Call> calls = [];
    readonly uint array = Rlgl.LoadVertexArray();
    InterfaceVertex[] vertices = new InterfaceVertex[4096];
    uint buffer;
    int room, chunkInUse;

    public InterfaceQuads()
    {
        var indices = new ushort[QuadsInChunk * 6];
        ReadOnlySpan<int> order = [0, 3, 1, 1, 3, 2];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        Rlgl.EnableVertexArray(array);
        fixed (ushort* first = indices) Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public ReadOnlySpan<Call> Calls => CollectionsMarshal.AsSpan(calls);

    /// Brings the corners on the graphics card up to date; false if they were.
    public bool Send(List<PanelRun> runs)
    {
        var (from, to, count) = CopyChanged(runs);
        bool fewer = sent.Count > runs.Count;
        if (fewer) sent.RemoveRange(runs.Count, sent.Count - runs.Count);
        if (from == int.MaxValue && !fewer) return false;

        if (count > room)
        {
            Enlarge();
            (from, to) = (0, count);
        }
        if (from < to)
            fixed (InterfaceVertex* first = &vertices[from])
                GpuCalls.WriteCorners(buffer, first, (to - from) * sizeof(InterfaceVertex), from * sizeof(InterfaceVertex));
        ListCalls(runs);
        return true;
    }

    /// Before the calls are drawn.
    public void Begin() => Rlgl.EnableVertexArray(array);

    /// With the program and the pictures that are in use.
    public void Draw(in Call call)
    {
        for (int from = call.From; from < call.To;)
        {
            int chunk = from / QuadsInChunk, to = Math.Min(call.To, (chunk + 1) * QuadsInChunk);
            PointTo(chunk);
            Rlgl.DrawVertexArrayElements((from - chunk * QuadsInChunk) * 6, (to - from) * 6, null);
            from = to;
        }
    }

    /// Returns which corners have changed (from int.MaxValue if none), and how many there are in all.
    (int From, int To, int Count) CopyChanged(List<PanelRun> runs)
    {
        int at = 0, from = int.MaxValue, to = 0;
        bool shifted = false;
        for (int i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            var now = (run, run.Version, run.Count);
            if (shifted || i >= sent.Count || sent[i] != now)
            {
                if (i >= sent.Count) sent.Add(default);
                shifted |= sent[i].Count != run.Count;
                sent[i] = now;
                if (at + run.Count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, at + run.Count));
                run.Vertices.CopyTo(vertices.AsSpan(at));
                (from, to) = (Math.Min(from, at), at + run.Count);
            }
            at += run.Count;
        }
        return (from, to, at);
    }

    /// Takes a new, empty buffer with room for all corners.
    void Enlarge()
    {
        if (room > 0) Rlgl.UnloadVertexBuffer(buffer);
        (room, chunkInUse) = (vertices.Length, -1);
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, room * sizeof(InterfaceVertex), true);
        Rlgl.DisableVertexArray();
    }

    void ListCalls(List<PanelRun> runs)
    {
        calls.Clear();
        int at = 0;
        foreach (var run in runs)
        {
            for (int i = 0; i < run.stretches.Count; i++)
            {
                var (start, picture, mask) = run.stretches[i];
                int end = i + 1 < run.stretches.Count ? run.stretches[i + 1].From : run.Count;
                AddCall(new((at + start) / 4, (at + end) / 4, picture, mask));
            }
            at += run.Count;
        }
    }

    void AddCall(Call call)
    {
        if (call.From == call.To) return;
        bool goesOn = calls.Count > 0 && ReferenceEquals(calls[^1].Texture, call.Texture) && ReferenceEquals(calls[^1].Mask, call.Mask);
        if (goesOn) calls[^1] = calls[^1] with { To = call.To };
        else calls.Add(call);
    }

    /// Short indices reach only so far: later corners are counted from further on.
    void PointTo(int chunk)
    {
        if (chunk == chunkInUse) return;
        chunkInUse = chunk;
        Rlgl.EnableVertexBuffer(buffer);
        var layout = new VertexLayout(sizeof(InterfaceVertex), start: chunk * QuadsInChunk * 4 * sizeof(InterfaceVertex));
        layout.Floats(0, 2, 0);             // position
        layout.ShortShares(1, 2, 8);        // place in the picture
        layout.ByteShares(2, 4, 12);        // colour
        layout.Floats(3, 4, 16);            // clip
        layout.ByteShares(4, 4, 32);        // softness
    }
}
