/*
 * Tests the way of messages between the game and the wire in NetUtil. Outgoing ones are read from
 * the scripted line; incoming ones are built with ScriptedLine.Received and handed straight to the
 * dispatcher. A game mode that only writes down its calls shows which relayed messages got
 * through. The last test sends the blocks of actor messages through a packet and back, and fixes
 * their size in bytes.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class MessageDispatchTests : IDisposable
{
    /// <summary>
    /// Each override notes its arguments instead of acting, so that one list shows what was called,
    /// with what and in which order.
    /// </summary>
    sealed class RoundWitness : DemolitionMode
    {
        public readonly List<string> Seen = [];
        public override void OnRecvP2P_GameEnd(byte winTeam) => Seen.Add($"end {winTeam}");
        public override void StartRound() => Seen.Add("start");
        public override void OnRecvP2P_RoundEnd(byte winTeam, byte result, byte bombId) => Seen.Add($"round {winTeam} {result} {bombId}");
        public override void OnRecvP2P_BombInteractionReq(byte bombId, Player sender) => Seen.Add($"bomb {bombId} {sender.NetID}");
        public override void OnRecvP2P_BombInteractionAck(Player sender, byte bombId, bool bInstall) =>
            Seen.Add($"planted {bombId} {bInstall}");
    }

    readonly Session session = new();
    readonly ScriptedLine line = new();
    readonly GameNet net = Core.Singleton.Add<GameNet>();
    readonly Player host = new(new()) { NetID = 5, IsHost = true }, guest = new(new()) { NetID = 6 };

    /// <summary>
    /// The order counts: the session needs an initialized GameNet, and the connection needs the
    /// session.
    /// </summary>
    public MessageDispatchTests()
    {
        net.Initialize();
        net.TCP!.CreateSession();
        net.TCP.Connect("here", 1, NetContent.eServerType.GameServer);
    }

    public void Dispose() => session.Dispose();

    [Fact]
    public void A_message_goes_out_whole_or_not_at_all()
    {
        Assert.True(NetUtil.OnSendPacket(12, (byte)1));
        // The first value is fine and is already written when the second fails; still nothing of
        // the message may go out.
        Assert.False(NetUtil.OnSendPacket(12, (byte)1, null));
        Assert.False(NetUtil.OnSendPacket(12, 1.0));
        Assert.Equal(["12 01"], line.Sent);
        // Only the Double is reported. A null also stops the message, but without a word.
        Assert.Equal([$"{NetUtil.GetProtocolString(12)} was not sent: a Double cannot travel."], session.Problems);
    }

    /// <summary>
    /// Several names can share one number, and then any of them is right. A number without a name
    /// is given back as its digits.
    /// </summary>
    [Theory]
    [InlineData(40000, "WY_SEARCHGAME_REQ,WY_LOBBY_PROTOCOL_BEGIN")]
    [InlineData(40016, "WY_PARTY_INVITE_ACK")]
    [InlineData(22, "WY_BROADCAST_REQ")]
    [InlineData(2008, "WY_CHAT_HEARTBEAT_REQ")]
    [InlineData(12345, "12345")]
    public void Messages_have_names(ushort id, string names) => Assert.Contains(NetUtil.GetProtocolString(id), names.Split(','));

    [Fact]
    public void Messages_without_a_handler_are_dropped()
    {
        // Takes numbers from the edges and the gaps of the range; each must pass without an
        // exception and without a reported problem.
        foreach (ushort id in (ushort[])[0, 7, 40011, 12345, 65535]) NetUtil.ProcessRecvPacket(ScriptedLine.Received(id));
        NetUtil.ProcessRecvPacket_Lobby(null);
        Assert.Empty(session.Problems);
    }

    [Fact]
    public void Those_who_left_the_match_relay_nothing()
    {
        session.Registry.MyPlayer = guest;
        NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_REQ(2);          // has no soldier yet
        guest.GameCharacter = new SceneObject("soldier").Add<GameCharacter>();
        NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_REQ(2);
        NetUtil.OnSendP2P_DEMMODE_ROUND_START();                    // is not the host
        guest.GameCharacter.IsEscaped = true;
        NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_REQ(2);
        // Of the four tries one goes out: the second, made by a soldier who is present. It travels
        // as message 22 with the sender's NetID 6, the relay number 10006 and the value 2.
        Assert.Equal([ScriptedLine.Message(22, 6u, (ushort)10006, (byte)2)], line.Sent);
    }

    [Fact]
    public void Only_the_host_judges_a_demolition_match()
    {
        var scene = new SceneObject("scene").Add<InGameScene>();
        var mode = new SceneObject("Mode").Add<RoundWitness>();
        Core.SetCurrentScenePresenter(scene);
        // The scene has no mode yet, so the message must find nobody and leave no trace.
        Relay(host, PTP_ID.DEMMODE_GAME_END, (byte)1);              // some other mode runs
        scene.GameMode = mode;
        // The guest goes first with the same messages. Since each entry appears only once in the
        // end, his pass must have added nothing.
        foreach (var sender in (Player[])[guest, host])
        {
            session.Registry.MyPlayer = sender;
            Relay(sender, PTP_ID.DEMMODE_ROUND_START);
            Relay(sender, PTP_ID.DEMMODE_ROUND_END, (byte)1, (byte)2, (byte)3);
            Relay(sender, PTP_ID.DEMMODE_GAME_END, (byte)1);
            Relay(sender, PTP_ID.DEMMODE_BOMB_INTERACTION_ACK, (byte)3, true);
            // The request comes from the guest both times. It counts only in the second pass,
            // where the own player is the host and has to decide.
            Relay(guest, PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, (byte)3);
        }
        Assert.Equal(["start", "round 1 2 3", "end 1", "planted 3 True", "bomb 3 6"], mode.Seen);

        // Skips the line and hands the packet to the dispatcher as if it had come from this
        // sender.
        static void Relay(Player sender, PTP_ID relay, params object[] values) =>
            NetUtil.ProcessRecv_P2P_Broadcast(sender, (ushort)relay, ScriptedLine.Received(23, values));
    }

    [Fact]
    public void Blocks_of_actor_messages_keep_their_layout()
    {
        // Few fields are set, each to another value, so that a mix-up of places would show.
        var skill = new SkillParam { intVar2 = 7, floatVar3 = 1.5f };
        skill.vectorVar[4] = new(1, 2, 3);
        skill.quatVar[4] = new(0, 1, 0, 0);
        var read = Through(packet => ActorMessages.Write(packet, skill), 180, packet => ActorMessages.ReadSkillParam(packet)!);
        Assert.Equal((7, 1.5f, new Vector3(1, 2, 3), new Quaternion(0, 1, 0, 0)),
            (read.intVar2, read.floatVar3, read.vectorVar[4], read.quatVar[4]));

        var move = new NetStateParam { vecVar1 = new(4, 5, 6), floatVar1 = 2 };
        Assert.Equal(new(4, 5, 6),
            Through(packet => ActorMessages.Write(packet, move), 36, packet => ActorMessages.ReadStateParam(packet)!).vecVar1);
        // With no bytes left there is no block, and the reader says so with null.
        Assert.Null(ActorMessages.ReadStateParam(ScriptedLine.Received(27)));

        var hit = new DamageRecord { TargetNetId = 3, Type = EDamageType.Rocket, HitBox = EHitBox.Leg, Amount = 12,
            WeaponId = -1, ProjectileId = -1, HitBoxIndex = -1, Position = new(1, 1, 1), TargetId = 9 };
        Assert.Equal(hit, Through(hit.Write, 39, DamageRecord.Read));
        var shot = new PlayerFireInfo(new(1, 2), new(3, 4, 5), 6, 7, true);
        Assert.Equal(shot, Through(shot.Write, 29, PlayerFireInfo.Read));
        var action = new ActorActionInfo(EActionState.ChangeWeapon, new(1, 2, 3), 44, new(4, 5, 6));
        Assert.Equal(action, Through(action.Write, 29, ActorActionInfo.Read));
        // Only some actions carry a weapon. Fire leaves out its four bytes, 25 instead of 29, so
        // the 44 is lost and 0 is read.
        Assert.Equal(0, Through((action with { State = EActionState.Fire }).Write, 25, ActorActionInfo.Read).WeaponId);
    }

    /// <summary>
    /// Writes a value, checks its size, and reads it back from a copy of the bytes. Nothing may be
    /// left over, or the next block in a real message would be read from the wrong place.
    /// </summary>
    static T Through<T>(Action<Packet> write, int size, Func<Packet, T> read)
    {
        var packet = new Packet();
        packet.SetBufferForSending(0);
        write(packet);
        Assert.Equal(size, packet.StreamBuffer.Length);
        packet.SetBufferForParsing(packet.StreamBuffer.ToArray());
        var value = read(packet);
        Assert.False(packet.IsRemainData());
        return value;
    }
}
