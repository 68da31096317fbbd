namespace Game;

// What the game can say before any bundle is there: the wait overlay and the system's two boxes. They serve all scenes.
public sealed partial class UI_BeforeLoadBundle : Presenter, IInitializer, IDestroyer
{
    const int DamagedText = 29900, TablesText = 187;

    LoadWait _loadingUI;
    Pop_TwoButton _pop_TwoBtn;
    Pop_OneButton _pop_OneBtn;

    public bool RefreshLobbyData_Loading;      // the lobby's refresh holds the wait overlay; others may only hide it

    // Something of these covers all else.
    public bool IsShown => _loadingUI.Object.Active || _pop_TwoBtn.Object.Active || _pop_OneBtn.Object.Active;

    public bool IsTellingNews => _pop_TwoBtn.Object.Active && _pop_TwoBtn.IsNews;

    // The news that something is open, while nothing covers it.
    public Pop_TwoButton? News =>
        IsTellingNews && !_loadingUI.Object.Active && !_pop_OneBtn.Object.Active ? _pop_TwoBtn : null;

    public void Initialize()
    {
        _loadingUI = Make<LoadWait>("Hud", "LoadWait");
        _pop_TwoBtn = Make<Pop_TwoButton>("WebView", "POP_TwoButton");
        _pop_OneBtn = Make<Pop_OneButton>("WebView", "POP_OneButton");
        SetBackGroundImage_LoadWaitUI("QZM_IMG_" + Chance.Game.Range(0, 2));
        Tables.Loading += progress => Start_LoadWaitUI(TablesText, progress, false);
        Resources.Object.Get<ImportAssetBundles>()!.Failed += () =>
        {
            End_LoadWaitUI();
            Popup_ErrorAndQuit(Text(DamagedText));
        };
    }

    static T Make<T>(string folder, string name) where T : Component
    {
        var template = Resources.Get<SceneObject>(folder, name, ResourceManager.ResourceCategory.BuiltInResources);
        var made = Scene.Create(template!);
        made.Active = false;
        return made.Get<T>()!;
    }

    public void Destroy()
    {
        _loadingUI.Object.Destroy();
        _pop_TwoBtn.Object.Destroy();
        _pop_OneBtn.Object.Destroy();
    }

    // The wait overlay. `refreshLobbyData`: it is the lobby's refresh that speaks.
    public void Start_LoadWaitUI(string msg, bool refreshLobbyData)
    {
        if (!MaySpeak(refreshLobbyData)) return;
        _loadingUI.Object.Active = true;
        _loadingUI.SetMsg(msg);
    }

    public void Start_LoadWaitUI(int msgIndex, string substring, bool refreshLobbyData)
    {
        if (!MaySpeak(refreshLobbyData)) return;
        _loadingUI.Object.Active = true;
        SetMsg_LoadWaitUI(msgIndex, substring, refreshLobbyData);
    }

    public void SetMsg_LoadWaitUI(string msg, bool refreshLobbyData)
    {
        if (MaySpeak(refreshLobbyData)) _loadingUI.SetMsg(msg);
    }

    public void SetMsg_LoadWaitUI(int msgIndex, string substring, bool refreshLobbyData)
    {
        if (MaySpeak(refreshLobbyData)) _loadingUI._msgLabel.SetLanguageText(msgIndex, substring);
    }

    bool MaySpeak(bool refreshLobbyData) => refreshLobbyData || !RefreshLobbyData_Loading;

    public void End_LoadWaitUI() => _loadingUI.Object.Active = false;
    public void SetBackGroundImage_LoadWaitUI(string spriteName) => _loadingUI.SetBackGroundImage(spriteName);
}
