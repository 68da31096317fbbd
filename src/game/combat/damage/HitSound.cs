namespace Game;

// What a hit sounds like: on the level by its material, on an actor by its kind.
[Stored]
public sealed class HitSound : Presenter
{
    [Stored]
    public sealed class MaterialSoundInfo
    {
        public Surface? physicMaterial;
        public List<Sound> materialSound = [];
    }

    [Stored]
    public sealed class HitSoundInfo
    {
        public EActorImpact type = EActorImpact.None;
        public List<Sound> hitSound = [];
    }

    public List<MaterialSoundInfo> materialSounds = [];
    public List<HitSoundInfo> hitSounds = [];
    public List<string> highVolumeLevelObj = [];        // names of things in levels that ring louder
}
