namespace Game;

// Changes scenes, each change as a task over several frames.
public sealed class SceneManager : Presenter
{
    // The kinds of scene. A member's name is that of a level, and of its presenter without "Scene".
    public enum Scene { Begin, Tutorial, Lobby, InGame, Count }

    public const string DeveloperLevel = "Developer";       // the short way into a match

    const int RestartText = 10005;

    protected override void Created()
    {
        CommandRegister.AddCallback<TransitionSceneCommand>(_OnTransitionScene);
        CommandRegister.AddCallback<GenerateScenePresenterCommand>(_OnGenerateScenePresenter);
        Binder.SetConstructor<ScenePresenter>(_ConstructScenePresenter);
        var script = Level.Current is nameof(Scene.Begin) or nameof(Scene.Lobby) or DeveloperLevel
            ? Level.Current : nameof(Scene.InGame);
        Core.PushCommand(new GenerateScenePresenterCommand(script, ""));
    }

    protected override void Destroyed()
    {
        CommandRegister.RemoveCallbackAll();
        Binder.Clear();
    }

    void _OnTransitionScene(Command command) => Run(Guard((TransitionSceneCommand)command));

    // A change that breaks off would leave the game standing still without a word.
    Steps Guard(TransitionSceneCommand command)
    {
        var transition = Run(_SafeTransition(command));
        yield return transition;
        if (!transition.Broken) yield break;
        string reason = $"The change to {command.SceneName} broke off.";
        (command.IfBroken ?? GiveUp)(reason);
    }

    Steps _SafeTransition(TransitionSceneCommand command)
    {
        Core.Process.Lock();
        var sounds = Core.Presenter.Get<SoundManager>();
        if (sounds != null) sounds.SceneUsedCleanup();
        if (Core.ScenePresenter is var old && old != null) Release(old);
        var resources = Core.Presenter.Get<ResourceManager>();
        if (resources == null) throw new InvalidOperationException("There is no resource manager.");
        yield return Wait.For(resources.CleanupUnused());
        ShowProgress(10);
        yield return Wait.Frame;   // what the old content's bundles held has gone with them
        if (resources.UseAssetBundle) yield return Wait.For(resources.LoadSceneBundle(command.SceneName));
        ShowProgress(30);
        yield return Wait.Frame;
        if (!Level.Load(command.SceneName)) throw new InvalidOperationException($"There is no level {command.SceneName}.");
        GC.Collect();
        // When the new level is in place.
        Core.PushCommand(new GenerateScenePresenterCommand(command.ScriptName, command.StateCoroutine), 1);
        ShowProgress(50);
    }

    static void Release(ScenePresenter presenter)
    {
        try { presenter.Release(); } catch (Exception e) { Log.Error(e); }
    }

    // The new scene's presenter takes the loading screen further.
    static void ShowProgress(float percent)
    {
        if (LoadingUI.IsShow()) LoadingUI.loadingUI!.Progress(percent);
    }

    void _OnGenerateScenePresenter(Command command)
    {
        var wanted = (GenerateScenePresenterCommand)command;
        var presenter = wanted.GeneratePresenter<ScenePresenter>();
        if (presenter == null)
        {
            GiveUp($"There is no scene presenter {wanted.PresenterName}.");
            return;
        }
        Core.SetCurrentScenePresenter(presenter);
        Core.Process.Unlock();
        presenter.StateCoroutine = wanted.StateCoroutine;
        try
        {
            presenter.Initialize();
            presenter.Element?.Initialize();
        }
        catch (Exception e)
        {
            Log.Error(e);
            GiveUp($"{wanted.PresenterName} did not start.");
        }
    }

    static object _ConstructScenePresenter(object obj)
    {
        ((ScenePresenter)obj).Element = new();
        return obj;
    }

    // Tells the player, who can start the game anew.
    static void GiveUp(string reason)
    {
        Log.Error(reason);
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>();
        if (boxes != null) boxes.Popup_Restart(Text(RestartText));
    }
}
