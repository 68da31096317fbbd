/*
 * Describes what a session can be spent on as a venue with a mode, offers ready lists of such
 * rounds, and works out from the two values whether a round is online or has no clock.
 */
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

public enum Venue { Match, Party, Range, Act, Tutorial }

/// One thing that an evening can be spent with.
public sealed record Round(Venue Venue, eGameMode Mode = Training_Mode)
{
    public static readonly Round[] Matches =
    [
        new(Venue.Match, Normal_Team_DeathMatch_Mode), new(Venue.Match, Normal_Individual_DeathMatch_Mode),
        new(Venue.Match, Normal_Team_Demolition_Mode), new(Venue.Match, Normal_Team_Sniper_Mode),
        new(Venue.Match, Rank_Team_DeathMatch_Mode),
        new(Venue.Match, AI_Team_DeathMatch_Mode), new(Venue.Match, AI_Individual_DeathMatch_Mode),
    ];

    public static readonly Round[] Scripted = [new(Venue.Range), new(Venue.Act), new(Venue.Tutorial)];

    public static readonly Round[] OfAParty =
    [
        new(Venue.Party, Normal_Team_DeathMatch_Mode), new(Venue.Party, Normal_Team_Demolition_Mode),
        new(Venue.Party, Normal_Team_Sniper_Mode), new(Venue.Party, AI_Individual_DeathMatch_Mode),      // the bot tab's card
    ];

    /// <summary>
    /// A party is online whatever its mode, so AI_Individual_DeathMatch_Mode is online in a party
    /// and offline in a match. Outside parties the answer rests on the numeric order of eGameMode.
    /// </summary>
    public bool IsOnline => Venue == Venue.Party || Mode is >= Rank_Team_DeathMatch_Mode and <= Normal_Team_Sniper_Mode;
    public bool HasNoClock => Venue is Venue.Act or Venue.Range || Mode == Normal_Team_Demolition_Mode;

    public override string ToString() => Venue switch
    {
        Venue.Match => $"{Mode}",
        Venue.Party => $"{Mode} in a party",
        _ => $"{Venue}",
    };
}
