namespace Game;

// The figure that stands behind the lobby's pages.
public sealed partial class LobbyCharacter : Component
{
    public UserSlotType userSlotType { get; set; }
}
