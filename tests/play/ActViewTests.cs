/*
 * Plays a local match of the training ground in a hidden window and saves pictures of it by the
 * entries of ACT_FILMS. Each entry goes to Watch, which starts a film and waits for its frames, or
 * to Look, which sets a camera of its own at a place. Both end in Keep, which writes the PNG into
 * the folder named by ACT. The entries share one match and run in the order written, so what one
 * changes in the scene is there for the next. Without both variables the test is skipped.
 */
using System.Linq;
using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// The act's films, moment by moment, without playing up to them: ACT=FOLDER ACT_FILMS="Entrance 60 200; Victory 150" ./test ActView
/// takes the pictures of these frames. "Place 0 2 90 0 3 124 50" is what an eye at the first place sees towards the second, through a lens of 50 degrees.
/// ACT_QUALITY=4 draws as finely as it can.
public sealed class ActViewTests
{
    const float Longest = 40;       // seconds until a film begins

    // What begins each film, and where the player stands then.
    static readonly (string Film, string Begins, string Post)[] films =
    [
        ("Opening", "Open", "G2"), ("Heavy", "BruteComes HeavyEnters", "Y2"), ("Breach", "Breached", "W2"),
        ("Crossing", "AtTheRails", "C2"), ("Entrance", "Awaken", "S2"), ("Victory", "", "S2"),
    ];

    /// <summary>
    /// Read anew at each use and taken to be there, so it is for use only once the match has loaded
    /// its level.
    /// </summary>
    static CutSceneControl Director => CutSceneControl.instance!;

    [Fact]
    public void Moments_of_its_films()
    {
        string? folder = Environment.GetEnvironmentVariable("ACT"), wanted = Environment.GetEnvironmentVariable("ACT_FILMS");
        Assert.SkipWhen(folder == null || wanted == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        Window.Open("Act", Screen.Width, Screen.Height, hidden: true);
        using (var match = LocalMatch.OfTheLevel("etc_TrainingGround"))
        {
            // A level that is not a whole number fails the test here; 2 holds when the variable is
            // unset.
            Quality.Level = int.Parse(Environment.GetEnvironmentVariable("ACT_QUALITY") ?? "2");
            DesktopApplication.Hurries = true;
            match.Until(() => match.Me.bFirstMoveArrived && !match.Me.bLockInput, 20);
            match.Play(20);         // he is greeted, as one who has come to shoot at targets
            foreach (string line in wanted!.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                // Words stand exactly one space apart: a second space would give an empty word,
                // which does not parse as a number.
                string[] words = line.Split(' ');
                float[] numbers = Array.ConvertAll(words[1..], word => float.Parse(word, System.Globalization.CultureInfo.InvariantCulture));
                if (words[0] == "Place") Look(numbers);
                else Watch(words[0], numbers);
            }
            DesktopApplication.Hurries = false;

            void Watch(string film, float[] frames)
            {
                // An unknown film name throws here. The name must also equal that of the
                // sequence's object, by which its start is recognised below.
                var (_, begins, post) = films.First(one => one.Film == film);
                if (film != "Opening") Storm();
                match.Me.WarpToWaypoint(Scene.FindAny(post)!.Get<WayPoint>()!);
                match.Play(.5f);
                // Victory needs the mech on the scene. If none is there, Entrance is run first
                // with no frames to keep, and the wait below lets it end.
                if (film == "Victory" && Scene.First<MechCharacter>() is var met && met == null) Watch("Entrance", []);
                if (film == "Victory")
                {
                    match.Until(() => !Director.IsCutscenePlaying(), Longest);
                    match.Play(2);
                    // Victory has no trigger in the table; a hit of 100,000 on the mech stands in
                    // its place.
                    Scene.First<MechCharacter>()!.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 100_000 }, false);
                }
                else foreach (string trigger in begins.Split(' ')) Scene.FindAny(trigger)!.Get<GameTrigger>()!.StartTrigger();
                match.Until(() => Director.IsCutscenePlaying() && Director.currentSequence!.Object.Name == film, Longest);
                var sequence = Director.currentSequence!.sequence;
                foreach (float frame in frames)
                {
                    // Frames should be given in rising order. After 200, a wish for 60 is already
                    // met, so its picture would show the later moment under the name "060".
                    match.Until(() => sequence.Frame >= frame, Longest);
                    Keep($"{film}-{frame:000}");
                }
            }

            void Look(float[] at)
            {
                Storm();
                // The first three numbers are the eye, the next three the point looked at, and a
                // seventh, if given, the field of view, otherwise 50. The camera is destroyed
                // after the picture, and the interface, hidden meanwhile, comes back.
                var camera = new SceneObject("Photographer").Add<Camera>();
                (camera.Depth, camera.Film, camera.FieldOfView) = (10, true, at.Length > 6 ? at[6] : 50);
                camera.LayerMask = ~Layers.Mask("Map", "Guide");
                camera.Object.Position = new(at[0], at[1], at[2]);
                camera.Object.LookAt(new(at[3], at[4], at[5]));
                GameUI.instance!.Object.Active = false;
                match.Play(1);
                Keep($"Place-{string.Join('_', at)}");
                camera.Object.Destroy();
                GameUI.instance!.Object.Active = true;
            }

            static void Storm()
            {
                // Evening and Gate may be missing and are then passed over, so this can run before
                // each entry. Storm and Rain must exist.
                foreach (string gone in (string[])["Evening", "Gate"]) if (Scene.Find(gone) is var old && old != null) old.Active = false;
                foreach (string come in (string[])["Storm", "Rain"]) Scene.FindAny(come)!.Active = true;
            }

            void Keep(string name)
            {
                DesktopApplication.Hurries = false;
                // Steps of zero seconds let frames go by without moving the game on, while the
                // sleeps give 60 ms of real time after each. Hurries is off for this and is set
                // again at the end, so Keep belongs between the two places above that switch it.
                for (int i = 0; i < 3; i++, Thread.Sleep(60)) Loop.Step(0);
                Window.SaveScreenshot(Path.Combine(folder!, name + ".png"));
                Loop.Step(0);
                DesktopApplication.Hurries = true;
            }
        }
        Window.Close();
    }
}
