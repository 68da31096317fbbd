using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Setting off, running past cover and settling behind the next one, he turns from the waist rather than stretch out the gun in one hand.
public sealed class BothHandsTests
{
    [Theory, InlineData("South/A4", Key.A), InlineData("South/B1", Key.D)]
    public void From_cover_to_cover_both_hands_are_on_the_rifle(string from, Key key)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var me = match.Me;
        var cover = Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == from);
        me.WarpToWaypoint(cover);
        me.SetCoverType();
        me.rViewRotation.FromLookDirection(cover.forward, Vector3.UnitY);
        match.Play(1.5f);
        match.Hold(key);
        Assert.True(me.IsMoving());
        int apart = 0;
        for (int frame = 0; frame < 100; frame++, match.Frames())
        {
            if (SecondHandOffBarrel(me) > .11f) apart++;
            Assert.True(ElbowBends(me) > 45, $"In frame {frame} he holds the rifle at arm's length.");
        }
        Assert.InRange(apart, 0, 8);        // as long as it takes to get from one shoulder to the other
    }

    // In degrees, of the arm that carries it.
    static float ElbowBends(CharacterHuman man)
    {
        var hand = man.Object.Get<Soldier>()!.Bones[(int)(man.HoldsInLeftHand ? Bone.HandL : Bone.HandR)];
        Vector3 elbow = hand.Parent!.Position, shoulder = hand.Parent.Parent!.Position;
        return Vectors.Angle(elbow - shoulder, hand.Position - elbow);
    }

    // The wrist is somewhat beside what it holds.
    static float SecondHandOffBarrel(CharacterHuman man)
    {
        var gun = man.currentWeapon!.Object;
        var hand = gun.ToLocal(man.Object.Get<Soldier>()!.Bones[(int)(man.HoldsInLeftHand ? Bone.HandR : Bone.HandL)].Position);
        return new Vector3(hand.X, hand.Y, hand.Z - Math.Clamp(hand.Z, .05f, .3f)).Length();
    }
}
