/*
 * Plays small films, written as templates, in a test world and compares what their events report
 * with the expected order. Make stores a film under Movies/Film, creates it as an object and
 * returns its Sequence; the tests then step time and look at the frame reached. Note writes each
 * call it gets into the static list Heard, which is shared by its instances and cleared through
 * Statics.OnReset. Films run at 30 frames a second, which is what the step lengths and counts in
 * the tests rest on. The last test needs no world, as it checks the curve of NodePath alone.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Sequences;

public class SequenceTests
{
    public class Note : SequenceEvent
    {
        public static readonly List<string> Heard = [];
        /// <summary>
        /// Has to stand below Heard: static fields are initialised in the order of the text, and
        /// the delegate binds the list that exists by then.
        /// </summary>
        static readonly bool reset = Statics.OnReset(Heard.Clear);
        [Stored] public bool Pauses;

        void Say(string what) => Heard.Add($"{Object.Name} {what}");
        /// <summary>
        /// Speaks before it pauses the sequence, so that "B begins" comes ahead of "B pauses".
        /// </summary>
        protected override void Begun() { Say("begins"); if (Pauses) Object.InParents<Sequence>()!.Pause(); }
        protected override void Finished() => Say("finishes");
        protected override void Stopped() => Say("stops");
        protected override void Paused() => Say("pauses");
        protected override void Resumed() => Say("resumes");
    }

    /// <summary>
    /// C would run to 99, but the sequence ends at 60, and C has to finish there all the same.
    /// </summary>
    const string Film = """
        <Object>
          <Sequence length="60" />
          <Object name="A"><Note from="0" to="9" /></Object>
          <Object name="B"><Note from="10" to="12" /></Object>
          <Object name="C"><Note from="50" to="99" /></Object>
        </Object>
        """;

    static Sequence Make(World world, string film = Film)
    {
        world.Content(("Movies/Film.xml", film));
        return Scene.Create(Assets.Get<SceneObject>("Movies/Film")!).Get<Sequence>()!;
    }

    [Theory]
    [InlineData(.01f, 250)]
    [InlineData(.3f, 8)]       // leaps over whole events
    public void Events_begin_and_finish_in_their_order_however_long_a_frame_is(float frame, int frames)
    {
        using var world = new World();
        var sequence = Make(world);
        sequence.Play();
        // A step of .3 s covers nine frames, so B, from 10 to 12, begins and finishes within the
        // step from 9 to 18. Both rows run for more than the 2 s that 60 frames take.
        for (int i = 0; i < frames; i++) Loop.Step(frame);
        Assert.Equal(["A begins", "A finishes", "B begins", "B finishes", "C begins", "C finishes"], Note.Heard);
        Assert.True(sequence.Frame == 60 && !sequence.Playing);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void It_pauses_where_an_event_says_so_and_stops_without_rewinding()
    {
        using var world = new World();
        // Only B starts at 10, so only B gets the flag.
        var sequence = Make(world, Film.Replace("from=\"10\"", "Pauses=\"true\" from=\"10\""));
        sequence.Play();
        // Five seconds would play the whole film. Steps of three frames would go from 9 to 12, yet
        // the sequence has to halt at 10, where B begins.
        world.Frames(50, .1f);
        Assert.Equal(["A begins", "A finishes", "B begins", "B pauses"], Note.Heard);
        Assert.Equal(10, sequence.Frame);
        sequence.Resume();
        // .02 s is .6 of a frame: B resumes, but the sequence is still at 10 and short of B's end,
        // so Stop makes it stop rather than finish.
        world.Frames(1, .02f);
        sequence.Stop();
        Assert.Equal(["B resumes", "B stops"], Note.Heard[4..]);
        world.Frames(10);
        Assert.Equal(10, sequence.Frame);
        sequence.Play();
        Assert.Equal("A begins", Note.Heard[^1]);
    }

    [Fact]
    public void Its_own_events_show_move_and_slow_things()
    {
        using var world = new World().Content(("Movies/Rise.clip", "move \"\" 0: 0 0 0 .5: 0 4 0"));
        Loop.Install();
        var sequence = Make(world, """
            <Object>
              <Sequence length="90" />
              <Object name="Lift" active="false" />
              <Object name="Line">
                <Timeline target="@../Lift" />
                <Shows from="3" to="60" /><Acts from="6" clip="Movies/Rise" />
                <Slows from="30" to="45" speed="0.5" />
              </Object>
            </Object>
            """);
        var lift = sequence.Object.Find("Lift")!;
        sequence.Play();
        // Thirty steps reach frame 30. The clip began at 6 and takes .5 s, or 15 frames, so the
        // lift has been at its top since 21.
        world.Frames(30, 1 / 30f);
        Assert.True(lift.Active);
        Assert.Equal(4, lift.LocalPosition.Y, .001f);
        world.Frames(3, 1 / 30f);
        Assert.Equal(.5f, Clock.Scale);
        // The slow stretch up to 45 takes about 24 steps from here and the rest up to 90 another
        // 45, so 90 steps go past the end. Shows has hidden the lift again at 60.
        world.Frames(90, 1 / 30f);
        Assert.Equal(1, Clock.Scale);
        Assert.False(lift.Active);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void A_movie_ends_two_frame_ends_after_its_sequence_and_an_unknown_one_at_once()
    {
        using var world = new World();
        // Leaves the film among the assets but no instance of it, so that what is heard later
        // comes from Movie.Show.
        Make(world).Object.DestroyNow();
        var viewer = new SceneObject("Viewer").Add<Note>();
        var unknown = viewer.Run(Movie.Show("Away.mp4"));
        world.Frames();
        Assert.False(unknown.Ended);
        world.Frames();
        Assert.True(unknown.Ended);
        var film = viewer.Run(Movie.Show("Film.mp4"));
        int frames = 0;
        // The limit of 200 ends the loop if the film never does; 60 frames and a few for the
        // closing are expected.
        while (!film.Ended && frames < 200) { world.Frames(1, 1 / 30f); frames++; }
        Assert.InRange(frames, 60, 64);
        Assert.Contains("C finishes", Note.Heard);
        Assert.True(Scene.First<Movie>(true) == null && Scene.First<Sequence>(true) == null);
    }

    [Fact]
    public void A_path_leads_smoothly_through_its_nodes()
    {
        List<Vector3> line = [new(0, 0, 0), new(1, 0, 0), new(4, 0, 0)];
        Assert.Equal(new(.5f, 0, 0), NodePath.At(line, .25f), Near);      // each section takes the same share
        Assert.Equal(line[1], NodePath.At(line, .5f), Near);
        Assert.Equal(line[2], NodePath.At(line, 7), Near);
        Assert.Equal(4, NodePath.Length(line), .01f);
        // The last node repeats the first, which closes the ring. .125 and .875 are the middles of
        // its first and last sections and must bulge alike.
        List<Vector3> ring = [new(1, 0, 0), new(0, 0, 1), new(-1, 0, 0), new(0, 0, -1), new(1, 0, 0)];
        Assert.Equal(NodePath.At(ring, .125f).Length(), NodePath.At(ring, .875f).Length(), .0001f);   // no kink where it closes
        Assert.Equal(default, NodePath.At([], .5f));
    }

    /// <summary>
    /// The slack is wide because a smooth curve leaves the straight line between two nodes.
    /// </summary>
    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < .13f;
}
