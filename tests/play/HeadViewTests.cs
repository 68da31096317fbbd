using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// HEADS=FOLDER ./test HeadView takes the head of every skin, or of those in SKINS: as the lobby lights it from both sides, and as
/// the match's camera sees it from behind. HEADS_VIEWS="Left Nape" takes only these.
public sealed class HeadViewTests
{
    /// From where, in degrees beside his front; on a stage or as in a match; at which quality; and from how far.
    static readonly (string Name, float Turn, bool OnStage, int Quality, float Far)[] views =
    [
        ("Left", 22, true, 4, 1.6f), ("Right", -95, true, 4, 1.6f), ("Back", 215, true, 4, 1.8f),
        ("Nape", 160, false, 2, 2.1f), ("Own", 205, false, 3, 2.1f), ("Friend", 24, false, 2, 1.6f), ("Film", 24, false, 4, 1.6f),
    ];

    [Fact]
    public void Every_head()
    {
        string? folder = Environment.GetEnvironmentVariable("HEADS");
        Assert.SkipWhen(folder == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        using var client = new Client();
        Window.Open("Heads", 1280, 720, hidden: true);
        var lobby = Assets.Get<SceneObject>("Levels/Lobby")!;
        Scene.Create(lobby.Descendant("Hangar")!);
        var eye = lobby.Descendant("Main Camera")!;
        var camera = new SceneObject("Photographer") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 17;
        DesktopApplication.Hurries = true;
        string[] skins = Environment.GetEnvironmentVariable("SKINS")?.Split(' ') ??
            [.. Directory.GetFiles(Path.Combine(Client.Content, "BuiltIn/Skins"), "*.skin").Select(Path.GetFileNameWithoutExtension).Order()!];
        foreach (string skin in skins)
            foreach (var (name, turn, onStage, quality, far) in views)
            {
                if (Environment.GetEnvironmentVariable("HEADS_VIEWS") is { } some && !some.Contains(name)) continue;
                Quality.Level = quality;
                var man = HoldGalleryTests.Arm(skin, ["Wren"]);
                (man.Position, man.Euler, man.LocalScale) = (new(0, .14f, 0), new(0, 180 + turn, 0), new(onStage ? Wardrobe.Find(skin).Height : 1));
                man.Get<Animator>()!.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
                if (onStage) man.Get<Soldier>()!.StepOnStage();
                else if (quality >= 3) man.Get<Soldier>()!.Finest = Detail.Close;         // as such a camera shows him
                man.Get<Animator>()!.SetFloat("Stance", 0);
                foreach (var model in man.AllInChildren<Model>()) model.Visible = false;
                for (int i = 0; i < 2; i++) Loop.Step(.02f);
                var at = man.Get<Soldier>()!.Bones[(int)Bone.Head].Position + new Vector3(0, .12f, 0);
                camera.Object.Position = at + Vector3.Normalize(eye.Position - at) * far;
                camera.Object.LookAt(at);
                for (int i = 0; i < 3 || !man.Get<Soldier>()!.IsFinished; i++, Scenery.Finish()) Loop.Step(.02f);
                Window.SaveScreenshot(Path.Combine(folder!, $"{skin}-{name}.png"));
                Loop.Step(.02f);
                man.Destroy();
            }
        DesktopApplication.Hurries = false;
        Window.Close();
    }
}
