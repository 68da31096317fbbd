namespace Game;

// On a monster that stands in a level: makes it the one of the table.
public sealed class FactoryLinkerForPlaced : Component
{
    [Stored] public int FactoryIndex;
    [Stored] public ovMonsterInfo? MonsterInfo;

    void Find()
    {
        if (MonsterInfo == null) MonsterInfo = GameFactory.Find<ovMonsterInfo>(FactoryIndex);
    }

    // Names what the monster needs, and queues the records that then find it.
    public void CollectBundleInfos(HashSet<string> bundles, Queue<ovFactoryItemBase> records)
    {
        Find();
        if (MonsterInfo == null) return;
        MonsterInfo.CollectBundleInfos(bundles);
        records.Enqueue(MonsterInfo);
        foreach (int key in MonsterInfo.SkillIndices)
        {
            var skill = GameFactory.Find<ovSkillInfo>(key);
            if (skill == null) continue;
            skill.CollectBundleInfos(bundles);
            records.Enqueue(skill);
        }
    }

    public void Setup()
    {
        Find();
        if (MonsterInfo == null) return;
        MonsterInfo.OnLoad();
        var character = Object.Get<GameCharacter>();
        if (character != null) character.GamePlayerStatus = ePlayerStatus.AI;
        MonsterInfo.ApplyTo(character);
        foreach (int key in MonsterInfo.SkillIndices)
        {
            var skill = GameFactory.Find<ovSkillInfo>(key);
            if (skill != null) skill.OnLoad();
        }
        this.Destroy();
    }
}
