/*
 * Turns the song lines of a sound recipe into timed layers. Read takes one line at a time and only
 * gathers voices, parts with their rows, and the order of the parts. End, called after the last
 * line, works out the times and appends the layers to the recipe. A name must be known before a
 * line uses it, but the voice behind it is looked up only in End.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// Reads the lines of a recipe that make a song, and adds a layer for each note.
sealed class SongReader(SoundRecipe recipe)
{
    /// A row of a part: a voice and what it plays, step by step.
    readonly record struct Row(string Voice, string[] Steps);

    readonly Dictionary<string, SoundLayer> voices = new(StringComparer.Ordinal);
    readonly Dictionary<string, List<Row>> parts = new(StringComparer.Ordinal);
    List<Row>? part;
    string[] order = [];
    float tempo, stepsPerBeat = 4;

    /// Null when the line is none of a song's, empty when it was understood, else what is wrong.
    public string? Read(string[] words)
    {
        switch (words)
        {
            case ["tempo", var beats]:
                return SoundLayer.Number(beats, ref tempo) && tempo is >= 20 and <= 400 ? "" : "a tempo is 20 to 400 beats a minute";
            case ["steps", var count]:
                return SoundLayer.Number(count, ref stepsPerBeat) && stepsPerBeat is >= 1 and <= 16 ? "" : "a beat has 1 to 16 steps";
            case ["voice", var name, var wave, .. var values]:
                var voice = new SoundLayer { For = 0.2f };
                // Enum.TryParse takes numbers too, so "3" would pass as Triangle; the digit check
                // refuses it.
                if (!Enum.TryParse(wave, true, out voice.Wave) || char.IsAsciiDigit(wave[0])) return $"\"{wave}\" is no wave";
                string? mistake = voice.Read(values);
                // A later voice line of the same name replaces this one even for rows already
                // read, since rows keep only the name.
                voices[name] = voice;
                return mistake ?? "";
            case ["part", var name]:
                parts[name] = part = [];
                return "";
            case ["play", var name, .. var steps]:
                if (part == null || !voices.ContainsKey(name)) return $"\"{name}\" is no voice, or there is no part yet";
                var played = Array.FindAll(steps, step => step != "|");
                foreach (string step in played)
                    if (!IsStep(step)) return $"\"{step}\" is no step";
                part.Add(new Row(name, played));
                return "";
            case ["song", .. var names]:
                foreach (string name in names)
                    if (!parts.ContainsKey(name)) return $"\"{name}\" is no part";
                order = names;
                return "";
            default:
                return null;
        }
    }

    /// Adds the notes; returns what is missing, or null.
    public string? End()
    {
        if (order.Length == 0) return parts.Count > 0 ? "the parts need a line \"song\"" : null;
        if (tempo == 0) return "a song needs a tempo";
        // At tempo 120 with 4 steps a beat a step lasts 60 / 120 / 4 = 0.125 seconds, so a part of
        // 16 steps takes 2.
        float step = 60 / tempo / stepsPerBeat, start = 0;
        foreach (string name in order)
        {
            int longest = 0;
            foreach (var row in parts[name]) longest = Math.Max(longest, StepCount(row.Steps));
            foreach (var row in parts[name]) Add(row, longest, start, step);
            start += longest * step;
        }
        // A length given in the recipe wins. Otherwise the song ends with its last step, and a
        // release that reaches beyond does not lengthen it.
        if (recipe.Length == 0) recipe.Length = start;
        return null;
    }

    /// A shorter row is repeated until the part ends.
    void Add(Row row, int longest, float start, float step)
    {
        // An empty row would make the remainder below divide by zero.
        if (StepCount(row.Steps) == 0) return;
        // Here "at" counts steps and "i" entries: "A3:2 . C4" in a part of 6 steps gives A3 at 0,
        // a rest at 2, C4 at 3 and A3 again at 4. A note that would pass the part's end is
        // shortened.
        for (int at = 0, i = 0; at < longest; i++)
        {
            string text = row.Steps[i % row.Steps.Length];
            int length = StepLength(text);
            if (text[0] != '.') AddNotes(voices[row.Voice], text, start + at * step, Math.Min(length, longest - at) * step);
            at += length;
        }
    }

    void AddNotes(SoundLayer voice, string text, float at, float length)
    {
        // The voice is a struct passed by value, so these changes leave the one in the dictionary
        // as it was.
        voice.At += at;
        if (text[0] is 'x' or 'X')
        {
            if (text[0] == 'x') voice.Loud *= 0.65f;
            recipe.Layers.Add(voice);
            return;
        }
        // The release comes on top, so a note fades after its steps and not within them.
        voice.For = length + voice.Release;
        int colon = text.IndexOf(':');
        foreach (string note in (colon < 0 ? text : text[..colon]).Split('+'))
        {
            // Cannot be null, because IsStep let only readable notes into a row.
            voice.Pitch = Glide.Read(note)!.Value;
            recipe.Layers.Add(voice);
        }
    }

    static int StepCount(string[] steps)
    {
        int sum = 0;
        foreach (string step in steps) sum += StepLength(step);
        return sum;
    }

    /// "A3:8" lasts for eight steps.
    static int StepLength(string step) =>
        step.IndexOf(':') is var cut and > 0 && int.TryParse(step.AsSpan(cut + 1), out int length) ? Math.Clamp(length, 1, 1024) : 1;

    /// <summary>
    /// Guards what AddNotes relies on. ":4" fails for its empty note and "A3:" for its missing
    /// number, while "A3:0" passes and StepLength makes it 1.
    /// </summary>
    static bool IsStep(string step)
    {
        int cut = step.IndexOf(':');
        if (cut > 0 && !int.TryParse(step.AsSpan(cut + 1), out _)) return false;
        string what = cut < 0 ? step : step[..cut];
        return what is "." or "x" or "X"
            || Array.TrueForAll(what.Split('+'), note => note.Length > 0 && char.IsAsciiLetterUpper(note[0]) && Glide.Read(note) != null);
    }
}
