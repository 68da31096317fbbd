namespace Game;

// The picture of the player's soldier in the lobby, as he cheers.
public sealed class CheeringSoldier : Component
{
    const float Look = .2f;     // seconds

    protected override void Activated() => Run(Follow());

    // After a match the window can open before he has come to the lobby with his weapon.
    Steps Follow()
    {
        while (true)
        {
            var soldier = LobbyUI.instance is var lobby && lobby != null ? lobby.GetLobbyCharacter : null;
            if (soldier != null) Object.Get<Sprite>()!.SpriteName = soldier.CheeringPicture;
            yield return Wait.Seconds(Look);
        }
    }
}
