/*
 * Logs in, lets a ReplyStorm loose on the running client, and then checks that no exception was
 * reported and a restarted client can log in.
 */
using Game;

namespace Servers.Tests;

public sealed class BentReplies : Online
{
    [Fact]
    public void Whatever_a_reply_holds_the_client_goes_on()
    {
        LogIn();
        new ReplyStorm(servers.Players).Run(3000, () => client.Frames());
        Assert.DoesNotContain(client.Problems, problem => problem.Contains("Exception: "));
        // Puts the plain call in place before the restart, so that the last login uses it.
        WebProcessor.Post = HttpCall.Post;
        Restart();
        Assert.True(LogIn().Ok);
    }
}
