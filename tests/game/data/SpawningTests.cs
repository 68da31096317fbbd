/*
 * Creates monsters, weapons, lobby figures and placed monsters from hand-written table records and
 * checks the scene objects that result. Each test adds the components it needs to the shared body
 * template, hands that template to a record as objPrefab, and calls one of the record's Create
 * methods. Records that are looked up by key must first be put into the session with Table. Where
 * something has to vanish from the scene, the test runs one Loop.Step before it looks.
 */
using System.Numerics;

namespace Game.Tests;

/// Records that put actors into a level.
public sealed class SpawningTests : IDisposable
{
    /// <summary>
    /// xunit builds a new instance of the class for each test, so components added to body in one
    /// test do not reach the next.
    /// </summary>
    readonly Session session = new();
    readonly SceneObject body = SceneObject.NewTemplate("Body", null);

    [Fact]
    public void A_monster_grows_with_its_level_and_is_driven_by_the_computer()
    {
        body.Add<MechCharacter>();
        var brain = SceneObject.NewTemplate("Brain", null);
        brain.Add<AIController>();
        // Each level above the first adds the LevelupData value once: level 3 gives 100 + 2 * 50 =
        // 200 health, level 1 stays at 100. Armor has no entry and keeps its 10.
        var record = new ovMonsterInfo
        {
            iFactoryIndex = 8, objPrefab = body, AIControllerPrefab = brain, MonsterActorRole = ActorRole.BossMonster,
            ArmorType = EArmorType.Mechanic, SkillIndices = [5, 6],
            BaseStatus = new() { MaxHealth = 100, Health = 100, Armor = 10 },
            LevelupData = [new() { eAbility = EAbilityType.Health, Value = 50 }], weakLevel = [new() { weakGroup = EWeakGroup.Group_2 }],
        };
        var boss = (MechCharacter)record.Create(70, 3, 9, 3, 0, new(1, 2, 3), Quaternion.Identity)!;
        Assert.Equal((70, 3, 9u, 3, 8), (boss.iActorID, boss.iOwnerActorID, boss.uNetId, boss.iLevel, boss.iFactoryIndex));
        Assert.Equal((ActorRole.BossMonster, EArmorType.Mechanic, 200, 10),
            (boss.eActorRole, boss.eActorArmorType, boss.Status!.MaxHealth, boss.Status.Armor));
        Assert.Equal(2, boss.skillManager.skillCount);
        Assert.NotNull(boss.GetWeakGroupByGroupType(EWeakGroup.Group_2));
        var controller = boss.Object.InChildren<AIController>()!;
        Assert.Same(boss, controller.controlledCharacter);
        // The controller hangs below the monster without an offset of its own, although the
        // monster was placed at 1, 2, 3.
        Assert.Equal(Vector3.Zero, controller.Object.LocalPosition);
        Assert.Equal(100, ((MechCharacter)record.Create(71, 3, 9, 1, 0, default, Quaternion.Identity)!).Status!.MaxHealth);
        // Levelling must work on a copy of the status. If Create wrote into the record, the next
        // monster would start from the raised health.
        Assert.Equal(100, record.BaseStatus.MaxHealth);
        Assert.Empty(session.Problems);
    }

    [Fact]
    public void A_template_without_the_right_actor_leaves_nothing_behind()
    {
        // The template has no Weapon on it, so Create returns null, and the instance of the
        // template has to be gone after one step.
        var record = new ovWeaponInfo { objPrefab = body };
        Assert.Null(record.Create(1, 2, 3, 1, 0, default, Quaternion.Identity));
        Loop.Step(.02f);
        Assert.Null(Scene.Find("Body"));
        // A record without a prefab gives null as well instead of throwing.
        Assert.Null(new ovCharacterInfo().Create(1, 2, 3, 1, 0, default, Quaternion.Identity));
    }

    [Fact]
    public void A_weapon_takes_its_level_and_its_projectile_along()
    {
        body.Add<Weapon>().dirName = "FX_Guns";
        // The weapon record knows its projectile by index 1 alone, so PJ and FX can reach the
        // bundle list just through this table. The set swallows the second FX, but the empty names
        // must be left out by CollectBundleInfos itself.
        session.Table<ovProjectileInfoFactory>(new ovProjectileInfo { iFactoryIndex = 1,
            objDirName = "PJ", objPrefabName = "Rocket", effectBundlename = ["FX", "FX", "", "", ""] });
        var levels = new ovWeaponLevelData { lvStatus = [new() { AmmoInMagazine = 5 }, new() { AmmoInMagazine = 6 }],
            lvDamageInfo = [new() { fAbsoluteDamage = 10 }, new() { fAbsoluteDamage = 12 }] };
        var record = new ovWeaponInfo { iFactoryIndex = 501, objPrefab = body, objDirName = "WP",
            objPrefabName = "Gun", iProjectileIndex = 1, upgradeInfo = levels, weightRatio = .5f };
        session.Table<ovWeaponInfoFactory>(record);
        var bundles = new HashSet<string>();
        record.CollectBundleInfos(bundles);
        Assert.Equal(["WP", "FX", "PJ"], bundles);

        // Level 7 lies beyond the two entries and takes the last one: 6 rounds and 12 damage.
        var weapon = (Weapon)record.Create(1, 2, 3, 7, 0, default, Quaternion.Identity)!;
        Assert.Equal((6, 12f, .5f, 1),
            (((WeaponStatus)weapon.Status!).AmmoInMagazine, weapon.currentDamageInfo.fAbsoluteDamage,
                weapon.weightRatio, weapon.iProjectileIndex));
        // Level 0 falls back to the first entry: 5 rounds and 10 damage.
        weapon = (Weapon)record.Create(1, 2, 3, 0, 0, default, Quaternion.Identity)!;     // bots come without a level
        Assert.Equal((5, 10f), (((WeaponStatus)weapon.Status!).AmmoInMagazine, weapon.currentDamageInfo.fAbsoluteDamage));

        var hand = new SceneObject("hand");
        record.CreateLobbyWeapon(Vector3.UnitX, Quaternion.Identity, hand, out var shown);
        // The fighting Weapon stays on the object but is switched off; LobbyWeapon takes over its
        // dirName.
        Assert.Equal((false, "FX_Guns"), (shown!.Get<Weapon>()!.Enabled, shown.Get<LobbyWeapon>()!.dirName));
        Assert.Equal((hand, Vector3.UnitX), (shown.Parent, shown.LocalPosition));
        record.CreateLobbyWeaponInven(Vector3.UnitY, Rotations.FromEuler(0, 30, 0), null, out shown);
        Assert.Equal((Vector3.UnitY, new Vector3(1.5f)), (shown!.Position, shown.LocalScale));
        // A dot product of 1 between unit vectors means the same direction. The weapon therefore
        // ends up facing along minus X, although a rotation from (0, 30, 0) was passed in.
        Assert.Equal(1, Vector3.Dot(shown.Forward, -Vector3.UnitX), .001f);
    }

    /// <summary>
    /// The slot goes before the sex: a male mercenary gets the support graph, while for the master
    /// the sex decides between the two pc graphs.
    /// </summary>
    [Theory]
    [InlineData(eSexKind.Female, UserSlotType.Master, "Animator/Lobby_pc_f")]
    [InlineData(eSexKind.Male, UserSlotType.Master, "Animator/Lobby_pc")]
    [InlineData(eSexKind.Male, UserSlotType.Mercenary1, "Animator/Lobby_support_f")]
    public void The_lobbys_figure_only_stands_and_moves(eSexKind sex, UserSlotType slot, string graph)
    {
        body.Add<CharacterHuman>().eSex = sex;
        body.Add<InventoryManager>();
        body.Add<Animator>();
        new ovCharacterInfo { objPrefab = body }.CreateLobbyCharacter(default, Quaternion.Identity, out var figure, slot);
        // No step runs before this check, so the fighting components must be gone as soon as
        // CreateLobbyCharacter returns.
        Assert.Equal((true, true, slot),
            (figure!.Get<CharacterHuman>() == null, figure.Get<InventoryManager>() == null, figure.Get<LobbyCharacter>()!.userSlotType));
        var animator = figure.Get<Animator>()!;
        Assert.True(animator.RootMotion);
        Assert.Same(Assets.Get<AnimatorGraph>(graph), animator.Graph);
    }

    [Fact]
    public void A_placed_monster_becomes_the_one_of_the_table()
    {
        session.Table<ovMonsterInfoFactory>(new ovMonsterInfo { iFactoryIndex = 4, objDirName = "MN",
            objPrefabName = "Crab", SkillIndices = [3], BaseStatus = new() { MaxHealth = 70 } });
        var crab = new SceneObject("crab");
        var character = crab.Add<GameCharacter>();
        var linker = crab.Add<FactoryLinkerForPlaced>();
        linker.FactoryIndex = 4;
        var bundles = new HashSet<string>();
        var records = new Queue<ovFactoryItemBase>();
        // FactoryIndex has to be set before both calls, since it is the linker's one hint to
        // record 4. Setup then gives the existing character the 70 health of that record and hands
        // it to the AI; the linker itself is gone after the next step.
        linker.CollectBundleInfos(bundles, records);
        linker.Setup();
        Assert.Equal((1, 1, 70, ePlayerStatus.AI), (bundles.Count, records.Count, character.Status!.MaxHealth, character.GamePlayerStatus));
        Loop.Step(.02f);
        Assert.Null(crab.Get<FactoryLinkerForPlaced>());
    }

    public void Dispose() => session.Dispose();
}
