/*
 * Gives cut scenes the mercenary or player figure already standing in the lobby, or null without a
 * lobby.
 */
namespace Game;

public sealed partial class CutSceneControl
{
    private static partial SceneObject? LobbyFigure(bool mercenary) =>
        LobbyUI.instance == null ? null : mercenary ? LobbyUI.instance.GetLobbyMercenaryObject : LobbyUI.instance.GetLobbyPlayerObject;
}
