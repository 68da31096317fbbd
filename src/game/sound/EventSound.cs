namespace Game;

// An actor's sounds by their tags. It hands out one that is ready, or none when that must not be heard now; the actor plays it.
public sealed class EventSound : SoundPresenter
{
    const string OwnSuffix = "_2DS";        // of the twin that the player hears when it is his own

    [Stored]
    public sealed class EventCase
    {
        public string Tag = "";
        public eSoundCategory Category = eSoundCategory.SND_None;
        public List<string> PrefabName = [];        // one of them is picked by chance
    }

    [Stored] public List<EventCase> _events = [];
    [Stored] public float fOverlapTime = .1f;       // seconds within which the loudest sounds are not begun twice

    readonly Dictionary<string, SoundVariants> _streams = [], _streams2D = [];
    readonly List<eSoundCategory> categories = [];
    int generated;

    protected override void Created()
    {
        base.Created();
        foreach (var sound in _events)
            if (!categories.Contains(sound.Category)) categories.Add(sound.Category);
    }

    // What lies in a pool was hidden before its bundle came, and asks again.
    protected override void Activated()
    {
        if (generated >= categories.Count) return;
        generated = 0;
        foreach (var category in categories) Fetch(category);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        ReleaseSounds();
    }

    // Called once for each bundle; makes what is still missing.
    public override void Generate()
    {
        generated++;
        foreach (var sound in _events)
        {
            if (sound.PrefabName.Count == 0) Log.Write($"Event Sound Prepabs Empty{sound.Category}tag{sound.Tag}");
            else if (IsMissing(sound.Tag) && mSoundManager!.Node(sound.Category) != null) Generate(sound);
        }
    }

    bool IsMissing(string tag) => !_streams.TryGetValue(tag, out var variants) || variants.Count + _streams2D[tag].Count == 0;

    void Generate(EventCase sound)
    {
        SoundVariants placed = _streams[sound.Tag] = new(), own = _streams2D[sound.Tag] = new();
        foreach (string name in sound.PrefabName)
        {
            placed.Add(Make(sound.Category, Template(sound.Category, name)));
            if (OwnTwin(sound.Tag, name) is { } twin) own.Add(Make(sound.Category, Template(sound.Category, twin)));
        }
    }

    // What the player hears in place of a sound when it is his own; none for those that only others hear.
    public static string? OwnTwin(string tag, string name) => tag switch
    {
        "FootStep" or "Dead" or "JumpCover" or "Cover" or "Damage" or "Damage1" or "ChangeWeapon" or "reload"
            or "JumpCoverVoice" or "CoverVoice" => name + OwnSuffix,
        "fire" => (name.LastIndexOf('_') is >= 0 and var number ? name[..number] : name) + OwnSuffix,
        "firestart" or "fireend" or "fireloop" or "HeadShot" or "HeadShotBlood" or "HeadShotVoice" or "scopezoom" => name,
        _ => null,
    };

    public EventCase? GetEventCase([Listed] string tag)
    {
        foreach (var sound in _events)
            if (sound.Tag == tag) return sound;
        return null;
    }

    // To be heard from the actor's place.
    public Sound? GetAudioSource([Listed] string tag)
    {
        var sound = Pick(_streams, tag);
        return sound != null && MayBegin(tag) && !Muted ? sound : null;
    }

    // To be heard right at the ears.
    public Sound? GetAudioSource2D([Listed] string tag)
    {
        var sound = Pick(_streams2D, tag);
        return sound != null && !Muted && !mSoundManager!._2DSoundMute ? sound : null;
    }

    // Also while nothing may begin: a loop would go on for good.
    public void Silence(string tag)
    {
        _streams.GetValueOrDefault(tag)?.Stop();
        _streams2D.GetValueOrDefault(tag)?.Stop();
    }

    bool Muted => mSoundManager!._EffectMute || mSoundManager._CutSceneMute;

    Sound? Pick(Dictionary<string, SoundVariants> streams, string tag) =>
        streams.TryGetValue(tag, out var variants) && variants.Count > 0
            ? variants.Draw(mSoundManager!, mSoundManager!._EventSoundVolume) : null;

    // The times are shared by all actors.
    bool MayBegin(string tag)
    {
        var times = mSoundManager!._EventOverlapTime;
        if (!times.TryGetValue(tag, out float last)) return true;
        float passed = Clock.StepNow - last;
        if (passed > fOverlapTime) times[tag] = Clock.StepNow;
        return passed >= fOverlapTime;
    }
}
