using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine;

/// A shader program made of two files, whose inputs are set by name.
sealed unsafe partial class GpuProgram
{
    /// Told of each program that is made: the driver's number for it, its head and its file. For whoever measures what they take.
    internal static Action<uint, string, string>? Made;

    /// Whether inputs are set also to what they hold: for whoever writes a frame's calls down to make them again.
    internal static bool Repeats;

    readonly uint id;
    readonly Dictionary<string, Input> inputs = [];

    sealed class Input(int place)
    {
        public readonly int Place = place;      // below 0 if the driver has dropped it, as the program does not use it
        public byte[] Last = [];                // what it holds, in the first so many bytes
        public int Used;
    }

    /// The head (version and #defines) stands before both files.
    public GpuProgram(string head, string vertexFile, string fragmentFile)
    {
        fixed (byte* vertex = CString(head + Read(vertexFile)), fragment = CString(head + Read(fragmentFile)))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        Made?.Invoke(id, head, fragmentFile);
    }

    static byte[] CString(string text) => Encoding.UTF8.GetBytes(text + '\0');

    /// A line "#include NAME" stands for that file.
    static string Read(string file)
    {
        using var stream = typeof(GpuProgram).Assembly.GetManifestResourceStream("shaders/" + file)
            ?? throw new FileNotFoundException("No shader " + file);
        return Include().Replace(new StreamReader(stream).ReadToEnd(), line => Read(line.Groups[1].Value));
    }

    [GeneratedRegex(@"^#include (\S+)", RegexOptions.Multiline)]
    private static partial Regex Include();

    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    /// The shaders multiply row vectors (v * M), as System.Numerics does: no transposing anywhere.
    public void Set(string name, in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* first = &matrix)
            if (Changes(name, first, sizeof(Matrix4x4), out int place)) Rlgl.SetUniformMatrix(place, matrix);
    }

    public void Set(string name, Matrix4x4[] matrices)
    {
        fixed (Matrix4x4* first = matrices)
            if (Changes(name, first, matrices.Length * sizeof(Matrix4x4), out int place)) Rlgl.SetUniformMatrices(place, first, matrices.Length);
    }

    public void SetTexture(string name, int slot, uint texture)
    {
        if (Find(name).Place < 0) return;
        SetSlot(name, slot);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    /// For what lies in its slot already.
    public void SetSlot(string name, int slot) => Set(name, &slot, ShaderUniformDataType.Int);

    void Set(string name, void* values, ShaderUniformDataType type, int count = 1)
    {
        int numbers = type switch { ShaderUniformDataType.Vec2 => 2, ShaderUniformDataType.Vec3 => 3, ShaderUniformDataType.Vec4 => 4, _ => 1 };
        if (Changes(name, values, numbers * sizeof(float) * count, out int place)) Rlgl.SetUniform(place, values, (int)type, count);
    }

    /// Most inputs are the same for a whole fight, and each call costs our thread and the driver's.
    bool Changes(string name, void* values, int bytes, out int place)
    {
        var input = Find(name);
        place = input.Place;
        if (place < 0) return false;
        var now = new ReadOnlySpan<byte>(values, bytes);
        if (!Repeats && now.SequenceEqual(input.Last.AsSpan(0, input.Used))) return false;
        if (input.Last.Length < bytes) input.Last = new byte[bytes];
        now.CopyTo(input.Last);
        input.Used = bytes;
        return true;
    }

    Input Find(string name)
    {
        if (!inputs.TryGetValue(name, out var input))
            fixed (byte* letters = CString(name))
                inputs[name] = input = new(Rlgl.GetLocationUniform(id, (sbyte*)letters));
        return input;
    }
}
