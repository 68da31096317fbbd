namespace Game;

public sealed partial class Player
{
    public BattleSeat? SeatInfo { get; set; }
    public GameCharacter? GameCharacter { get; set; }

    // Who is sent in by an act's script has no seat in the room.
    public static Player OfSquad(GameCharacter soldier) =>
        new(new() { helper_f = 'Y' }) { TeamID = soldier.TeamID, IsAI = true, GameCharacter = soldier };

    // A mercenary is seated under the nickname of whoever has brought him.
    public string ShownName => IsMercenary && GameCharacter != null
        && GameFactory.Find<ovCharacterInfo>(GameCharacter.iFactoryIndex) is ovCharacterInfo soldier ? soldier.strCharacterName : CallSign ?? NickName;
}
