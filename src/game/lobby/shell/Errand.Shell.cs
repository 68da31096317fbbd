/*
 * Gives errands the lobby as their shell while it exists and is active, otherwise null.
 */
namespace Game;

public sealed partial class Errand
{
    private static partial Component? Shell() =>
        LobbyUI.instance != null && LobbyUI.instance.Object.ActiveInTree ? LobbyUI.instance : null;
}
