/*
 * Starts a draw of three items, breaks it off by starting it again, and checks from the sparks
 * that the second run keeps its own time. After steps the loop and joins the names of the sparks
 * that are on, so "123" means that all three have come.
 */
namespace Game.Tests;

/// What a draw in the shop has brought is shown one by one.
public sealed class RandomBoxEffectTests
{
    [Fact]
    public void A_draw_that_begins_again_forgets_the_one_before()
    {
        using var session = new Session();
        var draw = Scene.Create(TemplateReader.Read(new("Draw", "Draw.xml", () => """
            <Object>
              <FxControl objItem="@Items/1; @Items/2; @Items/3" objFx="@Sparks/1; @Sparks/2; @Sparks/3" fDelayTime="0.5" maxCount="3" />
              <Object name="Items">
                <Object name="1"><Widget /><AlphaTween /></Object><Object name="2"><Widget /><AlphaTween /></Object><Object name="3"><Widget /><AlphaTween /></Object>
              </Object>
              <Object name="Sparks"><Object name="1" /><Object name="2" /><Object name="3" /></Object>
            </Object>
            """u8.ToArray()))).Get<FxControl>()!;
        var sparks = draw.Object.Find("Sparks")!.Children;
        string After(int frames)
        {
            for (int i = 0; i < frames; i++) Loop.Step(1 / 50f);
            string shown = "";
            foreach (var spark in sparks) if (spark.Active) shown += spark.Name;
            return shown;
        }
        // The same three calls in this order serve the first start and the restart.
        void Begin()
        {
            draw.Reset();
            draw.Init();
            draw.Play();
        }

        Begin();
        Assert.Equal("1", After(35));
        Begin();
        // .4 seconds after the restart nothing may be shown: the old spark is gone and the first
        // delay of .5 is not yet over. At .7 seconds one has come, at 1.7 all three.
        Assert.Equal("", After(20));
        Assert.Equal("1", After(15));
        Assert.Equal("123", After(50));
        Assert.True(draw.bEndFx);
        Assert.Empty(session.Problems);
    }
}
