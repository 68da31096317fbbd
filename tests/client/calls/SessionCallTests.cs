/*
 * Follows one new player through a whole session in the order a client would take it. He logs in,
 * takes a nickname, asks for a match number, fights, saves his score, claims the reward and
 * returns to the lobby. The later steps depend on the earlier ones: the reward needs the number
 * from GetGameID, and the lobby is compared with the reward. In the end the client must have noted
 * no problems.
 */
using Game;

namespace WholeClient.Tests;

/// What a client asks from its log-in to its second visit of the lobby.
public sealed class SessionCallTests : ClientOnServers
{
    const int FreeForAll = 6003;

    [Fact]
    public void A_player_logs_in_fights_and_comes_back()
    {
        // These tables have to be registered before the log-in, whose answers fill the lists
        // checked right after it.
        foreach (string table in (string[])["WeaponInfo", "GunRecordInfo", "ShopInfo"])
            Core.Presenter.Get<GameFactory>()!.Register(Assets.Get<ovFactoryBase>("Factories/" + table)!);
        Assert.Equal((eLoginState.LoginComplete, true), LogIn());
        Assert.NotEmpty(Data.storeInfo);
        Assert.NotEmpty(Data.promotionlist);
        Assert.Equal((0, 0), (Me.gunRecordInfo.Count, Me.gunMissionData.Count));        // no server keeps these

        Assert.True(Ask((QZManager.OnWebNetworkComplete done) => Data.ResultNickName("Juno9", (ok, code, _) => done(ok && code == 1))));
        Assert.True(Ask(done => Data.Read_Hot_Time(done)));
        Assert.True(Ask(done => Data.Check_AcceptFriend(done)));
        Assert.NotNull(QZManager.GetBuffInfo());
        Data.GetShowPromotionPopup(5);

        Assert.True(Ask(done => Calls.GetGameID(Me.USN, FreeForAll, done)));
        // Loading the player's data in the middle of a match must not use up its number; the claim
        // below still succeeds.
        Reload();
        Pass(TimeSpan.FromMinutes(5));

        Registry.SetGameMode(FreeForAll - GLOBAL.INGAME.PVP_GAMETYPE);
        // Stands in for what the battle scene would have set up: a player holding his weapons and
        // a score report begun for them.
        Registry.MyPlayer = new(new()) { EquippedWeapon = [.. Me.WeaponInvenData] };
        Registry.gunScoreReport.Init(Registry.MyPlayer);
        Data.InGameRewardData = new();
        Seen(MatchOutcome.Won, 9, 3);
        Assert.True(Ask(done =>
            Data.SaveGamePlay(new() { usn = Me.USN, game_type_index = FreeForAll, clear_rate = 1, kills = 9, death = 3 }, done)));
        Assert.True(Ask(done => Data.RequestGameResult(Me.USN, Data.GamePlayID!.gameplay_id, FreeForAll,
            Me.lSelectedCharacterISN, 0, 0, false, 1, 1, 7, "", "", "", "", 0, 50, 9, 0, done)));
        Assert.True(Data.InGameRewardData.exp > 0);
        Data.Get_UserInfo();
        Data.Get_UserPvpInfo();
        Data.RecodePromotionID(true);
        Assert.Equal(1, Data.promotionID);

        var (weapons, items) = (Me.WeaponInvenData.Count, Me.ItemInvenData.Count);
        Assert.True(Ask(done => Data.RefreshLobbyData(done)));
        // A new account begins with no experience, so the total equals what this one match paid.
        Assert.Equal((weapons, "Juno9", Data.InGameRewardData.exp), (Me.WeaponInvenData.Count, Me.NickName, Me.UserEXP));
        // A match may bring items, so their number may grow but not shrink.
        Assert.True(Me.ItemInvenData.Count >= items);
        Assert.Equal(1, PopPvPUserInfo.PvP_MyInfo.data[FreeForAll][0]);
        Assert.Empty(client.Problems);
    }
}
