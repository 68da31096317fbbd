/*
 * Fires real shots at a bot, or hands a hit straight to him or the player, and checks the health
 * lost, the effect, the sound and the flinch. Enter comes first in each test, since the bot, the
 * player and the gun are used right after it. Shoot is the common measure: it aims at a bone,
 * fires once and returns the health that went, which the tests compare with zero or with a hit
 * box's share. StandHimInTheOpen goes before shots that no cover may stop.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Real shots of my player's, through the cross-hair.
public sealed class SoldierHitTests : Yard
{
    /// What one shot at a bone of the bot's takes from him.
    float Shoot(string bone, float aside = 0)
    {
        float before = Bot.fHealth_s;
        // Without critical hits on either side, the losses of two shots can be compared.
        Gun.CurrentStatus!.Critical = Me.CurrentStatus!.Critical = 0;
        AimAt(Bone(Bot, bone) + Bot.right * aside);
        Match.Play(.4f);                // the camera has come to rest
        // The camera moves on after the first aim, so the bone has to be aimed at again from where
        // it came to rest.
        AimAt(Bone(Bot, bone) + Bot.right * aside);
        Match.Hold(Key.MouseLeft, .08f);
        Match.Play(1);
        return before - Bot.fHealth_s;
    }

    void StandHimInTheOpen()
    {
        Place(Bot, "Ahead");
        Bot.Object.Forward = Vector3.UnitZ;     // from behind, no hand is in the way
        Bot.ChangeMoving(EMovingState.Idle);
        Match.Play(.6f);
    }

    [Fact]
    public void AHitIsSeenWhereItStruckTheBody()
    {
        Enter();
        StandHimInTheOpen();
        AimAt(Bone(Bot, "Bip001 Pelvis"));
        string effect = Bot.HitEffectPrefab!.Name + "(Clone)";
        // None may be there yet, or the search below could find an older one.
        Assert.Null(Scene.Find(effect));
        Input.FeedKey(Key.MouseLeft, true);
        Match.Until(() => Scene.Find(effect) != null, 1);
        Input.FeedKey(Key.MouseLeft, false);
        Assert.InRange(Vector3.Distance(Scene.Find(effect)!.Position, Bone(Bot, "Bip001 Pelvis")), 0, .4f);
        Match.Until(() => Scene.Find(effect) == null, 3);
    }

    [Fact]
    public void EachPartOfTheBodyTakesItsShare()
    {
        Enter();
        StandHimInTheOpen();
        // Gives the loss at a ratio of 1: were 60 lost at .8, whole would be 75, and a part with
        // ratio 2 would have to cost 150, give or take 1.
        float whole = Shoot("Bip001 Pelvis") / Ratio(EHitBox.Body);
        Assert.InRange(whole, 55, 90);
        // Shots are fired lazily, up to four for a part, until one costs the right amount.
        Takes(EHitBox.Head, "Head");
        Takes(EHitBox.Arm, "Arm L");
        Takes(EHitBox.Leg, "Calf R");

        // A shot spreads, and an arm is narrow.
        void Takes(EHitBox part, string bone) =>
            Assert.Contains(Enumerable.Range(0, 4).Select(_ => Shoot(bone)), taken => Math.Abs(taken - whole * Ratio(part)) < 1);

        float Ratio(EHitBox part) => Bot.hitboxRatio[(int)part].damageRatio;
    }

    [Fact]
    public void LowCoverStopsShotsWhileHeDucks()
    {
        Enter();
        // A tuple is filled from left to right, so bTargetAimed is read after the shot.
        Assert.Equal((0, false), (Shoot("Head"), Me.bTargetAimed));
        // Only his stance changes before the second shot, which shows that ducking is what saved
        // him.
        Bot.ChangeMoving(EMovingState.Idle);
        Match.Play(.6f);
        Assert.True(Shoot("Head") > 0);
    }

    [Fact]
    public void ATeamMateLosesNothing()
    {
        Enter(mode: eGameMode.AI_Team_DeathMatch_Mode);
        Bot.SetTeam(Me.teamInfo!);
        StandHimInTheOpen();
        Assert.Equal((0, false), (Shoot("Spine Chest"), Me.bTargetAimed));
    }

    [Fact]
    public void WhoHasJustComeBackLosesNothing()
    {
        Enter();
        Match.Kill(Bot, by: Me);
        Match.Until(() => !Bot.IsDead(), 6);
        StandHimInTheOpen();
        // The shot leaves about a second after his return, .6 s for standing and .4 s for aiming,
        // so his invincibility has to outlast that.
        Assert.Equal(0, Shoot("Spine Chest"));
        Match.Until(() => !Bot.Invincible, 3);
        Assert.True(Shoot("Spine Chest") > 0);
    }

    [Fact]
    public void AHitIsHeardOfHim()
    {
        Enter();
        Core.Presenter.Get<SoundManager>()!._EffectMute = false;
        var sounds = Me.Object.Get<EventSound>()!;
        bool HasHisVoice()      // it comes with a bundle that is read beside the game
        {
            // The bundle loads in real time, which SpinUntil waits for; a step of zero runs the
            // loop without moving the game's clock on.
            Loop.Step(0);
            return sounds.GetAudioSource2D(SoundTag.Damage) != null;
        }
        Assert.True(System.Threading.SpinWait.SpinUntil(HasHisVoice, TimeSpan.FromMinutes(1)));
        Me.OnAttacked(Bot, new() { attackerTop = Bot, fDamageAmount = 10 }, false);
        Match.Frames(5);
        Assert.Contains(Scene.All<Sound>(true), sound => sound.Playing && !sound.Positional && sound.Clip!.Name.Contains("Grunt"));
    }

    [Fact]
    public void AHitMakesHimFlinchButNotLeaveHisCover()
    {
        Enter();
        Input.FeedKey(Key.MouseLeft, true);
        Match.Play(.3f);
        Input.FeedKey(Key.MouseLeft, false);
        Me.OnChangeActionState(ActionCommand.Idle);
        Me.OnAttacked(Bot, new() { attackerTop = Bot, fDamageAmount = 10 }, false);
        Match.Frames();
        Assert.True(Me.Animator!.State(Me.iDamageAnimLayerIndex).Is("Hit"));
        Match.Play(1);
        Assert.InRange(Height(Me), .8f, 1.14f);
    }

    [Fact]
    public void EachHitOfABurstIsSeenOnHim()
    {
        Enter();
        int jerks = 0;
        for (int shot = 0; shot < 4; shot++)
        {
            Bot.OnAttacked(Me, new() { attackerTop = Me, fDamageAmount = 1 }, false);
            Match.Frames(2);
            var state = Bot.Animator!.State(Bot.iDamageAnimLayerIndex);
            // A low time shows that the state began anew with this hit and did not just run on
            // from the last one.
            if (state.Is(shot == 0 ? "Hit" : "HitAgain") && state.Time < .2f) jerks++;
            Match.Play(.12f);
        }
        Assert.Equal(4, jerks);
        Match.Play(1);
        Assert.False(Bot.Animator!.State(Bot.iDamageAnimLayerIndex).Is("HitAgain"));
    }
}
