/*
 * Checks that a link ends when the machine loses the address it runs over, and that another can be
 * opened afterwards. The test puts an extra address on the loopback device, connects to a listener
 * there, removes the address and waits for the link to notice.
 */
using System;
using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Engine.Tests;

public class LineWatchTests
{
    const string Address = "10.255.77.1";

    [Fact]
    public async Task Who_loses_his_address_loses_the_link_and_can_open_another_one()
    {
        // ChangeAddress both adds the address and tells whether that worked, so the test is
        // skipped where the right to do so is missing.
        Assert.SkipUnless(OperatingSystem.IsLinux() && ChangeAddress("add"), "Only who runs the machine can give it another address.");
        using var near = Listen(IPAddress.Parse(Address));
        using var other = Listen(IPAddress.Loopback);
        var link = Open(near);
        Assert.True(link.WaitOpen(5));
        ChangeAddress("del");
        Assert.True(SpinWait.SpinUntil(() => !link.Connected, TimeSpan.FromSeconds(5)));

        // Runs as a task so that a Close that blocks fails the wait below instead of hanging the
        // test.
        var next = Task.Run(() =>
        {
            link.Close();
            link = Open(other);
            return link.WaitOpen(5);
        });
        Assert.True(await next.WaitAsync(TimeSpan.FromSeconds(10)));      // the old link's end must not hold up the program
        link.Close();
    }

    static TcpListener Listen(IPAddress address)
    {
        var listener = new TcpListener(address, 0);
        listener.Start();
        return listener;
    }

    static TcpLink Open(TcpListener listener)
    {
        var place = (IPEndPoint)listener.LocalEndpoint;
        return new(place.Address.ToString(), place.Port, (_, _, _) => { });
    }

    static bool ChangeAddress(string how)
    {
        try
        {
            using var run = Process.Start(new ProcessStartInfo("ip", ["address", how, Address + "/32", "dev", "lo"]) { RedirectStandardError = true })!;
            run.WaitForExit();
            // A refusal shows as a nonzero exit code; the exception below covers a machine where
            // the command cannot be started.
            return run.ExitCode == 0;
        }
        catch (Win32Exception) { return false; }
    }
}
