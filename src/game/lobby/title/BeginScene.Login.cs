/*
 * Takes the player from an accepted log-in to the next scene. OnClick_LoginButton records the way
 * in and runs Login, which waits for one stage after another: content, bundles with the shared
 * pop-up UI, the account, and SetUp for a new player. Login ends early if the shared UI is missing
 * or the account is refused; otherwise Transition leaves the scene. Stages that need the screen
 * take the wait overlay down and put it back when they are done.
 */
using static Game.eLoginType;

namespace Game;

// From the player's press on the title to the lobby.
public sealed partial class BeginScene
{
    const float Patience = 5;       // seconds; then the player hears that the server does not answer

    // A provider has let the player in, or not. A guest needs none.
    public void OnClick_LoginButton(eLoginType loginType, bool bSuccess, string message)
    {
        // Login does not lower this flag, so a second answer starts nothing. A failed answer
        // returns before the flag is raised.
        if (isLoggingIn) return;
        if (!bSuccess)
        {
            Log.Warn($"The log-in with {loginType} failed: {message}");
            Boxes.Popup_ErrorAndQuit($"{Text(10023)}\n{message}");
            return;
        }
        isLoggingIn = true;
        string provider = loginType switch
        {
            TYPE_FACEBOOK => "FACEBOOK",
            TYPE_GOOGLE => "GOOGLE",
            TYPE_GAMECENTER => "GAMECENTER",
            _ => "",
        };
        // A guest gives "" here and is not counted.
        if (provider != "") Analytics.Count("LoginType", "loginType", provider);
        Platform.SetAccountInfo(loginType);
        PluginManager.SetLastLoginType(loginType);
        ShowWait();
        UIUtil.HoldWorld(true);
        Run(Login());
    }

    public Steps Login()
    {
        Net.TCP!.CreateSession();
        // Start_LoginUI has hidden this screen. It carries downUI, which the patch uses, so it may
        // be destroyed only after the patch.
        download_ui!.Active = true;
        yield return Wait.For(Proc_Patch_Resources());
        download_ui.Destroy();
        yield return Wait.For(Proc_DataLoading());
        if (GlobalUI.instance == null) yield break;     // a damaged bundle: the player has been told
        bool ok = false;
        yield return Wait.For(Proc_Login(done => ok = done));
        if (!ok)
        {
            // An account that waits for its deletion also comes back as not ok, so this is asked
            // before the log-in is given up.
            if (isWaitingDropOut) Boxes.Popup_CancelDropOut(Text(40));
            else GiveUp($"{Text(10023)} ({_loginMgr.errLoginState})");
            yield break;
        }
        bool isNew = Util.IsNewUser();
        if (isNew) yield return Wait.For(SetUp());
        // A new player is measured against NewPlayers, a known one against Everybody, so the order
        // of the values in Visitors decides who sees the tutorial.
        bool learns = TutorialScene.FollowsLogIn >= (isNew ? TutorialScene.Visitors.NewPlayers : TutorialScene.Visitors.Everybody);
        _StartRoutine(Transition(learns ? SceneManager.Scene.Tutorial : SceneManager.Scene.Lobby));
    }

    public Steps Proc_Patch_Resources()
    {
        var resources = Resources;
        if (!resources.UseAssetBundle) yield break;
        var lists = Run(resources.Initialize(ContentStage.Installed));
        // Patience changes only the message, it does not end the wait. Lists that take 3 seconds
        // leave the overlay as it is; with 7 seconds the other text stands for about the last 2.
        for (float waited = 0; !lists.Ended && waited < Patience; waited += Clock.RealDelta) yield return Wait.Frame;
        if (!lists.Ended)
        {
            Boxes.Start_LoadWaitUI(Text(10000), false);
            while (!lists.Ended) yield return Wait.Frame;
            ShowWait();
        }
        // With nothing to download, the background and the overlay stay, and the download screen
        // has no work.
        if (resources.DownloadSize < 1) yield break;
        BackGround.Destroy();
        Boxes.End_LoadWaitUI();
        yield return Wait.For(downUI.Patch(resources));
        ShowWait();
    }

    public Steps Proc_DataLoading()
    {
        var resources = Resources;
        if (resources.UseAssetBundle)
            foreach (string bundle in (string[])["ShaderLists", "Factories", "Begin"])
                yield return Wait.For(resources.LoadAssetBundle(bundle));
        // Runs after the bundles, as "Factories" is among them, and before the first object is
        // taken from "MS_UI".
        yield return Wait.For(Tables.RegisterFactories());
        var popUps = resources.Get<SceneObject>("MS_UI", nameof(GlobalUI), ResourceManager.ResourceCategory.ModelShareds);
        // Creates the shared UI only if there is none yet. Where it cannot be found,
        // GlobalUI.instance stays null, and Login stops on that.
        if (GlobalUI.instance == null && popUps != null) Scene.Create(popUps);
        UISound = Element!.Presenter.AddTo<UISound>(Object);
    }

    public Steps Proc_Login(OnCoroutineComplete onComplete) => _loginMgr.ProcessLogin((state, ok) =>
    {
        if (!ok) Log.Warn($"Proc_Login() - Login Failed. - {state}");
        onComplete(ok);
    });

    // A new player chooses a name, and how the game is to look.
    Steps SetUp()
    {
        TempUI.instance!.ShowLoginUI(false);
        // OnClick_LoginButton holds the world and shows the overlay; both are lifted while the
        // player answers the two pages.
        UIUtil.HoldWorld(false);
        Boxes.End_LoadWaitUI();
        // The pages come one after the other. One that is not there yet counts as unanswered.
        PopUps.PopUpClick(EPopUpMenu.POP_Nickname);
        while (PopNickname.instance == null || !PopNickname.instance.bUserInputted) yield return Wait.Frame;
        PopUps.PopUpClick(EPopUpMenu.POP_GraphicSetting);
        while (PopGraphicSetting.instance == null || !PopGraphicSetting.instance.bUserInputted) yield return Wait.Frame;
        Core.Presenter.Get<GooglePlayPlugin>()!.UpdateAchievement(Type_Update_Google_Achievement.NoProgress,
            Settings.Get("SetUpAchievement"), 0, static _ => { });
        // Restores the state that Login had before SetUp, so the way on is the same as for a known
        // player.
        ShowWait();
        UIUtil.HoldWorld(true);
    }

    public Steps Transition(SceneManager.Scene next)
    {
        _loginMgr.Destroy();
        _patchMgr.Destroy();
        PopUps.ClearCategoryObjects(EUICategory.WebView);
        PopUps.ClearCategoryObjects(EUICategory.Local);
        // Pushed before _StartRoutine(null), which stops what State holds, and that can be this
        // very routine.
        Core.PushCommand(new TransitionSceneCommand(next.ToString()));
        _StartRoutine(null);
        yield return Wait.Frame;
    }

    // The task that leads out of the scene; none ends it.
    public void _StartRoutine(Steps? routine)
    {
        // The old task is stopped before the new one is kept, so State holds one at most. Login
        // runs outside State and is not stopped here.
        State?.Stop();
        State = routine == null ? null : Run(routine);
    }

    // Takes back the player's wish to delete the account.
    public void CancelDropOut() => Run(Data.Cancel_DropOut(ok =>
    {
        if (!ok)
        {
            Boxes.Popup_ErrorAndQuit(Text(10026));
            return;
        }
        // With TYPE_LOGOUT stored, Start_LoginUI offers the log-in buttons after the restart
        // instead of the single start button.
        PluginManager.SetLastLoginType(TYPE_LOGOUT);
        Boxes.Popup_Restart($"{Text(10025)}\n{Text(10005)}");
    }));
}
