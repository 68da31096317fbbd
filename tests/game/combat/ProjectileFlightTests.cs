/*
 * Sends projectiles off, by record number or from a launcher, and checks where they burst, whom
 * they hurt and how they end. Each test owns a FiringRange that is disposed with it, puts soldiers
 * in place, and steps time until a burst or a loss of health shows. Harm is read from health, so a
 * test that strikes the same man again first restores him or notes his health before. Some tests
 * skip the flight and call the damage directly, to measure the blast alone.
 */
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

public sealed class ProjectileFlightTests
{
    /// <summary>
    /// Indexes of projectile records, named where a test depends on how that one behaves.
    /// </summary>
    const int Rocket = 1, Shell = 2, Charge = 21, Homing = 41, Napalm = 46, Acid = 47;

    [Fact]
    public void Every_kind_of_flight_comes_to_its_target_bursts_once_and_stays_there()
    {
        using var range = new FiringRange();
        var enemy = range.Put(range.Enemy, 3, 20);
        Wall(21);       // for a corkscrew that winds past him
        // Enough health to live through all nine bursts, since a dead target would spoil the later
        // rounds.
        enemy.InitHealth(100_000);
        var kinds = new HashSet<EProjectileType>();
        foreach (int record in (int[])[Rocket, Shell, 11, 31, Homing, 42, 43, 44, 45])
        {
            float before = enemy.fHealth_s;
            var projectile = range.Launch(record, Middle(enemy, "Bip001 Pelvis"));
            kinds.Add(projectile.eProjectileType);
            range.Match.Until(() => projectile.bExploded, 4);
            var burst = projectile.position;
            range.Match.Play(1);
            Assert.True(Vector3.Distance(burst, enemy.position) < 2.5f && projectile.position == burst, $"{record} burst at {burst}");
            // The upper bound, 5 percent over the full damage, is what shows a single burst: two
            // near hits would go beyond it.
            Assert.InRange(before - enemy.fHealth_s, 10, projectile.dmgInfo.fAbsoluteDamage * 1.05f);
            range.Match.Until(() => !projectile.Object.Active, 3);
        }
        // Nine records make eight kinds, as two of them share one. A record that loads with
        // another's type would lower the count.
        Assert.Equal(8, kinds.Count);

        range.Put(enemy, 0, 2).InitHealth();
        // The target is 50 units off, yet the charge has already burst when Launch returns, and so
        // it hurts the man 2 units away.
        Assert.Equal(Projectile.EProjectileStep.Explosion, range.Launch(Charge, new(0, 0, 50)).eProjectileStep);
        Assert.True(Lost(enemy) > 0);
    }

    [Fact]
    public void A_thin_wall_behind_a_team_mate_stops_a_rocket_at_a_low_frame_rate_and_a_shell_clears_it()
    {
        using var range = new FiringRange();
        var enemy = range.Put(range.Enemy, 0, 24);
        var mate = range.Put(range.Mate, 0, 11.3f);
        Wall(12, 2.2f);
        var rocket = range.Launch(Rocket, Chest(mate), speed: 60);
        // At speed 60 a step of .05 s covers 3 units, far more than the wall is thick, so testing
        // only the end points would jump over it. Ten steps make 30 units, enough to reach the
        // enemy at 24 had the wall not held.
        for (int i = 0; i < 10; i++) Loop.Step(.05f);
        Assert.Equal(12, rocket.explosionPoint.Z, .02f);
        // The mate stood in the line of flight at 11.3, so the rocket passed through him, and the
        // burst at the wall did him no harm.
        Assert.Equal((0, 0), (Lost(mate), Lost(enemy)));

        range.Launch(Shell, Chest(enemy));
        range.Match.Until(() => Lost(enemy) > 0, 3);
    }

    [Fact]
    public void A_blast_is_weaker_with_distance_and_behind_cover_and_spares_a_mate()
    {
        using var range = new FiringRange();
        var rocket = range.Make<Projectile>(Rocket);
        // He stays beside the blast point and is not healed between blasts, so his loss at the end
        // covers all four of them.
        range.Put(range.Mate, 1, 10);
        float near = Blast(10.5f), far = Blast(13);
        // Raised only after the two open measurements. The third blast repeats the distance of the
        // second, so their quotient shows the cover alone.
        Wall(11);
        float covered = Blast(13);
        Assert.True(near > 600 && far < near * .7f && far > 0, $"{near}, {far}");
        // Cover takes 15 percent off and does not stop a blast: a loss of 400 in the open becomes
        // 340.
        Assert.Equal(.85f, covered / far, .01f);
        // The wall still stands, but it takes only a part, so a loss of 0 at 15 comes from the
        // distance. The tuple is evaluated from left to right, so the mate is read after this last
        // blast.
        Assert.Equal((0, 0), (Blast(15), Lost(range.Mate)));

        float Blast(float z)
        {
            range.Put(range.Enemy, 0, z).InitHealth();
            rocket.ProjectileDamage(new(0, .5f, 10), Vector3.UnitY, null, false);
            return Lost(range.Enemy);
        }
    }

    [Fact]
    public void A_rocket_in_the_chest_kills_and_throws_him_and_who_stands_beside_staggers()
    {
        using var range = new FiringRange(Comet);
        var (struck, beside) = (range.Put(range.Enemy, 0, 12), range.Put(range.OtherEnemy, 1.5f, 12));
        struck.bPlayerRagdollEnable = true;
        // The last entry of the level table gives him the values of the highest level listed, so
        // the kill does not rest on a weak target.
        var toughest = GameFactory.Find<ovCharacterLevelData>(3)!.LvupStatus![^1];
        (struck.Status!.MaxHealth, struck.Status.Armor) = (toughest.MaxHealth, toughest.Armor);
        // Has to follow the new MaxHealth, so that he starts from the raised value.
        struck.InitHealth();
        range.Aim(Chest(struck));
        range.Gun.Fire();
        range.Match.Until(() => struck.IsDead(), 1);
        Assert.True(beside.Staggers && Lost(beside) is > 300 and < 800, $"{Lost(beside)}");
        var hips = struck.Object.Descendant("Bip001 Pelvis")!;
        var path = new List<string>();
        // Samples the hips for 2 s in steps of .1. The list serves only as the message when the
        // throw falls short.
        for (int i = 0; i < 20; i++, range.Match.Play(.1f)) path.Add($"{hips.Position.X:0.0} {hips.Position.Y:0.0} {hips.Position.Z:0.0}");
        Assert.True(Vector3.Distance(hips.Position, new(0, 0, 12)) > 3.5f, string.Join(", ", path));
    }

    // A player's dear new launcher cost whoever hid from it a quarter of his health.
    [Fact]
    public void Who_kneels_behind_the_cover_that_a_rocket_strikes_loses_half_of_his_health()
    {
        using var range = new FiringRange(Comet);
        var enemy = range.Put(range.Enemy, 0, 12.6f);
        Wall(12, 1.1f).Get<BoxCollider>()!.Size = new(2, 1.1f, .6f);
        // A height of 1 is just under the upper edge at 1.1, so the rocket strikes the cover and
        // does not pass over it.
        range.Aim(new(0, 1, 12));
        range.Gun.Fire();
        range.Match.Until(() => Lost(enemy) > 0, 2);
        Assert.InRange(Lost(enemy) / enemy.Status!.MaxHealth, .4f, .65f);
    }

    [Fact]
    public void A_homing_missile_follows_and_can_be_shot_down_once()
    {
        using var range = new FiringRange();
        // It is launched straight ahead while its target stands off to the side, so facing him
        // after 1.5 s can only come from steering.
        var missile = range.Launch(Homing, new(0, 0, 30), 8, range.Put(range.Enemy, 20, 20));
        range.Match.Play(1.5f);
        Assert.True(Vectors.Angle(missile.forward, range.Enemy.position - missile.position) < 1);

        // Puts him right at the missile, so that its burst can be read from his health.
        var enemy = range.Put(range.Enemy, missile.position.X, missile.position.Z);
        missile.ModifyHealth(-100);
        float lost = Lost(enemy);
        // A second burst would cost him more. The equal loss shows that a missile already shot
        // down ignores further harm.
        missile.ModifyHealth(-100);
        Assert.True(lost > 0 && Lost(enemy) == lost);
    }

    [Fact]
    public void A_launcher_uses_its_rockets_again_and_one_that_meets_nothing_ends_by_its_limit()
    {
        using var range = new FiringRange(Comet);
        range.Aim(new(0, 40, 40));
        for (int i = 0; i < 4; i++)
        {
            range.Gun.Fire();
            // Long enough for a rocket that meets nothing to reach its limit, so it is free again
            // before a later shot.
            range.Match.Play(6.5f);
        }
        // Four shots leave two rocket objects, counting the hidden ones, so used rockets are taken
        // again.
        Assert.Equal(2, Scene.All<Projectile>(hidden: true).FindAll(found => found.Object.Name.StartsWith("Rocket")).Count);
        Assert.Empty(Scene.All<Projectile>());
    }

    [Fact]
    public void Burning_ground_hurts_who_stays_and_poison_goes_with_who_leaves()
    {
        using var range = new FiringRange();
        foreach (var (record, follows) in ((int, bool)[])[(Napalm, false), (Acid, true)])
        {
            var enemy = range.Put(range.Enemy, 1.5f, 15);
            var shell = range.Launch(record, new(0, 0, 15));
            range.Match.Until(() => shell.bExploded, 4);
            // Restored after the burst, so what he loses from here on comes from the ground alone.
            enemy.InitHealth();
            range.Match.Play(1.1f);
            // Carries him out of the pool and reads his loss at that moment, as the mark for what
            // follows.
            float lost = Lost(range.Put(enemy, 10, 15));
            Assert.True(lost > 0);
            range.Match.Until(() => !shell.Object.Active, 12);
            // Out of the pool the loss must grow with the acid and stay as it was with the napalm.
            Assert.Equal(follows, Lost(enemy) > lost);
            Assert.False(enemy.bPoisonAttacked);
        }
    }

    [Fact]
    public void My_flame_bullet_goes_only_with_my_own_rocket()
    {
        using var range = new FiringRange();
        var skill = range.Me.gunSkillManager;
        var theirs = range.Launch(Rocket, new(0, 0, 10));
        (theirs.OwnerActor, skill.bFlameBullet) = (range.Enemy, true);
        range.Match.Until(() => theirs.bExploded);
        // The flag belongs to my skill, so the burst of a rocket that another owns must leave it
        // set.
        Assert.True(skill.bFlameBullet);

        var mine = range.Launch(Rocket, new(0, 0, 10));
        range.Match.Until(() => mine.bExploded);
        // He arrives after the burst, so his loss comes from the fire it left and not from the
        // blast.
        range.Put(range.Enemy, 1, 10);
        range.Match.Play(1);
        Assert.True(!skill.bFlameBullet && Lost(range.Enemy) > 0);
    }
}
