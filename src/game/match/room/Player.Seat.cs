namespace Game;

public sealed partial class Player
{
    public BattleSeat? SeatInfo { get; set; }
    public GameCharacter? GameCharacter { get; set; }

    // A mercenary is seated under the nickname of whoever has brought him.
    public string ShownName => IsMercenary && GameCharacter != null
        && GameFactory.Find<ovCharacterInfo>(GameCharacter.iFactoryIndex) is ovCharacterInfo soldier ? soldier.strCharacterName : CallSign ?? NickName;
}
