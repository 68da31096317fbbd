namespace Game.Tests;

public sealed class DrumMarkTests : IDisposable
{
    readonly LocalMatch match = Depot.Teams("""<Object name="Drum" use="Props/Drum" at="30 0 20" />""");

    public void Dispose() => match.Dispose();

    // The enemy stands in the open two metres beside it, and the mate far away or on its other side.
    [Theory, InlineData(2, false, true), InlineData(2, true, false), InlineData(8, false, false)]
    public void The_drum_beside_an_enemy_is_marked_unless_a_mate_stands_there(float away, bool withMate, bool marked)
    {
        match.PauseBots();
        match.Play(5);
        var (mate, enemy) = (match.Soldiers[1], match.Soldiers[2]);
        match.Me.WarpPosition(new(30, 0, 5));
        enemy.WarpPosition(new(30 + away, 0, 20));
        mate.WarpPosition(new(withMate ? 28 : 0, 0, 20));
        match.Me.RotateViewLookAt(new(30, 1, 20), true, false);
        match.Play(1);
        Assert.Equal(marked, GameUI.instance!.objDrum.Active);
    }
}
