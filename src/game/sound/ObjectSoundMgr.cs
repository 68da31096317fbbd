using System.Numerics;

namespace Game;

// The sounds of a level's machines, fires and explosions. All objects share one set, which the template "SND_OBJ_InGameSounds" lists.
public sealed class ObjectSoundMgr : SoundPresenter
{
    [Stored]
    public sealed class ObjectCase
    {
        public string Tag = "";
        public List<SceneObject> Prefabs = [];
    }

    public delegate void LostSoundPlay();

    const eSoundCategory Category = eSoundCategory.SND_Object;

    // Told when the sounds are there, for those who had asked too early.
    public static event LostSoundPlay? Lostplay;
    static readonly bool reset = Statics.OnReset(() => Lostplay = null);

    [Stored] List<ObjectCase> _ObjectCaseList = [];
    [Stored] float fOverlapTime = 0.1f;     // seconds within which a tag does not begin twice
    Dictionary<string, SoundVariants>? _streams;
    string curtag = "";
    float tagPlaytime;

    public void Load() => Fetch(Category);
    public bool Has(string tag) => _ObjectCaseList.Exists(entry => entry.Tag == tag);

    public override void Generate()
    {
        var template = Template(Category, "SND_OBJ_InGameSounds");
        var list = template == null ? null : template.Get<ObjectSoundMgr>();
        if (list == null || list._ObjectCaseList.Count == 0) return;
        _streams = [];
        foreach (var entry in list._ObjectCaseList)
        {
            var sounds = new SoundVariants();
            foreach (var prefab in entry.Prefabs) sounds.Add(Make(Category, prefab));
            if (sounds.Count > 0) _streams.TryAdd(entry.Tag, sounds);
        }
        LostLoadAssetBundleReplay();
    }

    // Each request counts once: who fails again asks again.
    public void LostLoadAssetBundleReplay()
    {
        var waiting = Lostplay;
        Lostplay = null;
        waiting?.Invoke();
    }

    // The sound that plays, and its volume. A loop begins in silence: its object raises it.
    public Sound? Play(string tag, Vector3 pos, out float volume)
    {
        volume = 0;
        if (_streams == null || !_streams.TryGetValue(tag, out var sounds)) return null;
        var manager = mSoundManager!;
        var sound = sounds.Draw(manager, manager._ObjectSoundVolume);
        if (sound == null) return null;
        sound.Object.Position = pos;
        volume = sound.Volume;
        bool refused = manager._EffectMute ? !sound.Loop : manager._CutSceneMute || JustBegun(tag);
        if (refused) return null;
        if (sound.Loop) sound.Volume = 0;
        sound.Play();
        return sound;
    }

    bool JustBegun(string tag)
    {
        float passed = Clock.StepNow - tagPlaytime;
        if (tag != curtag || passed > fOverlapTime) (curtag, tagPlaytime) = (tag, Clock.StepNow);
        else if (passed < fOverlapTime) return true;
        return false;
    }
}
