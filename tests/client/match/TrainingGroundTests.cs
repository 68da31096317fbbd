/*
 * Plays the training ground as a player would: the timed run on the range, and the act beyond the
 * gate with its waves up to Anvil. GoTraining leads from the lobby to the moment when the soldier
 * obeys; from then on Play and PlayUntil move the game in frames, Strike presses keys, and
 * FairPlayer fights where a whole battle is needed. Time here is counted in played frames and not
 * by the clock, so the limits in seconds don't depend on the speed of the machine.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

public sealed class TrainingGroundTests : PlayerOnServers
{
    static CharacterHuman Player => (CharacterHuman)Registry.MyCharacter!;
    static TrainingMode Training => Util.GetGameMode<TrainingMode>()!;

    /// <summary>
    /// Fifty frames make a second, so Play(.5f) runs 25. A fraction of a frame is dropped.
    /// </summary>
    void Play(float seconds) => client.Frames((int)(seconds * 50));

    /// <summary>
    /// Looks at the condition before the first frame, then runs one frame per pass and counts .02
    /// seconds for it. The message for a failure is put together on each pass, so the player's
    /// character must exist all the while.
    /// </summary>
    void PlayUntil(Func<bool> condition, float seconds, Action? eachFrame = null)
    {
        for (float played = 0; !condition(); played += .02f)
        {
            Assert.True(played < seconds, $"Waited in vain at {Player.position}. {string.Join("; ", client.Problems)}");
            eachFrame?.Invoke();
            client.Frames();
        }
    }

    /// <summary>
    /// Holds the key for three frames and runs one more after the release, so that the game sees
    /// both the press and its end.
    /// </summary>
    void Strike(Key key)
    {
        Input.FeedKey(key, true);
        client.Frames(3);
        Input.FeedKey(key, false);
        client.Frames();
    }

    /// <summary>
    /// Chooses a way in the window that asks for it, after checking the text there, which changes
    /// with the progress in the act. Returns when the soldier has made his first move, input is
    /// free and the loading screen has gone.
    /// </summary>
    void GoTraining(string way = "Range", string reads = "Depot 7")
    {
        LobbyUI.instance!.AskForTheWay();
        client.Until(() => Sight.Find("WaysIn/Act").Count > 0);
        Read(reads);
        Press("WaysIn/" + way);
        client.Until(() =>
        {
            // Checked at each look while waiting, so even a short dark moment without a loading
            // screen is caught.
            Assert.False(way == "Range" && IsBlack && Scene.First<LoadingUI>() == null, "The range begins in the dark.");
            return Registry.MyCharacter is CharacterHuman { bFirstMoveArrived: true, bLockInput: false } && !LoadingUI.IsShow();
        });
    }

    /// <summary>
    /// False as well when there is no cut-scene control or no picture on it.
    /// </summary>
    static bool IsBlack => CutSceneControl.instance is var director && director != null && director.Object.Get<ScreenPicture>() is var fade && fade != null && fade.Color.A > 0;

    /// <summary>
    /// Three moves to the right, each with three seconds to arrive before the next key.
    /// </summary>
    void WalkToTheGate()
    {
        for (int link = 0; link < 3; link++)
        {
            Strike(Key.D);
            Play(3);
        }
    }

    /// <summary>
    /// Prepares a seat in the squad on the server and then in the client. The order matters: the
    /// gifts and the unlock come first, then the client loads characters and weapons, and only then
    /// can their numbers be saved as equipment and read back.
    /// </summary>
    void SeatMercenary(int seat, string code)
    {
        servers.Players.Give(Me.USN, code, 1);
        servers.Players.Give(Me.USN, "AR00511", 1);
        Change($"update accounts set UnlockIndex = 49 where usn = {Me.USN}");       // else the server keeps that rifle locked
        Assert.True(Ask(done => Data.GetCharacterInfo(done)) && Ask(done => Data.GetWeaponInfo(done)));
        // Takes the weapon with the highest number as the one just given, since the second call
        // finds the first mercenary's rifle of the same kind in the list.
        var gun = Me.WeaponInvenData.MaxBy(weapon => weapon.isn);
        long mercenary = Registry.GetAllLobbyPlayers().First(soldier => soldier.Value.GetCharacterItemCode() == code).Key;
        Assert.True(Ask(done => Data.SaveEquipInfo(Me.USN, seat, gun.itemcode, gun.isn, "", 0, mercenary, 'Y', done)));
        Assert.True(Ask(done => Calls.GetEquipInfo(Me.USN, done)));
    }

    /// <summary>
    /// The longest way through: two mercenaries and a hired friend go with him through the whole
    /// act, and the second visit must find the range intact with no act running.
    /// </summary>
    [Fact]
    public void A_recruit_takes_his_squad_through_the_act_and_finds_it_whole_on_his_second_visit()
    {
        Visit();
        ClearTable();
        SeatMercenary(1, "CY00031");
        SeatMercenary(2, "CY00033");
        Assert.True(Ask(done => Data.GetHireList(done)));
        var friend = Registry.hireList[0];
        Assert.True(Ask(done => Data.__GetEmployFriendInfo(friend.usn, friend.nick, done)));
        GoTraining();
        var squad = CutSceneControl.Mercenaries().ToList();
        Assert.Equal([UserSlotType.Mercenary1, UserSlotType.Mercenary2, UserSlotType.Friend], squad.ConvertAll(mate => mate.userSlotType));

        WalkToTheGate();
        // Waits until all three are through the gate, and checks in each frame that none of them
        // walks through its piers.
        PlayUntil(() => squad.TrueForAll(mate => mate.position.Z > 9), 30, () => squad.ForEach(KeepsOffThePiers));
        using (var player = new FairPlayer())
        {
            PlayUntil(() => Scene.First<MechCharacter>() != null, 400, () => Spare(player));
            Assert.NotNull(LevelTask.Current);
            // Those still alive must have come along to where the last fight begins.
            Assert.All(squad.FindAll(mate => !mate.IsDead()), mate => Assert.InRange(mate.position.Z, 90, 110));
            PlayUntil(() => GameUI.instance!.bDisablePause, 300, () => Spare(player));
        }
        int kills = Player.kill = 99;       // more than any of those who are seated under his name
        PlayUntil(GameUI.IsShowResultWnd, 15);
        Assert.Equal(eResult.Win, Training.GameResult);
        Assert.Contains(squad, mate => mate.kill > 0);
        Assert.Equal(kills, Player.kill);
        Read("Moss");

        // The result page takes no input for a while, so the press comes half a second after that.
        Play(UIWnd_ResultWnd.INPUT_DELAY_TIME + .5f);
        Press("Result/Leave");
        client.Until(() => Sight.Find("Alone/Training").Count > 0 && !LoadingUI.IsShow());
        GoTraining();
        Assert.True(Scene.Find("Bolt") != null && Scene.Find("Storm") == null && Scene.Find("Sentry") != null && LevelTask.Current == null);
        Assert.True(Sight.Find("Training/Button").Count == 1 && !GameUI.instance!.bDisablePause);
        PlayUntil(() => Scene.First<SimpleActorSpawner>()!.GetRemainSpawned() > 0, 3);
        Assert.Empty(client.Problems);
    }

    /// <summary>
    /// Applies within .6 of the gate at Z 6, where the middle of the body may be at most 2.75 from
    /// the centre line. At Z 6.3 an X of 2.8 fails; at Z 7 nothing is checked.
    /// </summary>
    static void KeepsOffThePiers(CharacterHuman soldier)
    {
        const float Gate = 6, Depth = .6f, HalfWidth = 3, Body = .25f;
        if (MathF.Abs(soldier.position.Z - Gate) < Depth) Assert.InRange(MathF.Abs(soldier.position.X), 0, HalfWidth - Body);
    }

    /// <summary>
    /// Ends the act by hand after the brute's wave has been triggered, and expects "Again" to lead
    /// straight back to that wave.
    /// </summary>
    [Fact]
    public void A_lost_act_goes_on_from_the_wave_that_he_had_reached_without_a_way_through_the_lobby()
    {
        Visit();
        ClearTable();
        GoTraining();
        GameUI.instance!.OnClick_Gate();
        PlayUntil(() => LevelTask.Current != null, 15);
        // Kept so that the task of the new try can be told from this one.
        var lost = LevelTask.Current;
        Scene.All<GameTrigger>(true).Find(trigger => trigger.Object.Name == "BruteComes")!.StartTrigger();
        Play(1);
        Training.GameEnd(eResult.Lose, true, false, false);
        InGameScene.Current!.ShowLocalResult(afterFinishShot: false);
        GameUI.instance.ShowResultPage(true, true);
        Play(UIWnd_ResultWnd.INPUT_DELAY_TIME + .5f);
        Press("Ways/Again");
        client.Until(() =>
        {
            bool isThere = LevelTask.Current != null && LevelTask.Current != lost;
            // Asked at each look: until the new act is there, the range's own call to fight must
            // not be seen behind the loading screen's end.
            Assert.True(isThere || LoadingUI.IsShow() || GameUI.instance == null || !Sight.Reads("FIGHT!"), "The range shows first.");
            return isThere;
        });
        Assert.False(GameUI.IsShowResultWnd());
        PlayUntil(() => Scene.All<ActorSpawner>().Exists(wave => wave.Object.Name == "Brute" && wave.spawnedList.Count > 0), 5);
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void What_Anvil_has_lost_in_one_try_he_lacks_in_the_next()
    {
        Visit();
        ClearTable();
        GoTraining();
        RangeGate.Current!.BeginAt(4);
        // Waits for the state in which his health is to be set, not just for his appearance.
        PlayUntil(() => Scene.First<MechCharacter>() is var anvil && anvil != null && anvil.bWeakGroup, 10);
        Play(1);
        var first = Scene.First<MechCharacter>()!;
        first.SetCurrentHealth(12000);
        Play(.1f);
        // Far more damage than the player can bear, credited to Anvil, so the try is lost with
        // Anvil at 12000.
        Player.OnAttacked(first, new() { attackerTop = first, fDamageAmount = 1e5f }, false);
        PlayUntil(GameUI.IsShowResultWnd, 15);
        Play(UIWnd_ResultWnd.INPUT_DELAY_TIME + .5f);
        Read("Anvil has 50% of his health left.");
        Press("Ways/Again");
        // The new Anvil must be another object, and must start with no more health than the first
        // one had left.
        client.Until(() => Scene.First<MechCharacter>() is var anvil && anvil != null && anvil != first && anvil.fHealth_s <= 12000);
        Assert.Empty(client.Problems);
    }

    /// <summary>
    /// Goes straight into the act, leaves it through the pause menu instead of losing, and expects
    /// the window to offer the brute as the place to go on.
    /// </summary>
    [Fact]
    public void Who_arrives_is_asked_where_he_wants_to_go_and_may_go_on_with_the_act_after_a_visit_to_the_lobby()
    {
        Visit();
        ClearTable();
        GoTraining("Act", "Fight what sleeps in the hangar");
        PlayUntil(() => LevelTask.Current != null, 5);
        PlayUntil(() => Player.position.Z > 9 && !Player.bLockInput && !CutSceneControl.instance!.IsCutscenePlaying(), 20);
        Scene.All<GameTrigger>(true).Find(trigger => trigger.Object.Name == "BruteComes")!.StartTrigger();
        Play(1);
        Strike(Key.Escape);
        Press("Pause/Leave");
        client.Until(() => Sight.Find("Alone/Training").Count > 0 && !LoadingUI.IsShow());
        GoTraining("Act", "Go on at the brute");
        PlayUntil(() => Scene.All<ActorSpawner>().Exists(wave => wave.Object.Name == "Brute" && wave.spawnedList.Count > 0), 8);
        Assert.Empty(client.Problems);
    }

    /// <summary>
    /// Loads the inventory from the server first, so two calls compare what is really owned.
    /// Entries with the same code and count appear once.
    /// </summary>
    string Owned()
    {
        Assert.True(Ask(done => Data.GetInvenInfo(done)));
        return string.Join(", ", Me.ItemInvenData.Select(item => $"{item.itemCode} {item.use_cnt}").Distinct());
    }

    // The outcome is not left to chance, and the long fights are cut short.
    static void Spare(FairPlayer player)
    {
        Player.InitHealth();
        // Works on a copy, because an enemy may leave the list when he falls. A weakened mech
        // loses 20 a frame, which is 1000 a second, but the drain ends at 500, so the last blow is
        // left to the fight.
        foreach (var enemy in Player.teamInfo!.enemies.ToArray())
            if (enemy is MechCharacter { bWeakGroup: true, fHealth_s: > 500 }) enemy.ModifyHealth(-20);
        player.Act();
    }

    /// <summary>
    /// Uses a grenade, pauses the run, finishes it, repeats it and leaves. The inventory must be
    /// the same at the end although the grenade's count went down on the range.
    /// </summary>
    [Fact]
    public void A_run_on_the_range_is_timed_without_its_pause_can_be_repeated_and_costs_no_item()
    {
        Visit();
        ClearTable();
        string before = Owned();
        GoTraining();
        Play(1.5f);     // until he is down in his cover
        var grenade = Player.skillManager.skills[0];
        int uses = grenade.UsableCount;
        Strike(Key.Digit1);
        Play(.5f);
        Strike(Key.MouseLeft);
        // Waits for the end of the throw as well as for the count, so that the run doesn't start
        // in the middle of it.
        PlayUntil(() => grenade.UsableCount == uses - 1 && !Player.skillManager.IsInSkillState, 5);

        GameUI.instance!.StartTrainingMode();
        PlayUntil(() => Training.GetRoundProgressTime() > 1, 5);

        Strike(Key.Escape);
        float time = Training.GetRoundProgressTime();
        Play(2);
        // Two seconds played during the pause must add nothing, not even a frame, to the time of
        // the run.
        Assert.Equal(time, Training.GetRoundProgressTime());
        Strike(Key.Escape);

        // The same keys that lead to the gate before the act must keep him inside during a timed
        // run.
        WalkToTheGate();
        Assert.True(Training.IsTimeStart && LevelTask.Current == null, "The run has led him out of the gate.");

        using (var player = new FairPlayer()) PlayUntil(() => !Training.IsTimeStart, 200, player.Act);
        Read("20");
        Press("POP_TwoButton/Right");
        PlayUntil(() => Training.IsTimeStart, 4);
        // The repeated run starts counting from nothing.
        Assert.Equal(0, Training.GetKillCount());

        Strike(Key.Escape);
        Press("Pause/Leave");
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Lobby();
        AwaitAnswers();     // the lobby empties the inventory and asks for it anew
        Assert.Equal(before, Owned());
        Assert.Empty(client.Problems);
    }
}
