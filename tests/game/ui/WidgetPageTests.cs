/*
 * Loads the Widgets level and proves that drawing it at rest allocates nothing and rebuilds no
 * run.
 */
namespace Game.Tests.Ui;

public class WidgetPageTests
{
    [Fact]
    public void Every_widget_at_rest_is_free()
    {
        using var world = new World();
        DataType.Know(typeof(JX_ScrollView).Assembly);
        Loop.Install();
        Assert.True(Level.Load("Widgets"));
        var atlas = new PaintedAtlas(1);
        var runs = new List<PanelRun>();
        // These frames and the 30 after the atlas is finished get one-time work out of the way, so
        // that the measured 50 show only what each frame costs.
        for (int i = 0; i < 30; i++) Frame();
        atlas.Finish();
        for (int i = 0; i < 30; i++) Frame();
        int changes = Changes();
        Assert.Equal(0, Garbage.Of(() => { for (int i = 0; i < 50; i++) Frame(); }));
        Assert.Equal(changes, Changes());
        Assert.Empty(world.Problems);

        void Frame()
        {
            world.Frames();
            Interface.Collect(atlas, Screen.Size, runs);
        }

        int Changes()
        {
            int sum = 0;
            foreach (var run in runs) sum += run.Version;
            return sum;
        }
    }
}
