namespace Game;

// What the monsters' controllers and the props of a level will bring.
public partial class GeneralBotAIController : AIController
{
    public int moveIncCount;
    public SceneObject? laserScope;
}
