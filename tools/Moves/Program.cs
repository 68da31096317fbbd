/*
 * Draws one picture for each named animation clip, with nine soldiers in a row frozen at
 * successive moments and a second row seen from the side. The stage is built once; Draw then runs
 * on the camera as a coroutine, poses the same soldiers anew for each clip and saves the hidden
 * window as a PNG. Its App.Quit lets Run return, after which the window is closed.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

// Moves CONTENT FOLDER CLIP...: a picture of each clip. Above from the front, below from the side.
const int moments = 9;
const float gap = 1.16f, floor = -2.75f;

GameArt.Install();
DataType.Know(typeof(Game.Core).Assembly);      // clips name its handlers
Statics.Reset();
Loop.Install();
Assets.Sources.Insert(0, new FolderSource(args[0]));   // the files as they stand, packed or not
var players = new ClipPlayer[moments * 2];
var stage = new SceneObject("Stage");
var light = stage.Add<Atmosphere>();
(light.ToSun, light.HazeDensity, light.Beams) = (new(-.62f, .95f, -.75f), 0, 0);
light.SkyTop = light.SkyLow = Color.Hex(0x3C4A58);
for (int i = 0; i < players.Length; i++)
{
    bool below = i >= moments;
    // The column i % 9 - 4 runs from -4 to 4, so a row reaches from -4.64 to 4.64; i = 9 begins
    // the lower row at -4.64 again.
    var soldier = new SceneObject("Soldier", stage) { LocalPosition = new((i % moments - moments / 2) * gap, below ? floor : 0, 0),
        LocalEuler = new(0, below ? 90 : 150, 0) };
    soldier.Add<Soldier>();
    new SceneObject("Weapon", soldier.Descendant(Rig.WeaponR)).Add<Model>().Shape = "Weapon/Kestrel";
    players[i] = soldier.Add<ClipPlayer>();
    // The clip must not run on by itself: Draw sets the moment.
    players[i].Speed = 0;
}
foreach (float y in (float[])[0, floor])
{
    var plank = new SceneObject("Plank", stage) { LocalPosition = new(0, y - .03f, 0) }.Add<Model>();
    plank.Shape = "Box";
    plank.Options = plank.Options with { Size = new(moments * gap + 1, .06f, 1.6f), Paint = "SteelDark" };
}
var camera = new SceneObject("Main Camera") { Tag = "MainCamera", Position = new(0, .4f, -32) }.Add<Camera>();
camera.FieldOfView = 10.9f;
camera.Object.LookAt(new(0, -.42f, 0));

Window.Open("Moves", 1280, 720, hidden: true);
camera.Run(Draw());
new DesktopApplication().Run();
Window.Close();

Steps Draw()
{
    foreach (var name in args[2..])
    {
        var clip = Assets.Get<Clip>("Animator/" + name);
        if (clip == null) { Console.Error.WriteLine($"There is no clip '{name}'."); continue; }
        for (int i = 0; i < players.Length; i++)
        {
            players[i].Play(clip);
            // A loop ends where it begins, so its last picture is at 8/9; any other clip is
            // divided by 8 and shows its very end at 1.
            players[i].Time = i % moments / (clip.Loop ? moments : moments - 1f);
        }
        for (int frame = 0; frame < 4; frame++) yield return Wait.Frame;
        // A slash in a clip's name would point into a subfolder, so "A/B" is saved as "A.B.png".
        Window.SaveScreenshot(Path.Combine(args[1], name.Replace('/', '.') + ".png"));
        yield return Wait.FrameEnd;
    }
    App.Quit();
}
