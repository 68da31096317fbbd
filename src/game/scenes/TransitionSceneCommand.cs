namespace Game;

// Asks for another level. Its presenter is named after the level unless said otherwise.
public sealed class TransitionSceneCommand(string name) : Command
{
    public string SceneName { get; } = name;
    public string ScriptName { get; private set; } = name;   // without "Scene" at its end
    public string StateCoroutine { get; private set; } = "";

    // Takes the reason when the change breaks off. Without it the player is asked to start the game anew.
    public Action<string>? IfBroken { get; init; }

    public void CommandScript(string script) => ScriptName = script;
    public void CommandStateCoroutine(string stateCoroutine) => StateCoroutine = stateCoroutine;
}
