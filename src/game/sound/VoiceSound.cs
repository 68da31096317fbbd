/*
 * Collects the voices that dialogs name, has them made through the sound manager, and plays them
 * by tag. Created fills _entites from the tables and calls Fetch, which leads to Generate and so
 * to _streams. Play is silent for a tag without a voice, while LoadPlay waits until _streams
 * exists. Hiding the object stops both the voices and that wait.
 */
namespace Game;

// The operator's voice: one for each dialog whose first line names one, under the dialog's key.
public sealed class VoiceSound : SoundPresenter, IClicked
{
    public enum Trigger { OnClick, Custom, OnEnable, OnDisable }

    public sealed record Entity(string Tag, string voiceSoundPrefabName = "", Trigger trigger = Trigger.Custom)
    {
        public SceneObject? Prefab { get; init; }
        public float Volume { get; init; } = 1;
    }

    const eSoundCategory Category = eSoundCategory.SND_Voice;

    readonly List<Entity> _entites = [];
    Dictionary<string, Sound>? _streams;        // none until they are made

    protected override void Created()
    {
        base.Created();
        var dialogs = new List<ovDialogList>();
        Tables.GetFactoryItems(dialogs);
        // A dialog without lines, or with an empty name in its first line, is passed over. One
        // with index 12 gets the tag "12".
        foreach (var dialog in dialogs)
            if (dialog.dialogInfo is [{ voiceSoundPrefabName: not "" and var name }, ..])
                _entites.Add(new($"{dialog.iFactoryIndex}", name));
        Fetch(Category);
    }

    public override void Generate()
    {
        if (_entites.Count == 0) return;
        // Its existence is what LoadWait waits for, even if some voices could not be made.
        _streams ??= [];
        foreach (var entity in _entites)
        {
            // Each Fetch can lead here again, so a tag that has its voice keeps it and no second
            // one is made.
            if (entity.voiceSoundPrefabName == "" || _streams.ContainsKey(entity.Tag)) continue;
            if (Make(Category, Template(Category, entity.voiceSoundPrefabName)) is not Sound voice) continue;
            voice.Volume = entity.Volume;
            _streams[entity.Tag] = voice;
        }
    }

    public void DataSet(string tag, SceneObject? voiceObject, Trigger trigger)
    {
        _entites.Add(new(tag, trigger: trigger) { Prefab = voiceObject });
        Fetch(Category);
    }

    Sound? Voice(string tag) => _streams?.GetValueOrDefault(tag);

    public void Play(string tag)
    {
        // A muted voice is dropped and does not start later when the mute ends.
        if (mSoundManager != null && (mSoundManager._EffectMute || mSoundManager._CutSceneMute)) return;
        if (Voice(tag) is var voice && voice != null) voice.Play();
    }

    // As soon as the voices are there.
    public void LoadPlay(string tag) => Run(LoadWait(tag));

    Steps LoadWait(string tag)
    {
        while (_streams == null) yield return Wait.Frame;
        Play(tag);
    }

    public new void Stop(string tag)
    {
        if (Voice(tag) is var voice && voice != null) voice.Stop();
    }

    /// <summary>
    /// A waiting LoadWait must end too, or it would speak after the object is hidden. It needs
    /// base.Stop, since Stop here takes the name for a voice's tag.
    /// </summary>
    public void _Stop()
    {
        foreach (var entity in _entites) Stop(entity.Tag);
        base.Stop(nameof(LoadWait));
    }

    protected override void Activated() => PlayOn(Trigger.OnEnable);
    protected override void Deactivated() => _Stop();
    public void OnClick() => PlayOn(Trigger.OnClick);

    /// <summary>
    /// Needs exactly one entry. Those from the tables are Custom, which no caller passes.
    /// </summary>
    void PlayOn(Trigger occasion)
    {
        if (_entites is [var only] && only.trigger == occasion) Play(only.Tag);
    }
}
