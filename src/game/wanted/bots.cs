namespace Game;

public partial class GameTrigger : GameActor;
public partial class NaviArowUI : Component;
public partial class GameTrigger { public void EndTrigger() { } }
