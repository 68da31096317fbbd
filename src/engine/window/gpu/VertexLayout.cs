using Raylib_cs;

namespace Engine;

/// Tells the card where in a vertex each input of the shaders lies, for the vertex array and the buffer that are in use.
readonly struct VertexLayout(int vertexSize, int start = 0)
{
    const int UnsignedShort = 0x1403;

    public void Floats(uint input, int count, int offset) => Add(input, count, Rlgl.FLOAT, false, offset);

    /// Bytes that arrive as the numbers they are.
    public void Bytes(uint input, int count, int offset) => Add(input, count, Rlgl.UNSIGNED_BYTE, false, offset);

    /// Bytes that arrive as 0 to 1.
    public void ByteShares(uint input, int count, int offset) => Add(input, count, Rlgl.UNSIGNED_BYTE, true, offset);

    /// Unsigned shorts that arrive as 0 to 1.
    public void ShortShares(uint input, int count, int offset) => Add(input, count, UnsignedShort, true, offset);

    void Add(uint input, int count, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(input, count, type, normalised, vertexSize, start + offset);
        Rlgl.EnableVertexAttribute(input);
    }
}
