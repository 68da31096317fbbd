namespace Game;

// The short way into a battle level, for developers and tests: no title, no log-in and no servers. It loads what the title would,
// from the content beside the program, and goes on to the level. Leaving that match starts the program anew.
public sealed class DeveloperScene : BaseScene
{
    public const string LevelName = SceneManager.DeveloperLevel;

    static string? level;
    static BotMatchPlan? plan;
    static readonly bool reset = Statics.OnReset(() => (level, plan) = (null, null));

    // The game that runs was started this way.
    public static bool IsInUse => level != null;

    // Without a plan the level says who plays.
    public static bool Open(string battleLevel, BotMatchPlan? bots = null)
    {
        (level, plan) = (battleLevel, bots);
        return Level.Load(LevelName);
    }

    public override void Initialize()
    {
        base.Initialize();
        if (level != null) Run(Enter(level));
    }

    Steps Enter(string name)
    {
        Resources.PATCH_TYPE = ResourceManager.PATCHType.LocalURL;
        yield return Wait.For(Resources.Initialize(0));
        foreach (string bundle in (string[])["Factories", "MS_UI"]) yield return Wait.For(Resources.LoadAssetBundle(bundle));
        yield return Wait.For(Tables.RegisterFactories());
        Scene.Create(Resources.Get<SceneObject>("MS_UI", nameof(GlobalUI), ResourceManager.ResourceCategory.ModelShareds)!);
        Me.NickName = InGameManager.EnterTestSoldier().NickName;
        plan?.FillRoom(name);
        UIUtil.ShowLoadingUI(true);
        InGameScene.Enter(name);
    }
}
