namespace Game;

// Everything that is heard belongs to presenters; this knows them all, and what they share: mutes, volumes and the music.
public sealed partial class SoundManager : Presenter, IInitializer, IDestroyer
{
    public delegate void OnSoundOff();

    // Told when effects fall silent.
    public static event OnSoundOff? SoundOff;
    static readonly bool reset = Statics.OnReset(() => SoundOff = null);

    readonly Dictionary<string, Dictionary<int, SoundPresenter>> _categories = [];
    readonly List<SkillSoundGroupInfo> _skillSoundGroup = [];
    ResourceManager? _resourceManager;

    public ObjectSoundMgr? ObjectSoundMgr { get; private set; }     // of the level's objects

    // When each of these tags last began. They are too loud to begin twice at a time.
    public readonly Dictionary<string, float> _EventOverlapTime = [];
    public string _PlayUISoundTag = "";         // the cue that the interface played last

    public void Initialize()
    {
        _resourceManager = Core.Presenter.Get<ResourceManager>();
        foreach (string tag in (string[])["explode", "Bigdog_Dead", "Bigdog_FootStep_L", "Bigdog_FootStep_R"]) AddOverlapTimeEventTag(tag);
        InitObjectSoundMgr();
    }

    public void InitObjectSoundMgr()
    {
        if (ObjectSoundMgr == null) ObjectSoundMgr = Core.Presenter.Add<ObjectSoundMgr>(Object);
    }

    public void Destroy()
    {
        SceneUsedCleanup();
        Object.Destroy();
    }

    // The presenter's id, or -1 when it is known there already.
    public int AddSoundPresenter(eSoundCategory category, SoundPresenter presenter)
    {
        string name = category.ToString();
        if (!_categories.TryGetValue(name, out var presenters))
        {
            _ = new SceneObject(name, Object);
            _categories[name] = presenters = [];
        }
        return presenters.TryAdd(presenter.Id, presenter) ? presenter.Id : -1;
    }

    public SoundPresenter? GetSoundPresenter(eSoundCategory category, int instanceID) =>
        _categories.TryGetValue(category.ToString(), out var presenters)
            && presenters.TryGetValue(instanceID, out var found) && found != null ? found : null;

    // The object below which a category's sounds are made.
    public SceneObject? Node(eSoundCategory category) => Object.Find(category.ToString());

    public Steps Generate(eSoundCategory category, int instanceID)
    {
        if (_resourceManager != null && _resourceManager.UseAssetBundle)
            yield return Run(_resourceManager.LoadAssetBundle(category.ToString()));
        var presenter = GetSoundPresenter(category, instanceID);
        if (presenter != null) presenter.Generate();
    }

    // Ends all sounds of the scene that is being left. Their presenters go with it, or register again.
    public void SceneUsedCleanup()
    {
        foreach (string name in _categories.Keys) Object.Find(name).DestroyNow();
        _categories.Clear();
    }

    public void AddOverlapTimeEventTag(string tag) => _EventOverlapTime.TryAdd(tag, 0);

    public void AddSkillSoundGroup(string GroupTag)
    {
        if (GetSkillSoundGroup(GroupTag) == null) _skillSoundGroup.Add(new() { GroupTag = GroupTag });
    }

    public SkillSoundGroupInfo? GetSkillSoundGroup(string tag) => _skillSoundGroup.Find(group => group.GroupTag == tag);
}
