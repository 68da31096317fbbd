/*
 * Pins down the messages that characters send and how copies of other players' characters react to
 * received ones. A match is set up with the local player, a host, a guest and a computer's player.
 * Sends and Relays run an action and compare what reached the line with an expected message;
 * Notice and Relay go the other way and feed messages in, after which the tests read the
 * characters' state. The local player is not the host until BecomeHost is called, and many
 * outcomes hang on that.
 */
using System.Numerics;
using static Game.Tests.ScriptedLine;
using static Game.Tests.Skirmish;

namespace Game.Tests;

/// What characters send in a networked match, byte by byte, and what their copies do with it.
public sealed class ActorMessageTests : IDisposable
{
    /// <summary>
    /// Network ids. They are uint because the type of a value decides how many bytes it takes in a
    /// message. Actor ids are a separate numbering: 1100, 1200 and 1300 for these three.
    /// </summary>
    const uint Host = 11, Guest = 12, Bot = 13;

    readonly Skirmish fight = new();
    readonly CharacterHuman me, host, guest, bot;

    public ActorMessageTests()
    {
        me = fight.Me<CharacterHuman>();
        host = fight.Join<CharacterHuman>(Host, ePlayerStatus.Opponent, 0, host: true);
        guest = fight.Join<CharacterHuman>(Guest, ePlayerStatus.Opponent, 1);
        bot = fight.Join<CharacterHuman>(Bot, ePlayerStatus.AI, 1);
    }

    public void Dispose() => fight.Dispose();

    /// <summary>
    /// The list must hold exactly this one message, so an extra one fails too, as does one left
    /// over from an earlier act. The casts in the body matter: (byte)1 and 1 differ in length.
    /// </summary>
    void Sends(Action act, ushort id, params object[] body)
    {
        act();
        Assert.Equal([Message(id, body)], fight.Line.Take());
    }

    /// <summary>
    /// A relay is message 22 with the sender and the relay's own number before the data: an assist
    /// of 300 goes out as 22, MyId, 27, MyId, (short)300.
    /// </summary>
    void Relays(Action act, uint sender, ushort relay, params object[] data) => Sends(act, 22, [sender, relay, .. data]);

    /// <summary>
    /// The player's flag and the registry's HostID have to agree, since the constructor has made
    /// another player the host.
    /// </summary>
    void BecomeHost()
    {
        Skirmish.Registry.MyPlayer!.IsHost = true;
        Skirmish.Registry.HostID = MyId;
    }

    /// <summary>
    /// The block that describes one hit, the same in the shot that is sent and in the notices that
    /// come back. It names the target twice, by network id and by actor id.
    /// </summary>
    static object[] Hit(GameCharacter target, float amount, byte type = 0) =>
        [target.uNetId, (byte)0, type, (byte)1, amount, -1, -1, -1, Vector3.One, target.iActorID];

    [Fact]
    public void Requests_have_their_layouts()
    {
        var place = new Vector3(1, 2, 3);
        var param = new NetStateParam { actorVar1 = guest, vecVar1 = place, rotVar1 = Quaternion.Identity, floatVar1 = 5 };
        Sends(() => me._SendMoveState(EMovingState.MoveWayPoint, param), 26, MyId, (byte)1, 1200, place, Quaternion.Identity, 5f);
        Sends(() => Shoot(me, guest, 30), 28, [MyId, .. Hit(guest, 30)]);
        Sends(() => me.SendSkillInfo(MyId, 1001, null), 32, MyId, 1001);
        Sends(me.Healing, 45, MyId, 100f);
        Sends(me.CheckMyInGameNetworkLatency, 47);
        // Shooting for 30 only reports the hit; the copy's health stays as it was until the server
        // tells what is left.
        Assert.Equal(100, guest.fHealth_s);
    }

    [Fact]
    public void What_a_skill_is_aimed_at_travels_in_its_order()
    {
        var param = new SkillParam
        {
            actorVar1 = guest, actorVar2 = host, actorVar3 = bot, intVar1 = 1, intVar2 = 2, intVar3 = 3, floatVar1 = 4, floatVar2 = 5, floatVar3 = 6,
        };
        for (int i = 0; i < SkillParam.VectorVarCount; i++) param.vectorVar[i] = new(i, 7, 8);
        for (int i = 0; i < SkillParam.QuaternionVarCount; i++) param.quatVar[i] = new(i, 0, 0, 1);
        // The flag leads the block, so it is worked out after the fields are filled.
        param.CalcFlag();
        // Characters travel as actor ids, in the order of the fields and not of the players: guest
        // 1200, host 1100, bot 1300.
        object[] block = [param.valueFlag, 1200, 1100, 1300, 1, 2, 3, 4f, 5f, 6f, .. param.vectorVar, .. param.quatVar];
        Sends(() => me.SendSkillInfo(MyId, 1001, param), 32, [MyId, 1001, .. block]);

        var read = ActorMessages.ReadSkillParam(Received(33, block))!;
        Assert.Equal((guest, host, bot, 1, 2, 3), (read.actorVar1, read.actorVar2, read.actorVar3, read.intVar1, read.intVar2, read.intVar3));
        Assert.Equal((4, 5, 6), (read.floatVar1, read.floatVar2, read.floatVar3));
        Assert.Equal(param.vectorVar, read.vectorVar);
        Assert.Equal(param.quatVar, read.quatVar);
    }

    [Fact]
    public void Relays_have_their_layouts()
    {
        var (place, aim) = (new Vector3(1, 2, 3), me.GetAimDirection());
        Relays(() => me._SendShootInfo(1, 2, place, 3, 4, true), MyId, 7, 1f, 2f, place, 3f, 4f, true);
        Relays(() => me._SendThrowInfo(2001, place), MyId, 8, 2001, place);
        Relays(() => me.OnSendP2P_ActionState(EActionState.Fire), MyId, 12, (byte)1, aim, me.position);
        Relays(() => me.OnSendP2P_ActionState(EActionState.ChangeWeapon), MyId, 12, (byte)3, aim, -1, me.position);
        // The sender here is the bot's actor id, 1300, not its network id, 13.
        Relays(() => bot.SendMonsterSkillInfo(3001, true, null), 1300, 20, 3001);
        Relays(me.SendMyInGameNetworkLatency, MyId, 23, MyId, 0);
        Relays(() => me.OnSendP2P_InverseDir(true), MyId, 24, MyId, true);
        Relays(me.SendSetPlayerStartInformation, 1000, 25, 1000);
        Relays(() => me.OnSendP2P_ResurrectPosition_PVP(Guest, 4, 1), MyId, 26, Guest, (byte)4, (byte)1);
        Relays(() => me.OnSendP2P_Assist_PVP(300), MyId, 27, MyId, (short)300);
        Relays(me.OnSend_ImmediateResurrect, MyId, 28, MyId);
        BecomeHost();
        Relays(() => ActorMessages.SendTriggerCondition(5, 6), MyId, 21, 5, 6);
        Relays(() => ActorMessages.SendFirstSpawn(7), MyId, 22, 7);
        // As host the player speaks for the bot: the sender is MyId, and the data names the bot.
        Relays(() => bot.OnSendP2P_InverseDir(false), MyId, 24, Bot, false);
    }

    [Fact]
    public void Only_the_client_that_answers_for_a_character_reports_its_hits_and_only_those_that_count()
    {
        Shoot(guest, me, 1);
        Shoot(bot, me, 1);
        bot.Healing();
        bot.OnSendP2P_InverseDir(true);
        guest.SetInvincible();
        Shoot(me, guest, 1);
        bot.bGodMode = true;
        Shoot(me, bot, 1);
        Assert.Empty(fight.Line.Take());
        BecomeHost();
        Sends(() => Shoot(bot, me, 1), 28, [Bot, .. Hit(me, 1)]);
    }

    [Fact]
    public void The_server_says_what_health_is_left_but_a_hit_on_a_drone_is_not_its_owners()
    {
        // The health left stands before each hit and is taken as it is: with an amount of 1 the
        // guest ends at 70, not at 99.
        Notice(me, 35, [(byte)2, 70f, .. Hit(guest, 1), 40f, .. Hit(bot, 1)]);
        Assert.Equal((70f, 40f), (guest.fHealth_s, bot.fHealth_s));

        var drone = new SceneObject().Add<GameCharacter>();
        (drone.uNetId, drone.iActorID) = (Guest, 1205);
        drone.Controller = new SceneObject { Active = false }.Add<SummonDroneAIController>();
        fight.Match.AddToActosMap(drone.iActorID, drone);
        // The drone bears its owner's network id but an actor id of its own, 1205. The guest keeps
        // his 70, so the victim must be told apart by the actor id.
        Notice(me, 29, [5f, .. Hit(drone, 1)]);
        Assert.Equal(70, guest.fHealth_s);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void A_death_counts_for_the_killer_and_for_me_if_I_have_just_hurt_the_victim(float secondsAgo, bool assist)
    {
        Clock.SetDate(Session.Now);
        guest.assistTime = Clock.Local.AddSeconds(-secondsAgo);
        Notice(host, 29, [0f, .. Hit(guest, 100, (byte)EDamageType.Grenade)]);
        Notice(host, 30, Guest, (byte)0, (byte)1, (byte)0);
        Assert.Equal((EMovingState.Dead, 1, 1, true), (guest.eMovingState, guest.death, host.kill, host.bSkillshot));
        Assert.Equal(1, fight.Match.teamInfos[0].TeamScore);
        Assert.Equal(assist ? 1 : 0, me.assist);
        Assert.Equal(assist, fight.Line.Take().Contains(Message(22, MyId, (ushort)27, MyId, (short)1)));
    }

    [Fact]
    public void The_host_tells_of_the_help_of_the_computers_players()
    {
        BecomeHost();
        guest.NoteHurtBy(bot.uNetId);
        Notice(host, 30, Guest, (byte)0, (byte)1, (byte)0);
        Assert.Equal(1, bot.assist);
        // A computer's player has no client to report for it, so the host does, with the bot as
        // the sender.
        Assert.Contains(Message(22, Bot, (ushort)27, Bot, (short)1), fight.Line.Take());
    }

    [Theory]
    [InlineData(4.9f, 0)]
    [InlineData(5.1f, 5.1f)]
    public void A_copy_that_has_drifted_far_is_put_where_its_player_acts(float x, float end)
    {
        // The two cases lie on either side of a distance of 5: at 4.9 the copy stays at 0, at 5.1
        // it jumps to the place in the message.
        Relay(guest, PTP_ID.ACTOR_ACTION, (byte)EActionState.Idle, Vector3.UnitZ, new Vector3(x, 0, 0));
        Assert.Equal(end, guest.position.X);
    }

    [Fact]
    public void Nobody_speaks_for_another_players_character()
    {
        // The guest's words about himself count, giving 80 and 3; the same relays from the host,
        // with 999, change nothing.
        Relay(guest, PTP_ID.IN_GAMENETWORK_LATENCY, Guest, 80);
        Relay(guest, PTP_ID.ASSIST_PVP, Guest, (short)3);
        Relay(host, PTP_ID.IN_GAMENETWORK_LATENCY, Guest, 999);
        Relay(host, PTP_ID.ASSIST_PVP, Guest, (short)999);
        Assert.Equal((80, 3), (guest.InGameNetworkLatency, guest.assist));

        bot._ProcessDead(null);
        // The bot's team needs a start for him to return to. The guest's two attempts leave him
        // dead; only the host's revives him.
        fight.Match.teamInfos[1].playerStarts.Add(new SceneObject().Add<PlayerStart>());
        Relay(guest, PTP_ID.IMMEDIATE_RESURRECT_PVP, Bot);
        Relay(guest, PTP_ID.RESURRECT_POSITION_PVP, Bot, (byte)0, (byte)1);
        Assert.True(bot.IsDead());
        Relay(host, PTP_ID.RESURRECT_POSITION_PVP, Bot, (byte)0, (byte)1);
        Assert.False(bot.IsDead());
    }

    [Fact]
    public void An_event_and_a_hit_flag_only_what_differs_from_an_empty_one()
    {
        ActorEvent empty = new(EActorEvent.None), news = new(EActorEvent.Activate) { intVar2 = 3 };
        DamageInstance none = new(), hit = new() { fDamageAmount = 5, eHitBoxAttacked = EHitBox.Head, eDamageType = EDamageType.Grenade };
        var copy = new DamageInstance();
        copy.CopyFrom(hit);     // all but its type
        empty.CalcFlag();
        news.CalcFlag();
        none.CalcFlag();
        hit.CalcFlag();
        copy.CalcFlag();
        // A field that differs sets one bit. The hit has three such fields and three bits; its
        // copy lacks 0b0100_0000, the bit of the damage type, which CopyFrom leaves out.
        Assert.Equal([0, 0b100_0001, 0, 0b1101_0000, 0b1001_0000],
            [empty.valueFlag, news.valueFlag, none.valueFlag, hit.valueFlag, copy.valueFlag]);
    }
}
