/*
 * Keeps the sounds made for each tag in _streams and plays from there. Created calls Fetch, which
 * has the sound manager load the bundle if need be and then call Generate, and that fills _streams
 * from the scene's template. A cue asked for earlier is dropped, not queued. An element's own
 * _entites answer Has and OwnCue, while the sounds it can play come from the template's list.
 * Mutes and the last tag played lie with the manager, so instances share them.
 */
using System.Numerics;

namespace Game;

// Plays the cues of a scene's interface by their tags. A tag may have several sounds; one of them is drawn each time.
// On an element of the interface, with a single cue of its own, it plays that when the element is shown or clicked.
public sealed partial class UISound : SoundPresenter, IClicked
{
    public enum Trigger { OnClick = 0, Custom = 1, OnEnable = 2, OnDisable = 3 }

    [Stored]
    public sealed class Entity
    {
        public string Tag = "";
        public Trigger trigger = Trigger.Custom;
        public List<SceneObject> Prefabs = [];
        public float Volume = 1;
    }

    const eSoundCategory Category = eSoundCategory.SND_UI;

    [Stored] List<Entity> _entites = [];
    Dictionary<string, List<Sound>>? _streams;      // none before the sounds are made

    protected override void Created()
    {
        base.Created();
        Fetch(Category);
    }

    public bool Has(string tag) => _entites.Exists(entity => entity.Tag == tag);

    // The cues are listed in a template that is named after the scene.
    public override void Generate()
    {
        // A scene object named "Lobby" would give "SND_UI_Lobby"; without a scene the bare prefix
        // is looked up.
        var template = Template(Category, "SND_UI_" + (Core.ScenePresenter is var scene && scene != null ? scene.Object.Name : ""));
        var list = template == null ? null : template.Get<UISound>();
        if (list == null || list._entites.Count == 0) return;
        _streams = [];
        foreach (var entity in list._entites)
            if (entity.Prefabs.Count > 0 && !Add(entity)) return;
        ReadWarnings(list);
    }

    partial void ReadWarnings(UISound list);

    /// <summary>
    /// False when a sound cannot be made or the tag is taken already. Generate then ends, and the
    /// cues added before stay playable.
    /// </summary>
    bool Add(Entity entity)
    {
        var sounds = new List<Sound>();
        foreach (var prefab in entity.Prefabs)
        {
            // Empty places are skipped. If nothing else is listed, the tag gets an empty list,
            // which Variants treats as no cue.
            if (prefab == null) continue;
            var sound = Make(Category, prefab);
            if (sound == null) return false;
            sound.Volume = entity.Volume;
            sounds.Add(sound);
        }
        return _streams!.TryAdd(entity.Tag, sounds);
    }

    /// <summary>
    /// Null for an unknown tag, for an empty list and before Generate, so Draw gets at least one
    /// sound to choose from.
    /// </summary>
    List<Sound>? Variants(string tag) => _streams != null && _streams.TryGetValue(tag, out var sounds) && sounds.Count > 0 ? sounds : null;

    static Sound? Draw(List<Sound> sounds) => sounds[Chance.Effects.Range(0, sounds.Count)];

    /// <summary>
    /// The 2D mute silences only Custom cues, and only in story mode; the effect mute silences all
    /// kinds.
    /// </summary>
    public void Play([Listed] string tag, Trigger trger)
    {
        if (Variants(tag) is not { } sounds) return;
        var sound = Draw(sounds);
        var manager = mSoundManager!;
        if (manager._EffectMute || manager._2DSoundMute && trger == Trigger.Custom && Util.IsStoryModePlay() || sound == null) return;
        // Go and GunSkill do not talk over each other. Go asked for during GunSkill stays silent
        // and clears the remembered tag, so that the next Go is heard. GunSkill asked for during
        // Go is played with Go's position passed along, and Go stays remembered.
        if (tag == Cue.Go && manager._PlayUISoundTag == Cue.GunSkill && IsPlayingUItag(Cue.GunSkill, out _)) manager._PlayUISoundTag = "";
        else if (tag == Cue.GunSkill && manager._PlayUISoundTag == Cue.Go && IsPlayingUItag(Cue.Go, out float spoken))
            sound.Play(spoken);
        else
        {
            sound.Play();
            manager._PlayUISoundTag = tag;
        }
    }

    // At a place of the world, rather with a sound that is free.
    public void Play([Listed] string tag, Vector3 Pos)
    {
        if (Variants(tag) is not { } sounds || mSoundManager!._EffectMute || mSoundManager._CutSceneMute) return;
        var sound = Draw(sounds);
        if (sound == null) return;
        // A busy draw gives way to the first idle variant, so that sounds can overlap. If all are
        // busy, the drawn one is moved and played again.
        if (sound.Playing)
            foreach (var other in sounds)
                if (other != null && !other.Playing)
                {
                    sound = other;
                    break;
                }
        sound.Object.Position = Pos;
        sound.Play();
    }

    // A cue that counts as music.
    public void PlayCheckFlagBGM([Listed] string tag)
    {
        // Obeys the music's mute and not that of the effects.
        if (Variants(tag) is { } sounds && Draw(sounds) is var sound && sound != null && !mSoundManager!._BGMMute) sound.Play();
    }

    public new void Stop([Listed] string tag)
    {
        if (Variants(tag) is not { } sounds) return;
        foreach (var sound in sounds)
        {
            if (sound == null) return;
            sound.Stop();
        }
    }

    /// <summary>
    /// Gives the position of the first variant found playing, or 0 with false when none is.
    /// </summary>
    public bool IsPlayingUItag([Listed] string tag, out float playtime)
    {
        playtime = 0;
        if (Variants(tag) is not { } sounds) return false;
        foreach (var sound in sounds)
            if (sound != null && sound.Playing)
            {
                playtime = sound.Position;
                return true;
            }
        return false;
    }

    /// <summary>
    /// Null unless exactly one entry is stored, so a list of several cues does not react to being
    /// shown, clicked or hidden.
    /// </summary>
    Entity? OwnCue(Trigger trigger) => _entites.Count == 1 && _entites[0].trigger == trigger ? _entites[0] : null;

    protected override void Activated()
    {
        if (OwnCue(Trigger.OnEnable) is { } cue) Play(cue.Tag, Trigger.Custom);
    }

    public void OnClick()
    {
        if (OwnCue(Trigger.OnClick) is { } cue) Play(cue.Tag, Trigger.Custom);
    }

    protected override void Deactivated()
    {
        // Hiding ends the cue here; it does not start one.
        if (OwnCue(Trigger.OnDisable) is { } cue) Stop(cue.Tag);
    }
}
