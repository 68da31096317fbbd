/*
 * Gathers the sound rows of a character's skills, makes their sounds from templates and plays them
 * on a skill's event or at its start. The order is AddSkillSoundList for the skills, then DataSet,
 * then Generate; before Generate the rows have no sounds, so playing does nothing. The sounds stay
 * with their rows and are used again, with volume and position written anew at each play.
 */
namespace Game;

// The sounds of all skills of one character.
public sealed class SkillSound : SoundPresenter
{
    const eSoundCategory _category = eSoundCategory.SND_Skill;

    readonly List<SkillSoundList> skillSoundList = [];

    protected override void Created()
    {
        base.Created();
        // Stays off until Generate has made the sounds.
        Enabled = false;
    }

    // Stops at the first that is known: every running copy of a buff brings them again.
    public void AddSkillSoundList(SkillSoundList[] sList)
    {
        foreach (var entry in sList)
        {
            // skillFactoryIndex is half of the key, so it must be set on the rows before they are
            // handed over.
            if (IsFactoryIndexInSoundList(entry.skillFactoryIndex, entry.eventName)) return;
            skillSoundList.Add(entry);
        }
    }

    public bool IsFactoryIndexInSoundList(int iFactoryIndex, string eventName) =>
        skillSoundList.Exists(entry => entry.skillFactoryIndex == iFactoryIndex && entry.eventName == eventName);

    // Once, when all skills have handed theirs over.
    public void DataSet()
    {
        if (skillSoundList.Count > 0) Fetch(_category);
    }

    public override void Generate()
    {
        foreach (var entry in skillSoundList)
            foreach (string name in entry.Prefabs)
            {
                var sound = Make(_category, Template(_category, name));
                if (sound == null) continue;
                // The order of Prefabs carries over to Sounds, where SoundOf uses the position as
                // the index for the sex.
                entry.Add(sound);
                mSoundManager!.AddSkillSoundGroup(entry.GroupTag);
            }
        Enabled = true;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        ReleaseSounds();
    }

    public void PlaySkillSound(string eventName, int factoryIndex, SceneObject tr, eSexKind eSex)
    {
        // Goes on after a match, so several rows with the same skill and event all sound.
        foreach (var entry in skillSoundList)
        {
            if (entry.skillFactoryIndex != factoryIndex || entry.eventName != eventName) continue;
            var sound = entry.SoundOf(eSex);
            if (sound == null) continue;
            // A group that is missing or disabled leaves the row's own settings in force. They are
            // applied at each play, so a change to the group is heard the next time.
            SkillSoundGroupInfo settings = mSoundManager!.GetSkillSoundGroup(entry.GroupTag) is { bEnable: true } group ? group : entry.Own;
            (sound.Loop, sound.RollOff) = (settings.Loop, settings.RolloffMode);
            (sound.MinDistance, sound.MaxDistance) = (settings.MinDistance, settings.MaxDistance);
            Play(sound, settings.volume, tr);
        }
    }

    /// <summary>
    /// Unlike PlaySkillSound, this picks any sound of the row at random, whatever the sex, and
    /// takes the volume from the row even if its group is enabled.
    /// </summary>
    public void AutoStartPlaySkillSound(int factoryIndex, SceneObject tr)
    {
        foreach (var entry in skillSoundList)
        {
            // Rows without sounds are passed over here, since the draw below needs at least one.
            if (entry.skillFactoryIndex != factoryIndex || !entry.autoStartEnter || entry.Sounds.Count == 0) continue;
            var sound = entry.Sounds[Chance.Effects.Range(0, entry.Sounds.Count)];
            if (sound != null) Play(sound, entry.Own.volume, tr);
        }
    }

    void Play(Sound sound, float volume, SceneObject at)
    {
        var manager = mSoundManager!;                       // it has made the sound
        sound.Volume = manager.Scaled(volume, manager._SkillSoundVolume);
        sound.Object.Position = at.Position;
        // Muting only withholds the start; volume and place have been set by then.
        if (!manager._EffectMute && !manager._CutSceneMute) sound.Play();
    }
}

// One sound of a skill, as its row names it.
[Stored]
public sealed class SkillSoundList
{
    public string eventName = "";
    public bool autoStartEnter;
    [Refer(typeof(SkillSound))] public string[] Prefabs = [];       // templates in SND_Skill: of a man, a woman, a machine
    public string GroupTag = "0";
    [RunTime] public int skillFactoryIndex;

    public readonly List<Sound> Sounds = [];
    public readonly SkillSoundGroupInfo Own = new();                // the settings of its last template; an enabled group's go first

    /// <summary>
    /// Has to see the sound before its first play, which overwrites the volume with a scaled one
    /// that Own would then take for the template's.
    /// </summary>
    public void Add(Sound sound)
    {
        Sounds.Add(sound);
        (Own.Loop, Own.RolloffMode, Own.volume) = (sound.Loop, sound.RollOff, sound.Volume);
        (Own.MinDistance, Own.MaxDistance) = (sound.MinDistance, sound.MaxDistance);
    }

    /// <summary>
    /// The cast turns a negative value into a huge one, so a single comparison guards both ends. A
    /// sex without a sound falls back to the first: with one sound, index 2 gives Sounds[0]. An
    /// empty list gives null.
    /// </summary>
    public Sound? SoundOf(eSexKind sex) =>
        (uint)sex < Sounds.Count && Sounds[(int)sex] != null ? Sounds[(int)sex] : Sounds.Count > 0 ? Sounds[0] : null;
}
