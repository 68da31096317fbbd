/*
 * Gives tests a running client with a GameInfo and a GameEngine, to which they add characters one
 * at a time. The constructor sets the mode first, then creates the match objects and, for a
 * networked mode, opens a session. Join enters a player in the shared registry and his character
 * in the match. After that Shoot, Notice and Relay hand damage or received messages to a
 * character, and Frames or Seconds let the client run on.
 */
using System.Numerics;

namespace Game.Tests;

/// A match without level, HUD or weapons: bare characters in teams, and a game server that is a script.
public sealed class Skirmish : IDisposable
{
    public const uint MyId = 10;

    readonly Client client = new Client().Start();

    public readonly ScriptedLine Line = new();
    public readonly GameInfo Match;
    public static GameRegistry Registry => GameRegistry.Current!;

    /// <summary>
    /// For a mode that Util counts as unconnected or single play this stops before the connection,
    /// so no session is created and IsMultiGamePlayStart is left as it was.
    /// </summary>
    public Skirmish(eGameMode mode = eGameMode.Normal_Team_DeathMatch_Mode)
    {
        Play(mode);
        Match = new SceneObject("GameInfo").Add<GameInfo>();
        new SceneObject("GameEngine").Add<GameEngine>().currentGameinfo = Match;
        if (Util.IsNotConnectPlay() || Util.IsSinglePlay()) return;

        var connection = Core.Singleton.Get<GameNet>()!.TCP!;
        connection.CreateSession();
        connection.Connect("game", 1, NetContent.eServerType.GameServer);
        Registry.IsMultiGamePlayStart = true;
    }

    /// <summary>
    /// Puts a new ModeInfo into the registry in place of the last one. Only two modes have rules of
    /// their own here; whatever else is passed plays as a team deathmatch and differs only in
    /// iFactoryIndex.
    /// </summary>
    public static void Play(eGameMode mode)
    {
        var rules = Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        rules.iFactoryIndex = (int)mode;
        (rules.playType, rules.modeType) = mode switch
        {
            eGameMode.Training_Mode => (ePlayType.None, eModeType.Training),
            eGameMode.AI_Individual_DeathMatch_Mode => (ePlayType.Individual, eModeType.DeathMatch),
            _ => (ePlayType.Team, eModeType.DeathMatch),
        };
    }

    /// A player's character with 100 health, started. Its actor id is a hundred times its net id.
    public T Join<T>(uint netID, ePlayerStatus status, int team = 0, bool host = false) where T : GameCharacter
    {
        var character = new SceneObject($"Player {netID}") { Tag = "Player" }.Add<T>();
        var player = new Player(new()) { NetID = netID, TeamID = team, IsAI = status == ePlayerStatus.AI, IsHost = host };
        player.GameCharacter = character;
        player.InitReport();
        Registry.BattleRoom.Players.Add(player);
        if (host) Registry.HostID = netID;
        // A later character with status Mine takes the place of the earlier one in the registry.
        if (status == ePlayerStatus.Mine) (Registry.MyPlayer, Registry.MyCharacter) = (player, character);

        (character.uNetId, character.iActorID) = (netID, (int)netID * 100);
        (character.GamePlayerStatus, character.eActorRole) = (status, ActorRole.Player);
        // The map is keyed by iActorID, so the ids have to be set before this. The team is an
        // index into teamInfos and must exist there.
        Match.AddToActosMap(character.iActorID, character);
        character.SetTeam(Match.teamInfos[team]);
        character.SetBaseStatus(new() { MaxHealth = 100, Health = 100, Speed = 5 });
        // Notice and Relay cast a character's Controller to this type.
        character.BindController(character.Object.Add<NetController>());
        character.PostSpawned();
        Frames(3);
        character.bGodMode = false;
        character.HoldInput(InputHold.Run, false);
        Line.Take();
        return character;
    }

    public T Me<T>(bool host = false) where T : GameCharacter => Join<T>(MyId, ePlayerStatus.Mine, 0, host);

    /// One shot of so much damage, on its way as the mode has it.
    public static void Shoot(GameCharacter attacker, GameCharacter victim, float damage, EHitBox part = EHitBox.Body,
        EDamageType type = EDamageType.Bullet) => attacker.DeliverHit(victim, new()
    {
        attackerTop = attacker, fDamageAmount = damage, eHitBoxAttacked = part, eDamageType = type, vHitPosition = Vector3.One,
    });

    /// The server's notice about a character.
    public static void Notice(GameCharacter about, ushort id, params object[] values) =>
        ((NetController)about.Controller!).ProcessDataFromServer(ScriptedLine.Received(id, values));

    /// A relay from that character's client.
    public static void Relay(GameCharacter sender, PTP_ID id, params object[] values) =>
        ((NetController)sender.Controller!).ProcessData((ushort)id, ScriptedLine.Received(23, values), sender.uNetId);

    public void Frames(int count = 1) => client.Frames(count);
    /// <summary>
    /// Counts 50 frames to the second: .5 gives 25 frames, while .01 rounds to none.
    /// </summary>
    public void Seconds(float seconds) => Frames((int)MathF.Round(seconds * 50));

    public void Dispose()
    {
        // Copied before the client goes and asserted after, so that a failing test still disposes
        // of its client.
        string[] problems = [.. client.Problems];
        client.Dispose();
        Assert.Empty(problems);
    }
}
