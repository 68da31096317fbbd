/*
 * Checks level triggers on small stages written as XML: a test sends events to named objects,
 * kills or moves characters, and reads what has reached the object Ear. ScriptStage keeps that in
 * order of arrival, Heard with the times and Fired with the names of the senders, so an expected
 * list states order as well as number. A trigger that is not armed from the start, such as Thrice
 * or Idle, waits for an event. Where a rule needs time, the test lets it pass through stage.Match.
 */
using System.Linq;
using System.Numerics;
using static Game.Tests.ScriptStage;

namespace Game.Tests;

public sealed class TriggerTests
{
    [Fact]
    public void A_timer_waits_to_be_armed_ends_with_its_last_firing_and_can_be_armed_again()
    {
        using var stage = new ScriptStage("""
            <Object name="Arm" use="Script/Then" to="@/Thrice" />
            <Object name="Thrice" use="Script/Every" seconds="2" times="3" to="@/Ear" />
            """);
        Assert.Empty(stage.Heard);
        // Taken just before the event, since the firing times below are measured from here.
        float armed = Clock.Now;
        stage.Send("Arm");
        stage.Match.Play(7);
        // The first firing comes at once and the others 2 seconds apart: 0, 2, 4. Play(7) runs
        // past 6, where a fourth would show.
        Assert.Equal([0, 2, 4], stage.Heard.ConvertAll(heard => MathF.Round(heard.Time - armed)));
        Assert.Null(Scene.Find("Thrice"));

        // Though Scene.Find no longer finds the timer, Arm still reaches it and it fires at once,
        // the fourth in all. DeActivate then stops it before its next firing 2 seconds later,
        // which Play(3) would have let through.
        stage.Send("Arm");
        stage.Send("Thrice", EActorEvent.DeActivate);
        stage.Match.Play(3);
        Assert.Equal(4, stage.Heard.Count);
    }

    [Fact]
    public void Triggers_that_end_at_the_start_of_play_do_not_make_the_next_one_miss_it()
    {
        using var stage = new ScriptStage("""
            <Object name="First" use="Script/Start" to="@/Ear" />
            <Object name="Second" use="Script/Start" to="@/Ear" />
            """);
        // If First left a list while that is being walked, Second would slip into its place and be
        // passed over; both names in order show that this does not happen.
        Assert.Equal(["First", "Second"], stage.Fired);
    }

    [Fact]
    public void One_that_is_armed_from_the_start_fires_once_when_it_is_shown()
    {
        using var stage = new ScriptStage("""
            <Object name="Show" use="Script/Then" to="@/Hidden" />
            <Object name="Hidden" use="Script/Then" armed="true" once="false" to="@/Ear" active="false" />
            """);
        stage.Send("Show");
        stage.Match.Play(1);
        // Hidden is armed already and is also sent an event by Show, so it has two reasons to
        // fire. Just one firing may come of them, although once="false" would allow more.
        Assert.Equal(["Hidden"], stage.Fired);
    }

    [Theory, InlineData("And", 1), InlineData("Or", 2)]
    public void A_combination_counts_each_input_once(string operand, int firings)
    {
        using var stage = new ScriptStage($"""
            <Object name="X" use="Script/Then" /><Object name="Y" use="Script/Then" />
            <Object name="Both" use="Script/All" operand="{operand}" of="@/X; @/Y" armed="true" once="false" to="@/Ear" />
            """);
        // With And, the two X give nothing, the first Y completes the pair and the second Y adds
        // nothing: 1. With Or, the first X and the first Y fire and the repeats do not: 2. As Both
        // has once="false", it is not its own end that keeps the number down.
        foreach (string input in (string[])["X", "X", "Y", "Y"]) stage.Send(input);
        Assert.Equal(firings, stage.Heard.Count);
    }

    [Fact]
    public void An_armed_volume_fires_on_the_way_in_and_out_and_arrows_show_where_to_go()
    {
        using var stage = new ScriptStage("""
            <Object name="Armed" use="Script/Touch" at="0 0 3.5" volume="3 3 1" armed="true" once="false" to="@/Ear" />
            <Object name="Idle" use="Script/Touch" at="0 0 3.5" to="@/Ear" />
            """);
        bool Shown(string point) => Get<WayPoint>(point).naviArrow!.arrowAnim!.IsOn;
        stage.Match.Until(() => Shown("B"), 1);
        stage.RunAhead();
        // One run goes into the volume and out of it again, hence two firings. Idle stands at the
        // same place but has not been armed, so it must be missing here.
        Assert.Equal(["Armed", "Armed"], stage.Fired);
        stage.Match.Until(() => Shown("A") && !Shown("B"), 1);
    }

    [Fact]
    public void A_wave_stands_at_its_points_and_its_deaths_are_counted_also_for_the_player()
    {
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 25" monster="{Raider}" count="3">
              <Object at="-5 0 0" /><Object at="5 0 0" />
            </Object>
            <Object name="Cleared" use="Script/Cleared" of="@/Wave" armed="true" to="@/Ear" />
            <Object name="Two" use="Script/Kills" who="FromSpawner" of="@/Wave" count="2" armed="true" to="@/Ear"><LevelCount textId="28457" /></Object>
            <Object name="Few" use="Script/Thin" of="@/Wave" below="2" to="@/Ear" />
            <Object name="Quota" use="Script/Thin" of="@/Wave" below="9" quota="@/Two" to="@/Ear" />
            """);
        var wave = stage.Spawn("Wave");
        // The two children put the first raiders 5 to each side. The third finds no point left and
        // stands in the middle of the wave, at 0.
        Assert.Equal([-5, 5, 0], Array.ConvertAll(wave, raider => MathF.Round(raider.position.X)));
        Assert.Equal(2, LevelCount.Current!.Left);
        stage.Kill(wave[0]);
        // Two raiders are left, which is not below 2, so Few keeps silent. For Quota 2 is below 9,
        // so it must be its quota that holds it back: Two has seen one death of the two it needs.
        stage.Send("Few");
        stage.Send("Quota");
        Assert.Empty(stage.Fired);
        Assert.Equal(1, LevelCount.Current!.Left);

        stage.Kill(wave[1]);
        // The second death fulfils Two, and its count goes from the screen instead of staying at
        // 0.
        Assert.Null(LevelCount.Current);
        // Now one is left, which is below 2, so the same event fires Few. It is sent before the
        // last kill because Cleared must come after it in the list.
        stage.Send("Few");
        stage.Kill(wave[2]);
        Assert.Equal(["Two", "Few", "Cleared"], stage.Fired);
        Assert.Equal(3, stage.Match.Battle.EnemyKillCount);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_first_outcome_of_an_act_holds_and_fills_the_result_page(bool bossFirst)
    {
        using var stage = new ScriptStage($"""
            <Object name="Boss" use="Script/Wave" at="0 0 25" monster="{Anvil}" />
            <Object name="Hurt" use="Script/Health" below="16000" armed="true" to="@/Ear" />
            <Object name="Won" use="Script/Cleared" who="Boss" finishShot="true" armed="true" to="@/Result; @/Ear" number="1" />
            <Object name="Lost" use="Script/Death" armed="true" to="@/Result; @/Ear" number="0" />
            <Object name="Result"><ActResultControl delayTimeBeforeShow="0.5" /></Object>
            """);
        var boss = stage.Spawn("Boss")[0];
        // Two near misses: a wound of the player is not one of the boss, and 16000 is not below
        // 16000. The single point taken next leaves 15999 and fires Hurt.
        stage.Me.ModifyHealth(-1);
        boss.SetCurrentHealth(16000);
        Assert.Empty(stage.Fired);

        boss.ModifyHealth(-1);
        // Both die before the match is over, in either order. The second death must change
        // nothing, so Fired holds Won or Lost but not both.
        foreach (var victim in bossFirst ? [boss, stage.Me] : (GameCharacter[])[stage.Me, boss]) stage.Kill(victim);
        stage.Match.Until(() => stage.Match.IsOver);
        Assert.Equal(["Hurt", bossFirst ? "Won" : "Lost"], stage.Fired);
        Assert.Equal(bossFirst, Core.Presenter.Get<QZManager>()!.InGameRewardData!.isWin);
        // The arguments are the same in both cases, so whether Win or Lose appears has to come
        // from the outcome that was kept.
        UIUtil.ShowResultPage(true, true);
        stage.Match.Frames(3);
        Assert.NotNull(Scene.Find(bossFirst ? "Win" : "Lose"));
    }

    [Fact]
    public void The_last_shot_shows_a_boss_from_his_feet_to_his_eye()
    {
        using var stage = new ScriptStage($"""
            <Object name="Boss" use="Script/Wave" at="0 0 12" monster="{Anvil}" />
            <Object name="Won" use="Script/Cleared" who="Boss" finishShot="true" armed="true" to="@/Ear" />
            """);
        var boss = stage.Spawn("Boss")[0];
        // Both points are taken while he still stands, as his aim point may lie elsewhere once he
        // has fallen.
        Vector3[] ends = [boss.position, boss.GetAimTarget(0)];
        stage.Kill(boss);
        // The view is judged where the camera has come to rest, not on its way there.
        stage.Match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
        Assert.All(ends, end => Assert.True(UIUtil.IsTargetInView(Camera.Main!.WorldToScreen(end), 0, 0), $"{end}"));
    }

    [Fact]
    public void Kill_counts_start_anew_wait_for_other_triggers_and_notice_those_who_vanish()
    {
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 25" monster="{Raider}" count="5" />
            <Object name="Pairs" use="Script/Kills" who="Monster" count="2" armed="true" once="false" to="@/Ear">
              <TriggerConditionMonsterKill ResetCountTriggered="true" />
            </Object>
            <Object name="Hurdle" use="Script/Then" />
            <Object name="Held" use="Script/Kills" armed="true" to="@/Ear">
              <TriggerConditionMonsterKill CheckTriggerDeactivate="true" checkTriggers="@/Hurdle" />
            </Object>
            <Object name="Polled" use="Script/Cleared" of="@/Wave" to="@/Ear">
              <TriggerConditionMonsterKill RepeatRemainCheckNotUsingEvent="true" />
            </Object>
            <Object name="AtOnce" use="Script/Cleared" of="@/Wave" to="@/Ear">
              <TriggerConditionMonsterKill StartCheckByOnlyRemainCheck="true" />
            </Object>
            """);
        var wave = stage.Spawn("Wave");
        stage.Send("Polled");
        // Two deaths make the first pair. Held hears of them as well but must keep silent, for its
        // Hurdle has not fired yet.
        Array.ForEach(wave[..2], stage.Kill);
        stage.Send("Hurdle");
        // Deaths three and four make the second pair, as the count went back to 0 after the first.
        Array.ForEach(wave[2..4], stage.Kill);
        // Destroyed and not killed, so there is no death to hear of: Polled has to find out by
        // looking that nobody is left, and the time played next lets it do so.
        wave[4].Object.Destroy();
        stage.Match.Play(1.1f);
        // The wave is empty by now and no further death can come, so AtOnce has to check in the
        // moment it is armed.
        stage.Send("AtOnce");
        Assert.Equal(["Pairs", "Held", "Pairs", "Polled", "AtOnce"], stage.Fired);
    }

    [Fact]
    public void A_squads_losses_and_the_players_wounds_are_noticed()
    {
        using var stage = new ScriptStage("""
            <Object name="Half" use="Script/Health" who="Player" below="0.5" armed="true" to="@/Ear">
              <TriggerConditionHealthCheck healthType="percent" checkNextFrame="true" />
            </Object>
            <Object name="Loss" use="Script/Trigger" armed="true" to="@/Ear">
              <TriggerConditionPlayerKill eCompare="Equal" iCheckCount="1" />
            </Object>
            <Object name="Alone" use="Script/Trigger" armed="true" to="@/Ear">
              <TriggerConditionPlayerKill ePlayerCountType="Remain" iCheckCount="2" />
            </Object>
            """, withSquad: true);
        stage.Match.Play(1);
        foreach (var mate in (CharacterHuman[])[stage.Mate, stage.Friend]) mate.OnAttacked(null, new() { fDamageAmount = 1e6f }, false);
        // The limit is a share of full health: .49 lies just under 0.5.
        stage.Me.SetCurrentHealth(stage.Me.fHealth_s * .49f);
        // Half is still missing, as checkNextFrame puts its check off; the two frames below bring
        // it.
        Assert.Equal(["Loss", "Alone"], stage.Fired);
        stage.Match.Frames(2);
        Assert.Equal(["Loss", "Alone", "Half"], stage.Fired);
    }

    [Fact]
    public void Volumes_tell_the_boss_and_a_team_from_everybody_else()
    {
        using var stage = new ScriptStage($"""
            <Object name="Boss" use="Script/Wave" at="8 0 25" monster="{Anvil}" />
            <Object name="Wave" use="Script/Wave" at="-8 0 25" monster="{Raider}" />
            <Object name="Large" use="Script/Touch" at="0 0 16" volume="28 3 22" armed="true" once="false" to="@/Ear">
              <TriggerConditionTouch bDetectPlayer="false" bDetectBoss="true" />
            </Object>
            <Object name="Enemy" use="Script/Touch" at="0 0 16" volume="28 3 22" armed="true" once="false" to="@/Ear">
              <TriggerConditionTouch bDetectPlayer="false" DetectMask="Character" CheckTeamID="2" />
            </Object>
            <Object name="Out" use="Script/Touch" at="0 0 3.5" volume="3 3 1" armed="true" once="false" to="@/Ear">
              <TriggerConditionTouch eVolumeCheck="Exit" />
            </Object>
            """);
        // The player leaves the small volume, which fires Out once, for its way in does not count.
        // He must not set off the two large ones, which have bDetectPlayer="false".
        stage.RunAhead();
        // The raider appears inside both large volumes, so spawning is touch enough. Enemy knows
        // him by his team, while Large waits for a boss.
        stage.Spawn("Wave");
        Assert.Equal(["Out", "Enemy"], stage.Fired);
        stage.Spawn("Boss");
        // The boss fires both, being a boss and of team 2. Which volume notices him first is left
        // open, so the names are sorted before they are compared.
        Assert.Equal(["Enemy", "Large"], stage.Fired[2..].Order());
    }

    [Theory, InlineData("toAll='monsters'", "Near Far"), InlineData("toAll='boss'", "Boss"), InlineData("toSpawned='@/Far'", "Far")]
    public void An_event_reaches_the_group_that_is_named(string receivers, string reached)
    {
        using var stage = new ScriptStage($"""
            <Object name="Near" use="Script/Wave" at="-8 0 20" monster="{Raider}" />
            <Object name="Far" use="Script/Wave" at="0 0 28" monster="{Raider}" />
            <Object name="Boss" use="Script/Wave" at="8 0 25" monster="{Anvil}" />
            <Object name="Halt" use="Script/Then" send="AI_Pause" {receivers} />
            """);
        var enemies = ((string[])["Near", "Far", "Boss"]).ToDictionary(name => name, name => stage.Spawn(name)[0]);
        stage.Send("Halt");
        // All three enemies are there in each case, so one paused too many shows as well as one
        // left out. The boss does not count among the monsters.
        Assert.Equal(reached, string.Join(" ", enemies.Keys.Where(name => enemies[name].Controller!.Pause)));
    }

    [Fact]
    public void A_monster_walks_in_by_its_route_and_ends_its_trigger_when_it_dies()
    {
        using var stage = new ScriptStage($"""
            <Object name="WayIn" use="Script/Ways" points="@Door"><Object name="Door" at="6 0 20" /></Object>
            <Object name="Alarm" use="Script/Every" armed="true" />
            <Object name="Wave" at="-6 0 28">
              <ActorSpawner>
                <spawninfos>
                  <Entry ifactoryIndex="{Raider}" iTeamID="2" Level="1" connectTrigger="@/Alarm"
                         bSpawnMovingRoute="true" spawnMovingRoute="@/WayIn" skillIndex="4003" moveSpeed="6" />
                </spawninfos>
              </ActorSpawner>
            </Object>
            """);
        stage.Send("Wave");
        var raider = (GameCharacter)Get<ActorSpawner>("Wave").spawnedList[0];
        // From (-6, 28) to the door at (6, 20) it is about 14.4 in a straight line, 2.4 seconds at
        // speed 6, so 5 seconds leave room for a detour.
        stage.Match.Until(() => (raider.position - Scene.Find("Door")!.Position).Length() < 1, 5);
        stage.Kill(raider);
        // The raider's entry names Alarm as its connectTrigger, and his death takes that trigger
        // out of the scene.
        Assert.Null(Scene.Find("Alarm"));
    }

    [Theory, InlineData(0, "Enough"), InlineData(1, "TooFew")]
    public void At_the_end_of_the_time_the_kills_are_judged(int goal, string outcome)
    {
        using var stage = new ScriptStage($"""
            <Object name="Over" use="Script/TimeOver" send="ActionControl" to="@/Judge" actor="@/Enough" actor2="@/TooFew" />
            <Object name="Judge"><ActResultTimeOverControl type="KillCount" winKillCount="{goal}" /></Object>
            <Object name="Enough" use="Script/Then" to="@/Ear" /><Object name="TooFew" use="Script/Then" to="@/Ear" />
            """);
        // A limit of 0 lets the time run out at once, with no kill made. A goal of 0 is thereby
        // met and Judge sends to Enough; a goal of 1 is not, and it sends to TooFew.
        stage.Match.Mode.Time.Limit = 0;
        stage.Match.Frames(3);
        Assert.Equal([outcome], stage.Fired);
    }

    [Fact]
    public void The_computer_plays_for_the_player_and_gives_him_back_whole()
    {
        using var stage = new ScriptStage($"""
            <Object name="Auto" use="Script/Commander" />
            <Object name="Wave" use="Script/Wave" at="0 0 16" monster="{Raider}" />
            """);
        var (own, raider) = (stage.Me.Controller, stage.Spawn("Wave")[0]);
        const int PracticeGrenade = 200002;
        var grenade = Arena.Teach(stage.Me, PracticeGrenade);
        grenade.SetUsingCount(1);
        stage.Send("Auto");
        // Sent twice on purpose: if the second start took the computer's controller for the
        // player's, his own would not come back below.
        stage.Send("Auto");
        ((MercenaryAIController)stage.Me.Controller!).subAngryGage = 1000;
        stage.Match.Until(raider.IsDead, 60);
        Assert.Equal(1, grenade.UsableCount);           // his items are his
        stage.Send("Auto", EActorEvent.DeActivate);
        // The tuple compares the controller with the one kept at the start, so an equal new one in
        // its place would not do unless its type says so.
        Assert.Equal((own, "Player", UserSlotType.Master), (stage.Me.Controller, stage.Me.objectTag, stage.Me.userSlotType));
        stage.Match.Play(3);
        stage.Match.Hold(Key.MouseLeft, .1f);
        Input.FeedKey(Key.MouseLeft, true);
        // The key that is held must now bring him to fire, which shows that the player's input
        // reaches him again.
        stage.Match.Until(() => stage.Me.eActionState == EActionState.Fire, 4);
    }

    [Fact]
    public void A_scripted_mercenary_fights_and_returns_as_often_as_he_may()
    {
        using var stage = new ScriptStage($"""
            <Object name="Wave" use="Script/Wave" at="0 0 16" monster="{Raider}" />
            <Object name="Ally" use="Script/Commander">
              <CommanderControl playType="MecernaryPlay">
                <respawnInfo respawnEnable="true" respawnCount="1" respawnDealyTime="1" />
                <mecenaryInfo>
                  <Soldier level="1">
                    <battleUserInfo character="2" uUserID="900">
                      <UserInventories>
                        <Gun eInvenType="Weapon" eEquipState="Use" iInvenFactoryIndex="501" eWeaponSlot="Primary" />
                      </UserInventories>
                    </battleUserInfo>
                  </Soldier>
                </mecenaryInfo>
              </CommanderControl>
            </Object>
            """);
        stage.Send("Ally");
        var ally = Get<CommanderControl>("Ally").gCharHuman!;
        // Spawn runs once, before the wait begins; what is asked again and again is the IsDead of
        // that one raider.
        stage.Match.Until(stage.Spawn("Wave")[0].IsDead, 90);
        Assert.Equal(1, ally.kill);
        stage.Kill(ally);
        // His respawn takes 1 second, so 3 are enough to see him back.
        stage.Match.Until(() => !ally.IsDead(), 3);
        stage.Match.Play(4);
        stage.Kill(ally);
        // With respawnCount="1" his one return is used up. Four seconds are well over the delay,
        // so if he is still dead he stays so.
        stage.Match.Play(4);
        Assert.True(ally.IsDead());
    }
}
