/*
 * Puts the player's soldier at the cover named Far, with bots at chosen places around it, and
 * checks on which side he ends up. Yard supplies the scene and the helpers; each test enters a
 * match, places everyone, gives one cause to move and then reads position and waypoint. Along z he
 * starts at 20, and the bots' coordinates are chosen relative to that.
 */
using System.Numerics;

namespace Game.Tests;

/// When the player's soldier goes to another side of his cover, and when he stays where his player has left him.
public sealed class GoesRoundTests : Yard
{
    const eGameMode Teams = eGameMode.AI_Team_DeathMatch_Mode, Alone = eGameMode.AI_Individual_DeathMatch_Mode;

    /// <summary>
    /// He starts at z 20, so anything below 19 means that he has left that side.
    /// </summary>
    bool HasGone => Me.position.Z < 19;

    /// <summary>
    /// The damage is a single point, so that the hit counts as a cause to move and hardly as harm.
    /// </summary>
    void Hit(CharacterHuman by) => Me.OnAttacked(by, new() { attackerTop = by, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);

    [Theory]
    [InlineData("is hit", Teams, true), InlineData("fires", Teams, true), InlineData("presses Q", Teams, true), InlineData("presses Q", Alone, true)]
    [InlineData("is hit", Alone, true), InlineData("fires", Alone, true), InlineData("looks round", Teams, false), InlineData("waits", Teams, false)]
    [InlineData("is hit as he looks round", Teams, false), InlineData("is hit as he reloads", Teams, false)]
    public void WithAnEnemyOnHisOpenSideHeGoesRoundWhenHe(string does, eGameMode mode, bool goes)
    {
        Enter(mode: mode);
        Place(Me, "Far");
        TurnView(180);
        // At z 28 the bot is on the same side of the cover as the soldier, who stands at 20.
        Bot.WarpPosition(new(0, 0, 28));
        Bot.Object.Forward = -Vector3.UnitZ;
        Match.Play(1);
        Assert.Equal(20, Me.position.Z, .1f);
        switch (does)
        {
            case "is hit": Hit(Bot); break;
            case "fires": Match.Hold(Key.MouseLeft, .5f); break;
            case "presses Q": Tap(Key.Q); break;
            case "looks round": TurnView(180); break;
            case "is hit as he looks round": LookRound(); break;
            case "is hit as he reloads":
                Gun.iRemainAmmun = 10;
                Tap(Key.R);
                Match.Play(.3f);
                Hit(Bot);
                break;
        }
        if (goes) Match.Until(() => HasGone && !Me.IsMoving(), 4);
        // These two seconds also run after he has gone round, so he must stay there; where he
        // should not go, they give him time to do it wrongly.
        Match.Play(2);
        // The waypoint is compared too: he may change sides but not covers.
        Assert.Equal((goes, Point("Far")), (HasGone, Me.waypointCurrent));

        void LookRound()
        {
            for (int i = 0; i < 80; i++)
            {
                TurnView(2);
                // Comes in the middle of the turn, after 21 of the 80 steps of 2 degrees.
                if (i == 20) Hit(Bot);
            }
        }
    }

    /// Two others are near its other side, where a wall is still between them and him.
    [Theory, InlineData(false), InlineData(true)]
    public void WhereHeDucksAndIsHitHeDoesNotStayIfAnotherSideIsLessOpen(bool isHit)
    {
        Enter(mode: Teams, bots: 4);
        // The wall reaches from the ground to a height of 4 and from x -10 to 10, between the two
        // at z 8 and the cover.
        new SceneObject { Position = new(0, 2, 12), Layer = GameRayCheckLayer.LevelObjectLayer }.Add<BoxCollider>().Size = new(20, 4, .4f);
        Place(Me, "Far");
        TurnView(180);
        Vector3[] places = [new(-10, 0, -5), new(0, 0, 28), new(-2, 0, 8), new(2, 0, 8)];       // the first is his mate
        for (int i = 0; i < places.Length; i++) Match.Bots[i].WarpPosition(places[i]);
        Match.Play(1);
        Assert.Equal(20, Me.position.Z, .1f);
        if (isHit) Hit(Match.Bots[1]);
        Match.Play(3);
        Assert.Equal(isHit, HasGone);
    }

    /// <summary>
    /// Multiplying x by the side lets one test serve both ends. With the enemy at x -12, a soldier
    /// at 1.5 gives -1.5, which is below -1.2: he is at the end away from the enemy.
    /// </summary>
    [Theory, InlineData(1), InlineData(-1)]
    public void AnEnemyWhoSeesBothSidesOfHisCoverMakesHimDuckBehindItsEnd(int side)
    {
        Enter(mode: Teams);
        Place(Me, "Far");
        Bot.WarpPosition(new(12 * side, 0, 19));
        Hit(Bot);
        Match.Until(() => Me.position.X * side < -1.2f && !Me.IsMoving(), 4);
        Assert.Equal((19, Point("Far")), (MathF.Round(Me.position.Z, 1), Me.waypointCurrent));
        AimAt(Bot.position);
        Assert.False(Me.bInverseWP, "His cover is before him.");
        Match.Play(2);
        Assert.True(Me.position.X * side < -1.2f);
    }

    /// <summary>
    /// Either end will do, hence the absolute value. What counts is that just one of the two bots
    /// still sees him.
    /// </summary>
    [Fact]
    public void HitBetweenTwoWhoSeeBothSidesOfHisCoverHeHidesFromOne()
    {
        Enter(mode: Teams, bots: 2);
        Place(Me, "Far");
        Match.Bots[0].WarpPosition(new(12, 0, 19));
        Match.Bots[1].WarpPosition(new(-12, 0, 19));
        Hit(Bot);
        Match.Until(() => MathF.Abs(Me.position.X) > 1.2f && !Me.IsMoving(), 4);
        Assert.Equal(1, Me.CountSeeing(Me.position));
    }
}
