/*
 * Arms soldiers in the chosen skins and photographs them in one of three settings: singly in the
 * lobby, in rows on the viewer's stage, or in groups in a level. Every_skin does the rows, or
 * hands over to InGroups if GALLERY_LEVEL is set. Each setting puts up its scene and a camera,
 * arms and poses the men, steps the loop until they have settled, saves the pictures and destroys
 * the men before the next lot. Each has its own local Shoot, which moves that setting's camera and
 * steps the loop before and after the screenshot.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// GALLERY=FOLDER ./test SoldierGallery keeps pictures of every skin: in rows, from near, and as friend and foe, at 6 and at 20 m.
/// SKINS="Raven Titan" takes only these, GALLERY_QUALITY=3 at high quality.
/// GALLERY_LEVEL=ffa_Desert shows them in groups of three in that level, from before and from behind.
public sealed class SoldierGalleryTests
{
    static readonly Color friend = Color.Hex(0x2FB4E8) with { A = .69f }, foe = Color.Hex(0xFF1228);

    /// The heavy carry heavy ones, the light light ones.
    static string GunOf(string skin, int number)
    {
        // GUN overrides the build of the body, and every skin then carries the same weapon.
        if (Environment.GetEnvironmentVariable("GUN") is { } chosen) return chosen;
        var outfit = Wardrobe.Find(skin);
        string[] guns = outfit.Slim ? ["Hornet", "Lynx", "Heron"] : outfit.Broad ? ["Mammoth", "Boar", "Bison"] : ["Kestrel", "Jackal", "Badger", "Osprey"];
        // The remainder lets the guns take turns. Number 5 gives a slim man 5 % 3 = 2, the Heron,
        // and one neither slim nor broad 5 % 4 = 1, the Jackal. Number 0, as in the lobby, takes
        // the first of the list.
        return guns[number % guns.Length];
    }

    /// SKINS="Ranger Titan" GALLERY=FOLDER: each as the lobby shows him, with a rifle or the GUN of that name, and nearer.
    [Fact]
    public void In_the_lobby()
    {
        string? folder = Environment.GetEnvironmentVariable("GALLERY");
        Assert.SkipWhen(folder == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        using var client = new Client();
        Window.Open("Soldiers", Screen.Width, Screen.Height, hidden: true);
        Quality.Level = int.Parse(Environment.GetEnvironmentVariable("GALLERY_QUALITY") ?? "2");
        var lobby = Assets.Get<SceneObject>("Levels/Lobby")!;
        // Just these two parts of the lobby are created. Its camera is merely read, for the place,
        // angle and field of view of the one made below.
        foreach (string part in (string[])["Hangar", "Walker"]) Scene.Create(lobby.Descendant(part)!);
        var eye = lobby.Descendant("Main Camera")!;
        var camera = new SceneObject("Photographer") { Tag = "MainCamera", Position = eye.Position, Euler = eye.Euler }.Add<Camera>();
        camera.FieldOfView = eye.Get<Camera>()!.FieldOfView;
        foreach (string skin in (Environment.GetEnvironmentVariable("SKINS") ?? "Ranger").Split(' '))
        {
            var man = HoldGalleryTests.Arm(skin, [GunOf(skin, 0)]);
            (man.Position, man.Euler, man.LocalScale) = (new(0, .14f, 0), new(0, 160, 0), new(Wardrobe.Find(skin).Height));
            man.Get<Animator>()!.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
            man.Get<Soldier>()!.TakeStance();
            man.Get<Soldier>()!.StepOnStage();
            HoldGalleryTests.TakeOnStage(man);
            foreach (var gun in man.AllInChildren<Model>()) Armoury.ShowInLobby(gun.Object);
            // These steps give the pose half a second of game time. The five after Scenery.Finish
            // add a tenth, while 300 ms of real time go by.
            for (int i = 0; i < 25; i++) Loop.Step(.02f);
            Scenery.Finish();
            for (int i = 0; i < 5; i++, System.Threading.Thread.Sleep(60)) Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder!, $"Lobby_{skin}.png"));
            Loop.Step(.02f);
            Shoot("Head", .1f, 1.5f);
            Shoot("Bust", -.25f, 2.7f);
            // And turned, as a player turns him, so that his weapon does not come before his face.
            bool holdsInBoth = Wardrobe.Find(skin).Stance is Stance.Ready or Stance.Light or Stance.Easy or Stance.Crossed or Stance.Guard or Stance.Firm or Stance.Upright;
            // Against the 160 degrees he stood at, this turns him by 42 one way or by 45 the
            // other.
            man.Euler = new(0, holdsInBoth ? 118 : 205, 0);
            Shoot("Side", -.25f, 2.7f);
            (camera.Object.Position, camera.Object.Euler) = (eye.Position, eye.Euler);
            man.Destroy();

            void Shoot(string name, float above, float from)
            {
                // The aim is the head bone, moved up or down by `above`. The camera then stands on
                // the line from there to the lobby's own camera, so the direction stays nearly the
                // same and only the distance shrinks. Bust aims .25 below the bone from 2.7 away.
                var at = man.Get<Soldier>()!.Bones[(int)Bone.Head].Position + new Vector3(0, above, 0);
                camera.Object.Position = at + Vector3.Normalize(eye.Position - at) * from;
                camera.Object.LookAt(at);
                // Five steps of a thousandth hardly move the pose, so the near pictures show him
                // as he stood, though 150 ms of real time pass.
                for (int i = 0; i < 5; i++, System.Threading.Thread.Sleep(30)) Loop.Step(.001f);
                Window.SaveScreenshot(Path.Combine(folder!, $"{name}_{skin}.png"));
                Loop.Step(.001f);
            }
        }
        Window.Close();
    }

    [Fact]
    public void Every_skin()
    {
        string? folder = Environment.GetEnvironmentVariable("GALLERY");
        Assert.SkipWhen(folder == null, "Only for a person to look at.");
        Directory.CreateDirectory(folder!);
        using var client = new Client();
        Window.Open("Soldiers", Screen.Width, Screen.Height, hidden: true);
        Quality.Level = int.Parse(Environment.GetEnvironmentVariable("GALLERY_QUALITY") ?? "2");
        if (Environment.GetEnvironmentVariable("GALLERY_LEVEL") is { } level)
        {
            // InGroups closes the window itself, so nothing is left to do here but return.
            InGroups(folder!, level);
            return;
        }
        var air = Scene.Create(Assets.Get<SceneObject>("Levels/Viewer")!.Descendant("Stage")!).Get<Atmosphere>()!;
        (air.Haze, air.HazeDensity, air.Beams, air.SkyGrey) = (Color.Hex(0xA8C4D0), .004f, .001f, .45f);      // as clear as on the maps
        var camera = new SceneObject("Photographer") { Tag = "MainCamera" }.Add<Camera>();
        string[] skins = Skins();
        for (int from = 0; from < skins.Length; from += 7)
        {
            // The last row may be shorter: ten skins make rows of seven and three, saved as Row0
            // and Row1.
            string[] row = skins[from..Math.Min(from + 7, skins.Length)];
            // ToArray is needed, since the bare query would arm new men each time it is gone
            // through. The number runs on over the rows, so the guns keep taking turns.
            var men = row.Select((skin, i) => HoldGalleryTests.Arm(skin, [GunOf(skin, from + i)])).ToArray();
            // The row is centred on x = 0 at steps of 1.25. Seven men reach from -3.75 to 3.75,
            // three from -1.25 to 1.25.
            for (int i = 0; i < men.Length; i++)
            {
                (men[i].Name, men[i].Position, men[i].Euler) = (row[i], new((i - (row.Length - 1) / 2f) * 1.25f, 0, 0), new(0, 180, 0));
                men[i].LocalScale = new(Wardrobe.Find(row[i]).Height);
                men[i].Get<Animator>()!.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
                men[i].Get<Soldier>()!.TakeStance();
            }
            Shoot($"Row{from / 7}", new(0, 1.35f, -6), new(0, .95f, 0), 45);
            foreach (var man in men) man.Euler = new(0, 35, 0);
            Shoot($"Back{from / 7}", new(0, 1.35f, -6), new(0, .95f, 0), 45);
            // The faces and the sides are taken from the front, so the men turn back to the camera
            // first.
            foreach (var man in men) man.Euler = new(0, 180, 0);
            if (Environment.GetEnvironmentVariable("SKINS") != null)
                foreach (var man in men)
                {
                    man.Get<Soldier>()!.StepOnStage(lit: false);         // so near only the lobby shows him
                    HoldGalleryTests.TakeOnStage(man);
                    // A fixed height above the feet, not the bone, so a man's scale does not shift
                    // the camera.
                    var head = man.Position + new Vector3(0, 1.5f, 0);
                    Shoot("Face_" + man.Name, head + new Vector3(.5f, .1f, -1.35f), head, 38);
                    Shoot("Nape_" + man.Name, head + new Vector3(-.5f, .25f, 1.35f), head, 38);
                    man.Get<Soldier>()!.Finest = Detail.Near;
                }
            // Men at even places become foes, the others friends. This comes after the plain
            // pictures because nothing here takes the sides back.
            for (int i = 0; i < men.Length; i++) WorldPictureTests.TakeSide(men[i].Get<Soldier>()!, i % 2 == 0 ? foe : friend, hostile: i % 2 == 0);
            Shoot($"Sides{from / 7}", new(0, 1.35f, -6), new(0, .95f, 0), 45);
            // From 20 away with a view of 20 degrees the picture spans about 7.1, from 6 away with
            // 45 about 5.0. The men thus come out at some 0.7 of their size in the row.
            Shoot($"Far{from / 7}", new(0, 1.7f, -20), new(0, 1, 0), 20);
            foreach (var man in men) man.Destroy();
        }
        Window.Close();

        void Shoot(string name, Vector3 eye, Vector3 towards, float view)
        {
            camera.Object.Position = eye;
            camera.Object.LookAt(towards);
            camera.FieldOfView = view;
            for (int i = 0; i < 25; i++) Loop.Step(.02f);
            Scenery.Finish();
            for (int i = 0; i < 5; i++, System.Threading.Thread.Sleep(60)) Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder!, name + ".png"));
            Loop.Step(.02f);
        }
    }

    /// <summary>
    /// The names are sorted because GetFiles promises no order, and a skin's place decides its row
    /// and its gun.
    /// </summary>
    static string[] Skins() => Environment.GetEnvironmentVariable("SKINS")?.Split(' ') ??
        [.. Directory.GetFiles(Path.Combine(Client.Content, "BuiltIn/Skins"), "*.skin").Select(Path.GetFileNameWithoutExtension).Order()!];

    /// Close together, one half before the others, as large as people in a picture of people.
    static void InGroups(string folder, string level)
    {
        var (at, yaw) = PlacePictureTests.Visit(level);
        // An empty object that serves as a frame of reference. Men and camera are placed in its
        // own coordinates, so the same arrangement fits any spot and yaw.
        var place = new SceneObject("Place") { Position = at, Euler = new(0, yaw, 0) };
        var camera = new SceneObject("Photographer") { Tag = "MainCamera" }.Add<Camera>();
        camera.FieldOfView = 36;
        foreach (var (number, group) in Skins().Chunk(3).Index())
        {
            var men = group.Select((skin, i) =>
            {
                // Here the number is the group's plus the place in it: the third man of group 1
                // gets 1 + 2 = 3.
                var man = HoldGalleryTests.Arm(skin, [GunOf(skin, number + i)]);
                // In a group of three this is -1, 0 and 1, in a pair -.5 and .5. Each man stands
                // .4 farther from the camera and turns 16 degrees per unit, so the middle one
                // comes to the front.
                float aside = i - (group.Length - 1) / 2f;
                (man.Position, man.Euler) = (place.ToWorld(new(aside * 1.25f, 0, MathF.Abs(aside) * .4f)), new(0, yaw + 180 + aside * 16, 0));
                man.LocalScale = new(Wardrobe.Find(skin).Height);
                man.Get<Animator>()!.Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
                man.Get<Soldier>()!.TakeStance();
                man.Get<Soldier>()!.StepOnStage(lit: false);
                HoldGalleryTests.TakeOnStage(man);
                return man;
            }).ToArray();
            Shoot("Group");
            // Adding to the angle, rather than setting it, keeps each man's own turn.
            foreach (var man in men) man.Euler += new Vector3(0, 150, 0);
            Shoot("GroupBack");
            foreach (var man in men) man.Destroy();

            void Shoot(string name)
            {
                camera.Object.Position = place.ToWorld(new(.4f, 1.3f, -4));
                camera.Object.LookAt(place.ToWorld(new(0, 1.02f, 0)));
                for (int i = 0; i < 25; i++) Loop.Step(.02f);
                Scenery.Finish();
                Loop.Step(.02f);
                Window.SaveScreenshot(Path.Combine(folder, $"{name}{number}_{level}.png"));
                Loop.Step(.02f);
            }
        }
        Window.Close();
    }
}
