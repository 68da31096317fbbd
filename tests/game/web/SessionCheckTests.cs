/*
 * Runs the token checker against scripted replies and counts its queries: a further query means
 * that the session goes on. Start stores term, token and tx_idx before the checker runs, as the
 * first check goes out at once.
 */
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

public class SessionCheckTests : WebTest
{
    void Start(float term)
    {
        Core.Presenter.Get<PluginManager>()!.SetUserTokenCheckTerm_Sec(term);
        (registry.User.AuthKey, registry.User.Tx_idx) = ("token", "9");
        var checker = new SceneObject("checker").Add<UserTokenChecker>();
        checker.Run(checker.Start_UserTokenChecker());
    }

    [Fact]
    public void The_token_is_checked_at_once_and_then_by_real_time()
    {
        Start(300);
        // Game time stands still from here, yet the second check must come.
        Clock.SetScale("pause", 0);
        client.Frames(3);
        Assert.Equal(["u1=61&u2=1234&u3=token&u4=9"], web.Queries);
        // 299 steps of one second stay below the term of 300; the next three pass it.
        client.Frames(299, 1);
        Assert.Single(web.Queries);
        client.Frames(3, 1);
        Assert.Equal(2, web.Queries.Count);
    }

    /// <summary>
    /// A refusal or unreadable text ends the checks; an empty text, a broken line or silence does
    /// not.
    /// </summary>
    [Theory]
    [InlineData("""{"result":-602}""", false)]
    [InlineData("""{"result":-2}""", false)]
    [InlineData("""{"result":-70000}""", false)]
    [InlineData("no json", false)]
    [InlineData("", true)]
    [InlineData(Broken, true)]
    [InlineData(Silence, true)]
    public void Only_an_answer_can_end_the_session(string? reply, bool goesOn)
    {
        web.On("u1=61&", reply);
        Start(1);
        client.Frames(40, 1);
        Assert.Equal(goesOn, web.Queries.Count > 1);
    }

    [Fact]
    public void Without_a_pause_and_a_network_the_game_goes_on()
    {
        Network.Reachable = false;
        Start(0);
        client.Frames(5);
        Assert.Empty(web.Queries);
    }
}
