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

    readonly uint id;
    readonly Dictionary<string, int> places = [];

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
        if (Has(name, out int place)) Rlgl.SetUniformMatrix(place, matrix);
    }

    public void Set(string name, Matrix4x4[] matrices)
    {
        if (!Has(name, out int place)) return;
        fixed (Matrix4x4* first = matrices) Rlgl.SetUniformMatrices(place, first, matrices.Length);
    }

    public void SetTexture(string name, int slot, uint texture)
    {
        if (!Has(name, out _)) return;
        SetSlot(name, slot);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    /// For what lies in its slot already.
    public void SetSlot(string name, int slot) => Set(name, &slot, ShaderUniformDataType.Int);

    void Set(string name, void* values, ShaderUniformDataType type, int count = 1)
    {
        if (Has(name, out int place)) Rlgl.SetUniform(place, values, (int)type, count);
    }

    /// The driver drops the inputs that a program does not use.
    bool Has(string name, out int place)
    {
        if (!places.TryGetValue(name, out place))
            fixed (byte* letters = CString(name))
                places[name] = place = Rlgl.GetLocationUniform(id, (sbyte*)letters);
        return place >= 0;
    }
}
