/*
 * Runs one match on two clients over delayed lines and compares how the same soldiers stand, turn,
 * run, aim and fall on both. The constructor sets the delays before a test begins. The host is
 * read directly, the guest through Do and Ask, and Play moves both on. A test therefore acts on
 * one side, plays until the news has had time to cross, and then compares within a tolerance, as
 * the two are never at quite the same moment.
 */
using System.Linq;
using System.Numerics;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// A fight as the host and a guest see it, each a tenth of a second away from the other.
public sealed class SameFightTests : IDisposable
{
    const float MessageTime = .12f;     // from the host to the guest

    readonly OnlineMatch match = new(withGuest: true);

    OnlinePlayer Host => match.Host;
    Guest Guest => match.Guest;

    public SameFightTests()
    {
        Host.Line.Delay = 2;
        Guest.Do(player => player.Line.Delay = 3);
    }

    public void Dispose() => match.Dispose();

    /// <summary>
    /// As a record it compares by value, which the bot test uses to find who has not changed.
    /// IsSame allows .2 of distance and leaves Front out, which FacesAs judges by itself.
    /// </summary>
    public sealed record Seen(EMovingState State, Vector3 Place, bool TurnedRound, bool Reloads, Vector3 Front)
    {
        public bool IsSame(Seen other) =>
            (State, TurnedRound, Reloads) == (other.State, other.TurnedRound, other.Reloads) && Vector3.Distance(Place, other.Place) < .2f;

        public bool FacesAs(Seen other) => Vectors.Angle(Front, other.Front) < 60;
    }

    /// <summary>
    /// Bots are matched by their index, so both clients must list them in the same order.
    /// </summary>
    static Seen[] Look(OnlinePlayer player) => [.. player.Bots.Select(bot =>
        new Seen(bot.eMovingState, bot.position, bot.bInverseWP, bot.eActionState == EActionState.Reload, bot.forward))];

    [Theory, InlineData(Normal_Team_DeathMatch_Mode), InlineData(Normal_Individual_DeathMatch_Mode)]
    public void Bots_stand_fight_and_turn_round_alike_on_both_screens(eGameMode mode)
    {
        match.Begin(mode);
        var (before, fought, turned, elsewhere, averted) = (Look(Host), 0, 0, 0, 0);
        for (int i = 0; i < 200; i++, before = Look(Host))
        {
            // A round lasts half a second, split so that the second look at the host lies one
            // message before the last: .38 and then .12.
            match.Play(.5f - MessageTime);
            var shortlyBefore = Look(Host);
            match.Play(MessageTime);
            var (here, there) = (Look(Host), Guest.Ask(player => Look(player)));
            for (int bot = 0; bot < here.Length; bot++)
            {
                // Only a bot that was exactly the same at both ends of the round is judged,
                // whichever way he faced. Who has just changed may rightly differ on the guest's
                // screen.
                if (here[bot] != before[bot] with { Front = here[bot].Front }) continue;
                if (here[bot].State is EMovingState.MoveWayPoint or EMovingState.Dead) continue;
                if (here[bot].State == EMovingState.None) fought++;
                if (here[bot].TurnedRound) turned++;
                // The guest may show what the host sees now or what he saw one message ago; only a
                // bot that fits neither is counted. Direction is judged only where the rest
                // agrees.
                if (!there[bot].IsSame(here[bot]) && !there[bot].IsSame(shortlyBefore[bot])) elsewhere++;
                else if (!there[bot].FacesAs(here[bot]) && !there[bot].FacesAs(shortlyBefore[bot])) averted++;
            }
        }
        bool amongEnemies = mode == Normal_Individual_DeathMatch_Mode;      // in a team match few have one behind them
        // Too few bots judged would let the two limits below pass without proof.
        Assert.True(fought > 20 && (turned > 5 || !amongEnemies), $"{fought} fought, {turned} had turned round");
        Assert.InRange(elsewhere, 0, 1);
        Assert.InRange(averted, 0, 1);          // for a moment a copy may look for its next enemy by itself
        match.All(player => Assert.Empty(player.Problems));
    }

    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void Who_turns_round_before_a_run_or_on_it_faces_the_same_way_for_others(bool before, bool onTheRun)
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        if (before) TurnRound();
        Guest.Do(player => player.Soldier.MoveTo(player.Soldier.waypointCurrent!.LinkWayPoints()[0]));
        match.Play(.3f);
        if (onTheRun) TurnRound();
        match.Until(() => Guest.Ask(player => !player.Soldier.IsMoving()));
        match.Play(1);
        Assert.Equal(Guest.Ask(player => player.Soldier.bInverseWP), Host.Other.bInverseWP);
        // Up to 90 degrees is the same half of the circle; a turn missed on one side would put him
        // near 180.
        Assert.InRange(Vectors.Angle(Host.Other.forward, Guest.Ask(player => player.Soldier.GetViewDirection())), 0, 90);

        void TurnRound()
        {
            Guest.Do(player => player.Soldier.OnInput(EInputCommand.FastBackRotation, new()));
            match.Play(.4f);
        }
    }

    [Theory, InlineData(60), InlineData(-100)]
    public void Among_enemies_he_keeps_his_back_to_the_camera_on_all_screens(float turn)
    {
        match.BeginQuietly(Normal_Individual_DeathMatch_Mode);
        Guest.Do(player =>
        {
            player.Soldier.MoveTo(player.Soldier.waypointCurrent!.LinkWayPoints()[0]);
            player.Soldier.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(turn, 0) });
        });
        match.Play(.2f);
        // Both copies must have stopped, for the host's starts later and may still be running when
        // the guest's has arrived.
        match.Until(() => !Host.Other.IsMoving() && Guest.Ask(player => !player.Soldier.IsMoving()));
        match.Play(1);
        Assert.InRange(Vectors.Angle(Host.Other.forward, Guest.Ask(player => player.Soldier.forward)), 0, 5);
    }

    [Theory, InlineData(80, false), InlineData(-120, false), InlineData(70, true)]
    public void Who_has_fired_on_the_run_stands_alike_on_both_screens(float turn, bool onItsLastStep)
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        Guest.Do(player =>
        {
            player.Soldier.MoveTo(player.Soldier.waypointCurrent!.LinkWayPoints()[0]);
            player.Soldier.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(turn, 0) });
        });
        // He fires either half a second into the run or with less than .45 left to the next point.
        if (onItsLastStep) match.Until(() => Guest.Ask(player => Vector3.Distance(player.Soldier.position, player.Soldier.waypointTo!.position) < .45f));
        else match.Play(.5f);
        Guest.Do(_ => Input.FeedKey(Key.MouseLeft, true));
        match.Play(1);
        Guest.Do(_ => Input.FeedKey(Key.MouseLeft, false));
        match.Play(1);
        // Shots in the middle of the run stop him between two points, so the flag is set; on the
        // last step he still reaches his point and it is not.
        Assert.Equal(!onItsLastStep, Guest.Ask(player => player.Soldier.bNotWayPoint));
        Assert.InRange(Vector3.Distance(Host.Other.position, Guest.Ask(player => player.Soldier.position)), 0, .2f);
        Assert.InRange(Vectors.Angle(Host.Other.forward, Guest.Ask(player => player.Soldier.forward)), 0, 15);
    }

    [Fact]
    public void A_bot_changes_his_weapon_before_everybodys_eyes()
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        var before = Host.Bots[0].currentWeapon;
        Host.Bots[0].OnChangeActionState(ActionCommand.ChangeWeapon);
        match.Play(3);
        Assert.NotSame(before, Host.Bots[0].currentWeapon);
        // Each client has its own weapon objects, so between them only the factory index can be
        // compared.
        Assert.Equal(Host.Bots[0].currentWeapon!.iFactoryIndex, Guest.Ask(player => player.Bots[0].currentWeapon!.iFactoryIndex));
    }

    [Fact]
    public void Another_players_gun_points_where_he_aims()
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        Guest.Do(player => player.Soldier.RotateAxis(-30, 0));      // over the roofs: what is near lies elsewhere for the muzzle
        foreach (float turn in (float[])[40, -65])
        {
            Guest.Do(player =>
            {
                player.Soldier.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(turn, 0) });
                Input.FeedKey(Key.MouseLeft, true);
            });
            // The button stays down, so after two seconds the line of fire comes from shots made
            // in the new direction.
            match.Play(2);
            var (aim, shot) = (Guest.Ask(player => player.Soldier.GetAimDirection()), Guest.Ask(player => LineOfFire(player.Soldier)));
            Assert.InRange(Vectors.Angle(aim, Host.Other.GetAimDirection()), 0, 4);
            Assert.InRange(Vectors.Angle(shot, LineOfFire(Host.Other)), 0, 6);      // with the recoil since
            Guest.Do(_ => Input.FeedKey(Key.MouseLeft, false));
            match.Play(1);
        }
    }

    /// <summary>
    /// From the head to where the shot goes. The length does not matter, since only angles are
    /// taken from it.
    /// </summary>
    static Vector3 LineOfFire(CharacterHuman soldier) => soldier.currentWeapon!.vFireDest - soldier.HeadPosition;

    [Fact]
    public void Who_sets_off_just_before_he_hears_of_his_death_stays_where_he_fell()
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        var place = Host.Other.position;
        Host.Kill(Host.Other);
        // Half of MessageTime: the guest has not yet heard of his death and can still set off.
        match.Play(.06f);
        Guest.Do(player => player.Soldier.MoveTo(player.Soldier.waypointCurrent!.LinkWayPoints()[0]));
        // Long enough for both messages to cross, so a run wrongly obeyed by the host would have
        // carried the body away.
        match.Play(3);
        Assert.True(Host.Other.IsDead());
        Assert.InRange(Vector3.Distance(place, Host.Other.position), 0, 1);
    }
}
