/*
 * Photographs soldiers on the viewer's stage, one picture for each row of up to four. Each skin
 * and weapon pair becomes a man built by HoldGalleryTests.Arm, who is then given the lobby's
 * animator graph and stance. After the row's pictures its men are destroyed, so that the next row
 * finds the stage empty.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// HANDS=FOLDER HAND_MEN="Titan/Mammoth Ranger/Kestrel" ./test HandGallery keeps pictures of soldiers in the lobby, four in each, with HAND_NEAR=1 also of their hands.
public sealed class HandGalleryTests
{
    [Fact]
    public void In_the_lobby()
    {
        string? folder = Environment.GetEnvironmentVariable("HANDS");
        Assert.SkipWhen(folder == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        using var client = new Client();
        Window.Open("Hands", Screen.Width, Screen.Height, hidden: true);
        Quality.Level = 2;
        Scene.Create(Assets.Get<SceneObject>("Levels/Viewer")!.Descendant("Stage")!);
        var camera = new SceneObject("Photographer").Add<Camera>();
        string[] pairs = (Environment.GetEnvironmentVariable("HAND_MEN") ?? "Ranger/Kestrel").Split(' ');
        foreach (var (number, row) in pairs.Chunk(4).Index())
        {
            // The men stand 1.15 apart around the middle: at -1.725, -.575, .575 and 1.725 for a
            // full row. A shorter row keeps the same places from the left index on. ToArray builds
            // them once; a lazy sequence would create new men each time it was walked.
            var men = row.Select((pair, i) =>
            {
                string[] names = pair.Split('/');
                var man = HoldGalleryTests.Arm(names[0], [names[1]]);
                (man.Position, man.Euler, man.LocalScale) = (new((i - 1.5f) * 1.15f, 0, 0), new(0, 160, 0), new(Wardrobe.Find(names[0]).Height));
                man.Get<Animator>()!.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
                man.Get<Soldier>()!.TakeStance();
                man.Get<Soldier>()!.StepOnStage();
                foreach (var model in man.AllInChildren<Model>()) Armoury.ShowInLobby(model.Object);
                HoldGalleryTests.TakeOnStage(man);
                return man;
            }).ToArray();
            for (int i = 0; i < 6; i++) Loop.Step(.1f);
            Scenery.Finish();
            Shoot("", new(0, 1.25f, -8f), new(0, .98f, 0), 19);
            if (Environment.GetEnvironmentVariable("HAND_NEAR") != null)
                foreach (var (i, man) in men.Index())
                    foreach (var bone in (Bone[])[Bone.HandR, Bone.HandL])
                    {
                        // The point is given in the bone's own space, so it follows the hand
                        // however it is turned.
                        var at = man.Get<Soldier>()!.Bones[(int)bone].ToWorld(new(0, -.08f, 0));
                        Shoot($"-{row[i].Replace('/', '-')}-{bone}", at + new Vector3(0, .15f, -1.6f), at, 22);
                    }
            foreach (var man in men) man.Destroy();

            // The first row's whole picture is 0.png, and a near one is, for example,
            // 0-Ranger-Kestrel-HandR.png. The tiny steps let the moved camera draw with hardly any
            // change of pose.
            void Shoot(string name, Vector3 eye, Vector3 towards, float view)
            {
                camera.Object.Position = eye;
                camera.Object.LookAt(towards);
                camera.FieldOfView = view;
                for (int i = 0; i < 2; i++) Loop.Step(.001f);
                Window.SaveScreenshot(Path.Combine(folder!, $"{number}{name}.png"));
                Loop.Step(.001f);
            }
        }
        Window.Close();
    }
}
