/*
 * Checks how bots choose whom to hunt, where to stand and how well to aim, in matches with one
 * person and no guest. Most tests begin quietly, set health, scores, places or the fuse by hand,
 * call JudgeState themselves and read the decision from the move state, HuntsFrom or the target.
 * Tests about aim take sixty bursts through Spreads and check the extremes or the mean. Where a
 * bot has to act in earnest, the test switches its controller on after the scene is set, and time
 * is played.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;
using static Game.COMMAND_STATE;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// What makes a team match among players exciting: who is almost dead is hunted, and a side that falls behind pulls itself together.
public sealed class TeamFightTests : IDisposable
{
    readonly OnlineMatch match = new();

    OnlinePlayer Player => match.Host;
    /// <summary>
    /// The order is that of Player.Enemies, so the same index gives a soldier and his controller in
    /// both.
    /// </summary>
    MercenaryAIController[] Enemies => [.. Player.Enemies.Select(enemy => (MercenaryAIController)enemy.Controller!)];

    public void Dispose() => match.Dispose();

    /// <summary>
    /// The number goes into the player's Experience once the match runs; 0 makes it his first
    /// match, in which he is spared.
    /// </summary>
    void BeginAfter(int matches)
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        GameRegistry.Current!.MyPlayer!.Experience = matches;
    }

    [Theory]
    [InlineData(1, .1f, 2)]
    [InlineData(1, 1, 0)]
    [InlineData(0, .1f, 0)]         // a player's first match is easy
    public void The_two_nearest_come_at_once_for_a_player_who_is_almost_dead(int matches, float health, int hunters)
    {
        BeginAfter(matches);
        Player.Soldier.fHealth_s *= health;
        foreach (var enemy in Enemies)
        {
            // A disabled move with 99 left to wait rules out an ordinary change of place, so
            // whoever can move after JudgeState was released by the hunt.
            enemy.commandStateInfo[(int)MoveState] = new() { bEnable = false, coolTime = 99 };      // has just arrived
            enemy.JudgeState();
        }
        // Either sign counts: the move is allowed again, or it has already been set off.
        Assert.Equal(hunters, Enemies.Count(enemy => enemy.commandStateInfo[(int)MoveState] is { bEnable: true } or { bStateOccur: true }));
    }

    [Theory]
    [InlineData(EActionState.Fire, 1)]
    [InlineData(EActionState.Idle, 0)]      // he rests
    public void The_nearest_comes_round_for_a_player_who_shoots_on_from_one_cover_in_vain(EActionState does, int hunters)
    {
        BeginAfter(0);
        for (int second = 0; second < 10; second++)
        {
            match.Play(1);
            // The state is set after the second has been played and just before the bots judge, so
            // they see this one whatever the match made of it meanwhile.
            Player.Soldier.eActionState = does;
            foreach (var enemy in Enemies)
            {
                // Renewed each second, the block wipes out earlier releases, so the count after
                // the loop shows the last judgement alone.
                enemy.commandStateInfo[(int)MoveState] = new() { bEnable = false, coolTime = 99 };
                enemy.JudgeState();
            }
        }
        Assert.Equal(hunters, Enemies.Count(enemy => enemy.commandStateInfo[(int)MoveState] is { bEnable: true } or { bStateOccur: true }));
    }

    [Fact]
    public void An_enemy_in_the_open_at_arms_length_shoots_without_a_rest_until_the_player_falls()
    {
        BeginAfter(1);
        var (me, enemy) = (Player.Soldier, Player.Enemies[1]);
        enemy.waypointCurrent = null;       // no way out
        // He stands 1.8 to the player's left, with no cover between them.
        enemy.WarpPosition(me.position - me.right * 1.8f);
        enemy.Controller!.Enabled = true;
        match.Until(me.IsDead, 6);
    }

    [Fact]
    public void Attackers_who_have_just_arrived_are_ready_at_once_for_whoever_defuses_their_bomb_and_each_takes_his_shortest_way()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var (bomb, defuser) = (Player.Demolition.GetDemolitionBomb(1)!, Player.Soldiers.First(Util.IsDefenceTeam));
        bomb.InstallBomb(true);
        defuser.Object.Position = bomb.Object.Position;
        // The defuser is put straight into the action, as if word of it had come over the net, so
        // no key has to be held.
        defuser.ProcessActionEventByNet(EActionState.Interaction);
        List<string> posts = [];
        foreach (var bot in Player.Bots.Where(Util.IsOffenceTeam))
        {
            var attacker = (MercenaryAIController)bot.Controller!;
            attacker.commandStateInfo[(int)MoveState] = new() { bEnable = false, coolTime = 99 };
            attacker.JudgeState();
            // Whoever has the defuser as his target may stay; the others must be free to run in
            // spite of the block set above.
            Assert.True(attacker.targetChar == defuser || attacker.commandStateInfo[(int)MoveState] is { bEnable: true } or { bStateOccur: true });
            posts.Add(string.Join(' ', Scene.All<WayPoint>().FindAll(attacker.HuntsFrom).ConvertAll(LevelPlan.NameOf)));
        }
        // Each bot adds one string with the names of all points he would hunt from. A single
        // distinct string means that they agree on the posts, wherever each of them stands.
        Assert.Single(posts.Distinct());
    }

    [Fact]
    public void An_attacker_beside_the_bomb_runs_up_to_whoever_defuses_it_and_does_not_shoot_into_its_crate()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var (bomb, defuser) = (Player.Demolition.GetDemolitionBomb(1)!, Player.Soldiers.First(Util.IsDefenceTeam));
        bomb.InstallBomb(true);
        Player.Demolition.CountdownTime = 35;
        var spot = Scene.All<WayPoint>().Find(point => CharacterHuman.Reaches(point.position, bomb))!;
        defuser.WarpToWaypoint(spot);
        defuser.ProcessActionEventByNet(EActionState.Interaction);
        var bot = Player.Bots.First(Util.IsOffenceTeam);
        var attacker = (MercenaryAIController)bot.Controller!;
        // A free neighbour of the defuser's point puts the bot one link away; the defuser holds
        // his own point already.
        bot.WarpToWaypoint(spot.LinkWayPoints().First(point => !point.IsOccupied));

        var crate = bomb.Object.Position;
        // He goes on the line from the bot through the crate, beyond it by .3 of their distance:
        // with the bot at 0 and the crate at 10 he is at 13. The height of -1 keeps him below its
        // top.
        defuser.Object.Position = (crate + (crate - bot.position) * .3f) with { Y = -1 };       // he ducks behind it
        // True means that something stops the shot; here it is the crate.
        Assert.True(attacker.CheckTargetCollision(defuser, false));
        attacker.JudgeState();
        Assert.True(attacker.commandStateInfo[(int)MoveState].bStateOccur);
        // Raised from -1 to 1 he can be hit from the same spot, so it was the crate alone that
        // stopped the shot.
        defuser.Object.Position += Vector3.UnitY * 2;
        Assert.False(attacker.CheckTargetCollision(defuser, false));
    }

    /// On the other side of its cover he would kneel beside him and see nothing.
    [Theory, InlineData(1), InlineData(2)]
    public void An_attacker_from_the_next_cover_comes_to_the_side_of_whoever_defuses_the_bomb_and_hits_him(byte id)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var (bomb, defuser, attacker) = (Player.Demolition.GetDemolitionBomb(id)!, Player.Soldiers.First(Util.IsDefenceTeam), Player.Bots.First(Util.IsOffenceTeam));
        var spot = Scene.All<WayPoint>().Find(point => CharacterHuman.Reaches(point.position, bomb))!;
        bomb.InstallBomb(true);
        // He starts at a neighbouring point and walks over, so that the game itself picks the side
        // of the cover on which he kneels.
        defuser.WarpToWaypoint(spot.LinkWayPoints().First(point => point.IsOpenTo(defuser.TeamID)));
        match.Play(.1f);
        defuser.MoveTo(spot);
        match.Until(() => !defuser.IsMoving());
        // The others are sunk far below the ground, where they neither draw fire nor stand in its
        // way.
        foreach (var other in Player.Soldiers.Except([defuser, attacker])) other.Object.Position -= Vector3.UnitY * 50;
        // Links can name a point twice, hence Distinct; each near neighbour is tried in turn as
        // the attacker's start.
        foreach (var from in spot.LinkWayPoints().Distinct().Where(point => Vector3.Distance(point.position, spot.position) < 9))
        {
            // The fuse is set anew for each start, or the bomb could go off before the last one
            // has been tried.
            Player.Demolition.CountdownTime = 35;
            attacker.WarpToWaypoint(from);
            // Works is called for its effect: it holds the key on each check, and its constant
            // true leaves the decision to the second half. The attacker is let loose only when the
            // work is really under way.
            match.Until(() => Works() && bomb.WorkSeconds > .2f);
            ((MercenaryAIController)attacker.Controller!).commandStateInfo[(int)MoveState] = new();       // a run that he was about to begin
            attacker.Controller.Enabled = true;
            float health = defuser.fHealth_s;
            // Health is compared with its value at this start, so hits from earlier starts do not
            // count. The name of the point tells which start failed.
            match.Until(() => Works() && defuser.fHealth_s < health, 3.5f, LevelPlan.NameOf(from));
            // Both let go and half a second passes, so that no held key or burst reaches into the
            // next start.
            attacker.Controller.Enabled = false;
            attacker.GameInput!.ClearActionButton();
            defuser.GameInput!.ClearActionButton();
            match.Play(.5f);
        }

        bool Works()
        {
            // Capping the time at 1 on each check keeps the work from being completed, while the
            // held key keeps it going.
            var key = defuser.GameInput![EInputCommand.Interaction];
            (key.bOn, defuser.interactionTime) = (true, MathF.Min(defuser.interactionTime, 1));     // he never ends
            defuser.OnInput(EInputCommand.Interaction, key);
            return true;
        }
    }

    [Fact]
    public void Attackers_go_at_once_to_where_they_have_their_burning_bomb_in_sight()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Player.Demolition.GetDemolitionBomb(1)!.InstallBomb(true);
        foreach (var bot in Player.Bots.Where(Util.IsOffenceTeam))
        {
            var attacker = (MercenaryAIController)bot.Controller!;
            attacker.commandStateInfo[(int)MoveState] = new() { bEnable = false, coolTime = 99 };      // has just arrived
            attacker.JudgeState();
            // Three answers are right: he already stands where he can hunt from, he has a target,
            // or he may leave at once.
            Assert.True(attacker.HuntsFrom(bot.waypointCurrent!) || attacker.targetChar != null
                || attacker.commandStateInfo[(int)MoveState] is { bEnable: true } or { bStateOccur: true });
        }
    }

    [Fact]
    public void One_defender_goes_to_the_burning_bomb_and_the_others_cover_him_and_when_he_falls_the_next_goes_down_to_the_last()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Player.Demolition.GetDemolitionBomb(1)!.InstallBomb(true);
        Player.Demolition.CountdownTime = 40;
        var defenders = Player.Bots.Where(Util.IsDefenceTeam).ToList();
        while (defenders.Count > 0)
        {
            // Assert.Single makes each defender judge anew and fails on none as well as on two.
            // The chosen one then dies, so in the next turn another must take over, until nobody
            // is left.
            var next = Assert.Single(defenders, Goes);
            defenders.Remove(next);
            next._ProcessDead(null);
        }

        static bool Goes(CharacterHuman bot)
        {
            var defender = (MercenaryAIController)bot.Controller!;
            defender.JudgeState();
            // Those who cover have points to hunt from; the one who goes to the bomb has none at
            // all.
            return !Scene.All<WayPoint>().Exists(defender.HuntsFrom);
        }
    }

    [Fact]
    public void One_attacker_goes_to_plant_and_the_others_cover_him_and_the_defenders_await_them_around_both_sites_each_time_elsewhere()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var sites = new[] { 1, 2 }.Select(id => Player.Demolition.GetDemolitionBomb((byte)id)!.Object.Position).ToArray();
        // Each bot judges twice, so that the second time he decides with the choices of all the
        // others made.
        foreach (var bot in Player.Bots.Concat(Player.Bots)) ((MercenaryAIController)bot.Controller!).JudgeState();
        Assert.Single(Player.Bots.Where(Util.IsOffenceTeam), bot => Posts(bot).Length == 0);
        var before = Defended();
        // Posts between 7 and 30 from a site count for it, and one post may count for both sites.
        // Each site needs two to five.
        Assert.All(sites, site => Assert.InRange(before.Count(post => (post.position - site).Length() is > 7 and < 30), 2, 5));
        for (int round = 2; round <= GLOBAL.INGAME.DEMMODE_ROUND_MAX; round++)
        {
            // The return to life stands in for a new round and makes the bots choose their posts
            // afresh.
            foreach (var bot in Player.Bots) bot.Controller!.OnResurrect();
            var now = Defended();
            // Both arrays follow the order of the bots, so the pairs compare each defender with
            // himself. The next line looks at the places alone: at most one may be used again, by
            // someone else.
            Assert.All(now.Zip(before), posts => Assert.NotEqual(posts.First, posts.Second));
            Assert.InRange(now.Intersect(before).Count(), 0, 1);
            before = now;
        }

        WayPoint[] Defended() => [.. Player.Bots.Where(Util.IsDefenceTeam).Select(bot =>
        {
            ((MercenaryAIController)bot.Controller!).JudgeState();
            // A defender has exactly one post; none or several fail here.
            return Assert.Single(Posts(bot));
        })];

        static WayPoint[] Posts(CharacterHuman bot) => [.. Scene.All<WayPoint>().FindAll(((MercenaryAIController)bot.Controller!).HuntsFrom)];
    }

    /// <summary>
    /// With 9 seconds left he works on, with 3 he does not begin, and at 0 the bomb is marked as
    /// exploded as well.
    /// </summary>
    [Theory, InlineData(9, true), InlineData(3, false), InlineData(0, false)]
    public void Who_defuses_a_bomb_stays_at_it_under_fire_but_does_not_begin_too_late(float fuse, bool works)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var bomb = Player.Demolition.GetDemolitionBomb(1)!;
        var bot = Player.Bots.First(Util.IsDefenceTeam);
        var defuser = (MercenaryAIController)bot.Controller!;
        bomb.InstallBomb(true);
        (Player.Demolition.CountdownTime, Player.Demolition.IsBombExploded) = (fuse, fuse == 0);
        bot.InteractionObject = bomb;
        defuser.JudgeState();
        // The hit comes after he has decided and before he acts, so it would show if it drew him
        // away.
        defuser.OnCharacterAttacked(Player.Soldiers.First(Util.IsOffenceTeam), null);
        defuser.Pause = false;
        // An update of no length turns the decision into input without letting the fuse burn on.
        defuser.OnUpdate(0);
        Assert.Equal(works, defuser.commandInput![EInputCommand.Interaction].bOn);
    }

    /// His enemies see him, and half a minute of the fuse is left.
    [Theory, InlineData(false), InlineData(true)]
    public void The_last_defender_fights_on_beside_the_bomb_until_a_player_waits_for_the_end(bool isAwaited)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var bomb = Player.Demolition.GetDemolitionBomb(1)!;
        var defenders = Player.Bots.Where(Util.IsDefenceTeam).ToArray();
        var last = (MercenaryAIController)defenders[0].Controller!;
        defenders[0].WarpToWaypoint(Scene.All<WayPoint>().First(point => CharacterHuman.Reaches(point.position, bomb)));
        foreach (var other in defenders[1..]) other._ProcessDead(null);
        var enemy = Player.Bots.First(Util.IsOffenceTeam);
        var eye = defenders[0].position + Vector3.UnitY * 1.4f;
        // The enemy gets a point with a free line to the defender's eyes, 7 to 15 away, so that
        // the danger is real and fighting on makes sense.
        enemy.WarpToWaypoint(Scene.All<WayPoint>().First(point => Vector3.Distance(point.position, eye) is > 7 and < 15
            && LineOfSight.IsFreeToShoot(eye, point.position + Vector3.UnitY)));
        enemy.Controller!.Pause = false;
        match.Play(.1f);
        // The player's death is what changes the case: he then has to wait for the end of the
        // round, and the last defender is to turn to the bomb.
        if (isAwaited) Player.Soldier._ProcessDead(null);
        bomb.InstallBomb(true);
        Player.Demolition.CountdownTime = 30;
        defenders[0].InteractionObject = bomb;
        last.JudgeState();
        last.Pause = false;
        last.OnUpdate(0);
        Assert.Equal(isAwaited, last.commandInput![EInputCommand.Interaction].bOn);
    }

    [Theory]
    [InlineData(9, 0, .6f)]
    [InlineData(3, 0, .8f)]
    [InlineData(9, 9, 1)]
    public void Enemies_aim_with_care_at_a_player_who_kills_and_does_not_fall(byte kills, byte deaths, float most)
    {
        BeginAfter(1);
        (Player.Soldier.kill, Player.Soldier.death) = (kills, deaths);
        // The largest of sixty bursts must come within .1 of the limit without passing it: for .6
        // it lies between .5 and .6. A bot that aims too well fails just as one that aims too
        // badly.
        Assert.InRange(Spreads(Enemies[0]).Max(), most - .1f, most);
    }

    /// He needs to prove nothing in this one. After one match nobody knows him.
    [Theory, InlineData(3, 30, 5, .6f), InlineData(1, 15, 1, 1), InlineData(8, 60, 50, 1)]
    public void Enemies_aim_with_care_from_the_start_at_whoever_has_won_his_fights_in_earlier_matches(int matches, int kills, int deaths, float most)
    {
        BeginAfter(1);
        // The kills and deaths of earlier matches take the fourth and fifth place. 30 to 5 over
        // three matches earns respect; 15 to 1 from a single match does not, nor does 60 to 50.
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(Normal_Team_DeathMatch_Mode)] = [matches, 0, 0, kills, deaths, 0, 0];
        Assert.InRange(Spreads(Enemies[0]).Max(), most - .1f, most);
    }

    [Theory]
    [InlineData(-5, 9, 0, .7f)]
    [InlineData(5, 9, .3f, 1)]
    [InlineData(4, 9, 0, 1)]
    [InlineData(-5, 1, 0, .6f)]     // by what the player has done: he keeps that, and is respected for it
    public void A_side_that_has_fallen_behind_shoots_its_best_and_one_that_is_ahead_its_worst(int ahead, byte deaths, float least, float most)
    {
        BeginAfter(1);
        var enemy = Enemies[0];
        (Player.Soldier.kill, Player.Soldier.death) = (9, deaths);      // nobody spares him
        // The enemies' score is 10 plus the lead: -5 gives 5 to 10, and 5 gives 15 to 10. A lead
        // of 4 still leaves their aim at its usual range, from nearly 0 to 1.
        GameInfo.Current!.teamInfos[enemy.controlledCharacter!.TeamID].TeamScore = 10 + ahead;
        GameInfo.Current.teamInfos[Player.Soldier.TeamID].TeamScore = 10;
        float[] spreads = Spreads(enemy);
        // Both ends are checked, since a side ahead loses its best shots, with .3 as the least,
        // while a side behind loses its worst, with .7 as the most.
        Assert.InRange(spreads.Min(), least, least + .1f);
        Assert.InRange(spreads.Max(), most - .1f, most);
    }

    /// <summary>
    /// The limits for mates are 1.4 times those for enemies: 1 gives 1.4, .5 gives .7 and .4 gives
    /// .56.
    /// </summary>
    [Theory, InlineData(0, 1, 1.4f), InlineData(1, .5f, .7f), InlineData(2, .4f, .56f)]
    public void In_a_demolition_a_side_aims_better_with_each_round_that_it_is_behind(int behind, float most, float mostOfMates)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        GameRegistry.Current!.MyPlayer!.Experience = 1;
        (Player.Soldier.kill, Player.Soldier.death) = (9, 9);
        var (ours, theirs) = (Player.Soldier.teamInfo!, Enemies[0].controlledCharacter!.teamInfo!);
        ours.TeamScore = behind;
        Assert.InRange(Spreads(Enemies[0]).Max(), most - .1f, most);
        (ours.TeamScore, theirs.TeamScore) = (0, behind);
        var mate = (MercenaryAIController)Player.Bots.First(bot => bot.IsSameTeam(Player.Soldier)).Controller!;
        Assert.InRange(Spreads(mate, Enemies[0].controlledCharacter).Max(), mostOfMates - .15f, mostOfMates);
    }

    [Fact]
    public void In_a_demolition_a_players_mates_aim_no_worse_than_enemies_of_whom_most_have_fallen()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        var enemy = Enemies[0];
        var mate = Player.Bots.First(bot => bot.IsSameTeam(Player.Soldier));
        // Three enemies fall and the measured one stays, which leaves the enemies' side in the
        // minority.
        foreach (var other in Player.Enemies.Where(other => other != enemy.controlledCharacter).Take(3)) other._ProcessDead(null);
        float theirs = Spreads(enemy, mate).Average();
        // The means of sixty bursts each are divided; 1 would be equal aim, and the range leaves
        // room for chance.
        Assert.InRange(Spreads((MercenaryAIController)mate.Controller!, enemy.controlledCharacter).Average() / theirs, .75f, 1.15f);
    }

    [Fact]
    public void Over_a_burning_bomb_the_computers_players_keep_each_others_heads_down_and_aim_at_a_player_as_ever()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        (Player.Soldier.kill, Player.Soldier.death) = (9, 9);
        Player.Demolition.CountdownTime = 40;
        // Against a bot even the best burst is no tighter than the usual one, while against the
        // player, in the next line, even the widest does not exceed it.
        Assert.InRange(Spreads(Enemies[0], Player.Bots.First(bot => bot.IsSameTeam(Player.Soldier))).Min(), 1, 2);
        Assert.InRange(Spreads(Enemies[0]).Max(), .5f, 1);
    }

    [Theory, InlineData(0, .9f), InlineData(40, 1.5f)]
    public void Once_a_player_has_fallen_the_computers_players_hit_each_other_sooner(float fuse, float most)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Player.Demolition.CountdownTime = fuse;
        var mate = Player.Bots.First(bot => bot.IsSameTeam(Player.Soldier));
        float before = Spreads(Enemies[0], mate).Max();
        Player.Soldier._ProcessDead(null);
        Assert.InRange(Spreads(Enemies[0], mate).Max(), .3f, most);
        // The same measure must have been above the limit while the player lived, or the check
        // before it would prove nothing about his death.
        Assert.True(before > most, $"{before}");
    }

    // Of his bursts with a gun that carries as far as a rifle, as shares of his usual one; at the player, unless told otherwise.
    float[] Spreads(MercenaryAIController shooter, GameCharacter? target = null) => [.. Enumerable.Range(0, 60).Select(_ =>
    {
        // Each round takes the target again and fires a new burst. The weapon's angle is divided
        // by the shooter's own, so 1 is his usual aim and .5 is twice as tight. The range of 100
        // is set first, since it must hold when the burst begins.
        shooter.TakeTarget(target != null ? target : Player.Soldier);
        shooter.controlledCharacter!.currentWeapon!.fMaxRange = 100;
        shooter.ExcuteAttackState(true);
        return shooter.controlledCharacter!.currentWeapon!.fSpreadAngle / shooter.spreadAngle;
    })];

    [Fact]
    public void About_a_bomb_the_computers_players_fight_from_their_covers_and_do_not_run_to_and_fro_between_two()
    {
        const float Most = .11f;        // matches scatter from .05 to .1
        // Unlike the other tests this one does not begin quietly, as it measures how the bots
        // fight when left to themselves.
        match.Begin(Normal_Team_Demolition_Mode);
        var watch = BotWatch.Begin();
        match.Play(200);
        Assert.InRange(watch.ReturnShare, 0, Most);
        // A median under 3 seconds would mean restless running, one over 12 that they hardly leave
        // their covers.
        Assert.InRange(watch.MedianStay, 3, 12);
    }
}
