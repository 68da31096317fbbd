namespace Game;

// Who plays in a developers' level.
[Stored]
public sealed class OnlineUserDev : Component
{
    public string CharacterName = "";
    public int Exp, Rank;
    public CharacterProfileDev[] DevPlayers = [];
}
