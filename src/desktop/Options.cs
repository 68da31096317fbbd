/*
 * Turns the words of the command line into settings that other code can read but not set. The
 * constructor walks the words once from left to right, and an option that needs a value takes the
 * next word and moves the walk past it. Difficulty and language go through readers that refuse
 * what is out of range or unknown. When an option comes twice, the later value holds.
 */
using System;
using System.Collections.Generic;
using Engine;
using Game;

namespace Desktop;

// What the player wrote behind the program's name.
sealed class Options
{
    const string Title = "Begin";

    public const string Usage = """
        --data DIR         keeps the player's files in DIR
        --servers ADDRESS  joins the servers of another running game
        --language xx      en, ko, es, pt or ru in place of the computer's language
        --level NAME       starts in another level: Widgets shows the interface's parts, a battle level needs no log-in
        --bots             plays that battle level against bots; with it:
          --difficulty N     1 to 5          --weapons CODE,CODE  the player's two weapons
          --seconds N        the time limit  --watch              the computer plays the player's soldier too
        --touch            shows the controls of a touch screen; the mouse is a finger
        --headless         runs without window and sound
        --verbose          prints the whole log, not only warnings and errors
        --driven DIR       obeys commands from standard input, for tests/drive; pictures go to DIR
        --patient          with it, time stands still while there is no command, also for the game's own servers
        """;

    public bool Help { get; private set; }
    public string? Data { get; private set; }
    public string? Servers { get; private set; }
    /// <summary>
    /// Null only while the option was not given, since a code that is not known throws.
    /// </summary>
    public DeviceLanguage? Language { get; private set; }
    public string Level { get; private set; } = Title;
    public BotMatchPlan? Bots { get; private set; }
    public bool Touch { get; private set; }
    public bool Headless { get; private set; }
    public bool Verbose { get; private set; }
    public string? Driven { get; private set; }
    public bool Patient { get; private set; }

    // For the game: it may know more.
    public List<string> Others { get; } = [];

    // Throws FormatException with a message for the player.
    public Options(string[] words)
    {
        for (int i = 0; i < words.Length; i++)
        {
            switch (words[i])
            {
                case "--help": Help = true; break;
                case "--touch": Touch = true; break;
                case "--headless": Headless = true; break;
                case "--patient": Patient = true; break;
                case "--verbose": Verbose = true; break;
                case "--data": Data = Value(); break;
                case "--driven": Driven = Value(); break;
                case "--servers": Servers = Value(); break;
                case "--level": Level = Value(); break;
                // Keeps a plan that an earlier option began, so "--seconds 90 --bots" still has
                // its 90 seconds. The four options below likewise begin a plan when there is none,
                // and change one field of it.
                case "--bots": Bots ??= new(); break;
                case "--watch": Bots = (Bots ?? new()) with { Watch = true }; break;
                case "--weapons": Bots = (Bots ?? new()) with { Weapons = Value().Split(',') }; break;
                case "--seconds": Bots = (Bots ?? new()) with { Seconds = int.Parse(Value()) }; break;
                case "--difficulty": Bots = (Bots ?? new()) with { Difficulty = ReadDifficulty(Value()) }; break;
                case "--language": Language = ReadLanguage(Value()); break;
                // Misspelt options land here too, and so does the word behind them: neither throws
                // here.
                default: Others.Add(words[i]); break;
            }

            // Moving i on keeps the loop from reading the value as an option. A next word that
            // begins with "--" counts as missing: "--data --touch" throws "--data needs a value.",
            // as i still stands on the option then.
            string Value() => i + 1 < words.Length && !words[i + 1].StartsWith("--")
                ? words[++i] : throw new FormatException($"{words[i]} needs a value.");
        }
    }

    // A game that begins anew does so at the title.
    public void ForgetLevel() => (Level, Bots) = (Title, null);

    /// <summary>
    /// A cast to an enum checks nothing, so the range is tested before it: 5 passes, 0 and 6 throw.
    /// </summary>
    static PVPBotDeathMatchTab.eDifficulty ReadDifficulty(string number) =>
        int.Parse(number) is >= 1 and <= 5 and var step
            ? (PVPBotDeathMatchTab.eDifficulty)step : throw new FormatException("Difficulties go from 1 to 5.");

    /// <summary>
    /// Null and Other are both refused, so Language never holds Other.
    /// </summary>
    static DeviceLanguage ReadLanguage(string code) =>
        DesktopDevice.LanguageOf(code) is { } language and not DeviceLanguage.Other
            ? language : throw new FormatException($"The game does not know the language \"{code}\".");
}
