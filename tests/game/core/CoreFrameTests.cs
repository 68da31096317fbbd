/*
 * Checks the frame loop of the running game, which can be locked, paused and reset and which
 * measures its frame rate, and how version texts are split and compared.
 */
namespace Game.Tests;

public class CoreFrameTests
{
    [Fact]
    public void The_gate_stops_services_and_time_and_gives_both_back()
    {
        using var client = new Client().Start();
        Clock.SetScale("slow motion", .5f);
        Core.Process.Lock();
        // Locks are not counted: after two of them a single Unlock gives back the slow motion.
        Core.Process.Lock();
        Assert.Equal(0, Clock.Scale);
        Core.Process.Unlock();
        Assert.Equal(.5f, Clock.Scale);

        Core.Process.Lock();
        Core.Process.Pause();
        // Reset lifts lock and pause together and drops the slow motion as well, so the scale is 1
        // and not .5.
        Core.Process.Reset();
        Assert.Equal(1, Clock.Scale);
        Assert.True(Core.Process.Enable && Core.Process.PlayRunning);
    }

    [Fact]
    public void The_frame_rate_is_smoothed()
    {
        using var client = new Client().Start();
        Assert.Equal(0, Core.Process.FPS);
        client.Frames(1, .02f);
        // The figure fits a smoothed frame time that takes a tenth of each new one: .02 × .1 =
        // .002 s, or 500 a second. After 100 more frames it has settled near .02 s, or 50.
        Assert.Equal(500, Core.Process.FPS, 1);
        client.Frames(100, .02f);
        Assert.Equal(50, Core.Process.FPS, .1f);
    }

    [Theory]
    [InlineData("3", 3, 0, 0)]
    [InlineData("1.2.3.4", 1, 2, 3)]
    public void Version_texts_may_be_short_or_long(string text, int major, int minor, int build)
    {
        var version = new Version();
        version.Set(text);
        Assert.Equal((major, minor, build, text), (version.Major, version.Minor, version.Build, version.VersionStr));
    }

    [Fact]
    public void A_version_is_new_when_any_of_its_parts_is_higher()
    {
        var version = new Version();
        version.Set(2, 0, 0);
        Assert.True(version.CheckNewVersion("1.5.0"));
        Assert.False(version.CheckNewVersion("2.0.0"));
        Assert.Throws<FormatException>(() => version.Set("two"));
    }
}
