/*
 * Turns a text file into a Material in one pass. The first line has to name the shader, because
 * the material is made from it and each later property is checked against it. Texture properties
 * are handled first; for the others the value's form decides between a colour and plain numbers.
 */
using System.Numerics;

namespace Engine;

/// <summary>Reads a material: its shader, and a line for each property that differs from the shader's usual value.</summary>
/// <example><code>
/// shader "uqz/CharacterShader"
/// queue 3000
/// _Color FFC080          a colour, or numbers
/// _MainTex Effects/Arrow  offset 0 0  tiling 4 1
/// </code></example>
static class MaterialFile
{
    public static Material Read(AssetFile file)
    {
        Material? made = null;
        foreach (var line in Words.In(file))
        {
            string word = line.Word("");
            if (made == null)
            {
                if (word != "shader") throw line.Fail("The first line names the shader.");
                string name = line.Word("The shader's name");
                var shader = Shader.Find(name);
                if (shader == null) throw line.Fail($"There is no shader '{name}'.");
                made = new(shader, file.Name);
            }
            else if (word == "queue") made.RenderQueue = (int)line.Number("The queue");
            else if (!made.Has(word)) throw line.Fail($"The shader has no '{word}'.");
            else if (made.Shader!.Textures.Contains(word))
            {
                string name = line.Word("The texture");
                var texture = (Texture?)Assets.Get(typeof(Texture), name, file);
                if (texture == null) throw line.Fail($"There is no texture '{name}'.");
                made.SetTexture(word, texture);
                // Offset is looked for before tiling, so a line that has both must give them in
                // that order.
                if (line.Take("offset")) made.SetOffset(word, new(line.Number("The offset"), line.Number("The offset")));
                if (line.Take("tiling")) made.SetTiling(word, new(line.Number("The tiling"), line.Number("The tiling")));
            }
            else if (line.Peek.Length is 6 or 8 && Color.TryParse(line.Peek, out var colour))
            {
                made.SetColor(word, colour);
                // Peek left the colour's word in place; this takes it before the line ends.
                line.Word("");
            }
            else
            {
                var value = Vector4.Zero;
                // The first number is required, up to three more are optional, and the rest stay
                // zero: "0.5 2" gives (0.5, 2, 0, 0).
                for (int i = 0; i < 4 && (i == 0 || line.More); i++) value[i] = line.Number(word);
                made.Set(word, value);
            }
            line.End();
        }
        // Still null only if the loop met no line at all.
        return made != null ? made : throw file.Fail(1, "A material needs a shader.");
    }
}
