/*
 * Plays two rounds in one seeded RestlessEvening, the second by touch, and separately presses
 * Escape around the moment an online match is found, to check that the player still ends up in the
 * mode he searched for.
 */
using Game;

namespace WholeClient.Tests;

/// A taste of "tests/bench long restless", and what that has found.
public sealed class RestlessMatchTests
{
    [Fact]
    public void Nothing_in_a_match_fails_whatever_is_pressed()
    {
        using var evening = new RestlessEvening(seed: 1);
        evening.Play(new(Venue.Match, eGameMode.Normal_Team_DeathMatch_Mode), frameRate: 20, seconds: 10);
        evening.Play(new(Venue.Match, eGameMode.AI_Individual_DeathMatch_Mode), frameRate: 20, seconds: 10, byTouch: true);
    }

    [Theory]
    [InlineData(0)]         // at once: the loading picture is not there yet
    [InlineData(1)]
    public void Going_back_after_a_match_is_found_does_not_change_its_mode(float secondsLater)
    {
        using var match = new OnlineMatch();
        var player = match.Host;
        player.Line.Delay = 20;
        match.Until(() => player.IsInLobby);
        LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MultiPVP, (int)eGameMode.Normal_Team_DeathMatch_Mode);
        player.Search(eGameMode.Normal_Team_DeathMatch_Mode);
        // A room number other than zero is the sign that a match was found. Escape follows 0 or 1
        // seconds later, so it falls between finding the match and playing it.
        match.Until(() => GameRegistry.Current!.GameRoomID != 0, 20);
        match.Play(secondsLater);
        Input.FeedKey(Key.Escape, true);
        match.Until(() => player.IsPlaying, 20);
        Assert.IsType<Versus3on3Mode>(player.Mode);
        Assert.Empty(player.Problems);
    }
}
