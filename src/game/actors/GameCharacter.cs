namespace Game;

public partial class GameCharacter : GameActor;
