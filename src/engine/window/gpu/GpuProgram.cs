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
    readonly uint id;
    readonly Dictionary<string, int> places = [];

    /// The head (version and #defines) stands before both files. The fragment file comes from the same name when none is given.
    public GpuProgram(string head, string vertexFile, string fragmentFile)
    {
        fixed (byte* v = Encoding.UTF8.GetBytes(head + Read(vertexFile) + '\0'),
            f = Encoding.UTF8.GetBytes(head + Read(fragmentFile) + '\0'))
            id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
    }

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

    int Place(string name)
    {
        if (places.TryGetValue(name, out int place)) return place;
        fixed (byte* n = Encoding.UTF8.GetBytes(name + '\0')) place = Rlgl.GetLocationUniform(id, (sbyte*)n);
        return places[name] = place;
    }

    public void Set(string name, float v)
    {
        if (Place(name) is >= 0 and var p) Rlgl.SetUniform(p, &v, (int)ShaderUniformDataType.Float, 1);
    }
    public void Set(string name, Vector2 v)
    {
        if (Place(name) is >= 0 and var p) Rlgl.SetUniform(p, &v, (int)ShaderUniformDataType.Vec2, 1);
    }
    public void Set(string name, Vector3 v)
    {
        if (Place(name) is >= 0 and var p) Rlgl.SetUniform(p, &v, (int)ShaderUniformDataType.Vec3, 1);
    }
    public void Set(string name, Vector4 v)
    {
        if (Place(name) is >= 0 and var p) Rlgl.SetUniform(p, &v, (int)ShaderUniformDataType.Vec4, 1);
    }
    public void Set(string name,
        ReadOnlySpan<Vector4> v) { if (Place(name) is >= 0 and var p) fixed (Vector4* a = v) Rlgl.SetUniform(p,
        a, (int)ShaderUniformDataType.Vec4, v.Length); }

    /// The shaders multiply row vectors (v * M), as System.Numerics does: no transposing anywhere.
    public void Set(string name, in Matrix4x4 m) { if (Place(name) is >= 0 and var p) Rlgl.SetUniformMatrix(p, m); }
    public void Set(string name, Matrix4x4[] m)
    {
        if (Place(name) is >= 0 and var p) fixed (Matrix4x4* a = m) Rlgl.SetUniformMatrices(p, a, m.Length);
    }

    public void SetTexture(string name, int slot, uint texture)
    {
        if (Place(name) is not (>= 0 and var p)) return;
        Rlgl.SetUniform(p, &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }
}
