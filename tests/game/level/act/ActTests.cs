/*
 * Plays the etc_TrainingGround level against its own script, up to a beat or to the result. Tests
 * that come in by the gate drive an ActRun: RushTo plays on until a named trigger has fired, and
 * the assertions then look at that moment, so the calls must follow the order in which the level
 * fires its triggers. The others open a LocalMatch and enter later, through RangeGate.BeginAt or
 * by setting off a trigger or spawner themselves. The static helpers hold what several beats have
 * in common: pausing a scene, getting control back, wearing Anvil down. Names in quotes must match
 * the level's objects and texts.
 */
using System.Linq;

namespace Game.Tests;

/// <summary>
/// RushTo refills the player's health at every check, while a bare Match.Until does not. Tests that
/// wait by themselves therefore set bGodMode or call InitHealth, unless he is meant to fall.
/// </summary>
public sealed class ActTests
{
    [Fact]
    public void Every_beat_has_its_turn_and_every_scene_gives_the_game_back()
    {
        // The callback runs inside ActRun's constructor, once the player has arrived and can act
        // but before the gate keys are held. A shooting run is thus under way when the gate is
        // pressed, and the check for leftover range windows further down has something to find.
        using var act = new ActRun(onTheRange: () =>
        {
            GameUI.instance!.StartTrainingMode();
            GameUI.instance.OnClick_Gate();
        });
        act.Match.Play(3);
        PauseForAWhile(act);
        act.RushTo("InTheYard");
        AssertTheGameIsBack(act, "Lookouts");
        Assert.True(GameUI.instance!.objFoe.Active, "Nothing shows him where the next raider is.");
        Assert.True(Sight.Find("Training").Count + Sight.Find("Score").Count == 0, "The range's windows are still shown.");

        act.RushTo("OnTheRoad");
        // The 45 seconds that follow are played without RushTo and its refills, so he needs this
        // to live through them.
        act.Me.bGodMode = true;
        act.Match.Play(45);     // for all that the wall's guards have
        act.Me.SetCurrentHealth(100);
        act.RushTo("Handover");
        Assert.Equal(act.Me.CurrentStatus!.MaxHealth, act.Me.fHealth_s);        // the way there has healed him
        Assert.True(act.Me.position.Z > 72 && act.Me.bMercenaryAIControlled && Scene.Find("Mast") != null);
        PauseForAWhile(act);
        act.RushTo("Joins");
        // This has to stand before the next check, which fires from the same magazine.
        Assert.False(act.Me.currentWeapon!.CanReload(), "The computer has left the magazine short.");
        AssertTheGameIsBack(act);

        act.RushTo("Enter");
        PauseForAWhile(act);
        act.RushTo("Duel");
        // Anvil must have picked a target before it can be compared, and he has two seconds for
        // it.
        act.Match.Until(() => act.Anvil.Controller!.GetTargetEnemy() != null, 2);
        Assert.Same(act.Me, act.Anvil.Controller!.GetTargetEnemy());        // who has been shown to him comes for him first
        AssertTheGameIsBack(act, "Anvil");
        Assert.All(Scene.Find("Square")!.AllInChildren<WayPoint>(), point => Assert.True(point.Usable));

        // The two stages must go downwards, since the helper deals the difference between his
        // present health and the goal. From 15000 he goes to 7000, and the 7000 dealt after that
        // is all he has left.
        WearAnvilDown(act, to: 15000, answer: "Rockets");
        act.RushTo("CrewComes");
        WearAnvilDown(act, to: 7000, answer: "Darts");
        act.Hit(act.Anvil, 7000);
        // The film of the victory has to be running when the player's body is checked, so the test
        // waits for its name and not for the result window.
        act.Match.Until(() => act.Playing == "Victory", 10);
        Assert.True(act.Me.BodyRenderer!.Visible, "The victor is missing in the film of his victory.");
        Assert.Equal(eResult.Win, act.Result());
        act.Match.Until(() => Sight.Reads("You've retaken Depot 7"), 2);
        Assert.True(Vectors.Angle(act.Me.Figure!.Forward, Scene.Find("Winner")!.Forward) < 5, "The victor stands beside the wreck, not on it.");
        Assert.Contains(Scene.First<UIWnd_ResultWnd>()!.uiSquad, fighter => fighter.mainGO.ActiveInTree && fighter.name.Text == "Flint");
        Assert.InRange(Scene.Find("Arm")!.Position.Y, -.1f, 1.9f);
        // Triggers that this way through the level need not fire. The check takes the fired ones
        // and these away from all there are, so a trigger newly added to the level fails the test
        // until it either fires here or is listed. A listed one that does fire does no harm.
        string[] unused = ["Greeting", "ToTheGate", "Dawdles", "Hurt", "Fallen", "Mourn", "Defeat", "YardAid", "RightAid",
            "Again", "Return", "Passed", "Storms", "BackInside", "Revenge", "Resume", "BackOnTheSquare", "Opposite", "Spares",
            "Recover", "Forward", "BackOnTheRoad", "RoadPosts", "WallAgain", "Wreckers", "NowTheWall"];
        Assert.Empty(Scene.All<GameTrigger>(true).Select(trigger => trigger.Object.Name).Except(act.Fired).Except(unused));
    }

    [Fact]
    public void As_many_raiders_as_the_yard_shows_are_said_to_be_left_and_the_number_never_rises()
    {
        using var act = new ActRun();
        act.RushTo("Third");
        // The living raiders are counted from these three spawners alone, and the number shown
        // must never fall below that count.
        var waves = Scene.All<ActorSpawner>().FindAll(spawner => spawner.Object.Name is "Lookouts" or "Raiders" or "Brute");
        // The task last seen, the number it showed, and the time before which nobody else is
        // felled.
        var (task, left, nextKill) = (0, 0, 0f);
        act.Match.Until(() =>
        {
            act.Me.InitHealth();
            var living = waves.SelectMany(wave => wave.spawnedList).Where(enemy => !enemy.IsDead()).ToArray();
            // The var pattern matches null as well, so the second test is what skips the frames
            // without a count.
            if (LevelCount.Current is var count && count != null)
            {
                // The floor is the number of living raiders. The ceiling is the last number shown
                // for the same task, or 8 when the task has changed. After a 5, the same task may
                // show 5 or 4 but not 6, while a new task may start at up to 8.
                Assert.InRange(count.Left, living.Length, count.textId == task ? left : 8);
                (task, left) = (count.textId, count.Left);
            }
            // The wait can end only here, between kills or with nobody alive. A raider who is
            // still standing when the seven seconds are over is felled first.
            if (Clock.Now < nextKill || living.Length == 0) return act.Fired.Contains("YardClear");
            act.Match.Kill((GameCharacter)living[0], act.Me);
            nextKill = Clock.Now + 7;
            return false;
        }, 120);
    }

    [Fact]
    public void The_operator_names_a_barrel_only_while_one_stands()
    {
        using var act = new ActRun();
        act.RushTo("BruteComes");
        // The words have to be seen before the barrels go, or their absence at the end would prove
        // nothing.
        act.Match.Until(() => Sight.Reads("Shoot a red barrel"), 3);
        var barrels = Scene.Find("Yard")!.AllInChildren<InteractiveObject>().FindAll(prop => prop.IsDrum());
        Assert.Equal(3, barrels.Count);
        // All three go in the same frame, each hit through the collider of its first piece, so
        // that no barrel is left to be named.
        foreach (var barrel in barrels)
            barrel.ExecuteAttack(act.Me, barrel.pieces[0].colliderObject, barrel.Object.Position, new() { fAbsoluteDamage = 9999 });
        act.Match.Until(() => Sight.Reads("keep shooting until he drops"), .5f);
        Assert.False(Sight.Reads("Shoot a red barrel"));
    }

    [Fact]
    public void Who_breaks_the_wall_from_the_yard_can_fire_behind_it()
    {
        using var act = new ActRun();
        act.RushTo("Onward");
        act.Me.bGodMode = true;
        // RushTo would walk him on at "Go!" and spare whatever is 27 or more ahead. This loop does
        // neither: it fells every living enemy from where he stands, the wall included.
        act.Match.Until(() =>
        {
            act.Me.teamInfo!.enemies.FindAll(enemy => enemy != null && !enemy.IsDead()).ForEach(act.Fell);
            return act.Fired.Contains("Both");
        });
        act.Match.Until(() => act.Fired.Contains("Handover"), 20);
        // Proof that he really broke the wall from the yard, for the road's trigger would have
        // fired had he walked there.
        Assert.DoesNotContain("OnTheRoad", act.Fired);
        Assert.False(GameUI.instance!.objGoMark.Active || act.Me.bDisableFireInput);
    }

    [Fact]
    public void Who_opens_fire_on_the_run_is_still_brought_through_the_breach()
    {
        using var act = new ActRun();
        act.RushTo("OnTheRoad");
        act.RushTo("Both");
        act.Match.Play(1.8f);
        // He sets off first and fires a moment later, since the case is about a run that is broken
        // off by a shot.
        act.Match.Hold(Key.W);
        act.Match.Play(.2f);
        Input.FeedKey(Key.MouseLeft, true);
        // Without this wait the test could pass with a run that the shot had never stopped.
        act.Match.Until(() => act.Me.bNaviMoveStopByFire, 1);
        act.Match.Until(() => act.Fired.Contains("AtTheBreach"));
        act.Match.Hold(Key.MouseLeft, 1);
        Assert.Equal("Breach", act.Me.waypointCurrent!.Object.Name);

        act.Match.Until(() => act.Me.IsMoving());
        act.Match.Hold(Key.MouseLeft, .5f);
        act.Match.Until(() => act.Fired.Contains("Handover"));
        // This trigger is optional in the full playthrough, but here his delay must have set it
        // off.
        Assert.Contains("Dawdles", act.Fired);
    }

    // The script watches his health only from the duel on: had he fallen by then, nothing would end the act.
    [Fact]
    public void Until_the_duel_begins_bullets_and_grenades_only_scratch_Anvil()
    {
        using var act = new ActRun();
        act.RushTo("Awaken");
        // The number of rounds needed to reach the duel is not fixed, so he fires in bursts of .3
        // seconds until the trigger comes. Key 1 is held on turns 0, 4, 8 and so on.
        for (int turn = 0; !act.Fired.Contains("Duel"); turn++)
        {
            if (turn % 4 == 0) act.Match.Hold(Key.Digit1);
            act.Match.Hold(Key.MouseLeft, .3f);
            // Keeps the loop from running for ever: turn 101 fails, after some 30 seconds of fire.
            Assert.InRange(turn, 0, 100);
        }
        // A tenth of his health is the most that all this fire may have cost him.
        Assert.InRange(act.Anvil.fHealth_s / act.Anvil.CurrentStatus!.MaxHealth, .9f, 1);
    }

    /// <summary>
    /// Needs a running cutscene, as it reads the current sequence. A second is played under the
    /// pause, and the same frame number before and after shows that the film stood still.
    /// </summary>
    static void PauseForAWhile(ActRun act)
    {
        int frame = act.Director.currentSequence!.sequence.Frame;
        GameUI.instance!.OpenPauseState();
        act.Match.Play(1);
        Assert.Equal(frame, act.Director.currentSequence.sequence.Frame);
        GameUI.instance.ClosePauseState();
    }

    /// <summary>
    /// Waits up to three seconds for a scene to let go, then checks flags, display, camera and
    /// sound, and at last fires. With a wave named, it also waits until the first of that wave uses
    /// a skill. It costs ammunition, so checks on the magazine belong before it.
    /// </summary>
    static void AssertTheGameIsBack(ActRun act, string? wave = null)
    {
        var (me, hud) = (act.Me, GameUI.instance!);
        act.Match.Until(() => act.Playing == null && !me.bLockInput && !me.IsMoving(), 3);
        // Some callers have switched bGodMode on themselves. They pass only because the scenes
        // they go through switch it off again.
        Assert.False(me.bCutsceneInputDisable || me.bGodMode || me.bMercenaryAIControlled);
        Assert.True(hud.objSkill.ActiveInTree && hud.controller.IsOn && hud.objMainPanel.Get<Panel>()!.Alpha == 1);
        // A scene brings its own view, so both the main camera and the single pair of ears must be
        // the game's once more.
        Assert.True(Camera.Main!.Object == GameCamera.Current!.Object && Scene.All<Ears>().Count == 1);
        Assert.False(Core.Presenter.Get<SoundManager>()!._CutSceneMute);
        // The flags could all be right and the trigger still dead, so a real burst has to change
        // the number of rounds.
        int rounds = me.currentWeapon!.iRemainAmmun;
        act.Match.Hold(Key.MouseLeft, .6f);
        Assert.NotEqual(rounds, me.currentWeapon.iRemainAmmun);
        if (wave == null) return;

        // The list is empty until the spawner has done its work, hence the count is tested before
        // the first entry is read.
        var enemies = Scene.All<ActorSpawner>().Find(spawner => spawner.Object.Name == wave)!.spawnedList;
        act.Match.Until(() => enemies.Count > 0 && ((GameCharacter)enemies[0]).skillManager.IsInSkillState);
    }

    /// <summary>
    /// Brings Anvil's health down to the given value in one hit and expects the named skill as his
    /// answer. His health must be above that value, or the damage would be negative.
    /// </summary>
    static void WearAnvilDown(ActRun act, float to, string answer)
    {
        act.Me.bGodMode = true;
        // The hit waits for this state, as do the other tests that fell him.
        act.Match.Until(() => act.Anvil.bWeakGroup);
        act.Hit(act.Anvil, act.Anvil.fHealth_s - to);
        // The skill must be running at some moment from 5.9 to 6.9 seconds after the hit. One that
        // is over before then is missed.
        act.Match.Play(5.9f);
        act.Match.Until(() => act.Anvil.skillManager.currentSkill is var skill && skill != null && skill.SkillName == answer, 1);
    }

    [Fact]
    public void A_player_who_lingers_in_the_yard_while_his_squad_breaks_through_is_taken_along()
    {
        using var act = new ActRun();
        act.RushTo("Go");
        act.Me.bGodMode = true;
        act.Match.Until(() =>
        {
            // Only the things built to be shot down are felled, as the squad would do it, and the
            // raiders are left alone. The type test also passes over null entries.
            act.Me.teamInfo!.enemies.FindAll(enemy => enemy is ObjectCharacter && !enemy.IsDead()).ForEach(act.Fell);
            return act.Fired.Contains("Both");
        });
        act.Match.Until(() => act.Fired.Contains("Joins"), 60);
        AssertTheGameIsBack(act);
        Assert.False(GameUI.instance!.objGoMark.ActiveInTree);
        // He was taken along from the yard and did not walk the road, whose trigger would
        // otherwise be in the list.
        Assert.DoesNotContain("OnTheRoad", act.Fired);
    }

    [Fact]
    public void Who_stands_in_the_open_falls_and_loses()
    {
        using var act = new ActRun();
        act.RushTo("HeavyEnters");
        act.Match.Until(() => act.Playing == null && !act.Me.bLockInput, 10);
        // This takes him out of his cover, and the fire button stays down from here on.
        // bNotWayPoint then confirms that he stands off his waypoint.
        act.Match.Hold(Key.A);
        act.Match.Play(.4f);
        Input.FeedMouse(new(0, 200));
        Input.FeedKey(Key.MouseLeft, true);
        act.Match.Until(() => act.Me.bNotWayPoint && !act.Me.IsMoving(), 1);
        // Nothing refills his health here, so the enemy's fire alone must bring him down within
        // two minutes.
        act.Match.Until(() => act.Playing == "Cutscene_Failed", 120);
        Assert.Equal(eResult.Lose, act.Result());
        // A pelvis no higher than .4 means that he lies on the ground and has neither stayed
        // upright nor sunk into it.
        Assert.InRange(act.Me.Object.Descendant("Bip001 Pelvis")!.Position.Y, 0, .4f);
    }

    [Theory, InlineData(0, "Lookouts"), InlineData(1, "Brute"), InlineData(2, "Blocks")]
    public void Who_tries_again_stands_in_the_yard_at_once_and_meets_those_who_felled_him(int beat, string wave)
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        // The beat is the point at which he begins again: 0 has to bring the Lookouts, 1 the Brute
        // and 2 the Blocks.
        RangeGate.Current!.BeginAt(beat);
        match.Until(() => match.Me.position.Z > 9 && !match.Me.bLockInput, 3);
        match.Until(() => Scene.All<ActorSpawner>().Exists(spawner => spawner.Object.Name == wave && spawner.spawnedList.Count > 0), 3);
        Assert.True(LevelTask.Current != null && !ScriptStage.Get<GameTrigger>("AtGate").Object.Active);
        match.Play(7);
        // From beat 1 on no Lookouts may have come, so the statement has to be true. At beat 0 it
        // has to be false, which means that at least one of them has.
        Assert.Equal(beat > 0, Scene.All<ActorSpawner>().TrueForAll(spawner => spawner.Object.Name != "Lookouts" || spawner.spawnedList.Count == 0));
        // Where the beat sends him forward he follows the mark. Where it shows none and he stands
        // still, the wait is over at once.
        match.Until(() =>
        {
            if (GameUI.instance!.objGoMark.ActiveInTree && !match.Me.IsMoving()) match.Hold(Key.W);
            return !GameUI.instance.objGoMark.ActiveInTree && !match.Me.IsMoving();
        }, 30);
        int rounds = match.Me.currentWeapon!.iRemainAmmun;
        match.Hold(Key.MouseLeft, .6f);
        Assert.NotEqual(rounds, match.Me.currentWeapon.iRemainAmmun);
        Assert.Empty(match.Problems);
    }

    [Theory, InlineData(0, false), InlineData(1, false), InlineData(2, true)]
    public void The_sentry_on_the_wall_fires_no_darts_into_the_yard_before_the_way_to_it_is_open(int beat, bool fires)
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        RangeGate.Current!.BeginAt(beat);
        match.Play(4);
        // The skill is looked up on all three beats and only its switch differs: off at 0 and 1,
        // on at 2.
        Assert.Equal(fires, Scene.Find("Sentry")!.Get<GameCharacter>()!.skillManager.GetSkill("FireDart")!.bEnabled);
    }

    [Fact]
    public void Who_falls_before_the_wall_begins_again_there_and_the_generator_that_he_felled_stays_down()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        // Calls the listeners directly, without the triggers' own conditions having been met, so
        // that both beats count as done. This has to come before BeginAt.
        foreach (string done in (string[])["AtTheWall", "Silenced"])
            if (ScriptStage.Get<GameTrigger>(done) is var trigger) trigger.notificationCondtion!(trigger);
        RangeGate.Current!.BeginAt(3);
        match.Until(() => match.Me.position.Z > 44 && !match.Me.bLockInput, 8);
        var wave = Scene.All<ActorSpawner>().Find(spawner => spawner.Object.Name == "Generator")!;
        // The generator does come with its spawner, and must then be gone within three seconds
        // though the test never touches it.
        match.Until(() => wave.GetRemainSpawned() > 0, 3);
        match.Until(() => wave.GetRemainSpawned() == 0, 3);
        match.Until(() => LevelCount.Current is var count && count != null && count.textId == 28458, 2);
        var wall = Scene.All<GameCharacter>().First(one => !one.IsDead() && LevelCount.IsNext(one));
        // Health is written straight into the wall, so the task line must follow the value itself
        // and not a hit: .4 of the maximum reads as 40 %.
        wall.fHealth_s = wall.CurrentStatus!.MaxHealth * .4f;
        match.Play(.5f);
        Assert.Equal("Bring down the barricade  40 %", GameUI.instance!.Object.AllInChildren<TaskLine>()[0].words.Reading);
        Assert.False(GameUI.instance.objGoMark.ActiveInTree);
        // No mark calls him forward here, so the key alone has to move him.
        match.Hold(Key.W);
        match.Until(() => match.Me.position.Z > 50 && !match.Me.IsMoving(), 8);
        int rounds = match.Me.currentWeapon!.iRemainAmmun;
        match.Hold(Key.MouseLeft, .6f);
        Assert.NotEqual(rounds, match.Me.currentWeapon.iRemainAmmun);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void The_heavy_raider_is_a_fight_of_his_own_and_not_three_bursts()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        RangeGate.Current!.BeginAt(1);
        var wave = Scene.All<ActorSpawner>().Find(spawner => spawner.Object.Name == "Brute")!;
        // The count is also zero before the raider has come. Without this wait the fight below
        // would be over before it began.
        match.Until(() => wave.GetRemainSpawned() > 0 && !match.Me.bLockInput, 5);
        using var player = new FairPlayer();
        // Until returns the seconds it took. With his health refilled at every check the player
        // cannot lose, so only the length of the fight is measured.
        float seconds = match.Until(() =>
        {
            match.Me.InitHealth();
            player.Act();
            return wave.GetRemainSpawned() == 0;
        }, 60);
        Assert.InRange(seconds, 15, 45);
    }

    // The level gives its monsters the player's own net id.
    [Theory, InlineData("Sharpshooter", "Sharpshooter"), InlineData("Crabs", "Crab mine")]
    public void Whoever_is_badly_hurt_by_a_monster_reads_its_name_and_not_his_own(string wave, string name)
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        var spawner = Scene.All<ActorSpawner>().Find(spawner => spawner.Object.Name == wave)!;
        // Sets off the wave by itself, with no need to play up to its place in the level.
        spawner.OnEvent();
        match.Until(() => spawner.spawnedList.Count > 0, 3);
        // A hit dealt before he can be hurt would leave nothing to read.
        match.Until(() => match.Me.CanBeHurt, 10);
        var monster = (GameCharacter)spawner.spawnedList[0];
        // Seven tenths of his full health hurt him badly and still leave him alive.
        monster.DeliverHit(match.Me, new() { attackerTop = monster, fDamageAmount = match.Me.Status!.MaxHealth * .7f });
        match.Frames(2);
        Assert.True(Sight.Reads(": " + name));
    }

    [Fact]
    public void Raiders_throw_fewer_grenades_at_who_begins_again()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        RangeGate.Current!.BeginAt(0);
        match.Play(3);
        var raiders = Scene.All<ActorSpawner>().Find(spawner => spawner.Object.Name == "Raiders")!;
        // The wave is called only after the new beginning, because the grenades are expected to be
        // limited by then.
        raiders.OnEvent();
        match.Play(1.5f);
        var skills = ((GameCharacter)raiders.spawnedList[0]).skillManager;
        Assert.Equal((false, false, true), (skills.GetSkill("EmpGrenade")!.bEnabled, skills.GetSkill("TimeGrenade")!.bEnabled, skills.GetSkill("GasGrenade")!.bEnabled));
    }

    [Fact]
    public void Who_has_turned_away_from_the_fight_is_told_where_it_is()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        RangeGate.Current!.BeginAt(1);
        match.Until(() => Scene.All<ActorSpawner>().Exists(spawner => spawner.Object.Name == "Brute" && spawner.spawnedList.Count > 0), 5);
        match.Play(4);
        Assert.Equal(Advice.None, GameUI.instance!.Advice);
        // The first press turns him away from the fight, the second brings him back. The advice
        // has to come with the one and go with the other.
        match.Hold(Key.Q);
        match.Until(() => GameUI.instance.Advice == Advice.TurnRound, 5);
        match.Until(() => GameUI.instance!.Next == Todo.TurnRound, 1);
        match.Hold(Key.Q);
        match.Until(() => GameUI.instance.Advice == Advice.None, 2);
    }

    [Fact]
    public void Who_has_fallen_to_Anvil_stands_before_him_again()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => !match.Me.bLockInput);
        // Starts the trigger by hand in place of a lost duel.
        ScriptStage.Get<GameTrigger>("Revenge").StartTrigger();
        match.Until(() => match.Me.position.Z > 90 && !CutSceneControl.instance!.IsCutscenePlaying(), 4);
        var anvil = Scene.First<MechCharacter>()!;
        Assert.InRange(anvil.position.Z, 108, 119);
        match.Until(() => anvil.skillManager.IsInSkillState && anvil.bWeakGroup, 15);
        // He has to be on the move when Anvil falls, or the pose checked below would prove
        // nothing.
        match.Hold(Key.A);
        match.Until(match.Me.IsMoving, 2);
        anvil.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = anvil.fHealth_s }, false);
        match.Until(GameUI.IsShowResultWnd, 15);
        Assert.True(match.Me.Animator!.State(0).Is(Animator.Hash("Base Layer.Triumph")), "The victor still runs for cover.");
        Assert.Equal(eResult.Win, match.Mode.GameResult);
        Assert.Empty(match.Problems);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Of_two_deaths_in_one_frame_the_first_decides(bool anvilFirst)
    {
        using var act = new ActRun();
        act.RushTo("Duel");
        act.Match.Until(() => act.Anvil.bWeakGroup);
        var anvil = act.Anvil;
        // No step of the game lies between these hits, so both deaths fall into one frame. With
        // true, Anvil is struck before and after the player; with false, only after him.
        if (anvilFirst) act.Hit(anvil, anvil.fHealth_s);
        act.Me.OnAttacked(anvil, new() { attackerTop = anvil, fDamageAmount = 1e5f }, false);
        act.Hit(anvil, anvil.fHealth_s);

        Assert.Equal(anvilFirst ? eResult.Win : eResult.Lose, act.Result());
        // Comparing with a list of one also rules out that both endings fire, or one of them
        // twice.
        Assert.Equal([anvilFirst ? "Triumph" : "Defeat"], act.Fired.FindAll(name => name is "Triumph" or "Defeat"));
    }

    [Theory, InlineData(1), InlineData(2)]
    public void Steered_by_the_mercenaries_AI_it_comes_to_a_result(int seed)
    {
        using var act = new ActRun(seed);
        foreach (string beat in (string[])["InTheYard", "Duel"])
        {
            act.Match.Until(() => act.Fired.Contains(beat) || act.Me.IsDead(), ActRun.LongestAct);
            // Set anew at each beat, since the scenes between them hand control back to the
            // player.
            if (!act.Me.IsDead()) ScriptStage.Get<CommanderControl>("AutoPlay").SetCommanderControl();
        }
        // Victory and defeat are both accepted; what counts is that the act does not get stuck.
        Assert.NotEqual(eResult.None, act.Result(ActRun.LongestAct));
    }

    // He loses now and then, as a person would.
    [Fact]
    public void A_fair_player_wins_it_with_mouse_and_keys_in_about_six_minutes() => Assert.Contains([1, 2, 3], seed =>
    {
        // Each seed gets a match of its own, and the first one that passes ends the search, so a
        // single win out of three is enough.
        using var act = new ActRun(seed);
        using var player = new FairPlayer();
        float seconds = act.Match.Until(() =>
        {
            player.Act();
            return GameUI.IsShowResultWnd();
        }, ActRun.LongestAct);
        // The time begins after the gate has been touched, since ActRun's constructor plays up to
        // there. A win outside the limits does not count.
        return act.Match.Mode.GameResult == eResult.Win && seconds is > 270 and < 500;
    });
}
