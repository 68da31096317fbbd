namespace Game;

// What the sounds of a group of skills share.
public sealed class SkillSoundGroupInfo
{
    public bool bEnable;
    public string GroupTag = "";
    public bool Loop;
    public RollOff RolloffMode;
    public float MinDistance = 1, MaxDistance = 500;
    public float volume = 1;
}
