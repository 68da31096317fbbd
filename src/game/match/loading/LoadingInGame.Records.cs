/*
 * Walks the level and the room before anything is spawned and notes what the battle will need. The
 * three Collect methods run as separate loading stages and feed the same collections through the
 * Gather methods. LoadBundles then loads the named bundles, LoadResources empties the record queue
 * by calling OnLoad on each, and the actors tell which effect bundles to fetch. A record that
 * isn't gathered here gets no OnLoad from that queue.
 */
namespace Game;

// Finds the records that the battle will use, and the bundles that their templates lie in.
public sealed partial class LoadingInGame
{
    readonly HashSet<string> bundles = [];
    /// <summary>
    /// May hold a record more than once, for instance when two players carry the same weapon;
    /// OnLoad is then called for each entry.
    /// </summary>
    readonly Queue<ovFactoryItemBase> records = [];
    /// <summary>
    /// A set, so shared bodies and weapons are examined once for effect bundles. Skills are queued
    /// as records but don't belong here.
    /// </summary>
    readonly HashSet<ovActorFactoryItemBase> actors = [];

    void CollectMonsters()
    {
        // Hidden objects are searched too, since a spawner that is inactive now may still bring
        // its monsters later.
        foreach (var spawner in Scene.All<Spawner>(hidden: true))
            foreach (var entry in spawner.Entries)
                switch (entry.FindRecord())
                {
                    case ovMonsterInfo monster: Gather(monster, monster.GetDefaultInventory(), monster.SkillIndices); break;
                    case ovGameItemBoxInfo box: Gather(box, [], box.Helps); break;
                    case ovCharacterInfo character: Gather(character); break;
                    default: Log.Warn($"The spawner {spawner.Object.Name} names no record."); break;
                }
        foreach (var commander in Scene.All<CommanderControl>(hidden: true))
            foreach (var entry in commander.mecenaryInfo)
                if (entry.battleUserInfo.FindCharacter() is ovCharacterInfo character)
                    Gather(character, entry.battleUserInfo.UserInventories, entry.SkillIndices);
        foreach (var box in Scene.All<GameItemBox>(hidden: true)) Array.ForEach(box.Helps, GatherSkill);
    }

    void CollectLevels()
    {
        foreach (var prop in Scene.All<InteractiveObject>())
        {
            // Must precede the test of Info, which is read straight after; a prop that has none is
            // passed over.
            prop.SetInfo();
            if (prop.Info == null) continue;
            prop.Info.CollectBundleInfos(bundles);
            records.Enqueue(prop.Info);
        }
        foreach (var link in Scene.All<FactoryLinkerForPlaced>()) link.CollectBundleInfos(bundles, records);
    }

    void CollectCharacters()
    {
        foreach (var player in Room.Players)
        {
            var character = CharacterOf(player);
            // A player without a record is skipped silently here; _SpawnPlayerActor reports him
            // later.
            if (character == null) continue;
            Gather(character);
            foreach (int key in character.SkillIndices) GatherSkill(key);
            foreach (var weapon in player.EquippedWeapon) GatherWeapon(Util.ItemCodeToFactoryItem<ovWeaponInfo>(weapon.itemcode));
            var skills = player.EquipData.GetItemSkillData(0);
            foreach (int key in (int[])[skills.skill_index_01, skills.skill_index_02, skills.skill_index_03]) GatherSkill(key);
        }
    }

    static ovCharacterInfo? CharacterOf(Player player) =>
        string.IsNullOrEmpty(player.CharInven?.itemcode) ? null : Util.ItemCodeToFactoryItem<ovCharacterInfo>(player.CharInven.itemcode);

    void Gather(ovActorFactoryItemBase record, ActorInventoryInfo[] things, int[] skills)
    {
        Gather(record);
        foreach (var thing in things)
        {
            // Only an entry that has no record yet is set up. What turns out not to be a weapon
            // becomes null in the cast, and GatherWeapon ignores it.
            if (thing.factoryItemBase == null) thing.SetupFactoryItem();
            GatherWeapon(thing.factoryItemBase as ovWeaponInfo);
        }
        foreach (int key in skills) GatherSkill(key);
    }

    void GatherWeapon(ovWeaponInfo? weapon)
    {
        if (weapon == null) return;
        Gather(weapon);
        // A weapon brings its gun skill along, which AddGunSkills may need when the player is
        // taught.
        GatherSkill(weapon.gunSkillInfo.skillFactoryIndex);
    }

    /// <summary>
    /// Keys of 0 or less mean an empty slot and are not looked up, so callers can pass skill arrays
    /// unfiltered. An unknown key is dropped without a message.
    /// </summary>
    void GatherSkill(int key)
    {
        var skill = key > 0 ? GameFactory.Find<ovSkillInfo>(key) : null;
        if (skill == null) return;
        skill.CollectBundleInfos(bundles);
        records.Enqueue(skill);
    }

    void Gather(ovActorFactoryItemBase record)
    {
        record.CollectBundleInfos(bundles);
        records.Enqueue(record);
        actors.Add(record);
    }
}
