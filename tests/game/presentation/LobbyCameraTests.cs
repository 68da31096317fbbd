/*
 * Sends the lobby's camera from page to page and compares the places where it comes to rest. After
 * asks for a page, plays 75 frames and gives the position; the calls build on each other, since
 * each move begins where the one before ended.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class LobbyCameraTests
{
    [Fact]
    public void The_camera_goes_with_the_pages_and_comes_back()
    {
        using var client = new Client().Start();
        var camera = Scene.Create(Assets.Get<SceneObject>("Levels/Lobby")!.Find("Main Camera")!);
        var control = camera.Get<CameraAnimControl>()!;
        Vector3 After(ELobbyPage page, bool fresh = false)
        {
            if (fresh) control.Init3DCamera();
            control.Set3DCameraMoveing(page, true);
            client.Frames(75);
            return camera.Position;
        }
        static bool Near(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < .15f;       // it sways a little
        var soldier = After(ELobbyPage.MainLobby);
        var shop = After(ELobbyPage.Market);
        Assert.False(Near(soldier, shop));
        // The camera was at the market before, and for a page without a view it has to stay there,
        // not go back to the soldier.
        Assert.True(Near(shop, After(ELobbyPage._SingleChapter)));       // has no view of its own
        // Here the control is set up anew first, and must still find the soldier's view.
        Assert.True(Near(soldier, After(ELobbyPage.MainLobby, true)));
        Assert.True(Near(shop, After(ELobbyPage.Market)));
        Assert.True(Near(soldier, After(ELobbyPage.MainLobby)));
    }
}
