/*
 * Plays the tutorial on a running client by feeding it keys and mouse moves, and checks which line
 * of speech comes next and where it all ends. A test waits for a line, does what it asks and waits
 * for the following one, so the calls must keep the tutorial's own order. Hits on targets are
 * dealt directly instead of by aiming. Two tests begin with ArriveAsNewPlayer, the third enters
 * the scene by command.
 */
using Game;

namespace WholeClient.Tests;

public sealed class TutorialTests : PlayerOnServers
{
    /// <summary>
    /// Spoken in the order written here, which is not that of the numbers: 40 comes between 33 and
    /// 34, and 39 between 34 and 35.
    /// </summary>
    const int Look = 30, Run = 31, Shoot = 32, Refill = 33, TurnRound = 40, ChangeWeapon = 34, Snipe = 39, Throw = 35, Heal = 36, UseSkill = 37, Done = 38;     // dialogs

    static CharacterHuman Soldier => (CharacterHuman)Registry.MyCharacter!;

    /// <summary>
    /// One more frame runs after the release, so that the client sees the key up before the next
    /// press.
    /// </summary>
    void Press(Key key, int frames = 3)
    {
        Input.FeedKey(key, true);
        client.Frames(frames);
        Input.FeedKey(key, false);
        client.Frames();
    }

    void Hit(GameActor target, float damage)
    {
        target.OnAttacked(Soldier, new() { attackerTop = Soldier, fDamageAmount = damage }, false);
        client.Frames();
    }

    static bool IsSaying(int dialog) =>
        Scene.First<DialogControl>() is DialogControl { dialogList: ovDialogList lines } && lines.iFactoryIndex == dialog;

    void AwaitLine(int dialog) => client.Until(() => IsSaying(dialog));

    void ArriveAsNewPlayer()
    {
        StartUp();
        TutorialScene.FollowsLogIn = TutorialScene.Visitors.NewPlayers;
        PlayAsGuest("Abc");
        Press("POP_GraphicSetting/No");
        // The checks sit inside the condition, so they are made each time it is asked and not only
        // at the end.
        client.Until(() =>
        {
            Assert.Empty(Sight.Find("Training/Clock"));        // not for a moment: runs against the clock come later,
            Assert.Empty(Sight.Find("Functional/Start"));      // and so does the call to fight
            if (LoadingUI.IsShow()) Assert.True(LoadingUI.loadingUI!.uiImage.SpriteName != "" && LoadingUI.loadingUI.uiTip.Text != "", "nothing to see");
            return IsSaying(Look);
        });
        // The first line alone is not enough: tests feed input only once he has arrived, his lock
        // is off and the mouse is captured.
        client.Until(() => Soldier.bFirstMoveArrived && !Soldier.bLockInput && Input.MouseCaptured);
    }

    [Fact]
    public void When_the_grenade_cannot_be_saved_the_tutorial_leads_to_the_lobby()
    {
        Visit();
        ClearTable();
        // Whatever reads or writes skills by that name now fails, while the other tables still
        // answer.
        Change("alter table skills rename to lost");
        Core.PushCommand(new TransitionSceneCommand(nameof(SceneManager.Scene.Tutorial)));
        client.Until(() => Core.ScenePresenter is TutorialScene);
        client.Until(() => Core.ScenePresenter is not TutorialScene && Core.ScenePresenter != null);
        Assert.IsType<LobbyScene>(Core.ScenePresenter);
    }

    [Fact]
    public void A_new_player_learns_each_move_by_making_it_and_comes_to_the_lobby()
    {
        ArriveAsNewPlayer();
        for (int i = 0; i < 10; i++, client.Frames()) Input.FeedMouse(new(i < 5 ? 30 : -30, 0));        // a glance is enough
        AwaitLine(Run);
        Press(Key.A);
        AwaitLine(Shoot);
        client.Until(() => Scene.First<SimpleActorSpawner>() is SimpleActorSpawner range && range.GetRemainSpawned() > 0);
        Hit(Scene.First<SimpleActorSpawner>()!.spawnedList[0], 1000);
        var boards = Scene.First<ActorSpawner>()!.spawnedList;
        // Three boards stand there but only two are asked for, so the loop below leaves one up.
        Assert.Equal((3, 2), (boards.Count, LevelCount.Current!.Left));
        for (int board = 0; board < 2; board++) Hit(boards[board], 5);       // the large ones fall at a touch
        AwaitLine(Refill);          // though his magazine was full
        Press(Key.R);
        AwaitLine(TurnRound);
        // The first turn puts the targets behind him and must not count; the second, back to them,
        // ends the lesson.
        Press(Key.Q);
        client.Until(() => !Soldier.bFastBackRotation);
        client.Frames(30);
        Assert.True(IsSaying(TurnRound), "the targets are behind him");
        Press(Key.Q);
        AwaitLine(ChangeWeapon);
        Press(Key.C);
        AwaitLine(Snipe);
        client.Until(() => Soldier.eActionState == EActionState.Idle);
        Input.FeedKey(Key.MouseLeft, true);
        client.Until(() => GameUI.instance!.Next == Todo.LetGoNow);
        Input.FeedKey(Key.MouseLeft, false);
        client.Until(() => !GameUI.instance!.LooksThroughScope);
        client.Frames(30);
        Assert.True(IsSaying(Snipe), "he has hit nothing yet");
        client.Until(() => Scene.First<SimpleActorSpawner>()!.GetRemainSpawned() > 0);
        Hit(Scene.First<SimpleActorSpawner>()!.spawnedList[0], 1000);
        AwaitLine(Throw);
        client.Frames(100);
        Press(Key.Digit1);
        client.Frames(30);
        Press(Key.MouseLeft);
        AwaitLine(Heal);
        // He must be hurt first, or full health after the box would prove nothing.
        client.Until(() => Soldier.fHealth_s < Soldier.CurrentStatus!.MaxHealth);
        client.Frames(100);
        Assert.True(IsSaying(Heal), "the box must not come to him");
        Press(Key.D);
        AwaitLine(UseSkill);
        Assert.Equal(Soldier.CurrentStatus!.MaxHealth, Soldier.fHealth_s);
        Assert.Contains(GameUI.GunSkillOf(Soldier)!.strDescription, Sight.Find("Operator/Box/Words")[0].Get<Label>()!.Text);
        client.Until(() => !Soldier.IsMoving());
        Press(Key.Digit3);
        AwaitLine(Done);
        Lobby();
        Assert.False(Util.IsBeforeFirstMatch());
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void Escape_leaves_the_tutorial_for_good()
    {
        ArriveAsNewPlayer();
        Press(Key.Escape);
        Lobby();
        // The same setting as at the first start, so only what his account has kept can spare him
        // the tutorial.
        StartUp();
        TutorialScene.FollowsLogIn = TutorialScene.Visitors.NewPlayers;
        Press("Known/Start");
        Lobby();
    }
}
