namespace Game;


public partial class GameTrigger : GameActor;
public partial class MoveByMakePath : Component;
public partial class NaviArowUI : Component;
