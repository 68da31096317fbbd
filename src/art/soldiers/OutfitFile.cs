using System;
using System.Globalization;
using System.Reflection;

namespace Art;

/// <summary>Reads a soldier's skin. What is not said is as in the plain one.</summary>
/// <example><code>
/// head    Cap                          one of Headgear
/// mood    Merry                        one of Mood: what his face says
/// face    Round                        one of Face: how his head is built
/// nose    Snub                         one of Nose
/// brows   Heavy                        one of Brows
/// lids    Hooded                       one of Lids: how his eyes are cut
/// mark    Freckles                     one of Mark: what is on his face
/// cut     Baggy                        one of Cut: his trousers
/// stance  Bold                         one of Stance: how he stands in the lobby
/// height  1.05                         how large he is there
/// armour  6E7358 .3 Scratches .7       a colour, its gloss, its grain and how strongly that shows
/// lens    FF5A32 1 glow .7             gives light itself
/// with    Pack Beard                   parts; "without Plates" takes one away
/// rim     3.4 1.1 .8                   light on the outline: red, green, blue
/// </code></example>
static class OutfitFile
{
    public static Outfit Read(AssetFile file)
    {
        var outfit = new Outfit();
        foreach (var line in Words.In(file))
        {
            string word = line.Word("");
            if (word == "head") outfit.Head = Choice<Headgear>(line);
            else if (word == "mood") outfit.Mood = Choice<Mood>(line);
            else if (word == "face") outfit.Face = Choice<Face>(line);
            else if (word == "nose") outfit.Nose = Choice<Nose>(line);
            else if (word == "brows") outfit.Brows = Choice<Brows>(line);
            else if (word == "lids") outfit.Lids = Choice<Lids>(line);
            else if (word == "cut") outfit.Cut = Choice<Cut>(line);
            else if (word == "mark") outfit.Mark = Choice<Mark>(line);
            else if (word == "stance") outfit.Stance = Choice<Stance>(line);
            else if (word == "height") outfit.Height = line.Number("The height");
            else if (word == "rim") outfit.Rim = new(line.Number("Red"), line.Number("Green"), line.Number("Blue"));
            else if (word is "with" or "without")
                while (line.More) Field(line, line.Word(""), typeof(bool)).SetValue(outfit, word == "with");
            else Field(line, char.ToUpperInvariant(word[0]) + word[1..], typeof(Paint)).SetValue(outfit, Paint(line));
            line.End();
        }
        return outfit;
    }

    static T Choice<T>(Words line) where T : struct, Enum
    {
        string kind = typeof(T).Name.ToLowerInvariant(), name = line.Word("The " + kind);
        if (Enum.TryParse<T>(name, out var choice) && !char.IsAsciiDigit(name[0])) return choice;
        throw line.Fail($"There is no {kind} '{name}', only {string.Join(", ", Enum.GetNames<T>())}.");
    }

    static FieldInfo Field(Words line, string name, Type type) =>
        typeof(Outfit).GetField(name) is { } field && field.FieldType == type ? field : throw line.Fail($"A skin has no '{name}' here.");

    static Paint Paint(Words line)
    {
        string color = line.Word("The colour");
        if (color.Length != 6 || !uint.TryParse(color, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgb))
            throw line.Fail($"'{color}' is no colour: six hex digits are needed.");
        var paint = new Paint(rgb);
        if (line.AtNumber) paint = paint with { Gloss = line.Number("") };
        if (Enum.TryParse<Grain>(line.Peek, out var grain))
        {
            line.Word("");
            paint = paint with { Grain = grain, Rough = line.AtNumber ? line.Number("") : .5f };
        }
        return line.Take("glow") ? paint with { Glow = line.Number("The glow") } : paint;
    }
}
