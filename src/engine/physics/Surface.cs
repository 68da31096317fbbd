using System;

namespace Engine;

/// What a collider is made of, for its sounds and effects and for how things bounce off it.
/// Its file holds a line such as "bounce 0.4".
public sealed class Surface : DataAsset
{
    /// The share of its speed that a thing keeps when it bounces off, 0 to 1.
    [Stored("bounce")] public float Bounce;

    internal static Surface Read(AssetFile file)
    {
        var surface = Create<Surface>(file.Name[(file.Name.LastIndexOf('/') + 1)..]);
        var lines = file.Text.Split('\n', StringSplitOptions.TrimEntries);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] == "") continue;
            if (!lines[i].StartsWith("bounce ")
                || Values.Read(typeof(float), lines[i][7..]) is not (float and >= 0 and <= 1 and var bounce))
                throw file.Fail(i + 1, $"'{lines[i]}' is not 'bounce' and a number from 0 to 1.");
            surface.Bounce = bounce;
        }
        return surface;
    }
}
