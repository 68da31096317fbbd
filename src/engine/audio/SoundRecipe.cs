using System;
using System.Collections.Generic;

namespace Engine;

/// A sound as a text: what it is layered of, or a little song. See content/Sounds/README.md for the words.
sealed class SoundRecipe
{
    /// Frames a second while a sound is made.
    public const int Rate = 48000;

    public readonly List<SoundLayer> Layers = [];
    /// Seconds; what rings longer is cut, or in a loop goes on at its beginning.
    public float Length;
    public bool Stereo, Loop;
    /// Kept with half as many frames a second: for long music without sharp tones.
    public bool Soft;
    /// Its loudest moment.
    public float Volume = 0.9f;
    public float Drive;
    public Glide Low, High = new(28, 28);  // nobody hears what is deeper, but it eats up the loudness
    public float EchoTime, EchoLoud;
    /// How many versions there are to hear in turn.
    public int Takes = 1;
    /// Where its chance begins: by its name, so that two takes of a step are not one hiss.
    public readonly uint Chance = 0x9E3779B9;
    public float RoomLoud, RoomLast = 0.7f;

    public int Channels => Stereo ? 2 : 1;
    public int Thinning => Soft ? 2 : 1;

    /// Makes a clip of a recipe's file.
    public static SoundClip Read(AssetFile file)
    {
        var recipe = new SoundRecipe(file);
        return new SoundClip(file.Name, recipe.Length, Rate / recipe.Thinning, recipe.Channels, recipe.Make);
    }

    short[][] Make()
    {
        var takes = new short[Takes][];
        for (int i = 0; i < Takes; i++) takes[i] = new SoundMaker(this, i).Make();
        return takes;
    }

    SoundRecipe(AssetFile file)
    {
        foreach (char letter in file.Name) Chance = (Chance ^ letter) * 16777619;
        var song = new SongReader(this);
        int number = 0;
        foreach (var line in file.Text.AsSpan().EnumerateLines())
        {
            number++;
            var text = line.IndexOf('#') is var mark and >= 0 && (mark == 0 || line[mark - 1] == ' ') ? line[..mark] : line;
            string[] words = text.ToString().Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && (song.Read(words) ?? ReadLine(words)) is { Length: > 0 } mistake) throw file.Fail(number, mistake);
        }
        if (song.End() is { } missing) throw file.Fail(number, missing);
        if (Layers.Count == 0) throw file.Fail(number, "nothing sounds");
        if (Length == 0)
            foreach (var layer in Layers) Length = MathF.Max(Length, layer.End);
    }

    string? ReadLine(string[] words)
    {
        if (Enum.TryParse(words[0], true, out Wave wave) && !char.IsAsciiDigit(words[0][0]))
        {
            var layer = new SoundLayer { Wave = wave };
            if (layer.Read(words.AsSpan(1)) is { } mistake) return mistake;
            Layers.Add(layer);
            return null;
        }
        bool good = words switch
        {
            ["stereo"] => Stereo = true,
            ["loop"] => Loop = true,
            ["soft"] => Soft = true,
            ["takes", var value] => int.TryParse(value, out Takes) && Takes is > 0 and < 10,
            ["length", var value] => SoundLayer.Number(value, ref Length) && Length is > 0 and < 300,
            ["volume", var value] => SoundLayer.Number(value, ref Volume),
            ["drive", var value] => SoundLayer.Number(value, ref Drive),
            ["low", var value] => (Low = Glide.Read(value) ?? default).IsSet,
            ["high", var value] => (High = Glide.Read(value) ?? default).IsSet,
            ["echo", var time, var loud] =>
                SoundLayer.Number(time, ref EchoTime) && SoundLayer.Number(loud, ref EchoLoud) && EchoTime > 0 && EchoLoud < 1,
            ["room", var loud, var last] => SoundLayer.Number(loud, ref RoomLoud) && SoundLayer.Number(last, ref RoomLast) && RoomLast < 1,
            _ => false,
        };
        return good ? null : $"\"{string.Join(' ', words)}\" is no line of a sound";
    }
}
