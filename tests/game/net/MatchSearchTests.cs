/*
 * Follows a player from the search for a match to the battle, and back to the lobby when the game
 * server fails. The constructor registers two small maps, logs in and chooses a team mode. Find
 * plays the lobby server's answer, after which the client dials the game server, and Enter plays
 * that server's welcome. Tests then let the start notice, message 11, come in time, late, twice or
 * not at all. The last ones cover the equipment sent in both directions and matches against bots.
 */
using System.Linq;
using static Game.Tests.ScriptedLine;

namespace Game.Tests;

public sealed class MatchSearchTests : LobbyTest
{
    public MatchSearchTests()
    {
        var maps = DataAsset.Create<ovBattleInfoFactory>();
        foreach (int key in (int[])[3002, 3012])
        {
            var map = DataAsset.Create<ovBattleInfo>();
            (map.iFactoryIndex, map.strSceneName) = (key, "Map" + key);
            maps.listItems.Add(map);
        }
        Core.Presenter.Get<GameFactory>()!.Register(maps);
        // The names must match strSceneName above, or the chosen map would have no level to load.
        client.With("Map3002.xml", "<Object/>").With("Map3012.xml", "<Object/>");
        LogIn();
        Mode(eGameMode.Normal_Team_DeathMatch_Mode, ePlayType.Team);
    }

    /// <summary>
    /// Replaces the current mode. Its ten users show up again in the search request and in the
    /// number of players of a match against bots.
    /// </summary>
    void Mode(eGameMode number, ePlayType play)
    {
        var mode = registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        (mode.iFactoryIndex, mode.maxUser, mode.matchType, mode.playType, mode.modeType) =
            ((int)number, 10, eMatchType.NormalMatch, play, eModeType.DeathMatch);
    }

    void Find(int map = 3012) =>
        Tell(40005, (byte)0, (ushort)map, 8u, 9u, (byte)10, (byte)0, (byte)0, (byte)5, (ushort)4000, (ushort)300, 555u);
    /// <summary>
    /// Also begins with 0 for success. 555 becomes the own NetID, and 20 the average level until a
    /// notice brings another.
    /// </summary>
    void Enter() => Tell(2, (byte)0, 555u, (ushort)1, (byte)1, (byte)6, 20u, (ushort)3);

    string Level => registry.BattleRoom.OVBattleInfo!.strSceneName;

    [Fact]
    public void From_the_search_to_the_battle()
    {
        scene.StartGameMatch();
        Assert.Equal([Message(40004, (byte)10, (ushort)0, (byte)1, (byte)1, (byte)2, (byte)2)], line.Take());
        Find();
        Assert.Equal("10.0.0.5:4000", line.Calls[^1]);
        Assert.Equal([Message(1, 555u, 8u, 9u, 1234L, "token", 0, "", "")], line.Take());
        Enter();
        Assert.Equal((555u, 1, 20),
            (registry.GetLobbyPlayer(UserSlotType.Master)!.NetID, (int)registry.TeamID, registry.BattleRoom.AverageLevel));
        Seconds(2);
        Tell(11, 30u, 4u);
        Assert.Equal((30, 4, "Map3012"), (registry.BattleRoom.AverageLevel, (int)registry.BattleRoom.AverageRank, Level));
        // Either sign will do: the scene no longer runs, or another one has taken its place. Which
        // comes first depends on how far the change has got.
        Assert.False(Core.Process.Enable && Core.ScenePresenter == scene);
    }

    [Fact]
    public void The_level_is_loaded_once_even_if_the_notice_comes_late()
    {
        int transitions = 0;
        CommandRegister.AddCallback<TransitionSceneCommand>(to =>
            transitions += ((TransitionSceneCommand)to).ScriptName == "InGame" ? 1 : 0);
        Find();
        Enter();
        // Fourteen seconds are just short of the time after which the battle begins without a
        // notice.
        Seconds(14);
        Assert.Equal(0, transitions);
        line.Tell(11, 30u, 4u);
        // The second notice arrives in the same frame as the first. The three seconds below also
        // pass the sixteenth second, so neither the repeat nor the time limit may load the level
        // again.
        line.Tell(11, 30u, 4u);
        Seconds(3);
        Assert.Equal(1, transitions);
    }

    [Fact]
    public void Without_a_notice_the_battle_begins_all_the_same()
    {
        Find();
        Enter();
        // No message 11 comes. The battle then begins with 10 for level and rank, so the 20 from
        // Enter does not stay.
        Seconds(16);
        Assert.Equal((10, 10), (registry.BattleRoom.AverageLevel, (int)registry.BattleRoom.AverageRank));
    }

    /// <summary>
    /// The three ways to fail are a first byte other than 0, no answer for sixteen seconds, and a
    /// line that closes after the welcome.
    /// </summary>
    [Theory]
    [InlineData("refused")]
    [InlineData("silent")]
    [InlineData("gone")]
    public void A_game_server_that_fails_brings_the_player_back_to_the_lobby(string how)
    {
        Find();
        // Forgets the calls made so far, so that only the way back to the lobby is counted.
        line.Calls.Clear();
        switch (how)
        {
            case "refused": Tell(2, (byte)12); break;
            case "silent": Seconds(16); break;
            case "gone":
                Enter();
                line.Close();
                client.Frames(2);
                break;
        }
        Assert.Equal(["lobby:1"], line.Calls);
        Assert.Equal("40002", Ids(line.Take())[^1]);
        // A start that was still pending must not pull the player out of the lobby later on.
        Seconds(20);
        Assert.Equal(scene, Core.ScenePresenter);
    }

    [Fact]
    public void An_unreachable_game_server_does_not_cut_the_player_off()
    {
        // Set before Find, so that the lobby connection is already given up when the game server
        // refuses. The client then has neither and must find back to the lobby by itself.
        line.Refuses = true;
        Find();
        Assert.False(LobbyScene.IsLobbyServerConnected);
        line.Refuses = false;
        Seconds(6);
        Assert.Equal("lobby:1", line.Calls[^1]);
    }

    [Fact]
    public void Participants_arrive_with_their_equipment()
    {
        Mode(eGameMode.Normal_Individual_DeathMatch_Mode, ePlayType.Individual);
        Find(3002);
        Enter();
        // Message 9 names the host, then the number of participants, then each of them in full.
        line.Tell(9, [555u, (byte)2, .. Participant(555, "me"), .. Participant(600, "other")]);
        client.Frames();
        Assert.Equal(555u, registry.HostID);
        var other = registry.BattleRoom.GetPlayer(600)!;
        // Without teams the other player still gets TeamID 1 and the own one 0, which marks him as
        // an enemy.
        Assert.Equal(("other", 1, 3, "CZ00002", "AR2", 5),
            (other.NickName, other.TeamID, other.SeatIndex, other.CharInven!.itemcode,
                other.EquippedWeapon[1].itemcode, other.EquippedWeapon[1].part.e_level));
        Assert.Equal(("KZ200001", 4u, 200001),
            (other.EquipData.GetItemSkillData(0).skill_01, other.EquipData.GetItemSkillData(0).skill_count_01,
                other.EquipData.GetItemSkillData(0).skill_index_01));
        Assert.Equal(0, registry.BattleRoom.GetPlayer(555)!.TeamID);
        // The own entry carried skills too, but they belong to the battle; the lobby player must
        // stay as he was.
        Assert.Equal("", registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.GetItemSkillData(0).skill_01);
    }

    /// <summary>
    /// Nothing on the wire names the values, so order and types must be just what the reader
    /// expects. The blocks are five items, two weapons with five numbers each, and three skills;
    /// SelectMany flattens the repeated ones.
    /// </summary>
    static object[] Participant(uint netId, string name) =>
    [
        (byte)0, netId, name, (byte)7, (byte)(netId == 555 ? 1 : 3), 100u, 1000, 1, "", "",
        1u, "CZ00002", 100u, 150u, 10u,
        .. Enumerable.Repeat<object[]>([2u, "ZA00011", 1u], 5).SelectMany(item => item),
        3u, "AR1", 0u, 1, 2, 3, 4, 5,
        4u, "AR2", 0u, 1, 2, 3, 4, 5,
        .. Enumerable.Repeat<object[]>([5u, "KZ200001", 4u], 3).SelectMany(item => item),
    ];

    [Fact]
    public void The_own_record_goes_out_with_two_weapons_only()
    {
        var me = registry.GetLobbyPlayer(UserSlotType.Master)!;
        // The number is larger than 32 bits can hold. Only its low half travels, which is why the
        // record is searched for 5u.
        registry.User.WeaponInvenData.Add(new() { isn = (1L << 32) + 5, itemcode = "AR00501" });
        me.EquipData.a_isn = (1L << 32) + 5;
        Find();
        line.Take();
        Enter();
        // With one weapon the client enters but sends no record; the second weapon below makes the
        // difference.
        Assert.Empty(line.Take());
        registry.User.WeaponInvenData.Add(new() { isn = 6, itemcode = "AS01101" });
        me.EquipData.b_isn = 6;
        Find();
        line.Take();
        Enter();
        string record = Assert.Single(line.Take());
        Assert.StartsWith("3 ", record);
        // Message puts its id in front; [2..] cuts off "0 " and leaves the bare hexadecimal of the
        // two values.
        Assert.Contains(Message(0, 5u, "AR00501")[2..], record);
    }

    [Theory]
    [InlineData(PVPBotDeathMatchTab.eMatchType.Team, "MYTEAM_BOT0,MYTEAM_BOT1,MYTEAM_BOT2,MYTEAM_BOT3")]
    [InlineData(PVPBotDeathMatchTab.eMatchType.Individual, "")]
    public void A_match_against_bots_needs_no_server(PVPBotDeathMatchTab.eMatchType type, string mates)
    {
        scene.StartSingleGame(3002, type == PVPBotDeathMatchTab.eMatchType.Team, PVPBotDeathMatchTab.eDifficulty.Hard);
        var players = registry.BattleRoom.Players;
        Assert.Equal((10, "Map3002"), (players.Count, Level));
        Assert.Equal(registry.MyPlayer, players[0]);
        // In a team match four bots and the player make up his five. Where each fights alone, no
        // bot may share his TeamID 0.
        Assert.Equal(mates, string.Join(',', players.Where(player => player.IsAI && player.TeamID == 0).Select(player => player.NickName)));
        Assert.Equal(2409062190u, players[1].NetID);
        if (mates == "") Assert.All(players.Skip(1), player => Assert.Equal(4, player.Level));
    }
}
