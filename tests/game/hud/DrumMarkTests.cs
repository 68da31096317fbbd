/*
 * Tests the explosive drum in a small depot with one drum at (30, 0, 20): when the HUD marks it as
 * a target, and what it says to a player whom a blast of his own side spares. xUnit builds the
 * class anew for every case, so each starts with a fresh match and an unharmed drum, and Dispose
 * ends that match.
 */
using System.Linq;

namespace Game.Tests;

public sealed class DrumMarkTests : IDisposable
{
    readonly LocalMatch match = Depot.Teams("""<Object name="Drum" use="Props/Drum" at="30 0 20" />""");

    public void Dispose() => match.Dispose();

    // The enemy stands two metres beside it, and the mate far away, on its other side, or in the line of fire.
    [Theory, InlineData(2, 0, 20, true), InlineData(2, 28, 20, false), InlineData(2, 30.3f, 12, false), InlineData(8, 0, 20, false)]
    public void The_drum_beside_an_enemy_who_has_ducked_is_marked_unless_a_mate_stands_there_or_in_the_way(float away, float mateX, float mateZ, bool marked)
    {
        match.PauseBots();
        match.Play(5);
        var (mate, enemy) = (match.Soldiers[1], match.Soldiers[2]);
        match.Me.WarpPosition(new(30, 0, 5));
        enemy.WarpPosition(new(30 + away, 0, 20));
        mate.WarpPosition(new(mateX, 0, mateZ));
        // The rest go 30 m below the ground, where they can neither be seen nor stand in the way.
        foreach (var other in match.Soldiers.Where(one => one != match.Me && one != mate && one != enemy)) other.Object.Position -= System.Numerics.Vector3.UnitY * 30;
        match.Me.RotateViewLookAt(new(30, 1, 20), true, false);
        match.Play(1);
        Assert.False(GameUI.instance!.objDrum.Active);      // he sees him
        // A thin wall one metre in front of the enemy hides him. It is 1.4 m wide, so with the
        // enemy at x = 32 it covers 31.3 to 32.7 and leaves the drum at x = 30 in view.
        new SceneObject { Position = enemy.position - System.Numerics.Vector3.UnitZ, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(1.4f, 6, .1f);
        match.Play(1);
        Assert.Equal(marked, GameUI.instance.objDrum.Active);
        enemy.Object.Position -= System.Numerics.Vector3.UnitY * 9;      // he is out of sight
        match.Play(1.1f);
        Assert.False(GameUI.instance.objDrum.Active);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whom_a_barrel_of_his_own_side_spares_reads_why(bool isBesideIt)
    {
        match.PauseBots();
        // An earlier notice could be mistaken for the answer, so the screen has to be free first.
        match.Until(() => match.Me.bFirstMoveArrived && !GameUI.instance!.HasNotice);
        var drum = Scene.All<InteractiveObject>().Single();
        match.Me.WarpPosition(new(30, 0, isBesideIt ? 18 : 5));
        float health = match.Me.fHealth_s;
        // The blast is put down to a team mate. Two metres away it is explained, fifteen metres
        // away it is not, and neither costs health.
        drum.Explosion(0, match.Soldiers[1].uNetId);
        match.Play(3);          // a more urgent line may stand there first
        Assert.Equal(health, match.Me.fHealth_s);
        string said = ((UIWnd_SimpleNotice)GameUI.instance!.GetUIWnd(eUIWndType.SimpleNotice)!).message.Text;
        Assert.Equal(isBesideIt, said == "Barrels that you or your team blow up hurt only enemies.");
    }
}
