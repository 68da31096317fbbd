/*
 * Gathers the figures of all the classes below into one list, picks by length and by name, and
 * prints them in list order. Two environment variables turn a run into something else: one hands
 * over to a shop, the other prints a single first load and returns before any figure is chosen.
 * Both are looked at before the arguments are read.
 */
using System;
using Figures;

// tests/bench [long] [WORD...]: prints the figures, or those whose names hold one of the words
// The process that a figure kills.
if (Environment.GetEnvironmentVariable(nameof(Servers.Tests.Customer)) is { } shop) Servers.Tests.Customer.Shop(shop);
Art.GameArt.Install();
Engine.DataType.Know(typeof(Game.Core).Assembly);      // clips name its handlers
if (Environment.GetEnvironmentVariable(MatchFigures.First) is { } first)
{
    Console.WriteLine(MatchFigures.LoadFirst(first));
    return;
}
// The word must be written exactly so. It swaps the choice instead of widening it: with it only
// long figures run, without it only short ones.
bool all = Array.IndexOf(args, "long") >= 0;
// Taken out here, or "long" would also be sought in the names.
var words = Array.FindAll(args, a => a != "long");
var figures = Array.FindAll([.. StartFigures.All, .. LobbyFigures.All, .. PageFigures.All, .. HangarFigures.All, .. WorldFigures.All,
    .. MatchFigures.All, .. ArsenalFigures.All, .. BotFigures.All, .. SceneFigures.All, .. FieldFigures.All, .. InterfaceFigures.All,
    .. NetFigures.All, .. RelayFigures.All, .. PlayerFigures.All, .. ActFigures.All, .. GoalFigures.All, .. DemolitionFigures.All, .. RestlessFigures.All,
    .. MonthFigures.All, .. WeaponFigures.All, .. DifficultyFigures.All, .. DrumFigures.All, .. NewcomerFigures.All, .. SniperFigures.All,
    .. ExposureFigures.All, .. DuelFigures.All, .. GuardFigures.All, .. RoundFigures.All, .. AloneFigures.All,
    .. AtOnceFigures.All, .. ExposureFigures.Comebacks, .. SlipFigures.All, .. AimedFigures.All, .. CoverFigures.All, .. BehindHimFigures.All,
    .. ShoulderFigures.All, .. SizeFigures.All, .. LensFigures.All, .. MeantFigures.All, .. BurstFigures.All, .. GunFigures.All, .. ThrowFigures.All, .. SoundFigures.All],
    (Figures.Figure figure) => figure.Long == all
        && (words.Length == 0 || Array.Exists(words, word => figure.Name.Contains(word, StringComparison.OrdinalIgnoreCase))));
foreach (var figure in figures) figure.Print();
if (figures.Length == 0) Console.Error.WriteLine("No figure matches.");
