namespace Game;


public partial class GameTrigger : GameActor;
public partial class NaviArowUI : Component;
