namespace Game;

// Runs a battle.
public partial class GameEngine : Component
{
    public static GameEngine? instance;
    static readonly bool reset = Statics.OnReset(() => instance = null);

    public GameInfo? currentGameinfo;   // none outside a battle

    // Whether developers' own things may stay in a level.
    public virtual bool IsDevEngine() => false;

    // What steers a character below the object; none while there is no template for it.
    public GameInput? CreateGameInput(SceneObject controller, bool isAI) => null;
}
