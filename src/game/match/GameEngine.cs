namespace Game;

// Knows the battle that runs and what characters are steered with. The first battle brings it; it outlives them all.
public partial class GameEngine : Component
{
    public enum DeviceKind { Desktop, Handheld }

    [Stored]
    public sealed class GameInputDesc
    {
        public DeviceKind platform;
        public SceneObject? InputPrefab;
    }

    public static GameEngine? instance;
    static readonly bool reset = Statics.OnReset(() => instance = null);

    [Stored] public GameInputDesc[] GameInputs = [];
    [Stored] public GameInputDesc DefaultInput = new();
    [Stored] public SceneObject? AIInputPrefab;

    public GameInfo? currentGameinfo;   // none outside a battle

    static DeviceKind Running => Device.Current.Handheld ? DeviceKind.Handheld : DeviceKind.Desktop;

    protected override void Created()
    {
        if (instance == null) instance = this;
        Object.KeepAcrossLevels();
    }

    // Whether developers' own things may stay in a level.
    public virtual bool IsDevEngine() => false;

    // What steers a character, in place of any that the parent has; the computer's reads no device. None without a template.
    public GameInput? CreateGameInput(SceneObject? parentGO, bool isAI)
    {
        if (parentGO != null)
            foreach (var old in parentGO.AllInChildren<GameInput>()) Discard(old, parentGO);
        var template = isAI ? AIInputPrefab : PlayerInput.InputPrefab;
        if (template == null) return null;
        var input = Scene.Create(template, parentGO).Get<GameInput>();
        if (input != null && parentGO != null) input.Enabled = !isAI;
        return input;
    }

    GameInputDesc PlayerInput => Array.Find(GameInputs, entry => entry.platform == Running) ?? DefaultInput;

    static void Discard(GameInput input, SceneObject parent)
    {
        if (input.Object == parent) input.DestroyNow();
        else input.Object.DestroyNow();
    }

    // For a test level's own interface.
    public void ChangeUIState(string state)
    {
        var harness = Scene.Find("TestUI");
        if (harness != null) harness.Call("ChangeState", state);
    }
}
