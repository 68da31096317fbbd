/*
 * Plays through what a soldier does with his weapon in the small yard that the base class sets up:
 * shooting, loading, scoping and changing, in cover and on the run. Most tests feed keys, let the
 * match play and then compare the rounds spent with the action state, so a shot too many shows as
 * well as one too few. Others give commands directly, or drive the bot as a copy of another
 * client's player. Enter must come first in each test, since it puts the soldiers and the weapons
 * named into the yard. Keys stay down until they are fed as released, and several tests rely on
 * that.
 */
using System;
using System.Numerics;

namespace Game.Tests;

public sealed class SoldierActionTests : Yard
{
    /// <summary>
    /// Counts from a full magazine, so a finished reload brings it back to 0, and it follows
    /// whichever weapon Gun gives at the time.
    /// </summary>
    int Spent => Gun.iAmmunRound - Gun.iRemainAmmun;

    [Fact]
    public void AShortClickShootsAndHeDucksAgain()
    {
        Enter();
        Match.Hold(Key.MouseLeft, .08f);
        Match.Play(.6f);
        Assert.Equal((1, EActionState.Idle), (Spent, Me.eActionState));
        // A height between .9 and 1.14 is that of one who has ducked; the same range is used while
        // he loads.
        Assert.InRange(Height(Me), .9f, 1.14f);
    }

    [Theory, InlineData(0, 0), InlineData(70, 25), InlineData(-100, -30)]
    public void TheBarrelIsAsHighAsTheCrossHairAndNotFarBesideIt(float yaw, float pitch)
    {
        Enter(Sniper);
        Me.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(yaw, pitch) });
        Input.FeedKey(Key.MouseLeft, true);
        Match.Play(.5f);
        Vector3 barrel = Gun.Object.Forward, view = Me.GetViewDirection();
        // The heights of both directions are compared as angles, in radians, and may differ by 4
        // degrees.
        Assert.Equal(MathF.Asin(view.Y), MathF.Asin(barrel.Y), float.DegreesToRadians(4));
        // Without Y only the angle to the side is left, where the barrel may be off by the outward
        // angle and 3 degrees.
        Assert.InRange(Vectors.Angle(barrel with { Y = 0 }, view with { Y = 0 }), 0, float.RadiansToDegrees(CharacterHuman.FiringOutward) + 3);
    }

    [Theory, InlineData("AR00301"), InlineData("AR00401"), InlineData("AR00601")]
    public void AShortGunIsHeldClearOfTheBodyInCoverOnTheWayAndWhenItFires(string gun)
    {
        Enter(gun);
        Watch("in cover", 2);
        Input.FeedKey(Key.MouseLeft, true);
        Watch("firing", .7f);
        Input.FeedKey(Key.MouseLeft, false);
        IsIn(EActionState.Idle);
        Match.Play(.5f);
        // The .3 s after this lets him get under way, so that the forearm is watched on the run
        // and not as he rises.
        Tap(Key.W);
        Match.Play(.3f);
        Watch("running", .6f);

        void Watch(string when, float seconds)
        {
            // Looks at the forearm ten times a second, so a wrong pose between two looks would
            // have to be shorter than .1 s to be missed.
            for (float t = 0; t < seconds; t += .1f)
            {
                Match.Play(.1f);
                SoldierPoseTests.LeftForearmIsOutside(Me.Object, $"{when}, {t:0.0} s");
            }
        }
    }

    [Fact]
    public void AHeldTriggerEmptiesTheGunReloadsInCoverAndFiresOn()
    {
        Enter();
        Input.FeedKey(Key.MouseLeft, true);
        IsIn(EActionState.Reload, 6);
        Match.Play(.6f);
        Assert.InRange(Height(Me), .9f, 1.14f);
        // The .6 s already played are added, as Until counts only from its own call. For a
        // reloadSpeed of 2 the rounds have to be there between 1.6 and 2 s.
        Assert.InRange(.6f + Match.Until(() => Gun.iRemainAmmun > 0), Gun.reloadSpeed * .8f, Gun.reloadSpeed);
        // The button has been down all the time, so these shots need no new press.
        Match.Until(() => Spent > 2, 1);
    }

    [Fact]
    public void FireBreaksOffAReloadAndTheRoundsStayAsTheyWere()
    {
        Enter();
        Gun.iRemainAmmun = 10;
        Tap(Key.R);
        Match.Play(.5f);
        // One to three shots of the ten fit into this press. The 2 s after it would let a reload
        // that was not really broken off fill the magazine, and the count would leave 7 to 9.
        Match.Hold(Key.MouseLeft, .3f);
        Match.Play(2);
        Assert.InRange(Gun.iRemainAmmun, 7, 9);
        Assert.Equal(EActionState.Idle, Me.eActionState);
    }

    [Fact]
    public void ASniperRifleShootsWhenTheButtonIsLetGo()
    {
        Enter(Sniper);
        Input.FeedKey(Key.MouseLeft, true);
        Match.Play(1);
        // A second with the button down fires nothing; the round goes only after the release
        // below.
        Assert.Equal(0, Spent);
        Input.FeedKey(Key.MouseLeft, false);
        IsIn(EActionState.Idle, 1);
        Assert.Equal(1, Spent);
    }

    /// Right before him is a wall: he has not looked through his scope yet.
    [Fact]
    public void ASniperRifleLetGoBeforeItsScopeOpensKeepsItsRound()
    {
        Enter(Sniper);
        // Its middle is 4 m before him and 2 m up, so with a size of 8 by 4 it stands on his
        // ground and fills his view.
        var wall = new SceneObject { Position = Me.position + new Vector3(0, 2, 4), Layer = Layers.Number("LevelObject") };
        wall.Add<BoxCollider>().Size = new(8, 4, .5f);
        Match.Play(.1f);
        Match.Hold(Key.MouseLeft, .6f);
        IsIn(EActionState.Idle, 1);
        Assert.Equal(0, Spent);
        wall.Destroy();
        // The same press as before, of the same length: only the missing wall makes the difference
        // between no shot and one.
        Match.Hold(Key.MouseLeft, .6f);
        IsIn(EActionState.Idle, 1);
        Assert.Equal(1, Spent);
    }

    /// Whose trigger keeps it up from shot to shot.
    [Theory, InlineData(.1f), InlineData(.5f), InlineData(1.2f)]
    public void ARifleAtTheEyeIsLoweredByTheFirstTapAfterAShot(float wait)
    {
        Enter(Sniper);
        Gun.eShotMode = EShotMode.Burst;
        // The first press only raises the rifle and the second fires, so the number of the pass is
        // also the number of rounds spent.
        foreach (int shots in new[] { 0, 1 })
        {
            Match.Hold(Key.MouseLeft, .1f);
            // After the first press it is always a second; the wait under test comes after the
            // shot.
            Match.Play(shots == 0 ? 1 : wait);
            Assert.Equal((shots, EActionState.Fire), (Spent, Me.eActionState));
        }
        Tap(Key.Space);
        IsIn(EActionState.Idle, .5f);
        // Two more seconds show that he doesn't raise it again by himself.
        Match.Play(2);
        Assert.Equal((1, EActionState.Idle), (Spent, Me.eActionState));
    }

    [Theory, InlineData(Key.MouseRight), InlineData(Key.Space)]
    public void ARaisedScopeIsLoweredWithoutAShotAndTheNextPressRaisesItAgain(Key key)
    {
        Enter(Sniper);
        Input.FeedKey(Key.MouseLeft, true);
        Match.Play(1);
        Assert.Equal((0, EActionState.Fire), (Spent, Me.eActionState));
        Tap(key);
        IsIn(EActionState.Idle, 1);
        // The left button is still down here, and holding it on must not raise the scope again.
        Match.Play(.5f);
        Assert.Equal(EActionState.Idle, Me.eActionState);
        // A release normally fires this rifle, but not after the scope has been lowered.
        Input.FeedKey(Key.MouseLeft, false);
        Match.Play(.5f);
        Assert.Equal(0, Spent);
        Match.Hold(Key.MouseLeft, .6f);
        IsIn(EActionState.Idle, 1);
        Assert.Equal(1, Spent);
    }

    [Fact]
    public void TheRightButtonAimsAndFiresNothingUntilTheLeftOneIsPressed()
    {
        Enter(Sniper);
        Input.FeedKey(Key.MouseRight, true);
        Match.Play(1);
        Assert.Equal((0, EActionState.Fire), (Spent, Me.eActionState));
        // Letting go of the right button lowers the rifle, where letting go of the left would have
        // fired it.
        Input.FeedKey(Key.MouseRight, false);
        IsIn(EActionState.Idle, 1);
        Match.Play(1);
        Assert.Equal((0, EActionState.Idle), (Spent, Me.eActionState));
        Input.FeedKey(Key.MouseRight, true);
        Match.Play(1);
        // With the right button held, a click of the left one fires, and he stays at the scope
        // until the right one is let go.
        Match.Hold(Key.MouseLeft, .1f);
        Match.Play(1);
        Assert.Equal((1, EActionState.Fire), (Spent, Me.eActionState));
        Input.FeedKey(Key.MouseRight, false);
        IsIn(EActionState.Idle, 1);
        Match.Play(1);
        Assert.Equal(1, Spent);
    }

    [Fact]
    public void InBurstModeEachFurtherPressIsAShotUntilHeLowersTheWeapon()
    {
        Enter(Sniper);
        (Gun.eShotMode, Gun.fCoolTime) = (EShotMode.Burst, .2f);
        // The first press raises the weapon and the next two fire, so 0, 1 and 2 rounds are spent.
        // From press to press it is .6 s, longer than the cool time of .2.
        for (int presses = 0; presses < 3; presses++)
        {
            Match.Hold(Key.MouseLeft, .5f);
            Match.Play(.1f);
            Assert.Equal((presses, EActionState.Fire), (Spent, Me.eActionState));
        }
        Tap(Key.Space);
        IsIn(EActionState.Idle, 1);
    }

    [Fact]
    public void AReloadFromTheScopeLeavesNoTriggerWaitingForTheRifle()
    {
        Enter(Sniper, Rifle);
        // A single round left gives him reason to load.
        Gun.iRemainAmmun = 1;
        Input.FeedKey(Key.MouseLeft, true);
        Match.Play(.3f);
        // The reload starts while the trigger is still down, and the frame between makes sure that
        // it is seen before the release, which would otherwise fire the rifle.
        Input.FeedKey(Key.R, true);
        Match.Frames();
        Input.FeedKey(Key.MouseLeft, false);
        Tap(Key.F);
        IsIn(EActionState.Idle);
        Match.Play(.3f);
        // One click has to give exactly one round from the weapon now in his hands; a press left
        // over from the scope would show as more, or as a state other than Idle.
        Match.Hold(Key.MouseLeft, .1f);
        Match.Play(1);
        Assert.Equal((EWeaponType.Assault, 1, EActionState.Idle), (CharacterHuman.WeaponTypeStateGet, Spent, Me.eActionState));
    }

    [Fact]
    public void AWeaponChangeEndsAlsoWhenItFollowsAnotherAtOnce()
    {
        Enter();
        // Each change starts in the very frame in which the one before has ended.
        foreach (var next in (EWeaponType[])[EWeaponType.Sniper, EWeaponType.Assault, EWeaponType.Sniper])
        {
            Me.OnChangeActionState(ActionCommand.ChangeWeapon);
            // A command to fire on the heels of the change must not take its place.
            Me.OnChangeActionState(ActionCommand.Fire);
            Assert.Equal(EActionState.ChangeWeapon, Me.eActionState);
            IsIn(EActionState.Idle, 1);
            // The new weapon must also hang in his right hand, not only be named as the current
            // one.
            Assert.Equal((next, Rig.WeaponR), (Gun.eType, Gun.Object.Parent!.Name));
        }
    }

    [Fact]
    public void AnEmptyWeaponLoadsByItselfWhenItIsTakenUpAgain()
    {
        Enter();
        // Kept aside, since Gun gives the other weapon after the change.
        var rifle = Gun;
        rifle.iRemainAmmun = 0;
        Tap(Key.R);
        Match.Play(.3f);
        Tap(Key.C);
        IsIn(EActionState.Idle);
        // The change broke off the loading, and the rifle has got no rounds from it.
        Assert.Equal((EWeaponType.Sniper, 0), (Gun.eType, rifle.iRemainAmmun));
        Tap(Key.C);
        // No key for loading was pressed: taking up the empty rifle is enough.
        IsIn(EActionState.Reload);
        IsIn(EActionState.Idle, 5);
        Assert.Equal((rifle, rifle.iAmmunRound), (Gun, rifle.iRemainAmmun));
    }

    [Fact]
    public void HeReloadsAndChangesWeaponOnTheRun()
    {
        Enter();
        var rifle = Gun;
        rifle.iRemainAmmun = 3;
        Tap(Key.W);
        Tap(Key.R);
        ArrivesAt("Ahead");
        IsIn(EActionState.Idle);
        Tap(Key.S);
        Tap(Key.C);
        ArrivesAt("Home");
        // The rounds came on the way out and the other weapon on the way back. The animator's
        // layer 1 has to be at 0 again, or part of the last action would still show on him.
        Assert.Equal((rifle.iAmmunRound, EWeaponType.Sniper, 0f), (rifle.iRemainAmmun, Gun.eType, Me.Animator!.GetWeight(1)));
    }

    [Fact]
    public void AnotherClientsPlayerObeysRelaysAndNoCommands()
    {
        Enter();
        // From here on he counts as steered from elsewhere: commands given on this machine must
        // leave his state alone, and relays set it.
        Bot.GamePlayerStatus = ePlayerStatus.Opponent;
        Bot.OnChangeActionState(ActionCommand.Fire);
        Assert.Equal(EActionState.Idle, Bot.eActionState);
        Bot.ProcessActionEventByNet(EActionState.Fire);
        Bot.OnChangeActionState(ActionCommand.Idle);
        // Neither the command to idle nor a relay with the number 200 may take him out of Fire.
        Bot.ProcessActionEventByNet((EActionState)200);
        Assert.Equal(EActionState.Fire, Bot.eActionState);
    }

    [Fact]
    public void AChangeOfWeaponThatDeathCutShortDoesNotSpoilTheNext()
    {
        Enter();
        Tap(Key.C);
        // He dies in the frames of the change just begun, before it could end.
        Match.Kill(Me, by: Bot);
        Match.Until(() => !Me.IsDead() && !Me.bLockInput, 8);
        Tap(Key.C);
        IsIn(EActionState.Idle);
        Assert.Equal(EWeaponType.Sniper, Gun.eType);
    }

    [Fact]
    public void ACopyChangesItsWeaponAlsoWhenBothRelaysComeAtOnce()
    {
        Enter();
        Bot.GamePlayerStatus = ePlayerStatus.Opponent;
        var other = Bot.InventoryManager!.FindNextWeapon(Bot.currentWeapon);
        // With the same weapon twice the test would prove nothing.
        Assert.NotSame(other, Bot.currentWeapon);
        Bot.InventoryManager.SetNextWeapon(other);
        // Both relays come without a frame between them, so the end of the change is told before
        // it has begun to play.
        Bot.ProcessActionEventByNet(EActionState.ChangeWeapon);
        Bot.ProcessActionEventByNet(EActionState.Idle);
        Match.Play(2);
        Assert.Same(other, Bot.currentWeapon);
        // The weight is back at 1, so the change has been played to its end and has not stopped
        // halfway.
        Assert.Equal(1, Bot.fIKWeight);
    }

    [Fact]
    public void ASlowingHitOutlastsOtherChangesOfSpeedAndBringsNoneOfThemBack()
    {
        Enter();
        float usual = Me.fMoveSpeed_s;
        Me.ChangeMoveSpeed(2);
        Me.SpecialBuffExcute(new() { debuffMovingRate = .5f, durationTime = 1 });
        // For a usual speed of 4 this is (4 + 2) / 2 = 3; restoring then gives 4 / 2 = 2, as the
        // hit still halves it, and after its one second 4 again. The added 2 must not come back
        // with it.
        Assert.Equal((usual + 2) / 2, Me.fMoveSpeed_s);
        Me.RestoreMoveSpeed();
        Assert.Equal(usual / 2, Me.naviAgent!.Speed);
        Match.Play(1.1f);
        Assert.Equal(usual, Me.naviAgent.Speed);
    }
}
