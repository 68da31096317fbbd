/*
 * Checks the tables of weapons, skills and projectiles against a running match: the weapons must
 * do harm, and the records must be in use somewhere. Other tests play out particular monster
 * skills. Two long ones repeat rounds of fighting, take a Census of the scene's objects after each
 * round and let AssertNoGrowth judge whether a count keeps rising. Records asks Core.Presenter for
 * the GameFactory, so the tests set up an Arena before they call it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class ArsenalTests
{
    static List<T> Records<T>() where T : ovFactoryItemBase
    {
        var records = new List<T>();
        Core.Presenter.Get<GameFactory>()!.GetFactoryItems(records);
        return records;
    }

    [Fact]
    public void Every_weapon_of_the_table_hurts_in_my_hands()
    {
        using var arena = new Arena();
        var victim = arena.SpawnIdle(Monster.Brute, new(0, 0, 6));
        // Enough health to outlast the whole table, so one victim serves for all the weapons and a
        // loss can be put down to the weapon in hand.
        victim.InitHealth(1_000_000);
        var harmless = new List<int>();
        foreach (var record in Records<ovWeaponInfo>())
        {
            float before = victim.fHealth_s;
            arena.Hand(record);
            arena.Match.Play(.2f);
            Shoot();
            // Collects the failures instead of stopping at the first, so that one run names all
            // the harmless weapons.
            if (victim.fHealth_s == before) harmless.Add(record.iFactoryIndex);
        }
        Assert.Empty(harmless);

        void Shoot()
        {
            for (int i = 0; i < 5; i++, arena.Match.Frames(2)) arena.Me.RotateViewLookAt(victim.GetAimTarget(), true, false);
            arena.Match.Hold(Key.MouseLeft, .8f);
            arena.Match.Hold(Key.MouseLeft, .3f);       // some rifles are raised by the first press
            // Leaves time for slow projectiles and delayed explosions to do their harm before the
            // health is compared.
            arena.Match.Play(1.5f);
        }
    }

    [Fact]
    public void Every_skill_of_the_monsters_and_every_projectile_has_a_carrier()
    {
        using var arena = new Arena();
        var carried = Records<ovMonsterInfo>().SelectMany(monster => monster.SkillIndices).ToHashSet();
        // Keys from 4001 to 4999 are treated as skills of monsters. Except leaves those that no
        // monster lists, and the test fails with their keys.
        Assert.Empty(Records<ovSkillInfo>().Select(skill => skill.iFactoryIndex).Where(key => key is > 4000 and < 5000).Except(carried));
        // A projectile may be launched by a skill or by a weapon. Weapons without one add an index
        // that matches no record, which does no harm, since the records are what is subtracted
        // from.
        var launched = Records<ovSkillInfo>().OfType<ILoadProjectileInterface>().SelectMany(skill => skill.GetProjectileIndex())
            .Concat(Records<ovWeaponInfo>().Select(weapon => weapon.iProjectileIndex));
        Assert.Empty(Records<ovProjectileInfo>().Select(projectile => projectile.iFactoryIndex).Except(launched));
    }

    [Fact]
    public void Every_kind_of_flight_grenade_and_beam_has_a_record()
    {
        using var arena = new Arena();
        var projectiles = Records<ovProjectileInfo>().ConvertAll(record => Arena.Loaded(record).objPrefab!.Get<Projectile>()!);
        var beams = Records<ovSkillInfo>().OfType<ovSkillRange>().SelectMany(skill => skill.fireEvents)
            .Where(fire => fire.fireType == Weapon.EFireType.Radiation).ToList();
        // A grenade counts as the kind Grenade, whatever its own eProjectileType says. None is
        // appended below because no record has to use it.
        var flights = projectiles.Select(thing => thing is Grenade ? EProjectileType.Grenade : thing.eProjectileType);
        AssertAll(flights.Append(EProjectileType.None));
        AssertAll(projectiles.OfType<Grenade>().Select(grenade => grenade.eGrenadeType).Append(EGrenadeType.None));
        AssertAll(beams.Select(beam => beam.radiationHGT));
        Assert.Distinct(beams.Select(beam => beam.skillPrefabName));        // the player tells them apart

        // Goes from the enum to the records: a value that no record uses fails the test, so a new
        // enum member needs a record too.
        static void AssertAll<T>(IEnumerable<T> used) where T : struct, Enum => Assert.Empty(Enum.GetValues<T>().Except(used));
    }

    [Fact]
    public void A_raiders_pulse_hurts_my_machine_his_smoke_hides_himself_and_a_brute_braces_himself()
    {
        using var arena = new Arena();
        var (raider, brute) = (arena.SpawnIdle(Monster.Raider, new(0, 0, 14)), arena.SpawnIdle(Monster.Brute, new(9, 0, 20)));
        var mine = arena.SpawnIdle(Monster.Hunter, new(1, 0, 1), ETeam.Red);
        raider.skillManager.CheckAndStartSkill("EmpGrenade", true, null);
        arena.Match.Until(mine.IsDead, 4);
        raider.skillManager.CheckAndStartSkill("SmokeGrenade", true, null);
        // The smoke is recognised by the name of its effect, and it must be playing within 3 m of
        // the raider himself, not where the player stands.
        arena.Match.Until(() => Scene.All<Particles>().Exists(cloud => cloud.Playing && cloud.Effect!.Name.EndsWith("/Screen")
            && Vector3.Distance(cloud.Object.Position, raider.position) < 3), 4);
        Assert.Equal(0, arena.Hurt);

        float usual = Shot(brute);
        brute.skillManager.CheckAndStartSkill("Brace", true, null);
        arena.Match.Play(.5f);
        // Compares two equal shots, before and during the brace: if the first takes 100, the
        // second must take between 67 and 73.
        Assert.Equal(.7f, Shot(brute) / usual, .03f);

        float Shot(GameCharacter victim) => SkillYard.Hit(arena.Me, victim);
    }

    [Fact]
    public void A_wounded_raider_heals_himself_a_sharpshooter_hides_and_the_walkers_call_brings_his_escort()
    {
        using var arena = new Arena("""<Object name="Escort" use="Script/Wave" monster="4" at="-20 0 25" />""");
        var (raider, sniper) = (arena.SpawnIdle(Monster.Raider, new(-9, 0, 20)), arena.SpawnIdle(Monster.Sharpshooter, new(9, 0, 20)));
        var boss = arena.SpawnIdle(Monster.Anvil, new(0, 0, 25));
        arena.Hit(raider, 300);
        foreach (var (body, skill) in new[] { (raider, "HealGrenade"), (sniper, "Cloak"), (boss, "CallEscort") })
            Assert.True(body.skillManager.CheckAndStartSkill(skill, true, null));
        arena.Match.Until(() => raider.fHealth_s > 150 && sniper.IsCloacking(), 4);
        // The wave in the level is of monster 4, the Sentry. One left alive from the spawner shows
        // that the call reached it.
        Assert.Equal(1, Scene.First<ActorSpawner>()!.GetRemainSpawned());
    }

    [Fact]
    public void In_ten_minutes_of_all_monsters_the_number_of_objects_stops_growing()
    {
        using var arena = new Arena();
        int[] kinds = [Monster.RifleDrone, Monster.Crab, Monster.Sentry, Monster.Raider, Monster.Brute, Monster.Sharpshooter];
        var boss = arena.Spawn(Monster.Anvil, new(0, 0, 11));
        arena.Hit(boss, 17_000);        // low enough for all his skills
        var counts = new List<Dictionary<string, int>>();
        for (int minute = 0; minute < 10; minute++)
        {
            // A round lasts 60 s: 42 of fighting, 5 with the boss's skills off, and 13 after the
            // others are struck down. Each count is thus taken at the same point of the cycle,
            // when remains and effects have had time to go.
            boss.skillManager.AllSkillEnable(true);
            for (int i = 0; i < kinds.Length; i++) arena.Spawn(kinds[i], new Vector3(3 * i - 9, 0, 18));
            arena.Match.Play(42);
            boss.skillManager.AllSkillEnable(false);
            arena.Match.Play(5);
            foreach (var body in Scene.All<CharacterBot>()) arena.Hit(body, 100_000);
            arena.Match.Play(13);
            counts.Add(Census());
        }
        AssertNoGrowth(counts);
    }

    [Fact]
    public void In_ten_minutes_of_all_my_items_gun_skills_and_launchers_the_number_of_objects_stops_growing()
    {
        using var arena = new Arena();
        var victim = arena.SpawnIdle(Monster.Brute, new(0, 0, 9));
        victim.InitHealth(1_000_000);
        // Keys below 3000 or above 200000 are taken as the player's own skills. They are taught
        // once, before the rounds, so the teaching itself cannot make the counts grow.
        var skills = Records<ovSkillInfo>().Select(skill => skill.iFactoryIndex).Where(key => key is < 3000 or > 200000)
            .Select(key => Arena.Teach(arena.Me, key)).ToList();
        // One weapon for each kind of projectile is enough. A round takes the next one, and when
        // they run out the last stays in his hands.
        var launchers = Records<ovWeaponInfo>().Where(gun => gun.iProjectileIndex > 0).DistinctBy(gun => gun.iProjectileIndex).ToList();
        var counts = new List<Dictionary<string, int>>();
        for (int round = 0; round < 10; round++)
        {
            if (round < launchers.Count) arena.Hand(launchers[round]);
            foreach (var skill in skills)
            {
                // A grenade needs the whole course of aiming and letting go, while other skills
                // are just started; the shots below then bring out those that act through the gun.
                if (skill is ovSkillThrow grenade) arena.Throw(grenade, victim.position);
                else arena.Me.skillManager.CheckAndStartSkill(skill, true, null);
                arena.Match.Play(.9f);
                arena.Match.Hold(Key.MouseLeft, .8f);
            }
            arena.Match.Play(16);
            counts.Add(Census());
        }
        AssertNoGrowth(counts);
    }

    // A pool may still meet its busiest moment late, once or twice; a leak grows again and again.
    static void AssertNoGrowth(List<Dictionary<string, int>> counts)
    {
        const int WarmUp = 3;
        foreach (string name in counts[^1].Keys)
        {
            // Ten counts leave seven here, and so six steps between them. A name missing from a
            // count is taken as 0.
            int[] course = [.. counts.Skip(WarmUp).Select(count => count.GetValueOrDefault(name))];
            int rises = course.Zip(course[1..]).Count(step => step.Second > step.First);
            // Both conditions must hold. 40 41 41 43 43 46 46 rises three times, by 6 in all, and
            // fails; 40 40 46 46 46 46 46 rises by as much in one step and passes.
            Assert.False(rises > 2 && course[^1] - course[0] >= 5, $"{name}: {string.Join(" ", course)}");
        }
    }

    // How many objects there are of each name.
    static Dictionary<string, int> Census()
    {
        // Walks down from the roots through the children and adds up objects of the same name, at
        // whatever depth they hang.
        var counts = new Dictionary<string, int>();
        Count(Scene.Roots);
        return counts;

        void Count(ChildList objects)
        {
            foreach (var one in objects)
            {
                counts[one.Name] = counts.GetValueOrDefault(one.Name) + 1;
                Count(one.Children);
            }
        }
    }
}
