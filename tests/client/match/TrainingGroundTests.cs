using System.Linq;
using Game;

namespace WholeClient.Tests;

public sealed class TrainingGroundTests : PlayerOnServers
{
    static CharacterHuman Player => (CharacterHuman)Registry.MyCharacter!;
    static TrainingMode Training => Util.GetGameMode<TrainingMode>()!;

    void Play(float seconds) => client.Frames((int)(seconds * 50));

    void PlayUntil(Func<bool> condition, float seconds, Action? eachFrame = null)
    {
        for (float played = 0; !condition(); played += .02f)
        {
            Assert.True(played < seconds, $"Waited in vain at {Player.position}. {string.Join("; ", client.Problems)}");
            eachFrame?.Invoke();
            client.Frames();
        }
    }

    void Strike(Key key)
    {
        Input.FeedKey(key, true);
        client.Frames(3);
        Input.FeedKey(key, false);
        client.Frames();
    }

    void GoTraining()
    {
        LobbyUI.instance!.StartTraining();
        client.Until(() => Registry.MyCharacter is CharacterHuman { bFirstMoveArrived: true, bLockInput: false } && !LoadingUI.IsShow());
    }

    void SeatMercenary(int seat, string code)
    {
        servers.Players.Give(Me.USN, code, 1);
        servers.Players.Give(Me.USN, "AR00511", 1);
        Assert.True(Ask(done => Data.GetCharacterInfo(done)) && Ask(done => Data.GetWeaponInfo(done)));
        var gun = Me.WeaponInvenData.MaxBy(weapon => weapon.isn)!;
        long mercenary = Registry.GetAllLobbyPlayers().First(soldier => soldier.Value.GetCharacterItemCode() == code).Key;
        Assert.True(Ask(done => Data.SaveEquipInfo(Me.USN, seat, gun.itemcode, gun.isn, "", 0, mercenary, 'Y', done)));
    }

    [Fact]
    public void A_recruit_takes_his_squad_through_the_act_and_finds_it_whole_on_his_second_visit()
    {
        Visit();
        ClearTable();
        SeatMercenary(1, "CY00031");
        SeatMercenary(2, "CY00033");
        Assert.True(Ask(done => Data.GetGuestUser(done)) && Ask(done => Data.FriendList(FriendTab.LikeFriend, done)));
        var friend = Me.friendData[FriendTab.LikeFriend][0];
        Assert.True(Ask(done => Data.__GetEmployFriendInfo(friend.usn, friend.nick, done)));
        GoTraining();
        var squad = CutSceneControl.Mercenaries().ToList();
        Assert.Equal(3, squad.Count);

        for (int link = 0; link < 3; link++)
        {
            Strike(Key.D);
            Play(3);
        }
        using (var player = new FairPlayer())
        {
            PlayUntil(() => Scene.First<MechCharacter>() != null, 400, () => Spare(player));
            Assert.All(squad.FindAll(mate => !mate.IsDead()), mate => Assert.InRange(mate.position.Z, 90, 110));
            PlayUntil(GameUI.IsShowResultWnd, 300, () => Spare(player));
        }
        Assert.Equal(eResult.Win, Training.GameResult);
        Assert.Contains(squad, mate => mate.kill > 0);

        Press("Result/Leave");
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Lobby();
        ClearTable();
        GoTraining();
        Assert.True(Scene.Find("Bolt") != null && Scene.Find("Rain") == null && Scene.Find("Sentry") != null);
        Assert.True(Sight.Find("Training/Button").Count == 1 && !GameUI.instance!.bDisablePause);
        PlayUntil(() => Scene.First<SimpleActorSpawner>()!.GetRemainSpawned() > 0, 3);
        Assert.Empty(client.Problems);
    }

    // The outcome is not left to chance.
    static void Spare(FairPlayer player)
    {
        Player.InitHealth();
        player.Act();
    }

    [Fact]
    public void A_run_on_the_range_is_timed_without_its_pause_can_be_repeated_and_costs_no_item()
    {
        Visit();
        ClearTable();
        string Owned() => string.Join(", ", Me.ItemInvenData.Select(item => $"{item.itemCode} {item.use_cnt}"));
        string before = Owned();
        GoTraining();
        GameUI.instance!.StartTrainingMode();
        PlayUntil(() => Training.GetRoundProgressTime() > 1, 5);

        Strike(Key.Escape);
        float time = Training.GetRoundProgressTime();
        Play(2);
        Assert.Equal(time, Training.GetRoundProgressTime());
        Strike(Key.Escape);

        using (var player = new FairPlayer()) PlayUntil(() => !Training.IsTimeStart, 200, player.Act);
        Read("20");
        Press("POP_TwoButton/Right");
        PlayUntil(() => Training.IsTimeStart, 4);
        Assert.Equal(0, Training.GetKillCount());

        Strike(Key.Escape);
        Press("Pause/Leave");
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Assert.True(Ask(done => Data.GetInvenInfo(done)));
        Assert.Equal(before, Owned());
        Assert.Empty(client.Problems);
    }
}
