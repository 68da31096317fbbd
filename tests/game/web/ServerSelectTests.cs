/*
 * Picks a region in the server list and checks that it is only stored at first, with a notice
 * shown, and that the version server's address changes after the client has restarted.
 */
namespace Game.Tests;

public class ServerSelectTests
{
    [Fact]
    public void Another_region_is_stored_and_used_after_a_restart()
    {
        using var client = new Client();
        Settings.Set("VersionServer.North_America", "http://north/");
        client.Start();
        var select = new SceneObject("list").Add<ServerSelect>().WithBlankWidgets();
        Choose(0);
        // Region 0 stores nothing and brings no notice.
        Assert.False(Preferences.Has("eServerType"));
        Assert.Empty(Sight.Find("POP_OneButton"));
        Choose(1);
        Assert.Single(Sight.Find("POP_OneButton"));
        Assert.DoesNotContain("north", Core.Presenter.Get<ResourceManager>()!.GetVersionServerURL());
        // Saved before the restart, since the choice has to outlive the client.
        Preferences.Save();

        client.Restart();
        Settings.Set("VersionServer.North_America", "http://north/");
        client.Start();
        Assert.Equal("http://north/", Core.Presenter.Get<ResourceManager>()!.GetVersionServerURL());

        void Choose(int region)
        {
            select.popuplist.Index = region;
            select.SelectServer();
        }
    }
}
