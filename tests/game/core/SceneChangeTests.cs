/*
 * Runs a client through changes of level and checks what scenes and components meet on the way.
 * Enter pushes a TransitionSceneCommand, frames carry it out, and ArenaScene and Ground report
 * through Note, which adds the gate, the time scale and the presenter of that moment to the list
 * seen. The script name plus "Scene" gives the presenter's type, so the script "Arena" leads to
 * ArenaScene.
 */
namespace Game.Tests;

public class SceneChangeTests
{
    /// <summary>
    /// Static because the game itself makes the scenes and components that write here, and they
    /// hold no reference to the test.
    /// </summary>
    static readonly List<string> seen = [];

    static void Note(string what) =>
        seen.Add($"{what}; gate {(Core.Process.Enable ? "open" : "locked")}, time x{Clock.Scale}, presenter {(Core.ScenePresenter == null ? "none" : Core.ScenePresenter.GetType().Name)}");

    public sealed class ArenaScene : BaseScene
    {
        public override void Initialize()
        {
            Note($"arena begins at '{StateCoroutine}'");
            base.Initialize();
        }

        public override void Release() => Note("arena is left");
        protected override void Destroyed() { base.Destroyed(); Note("arena ends"); }
    }

    public sealed class BrokenScene : BaseScene
    {
        public override void Release() => throw new InvalidOperationException("cannot leave");
    }

    public sealed class StillbornScene : BaseScene
    {
        public override void Initialize() => throw new InvalidOperationException("cannot start");
    }

    public sealed class Ground : Component
    {
        protected override void Created() => Note("ground is there");
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so none sees the notes of the one before.
    /// </summary>
    public SceneChangeTests() => seen.Clear();

    static Client Play() => new Client()
        .With("Levels/Arena.xml", """<Object name="Arena"><Object name="Ground"><Ground /></Object></Object>""")
        .With("Levels/Broken.xml", """<Object name="Broken" />""")
        .Start();

    static void Enter(string level, string script)
    {
        var command = new TransitionSceneCommand(level);
        command.CommandScript(script);
        // Travels with the command and comes back as StateCoroutine when the new scene begins.
        command.CommandStateCoroutine("Round2");
        Core.PushCommand(command);
    }

    [Fact]
    public void A_change_locks_the_gate_until_the_new_levels_presenter_is_there()
    {
        using var client = Play();
        Clock.SetScale("slow motion", .5f);
        Enter("Arena", "Arena");
        client.Frames();
        Assert.False(Core.Process.Enable);
        Assert.IsType<BeginScene>(Core.ScenePresenter);

        while (Level.Current != "Arena") client.Frames();
        // Components of the new level are created while there is no presenter at all; ArenaScene
        // follows a frame later.
        Assert.Equal(["ground is there; gate locked, time x0, presenter none"], seen);
        client.Frames();
        Assert.Equal("arena begins at 'Round2'; gate open, time x0.5, presenter ArenaScene", seen[^1]);
        // Slow motion still held while Initialize took its note, but it does not outlast that
        // frame.
        Assert.Equal(1, Clock.Scale);

        seen.Clear();
        Enter("Begin", "Begin");
        client.Frames(10);
        Assert.Equal(["arena is left; gate locked, time x0, presenter ArenaScene",
            "arena ends; gate locked, time x0, presenter ArenaScene"], seen);
        Assert.IsType<BeginScene>(Core.ScenePresenter);
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void A_presenter_that_fails_to_leave_does_not_stop_the_change()
    {
        using var client = Play();
        Enter("Broken", "Broken");
        client.Frames(10);
        Enter("Arena", "Arena");
        client.Frames(10);
        Assert.IsType<ArenaScene>(Core.ScenePresenter);
        // Release threw once, and ArenaScene came in all the same.
        Assert.Single(client.Problems);
    }

    /// <summary>
    /// Three ways to fail: no type for the script name, an Initialize that throws, and a level that
    /// was never supplied.
    /// </summary>
    [Theory]
    [InlineData("Arena", "Nobody", "There is no scene presenter NobodyScene.")]
    [InlineData("Arena", "Stillborn", "StillbornScene did not start.")]
    [InlineData("Nowhere", "Arena", "The change to Nowhere broke off.")]
    public void A_change_that_cannot_end_tells_the_player(string level, string script, string problem)
    {
        using var client = Play();
        Enter(level, script);
        client.Frames(10);
        Assert.Contains(problem, client.Problems);
    }

    [Fact]
    public void Any_level_can_be_the_first_and_counts_as_a_battle()
    {
        // No change command runs here, so the presenter has to be picked without a script name.
        using var client = new Client()
            .With("Levels/Harbour.xml", """<Object name="Harbour"><Object use="GameCore" name="GameCore" /></Object>""").Start("Harbour");
        Assert.IsType<InGameScene>(Core.ScenePresenter);
    }
}
