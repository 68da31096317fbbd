/*
 * Runs a ReplyStorm over a logged-in client and passes if no exception is reported and a restarted
 * client can still log in.
 */
using Game;

namespace WholeClient.Tests;

public sealed class BrokenReplyTests : ClientOnServers
{
    [Fact]
    public void Whatever_a_reply_holds_the_client_goes_on()
    {
        LogIn();
        new ReplyStorm(servers.Players).Run(3000, () => client.Frames());
        Assert.DoesNotContain(client.Problems, problem => problem.Contains("Exception: "));
        WebProcessor.Post = HttpCall.Post;
        Restart();
        Assert.True(LogIn().Ok);
    }
}
