/*
 * Holds what is stored about one kind of monster and turns it into a working actor. OnLoad finds
 * the template of the AI controller, and Create and ApplyTo both pass it to SetupAICharacter.
 * Create places a new copy at a given level, while ApplyTo fits out a character that already
 * stands in the scene, without gains for its level or weak points. Both add the skills before the
 * controller, because its skill loop starts only for a body that has skills.
 */
using System.Numerics;

namespace Game;

// An enemy of the computer's.
[Stored]
public sealed class ovMonsterInfo : ovActorFactoryItemBase
{
    public string strCharacterName = "";
    [RunTime] public SceneObject? AIControllerPrefab;
    public string AIControllerPrefabName = "";              // in the bundle of the monster
    public ActorRole MonsterActorRole = ActorRole.Monster;
    public EArmorType ArmorType = EArmorType.Human;
    public Status BaseStatus = new();
    public Ability[] LevelupData = [];                      // for each level above the first
    [Refer(typeof(ovSkillInfo))] public int[] SkillIndices = [];
    public ActorInventoryInfo[] DefaultActorInventories = [];
    public WeakLevelInfo[] weakLevel = [];                  // of machines
    [Refer(typeof(SpriteArt))] public string strMonsterIconName = "";

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Characters;

    protected override void Created()
    {
        base.Created();
        if (strCharacterName == "") strCharacterName = strRepresentName;
    }

    public override ActorInventoryInfo[] GetDefaultInventory() => DefaultActorInventories;

    public override void OnLoad()
    {
        base.OnLoad();
        // A template that is already set wins; the name is looked up only when there is none.
        if (AIControllerPrefab == null) AIControllerPrefab = FindTemplate(objDirName, AIControllerPrefabName, Category);
    }

    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var actor = Place<GameActor>(actorID, ownerID, netID, Level, position, rotation);
        if (actor == null) return null;
        actor.eActorRole = MonsterActorRole;
        actor.eActorArmorType = ArmorType;
        actor.strMonsterIcon = strMonsterIconName;
        actor.InitHpUI(strCharacterName, false);
        // An actor that is no GameCharacter goes on as null here, and so gets no nickname, skills
        // or controller.
        var character = actor as GameCharacter;
        if (character != null)
        {
            character.Nickname = strCharacterName;
            character.AddSkills(SkillIndices, -1);
        }
        actor.SetBaseStatus(BaseStatus);
        if (Level > 1)
        {
            // Gains grow in a straight line: at level 4 a Value of 10 adds 3 * 10 = 30.
            foreach (var gain in LevelupData) actor.AddAbility(gain.eAbility, (Level - 1) * gain.Value);
            actor.ApplyActorAbilities();
        }
        // The else belongs to the inner test, so only a monster that has weak points and is no
        // machine is logged; it is still returned.
        if (weakLevel.Length > 0)
            if (actor is MechCharacter machine) machine.SetWeakGroupInfo(weakLevel);
            else Log.Error($"The monster {iFactoryIndex} has weak points, but is no machine.");
        SetupAICharacter(character, AIControllerPrefab);
        return actor;
    }

    // For a monster that stands in the level from the start.
    public void ApplyTo(GameCharacter? character)
    {
        if (character == null) return;
        character.Nickname = strCharacterName;
        character.AddSkills(SkillIndices, -1);
        character.SetBaseStatus(BaseStatus);
        SetupAICharacter(character, AIControllerPrefab);
        // Create leaves the inventory alone, but here it is applied before PostSpawned.
        var inventory = character.Object.Get<InventoryManager>();
        if (inventory != null) inventory.ApplyActorInventory(DefaultActorInventories);
        character.PostSpawned();
    }
}

[FactoryMenu("Monster", 160000)]
public sealed class ovMonsterInfoFactory() : ovFactory<ovMonsterInfo>("MonsterInfoFactory");
