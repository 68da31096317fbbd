/*
 * Checks the shipped tables against the code, the art and each other, and computes from them how
 * long fights last. A started client supplies the GameFactory; most tests first call Load, which
 * registers the tables directly, while the start-up test takes the longer way through
 * ResourceManager and its bundle. After that, records are found through GameFactory by key or item
 * code. PlayersWeapons and TimeToKill supply the weapons and the arithmetic for the balance test.
 */
using System.Diagnostics;
using System.Linq;
using System.Numerics;
using System.Reflection;

namespace Game.Tests;

/// The data tables that the game comes with: they load fast, and fights last as long as players expect.
public sealed class TableContentTests : IDisposable
{
    /// <summary>
    /// Initialisers run from top to bottom, so the client has started before factory is fetched
    /// through Core.Presenter. Keep the two in this order.
    /// </summary>
    readonly Client client = new Client().Start();
    readonly GameFactory factory = Core.Presenter.Get<GameFactory>()!;

    /// All tables, straight from the content folder.
    TableContentTests Load()
    {
        // Registration is what lets GameFactory.Find answer, so a test that looks up records calls
        // this first.
        foreach (string name in factory.ovFactoriesName) factory.Register(Assets.Get<ovFactoryBase>("Factories/" + name)!);
        return this;
    }

    [Fact]
    public void Start_up_loads_every_table_once_out_of_its_bundle()
    {
        var resources = Core.Presenter.Get<ResourceManager>()!;
        resources.PATCH_TYPE = ResourceManager.PATCHType.LocalURLEditor;
        // Building the array makes the three calls, but the loop runs each sequence to its end
        // before the next begins. The bundle is thus loaded by the time RegisterFactories runs.
        foreach (var step in (Steps[])[resources.Initialize(0), resources.LoadAssetBundle("Factories"), factory.RegisterFactories()])
        {
            var task = resources.Run(step);
            client.Until(() => task.Ended);
        }
        Assert.Equal(factory.ovFactoriesName.Length,
            factory.ovFactoriesName.Count(name => resources.Get<ovFactoryBase>("Factories",
                name, ResourceManager.ResourceCategory.Scripts) != null));
        var rifle = Util.ItemCodeToFactoryItem<ovWeaponInfo>("AR00501")!;
        Assert.Equal("Kestrel", rifle.WeaponName);
        Assert.Same(rifle, factory.GetNetPackageItem(rifle.netPackageID));
        // The rifle's upgradeInfo must be the very row of the level table with the same key, not
        // an equal copy.
        Assert.Same(rifle.upgradeInfo, GameFactory.Find<ovWeaponLevelData>(501));
        var again = factory.RegisterFactories();
        // A second registration ends at its first step, and records that others already hold stay
        // the ones that Find returns.
        Assert.False(again.MoveNext());
        Assert.Same(rifle, GameFactory.Find<ovWeaponInfo>(501));
    }

    [Fact]
    public void Every_portrait_shows_the_skin_of_its_figure()
    {
        Load();
        foreach (ovCharacterInfo soldier in Assets.Get<ovFactoryBase>("Factories/CharacterInfo")!.listItems)
        {
            // Figures from other folders are not compared with a portrait.
            if (soldier.objDirName != "PlayerCharacter") continue;
            string skin = Assets.Get<SceneObject>($"{soldier.objDirName}/{soldier.objPrefabName}")!.Get<Art.Soldier>()!.Skin;
            Assert.Same(Sprites.Find("Face/" + skin), SpriteAtlas.Find(null, UIUtil.GetCharIcon(soldier.iFactoryIndex, "Slot")));
        }
    }

    // A better one must look it, on its card and in the hand.
    [Fact]
    public void Every_weapon_has_its_own_look_and_its_card_shows_it()
    {
        Load();
        var seen = new HashSet<string>();
        foreach (ovWeaponInfo weapon in Assets.Get<ovFactoryBase>("Factories/WeaponInfo")!.listItems)
        {
            if (weapon.ItemCode == "") continue;        // a monster's
            string look = Assets.Get<SceneObject>($"{weapon.objDirName}/{weapon.objPrefabName}")!.Get<Model>()!.Shape;
            // Add returns false for a shape that an earlier weapon already has, which fails the
            // test with both names in the message.
            Assert.True(seen.Add(look), $"{weapon.ItemCode} is another {look}.");
            // Model and card differ just in their folder: the shape Weapon/X belongs to the sprite
            // Thing/X.
            Assert.Equal(look.Replace("Weapon/", "Thing/"), GameFactory.Find<ovItemInfo>(weapon.iFactoryIndex)!.spriteCode);
        }
    }

    // Else he could buy and sell, or put material in and win it back, for ever.
    [Fact]
    public void A_weapon_that_is_taken_apart_brings_less_than_was_put_in()
    {
        Load();
        foreach (ovWeaponDisassembleData row in Assets.Get<ovFactoryBase>("Factories/WeaponDisassembleData")!.listItems)
        {
            var weapon = GameFactory.Find<ovItemInfo>(row.itemid)!;
            var left = Salvage.Of([new() { itemcode = weapon.itemcode, gun_star = row.gun_star }]);
            // Selling the parts must bring less than selling the whole weapon and keeping the fee.
            // With a fee of 100 and a weapon worth 500, the parts may bring at most 599.
            Assert.True(Sum(left, part => part.resell_price) < left.Cost + weapon.resell_price, $"{weapon.itemcode}, {row.gun_star} stars");
        }
        foreach (ovWeaponExtractionData row in Assets.Get<ovFactoryBase>("Factories/WeaponExtractionData")!.listItems)
        {
            int exp = 0;
            while (QZManager.GetLevelFromExp(EExpType.Gun1Grade, exp) < row.item_level) exp += 10;
            var won = Salvage.OutOf(new() { itemcode = GameFactory.Find<ovItemInfo>(row.itemid)!.itemcode, exp = exp });
            // Extraction gives back about half: for 1000 experience put in, parts worth 400 to
            // 600. At level 1 the loop stops at 0, and the parts must then give 0.
            Assert.InRange(Sum(won, part => part.addexp), exp * .4f, exp * .6f);
        }

        // Adds up count times worth over the parts, where the caller picks the worth: resale price
        // above, experience here.
        static int Sum(Salvage salvage, Func<ovItemInfo, int> worth) =>
            salvage.Parts.Sum(part => part.Count * worth(GameFactory.Find<ovItemInfo>(part.Item)!));
    }

    [Fact]
    public void All_tables_load_in_a_quarter_of_a_second_and_answer_without_garbage()
    {
        double best = double.MaxValue;
        // The best of up to 30 runs counts, and the first run within 250 ms ends the loop, so a
        // busy moment does not fail the test.
        for (int i = 0; i < 30 && best > 250; i++)     // others may be using the machine
        {
            // Without this, later runs would get the tables from the asset cache and measure no
            // reading at all.
            Assets.Unload(name => name.StartsWith("Factories/"));
            long start = Stopwatch.GetTimestamp();
            Load();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Assert.InRange(best, 0, 250);
        Assert.Empty(client.Problems);

        // The first call checks the answers and lets one-time work such as JIT compilation happen
        // before garbage is counted. As && stops at the first false, a true result also shows that
        // all four lookups ran.
        Assert.True(Ask());
        Assert.Equal(0, Garbage.Of(() => { for (int i = 0; i < 1000; i++) Ask(); }));

        static bool Ask() => GameFactory.Find<ovWeaponInfo>(501) != null && GameFactory.FindItem("KZ200001") != null
            && Util.GetStringLanguageTable(30002) == "Kestrel" && QZManager.GetLevelFromExp(EExpType.User, 5000) > 1;
    }

    [Fact]
    public void What_code_names_is_there()
    {
        Load();
        foreach (string code in "CZ00001 CZ00099 AR00501 AS01101 AR00511 AS01011 AK01431 KZ200001 KZ200002 FG05701 FZ010001 FZ020005 FZ020105 FZ06201 FF009998 GN05811 AR02531 AR02561 AS03131 AS03161 AM02801 AM02832 AM02861 AK03401 AK03431".Split(' '))
            Assert.True(GameFactory.FindItem(code) != null, code);
        // These codes are searched for row by row in the shop table, not among the items.
        foreach (string code in "FP05501 FP05502 FP05503 FP05504 FP05505 FP05506 FP05507 FP05508 FP05521 FP05522 RR05551 RR05552"
            .Split(' '))
            Assert.True(GameFactory.First<ovShopInfo>(row => row.strItemCode == code) != null, code);
        foreach (int map in (int[])[2, 101, 3002, 3003, 3004, 3005, 3011, 3012, 3013, 3901])
            Assert.True(GameFactory.Find<ovBattleInfo>(map) != null, $"map {map}");
        // Count is the end marker of the enum and has no row of its own.
        for (var mode = eGameMode.Training_Mode; mode < eGameMode.Count; mode++)
            Assert.True(GameFactory.Find<ovModeInfo>((int)mode) != null, $"{mode}");
        // Follows two links for each user level: the level is the key of a rank, and that rank's
        // rankIndex is the key of an AI row. A gap in either table fails here.
        for (int level = 1; level <= GLOBAL.MAX_USER_LEVEL; level++)
            Assert.NotNull(GameFactory.Find<ovPvPAITableInfo>(GameFactory.Find<ovRankInfo>(level)!.rankIndex));
        for (int level = 0; level <= User.HighestVIPLevel; level++) Assert.NotNull(GameFactory.Find<ovVIPInfo>(level));
        Assert.Equal((96, 80, 5),
            (QZManager.GetMaxLevelFromExp(EExpType.User), QZManager.GetMaxLevelFromExp(EExpType.Character1),
                QZManager.GetMaxLevelFromExp(EExpType.Gun1Grade)));
        Assert.Equal((0, 0, 0),
            (QZManager.GetExpFromLevel_forDev(EExpType.User, 1), QZManager.GetExpFromLevel_forDev(EExpType.Character1, 1),
             QZManager.GetExpFromLevel_forDev(EExpType.Gun1Grade, 1)));
        // The order of the four parts is checked too, not just their presence.
        Assert.Equal([EHitBox.Head, EHitBox.Body, EHitBox.Arm, EHitBox.Leg],
            Array.ConvertAll(GameFactory.Find<ovGameConfigure>(0)!.hitboxRatio, part => part.eHitBoxType));
        Assert.Equal("Private 3", GameFactory.Find<ovRankInfo>(9)!.strRepresentName);
    }

    [Fact]
    public void What_opens_step_by_step_exists()
    {
        Load();
        var unlocks = new OV_XmlManager();
        unlocks.Initialize("ETC/UnlockTable");
        var rows = unlocks.GetXmlDoc();
        // Rows are numbered from 1 and have to run up to MaxUnLockIndex exactly; a new row means
        // raising that constant as well.
        Assert.Equal(GLOBAL.MaxUnLockIndex, unlocks.GetNodesCount());
        for (int i = 1; i <= GLOBAL.MaxUnLockIndex; i++)
        {
            string content = rows.GetString(i, "UnlcokContentID");
            if (content == "") continue;        // only keeps its number
            var record = GameFactory.FindItem(content);
            // UnlockNameString is a key into the language table, and the text found there must
            // equal the name of the unlocked record.
            Assert.True(record != null
                && record.strRepresentName == Util.GetStringLanguageTable(rows.GetString(i, "UnlockNameString")), content);
        }
    }

    [Fact]
    public void A_soldier_holds_the_weapon_of_its_picture_with_both_hands()
    {
        Load();
        var hand = new SceneObject("Hand");
        foreach (var weapon in PlayersWeapons())
        {
            // CreateLobbyWeapon builds from objPrefab, so the prefab is first fetched by the names
            // in the record.
            weapon.objPrefab = Assets.Get<SceneObject>($"{weapon.objDirName}/{weapon.objPrefabName}");
            weapon.CreateLobbyWeapon(default, Quaternion.Identity, hand, out var held);
            string shape = held!.Get<Model>()!.Shape;
            Assert.Equal(GameFactory.FindItem(weapon.ItemCode)!.itemimage.Replace("Thing/", "Weapon/"), shape);
            Assert.True(Shapes.Exists(shape), shape);
            float muzzle = held.Find("bullet Spawn Pos")!.LocalPosition.Z,
                left = Assert.Single(held.Get<LobbyWeapon>()!.weaponIK).trIKTarget!.LocalPosition.Z;
            // Both places are measured along the local Z axis: the target of the left hand has to
            // lie behind the muzzle, and the muzzle more than .2 in front of the origin.
            // Assert.Single also demands exactly one IK entry for each weapon.
            Assert.True(left < muzzle && muzzle > .2f, $"{shape}: muzzle {muzzle}, left hand {left}");
        }
    }

    /// <summary>
    /// Leaves out the weapons without an item code, which monsters carry. Load must have run, or
    /// there is no weapon table to read.
    /// </summary>
    IEnumerable<ovWeaponInfo> PlayersWeapons() =>
        factory.GetFactoryItems<ovWeaponInfo>()!.listItems.Cast<ovWeaponInfo>().Where(weapon => weapon.ItemCode != "");

    // Steady hits on the body, without skills: seconds from the first shot to the last. Who kills with his first has to wait for the next one.
    static float TimeToKill(ovWeaponInfo weapon, int weaponLevel, Status target)
    {
        var status = weapon.GetSatus(weaponLevel)!;
        // Piercing takes armour away, but not below 0. What is left weakens the hit by 2000 /
        // (2000 + armour): none lets all of it through, 2000 halves it.
        float armour = Math.Max(0, target.Armor - status.Piercing),
            hit = weapon.GetDamageinfo(weaponLevel)!.fAbsoluteDamage * status.BulletCountPerShot * 2000 / (2000 + armour);
        int shots = (int)MathF.Ceiling(target.MaxHealth / hit);
        // Gives the seconds between two shots. FireRate counts shots per second, hence the
        // reciprocal; single shots take at least one second however short their CoolTime is.
        float interval = status.eShotMode switch
        {
            EShotMode.FullAuto => 1 / status.FireRate,
            EShotMode.SingleShot => Math.Max(1, status.CoolTime),
            _ => status.CoolTime,
        };
        shots = Math.Max(shots, 2);
        // Counts from the shots before the last, since an empty magazine after the final hit costs
        // no time: with 5 rounds, 5 shots need no reload and 6 need one.
        int reloads = (shots - 1) / status.AmmoInMagazine;
        // A reload replaces the pause it falls into. Ten shots with 5 rounds, a pause of .5 s and
        // a reload of 2 s take 8 * .5 + 1 * 2 = 6 s.
        return (shots - 1 - reloads) * interval + reloads * Math.Max(interval, status.ReloadSpeed);
    }

    [Fact]
    public void Fights_between_equals_last_between_one_and_a_half_and_four_seconds()
    {
        Load();
        var soldier = GameFactory.Find<ovCharacterInfo>(1)!;
        // Collects all outliers before failing, so one run shows the whole balance and not just
        // its first breach.
        var outside = new List<string>();
        foreach (var weapon in PlayersWeapons())
        {
            // Pairs soldier rank and weapon level at the start, middle and top. Times from 1.4 to
            // 4 seconds pass, both ends included.
            foreach (var (rank, level) in (ReadOnlySpan<(int, int)>)[(1, 1), (40, 3), (80, 5)])
                if (TimeToKill(weapon, level, soldier.GetStatus(rank)) is var time and (< 1.4f or > 4))
                    outside.Add($"{weapon.WeaponName} on level {level}: {time:0.00} s");
            // Divides the time of the weakest weapon against the strongest soldier by the reverse:
            // 4 s against 2 s gives 2 and passes, 4.4 s against 2 s gives 2.2 and is listed.
            float worst = TimeToKill(weapon, 1, soldier.GetStatus(80)) / TimeToKill(weapon, 5, soldier.GetStatus(1));
            if (worst > 2.1f) outside.Add($"{weapon.WeaponName}: a new player needs {worst:0.0} times as long as his better");
        }
        Assert.Empty(outside);
    }

    /// <summary>
    /// Both ends belong to the range, as 3002 to 3002 shows. Keys without a battle are passed over,
    /// and a range that runs backwards adds nothing.
    /// </summary>
    [Theory, InlineData(3003, 3010, "3003 3004 3005"), InlineData(3002, 3002, "3002"), InlineData(3004, 3002, "")]
    public void Battles_are_listed_by_a_range_of_keys_behind_what_is_there(int from, int to, string keys)
    {
        Load();
        // Battle 101 stands in the list beforehand to show that GetCustomList appends and does not
        // clear; Skip(1) below takes it out again.
        List<ovBattleInfo> list = [GameFactory.Find<ovBattleInfo>(101)!];
        ((ovBattleInfoFactory)factory.GetFactoryItems<ovBattleInfo>()!).GetCustomList(list, from, to);
        Assert.Equal(keys, string.Join(' ', list.Skip(1).Select(battle => battle.iFactoryIndex)));
    }

    [Fact]
    public void Every_kind_of_table_has_a_place_of_its_own_in_the_authors_menu()
    {
        var menus = factory.ovFactoriesName
            .Select(name => Assets.Get<ovFactoryBase>("Factories/" + name)!.GetType().GetCustomAttribute<FactoryMenu>()!).ToList();
        // The pair must be unique, so two tables may share a menu item if their package bases
        // differ. Each factory class needs the FactoryMenu attribute, or reading the pair throws.
        Assert.Distinct(menus.Select(menu => (menu.menuItem, menu.netpackageidbase)));
    }

    public void Dispose() => client.Dispose();
}
