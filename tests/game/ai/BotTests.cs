/*
 * Plays matches against the computer's soldiers and measures what comes of them: times to a kill,
 * spread, targets, stops and turns. Some tests let the match run until something happens; others
 * set up a moment by warps and fields, then call the mind's own steps, such as JudgeState,
 * CheckEnemyStateInfo or ExcuteAttackState, and read the result at once. Those steps work on the
 * state they find, so positions, kills and health are set before them. Long durations and cool
 * times of 99 keep a bot's own timers from causing what a test wants to trace to something else.
 */
using System.Linq;
using System.Numerics;
using static Game.PVPBotDeathMatchTab;

namespace Game.Tests;

/// How the computer's soldiers fight.
public sealed class BotTests
{
    const int FirstAid = 2001, Grenade = 200001;

    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert)]
    public void Ten_bots_spread_out_fight_and_never_get_stuck(string level)
    {
        using var match = new LocalMatch(level, seed: 2, new() { Watch = true });
        // The watch begins before the match is played, so its figures cover the whole 90 seconds.
        var watch = BotWatch.Begin();
        match.Play(90);
        Assert.True(watch.LongestIdle < 15, watch.Idler);
        Assert.InRange(watch.HitShare, .1f, .6f);
        Assert.InRange(watch.VisitedShare, .6f, 1);
        // The lower bound fails a match in which they merely walk about, the upper one a
        // slaughter.
        Assert.InRange(match.Soldiers.Sum(soldier => soldier.kill), 5, 80);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void The_hardest_bots_kill_an_exposed_player_much_sooner_than_the_easiest()
    {
        // Until returns the seconds it waited. Four seeds are summed so that one lucky duel does
        // not decide: 60 s against 120 s gives .5 and passes, 90 s against 120 s gives .75 and
        // fails.
        float SecondsToKill(eDifficulty difficulty) => Enumerable.Range(1, 4).Sum(seed =>
        {
            using var duel = new Duel(seed, difficulty);
            duel.Match.Me.kill = 9;         // nobody spares him
            return duel.Match.Until(() => duel.Match.Me.IsDead(), 120);
        });
        Assert.InRange(SecondsToKill(eDifficulty.VeryHard) / SecondsToKill(eDifficulty.VeryEasy), 0, .65f);
    }

    [Theory]
    [InlineData(eDifficulty.VeryEasy, 0, 4, 7)]
    [InlineData(eDifficulty.VeryEasy, 9, 0, 1)]
    [InlineData(eDifficulty.VeryHard, 0, 0, 1)]
    public void The_easiest_spare_a_player_their_surest_bursts_until_he_is_ahead(eDifficulty difficulty, byte kills, float least, float most)
    {
        using var duel = new Duel(1, difficulty);
        duel.Match.Me.kill = kills;
        duel.Mind.JudgeState();
        // The smallest of 60 spreads is what counts. A spared player must not meet one below 4,
        // while for the two other cases a single burst of at most 1 among the 60 is enough.
        Assert.InRange(Enumerable.Range(0, 60).Min(_ => Spread()), least, most);

        float Spread()
        {
            // The attack writes the spread into the weapon in hand, from where it is read before
            // the next attack overwrites it.
            duel.Mind.ExcuteAttackState(true);
            return duel.Bot.currentWeapon!.fSpreadAngle;
        }
    }

    [Theory, InlineData(5, 1, 1), InlineData(15, 1.4f, 1.8f)]
    public void Far_off_a_pistol_in_a_bots_hand_strays_more_than_a_rifle(float distance, float least, float most)
    {
        // The quotient of two averages: at 5 m both weapons must stray alike, at 15 m the first
        // 1.4 to 1.8 times as far. The .01 leaves room for rounding where both bounds are 1.
        Assert.InRange(Spread("AR00301") / Spread("AR00501"), least - .01f, most + .01f);

        float Spread(string weapon)
        {
            using var duel = new Duel(his: weapon);
            duel.Match.Me.kill = 9;         // nobody spares him
            // He is moved before JudgeState, so that the bot judges him at the distance under
            // test.
            duel.Match.Me.WarpPosition(duel.Bot.position - Vector3.UnitZ * distance);
            duel.Mind.JudgeState();
            // Spreads differ from burst to burst; the average of 200 makes two weapons comparable.
            return Enumerable.Range(0, 200).Average(_ =>
            {
                duel.Mind.ExcuteAttackState(true);
                return duel.Bot.currentWeapon!.fSpreadAngle;
            });
        }
    }

    [Theory, InlineData("AR00501"), InlineData("AS01101")]
    public void Fire_from_out_of_a_players_picture_goes_past_him_until_he_has_been_told_of_it(string weapon)
    {
        const float TimeToTurn = 1;
        using var duel = new Duel(1, eDifficulty.VeryHard, weapon: weapon);
        var (match, me, gun) = (duel.Match, duel.Match.Me, duel.Bot.currentWeapon!);
        // The bot stands on his +Z side, so this turns his back to him.
        me.rViewRotation.FromLookDirection(-Vector3.UnitZ, Vector3.UnitY);
        float health = me.fHealth_s;
        int rounds = gun.iRemainAmmun;
        // The wait ends with the first round fired. A second later his health must be untouched
        // and the advice to turn round on show, which proves that he was shot at and missed, not
        // merely left alone.
        match.Until(() => gun.iRemainAmmun < rounds, 20);
        match.Play(TimeToTurn);
        Assert.Equal((health, Advice.TurnRound), (me.fHealth_s, GameUI.instance!.Advice));
        match.Until(() => me.fHealth_s < health, 30);       // he has had his time
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_sniper_shows_a_player_his_laser_then_fires_past_him_and_does_not_end_him_by_his_first_hit(int seed)
    {
        const float TimeToDuck = .5f;
        using var duel = new Duel(seed, eDifficulty.VeryHard, his: "AS01101");
        var (match, me, gun) = (duel.Match, duel.Match.Me, duel.Bot.currentWeapon!);
        var laser = gun.Object.InChildren<LaserScope>(hidden: true)!;
        float health = me.fHealth_s, warned = 0;
        int rounds = gun.iRemainAmmun;
        // Adds up the frames in which the laser shows, until a round leaves the magazine; the sum
        // is the warning he had, and at least half a second of it is demanded.
        match.Until(() =>
        {
            warned += laser.Object.Active ? Clock.Delta : 0;
            return gun.iRemainAmmun < rounds;
        }, 20);
        Assert.InRange(warned, TimeToDuck, 4);
        // Three frames let the shot take effect before health and laser are read.
        match.Frames(3);
        Assert.Equal((health, false), (me.fHealth_s, laser.Object.Active));
        // Ends with the first loss of health, so the check below is about that very hit.
        match.Until(() => me.fHealth_s < health, 40);
        Assert.False(me.IsDead());
    }

    [Fact]
    public void Where_all_are_enemies_whom_a_player_has_hit_is_left_to_him_for_a_moment()
    {
        const float Moment = 2.6f;
        using var duel = new Duel(alone: true, bots: 2);
        var (match, rival) = (duel.Match, duel.Match.Bots[1]);
        foreach (var bot in match.Bots) ((MercenaryAIController)bot.Controller!).Hold = true;
        // Six metres from the bot, the rival is his first choice until the player's hit below.
        rival.WarpPosition(duel.Bot.position + new Vector3(0, 0, -6));
        match.Frames(2);
        Assert.Equal(rival, Chosen());
        // One point of damage must be enough to make the rival the player's: two frames later the
        // bot picks somebody else or nobody, and after 2.6 s the rival again.
        match.Me.DeliverHit(rival, new() { attackerTop = match.Me, fDamageAmount = 1 });
        match.Frames(2);
        Assert.NotEqual(rival, Chosen());
        match.Play(Moment);
        Assert.Equal(rival, Chosen());

        GameCharacter? Chosen()
        {
            // The enemies are looked over first, so that the target read next reflects the places
            // and hits of this moment.
            duel.Mind.CheckEnemyStateInfo();
            return duel.Mind.GetTargetMonster();
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_has_lost_half_of_his_health_at_once_gets_a_breath_before_the_next_hit(bool alone)
    {
        const float Breath = 2.2f;
        using var duel = new Duel(1, eDifficulty.VeryHard, alone: alone);
        var (match, me, gun) = (duel.Match, duel.Match.Me, duel.Bot.currentWeapon!);
        me.kill = 9;            // else he is spared anyway
        // Waits for a hit of the bot's own, so that he is already firing when the heavy blow
        // falls.
        match.Until(() => me.fHealth_s < me.CurrentStatus!.MaxHealth, 60);
        duel.Bot.DeliverHit(me, new() { attackerTop = duel.Bot, fDamageAmount = me.CurrentStatus!.MaxHealth / 2 });
        // Taken after the blow. Health must then stay the same for 2.2 s while the rounds go down:
        // he goes on shooting but does not hit, and the last wait shows that the breath ends.
        var (health, rounds) = (me.fHealth_s, gun.iRemainAmmun);
        match.Play(Breath);
        Assert.Equal(health, me.fHealth_s);
        Assert.True(gun.iRemainAmmun < rounds);
        match.Until(() => me.fHealth_s < health, 30);
    }

    [Fact]
    public void Where_all_are_enemies_no_second_one_fires_from_afar_at_a_player_who_ducks_or_cannot_see_him()
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Bots = 2 });
        match.Until(() => match.Me.bFirstMoveArrived && match.Bots.All(bot => bot.bFirstMoveArrived));
        var (me, place) = (match.Me, new Vector3(0, 60, 0));        // high above the level, where nothing is between them
        var minds = Array.ConvertAll(match.Bots, bot => (MercenaryAIController)bot.Controller!);
        foreach (var mind in minds) mind.Hold = true;
        // Makes the match a minute older, since a player who has done nothing is spared at its
        // start and would be nobody's target.
        match.Mode.Time.Start -= 60;
        me.Object.Position = place;
        // The factor is -1 for the first bot and 1 for the second, so they hang at z -14 and 14,
        // both 10 m along x and about 17 m from him. Seen from him they are some 109 degrees
        // apart: whoever looks at one has the other out of his picture.
        for (int i = 0; i < 2; i++) match.Bots[i].Object.Position = place + new Vector3(10, 0, 14 * (2 * i - 1));
        // The first bot attacks in each case, and the question is whether the second gives the
        // player up. He does if the player is moving in cover, though he is looked at, and if the
        // player looks at the first bot; he does not if the player idles and faces him.
        foreach (var (moving, seen, isLeft) in new[] { (EMovingState.CoverMove, 1, true), (EMovingState.Idle, 1, false), (EMovingState.Idle, 0, true) })
        {
            me.eMovingState = moving;
            me.rViewRotation.FromLookDirection(match.Bots[seen].position - place, Vector3.UnitY);
            foreach (var mind in minds) mind.CheckEnemyStateInfo();
            Assert.Equal(me, minds[0].GetTargetMonster());
            // Makes the first bot the one who fires, before the second mind is asked for its
            // target.
            minds[0].ExcuteAttackState(true);
            Assert.Equal(isLeft, minds[1].GetTargetMonster() != me);
            // Ends that attack, so that the next case starts with nobody firing.
            minds[0].ForceStop();
        }
    }

    [Theory]
    [InlineData("Plan/Low", 0, 1.2f, false)]            // he looks over it
    [InlineData("Plan/CornerRight", -.8f, 2.4f, false)] // and round it
    [InlineData("Plan/CornerLeft", .8f, 2.4f, false)]
    [InlineData("Plan/Low", 0, 2.4f, true)]
    public void A_bot_sees_past_his_own_cover_but_not_through_a_wall(string point, float x, float height, bool hidden)
    {
        // Half the height as the centre makes the box stand on the ground: 1.2 gives a centre of
        // .6 and reaches from 0 to 1.2. It is 2.4 wide, so a centre at -.8 covers -2 to .4 and
        // leaves one side open to look round; the tall box in the middle leaves neither top nor a
        // near side.
        using var duel = new Duel(point: point, cover: $"""<BoxCollider size="2.4 {height} 0.8" centre="{x} {height / 2} 1.25" />""");
        duel.Mind.JudgeState();
        // Single also demands that the player is the one enemy he keeps account of, hidden or not.
        Assert.Equal(hidden, duel.Mind.enemyState.Single().bObstacle);
        Assert.Equal(hidden, duel.Mind.targetChar == null);
    }

    [Fact]
    public void At_first_a_bot_spares_a_player_who_has_not_done_anything_yet()
    {
        using var duel = new Duel();
        // Puts the match back to its beginning, where the first judgement finds no target. Half a
        // second on the trigger is then enough for the second to take him.
        duel.Match.Mode.Time.Reset();
        duel.Mind.JudgeState();
        Assert.Null(duel.Mind.targetChar);
        duel.Match.Hold(Key.MouseLeft, .5f);
        duel.Mind.JudgeState();
        Assert.Same(duel.Match.Me, duel.Mind.targetChar);
    }

    [Fact]
    public void In_a_team_match_a_bot_who_sees_nobody_comes_to_where_his_enemy_is()
    {
        // The three times are summed, so he may take 50 s on average; one slow match can be made
        // good by the others.
        float took = Enumerable.Range(1, 3).Sum(seed =>
        {
            using var match = new LocalMatch(seed: seed, plan: new() { Bots = 1 });
            return match.Until(() => Vector3.Distance(match.Bots[0].position, match.Me.position) < 15, 200);
        });
        Assert.InRange(took, 0, 150);
    }

    [Fact]
    public void A_bot_runs_from_an_enemy_at_arms_length_and_presses_the_key_once()
    {
        using var duel = new Duel();
        // A cover 7 m away, linked to his own below, gives him somewhere to run to.
        var refuge = new SceneObject { Position = duel.Bot.position + Vector3.UnitX * 7 }.Add<CoverPoint>();
        duel.Bot.waypointCurrent!.LinkLeft = refuge;
        // His own thinking is paused, so the single JudgeState below is what can give the order,
        // and a second press would not come from a second thought.
        duel.Mind.AIPause(true);
        duel.Match.Me.WarpPosition(duel.Bot.position - Vector3.UnitX * 1.5f);
        duel.Mind.JudgeState();
        int presses = 0;
        // The button is read before the frame is played, so the frame of the order counts too. A
        // key held down for two frames would give 2.
        for (int frame = 0; frame < 10; frame++, duel.Match.Frames()) presses += duel.Bot.GameInput!.GetButton(EInputCommand.Move) ? 1 : 0;
        Assert.Equal(1, presses);
        duel.Match.Until(() => refuge.IsOccupied, 4);
    }

    [Fact]
    public void A_bot_who_rests_turns_to_an_enemy_who_comes_up_behind_him_though_he_has_just_looked_round()
    {
        using var duel = new Duel();
        duel.Quiet();
        // Marks that he has just looked round; the enemy six metres behind him must be noticed all
        // the same.
        duel.Mind.bNextInverseCheckDuration = true;
        duel.Match.Me.WarpPosition(duel.Bot.position - duel.Bot.forward * 6);
        duel.Mind.CheckEnemyStateInfo();
        duel.Mind.ExcuteCoverState();
        duel.Match.Play(1);
        Assert.InRange(Vectors.Angle(duel.Bot.forward, duel.Match.Me.position - duel.Bot.position), 0, 30);
    }

    [Fact]
    public void A_bot_who_cannot_get_away_from_an_enemy_at_arms_length_shoots_him()
    {
        using var duel = new Duel();
        // No refuge is linked to his point, unlike in the test where he runs, so shooting is what
        // is left to him.
        duel.Match.Me.WarpPosition(duel.Bot.position - Vector3.UnitX * 1.5f);
        Assert.InRange(duel.Match.Until(() => duel.Match.Me.fHealth_s < duel.Match.Me.backUpfHealth_s, 10), 0, 5);
    }

    [Theory, InlineData(.7f), InlineData(1), InlineData(1.3f), InlineData(2)]
    public void Chest_to_chest_a_bot_faces_his_enemy_and_hits_him(float distance)
    {
        using var duel = new Duel();
        var (me, bot) = (duel.Match.Me, duel.Bot);
        float health = me.fHealth_s, widest = 0;
        me.WarpPosition(bot.position - Vector3.UnitX * distance);
        duel.Match.Play(1);         // he may be about to shoot at where his enemy was
        duel.Match.Until(() => bot.currentWeapon!.fTimeLastShot > 0 && bot.eActionState == EActionState.Fire, 5);
        duel.Match.Play(.3f);
        // Watches up to 60 frames of the burst and keeps the worst angle. Height is dropped from
        // both directions, so just the turning of the body counts and not the slope of the aim.
        for (int frame = 0; frame < 60 && bot.eActionState == EActionState.Fire && !me.IsDead(); frame++, duel.Match.Frames())
            widest = MathF.Max(widest, Vectors.Angle(bot.forward with { Y = 0 }, (me.position - bot.position) with { Y = 0 }));
        Assert.InRange(widest, 0, 35);
        Assert.True(me.fHealth_s < health);
    }

    [Theory]
    [InlineData(eDifficulty.VeryEasy, 2.9f, 9)]
    [InlineData(eDifficulty.VeryHard, 0, 3.5f)]
    public void Chest_to_chest_a_player_has_three_seconds_to_answer_one_of_the_easiest(eDifficulty difficulty, float least, float most)
    {
        using var duel = new Duel(1, difficulty);
        var (match, me) = (duel.Match, duel.Match.Me);
        me.kill = 9;            // nobody spares him
        me.WarpPosition(duel.Bot.position - Vector3.UnitX * 1.5f);
        // The first wound starts the count: the next wait returns the seconds from there to his
        // death, without the time the bot took to open fire.
        match.Until(() => me.fHealth_s < me.CurrentStatus!.MaxHealth, 9);
        Assert.InRange(match.Until(() => me.IsDead(), 20), least, most);
    }

    [Fact]
    public void Three_of_the_easiest_at_once_leave_him_most_of_that_time()
    {
        using var duel = new Duel(1, eDifficulty.VeryEasy, bots: 5);
        var (match, me) = (duel.Match, duel.Match.Me);
        me.kill = 9;
        var enemies = match.Bots.Where(bot => !me.IsSameTeam(bot)).ToArray();
        foreach (var mate in match.Bots.Except(enemies)) mate.Controller!.Enabled = false;
        for (int i = 0; i < enemies.Length; i++)
        {
            // Takes them off their covers, since they are put in the open.
            enemies[i].waypointCurrent = null;
            // With three enemies the x offsets are -2, 0 and 2, a row 3 m in front of him.
            enemies[i].WarpPosition(me.position + new Vector3(2 * i - 2, 0, 3));
        }
        match.Until(() => me.fHealth_s < me.CurrentStatus!.MaxHealth, 9);
        Assert.InRange(match.Until(() => me.IsDead(), 20), 1.7f, 6);
        // Without blows from at least two of them the time above would be that of a single
        // shooter.
        Assert.True(me.Harm.Blows.Select(blow => blow.By).Distinct().Count() > 1);
    }

    [Fact]
    public void In_a_team_match_a_bot_stops_for_an_enemy_who_runs_beside_him_and_shoots()
    {
        using var duel = new Duel();
        // Comes before the bot gets his cover, so that he sets off and stops by the rules of a
        // team match.
        PlayInTeams(duel);
        duel.Bot.waypointCurrent!.LinkLeft = new SceneObject { Position = duel.Bot.position + Vector3.UnitX * 20 }.Add<CoverPoint>();
        duel.Match.Me.WarpPosition(duel.Bot.position - Vector3.UnitX * 1.5f);
        duel.Match.Until(() => duel.Bot.IsMoving(), 4);
        // The condition itself moves the player along whenever it is asked, so he stays 1.5 m
        // beside the running bot until the bot fires.
        duel.Match.Until(() =>
        {
            duel.Match.Me.WarpPosition(duel.Bot.position - Vector3.UnitZ * 1.5f);
            return duel.Bot.eActionState == EActionState.Fire;
        }, 2);
    }

    /// In a team match the bot sets off to a cover 15 m beside him, and nothing fells me.
    static CoverPoint SendAcross(Duel duel)
    {
        var (match, bot) = (duel.Match, duel.Bot);
        PlayInTeams(duel);
        match.Me.InitHealth(100_000);
        match.Play(1);
        var goal = new SceneObject { Position = bot.position + Vector3.UnitX * 15 }.Add<CoverPoint>();
        (bot.waypointCurrent!.LinkLeft, goal.LinkRight) = (goal, bot.waypointCurrent);
        // Ends whatever he has begun in that second, so that the move ordered next starts from
        // rest at his point.
        duel.Mind.ForceStop();
        bot.MoveTo(goal);
        return goal;
    }

    /// He is a few steps off all the way.
    [Fact]
    public void In_a_team_match_a_bot_who_has_stopped_for_an_enemy_runs_on_to_his_cover_without_another_stop()
    {
        const float Longest = 1.5f;     // seconds in the open
        using var duel = new Duel();
        var (match, me, bot) = (duel.Match, duel.Match.Me, duel.Bot);
        var goal = SendAcross(duel);
        float stood = 0;
        // Ends on arrival or after 12 seconds. The player is put back to about 4.5 m from the bot
        // on each frame, so there is an enemy to stop for all the way.
        for (float began = Clock.Now; Clock.Now < began + 12 && bot.waypointCurrent != goal; match.Frames())
        {
            me.WarpPosition(bot.position + new Vector3(2, 0, -4));
            // Counts standing still between two points, not at a cover.
            if (bot.bNotWayPoint && !bot.IsMoving()) stood += Clock.Delta;
        }
        // The lower bound proves that he did stop for his enemy; the upper one holds for all his
        // stops together, so a second full stop would exceed it.
        Assert.InRange(stood, .5f, Longest);
    }

    /// The enemy runs beside him.
    [Fact]
    public void In_a_team_match_a_bot_whose_magazine_is_empty_loads_it_on_the_run()
    {
        const float AMoment = .3f;      // seconds
        using var duel = new Duel();
        var (match, me, bot) = (duel.Match, duel.Match.Me, duel.Bot);
        var goal = SendAcross(duel);
        // Two rounds are soon fired, so the magazine runs empty while he is still on his way.
        bot.currentWeapon!.iRemainAmmun = 2;
        float loads = 0, stands = 0;
        for (float began = Clock.Now; Clock.Now < began + 8 && bot.waypointCurrent != goal; match.Frames())
        {
            me.WarpPosition(bot.position - Vector3.UnitZ * 2);
            // Frames without loading are passed over, and so is loading while he stands at a
            // point. What is left is loading in the open: on the run it goes into the first sum
            // alone, standing into both.
            if (bot.eActionState != EActionState.Reload || !bot.bNotWayPoint && !bot.IsMoving()) continue;
            loads += Clock.Delta;
            if (!bot.IsMoving()) stands += Clock.Delta;
        }
        // The first half makes sure that he loaded at all, without which the second would prove
        // nothing.
        Assert.True(loads > .5f && stands < AMoment, $"{loads} {stands}");
    }

    [Fact]
    public void In_a_team_match_a_bot_stops_before_he_runs_into_an_enemy()
    {
        using var duel = new Duel();
        var (me, bot, mind) = (duel.Match.Me, duel.Bot, duel.Mind);
        PlayInTeams(duel);
        mind.thinkTime = 99;        // he does not look round again on his way
        duel.Match.Play(1);
        mind.ForceStop();
        bot.waypointCurrent!.LinkLeft = new SceneObject { Position = bot.position + Vector3.UnitX * 20 }.Add<CoverPoint>();
        me.WarpPosition(bot.position - Vector3.UnitX * 1.5f);
        // He does not think by himself now, so the condition judges for him until he runs.
        duel.Match.Until(() => { mind.JudgeState(); return bot.IsMoving(); }, 4);
        // In his path, 8 m ahead, with his cover farther off behind the player. He must come
        // nearer than 4 m but stop before 2 m.
        me.WarpPosition(bot.position + Vector3.UnitX * 8);
        duel.Match.Until(() => bot.eActionState == EActionState.Fire, 3);
        Assert.InRange(Vector3.Distance(bot.position, me.position), 2, 4);
    }

    [Fact]
    public void A_bot_fires_for_a_moment_on_where_his_enemy_vanished_and_does_not_follow_him_behind_the_wall()
    {
        // The wall spans x 11 to 17 at z 2. The player is later put at x 14, z 0, behind its
        // middle as seen from the bot.
        using var duel = new Duel(scenery: """<BoxCollider size="6 4 0.2" centre="14 2 2" />""");
        duel.Match.Until(() => duel.Bot.eActionState == EActionState.Fire);
        // The attack would not run out by itself for 99 s, so if it ends within the second, it is
        // because the enemy vanished.
        duel.Mind.commandStateInfo[(int)COMMAND_STATE.AttackState].durationTime = 99;
        var aim = duel.Bot.forward;
        duel.Match.Me.WarpPosition(new(14, 0, 0));
        float turned = 0;
        duel.Match.Until(() =>
        {
            // Keeps the widest turn away from the first aim: up to 15 degrees is still firing at
            // the old place, more would be following him.
            turned = MathF.Max(turned, Vectors.Angle(duel.Bot.forward, aim));
            return duel.Bot.eActionState != EActionState.Fire;
        }, 1);
        Assert.InRange(turned, 0, 15);
    }

    [Fact]
    public void A_stand_off_lasts_while_he_fires_from_one_cover_and_ends_with_a_kill_or_a_rest()
    {
        using var duel = new Duel();
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        // Takes the bot 20 m down, out of the fight, so that the player's own fire and rests
        // decide.
        duel.Bot.Object.Position -= Vector3.UnitY * 20;
        match.Hold(Key.MouseLeft, 2);
        match.Play(2);
        match.Hold(Key.MouseLeft, 2);
        // Two seconds of fire, two of rest and two of fire make six: the short rest does not end
        // the stand-off.
        Assert.Equal(6, Clock.Now - me.StandsSince, .3f);
        me.kill++;
        match.Frames();
        Assert.Equal(Clock.Now, me.StandsSince);
        // Three seconds without a shot still count on from the kill; after two more the rest has
        // been long enough, and the start moves along with the clock.
        match.Play(3);
        Assert.Equal(3, Clock.Now - me.StandsSince, .1f);
        match.Play(2);
        Assert.Equal(Clock.Now, me.StandsSince);
    }

    [Fact]
    public void A_blast_stops_a_bots_fire_while_he_staggers()
    {
        using var duel = new Duel();
        var (match, bot, gun) = (duel.Match, duel.Bot, duel.Bot.currentWeapon!);
        match.Me.InitHealth(100_000);
        // Waits for a shot less than .2 s old, so the blast catches him in the middle of his fire.
        match.Until(() => Clock.Now < gun.fTimeLastShot + .2f);
        // Keeps the attack from running out, so that the silence below comes from the stagger.
        duel.Mind.commandStateInfo[(int)COMMAND_STATE.AttackState].durationTime = 99;
        // Two fifths of the health he has left, so that he staggers and does not die.
        bot.OnAttacked(match.Me, new() { attackerTop = match.Me, eDamageType = EDamageType.Rocket, fDamageAmount = bot.fHealth_s * .4f }, false);
        Assert.True(bot.Staggers);
        match.Frames(3);
        // Read three frames after the blast; if the time of the last shot is the same when he has
        // recovered, he did not fire in between.
        float shot = gun.fTimeLastShot;
        match.Until(() => !bot.Staggers, 1);
        Assert.Equal(shot, gun.fTimeLastShot);
    }

    [Theory, InlineData(FirstAid, false), InlineData(Grenade, true)]
    public void A_bot_turns_to_his_enemy_to_throw_but_not_to_treat_his_wounds(int item, bool turns)
    {
        using var duel = new Duel();
        duel.Quiet();
        var (bot, skills) = (duel.Bot, duel.Bot.skillManager);
        // Empties the list, so the item under test is number 0 and there is nothing else to
        // choose.
        skills.skills.Clear();
        skills.AddSkill(item, false, 1);
        skills.skills[0].InitSkill(bot);
        skills.skills[0].SetUsingCount(1);
        skills.skills[0].SkillEnabled = true;       // without a grenade in the level: the arm is enough
        // Turned aside from the enemy. With the grenade he must have come round to him, within 20
        // degrees, after .2 s; with first aid he must still look this way.
        bot.Object.Forward = Vector3.UnitX;
        duel.Mind.TakeTarget(duel.Match.Me);
        Assert.True(duel.Mind._SkillActiveCheck());
        duel.Match.Until(() => skills.currentSkill != null, 1);
        duel.Match.Play(.2f);
        Assert.InRange(Vectors.Angle(bot.forward, turns ? duel.Match.Me.position - bot.position : Vector3.UnitX), 0, 20);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_bot_does_not_run_straight_back(bool fights)
    {
        using var duel = new Duel();
        duel.Quiet();
        OpenWaysToSides(duel);
        // Both with and without a target, as he must not run back in either case.
        duel.Mind.targetChar = fights ? duel.Match.Me : null;
        // Makes the left cover the one he has come from, so right is the way that remains.
        duel.Bot.originMoveStartWayPoint = duel.Bot.waypointCurrent!.LinkLeft;
        AlwaysRunsRight(duel.Mind);
    }

    [Fact]
    public void A_bot_does_not_run_to_a_cover_at_which_an_enemy_stands()
    {
        using var duel = new Duel();
        duel.Quiet();
        OpenWaysToSides(duel);
        // The enemy stands 1.2 m from the left cover, not in it; that is near enough to rule it
        // out.
        duel.Match.Me.WarpPosition(duel.Bot.waypointCurrent!.LinkLeft!.position + Vector3.UnitX * 1.2f);
        AlwaysRunsRight(duel.Mind);
    }

    /// <summary>
    /// Gives him a free cover 7 m to either side. The callers then spoil the left one, so that
    /// right is the single good answer.
    /// </summary>
    static void OpenWaysToSides(Duel duel)
    {
        WayPoint Beside(float x) => new SceneObject { Position = duel.Bot.position + Vector3.UnitX * x }.Add<CoverPoint>();
        (duel.Bot.waypointCurrent!.LinkLeft, duel.Bot.waypointCurrent.LinkRight) = (Beside(7), Beside(-7));
    }

    static void AlwaysRunsRight(MercenaryAIController mind)
    {
        // Asked ten times, since a bot who tossed a coin would pass one question half the time,
        // but ten in a row about once in 1024.
        for (int i = 0; i < 10; i++)
        {
            mind.ExcuteMoveState();
            Assert.Equal((int)EWayPointLinkDir.Right, mind.commandInput![EInputCommand.Move].iValue);
        }
    }

    [Fact]
    public void A_bot_makes_room_for_a_mate_who_wants_his_point()
    {
        using var match = new LocalMatch(plan: new() { Bots = 3 });
        var (mate, mind) = (match.Bots[0], (MercenaryAIController)match.Bots[0].Controller!);
        // Keeps him from moving on by himself for long, so that his leaving is the answer to the
        // player's wish.
        mind.moveCoolTime = 99;
        match.Play(6);
        var point = mate.waypointCurrent!;
        // The player sets out for the very point the mate holds; within a second the mate must be
        // bound for another one.
        match.Me.MoveTo(point);
        match.Until(() => mate.waypointTo != point, 1);
    }

    [Fact]
    public void A_bot_makes_room_for_a_player_before_whose_cross_hair_he_stands()
    {
        using var match = new LocalMatch(plan: new() { Bots = 3 });
        var (me, mate, mind) = (match.Me, match.Bots[0], (MercenaryAIController)match.Bots[0].Controller!);
        match.Until(() => mate.bFirstMoveArrived && !mate.IsMoving() && me.bFirstMoveArrived);
        mind.commandStateInfo[(int)COMMAND_STATE.MoveState] = new() { bEnable = false, coolTime = 99 };     // has just arrived
        LookPast(me, mate);
        match.Until(mate.IsMoving, 3);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_bot_on_the_run_does_not_stop_before_a_players_cross_hair_to_shoot(bool aims)
    {
        using var match = new LocalMatch(plan: new() { Bots = 3 });
        var (me, mate, enemy) = (match.Me, match.Bots[0], match.Bots[1]);
        var mind = (MercenaryAIController)mate.Controller!;
        match.Until(() => mate.bFirstMoveArrived && me.bFirstMoveArrived);
        match.Until(mate.IsMoving, 20);
        mind.ForceStop();
        if (aims) LookPast(me, mate);
        // The enemy is a metre behind the mate's back in both cases, so the player's cross hair is
        // the one difference between them.
        enemy.WarpPosition(mate.position - mate.forward);
        mind.CheckEnemyStateInfo();
        mind.TakeTarget(enemy);
        mind.ExcuteAttackState(true);
        // The attack is refused if the player aims past him and begins if not.
        Assert.Equal(!aims, mind.commandStateInfo[(int)COMMAND_STATE.AttackState].bStateOccur);
    }

    /// <summary>
    /// Puts the player 2 m behind the mate along his own level view and .7 m to the side. Looking
    /// along +Z he stands at -.7, -2 from the mate, who is then about 19 degrees off the middle of
    /// his picture.
    /// </summary>
    static void LookPast(CharacterHuman me, GameCharacter mate) =>
        me.WarpPosition(mate.position - (me.GetViewDirection() with { Y = 0 }) * 2 - Vector3.Cross(Vector3.UnitY, me.GetViewDirection()) * .7f);

    [Fact]
    public void A_bot_who_is_hit_by_an_enemy_in_his_sight_turns_to_him_and_shoots_though_he_had_no_target()
    {
        using var duel = new Duel();
        var (match, me, bot) = (duel.Quiet(), duel.Match.Me, duel.Bot);
        me.WarpPosition(bot.position + bot.right * 6);
        // Cleared after the warp, so that the hit has to bring him his target.
        duel.Mind.targetChar = null;
        bot.OnAttacked(me, new() { attackerTop = me, fDamageAmount = 1 }, false);
        match.Until(() => bot.eActionState == EActionState.Fire && Vectors.Angle(bot.forward, me.position - bot.position) < 30, 1);
    }

    [Fact]
    public void Nobody_takes_cover_within_a_body()
    {
        using var duel = new Duel();
        var (match, point) = (duel.Quiet(), duel.Bot.waypointCurrent!);
        // The bot falls at his point, and the player is then sent to that same point.
        match.Kill(duel.Bot, match.Me);
        match.Me.MoveTo(point);
        match.Until(() => match.Me.waypointCurrent == point && !match.Me.IsMoving(), 4.5f);
        // The distance means something just as long as the bot has not come back to life, so that
        // is checked with it.
        Assert.True(duel.Bot.IsDead() && Vector3.Distance(match.Me.position, duel.Bot.position) > .6f);
    }

    [Fact]
    public void When_his_prey_has_fallen_a_bot_shoots_at_whom_he_sees_though_he_is_farther_away()
    {
        using var range = new FiringRange();
        range.Match.Registry.PartyInviteInfo.bInParty_onServer = true;      // this is played among people
        range.Match.Registry.BattleRoom.Players.ForEach(player => player.Experience = 1);
        var (prey, mate, mind) = (range.Me, range.Put(range.Mate, 4, -8), (MercenaryAIController)range.Put(range.Enemy, 0, 10).Controller!);
        range.Match.Frames();
        // Leaves him one point of health: from 100 this would take 99.
        prey.ModifyHealth(1 - prey.fHealth_s);
        mind.JudgeState();
        Assert.Same(prey, mind.GetTargetMonster());
        range.Match.Kill(prey, range.Enemy);
        // The target is chosen anew after the kill; the mate must follow at once, without a full
        // judgement.
        mind.CheckEnemyStateInfo();
        Assert.Same(mate, mind.GetTargetMonster());
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Bots_hunt_whoever_is_almost_dead_but_not_in_the_very_first_match_of_any_player(int othersExperience, bool hunt)
    {
        using var range = new FiringRange();
        range.Match.Registry.PartyInviteInfo.bInParty_onServer = true;      // this is played among people
        range.Match.Registry.BattleRoom.Players.ForEach(player => player.Experience = 1);
        // The mate becomes a human player, whose experience is the one thing that differs between
        // the cases. A single one with 0 must stop the hunt, though the others have 1.
        var other = range.Match.Registry.BattleRoom.Players.Find(player => player.GameCharacter == range.Mate)!;
        (other.IsAI, other.Experience) = (false, othersExperience);
        var (hurt, nearer, mind) = (range.Me, range.Put(range.Mate, 4, 4), (MercenaryAIController)range.Put(range.Enemy, 0, 10).Controller!);
        range.Match.Frames();
        hurt.ModifyHealth(1 - hurt.fHealth_s);
        mind.JudgeState();
        Assert.Same(hunt ? hurt : nearer, mind.GetTargetMonster());
    }

    [Fact]
    public void A_rush_sends_a_bot_to_a_point_that_is_no_neighbour_and_he_thinks_again_there()
    {
        using var duel = new Duel();
        // Left without a link to his point, so he cannot get there by his usual choice of
        // neighbours.
        var goal = new SceneObject { Position = duel.Bot.position + Vector3.UnitX * 9 }.Add<CoverPoint>();
        duel.Mind.Rush(goal);
        duel.Match.Until(() => duel.Bot.IsMoving(), 8);
        // Hold stays set on the way and has to be gone on arrival, or he would not think again.
        Assert.True(duel.Mind.Hold);
        duel.Match.Until(() => goal.IsOccupied && !duel.Mind.Hold, 4);
    }

    [Fact]
    public void A_bot_who_dies_while_dazzled_fights_again_after_his_return()
    {
        using var duel = new Duel();
        // Sixty seconds are longer than both waits below together, so if he fires in time, it was
        // his death that ended the daze.
        duel.Mind.AIPauseDurationTime(60, targetLost: true);
        duel.Bot.ModifyHealth(-100_000);
        // Called directly, so that his death is carried out now and his return can begin.
        duel.Bot._ProcessDeadStatus(duel.Match.Me, new());
        duel.Match.Until(() => !duel.Bot.IsDead(), 8);
        duel.Match.Until(() => duel.Bot.eActionState == EActionState.Fire, 8);
        Assert.False(duel.Bot.bTargetLost);
    }

    [Fact]
    public void Covers_that_face_each_other_close_while_one_is_taken_and_open_when_he_leaves_or_falls()
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        PVPCoverPoint one = new SceneObject().Add<PVPCoverPoint>(), other = new SceneObject().Add<PVPCoverPoint>();
        (one.opponentCovers, other.opponentCovers) = ([other], [one]);
        match.Frames(2);
        // Both covers are told of the start before anybody enters them.
        foreach (var cover in (PVPCoverPoint[])[one, other]) cover.OnActorEvent(new(EActorEvent.GameStart));

        // Whoever enters one closes the one opposite, while his own stays usable.
        one.OnEnterActor(match.Me);
        Assert.Equal((true, false), (one.Usable, other.Usable));
        one.OnLeaveActor(match.Me);
        other.OnEnterActor(duel.Bot);
        Assert.Equal((false, true), (one.Usable, other.Usable));
        // He falls without leaving: no OnLeaveActor is called, so the covers have to open by
        // themselves within two frames.
        match.Kill(duel.Bot, match.Me);
        match.Frames(2);
        Assert.Equal((true, true), (one.Usable, other.Usable));
    }

    [Fact]
    public void A_resume_waits_for_the_move_that_a_cut_scene_ordered()
    {
        using var duel = new Duel();
        var mind = duel.Mind;
        Util.PauseAllAI();
        // Set before the resume, which must find the ordered move still under way.
        mind.bCutsceneMoveOccured = true;
        mind.MoveViaPath([duel.Bot.position, duel.Bot.position + Vector3.UnitX * 3]);
        Util.ResumeAllAI();
        // Five frames after the resume he is still paused, as he has 3 m to go; the pause ends
        // with his arrival.
        duel.Match.Frames(5);
        Assert.True(mind.Pause);
        duel.Match.Until(() => mind.bArrived, 2);
        Assert.False(mind.Pause);
    }

    /// <summary>
    /// Gives this match a mode that differs from the usual one in its play type alone, as far as
    /// these four fields go.
    /// </summary>
    static void PlayInTeams(Duel duel)
    {
        var (usual, mode) = (Util.GetCurrModeInfo()!, DataAsset.Create<ovModeInfo>());      // of its own: the usual one is the next test's, too
        (mode.iFactoryIndex, mode.matchType, mode.playType, mode.modeType) = (usual.iFactoryIndex, usual.matchType, ePlayType.Team, usual.modeType);
        duel.Match.Registry.ModeInfo = mode;
    }
}
