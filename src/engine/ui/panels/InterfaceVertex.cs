using System.Runtime.InteropServices;

namespace Engine;

/// A corner of something drawn: real pixels from the upper left, the place on the texture in 65536ths, the colour with
/// premultiplied alpha, and where it ends.
[StructLayout(LayoutKind.Sequential)]
public struct InterfaceVertex
{
    public float X, Y;
    public ushort U, V;
    public uint Colour;
    public float ClipLeft, ClipTop, ClipRight, ClipBottom;
    public uint Softness;
}
