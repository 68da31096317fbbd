namespace Game;

public partial class Controller : Component
{
    public GameCharacter? controlledCharacter;
    public virtual void Possess(GameCharacter? target) => controlledCharacter = target;
}

public partial class NetController : Controller;
public partial class GameTrigger : GameActor;
public partial class MoveByMakePath : Component;
public partial class NaviArowUI : Component;
