namespace Game;

// What the player sees over a match.
public sealed partial class GameUI : Component
{
    // None outside a match.
    public static GameUI? Current
    {
        get
        {
            var info = GameEngine.instance == null ? null : GameEngine.instance!.currentGameinfo;
            return info == null ? null : info!.currentUI;
        }
    }

    public void SetSkillCount(long skillISN, int count, int countEx) { }
}
