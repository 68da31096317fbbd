using Raylib_cs;

namespace Engine;

/// A mesh's triangles on the graphics card, in the one vertex format that everything solid shares.
sealed unsafe class GpuMesh : IOnCard
{
    readonly uint vertexArray, vertices, indices;
    readonly int count;
    readonly int window = Window.Opening;
    int version;

    GpuMesh(Mesh mesh)
    {
        (count, version) = (mesh.Drawn.Length, mesh.version);
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Vertex* v = mesh.Vertices) vertices = Rlgl.LoadVertexBuffer(v, mesh.Vertices.Length * Vertex.Size, false);
        Layout();
        fixed (ushort* i = mesh.Drawn) indices = Rlgl.LoadVertexBufferElement(i, count * 2, false);
        Rlgl.DisableVertexArray();
    }

    static void Layout()
    {
        var layout = new VertexLayout(Vertex.Size);
        layout.Floats(0, 3, 0);             // position
        layout.Floats(1, 3, 12);            // normal
        layout.ByteShares(2, 4, 24);        // colour, gloss
        layout.Floats(3, 2, 28);            // places on the grain
        layout.ByteShares(4, 4, 36);        // baked light, grain
        layout.Bytes(5, 4, 40);             // bones
    }

    /// Draws a mesh with the shader in use; brings it to the card first if need be.
    public static void Draw(Mesh mesh) => Draw(mesh, 0, mesh.Drawn.Length);

    /// A stretch of its indices.
    public static void Draw(Mesh mesh, int first, int count)
    {
        if (mesh.OnCard is not GpuMesh card || card.window != Window.Opening) mesh.OnCard = card = new GpuMesh(mesh);
        Rlgl.EnableVertexArray(card.vertexArray);
        if (card.version != mesh.version)
        {
            fixed (ushort* i = mesh.Drawn) Rlgl.UpdateVertexBufferElements(card.indices, i, card.count * 2, 0);
            card.version = mesh.version;
        }
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    public void Free()
    {
        if (window != Window.Opening) return;     // went with its window
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
        Rlgl.UnloadVertexArray(vertexArray);
    }
}
