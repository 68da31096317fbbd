/*
 * Lets FrameStorm loose on the lobby, the game server and the client, and requires that
 * world.Problems stays empty. After the storm two ordinary players must still get into a match on
 * the same servers.
 */
using Game;

namespace Servers.Tests;

public sealed class BrokenFrameTests : WireServers
{
    const int Frames = 5000;

    [Fact]
    public void Nothing_that_a_peer_sends_harms_the_servers()
    {
        new FrameStorm().AtTheLobby(lobby, Frames);
        game.GatherSeconds = .05f;
        new FrameStorm().AtTheGame(game, accounts, Frames);
        var (one, other) = (Join(1), Join(2));
        // Set back from the short time of the storm before the two real players search.
        game.GatherSeconds = Patience;
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, one, other);
        Play(one, other);
        world.Frames();
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Nothing_that_a_server_sends_harms_the_client()
    {
        Core.Singleton.Add<GameRegistry>().Initialize();
        Core.Presenter.Add<QZManager>();
        new FrameStorm().AtTheClient(Frames * 4);
        Assert.Empty(world.Problems);
    }
}
