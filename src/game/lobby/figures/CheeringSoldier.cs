namespace Game;

// The picture of the player's soldier in the lobby, as he cheers.
public sealed class CheeringSoldier : Component
{
    protected override void Activated()
    {
        var soldier = LobbyUI.instance is var lobby && lobby != null ? lobby.GetLobbyCharacter : null;
        if (soldier != null) Object.Get<Sprite>()!.SpriteName = soldier.CheeringPicture;
    }
}
