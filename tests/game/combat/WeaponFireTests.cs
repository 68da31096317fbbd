/*
 * Fires guns on a range and checks their rate, ammunition, kick, harm and visible traces, then how
 * parts and carried weapons are changed. Each test makes its own FiringRange, whose Gun is the
 * weapon in hand, aims it, lets frames run and compares rounds or health with what it read before.
 * The longer firing loops drive the kick themselves: RecoilOccur after a round has left,
 * RecoilRoutine once a frame. Without both calls their shots would not spread as they do for a
 * player.
 */
using System.Linq;
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

public sealed class WeaponFireTests
{
    /// <summary>
    /// A target high up where nobody stands, for shots that only have to leave the gun.
    /// </summary>
    static readonly Vector3 sky = new(0, 30, 30);

    [Theory, InlineData(1 / 30f), InlineData(1 / 144f), InlineData(1 / 5f)]        // one shot a frame at most
    public void An_automatic_keeps_its_rate_at_any_frame_rate(float frame)
    {
        using var range = new FiringRange();
        // The first shot leaves at time 0, hence the ceiling. With an interval of .1, two seconds
        // give 20 shots in 60 frames, but at 1/5 s a frame there are only 10 frames and so 10
        // shots.
        float frames = MathF.Round(2 / frame), shots = MathF.Min(frames, MathF.Ceiling(2 / range.Gun.fFireInterval));
        range.Aim(sky);
        int before = range.Gun.iRemainAmmun;
        range.Gun.StartFire();
        for (int i = 0; i < frames; i++) Loop.Step(frame);
        Assert.Equal(shots, before - range.Gun.iRemainAmmun);
    }

    // A new player hits with every second shot. Some magazines have more luck than others.
    [Theory, InlineData("AR00501"), InlineData("AR00301"), InlineData("AR00601"), InlineData("AR01201")]
    [InlineData("AR00401"), InlineData("AR00701"), InlineData("AR00801"), InlineData("AR00901"), InlineData("AM02001")]
    public void Half_a_magazine_kills_at_the_usual_distances(string weapon)
    {
        using var range = new FiringRange(weapon);
        var (gun, enemy) = (range.Gun, range.Enemy);
        float full = enemy.Status!.MaxHealth;
        foreach (float distance in (float[])[4, 8, 12])
        {
            const float Plenty = 100_000;
            const int Magazines = 4;
            // So much health that he outlives four magazines. The harm is compared with his real
            // full health afterwards.
            range.Put(enemy, 0, distance).InitHealth(Plenty);
            for (int magazine = 0; magazine < Magazines; magazine++)
            {
                gun.Reload();
                for (int left = gun.iRemainAmmun; left > 0;)
                {
                    // Even counts go to the sky and odd ones to the chest, so half of the rounds
                    // are wasted on purpose.
                    range.Aim(left % 2 == 0 ? sky : Chest(enemy));
                    gun.StartFire();
                    range.Match.Frames();
                    // StartFire is called each frame, but a round leaves only when the interval
                    // allows. The falling count tells when to add a kick.
                    if (gun.iRemainAmmun < left) gun.RecoilOccur();
                    left = gun.iRemainAmmun;
                    gun.RecoilRoutine();
                }
            }
            // The mean of four magazines evens out the luck of the spread.
            float harm = (Plenty - enemy.fHealth_s) / Magazines;
            Assert.True(harm >= full, $"{harm} of {full} at {distance} m");
        }
        enemy.InitHealth(full);
    }

    // Held on him without a pause, as a newcomer fires.
    [Theory, InlineData("AR00501"), InlineData("AR00301"), InlineData("AR00601"), InlineData("AR01201"), InlineData("AM02001")]
    public void Of_twenty_rounds_at_a_man_twenty_metres_off_a_third_hit_at_least(string weapon)
    {
        const int Rounds = 20, Bursts = 4;
        using var range = new FiringRange(weapon);
        var (gun, enemy) = (range.Gun, range.Enemy);
        foreach (float distance in (float[])[15, 20])
        {
            range.Put(enemy, 0, distance);
            int fired = 0, hits = 0;
            for (int burst = 0; burst < Bursts; burst++)
            {
                gun.Reload();
                // Stops after 20 rounds, or when a smaller magazine is empty: from 30 down to 10,
                // from 12 down to 0.
                int left = gun.iRemainAmmun, last = left - Math.Min(Rounds, left);
                while (left > last)
                {
                    // Healed before each frame, so he cannot die during a burst and any drop of
                    // health in that frame is a hit.
                    enemy.InitHealth(100_000);
                    float health = enemy.fHealth_s;
                    range.Aim(Chest(enemy));
                    gun.StartFire();
                    range.Match.Frames();
                    if (gun.iRemainAmmun < left)
                    {
                        fired++;
                        gun.RecoilOccur();
                    }
                    if (enemy.fHealth_s < health) hits++;
                    left = gun.iRemainAmmun;
                    gun.RecoilRoutine();
                }
            }
            // Multiplying avoids the rounding of a whole number division. It also fails if no
            // round was fired, as 0 is not more than 0.
            Assert.True(hits * 3 > fired, $"{hits} of {fired} at {distance} m");
        }
    }

    [Fact]
    public void A_shot_is_a_streak_that_flies_and_is_soon_gone_and_its_head_blinds_nobody()
    {
        using var range = new FiringRange();
        var eye = Camera.Main!.Object;
        range.Gun.ShowShot(range.Gun.GetBulletSpawnPosition() + eye.Forward * 40);
        var shot = Scene.All<Bullet>().Single();
        var (line, head) = (shot.Object.Find("Trail")!.Get<Ribbon>()!, shot.Object.Get<Particles>()!);
        range.Match.Play(.04f);
        // The head shows only when it is more than 4 units from the eye. Nearer than that it would
        // fill the view.
        Assert.Equal(Vector3.Distance(shot.Object.Position, eye.Position) > 4, head.Visible);
        float longest = 0, seconds = 0;
        // The limit of 1 s ends the loop for a streak that would not go away, and the range check
        // below then fails.
        for (; shot.Object.Active && seconds < 1; seconds += .02f)
        {
            longest = MathF.Max(longest, Vector3.Distance(line.Points[0], line.Points[1]));
            range.Match.Play(.02f);
        }
        Assert.InRange(longest, 2, 20);
        Assert.InRange(seconds, .1f, .6f);

        // This shot ends 1 unit before the eye, within the 4 units, so its head must stay hidden.
        range.Gun.ShowShot(eye.Position + eye.Forward);
        range.Match.Play(.04f);
        Assert.False(Scene.All<Bullet>().Single().Object.Get<Particles>()!.Visible);
    }

    [Fact]
    public void An_empty_gun_stops_and_a_reload_takes_only_what_is_missing()
    {
        using var range = new FiringRange();
        var gun = range.Gun;
        range.Aim(sky);
        Assert.False(gun.CanReload());
        gun.StartFire();
        // The trigger stays held, so the gun leaves its fire state by itself when the last round
        // is gone.
        range.Match.Until(() => !gun.InFireState);
        Assert.True(gun.iRemainAmmun == 0 && gun.IsEnableAutoReload() && !gun.StartFire());

        gun.iAmmunReserv = 10;
        gun.Reload();
        Assert.Equal((gun.iAmmunRound, 10 - gun.iAmmunRound), (gun.iRemainAmmun, gun.iAmmunReserv));

        (gun.iRemainAmmun, gun.iAmmunReserv) = (999, 50);       // an endless magazine
        gun.Reload();
        // With 999 rounds in it nothing is missing, so the reserve is not touched.
        Assert.Equal(50, gun.iAmmunReserv);
    }

    [Fact]
    public void A_tube_that_is_empty_still_is_when_he_takes_it_again()
    {
        using var range = new FiringRange(Comet);
        var (gun, model) = (range.Gun, range.Gun.Object.Get<Model>()!);
        // Kept from before the first shot, as the look to compare with when the tube is empty and
        // when it is loaded again.
        var loaded = model.Options;
        range.Aim(sky);
        while (gun.iRemainAmmun > 0) gun.Fire();
        var fired = model.Options;
        Assert.NotEqual(loaded, fired);
        // Putting the gun away and drawing it must not bring back the loaded look. Only Reload may
        // do that.
        gun.Sheath();
        gun.Arm();
        Assert.Equal(fired, model.Options);
        gun.Reload();
        Assert.Equal(loaded, model.Options);
    }

    [Fact]
    public void A_shotgun_spends_one_round_for_all_pellets_and_waits_between_pulls()
    {
        using var range = new FiringRange(Boar);
        var gun = range.Gun;
        range.Aim(sky);
        int before = gun.iRemainAmmun;
        Assert.True(gun.StartFire());
        range.Match.Frames();
        // Eight pellets fly at once, yet the count at the end falls by one round.
        Assert.Equal(8, Scene.All<Bullet>().Count);
        Assert.True(gun.IsFireHolding() && !gun.StartFire());
        // Until gives the seconds it waited, here from the shot to the next possible pull, which
        // must match the record's cool time.
        Assert.Equal(Util.ItemCodeToFactoryItem<ovWeaponInfo>(Boar)!.GetSatus(1)!.CoolTime, range.Match.Until(gun.CanFire), .05f);
        Assert.Equal(before - 1, gun.iRemainAmmun);
        Assert.Empty(Scene.All<Bullet>());
    }

    [Fact]
    public void A_shot_takes_by_the_part_that_it_strikes_and_spares_the_own_side_and_the_protected()
    {
        using var range = new FiringRange();
        var enemy = range.Put(range.Enemy, 0, 10);
        // The body is measured first, since head and calf are judged as multiples of it: 2 and .7.
        float body = Shoot(enemy, "Bip001 Pelvis");
        Assert.InRange(body / range.Gun.dmgInfo.fAbsoluteDamage, .9f, 1);       // armour takes a little
        Assert.Equal(2, Shoot(enemy, "Head") / body, .01f);
        Assert.Equal(.7f, Shoot(enemy, "Calf L") / body, .01f);
        Assert.Equal(0, Shoot(range.Put(range.Mate, 5, 10), "Head"));

        var wall = Wall(5);
        range.Aim(Chest(enemy));
        range.Gun.Fire();
        // The wall at 5 stands before the enemy at 10, so the hit point has to lie on it.
        Assert.Equal(5, range.Gun.InstantFireHitPoint.Z, .02f);
        wall.DestroyNow();

        enemy.SetInvincible();
        Assert.Equal(0, Shoot(enemy, "Head"));

        // From so close that no other part is in the way.
        float Shoot(GameActor at, string bone)
        {
            float before = at.fHealth_s;
            var middle = Middle(at, bone);
            range.Gun.InstantFire(middle - at.forward * .33f, middle);
            return before - at.fHealth_s;
        }
    }

    [Fact]
    public void My_own_arm_before_the_lens_stops_no_shot()
    {
        using var range = new FiringRange();
        Vector3 enemy = Chest(range.Put(range.Enemy, 0, 10)), arm = Middle(range.Me, "Arm Lower L");
        // Starts one unit behind the forearm on the line to the enemy, so the shot has to go
        // through the arm to reach him.
        range.Gun.InstantFire(arm - Vectors.Normalise(enemy - arm), enemy);
        Assert.True(Lost(range.Enemy) > 0);
    }

    [Fact]
    public void The_kick_gathers_to_its_limit_spreads_my_shots_and_dies_away()
    {
        using var range = new FiringRange();
        var gun = range.Gun;
        Assert.Equal(0, Stray(), .01f);
        for (int i = 0; i < 30; i++) gun.RecoilOccur();
        var kick = gun.RecoilRoutine();
        // Up is negative in X. Thirty kicks without a pause are enough to reach the limit, and
        // more must not pass it.
        Assert.Equal(-gun.recoilList[(int)RecoilType.Up].recoilInfo.maxIncrease, kick.X, .02f);
        Assert.True(kick.Y > 0 && kick.Z > 0);
        Assert.InRange(Stray(), .5f, 1.6f);
        // Fifty rounds of settling must end at exactly zero, as a small rest would leave the gun
        // inaccurate for good.
        for (int i = 0; i < 50; i++) kick = gun.RecoilRoutine();
        Assert.Equal((Vector3.Zero, 0), (kick, gun.recoilSpreadAngle));

        // Takes the widest of 50 shots, because a single one may go almost straight by chance.
        float Stray() => Enumerable.Range(0, 50).Max(_ => Vectors.Angle(gun.AdjustFireDirection(Vector3.UnitX), Vector3.UnitX));
    }

    [Fact]
    public void A_shot_throws_a_case_to_the_right_and_leaves_nothing_behind()
    {
        using var range = new FiringRange();
        // The camera goes to the place where the cases leave the gun, as the shot is judged from
        // close by.
        LookFrom(range.Gun.cartridgeTr!.Position);
        for (int shot = 0; shot < 2; shot++)
        {
            // Both are noted before the shot, so later movement of the gun does not shift what the
            // case is measured against.
            var (port, right) = (range.Gun.cartridgeTr.Position, range.Gun.Object.Right);
            range.Gun.InstantFire(new(0, 1, 1), new(0, 0, 9));
            range.Match.Play(.2f);
            var shell = Assert.Single(Scene.All<Cartridge>());
            // The dot product counts only the way to the right. How far the case fell or flew
            // forward does not matter.
            Assert.InRange(Vector3.Dot(shell.Object.Position - port, right), .2f, 1.2f);
            Assert.NotNull(Scene.Find("OnConcrete(Clone)"));
            range.Match.Play(1.5f);
            Assert.True(!shell.Object.Active && Scene.Find("OnConcrete(Clone)") == null);
        }
        // Two shots leave one case object, counting the hidden ones, so the first case was used
        // again.
        Assert.Single(Scene.All<Cartridge>(hidden: true));

        LookFrom(range.Enemy.position);     // as who watches another soldier
        range.Enemy.currentWeapon!.InstantFire(new(0, 1, 1), new(0, 0, 9));
        range.Match.Play(.2f);
        Assert.Single(Scene.All<Cartridge>());

        // The game camera is switched off first, or it could move the view back in the next frame.
        static void LookFrom(Vector3 place) => (GameCamera.Current!.Enabled, Camera.Main!.Object.Position) = (false, place);
    }

    [Fact]
    public void Parts_replace_each_other_and_the_mode_enlarges_only_my_magazine()
    {
        using var range = new FiringRange();
        var guns = (Weapon[])[range.Gun, range.Enemy.currentWeapon!];
        var longest = new WeaponPart(5, 99);
        // Worked out before a part is fitted or the rate is changed, since both alter iAmmunRound.
        int full = range.Gun.iAmmunRound + (int)longest.partAbilities[0].Value;
        Util.GetCurrModeInfo()!.ammoIncreaseRate[(int)EWeaponType.Assault] = 1.5f;
        foreach (var gun in guns) gun.SetupWeaponParts([new(5, 3), null]);
        // Takes the place of the part fitted just before. If the two added up, both magazines
        // would come out too large.
        foreach (var gun in guns) gun.SetupWeaponParts([longest]);
        // Adding .5 before the cast rounds to the nearest whole: a full count of 45 gives 67.5 and
        // so 68 for me, while the enemy's stays at 45.
        Assert.Equal([(int)(full * 1.5f + .5f), full], guns.Select(gun => gun.iAmmunRound));
    }

    [Fact]
    public void What_a_record_says_is_carried_is_made_owned_and_taken_in_hand()
    {
        using var range = new FiringRange();
        var carried = range.Enemy.Object.Get<InventoryManager>()!;
        var record = new ActorInventoryInfo { eInvenType = EUserInventoryType.Weapon, iInvenFactoryIndex = 1101 };
        record.eEquipState = EEquipState.Use;
        // The null and the blank record are passed over and must not disturb the one that counts.
        carried.ApplyActorInventory([null, record, new()]);
        // The gun is not looked for at once: a few frames pass in which it can be made and taken
        // in hand.
        range.Match.Frames(3);
        var gun = range.Enemy.currentWeapon!;
        Assert.Equal((EWeaponType.Sniper, 5, 2), (gun.eType, gun.iRemainAmmun, carried.GetInventoryIndex(gun)));
        Assert.True(gun.OwnerActor == range.Enemy && !gun.bMyWeapon);
    }

    [Fact]
    public void Changes_go_round_the_carried_weapons()
    {
        using var range = new FiringRange();
        var carried = range.Me.Object.Get<InventoryManager>()!;
        var first = range.Gun;
        // Refused, because no weapon has been chosen yet. The choice is made by CanChangeWeapon.
        Assert.False(carried.ChangeWeapon(first));
        // The order matters: CanChangeWeapon is more than a question, it also stores the weapon
        // that ChangeWeapon then takes.
        Assert.True(carried.CanChangeWeapon(first) && carried.ChangeWeapon(first));
        Assert.Equal((EWeaponType.Sniper, "weapon_sheath"), (range.Gun.eType, first.Object.Parent!.Name));
        Assert.InRange(first.Object.Scale.Z, .4f, .7f);         // on his back
        Assert.True(range.Me.Object.Get<Soldier>()!.HasSecondWeapon);
        Assert.Equal(1, range.Gun.Object.Scale.Z, .001f);

        var second = range.Gun;
        carried.CanChangeWeapon(second);
        // The second asking goes on from the choice of the first, and the two come round to the
        // weapon in hand. A caller who asks twice for one change gets another weapon.
        carried.CanChangeWeapon(second);
        Assert.Same(second, carried.weaponToChange);
    }

    [Theory]
    [InlineData(2, 2, 0, 0)]        // the barrel
    [InlineData(3, 0, 25, 0)]       // the sight
    [InlineData(4, 0, 0, .02f)]     // the rounds
    public void A_part_shows_in_what_a_shot_takes(int part, float damage, int piercing, float share)
    {
        using var range = new FiringRange();
        var (gun, enemy) = (range.Gun, range.Put(range.Enemy, 0, 10));
        // Both piercings are added on top, so that 500 of armour are left to work. Harm is then
        // multiplied by 2000 / (2000 + 500).
        enemy.Status!.Armor = 500 + range.Me.Status!.Piercing + gun.BaseStatus!.Piercing;
        // Undoes the armour to get the bare harm: a loss of 80 means 100 before armour.
        float plain = Shoot(new(part, 0)), bare = plain * 2500 / 2000;
        // Damage joins before the armour, piercing lowers the armour, and the share comes last.
        // From a bare 100, 25 of piercing gives 100 * 2000 / 2475, about 80.8, and a share of .02
        // gives 81.6.
        Assert.Equal((bare + damage * gun.dmgInfo.applyRatio) * 2000 / (2500 - piercing) * (1 + share), Shoot(new(part, 5)), .01f);

        float Shoot(WeaponPart fitted)
        {
            gun.SetupWeaponParts([fitted]);
            // Without this a critical hit could change the loss by chance, and the two shots could
            // not be compared.
            gun.Status!.Critical = 0;
            float before = enemy.fHealth_s;
            var middle = Middle(enemy, "Bip001 Pelvis");
            gun.InstantFire(middle - enemy.forward * .33f, middle);
            Assert.True(enemy.fHealth_s < before);
            return before - enemy.fHealth_s;
        }
    }
}
