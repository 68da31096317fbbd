/*
 * Creates each chosen effect, lets it run to the wished moments and saves a picture at each. One
 * test does so within a level, through the player's view from a cover; the other builds a bare
 * floor, a light and a camera, and steps the loop itself. EFFECTS_LEVEL keeps the second from
 * running. Both take names and moments from the static fields, which are read from the environment
 * once, and both move time only forward within an effect, so moments must be listed in rising
 * order.
 */
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// EFFECTS=FOLDER ./test EffectView keeps pictures of effects on a plain floor, in seconds and without a match: by day and by night.
/// EFFECTS_ONLY="FX_Explosions/Blast FX_Fire/FireArea" chooses which, EFFECTS_MOMENTS=.05,.1 when, EFFECTS_VIEW=10 how wide, in degrees, and
/// EFFECTS_AWAY=2 from how many metres, EFFECTS_LIGHT=day in which light; EFFECTS_SMALL=1 takes half the size, for many moments beside each other.
/// With EFFECTS_LEVEL=ffa_Desert they are seen in that level, as a player sees them from behind his cover.
public sealed class EffectViewTests
{
    /// <summary>
    /// Gives the usual value when the variable is unset or is no number. The invariant culture
    /// keeps the point as decimal sign on each machine.
    /// </summary>
    static float Number(string name, float usual) =>
        float.TryParse(Environment.GetEnvironmentVariable(name), System.Globalization.CultureInfo.InvariantCulture, out float number) ? number : usual;

    /// <summary>
    /// Moments stay text, because they go into the file names as written: "Blast_day_.05.png".
    /// </summary>
    static readonly string[] names = Environment.GetEnvironmentVariable("EFFECTS_ONLY")?.Split(' ') ?? ["FX_Explosions/Blast", "FX_Explosions/SmokeScreen"],
        moments = (Environment.GetEnvironmentVariable("EFFECTS_MOMENTS") ?? ".05,.15,.3,.5,.8,1.2,1.6,3").Split(',');

    static float Seconds(string moment) => float.Parse(moment, System.Globalization.CultureInfo.InvariantCulture);

    [Fact]
    public void In_a_level()
    {
        using var view = new ViewedMatch("EFFECTS");
        GameUI.instance!.Object.Active = false;
        var (post, spot) = MonsterGalleryTests.Outlook();
        post.ShowLead(post);
        view.Match.Me.WarpToWaypoint(post);
        // Turns the view towards the spot for sixty frames before the first effect is created.
        for (int i = 0; i < 60; i++, view.Match.Frames()) view.Match.Me.RotateViewLookAt(spot + Vector3.UnitY, true, false);
        foreach (string name in names)
        {
            var effect = Scene.Create(Assets.Get<SceneObject>(name)!);
            effect.Position = spot;
            float now = 0;
            foreach (string moment in moments)
            {
                // The clock carries on from one moment to the next, so the effect is created only
                // once and each loop plays just the difference.
                for (; now < Seconds(moment); now += LocalMatch.Step) view.Match.Frames();
                view.Keep($"{Path.GetFileName(name)}_{view.Level}_{moment}");
            }
            effect.Destroy();
        }
    }

    [Fact]
    public void On_a_plain_floor()
    {
        string? folder = Environment.GetEnvironmentVariable("EFFECTS");
        Assert.SkipWhen(folder == null || Environment.GetEnvironmentVariable("EFFECTS_LEVEL") != null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        using var client = new Client();
        // Setting the variable to any value halves both sides, even 0.
        int parts = Environment.GetEnvironmentVariable("EFFECTS_SMALL") == null ? 1 : 2;
        Window.Open("Effects", Screen.Width / parts, Screen.Height / parts, hidden: true);
        Quality.Level = int.Parse(Environment.GetEnvironmentVariable("GALLERY_QUALITY") ?? "3");
        var air = Scene.Create(Assets.Get<SceneObject>("Levels/Viewer")!.Descendant("Stage")!).Get<Atmosphere>()!;
        (air.HazeDensity, air.Beams, air.SkyGrey) = (.004f, .001f, .45f);
        // The box is 2 m high around a height of -1, so its top lies at 0, where the effects
        // stand.
        new SceneObject("Floor") { Position = new(0, -1, 0), Layer = Layers.Number("Floor") }.Add<BoxCollider>().Size = new(60, 2, 60);
        var camera = new SceneObject("Photographer") { Tag = "MainCamera", Position = new(0, 2, -Number("EFFECTS_AWAY", 9)) }.Add<Camera>();
        // Only whole degrees are taken; otherwise the camera keeps its own field of view.
        if (int.TryParse(Environment.GetEnvironmentVariable("EFFECTS_VIEW"), out int view)) camera.FieldOfView = view;
        // A wider view looks higher: 50 degrees aims at 1.5 m, 10 degrees at .3 m.
        camera.Object.LookAt(new(0, camera.FieldOfView * .03f, 0));
        foreach (string light in (Environment.GetEnvironmentVariable("EFFECTS_LIGHT") ?? "day night").Split(' '))
        {
            // Night overwrites the light of the shared air, and nothing sets it back, so day has
            // to come before night. A word other than "night" leaves the light as it is and only
            // names the files.
            if (light == "night") (air.Sun, air.SunStrength, air.SkyLow, air.SkyTop, air.SkyStrength) = (Color.Hex(0x90A8E0), .4f, Color.Hex(0x182848), Color.Hex(0x081020), 1);
            foreach (string name in names)
            {
                var effect = Scene.Create(Assets.Get<SceneObject>(name)!);
                float now = 0;
                foreach (string moment in moments)
                {
                    float then = Seconds(moment);
                    // The camera is off while time runs and on again for a step of zero seconds,
                    // so the effect does not move on while it is drawn. Moment .05 takes two steps
                    // of .025.
                    camera.Enabled = false;     // a picture takes long
                    for (; now < then; now += .025f) Loop.Step(.025f);
                    camera.Enabled = true;
                    Loop.Step(0);
                    Window.SaveScreenshot(Path.Combine(folder!, $"{Path.GetFileName(name)}_{light}_{moment}.png"));
                    Loop.Step(0);
                }
                effect.Destroy();
            }
        }
        Window.Close();
    }
}
