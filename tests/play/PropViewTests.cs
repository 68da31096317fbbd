using System.Linq;
using System.Numerics;

namespace Play.Tests;

/// What a level is dressed with, seen from some steps away: on the left with all of its details, on the right as it is drawn from there.
/// For whoever builds it: PROPS=FOLDER PROPS_LEVEL=ffa_Desert ./test PropView. PROPS_ONLY="Camp/Rugs Repair/Tree" shows these alone, whatever
/// their size, and a third time as from far away. The numbers at the end of a picture's name are the triangles of these three.
/// PROPS_ANGLE=26 shows them twice as large, PROPS_TURN=180 from behind.
public sealed class PropViewTests
{
    const float Away = 7, Widest = 5.5f;      // metres

    [Fact]
    public void Near_and_far_side_by_side()
    {
        string? folder = Environment.GetEnvironmentVariable("PROPS"), level = Environment.GetEnvironmentVariable("PROPS_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only to look at things.");
        float turn = float.Parse(Environment.GetEnvironmentVariable("PROPS_TURN") ?? "0");
        string[] only = Environment.GetEnvironmentVariable("PROPS_ONLY")?.Split(' ') ?? [];
        Directory.CreateDirectory(folder!);
        using var client = new Game.Tests.Client();
        Window.Open("Props", Screen.Width, Screen.Height, hidden: true);
        var template = Assets.Get<SceneObject>($"{level}/{level}")!;
        new SceneObject("Air").Add<Atmosphere>().ToSun = new(-.5f, .7f, -.6f);
        var camera = new SceneObject("Photographer").Add<Camera>();
        camera.FieldOfView = float.Parse(Environment.GetEnvironmentVariable("PROPS_ANGLE") ?? "50");
        var things = template.AllInChildren<Model>().Where(model => model.Object.InParents<Scenery>() != null)
            .Where(model => only.Length == 0 || only.Contains(model.Shape)).DistinctBy(model => (model.Shape, model.Options)).OrderBy(model => model.Shape);
        int number = 0;
        foreach (var thing in things)
        {
            var corners = thing.Triangles;
            if (corners.Length == 0) continue;
            var (low, high) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
            var size = high - low;
            if (only.Length == 0 && (MathF.Max(size.X, size.Z) > Widest || size.Y is > 6 or < .15f)) continue;
            float apart = size.X / 2 + .4f;
            SceneObject[] shown = only.Length == 0 ? [Show(Detail.Near, -apart), Show(Detail.Far, apart)]
                : [Show(Detail.Near, -apart * 2), Show(Detail.Far, 0), Show(Detail.Distant, apart * 2)];
            camera.Object.Position = new(0, 1.95f, -MathF.Max(Away, MathF.Max(apart * 3, size.Y)) - size.Z / 2);
            camera.Object.LookAt(new(0, MathF.Max(.8f, size.Y / 2), 0));
            for (int i = 0; i < 2; i++) Loop.Step(.02f);
            Scenery.Finish();
            Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder!, $"{thing.Shape.Replace('/', '-')}-{++number:000}-{Cost(Detail.Near)}-{Cost(Detail.Far)}-{Cost(Detail.Distant)}.png"));
            Loop.Step(.02f);
            foreach (var version in shown) version.Destroy();

            int Cost(Detail detail)
            {
                var builder = Shapes.Limits(thing.Shape, detail);
                Shapes.Build(builder, thing.Shape, thing.Options);
                return builder.TriangleCount;
            }

            SceneObject Show(Detail detail, float x)
            {
                var place = new SceneObject("Prop") { Position = new(x, 0, 0), Euler = new(0, 20 + turn, 0) };
                var middle = new SceneObject("Middle", place) { LocalPosition = new(-(low.X + high.X) / 2, -low.Y, -(low.Z + high.Z) / 2) };
                var model = middle.Add<Model>();
                (model.Shape, model.Options, model.Finest) = (thing.Shape, thing.Options, detail);
                return place;
            }
        }
        Window.Close();
    }
}
