using System.Linq;
using System.Numerics;

namespace Play.Tests;

/// Shows a level as whoever stands on its points sees it, over a soldier's shoulder. For whoever dresses a level:
/// VIEWS=FOLDER VIEW_LEVEL=ffa_Desert VIEW_POINTS="A1 South/D2" ./test PointView. Without points, of the whole plan every fourth.
/// VIEW_TOPS=1 looks down on each point's cover, as whoever has just run past it does.
/// VIEW_AIM=5 turns to the right. VIEW_SKIN=Ranger shows another soldier.
/// VIEW_ANGLE=15 looks through a scope.
/// VIEW_NEAR=1.9 leaves out what is nearer than that, as the player's camera does where something is in its way.
/// VIEW_FOES=1 puts somebody on every third point, to see whether he stands out from what is behind him; VIEW_FOES="Raider 3.6 32 180;"
/// puts this skin at x and z, turned by so many degrees.
/// VIEW_AFTER=8 lets so many seconds pass first: then smoke has risen.
/// VIEW_AIR=Storm shows etc_TrainingGround as its act does, in air that comes after the scenery's light was cast.
public sealed class PointViewTests
{
    static readonly bool tops = Environment.GetEnvironmentVariable("VIEW_TOPS") != null;
    static readonly float aim = float.Parse(Environment.GetEnvironmentVariable("VIEW_AIM") ?? ".4");

    static readonly Vector3 eye = tops ? new(.5f, 2, -.75f) : new(.75f, 1.95f, -2.4f), towards = tops ? new(.4f, .55f, 4) : new(aim, 1.35f, 8),
        aside = new(1.3f, 0, -.5f), feet = tops ? new(-.6f, 0, 3.2f) : default;

    [Fact]
    public void From_its_points()
    {
        string? folder = Environment.GetEnvironmentVariable("VIEWS"), level = Environment.GetEnvironmentVariable("VIEW_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only to look at levels.");
        Directory.CreateDirectory(folder!);
        using var client = new Game.Tests.Client();
        Window.Open("Views", Screen.Width, Screen.Height, hidden: true);
        Quality.Level = int.Parse(Environment.GetEnvironmentVariable("VIEW_QUALITY") ?? "2");
        var template = Assets.Get<SceneObject>($"{level}/{level}")!;
        foreach (string sight in PlacePictureTests.Sights)
            if (template.Descendant(sight) is var part && part != null) Scene.Create(part);
        if (Environment.GetEnvironmentVariable("VIEW_AIR") is { } air) PlacePictureTests.ShowAir(template, air);
        var camera = new SceneObject("Photographer").Add<Camera>();
        camera.FieldOfView = float.Parse(Environment.GetEnvironmentVariable("VIEW_ANGLE") ?? "55");
        if (Environment.GetEnvironmentVariable("VIEW_NEAR") is { } near) (camera.Near, camera.LeavesOutCut) = (float.Parse(near), true);
        string? foes = Environment.GetEnvironmentVariable("VIEW_FOES");
        if (foes?.Contains(';') == true)
        {
            foreach (string foe in foes.Split(';', StringSplitOptions.RemoveEmptyEntries))
                if (foe.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var skin, var x, var z, var yaw])
                    PlacePictureTests.Add(new(skin, float.Parse(x), float.Parse(z), float.Parse(yaw), "Fire"));
        }
        else if (foes != null)
        {
            string[] skins = ["Ranger", "Raven", "Cobalt", "Medic", "Sable"];
            var posts = template.AllInChildren<Game.WayPoint>().Select(point => point.Object).Where(point => point.Get<Game.PlanMark>() != null);
            foreach (var (number, post) in posts.Where((_, index) => index % 3 == 1).Index())
                PlacePictureTests.Add(new(skins[number % skins.Length], post.ToWorld(aside).X, post.ToWorld(aside).Z, number * 77, "Fire"));
        }
        if (Environment.GetEnvironmentVariable("VIEW_AFTER") is { } after)
        {
            camera.Enabled = false;     // a picture takes long
            for (float now = 0; now < float.Parse(after); now += .05f) Loop.Step(.05f);
            camera.Enabled = true;
        }
        if (Environment.GetEnvironmentVariable("VIEW_EYES") is { } eyes)
        {
            foreach (var (number, look) in eyes.Split(';', StringSplitOptions.RemoveEmptyEntries).Index())
            {
                float[] at = [.. look.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(float.Parse)];
                Take($"{number + 1:00}", new(at[0], at[1], at[2]), new(at[3], at[4], at[5]));
            }
        }
        else
        {
            var soldier = PlacePictureTests.Add(new(Environment.GetEnvironmentVariable("VIEW_SKIN") ?? "Scout", 0, 0, 0, "Fire"));
            foreach (var point in Points(template))
            {
                soldier.Place(point.ToWorld(feet), point.Rotation);
                Take(Game.LevelPlan.NameOf(point.Get<Game.PlanMark>()!).Replace('/', '-'), point.ToWorld(eye), point.ToWorld(towards));
            }
        }
        Window.Close();

        void Take(string name, Vector3 from, Vector3 towards)
        {
            camera.Object.Position = from;
            camera.Object.LookAt(towards);
            for (int i = 0; i < 12; i++) Loop.Step(.02f);
            Scenery.Finish();
            Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder!, $"{level}-{name}.png"));
            Loop.Step(.02f);
        }
    }

    static IEnumerable<SceneObject> Points(SceneObject template)
    {
        var all = template.AllInChildren<Game.WayPoint>().Select(point => point.Object).Where(point => point.Get<Game.PlanMark>() != null);
        string[]? names = Environment.GetEnvironmentVariable("VIEW_POINTS")?.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return names == null
            ? all.Where((_, index) => index % 4 == 0)
            : all.Where(point => names.Contains(point.Name) || names.Contains(Game.LevelPlan.NameOf(point.Get<Game.PlanMark>()!)));
    }
}
