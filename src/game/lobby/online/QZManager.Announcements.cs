namespace Game;

public sealed partial class QZManager
{
    // Tells everybody in the lobby, if the thing is rare enough.
    public static void BroadCastGettingItem(string itemcode, int grade, int type)
    {
        if (Core.ScenePresenter is LobbyScene scene) scene.ItemGetAnnouncementReq(itemcode, (byte)grade, (byte)type);
    }
}
