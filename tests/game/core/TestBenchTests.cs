/*
 * Tries out the components of developers' test levels in a started client that every test shares
 * the set-up of. Placed.Create builds objects from a piece of level text, input or calls set them
 * going, and frames let them work. Dispose then adds a check to each test: the client must have
 * reported no problem.
 */
using System.IO;
using System.Numerics;

namespace Game.Tests;

/// What developers put into levels of their own.
public sealed class TestBenchTests : IDisposable
{
    readonly Client client = new Client().Start();

    public void Dispose()
    {
        Assert.Empty(client.Problems);
        client.Dispose();
    }

    [Theory, InlineData(false, 5), InlineData(true, -5)]
    public void One_finger_turns_the_demo_figure_and_two_let_it_walk(bool back, float way)
    {
        var figure = Placed.Create("""
            <Animator /><DemoBtn /><DemoPlayer anim="@" rotCam="@Eye" objLookTr="@Goal" BackBtn="@" />
            <Object name="Eye" at="0 2 -3"><Camera /></Object><Object name="Goal" />
            """);
        figure.Get<DemoBtn>()!.OnPress(back);
        // The finger goes from 600 to 610, and these ten units turn the figure by 80 degrees
        // without moving it.
        foreach (float x in (float[])[600, 605, 610])
        {
            Input.FeedTouch(1, new(x, 300), true);
            client.Frames();
        }
        Assert.Equal(80, figure.LocalEuler.Y, .1f);
        Assert.Equal(Vector3.Zero, figure.Position);
        Input.FeedTouch(2, new(200, 300), true);
        client.Frames(50);
        // The figure now looks 80 degrees aside, so the way is measured along its own Forward; the
        // sign tells walking ahead from walking back.
        Assert.Equal(way, Vector3.Dot(figure.Position, figure.Forward), .15f);
    }

    [Fact]
    public void A_test_impact_faces_the_shot_and_goes_again()
    {
        var wall = Placed.Create("""<RecoilImpactTest impactPrefab="@Hole" destroyTime="1" /><Object name="Hole" />""");
        wall.Get<RecoilImpactTest>()!.OnAttackedRecoil([new(1, 2, 3), Vector3.UnitX]);
        var hole = Scene.FindPath("Hole(Clone)")!;
        // The shot is a point and a direction: the hole sits at the point and looks against UnitX,
        // hence -1.
        Assert.Equal((new(1, 2, 3), -1), (hole.Position, MathF.Round(hole.Forward.X)));
        client.Frames(55);
        // The variable still holds the object; == counts a destroyed one as null, which
        // Assert.Null, looking at the reference, would not.
        Assert.True(hole == null);
    }

    [Fact]
    public void An_effects_bench_has_depth_and_keeps_its_frame_rate()
    {
        var camera = Placed.Create("<Camera /><FxTest />").Get<Camera>()!;
        Clock.FrameRate = 30;
        client.Frames(2);
        Assert.Equal((true, 60), (camera.DepthTexture, Clock.FrameRate));
    }

    [Fact]
    public void A_control_file_that_is_missing_is_made_and_one_that_is_there_is_left_alone()
    {
        var (file, path) = (new StreamImportControlFile(), Files.PathOf("local.abr"));
        file.Load(path);
        Assert.Equal(("", true), (file.Text, File.Exists(path)));
        File.WriteAllText(path, "<Bundles />");
        // The second Load must read the new content and not overwrite it with an empty file.
        file.Load(path);
        Assert.Equal("<Bundles />", file.Text);
    }

    [Fact]
    public void A_second_battle_of_a_developers_level_gives_way()
    {
        // The tag alone marks a battle as present, before the second one is created.
        new SceneObject("Battle").Tag = nameof(GameInfo);
        var second = Placed.Create("<GameInfoDev />");
        client.Frames();
        Assert.True(second == null);
    }

    [Fact]
    public void The_page_of_web_buttons_opens_the_test_page()
    {
        var program = new RecordedApplication();
        App.Host = program;
        Settings.Set("TestPage", "https://example.org/test");
        Placed.Create("<Test_Script_001 />");
        client.Frames(2);
        Input.FeedPointer(new(125, Screen.Height - 325));
        // A click takes a press and a release in different frames; holding the button for two
        // frames must still open the page only once.
        foreach (bool down in (bool[])[true, false])
        {
            Input.FeedKey(Key.MouseLeft, down);
            client.Frames(2);
        }
        Assert.Equal(["open https://example.org/test"], program.Events);
    }
}
