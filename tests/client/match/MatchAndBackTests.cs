/*
 * Starts matches against bots from the lobby, leaves them again, and checks that neither a match
 * nor a failed start leaves traces behind. Launch asks for the match, Play waits until the soldier
 * can be controlled, and Quit returns to the lobby and checks the state that all matches share.
 * That state is static, such as the registry, the clock and the input, so a second match in the
 * same test shows what the first has left.
 */
using Game;

namespace WholeClient.Tests;

/// From the lobby into a match against bots, and back.
public sealed class MatchAndBackTests : PlayerOnServers
{
    const int Warehouse = 3012;

    static GameCharacter Soldier => Registry.MyCharacter!;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each one begins in a cleared lobby.
    /// </summary>
    public MatchAndBackTests()
    {
        Visit();
        ClearTable();
    }

    void Launch()
    {
        Registry.SetGameMode((int)eGameMode.AI_Team_DeathMatch_Mode);
        ((LobbyScene)Core.ScenePresenter!).StartSingleGame(Warehouse, teams: true, PVPBotDeathMatchTab.eDifficulty.VeryEasy);
    }

    void Play()
    {
        Launch();
        // The start of play is not enough: input must be unlocked and the soldier on his way to
        // cover before a test may act.
        client.Until(() => Registry.IsMultiGamePlayStart && !Soldier.bLockInput && Soldier.eMovingState == EMovingState.CoverMove);
    }

    /// <summary>
    /// Besides the arrival in the lobby, it demands normal time, no running play, a free mouse and
    /// no actors left, hidden ones included.
    /// </summary>
    void Quit()
    {
        GameUI.instance!.OpenPauseState();
        client.Frames();
        GameUI.instance.ExitBtnClick_UserQuit(false);
        client.Until(() => Core.ScenePresenter is LobbyScene);
        Lobby();
        Assert.Equal((1, true, false), (Clock.Scale, Core.Process.PlayRunning, Input.MouseCaptured));
        Assert.Empty(Scene.All<GameActor>(hidden: true));
    }

    [Fact]
    public void A_match_left_while_firing_or_dead_leaves_nothing_to_the_next()
    {
        Play();
        Input.FeedKey(Key.MouseLeft, true);
        Assert.Equal(Detail.Close, Soldier.currentWeapon!.Object.Get<Model>()!.Finest);       // from the first moment on
        client.Until(() => Soldier.currentWeapon!.iRemainAmmun < Soldier.currentWeapon.iAmmunRound);
        Quit();
        // Released only after the match has been left, so that he really leaves it while firing.
        // The next match must then begin with a full magazine and not lose a round.
        Input.FeedKey(Key.MouseLeft, false);

        Play();
        client.Frames(25);
        Assert.Equal(Soldier.currentWeapon!.iAmmunRound, Soldier.currentWeapon.iRemainAmmun);
        Soldier._ProcessDead(null);
        client.Frames(25);
        Assert.NotNull(GreyView());
        Quit();

        Play();
        Assert.Null(GreyView());
        Assert.Empty(client.Problems);

        static GreyView? GreyView() => Scene.All<GreyView>().Find(view => view.IsOn);
    }

    /// <summary>
    /// Plays once without parts and once with levels 1 to 5, and compares the differences, so the
    /// base figures of the gun don't matter.
    /// </summary>
    [Fact]
    public void The_parts_of_my_weapons_change_their_figures_in_the_match()
    {
        var plain = Figures(new());
        var fitted = Figures(new() { a_level = 1, b_level = 2, c_level = 3, d_level = 4, e_level = 5 });
        Assert.Equal((plain.Critical + 4, plain.Piercing + 15), (fitted.Critical, fitted.Piercing));
        Assert.Equal(plain.DamageAdd + .8f, fitted.DamageAdd, .001f);
        Assert.Equal(plain.FinalDamageRatio + .016f, fitted.FinalDamageRatio, .001f);
        Assert.Equal(plain.MagazineAdd + 3, fitted.MagazineAdd);

        Status Figures(PartForm parts)
        {
            var owned = Registry.User.WeaponInvenData;
            // Replaces each weapon by a copy with other parts. This has to be done before Play,
            // because the figures are read from the match.
            for (int i = 0; i < owned.Count; i++) owned[i] = owned[i] with { part = parts };
            Play();
            var gun = Soldier.currentWeapon!;
            var stats = (WeaponStatus)gun.Status!;
            // The gun holds whole rounds while the product may have a fraction, hence the
            // tolerance of about one half: 33 rounds at a rate of 1.05 make 34.65, and 35 loaded
            // would pass.
            Assert.Equal((stats.AmmoInMagazine + stats.MagazineAdd) * gun.GetAmmoIncreaseRate(), gun.iRemainAmmun, .51f);
            Quit();
            return stats;
        }
    }

    /// <summary>
    /// Damages one entry at a time and mends it before the next, so each failure has one cause. The
    /// match at the end proves that the client has recovered.
    /// </summary>
    [Fact]
    public void A_missing_level_record_or_template_ends_in_the_lobby_with_a_message()
    {
        var map = GameFactory.Find<ovBattleInfo>(Warehouse)!;
        var soldier = Util.ItemCodeToFactoryItem<ovCharacterInfo>(Registry.GetLobbyPlayer(UserSlotType.Master)!.GetCharacterItemCode())!;
        Fails(map.strSceneName, name => map.strSceneName = name, "Nowhere");
        Fails(map.objGameInfoPrefab, template => map.objGameInfoPrefab = template, null);
        Fails(soldier.objPrefabName, name => soldier.objPrefabName = name, "Nobody");
        Play();

        void Fails<T>(T sound, Action<T> set, T damaged)
        {
            set(damaged);
            // The lobby he started from is a LobbyScene too, so the return is recognised by its
            // being another object.
            var before = Core.ScenePresenter;
            Launch();
            client.Until(() => Sight.Reads("The match couldn't be loaded."));
            set(sound);
            client.Until(() => Core.ScenePresenter is LobbyScene scene && !ReferenceEquals(scene, before));
            Lobby();
            Assert.True(Sight.Reads("The match couldn't be loaded.") && !LoadingUI.IsShow() && Clock.Scale == 1);
            Core.Presenter.Get<UI_BeforeLoadBundle>()!.CloseAllPopups();
            ClearTable();
        }
    }

    /// <summary>
    /// With jewels he rises and pays the price; without any he stays down and the purse stays at 0.
    /// </summary>
    [Theory, InlineData(100, true), InlineData(0, false)]
    public void A_life_that_he_can_pay_for_gets_him_up_where_he_lies(int jewels, bool rises)
    {
        Have(jewels: jewels);
        Play();
        Soldier._ProcessDead(null);
        GameUI.instance!.OnClick_Resurrect();
        Assert.True(Ask(done => Calls.GetGameServerIPInfo(done)));      // calls are answered in their order
        long shown = Me.JEWEL;
        Assert.Equal(rises, !Soldier.IsDead());
        Reload();
        // After the reload the purse is the server's figure, and it must equal what the client
        // showed before.
        Assert.Equal((rises ? jewels - Util.GetResurrectPrice() : 0, Me.JEWEL), (Me.JEWEL, shown));
    }
}
