/*
 * Sets up a match on a bare training floor, or on another level, for tests of monsters, weapons
 * and skills. The constructor lets the match play for 1.5 s and then gives the player a million
 * health, from which Hurt reads what he has lost. The helpers that bring in monsters, weapons or
 * skills load the bundles their records name before they use the records. Dispose closes the match
 * and then fails the test if the match has collected problems.
 */
using System.Linq;
using System.Numerics;
using System.Threading;

namespace Game.Tests;

/// A training on an open floor: I stand at the origin without cover, look along z and cannot be worn down. Monsters come when asked for.
public sealed class Arena : IDisposable
{
    const float Endless = 1_000_000;

    public readonly LocalMatch Match;
    public CharacterHuman Me => Match.Me;
    /// <summary>
    /// Counts from the health set in the constructor, so setting the player's health anew spoils
    /// it. Near a million a float moves in steps of 1/16, so hits below about .03 leave no trace.
    /// </summary>
    public float Hurt => Endless - Me.fHealth_s;

    /// `objects`: more for the level. `level`: another one instead, with `plan` one where players fight.
    public Arena(string objects = "", int seed = 1, string level = "Arena", BotMatchPlan? plan = null)
    {
        // With a plan the level is taken as it is, and `objects` goes unused.
        Match = plan != null ? new(level, seed, plan) : LocalMatch.OfTheLevel(level, seed, ("Levels/Arena.xml", $"""
            <Object name="Arena">
              <Object name="LevelInfo" tag="LevelInfo"><LevelInfo /></Object>
              <Object name="CutSceneControl"><CutSceneControl /></Object>
              <Object name="Engine" use="Match/GameEngineDev" mode="Training_Mode" />
              <Object name="Floor" layer="Floor" at="0 -0.5 0"><BoxCollider size="70 1 70" /></Object>
              <Object name="Plan">
                <LevelPlan />
                <Object name="All">
                  <PlanPart />
                  <Object name="Here" use="Plan/Low" at="0.1 0 0" to="Aside" />
                  <Object name="Aside" use="Plan/Low" at="7 0 0" />
                  <Object name="Start1" use="Plan/Start" at="0.1 0 -2" to="Here" />
                </Object>
              </Object>
              {objects}
            </Object>
            """));
        Match.Play(1.5f);
        Me.InitHealth(Endless);
    }

    /// <summary>
    /// He faces back along z, towards the player, and his skills are live at once, unlike those of
    /// SpawnIdle. The records must be loaded before SpawnActor builds him from them.
    /// </summary>
    public GameCharacter Spawn(int monster, Vector3 at, ETeam team = ETeam.Monster)
    {
        var record = GameFactory.Find<ovMonsterInfo>(monster)!;
        Load(record);
        var actor = Match.Scene.SpawnActor(-1, -1, 0, (int)team, 1, 0, record, at, Rotations.FromEuler(0, 180, 0));
        return (GameCharacter)actor!;
    }

    /// One that does nothing until it is told.
    public GameCharacter SpawnIdle(int monster, Vector3 at, ETeam team = ETeam.Monster)
    {
        // His skills are disabled before the match plays another frame, so he cannot begin one of
        // his own accord. Tests can still start one by name through CheckAndStartSkill with true
        // as its second argument.
        var body = Spawn(monster, at, team);
        body.skillManager.AllSkillEnable(false);
        Match.Play(.5f);
        return body;
    }

    /// Puts another weapon into my hands.
    public void Hand(ovWeaponInfo weapon)
    {
        // The record is loaded before the inventory refers to it by its index. The player must
        // already hold a weapon, since that one is addressed first; then an inventory with this
        // single weapon in use is applied.
        Loaded(weapon);
        Me.currentWeapon!.Equip(EEquipState.Equip);
        Me.InventoryManager!.ApplyActorInventory(
            [new() { eInvenType = EUserInventoryType.Weapon, eEquipState = EEquipState.Use, iInvenFactoryIndex = weapon.iFactoryIndex }]);
    }

    /// Hands somebody a skill, with all that it must load.
    public static ovSkillInfo Teach(GameCharacter pupil, int key)
    {
        var (record, bundles) = (GameFactory.Find<ovSkillInfo>(key)!, new HashSet<string>());
        record.CollectBundleInfos(bundles);
        Load(bundles, [record]);
        pupil.skillManager.AddSkill(key, false, -1);
        // Takes the skill from the end of the list, so this relies on AddSkill appending it.
        var skill = pupil.skillManager.skills[^1];
        skill.InitSkill(pupil);
        return skill;
    }

    /// I aim a grenade at a place and let go; answers it when it has gone off.
    public Projectile Throw(ovSkillThrow skill, Vector3 at)
    {
        // The frames run after each turn, which gives the view ten frames to come round to the
        // place. The same is done again once the skill is targeting, so that the throw goes by the
        // latest aim.
        for (int i = 0; i < 5; i++, Match.Frames(2)) Me.RotateViewLookAt(at, true, false);
        skill.bPlayerSkill = true;
        Assert.True(Me.skillManager.CheckAndStartSkill(skill, true, null), skill.SkillName);
        Match.Until(() => skill.bThrowTargeting, 3);
        for (int i = 0; i < 5; i++, Match.Frames(2)) Me.RotateViewLookAt(at, true, false);
        // Fetched while he is still aiming, because the wait below and the caller need this very
        // projectile after it has left his hand.
        var grenade = skill.instancedProj!;
        Match.Hold(Key.MouseLeft);
        Match.Until(() => grenade.bExploded, 8);
        return grenade;
    }

    public static AIWayPointGroup Group(params Vector3[] places)
    {
        var group = new SceneObject("Group").Add<AIWayPointGroup>();
        group.WayPointTransforms = [.. places.Select(place => new SceneObject("Point") { Position = place })];
        return group;
    }

    /// A hit of so much on a part, as a weapon would deliver it. Answers what it took.
    public float Hit(GameCharacter victim, float amount, HitBox? box = null)
    {
        // The answer is the health actually lost, so armour, weak points and invulnerability show
        // in it: a hit of 100 may answer 150 or 0.
        float before = victim.fHealth_s;
        var hit = new DamageInstance { attackerTop = Me, fDamageAmount = amount, hitBox = box };
        // OnAttacked is called directly, without a weapon, so the flag for a weak point has to be
        // set here from the box.
        if (box != null && box.bWeakPoint) hit.DamageFlag |= DamageInstance.WeakPointFlag;
        victim.OnAttacked(Me, hit, false);
        return before - victim.fHealth_s;
    }

    /// With the bundles that it names.
    public static T Loaded<T>(T record) where T : ovActorFactoryItemBase
    {
        var bundles = new HashSet<string>();
        record.CollectBundleInfos(bundles);
        Load(bundles, [record]);
        return record;
    }

    /// <summary>
    /// A monster needs its skills and weapons too. Their bundles go into one set, so a bundle that
    /// several of them name is loaded once.
    /// </summary>
    static void Load(ovMonsterInfo monster)
    {
        var bundles = new HashSet<string>();
        var skills = monster.SkillIndices.Select(key => GameFactory.Find<ovSkillInfo>(key)!).ToList();
        var weapons = monster.DefaultActorInventories.Select(thing => GameFactory.Find<ovWeaponInfo>(thing.iInvenFactoryIndex)!).ToList();
        monster.CollectBundleInfos(bundles);
        skills.ForEach(skill => skill.CollectBundleInfos(bundles));
        weapons.ForEach(weapon => weapon.CollectBundleInfos(bundles));
        Load(bundles, [monster, .. skills, .. weapons]);
    }

    static void Load(HashSet<string> bundles, ovFactoryItemBase[] records)
    {
        var resources = Core.Presenter.Get<ResourceManager>()!;
        // Steps the loop until one bundle has loaded before it asks for the next; Thread.Yield
        // gives other threads a turn between the steps. OnLoad follows when the whole set is in.
        foreach (string bundle in bundles)
            for (var loading = resources.Run(resources.LoadAssetBundle(bundle)); !loading.Ended; Thread.Yield()) Loop.Step(0);
        foreach (var record in records) record.OnLoad();
    }

    public void Dispose()
    {
        // The problems are copied before the match closes, and the assertion comes after it, so
        // the match is disposed of even when the test fails. A message repeated in many frames is
        // told once.
        string[] problems = [.. Match.Problems.Distinct()];
        Match.Dispose();
        Assert.True(problems.Length == 0, string.Join("\n", problems));
    }
}

/// The keys of MonsterInfo.table.
public static class Monster
{
    public const int Target = 1, RifleDrone = 2, Crab = 3, Sentry = 4, Raider = 5, Brute = 6, Sharpshooter = 7, Anvil = 8, Hunter = 9;
    public const int Marksman = 10, Dart = 11, GunDrone = 12, MissileDrone = 13;
}
