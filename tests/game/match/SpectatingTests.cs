/*
 * Follows the camera of a fallen player through his mates. The constructor begins a round for each
 * test, and WatchFirstMate kills the player, waits for spectating to start and fixes the camera on
 * mates[0]. From this common state the tests let others fall or leave and measure when the camera
 * moves on, or check that the killer's name stays on show.
 */
using System.Linq;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// What one who has fallen sees of a demolition round: five against five, who stand still.
public sealed class SpectatingTests : ServedMatch
{
    readonly CharacterHuman[] mates;

    static GameCharacter? Watched => SpectatingHelper.GetCameraTarget();

    public SpectatingTests() : base(eGameMode.Normal_Team_Demolition_Mode, bots: 9)
    {
        Begin();
        // The four mates without the player, so mates[2..] are the last two and mates[3] is the
        // last man.
        mates = [.. match.Soldiers.Where(soldier => soldier != Me && soldier.IsMyPlayerTeam())];
    }

    static void Fell(params CharacterHuman[] soldiers)
    {
        foreach (var soldier in soldiers) soldier._ProcessDead(null);
    }

    void WatchFirstMate()
    {
        Fell(Me);
        // Until gives back the seconds it took: spectating begins three seconds after the player's
        // own death.
        Assert.Equal(3, match.Until(() => SpectatingHelper.IsSpectating), .1f);
        SpectatingHelper.SetCameraTarget(mates[0]);
        match.Frames();
    }

    [Fact]
    public void Nobody_looks_at_a_fallen_mate_for_more_than_three_seconds_whoever_else_falls()
    {
        WatchFirstMate();
        Fell(mates[0]);
        match.Play(2);
        Assert.Same(mates[0], Watched);
        Fell(mates[1]);
        // Two of the three seconds are over. One is left, because the second death must not start
        // the count again.
        Assert.Equal(1, match.Until(() => Watched != mates[0]), .1f);
        Assert.Contains(Watched, mates[2..]);

        var gone = (CharacterHuman)Watched!;
        Tell(WY_EXIT_NOTICE, gone.uNetId);
        match.Frames(2);
        Assert.Contains(Watched, mates[2..].Except([gone]));
    }

    [Fact]
    public void The_last_man_is_seen_at_once()
    {
        WatchFirstMate();
        Fell(mates[0]);
        match.Play(1);
        // The end of the range is not included: mates 1 and 2 fall and only mates[3] lives. The
        // camera goes to him after one second, without waiting for the third.
        Fell(mates[1..3]);
        match.Frames(2);
        Assert.Same(mates[3], Watched);
    }

    [Fact]
    public void While_the_bomb_burns_the_fallen_are_left_after_a_glance()
    {
        WatchFirstMate();
        ((DemolitionMode)match.Mode).CountdownTime = 20;
        Fell(mates[0]);
        Assert.Equal(.5f, match.Until(() => Watched != mates[0]), .1f);
    }

    [Fact]
    public void Whoever_watches_a_mate_still_reads_who_has_killed_him()
    {
        // Told by hand, since Fell names no killer.
        GameUI.instance!.UIWnd_KillInfo(Enemies[0].uNetId, Me.uNetId, false);
        WatchFirstMate();
        match.Play(4);
        Assert.True(GameUI.instance.ShowsKiller);
        ((DemolitionMode)match.Mode).OnRecvP2P_RoundInit();
        // The beginning of a new round takes the killer off the display.
        match.Frames(2);
        Assert.False(GameUI.instance.ShowsKiller);
    }
}
