/*
 * Starts a client and checks what stands afterwards: one Core with its services, the BeginScene
 * presenter, and a console only if the device's switch file asks for it.
 */
namespace Game.Tests;

public class StartUpTests
{
    [Fact]
    public void The_start_level_brings_the_root_with_its_services_and_its_presenter()
    {
        using var client = new Client().Start();

        Assert.True(Core.IsAwake);
        Assert.Equal("0.1.0", Core.Presenter.Get<Versions>()!.BuildVersion);
        var core = Scene.Find("GameCore")!;
        foreach (var name in (string[])["Versions", "ResourceManager",
            "GameFactory", "AdManager", "Ad_Banner", "QZManager", "PluginManager"])
            Assert.True(core.Find(name) != null, name);
        Assert.IsType<BeginScene>(Core.ScenePresenter);
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void A_second_root_gives_way_and_leaves_everything_to_the_first()
    {
        using var client = new Client().Start();
        var registry = Core.Singleton.Get<GameRegistry>();
        // Starts again over the running client, so a second root appears beside the first.
        client.Start();
        Assert.Same(registry, Core.Singleton.Get<GameRegistry>());
        Assert.Single(Scene.All<Core>());
        // Runs on for a few frames, so that a late effect of the second root's end on the first
        // would show.
        client.Frames(3);
        Assert.True(Core.IsAwake);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("SHOW_CONSOLE_LOG", true)]
    public void Players_see_the_console_only_when_their_device_says_so(string switches, bool there)
    {
        using var client = new Client();
        // Written before Start, so that the switch is there during start-up; an empty file
        // switches nothing on.
        Files.Write("qz_config.txt", switches);
        client.Start();
        Assert.Equal(there, Console.GUI != null);
    }
}
