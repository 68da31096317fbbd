/*
 * Checks that a purchase is charged once even when the line breaks before its answer arrives. Lose
 * replaces the client's way of posting, so that the first requests reach the server but their
 * answers are thrown away. Buy then asks for one grenade at 600 gold, and Gold reads from the
 * server what is left of the 10000.
 */
using System.Net.Sockets;
using System.Text;
using System.Threading;
using Game;

namespace WholeClient.Tests;

public class RepeatedCallTests : ClientOnServers
{
    const int Grenade = 200001;

    public RepeatedCallTests()
    {
        LogIn();
        Have(gold: 10000);
    }

    /// Lets the server do its work, and gives up before its answer is read.
    sealed class LostAnswer : IWebCall
    {
        public bool Done => true;
        public string? Error => "the line is broken";
        public string Text => "";
        public void Abandon() { }

        /// <summary>
        /// Does its work at once, so Done can be true from the start. The option keeps the query
        /// exactly as the client wrote it. Waiting for the first bytes of the answer makes sure the
        /// server has handled the purchase before the line is closed.
        /// </summary>
        public LostAnswer(string url)
        {
            var address = new Uri(url, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
            using var line = new TcpClient(address.Host, address.Port);
            line.GetStream()
                .Write(Encoding.ASCII.GetBytes(
                    $"POST {address.PathAndQuery} HTTP/1.1\r\nHost: {address.Authority}\r\nContent-Length: 1\r\n\r\n\0"));
            Assert.True(SpinWait.SpinUntil(() => line.Available > 0, 60_000));
        }
    }

    /// <summary>
    /// The lambda shares the counter between posts, so retries within one purchase use it up too;
    /// after that, posts go out normally.
    /// </summary>
    void Lose(int answers) => WebProcessor.Post = url => answers-- > 0 ? new LostAnswer(url) : HttpCall.Post(url);

    bool Buy() => Ask((WebProtocols.OnProtocolComplete done) =>
        Calls.GetBuyItemInfo(Me.USN, Grenade, 1, (ok, item) => done(ok && item!.use_cnt == 1)));

    long Gold
    {
        get
        {
            Reload();
            return Me.GOLD;
        }
    }

    [Fact]
    public void A_purchase_whose_answer_was_lost_counts_once()
    {
        // Two lost answers are within the client's patience: its third try gets through and 600
        // gold are taken once.
        Lose(2);
        Assert.True(Buy());
        Assert.Equal(9400, Gold);
    }

    [Fact]
    public void A_second_purchase_after_an_answer_is_a_new_one()
    {
        Assert.True(Buy());
        Assert.True(Buy());
        Assert.Equal(8800, Gold);
    }

    [Fact]
    public void An_answer_that_was_never_fetched_outlives_the_server()
    {
        Lose(3);
        Assert.False(Buy());            // the client gives up
        // The purchase was made but its answer was not received. Asking again after the restart
        // returns that purchase, so Gold is 9400 and not 8800.
        RestartServers();
        Assert.True(Buy());
        Assert.Equal(9400, Gold);
        Pass(TimeSpan.FromMinutes(1));
        Assert.True(Buy());
        Assert.Equal(8800, Gold);
    }
}
