/*
 * Plays skills in a live match and checks both the effect and the return to normal. A SkillYard
 * supplies the soldier Me, his opponent Enemy and a Match that feeds keys and lets time pass.
 * Skills start by the gun-skill key, by a direct start as from a box, by an item key, or by a
 * notice as for another player. Many tests take a Condition before the start and give it to
 * AssertOver, which waits until the soldier matches it again, so the snapshot must be taken before
 * anything is changed.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Every skill that a player can carry, used by his soldier in a match: it does what its text says, and leaves nothing behind.
public sealed class PlayerSkillTests
{
    // All that a skill changes for a while.
    sealed record Condition(float Speed, float FireInterval, object Recoil, float Reload, int Rounds, bool Aims, bool Shielded,
        string Look, int Buffs)
    {
        /// <summary>
        /// Record equality compares the fields with their own Equals, floats exactly, so a speed
        /// that comes back nearly right still counts as changed. Needs a current weapon and a first
        /// skin renderer.
        /// </summary>
        public static Condition Of(CharacterHuman me) => new(me.fMoveSpeed_s, me.currentWeapon!.fFireInterval, me.currentWeapon.recoilList,
            me.currentWeapon.reloadSpeed, me.currentWeapon.iRemainAmmun, me.gunSkillManager.bAutoAim, me.gunSkillManager.bReflectShield,
            me.skinRenderer[0]!.SharedMaterial!.Shader!.Name, me.skillManager.RunBuffSkills.Count);
    }

    /// <summary>
    /// Measuring lands a real hit: the gauge test earns its charge from these two calls, and the
    /// shell test calls Taken just for its flash.
    /// </summary>
    static float Dealt(SkillYard yard) => SkillYard.Hit(yard.Me, yard.Enemy);
    static float Taken(SkillYard yard) => SkillYard.Hit(yard.Enemy, yard.Me);

    // What each buff changes, and by which factor.
    static readonly Dictionary<int, (Func<SkillYard, float> Measure, float Factor)> buffs = new()
    {
        [1001] = (yard => yard.Me.gunSkillManager.bAutoAim ? 2 : 1, 2),
        [1002] = (Taken, .67f),
        [1004] = (yard => 1 / yard.Me.currentWeapon!.fFireInterval - ((WeaponStatus)yard.Me.currentWeapon.Status!).FireRate + 1, 5),
        [1005] = (yard => yard.Me.currentWeapon!.iRemainAmmun > 900 ? 2 : 1, 2),
        [1007] = (Dealt, 1.25f),
        [1008] = (Taken, 0),
        [1009] = (yard => yard.Me.fMoveSpeed_s, 1.5f),
        [1010] = (yard => yard.Me.currentWeapon!.recoilList.Count(channel => channel.enable), 0),
        [2003] = (yard => yard.Me.fMoveSpeed_s, 1.3f),
        [2004] = (Dealt, 1.2f),
        [2005] = (Taken, .8f),
    };

    /// <summary>
    /// Holds the third digit key with a full gauge. That the gauge is no longer ready afterwards is
    /// the proof that the skill was accepted; a refused start leaves it ready, as the quick reload
    /// shows with a full magazine.
    /// </summary>
    static void UseGunSkill(SkillYard yard, int key)
    {
        // Ties the weapon named in the test data to its skill, so a changed weapon table fails
        // here and not in some later measurement.
        Assert.Equal(key, yard.Me.skillManager.GetSkillByIndex(ovSkillManager.GunSkillIndex)!.iFactoryIndex);
        yard.Me.gunSkillManager.SetGageMax();
        yard.Match.Hold(Key.Digit3);
        Assert.False(yard.Me.gunSkillManager.IsEnableGunSkill());
    }

    // As a box gives it.
    static void UseBoxSkill(SkillYard yard, int key)
    {
        // Actions are switched off before the start, so the effect is tested without an action
        // sequence; three frames then let it take hold.
        yard.Teach<ovSkillInfo>(yard.Me, key).bUseSkillAction = false;
        yard.Me.skillManager.StartSkillbySkillFactoryIndex(key, true, null);
        yard.Match.Frames(3);
    }

    /// <summary>
    /// The default limit of 16 has to outlast the longest buff that is waited out here. Callers
    /// that have already seen the buff end pass a shorter one.
    /// </summary>
    static void AssertOver(SkillYard yard, Condition before, float within = 16)
    {
        yard.Match.Until(() => !yard.Me.skillManager.IsInSkillState && Condition.Of(yard.Me) == before, within);
        // The snapshot knows nothing of the SideColors object, so its removal is checked
        // separately, two frames later.
        yard.Match.Frames(2);
        Assert.Null(yard.Me.Object.InChildren<SideColors>());
        Assert.Empty(yard.Match.Problems);
    }

    [Theory]
    [InlineData(1001, "AR00901"), InlineData(1002, "AR01301"), InlineData(1004, "AR01201"), InlineData(1005, "AR00701")]
    [InlineData(1007, "AR00801"), InlineData(1008, "AM02101"), InlineData(1009, "AR00601"), InlineData(1010, "AR00501")]
    [InlineData(2003, "AR00501"), InlineData(2004, "AR00501"), InlineData(2005, "AR00501")]
    public void A_buff_changes_what_it_promises_until_its_time_is_over(int key, string weapon)
    {
        using var yard = new SkillYard(weapon);
        // The factor is a ratio to the usual value, so a measure must not be 0 beforehand. That is
        // why yes-or-no effects count 2 against 1. For 1004 the measure is shots per second less
        // the weapon's FireRate plus 1: from a usual 1, a factor of 5 means four more shots per
        // second.
        var (measure, factor) = buffs[key];
        var (usual, before) = (measure(yard), Condition.Of(yard.Me));
        // Keys below 2000 come with the weapon and need its gauge; the others in this table are
        // started as a box would.
        if (key < 2000) UseGunSkill(yard, key);
        else UseBoxSkill(yard, key);
        Assert.Equal(factor, measure(yard) / usual, .03f);
        // The marker must be there with its Friend part active while the buff runs; otherwise its
        // absence in AssertOver would prove nothing.
        Assert.True(yard.Me.Object.InChildren<SideColors>()!.Object.Find("Friend")!.Active);
        AssertOver(yard, before);
        // Damage dealt and taken are not part of Condition, so a buff on them that lingers would
        // show only in this second measurement.
        Assert.Equal(usual, measure(yard), .01f);
    }

    [Theory]
    [InlineData(1001, "AR00901"), InlineData(1002, "AR01301"), InlineData(1003, "AK02301"), InlineData(1004, "AR01201")]
    [InlineData(1005, "AR00701"), InlineData(1006, "AR00401"), InlineData(1007, "AR00801"), InlineData(1008, "AM02101")]
    [InlineData(1009, "AR00601"), InlineData(1010, "AR00501"), InlineData(1011, "AK02401"), InlineData(1012, "AR01501")]
    public void A_gun_skill_is_earned_by_fighting_and_leaves_all_as_it_was_after_its_end_a_change_of_weapons_or_death(int key, string gun)
    {
        using var yard = new SkillYard(gun);
        // The gun itself is kept, because currentWeapon points to another one between the two
        // changes of weapon.
        var (before, first) = (Condition.Of(yard.Me), yard.Me.currentWeapon!);
        EarnGunSkill(yard);
        // All three endings run in the same match, so whatever one of them leaves behind spoils
        // the next. Only the first charge is earned by shooting; UseGunSkill fills the gauge for
        // each ending.
        foreach (var ending in (Action[])[() => { }, ChangeWeaponsTwice, Die])
        {
            first.iRemainAmmun = before.Rounds - 1;         // room for a quick reload
            UseGunSkill(yard, key);
            ending();
            yard.Match.Until(() => yard.Me.skillManager.RunningBuff(key) == null, 16);
            // The missing round may have been reloaded meanwhile or may still be missing, and both
            // are right. The count is then set back by hand, since the snapshot was taken with
            // that round in place.
            Assert.InRange(first.iRemainAmmun, before.Rounds - 1, before.Rounds);
            first.iRemainAmmun = before.Rounds;
            AssertOver(yard, before, within: 8);
        }

        void ChangeWeaponsTwice()
        {
            // The change is tried only after the skill state is over; a buff can still be running
            // then.
            yard.Match.Until(() => !yard.Me.skillManager.IsInSkillState);
            // The first press must bring the other weapon, the second the first one again. Skills
            // not listed below may outlast the change, and the caller waits for their end.
            foreach (bool back in (bool[])[false, true])
            {
                yard.Match.Hold(Key.F);
                yard.Match.Play(1.2f);
                Assert.Equal(back, yard.Me.currentWeapon == first);
                if (key is 1004 or 1005 or 1010) Assert.Null(yard.Me.skillManager.RunningBuff(key));        // these belong to the gun
            }
        }

        void Die()
        {
            // Waits through death until he is alive again, because the snapshot describes a living
            // soldier with his weapon in hand.
            yard.Match.Kill(yard.Me, yard.Enemy);
            yard.Match.Until(() => !yard.Me.IsDead());
        }
    }

    // A launcher takes a minute; time alone would take more than three.
    static void EarnGunSkill(SkillYard yard)
    {
        // Enough health to stay alive under fire for as long as the gauge needs, since hits on him
        // are what fills it.
        yard.Enemy.InitHealth(1_000_000);
        yard.Enemy.WarpPosition(yard.Me.position + new Vector3(0, 0, 7));
        // The loop has no step of its own: Hold plays the match for a second and so moves the
        // clock. The limit of 80 turns a gauge that fills too slowly into a failure that tells how
        // far it came.
        for (float start = Clock.Now; !yard.Me.gunSkillManager.IsEnableGunSkill();)
        {
            Assert.True(Clock.Now - start < 80, $"The gauge stands at {yard.Me.gunSkillManager.GunSkillGage}.");
            yard.AimAt(yard.Enemy.GetAimTarget());
            yard.Match.Hold(Key.MouseLeft, 1);
        }
        yard.Match.Play(5);     // a last reload
    }

    // It had thrown him out of the scope, and his shot never came.
    [Fact]
    public void A_gun_skill_leaves_him_at_his_scope_and_the_shot_still_comes_when_he_lets_go()
    {
        using var yard = new SkillYard("AS01101");
        int rounds = yard.Me.currentWeapon!.iRemainAmmun;
        yard.Me.gunSkillManager.SetGageMax();
        // FeedKey leaves the button down until it is fed false, so the trigger stays pressed while
        // the skill key goes down and up.
        Input.FeedKey(Key.MouseLeft, true);
        yard.Match.Until(() => GameUI.instance!.LooksThroughScope);
        yard.Match.Play(.5f);
        Input.FeedKey(Key.Digit3, true);
        // Looks at the scope after every single frame, because one that closes and opens again
        // would pass a check made at the end.
        for (int i = 0; i < 30; i++)
        {
            yard.Match.Frames();
            Assert.True(GameUI.instance!.LooksThroughScope, $"The scope is gone after {i} frames.");
        }
        Input.FeedKey(Key.Digit3, false);
        // The skill has been used although the trigger was held, and no round has left the
        // magazine yet. Exactly one goes when the button is let go.
        Assert.False(yard.Me.gunSkillManager.IsEnableGunSkill());
        Assert.Equal(rounds, yard.Me.currentWeapon.iRemainAmmun);
        Input.FeedKey(Key.MouseLeft, false);
        yard.Match.Until(() => yard.Me.currentWeapon.iRemainAmmun == rounds - 1, .5f);
        yard.Match.Until(() => !GameUI.instance!.LooksThroughScope, 2);
    }

    [Fact]
    public void What_one_of_two_buffs_gives_outlasts_the_other()
    {
        using var yard = new SkillYard("AR00601");
        float usual = yard.Me.fMoveSpeed_s;
        // The box buff comes first and the gun's on top of it. When the later one stops, speed
        // must fall back to the value under the first, compared exactly, and not to the usual
        // speed.
        UseBoxSkill(yard, 2003);
        float fast = yard.Me.fMoveSpeed_s;
        UseGunSkill(yard, 1009);
        Assert.True(yard.Me.fMoveSpeed_s > fast);
        yard.Me.skillManager.RunningBuff(1009)!.Stop();
        yard.Match.Frames(2);
        Assert.Equal(fast, yard.Me.fMoveSpeed_s);
        // The remaining buff must also hold for the other weapon, whose speed is compared with the
        // usual one of the first.
        yard.Match.Hold(Key.F);
        yard.Match.Play(1.2f);
        Assert.True(yard.Me.GetCurrWeaponIndex() == 1 && yard.Me.fMoveSpeed_s > usual);

        // Now the older buff stops first. Both give the same shader, so the look must stay until
        // the second has stopped too. The material is held once and its shader read anew each
        // time.
        var look = yard.Me.skinRenderer[0]!.SharedMaterial!;
        UseBoxSkill(yard, 2005);
        string armoured = look.Shader!.Name;
        UseBoxSkill(yard, 1002);
        yard.Me.skillManager.RunningBuff(2005)!.Stop();
        yard.Match.Frames(2);
        Assert.Equal(armoured, look.Shader.Name);
        yard.Me.skillManager.RunningBuff(1002)!.Stop();
        yard.Match.Frames(2);
        Assert.NotEqual(armoured, look.Shader.Name);
    }

    [Fact]
    public void A_shell_flashes_where_a_hit_passes_through_it()
    {
        using var yard = new SkillYard("AR01301");
        UseGunSkill(yard, 1002);
        yard.Match.Frames(3);
        var shell = yard.Me.Object.InChildren<ShellFlash>()!;
        // The flash must be still before the hit, or its playing afterwards would say nothing
        // about the hit.
        Assert.False(shell.flash.Playing);
        Taken(yard);
        Assert.True(shell.flash.Playing);
        // The shell is a ball whose centre lies height above its object's position, so a flash on
        // its surface is exactly one radius away from there.
        Assert.Equal(shell.radius, Vector3.Distance(shell.flash.Object.Position, shell.Object.Position + Vector3.UnitY * shell.height), .01f);
    }

    [Fact]
    public void Who_returns_with_an_endless_magazine_has_a_full_one_afterwards()
    {
        using var yard = new SkillYard("AR00701");
        var gun = yard.Me.currentWeapon!;
        // Three rounds are neither the full magazine nor the endless one, so giving back the old
        // count would be noticed at the end.
        gun.iRemainAmmun = 3;
        UseGunSkill(yard, 1005);
        // He dies while the buff runs and is back before it is over; the magazine is judged only
        // when the buff has gone.
        yard.Match.Kill(yard.Me, yard.Enemy);
        yard.Match.Until(() => !yard.Me.IsDead());
        yard.Match.Until(() => yard.Me.skillManager.RunningBuff(1005) == null, 16);
        Assert.Equal(gun.iAmmunRound, gun.iRemainAmmun);
    }

    [Fact]
    public void An_endless_magazine_runs_off_on_its_ring_and_one_that_was_empty_is_filled_next()
    {
        using var yard = new SkillYard("AR00701");
        var (gun, ring, digit) = (yard.Me.currentWeapon!, GameUI.instance!.uiGunSkillSlot.skillGage, GameUI.instance.uiWeaponSlot[0].SlotInfo.uiBulletRemain[0]);
        gun.iRemainAmmun = 0;
        UseGunSkill(yard, 1005);
        // The length is read from the running buff, so the test follows the skill's data. With 10
        // seconds it looks at the ring after 5 and at the digit after 9.
        float seconds = yard.Me.skillManager.RunningBuff(1005)!.SkillDuration;
        yard.Match.Play(seconds / 2);
        Assert.Equal(.5f, ring.FillAmount, .1f);
        Assert.NotEqual(Theme.Ember, digit.Color);
        // Stops a second before the end, when the digit must have taken the warning colour that it
        // did not have halfway.
        yard.Match.Play(seconds / 2 - 1);
        Assert.Equal(Theme.Ember, digit.Color);
        // Of the 1.5 seconds allowed, about one is what the buff has left, so the reload must
        // follow its end almost at once and without a key.
        yard.Match.Until(() => yard.Me.eActionState == EActionState.Reload, 1.5f);
        yard.Match.Until(() => gun.iRemainAmmun == gun.iAmmunRound, 6);
    }

    [Fact]
    public void Another_players_gun_skill_ends_here_too_when_he_changes_his_weapon()
    {
        using var yard = new SkillYard();
        var skills = yard.Enemy.skillManager;
        // The enemy gets the skill directly and starts it by the notice, because the match's keys
        // steer only Me. His change of weapon is a direct call for the same reason.
        skills.AddSkill(1010, bIsGunSkill: true, 1);
        skills.GetSkillByFactoryIndex(1010)!.InitSkill(yard.Enemy);
        skills.StartSkillbyMultiPlayNotice(1010, true, null);
        yard.Match.Frames(3);
        Assert.NotNull(skills.RunningBuff(1010));
        Assert.True(yard.Enemy.CanChangeWeapon() && yard.Enemy.ChangeWeapon());
        yard.Match.Frames(2);
        Assert.Null(skills.RunningBuff(1010));
    }

    [Theory]
    [InlineData(1011, .25f), InlineData(2001, .3f), InlineData(200005, .34f)]
    public void A_heal_gives_back_its_share_once_and_nothing_to_the_enemy(int key, float share)
    {
        using var yard = new SkillYard("AK02401", item: 200005);
        var before = Condition.Of(yard.Me);
        // Both start far below full health, so the heal is not cut off at the top and one that
        // reached the enemy would show.
        yard.Me.fHealth_s = yard.Enemy.fHealth_s = 100;
        if (key == 1011) UseGunSkill(yard, key);
        else if (key == 2001) UseBoxSkill(yard, key);
        else yard.Match.Hold(Key.Digit1);
        AssertOver(yard, before);
        // Compared without tolerance and only after the skill is over, so a second heal or a slow
        // one would show. With a share of .25 and a maximum of 1000, health must be exactly 100 +
        // 250 = 350.
        Assert.Equal((100 + share * yard.Me.Status!.MaxHealth, 100), (yard.Me.fHealth_s, yard.Enemy.fHealth_s));
    }

    [Fact]
    public void Who_heals_himself_on_a_run_ends_it_all_the_same()
    {
        using var yard = new SkillYard(item: 200005);
        var (match, me) = (yard.Match, yard.Me);
        // The run's goal is the enemy's waypoint, noted before the start. He must be on his way
        // already when the heal begins.
        var goal = yard.Enemy.waypointCurrent;
        me.fHealth_s = 100;
        match.Hold(Key.W);
        match.Play(.3f);
        match.Hold(Key.Digit1);
        match.Until(() => me.waypointCurrent == goal, 6);
        Assert.True(me.fHealth_s > 400);
    }

    /// Also with an enemy in the cross-hair.
    [Fact]
    public void Who_throws_a_grenade_on_a_run_runs_on_as_soon_as_his_hand_is_free()
    {
        using var yard = new SkillYard(item: 200001);
        var (match, me, grenade) = (yard.Match, yard.Me, (ovSkillThrow)yard.Me.skillManager.skills[0]);
        var goal = yard.Enemy.waypointCurrent;
        yard.Enemy.bGodMode = true;
        match.Hold(Key.W);
        match.Play(.3f);
        match.Hold(Key.Digit1);
        match.Until(() => grenade.bThrowTargeting);
        yard.AimAt(yard.Enemy.collisionCenter);
        match.Hold(Key.MouseLeft);
        match.Until(() => !grenade.IsPlaying);
        // W is not pressed again: he must take up the old run by himself, within half a second of
        // the skill's end.
        match.Until(() => me.IsMoving(), .5f);
        match.Until(() => me.waypointCurrent == goal, 6);
    }

    [Fact]
    public void The_gauge_fills_by_time_hits_and_boxes_and_takes_nothing_while_it_drains()
    {
        using var yard = new SkillYard();
        var gun = yard.Me.gunSkillManager;
        gun.GunSkillGage = 0;
        yard.Match.Play(2);
        Dealt(yard);
        Taken(yard);
        var rates = GameFactory.Find<ovWeaponInfo>(yard.Me.currentWeapon!.iFactoryIndex)!.gunSkillInfo!;
        // Two seconds of time, one hit given and one taken. With rates of .5, 1 and 2 that would
        // make 2 × .5 + 1 + 2 = 4.
        float earned = 2 * rates.skillGageSecond + rates.skillGageHit + rates.skillGageBeHit;
        Assert.Equal(earned, gun.GunSkillGage, .02f);
        UseBoxSkill(yard, 2002);
        // The box adds a flat 50. The tolerance is wider than above because the gauge also gains
        // by time during the frames that UseBoxSkill plays.
        Assert.Equal(earned + 50, gun.GunSkillGage, .1f);
        UseGunSkill(yard, 1010);
        // A kill would normally add to the gauge; while the skill drains it, this must be ignored
        // and the gauge must stay near zero.
        gun.IncreaseGunSkillGage(GunSkillManager.GageType.Kill);
        yard.Match.Play(.3f);
        Assert.InRange(gun.GunSkillGage, 0, .1f);
    }

    [Fact]
    public void Auto_aim_hits_an_enemy_beside_the_cross_hair()
    {
        using var yard = new SkillYard("AR00901");
        yard.Enemy.WarpPosition(yard.Enemy.position + new Vector3(3, 0, 0));
        float full = yard.Enemy.fHealth_s;
        yard.Match.Hold(Key.MouseLeft, .5f);
        yard.Match.Play(.5f);
        // The same aim without the skill must miss; only then do the hits below count for the
        // skill.
        Assert.Equal(full, yard.Enemy.fHealth_s);
        UseGunSkill(yard, 1001);
        yard.Match.Hold(Key.MouseLeft, .8f);
        Assert.True(yard.Enemy.fHealth_s < full - 100);
    }

    [Fact]
    public void A_bursting_shot_into_the_ground_hurts_whoever_stands_near_and_is_used_up()
    {
        using var yard = new SkillYard("AR00401");
        UseGunSkill(yard, 1006);
        // The aim is at the ground beside the enemy, so a loss of more than 100 must come from the
        // burst. The buff is then gone because the shot used it up.
        yard.AimAt(yard.Enemy.position + new Vector3(1.5f, 0, 0));
        yard.Match.Hold(Key.MouseLeft, .3f);
        Assert.True(yard.Enemy.fHealth_s < yard.Enemy.Status!.MaxHealth - 100);
        Assert.Null(yard.Me.skillManager.RunningBuff(1006));
    }

    [Fact]
    public void A_flame_round_leaves_the_ground_burning()
    {
        using var yard = new SkillYard("AK02301");
        UseGunSkill(yard, 1003);
        yard.AimAt(yard.Enemy.position + new Vector3(1.5f, 0, 0));
        yard.Match.Hold(Key.MouseLeft, 1.2f);
        yard.Match.Until(() => !yard.Me.gunSkillManager.bFlameBullet, 3);
        // Health is set only after the flame round is spent, so the loss waited for comes from the
        // burning ground and not from the impact.
        yard.Enemy.fHealth_s = 1000;
        yard.Match.Until(() => yard.Enemy.fHealth_s < 1000, 2);
    }

    [Fact]
    public void The_quick_reload_takes_half_the_time_and_needs_room_in_the_magazine()
    {
        using var yard = new SkillYard("AR01501");
        var (weapon, before) = (yard.Me.currentWeapon!, Condition.Of(yard.Me));
        yard.Me.gunSkillManager.SetGageMax();
        // The magazine is full, so the key must do nothing and the gauge must stay ready. One
        // round less makes the same key work.
        yard.Match.Hold(Key.Digit3);
        Assert.True(yard.Me.gunSkillManager.IsEnableGunSkill());
        weapon.iRemainAmmun--;
        UseGunSkill(yard, 1012);
        // Until returns the time it waited: a usual reload of 3 seconds must take 1.5 here, give
        // or take .25. The snapshot is from before the round was removed, so the limit of 0 below
        // demands a full magazine at once.
        Assert.Equal(before.Reload / 2, yard.Match.Until(() => !yard.Me.skillManager.IsInSkillState), .25f);
        AssertOver(yard, before, within: 0);
    }

    [Fact]
    public void A_reload_that_the_guns_skill_breaks_off_is_taken_up_again()
    {
        using var yard = new SkillYard("AR00501");
        var gun = yard.Me.currentWeapon!;
        gun.iRemainAmmun = 3;
        yard.Match.Hold(Key.MouseLeft, .2f);
        // The gun's skill cuts into this reload. R is not pressed again, yet the magazine must be
        // full within one reload time and .3 seconds.
        yard.Match.Hold(Key.R);
        UseGunSkill(yard, 1010);
        yard.Match.Until(() => gun.iRemainAmmun == gun.iAmmunRound, gun.reloadSpeed + .3f);
    }

    [Theory, InlineData(200001, 500), InlineData(200002, 150), InlineData(200003, 0), InlineData(200004, 300)]
    public void A_grenade_lands_where_its_arc_pointed_over_a_wall_and_a_second_one_goes_off_too(int item, float damage)
    {
        using var yard = new SkillYard(item: item);
        var (skill, before) = ((ovSkillThrow)yard.Me.skillManager.skills[0], Condition.Of(yard.Me));
        // The enemy must outlive two grenades, as the loss is summed over both.
        yard.Enemy.InitHealth(5000);
        yard.AimAt(yard.Enemy.position + new Vector3(1, 0, 0));
        for (int thrown = 1; thrown <= 2; thrown++)
        {
            yard.Match.Until(() => skill.isUsable && yard.Me.bThrowEnable);
            yard.Match.Hold(Key.Digit1);
            yard.Match.Until(() => skill.bThrowTargeting);
            yard.Match.Play(.2f);
            // Grenade and aimed point are noted while he still targets, since the wall that
            // follows must not change what the throw is measured against.
            var (grenade, aimed) = (skill.instancedProj!, skill.instancedProj!.vEndPos);
            if (thrown == 1) yard.Match.Hold(Key.MouseLeft);        // the second leaves the hand by itself
            yard.Match.Until(() => !skill.bThrowTargeting);
            var wall = FiringRange.Wall(0, height: 1.6f);           // only now: the cross-hair would have stopped at it
            yard.Match.Until(() => grenade.bExploded, 7);
            // Gone before the second round, whose aim would otherwise stop at it.
            wall.Destroy();
            Assert.InRange(Vector3.Distance(grenade.position, aimed), 0, 1.3f);
        }
        // Burning and blasts get six seconds to add up. The item with damage 0 is judged at once
        // by bTargetLost. For 200001, health must fall below 5000 - 2 × 500 = 4000, which needs
        // both grenades.
        yard.Match.Play(damage > 0 ? 6 : .1f);
        Assert.True(damage > 0 ? yard.Enemy.fHealth_s < 5000 - 2 * damage : yard.Enemy.bTargetLost, $"{yard.Enemy.fHealth_s} health left");
        Assert.False(skill.isUsable || yard.Me.bLockAxisInput);
        AssertOver(yard, before);
    }

    [Theory, InlineData(2.5f, true), InlineData(9, false)]
    public void One_that_bounces_off_a_wall_bursts_where_its_ring_lay_and_never_hurts_its_thrower(float away, bool atHisFeet)
    {
        using var yard = new SkillYard(item: 200001);
        var skill = (ovSkillThrow)yard.Me.skillManager.skills[0];
        FiringRange.Wall(yard.Me.position.Z + away, height: 8).Get<Collider>()!.Surface = DataAsset.Create<Surface>("Concrete");
        yard.AimAt(yard.Me.position + new Vector3(.5f, 2, away));
        yard.Match.Hold(Key.Digit1);
        yard.Match.Until(() => skill.bThrowTargeting);
        yard.Match.Play(.2f);
        var (grenade, ring) = (skill.instancedProj!, skill.instancedProj!.AreaEffect!.Position);
        // At 2.5 from the wall the rebound ends at his feet and the ring shows its Bad sign; at 9
        // it shows Good, and never both.
        Assert.Equal((atHisFeet, atHisFeet, !atHisFeet), (skill.BurstsAtHisFeet, Shows("Bad"), Shows("Good")));
        yard.Match.Hold(Key.MouseLeft);
        yard.Match.Until(() => grenade.bExploded, 5);
        Assert.InRange(Vector3.Distance(grenade.explosionPoint, ring), 0, .5f);
        yard.Match.Play(1);
        // Checked in both cases, so even a burst at his own feet must cost him nothing.
        Assert.Equal(yard.Me.Status!.MaxHealth, yard.Me.fHealth_s);

        // Reads the grenade taken above, so it can be called only after that assignment.
        bool Shows(string sign) => grenade.AreaEffect!.Find(sign)!.Active;
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_throw_that_is_cut_short_leaves_no_frozen_body_and_no_grenade(bool dies)
    {
        using var yard = new SkillYard(item: 200001);
        var skill = (ovSkillThrow)yard.Me.skillManager.skills[0];
        yard.Match.Hold(Key.Digit1);
        yard.Match.Until(() => skill.bThrowTargeting);
        yard.Match.Frames(3);
        // The reach must exist now, or finding none at the end would prove nothing.
        Assert.NotNull(Scene.Find("Reach(Clone)"));
        if (dies) yard.Match.Kill(yard.Me, yard.Enemy);
        else yard.Me.skillManager.ForceSkillEnd();
        yard.Match.Until(() => !yard.Me.IsDead() && yard.Me.Animator!.State(0).Is("Cover"));
        Assert.True(yard.Me.Animator!.Enabled);
        Assert.Empty(Scene.All<Grenade>());
        Assert.Null(Scene.Find("Reach(Clone)"));
        Assert.Empty(yard.Match.Problems);
    }

    [Theory, InlineData(Key.MouseRight), InlineData(Key.Space), InlineData(Key.Digit1)]
    public void A_grenade_that_he_does_not_want_to_throw_goes_back_and_serves_again(Key key)
    {
        using var yard = new SkillYard(item: 200001);
        var (match, skill) = (yard.Match, (ovSkillThrow)yard.Me.skillManager.skills[0]);
        int carried = skill.remainUseCount;
        // The second time round shows that a grenade put back can be drawn again. Its count stays
        // the same and he stands idle.
        for (int i = 0; i < 2; i++)
        {
            match.Hold(Key.Digit1);
            match.Until(() => skill.bThrowTargeting, 1.5f);
            match.Play(.3f);
            match.Hold(key);
            match.Until(() => !skill.IsPlaying && yard.Me.Animator!.State(0).Is("Cover"), 1);
            Assert.Equal((carried, EActionState.Idle), (skill.remainUseCount, yard.Me.eActionState));
            Assert.Empty(Scene.All<Grenade>());
        }
        Assert.Empty(match.Problems);
    }

    /// His own client says so by telling that his hands are free.
    [Fact]
    public void Another_player_is_seen_to_put_his_grenade_back()
    {
        using var yard = new SkillYard(item: 200001);
        var skill = (ovSkillThrow)yard.Me.skillManager.skills[0];
        // Here Me plays the part of the other player: the notice starts the skill, and the Idle
        // event stands for his client's message.
        yard.Me.skillManager.StartSkillbyMultiPlayNotice(200001, true, null);
        yard.Match.Until(() => skill.bThrowTargeting);
        yard.Me.ProcessActionEventByNet(EActionState.Idle);
        yard.Match.Frames(2);
        Assert.False(skill.IsPlaying);
        Assert.Empty(Scene.All<Grenade>());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Another_players_throw_waits_for_his_target_but_not_for_ever(bool told)
    {
        using var yard = new SkillYard(item: 200001);
        var skill = (ovSkillThrow)yard.Me.skillManager.skills[0];
        yard.Me.skillManager.StartSkillbyMultiPlayNotice(200001, true, null);
        yard.Match.Play(4);
        var grenade = skill.instancedProj!;
        var target = new Vector3(9, 0, 0);
        if (told) Assert.True(yard.Me.skillManager.ThrowSkillbyMultiPlayNotice(200001, target));
        yard.Match.Until(() => !skill.IsPlaying && (!told || grenade.bExploded), 5);
        // With a target the grenade must burst within 1 of it; without one the skill must still
        // end, and the grenade must not have burst.
        Assert.Equal(told, grenade.bExploded && Vector3.Distance(grenade.position, target) < 1);
        Assert.True(yard.Me.Animator!.Enabled);
    }

    [Fact]
    public void The_dome_stops_hits_while_I_stand_in_it_and_for_ten_seconds()
    {
        using var yard = new SkillYard(item: 200006);
        var home = yard.Me.position;
        yard.Match.Hold(Key.Digit1, .5f);
        // Each row is a step aside, a wait and whether he is safe. With the half second of the
        // key, the waits reach 9.2 in the third row and 10.4 in the last, on either side of ten.
        // In the second row the dome still stands but he is outside it.
        foreach (var (aside, wait, safe) in ((float, float, bool)[])[(0, .1f, true), (3, .1f, false), (0, 8.5f, true), (0, 1.2f, false)])
        {
            yard.Me.WarpPosition(home + new Vector3(aside, 0, 0));
            yard.Match.Play(wait);
            Assert.Equal(safe, Taken(yard) == 0);
            // True for the first three rows: two by their short wait, the third because he is
            // safe.
            Assert.Equal(wait < 1 || safe, Scene.Find("Dome(Clone)") != null);
        }
    }

    [Fact]
    public void Each_trait_makes_its_soldiers_better_at_something()
    {
        // Builds a new match for each soldier, so the traits cannot mix. A trait must also not
        // count as a skill in progress.
        static (float Taken, float Dealt, float Speed, float Reload, float Resist, bool Sharp) Values(int soldier)
        {
            using var yard = new SkillYard(soldier: soldier);
            Assert.Equal((soldier, false), (yard.Me.iFactoryIndex, yard.Me.skillManager.IsInSkillState));
            return (Taken(yard), Dealt(yard), yard.Me.fMoveSpeed_s, yard.Me.currentWeapon!.reloadSpeed, yard.Me.Status!.CriResist,
                yard.Me.skillManager.RunBuffSkills.Any(buff => buff.CriticalPercent > 100));
        }
        // Soldier 22 is the measure for the others in damage, speed, reload and resistance; his
        // own trait is the critical chance, checked by itself.
        var plain = Values(22);
        Assert.True(plain.Sharp);
        Assert.True(Values(2).Taken < plain.Taken);
        Assert.True(Values(3).Speed > plain.Speed);
        Assert.True(Values(4).Reload < plain.Reload);
        Assert.True(Values(6).Dealt > plain.Dealt);
        Assert.True(Values(7).Resist > plain.Resist);
    }
}
