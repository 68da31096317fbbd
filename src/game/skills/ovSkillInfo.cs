namespace Game;

// A skill.
[Stored]
public partial class ovSkillInfo : ovFactoryItemBase
{
    [RunTime] public long SkillISN;                         // of the item that gave it

    public virtual void CollectBundleInfos(HashSet<string> bundles) { }
}
