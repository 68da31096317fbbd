/*
 * Checks how a character changes its moving state, walks, slows down and turns. The tests give
 * orders to a Walker, which notes the states it enters, and let frames pass in a Skirmish so that
 * the orders take effect. A Skirmish built with a mode plays without a server; the one built
 * without a mode plays online, and there the messages sent are read from its line.
 */
using System.Numerics;
using static Game.Tests.ScriptedLine;

namespace Game.Tests;

public sealed class CharacterMovingTests
{
    /// <summary>
    /// Notes each state on entry and does not call the base method, so what GameCharacter itself
    /// does on entry is left out here.
    /// </summary>
    sealed class Walker : GameCharacter
    {
        public readonly List<EMovingState> Entered = [];
        public override void OnEnterMovingState(EMovingState eState, NetStateParam? param) => Entered.Add(eState);
    }

    [Fact]
    public void Without_a_server_only_a_run_to_a_way_point_is_entered_anew()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var me = fight.Me<Walker>();
        var point = new SceneObject().Add<WayPoint>();
        me.ChangeMoving(EMovingState.Idle);
        me.MoveTo(point);
        me.MoveTo(point);
        // The second order names the same point and still enters the state again.
        Assert.Equal([EMovingState.Idle, EMovingState.MoveWayPoint, EMovingState.MoveWayPoint], me.Entered);
        Assert.Same(point, me.waypointTo);
    }

    /// <summary>
    /// My own character and the host's bots change and send; an opponent changes without sending.
    /// Elsewhere than on the host, a bot stays as it is unless it is tagged as a drone, and then it
    /// sends nothing. A bot of team 2 and a character without an owner do neither.
    /// </summary>
    [Theory]
    [InlineData(ePlayerStatus.Mine, false, "Player", 0, true, true)]
    [InlineData(ePlayerStatus.Opponent, true, "Player", 0, true, false)]
    [InlineData(ePlayerStatus.AI, true, "Player", 1, true, true)]
    [InlineData(ePlayerStatus.AI, false, "Player", 1, false, false)]
    [InlineData(ePlayerStatus.AI, false, "Drone", 1, true, false)]
    [InlineData(ePlayerStatus.AI, true, "Player", 2, false, false)]
    [InlineData(ePlayerStatus.None, true, "Player", 0, false, false)]
    public void Online_a_state_changes_and_is_sent_by_whose_the_character_is(
        ePlayerStatus status, bool host, string tag, int team, bool changes, bool sends)
    {
        using var fight = new Skirmish();
        fight.Me<Walker>(host);
        var character = fight.Join<Walker>(11, status, team);
        character.Object.Tag = tag;
        character.ChangeMoving(EMovingState.CoverMove);
        Assert.Equal(changes, character.eMovingState == EMovingState.CoverMove);
        Assert.Equal(sends ? [Message(26, 11u, (byte)2)] : [], fight.Line.Take());

        // Once the game is no longer marked as started, the order is ignored in each of the cases
        // above.
        Skirmish.Registry.IsMultiGamePlayStart = false;
        character.ChangeMoving(EMovingState.Dead);
        Assert.NotEqual(EMovingState.Dead, character.eMovingState);
    }

    [Fact]
    public void A_walk_that_is_begun_anew_arrives_once()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var me = fight.Me<Walker>();
        me.MoveToLocation(new(5, 0, 0));
        // Breaks off the first walk, whose goal must not count any more.
        me.ChangeMoving(EMovingState.Idle);
        me.MoveToLocation(new(0, 0, 5));
        me.Entered.Clear();
        // He stands on the abandoned goal and must still be walking; only the second goal may end
        // the walk, and with a single Idle.
        me.Warp(new(5, 0, 0));
        fight.Frames(2);
        Assert.True(me.IsMoving());
        me.Warp(new(0, 0, 5));
        fight.Frames(3);
        Assert.Equal([EMovingState.Idle], me.Entered);
    }

    [Fact]
    public void No_weapon_is_so_heavy_that_he_walks_backwards_and_a_slowing_ends_with_its_time()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var me = fight.Me<Walker>();
        me.ChangeMoveSpeedWeaponValue(6);
        me.ChangeMoveSpeed(3);
        Assert.Equal(2, me.fMoveSpeed_s);
        me.RestoreMoveSpeed();
        // A weapon value of 6 would take the speed below zero, so it stops at .1; with a value of
        // 1, further down, it is 4.
        Assert.Equal(.1f, me.fMoveSpeed_s);

        me.ChangeMoveSpeedWeaponValue(1);
        me.SpecialBuffExcute(new() { debuffMovingRate = .5f, durationTime = .5f });
        // Comes while the first slowing still runs and is ignored: the speed is 4 * .5 = 2 and not
        // .4, and it is back at 4 after the first one's half second, not after nine.
        me.SpecialBuffExcute(new() { debuffMovingRate = .1f, durationTime = 9 });
        Assert.Equal(2, me.fMoveSpeed_s);
        fight.Seconds(.6f);
        Assert.Equal(4, me.fMoveSpeed_s);
    }

    /// <summary>
    /// With limits on, pitch stays within -50 and 40 and yaw within -90 and 90. The last row lies
    /// inside them and comes through unchanged.
    /// </summary>
    [Theory]
    [InlineData(false, 60, 120, 60, 120)]
    [InlineData(true, 60, 120, 40, 90)]
    [InlineData(true, -70, -120, -50, -90)]
    [InlineData(true, 10, -30, 10, -30)]
    public void The_players_view_follows_at_once_within_its_limits(bool limited, float pitch, float yaw, float endPitch, float endYaw)
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var me = fight.Me<Walker>();
        me.bLimitViewRotation = limited;
        me.RotateView(pitch, yaw, 0, false);
        fight.Frames();
        Assert.Equal(endPitch, me.rViewOffset.Pitch, .1f);
        Assert.Equal(endYaw, me.rViewOffset.Yaw, .1f);
    }

    [Fact]
    public void Input_turns_the_body_at_its_own_pace_and_rests_while_the_game_is_paused()
    {
        using var fight = new Skirmish(eGameMode.AI_Team_DeathMatch_Mode);
        var me = fight.Me<Walker>();
        var player = me.Object.Add<PlayerController>();
        me.BindController(player);
        me.GameInput = new SceneObject().Add<GameInput>();
        var turn = me.GameInput.Inputs[(int)EInputCommand.AxisRotation] = new() { bOn = true, vAxis = new(60, 0) };

        ActorEventListener.OnActorEvent(EActorEvent.AI_Pause);
        // Had this paused update counted, the view would end at 120 degrees instead of 60.
        player.UpdateInput();
        ActorEventListener.OnActorEvent(EActorEvent.AI_Resume);
        player.UpdateInput();
        turn.bOn = false;
        fight.Seconds(1);
        Assert.Equal(60, me.rViewRotation.Yaw, .1f);
        // The view has its 60 degrees at the end, while the body has come only half the way.
        Assert.Equal(30, Vectors.Angle(me.forward, Vector3.UnitZ), 1f);
    }
}
