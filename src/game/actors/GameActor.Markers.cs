namespace Game;

// The marks of the HUD that follow the actor.
public partial class GameActor
{
    // Without a HUD there are none.
    public void InitHpUI(string nickName, bool bMyTeam) { }
}
