using static Game.ResourceManager;

namespace Game;

// Makes a battle level ready, stage by stage, behind the loading screen. The game's time stands still meanwhile.
public sealed partial class LoadingInGame : Presenter, IInitializer
{
    // In their order; the value is the percentage that is shown when the stage is done.
    public enum eLoadState
    {
        Prepares = 50,
        CollectMonsters = 55,
        CollectLevels = 60,
        CollectCharacters = 70,
        LoadBundles = 80,
        LoadUI = 90,
        LoadResources = 100,
        Complete = 101,
    }

    const string HudBundle = "InGame", ImpactBundle = "FX_MaterialImpact", SoundBundle = nameof(eSoundCategory.SND_Effect);
    const string Variants = "Initial_Level", SortMark = "\u001F";
    const int FirstPropID = 1000;
    const float SilentSeconds = 3, Telling = .1f;      // so much light must be there before one can say how long the rest takes
    const int FirstVisitText = 10052, AlmostThereText = 10053, WithoutFigureText = 10059;

    // After so long a level shows in rough light, and the full one follows in the match. Who only takes pictures has all the time.
    public static float MostSecondsForLight = float.PositiveInfinity;

    InGameScene scene;
    GameInfo battle;
    GameUI hud;

    public eLoadState State { get; private set; } = eLoadState.Prepares;
    public bool LoadCompleted => State == eLoadState.Complete;

    static BattleRoom Room => Registry.BattleRoom;

    public void Initialize()
    {
        scene = InGameScene.Current!;
        battle = scene.IngameManager.InGameInfo!;
        Run(Guard());
    }

    // A stage that breaks off must not leave the player before a loading screen that never ends.
    Steps Guard()
    {
        var loading = Run(Load());
        yield return loading;
        if (loading.Broken) InGameScene.GiveUp($"The level {Level.Current} broke off loading at {State}.");
    }

    Steps Load()
    {
        Prepares();
        yield return _UpdateProgress();
        State = eLoadState.CollectMonsters;
        CollectMonsters();
        yield return _UpdateProgress();
        State = eLoadState.CollectLevels;
        CollectLevels();
        yield return _UpdateProgress();
        State = eLoadState.CollectCharacters;
        CollectCharacters();
        yield return _UpdateProgress();
        State = eLoadState.LoadBundles;
        yield return Wait.For(LoadBundles());
        yield return _UpdateProgress();
        State = eLoadState.LoadUI;
        LoadUI();
        yield return _UpdateProgress();
        State = eLoadState.LoadResources;
        yield return Wait.For(LoadResources());
        yield return Wait.For(AwaitLight());
        yield return _UpdateProgress();
        State = eLoadState.Complete;
        Core.Process.Unlock();
    }

    Wait _UpdateProgress()
    {
        UIUtil.ProgressLoadingUI((int)State);
        return Wait.Frame;
    }

    static void Prepares()
    {
        Core.Process.Lock();
        Set_Initial_Level();
    }

    // Of what the level holds for single modes, only this mode's stays.
    public static void Set_Initial_Level()
    {
        var variants = Scene.Find(Variants);
        if (variants == null) variants = Scene.Find(SortMark + Variants);
        if (variants == null) return;
        for (var type = eModeType.Training; type <= eModeType.Sniper; type++)
        {
            var variant = variants.Find($"{SortMark}{Variants}_{type}");
            if (variant == null) variant = variants.Find($"{Variants}_{type}");
            if (variant == null) continue;
            if (type == Registry.ModeInfo!.modeType) variant.Active = true;
            else variant.DestroyNow();
        }
    }

    Steps LoadBundles()
    {
        if (!Resources.UseAssetBundle) yield break;
        foreach (string bundle in (string[])[HudBundle, SoundBundle, ImpactBundle, .. bundles])
            yield return Wait.For(Resources.LoadAssetBundle(bundle));
    }

    // Bodies and weapons would ask for these themselves, but on a slow disk the first moves and shots would go without their effects.
    Steps LoadEffectBundles()
    {
        if (!Resources.UseAssetBundle) yield break;
        foreach (var record in actors)
            foreach (string bundle in EffectBundlesOf(record.objPrefab))
                if (!Resources.IsLoaded(bundle)) yield return Wait.For(Resources.LoadAssetBundle(bundle));
    }

    static string[] EffectBundlesOf(SceneObject? template) => (template == null ? null : template.Get<GameActor>()) switch
    {
        GameCharacter body => Array.FindAll(body.EffectBundles, bundle => bundle != ""),
        Weapon { dirName: not "" and var bundle } => [bundle],
        _ => [],
    };

    void LoadUI()
    {
        var template = Resources.Get<SceneObject>(HudBundle, nameof(GameUI), ResourceCategory.UI);
        if (template == null) throw new InvalidOperationException("There is no HUD.");
        battle.currentUI = hud = Scene.Create(template).Get<GameUI>()!;
        hud.Object.Active = false;
    }

    Steps LoadResources()
    {
        battle.PrepareLevelObjects(Registry.HostID);
        while (records.TryDequeue(out var record)) record.OnLoad();
        yield return Wait.For(LoadEffectBundles());     // before anybody is made, or he begins a load of his own and waits for that
        _LoadLevel();
        _LoadCharacters();
        if (Registry.MyPlayer!.GameCharacter == null) throw new InvalidOperationException("The player has no soldier.");
    }

    void _LoadLevel()
    {
        int nextID = FirstPropID;       // every client finds them in the same order
        foreach (var prop in Scene.All<InteractiveObject>())
        {
            if (prop.uniqueID == 0) prop.uniqueID = nextID++;
            prop.Setup(Room.AverageLevel);
        }
        scene.IngameEffect.Setup(
            Resources.Get<SceneObject>(ImpactBundle, "FX_HitEffects", ResourceCategory.Effects),
            Resources.Get<SceneObject>(SoundBundle, "SND_HitSounds", ResourceCategory.Sounds));
        Agent.SurveyLevel();
    }

    // The first visit to a level casts its light: the gauge keeps pace with that, and the player is told why and how long it takes.
    // The others in the match do not wait for ever.
    static Steps AwaitLight()
    {
        const float From = (int)eLoadState.LoadUI, To = (int)eLoadState.LoadResources;
        float began = Clock.RealNow;
        UIUtil.HoldWorld(true);     // drawn in rough light, the level would only take the machine's time
        foreach (var scenery in Scene.All<Scenery>())
        {
            float casting = began;      // since when: rough light comes first, and has no share
            while (scenery != null && !scenery.Done && Atmosphere.Current != null && GameCamera.Current != null)
            {
                float now = Clock.RealNow, share = scenery.Share, left = MostSecondsForLight - (now - began);
                if (share == 0) casting = now;
                if (left < 0 && scenery.Shows) break;
                if (now - began > SilentSeconds) TellRest(share < Telling ? null : MathF.Min((now - casting) * (1 - share) / share, left));
                UIUtil.ProgressLoadingUI(float.Lerp(From, To, share));
                yield return Wait.Frame;
            }
        }
        UIUtil.HoldWorld(false);    // its first whole picture is still drawn behind the loading screen
    }

    // The last seconds may take longer than they should: a count that stood still would look like a fault.
    static void TellRest(float? seconds)
    {
        const int Step = 5;
        UIUtil.TellLoadingUI(seconds is not { } left ? Text(WithoutFigureText)
            : left > Step ? Text(FirstVisitText, (int)MathF.Ceiling(left / Step) * Step) : Text(AlmostThereText));
    }

    // The scene calls this when the loading is complete.
    public void Destroy()
    {
        WayPoint.MeasureCovers();
        if (hud != null)
        {
            hud.Object.Active = true;
            hud.PaintSignsAhead();
        }
        if (hud != null && hud.Object.InChildren<Sprite>() is Sprite any && any != null) any.PaintAtOnce();      // with it all of the display: its plates would come late
        StopAll();
        Object.Destroy();
        if (GlobalUI.instance != null) GlobalUI.instance.CompulsionDeActivePopup();
        UIUtil.ShowLoadingUI(false);
    }
}
