/*
 * Follows soldiers in the yard from the deadly hit through the fall to their return, or to their
 * leaving. The falls are played either by the animator or by the rag doll, which the tests choose
 * with bPlayerRagdollEnable before the hit. They are judged by where bones and hit boxes are: how
 * high, how far from the place of death, and how steadily they move. IsBackInTheFight closes the
 * tests of a return, as a body may look alive and still have its hit boxes or its weapon in the
 * state of the dead.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class SoldierDeathTests : Yard
{
    /// <summary>
    /// The test framework makes a new object for each case, so each starts in a yard just entered.
    /// </summary>
    public SoldierDeathTests() => Enter();

    /// <summary>
    /// Waits for him to live and obey again, then checks health, rounds, posture and hit boxes. It
    /// fires one round itself, so whoever calls it goes on with a magazine that is one short.
    /// </summary>
    void IsBackInTheFight()
    {
        Match.Until(() => !Me.IsDead() && !Me.bLockInput, 8);
        Match.Play(.5f);
        Assert.Equal((Me.CurrentStatus!.MaxHealth, Gun.iAmmunRound), ((int)Me.fHealth_s, Gun.iRemainAmmun));
        Assert.InRange(Height(Me), .9f, 1.14f);
        // The pelvis has to be near his position again, or the skeleton would still lie where it
        // fell.
        Assert.InRange(Vector3.Distance(Bone(Me, "Bip001 Pelvis"), Me.position), .2f, .5f);
        // A ray from 1 m above his head down to it must meet a hit box, which shows that they have
        // come back with the bones.
        Assert.True(Physics.Ray(Bone(Me, "Head") + Vector3.UnitY, -Vector3.UnitY, out _, 1, Layers.Mask("CharacterHitBox")));
        Match.Hold(Key.MouseLeft, .1f);
        Assert.Equal(Gun.iAmmunRound - 1, Gun.iRemainAmmun);
    }

    [Theory]
    [InlineData(Key.MouseLeft, true)]
    [InlineData(Key.W, true)]
    [InlineData(Key.R, false)]
    [InlineData(Key.F, false)]
    public void KilledInTheMiddleOfAnythingHeFallsAndComesBack(Key doing, bool ragDoll)
    {
        Me.bPlayerRagdollEnable = ragDoll;
        Gun.iRemainAmmun = 20;
        Input.FeedKey(doing, true);
        Match.Play(.3f);
        Match.Kill(Me, by: Bot);
        // Noted right after the hit. The key stays down for 4.5 s more, and the dead man must
        // neither move nor shoot by it.
        var (place, rounds) = (Me.position, Gun.iRemainAmmun);
        Match.Play(4.5f);
        Input.FeedKey(doing, false);
        // The animator is off just when the rag doll has taken over.
        Assert.Equal((place, rounds, ragDoll), (Me.position, Gun.iRemainAmmun, !Me.Animator!.Enabled));
        Assert.All(Me.hitBoxArray, box => Assert.InRange(box.Object.Position.Y, 0, .6f));
        Assert.InRange(Vector3.Distance(Bone(Me, "Head"), place), 0, 3);
        IsBackInTheFight();
    }

    [Theory, InlineData(-25), InlineData(0), InlineData(25)]
    public void HeFallsAlongHisCoverAndNotIntoIt(float turned)
    {
        // Without the rag doll the animator plays the fall, and it is the choice of that fall that
        // is tested.
        Bot.bPlayerRagdollEnable = false;
        Bot.Object.Turn(Vector3.UnitY, turned);
        Match.Play(.3f);
        Match.Kill(Bot, by: Me);
        while (Bot.Animator!.GetFloat("DeadType") == 0) Bot.SetPlayerDeadType();      // until he draws the fall on his face
        Match.Play(2);
        // However he was turned, his head may lie at most half a metre from 20 in Z, so he has
        // fallen along X.
        Assert.InRange(Bone(Bot, "Head").Z, 19.5f, 20.5f);
    }

    [Fact]
    public void ABlastThrowsHimAtOnceAndAsHardTheSecondTime()
    {
        Me.bPlayerRagdollEnable = true;
        var doll = Me.playerRagdollComp!;
        // The second death shows whether anything of the first is left: a factor of 1.7 put on a
        // kept force again would make it 2.89.
        for (int deaths = 0; deaths < 2; deaths++)
        {
            var hips = Bone(Me, "Bip001 Pelvis");
            Me.OnAttacked(Bot, new() { attackerTop = Bot, fDamageAmount = 9999, eDamageType = EDamageType.Rocket }, false);
            Assert.Equal(doll.explosionForce * 1.7f, doll.explosionForceVec.Length(), .01f);
            Match.Until(() => Vector3.Distance(Bone(Me, "Bip001 Pelvis"), hips) > .5f, .4f);      // up, or rather to a side
            // Forced, so it doesn't wait for the end of the fall.
            Me.Resurrect(Me.FindClosestPlayerStart(), bForceResurrect: true);
            IsBackInTheFight();
            Match.Play(3);
        }
    }

    [Theory, InlineData(EDamageType.Rocket), InlineData(EDamageType.ObjectExplosion), InlineData(EDamageType.Bullet)]
    public void ABotFallsWithinAFewMetresAndLiesOnTheGround(EDamageType type)
    {
        Bot.bPlayerRagdollEnable = true;
        var place = Bot.position;
        Bot.OnAttacked(Me, new() { attackerTop = Me, fDamageAmount = 9999, eDamageType = type }, false);
        float highest = 0;
        // Forty looks at .1 s make 4 s. The highest is kept because he may fly up and be down
        // again by the end.
        for (int i = 0; i < 40; i++, Match.Play(.1f)) highest = MathF.Max(highest, Bone(Bot, "Bip001 Pelvis").Y);
        Assert.InRange(highest, 0, 3);
        Assert.InRange(Bone(Bot, "Bip001 Pelvis").Y, 0, .5f);
        Assert.InRange(Vector3.Distance(Bone(Bot, "Bip001 Pelvis"), place), 0, 5);
    }

    /// The physics would hold his bent legs up for a moment, and he would hang over the ground.
    [Fact]
    public void WhoIsShotOnlyFalls()
    {
        Bot.bPlayerRagdollEnable = true;
        Match.Play(.3f);
        Bot.OnAttacked(Me, new() { attackerTop = Me, fDamageAmount = 9999, eDamageType = EDamageType.Bullet }, false);
        // Measured from the moment the rag doll takes over, as the fall before that is the
        // animator's.
        Match.Until(() => Bot.playerRagdollComp!.bRunningRagDoll, 1);
        // The rise is taken against the lowest point so far: heights of .5, .3 and .32 give .02,
        // which passes, though he never got back to .5.
        float lowest = Bone(Bot, "Bip001 Pelvis").Y, rises = 0;
        for (int i = 0; i < 60; i++)
        {
            Match.Frames();
            float height = Bone(Bot, "Bip001 Pelvis").Y;
            (lowest, rises) = (MathF.Min(lowest, height), MathF.Max(rises, height - lowest));
        }
        Assert.InRange(rises, 0, .03f);
        Assert.InRange(lowest, 0, .25f);
    }

    /// From the hit until he lies there he never stands still.
    [Fact]
    public void WhoIsShotGoesDownWithoutAPause()
    {
        const float Still = .01f, Pause = .03f;        // metres a picture, seconds
        Bot.bPlayerRagdollEnable = true;
        Match.Play(.3f);
        Bot.OnAttacked(Me, new() { attackerTop = Me, fDamageAmount = 9999, eDamageType = EDamageType.Bullet }, false);
        Match.Play(.1f);
        float still = 0, longest = 0;
        // Ends when his head is below .4. Should he stop above that, the pause grows past its
        // limit and the check in the loop ends the test.
        for (var last = Bone(Bot, "Head"); last.Y > .4f; last = Bone(Bot, "Head"))
        {
            Match.Frames();
            // Any picture in which the head moves at least 1 cm sets the count back to 0, so only
            // unbroken stillness adds up.
            still = Vector3.Distance(Bone(Bot, "Head"), last) < Still ? still + LocalMatch.Step : 0;
            longest = MathF.Max(longest, still);
            Assert.InRange(longest, 0, Pause);
        }
    }

    [Fact]
    public void AnEarlyResurrectionWaitsForTheEndOfHisFall()
    {
        Match.Kill(Me, by: Bot);
        Me.Resurrect(Me.FindClosestPlayerStart(), false);
        // Asked for at once and not forced, his return has to hold off for about a second.
        Assert.InRange(Match.Until(Me.IsMoving), .9f, 1.2f);
    }

    [Fact]
    public void WithNowhereToGoHeCanSteerAtOnce()
    {
        Match.Kill(Me, by: Bot);
        Match.Play(1.5f);
        // With no place given he gets up where he is, and the key right after must already steer
        // him.
        Me.Resurrect(null, false);
        Tap(Key.W);
        ArrivesAt("Ahead");
    }

    [Fact]
    public void WhoLeavesTheMatchCountsAsDeadAndIsSoonGone()
    {
        var bot = Bot;
        bot.OnEscape();
        // Even a forced return must not bring back one who has left.
        bot.Resurrect(null, true);
        // His place in the yard is free for others at once, while his body stays for about 3 s
        // more.
        Assert.True(bot.IsDead() && !Point("Far").IsOccupied);
        Assert.InRange(Match.Until(() => !bot.Object.Active), 2.9f, 3.1f);
    }
}
