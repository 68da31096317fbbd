/*
 * Carries the presenter's name, with "Scene" appended, and the state coroutine SceneManager passes
 * on.
 */
namespace Game;

public sealed class GenerateScenePresenterCommand(string name, string stateCoroutine) : GeneratePresenterCommand(name + _postfix)
{
    const string _postfix = "Scene";

    public string StateCoroutine => stateCoroutine;
    public string PresenterName => mName;
}
