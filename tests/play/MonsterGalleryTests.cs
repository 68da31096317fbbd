using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// GALLERY=FOLDER ./test MonsterGallery keeps pictures of the monsters and of what they do, taken in the level Testground.
public class MonsterGalleryTests
{
    static readonly string? kept = Environment.GetEnvironmentVariable("GALLERY");
    static readonly string only = Environment.GetEnvironmentVariable("GALLERY_ONLY") ?? "";

    // A monster's skill, and how many seconds into it.
    static readonly (int Monster, string Skill, float Seconds)[] deeds =
    [
        (Monster.Anvil, "Gun", 1.5f), (Monster.Anvil, "Rockets", 1.2f), (Monster.Anvil, "Claw", .9f), (Monster.Anvil, "Stamp", 1.6f),
        (Monster.Anvil, "Lance", 2), (Monster.Anvil, "Stare", 2), (Monster.Anvil, "Sweep", 1.5f), (Monster.Anvil, "Scythe", 1.5f),
        (Monster.Anvil, "Plough", 1.6f), (Monster.Anvil, "Darts", 1.3f), (Monster.Raider, "EmpGrenade", 1.9f),
        (Monster.Raider, "GasGrenade", 2.3f), (Monster.Raider, "TimeGrenade", 2.4f), (Monster.Raider, "SmokeGrenade", 4),
        (Monster.Raider, "HealGrenade", 1.6f), (Monster.Sharpshooter, "Snipe", 1), (Monster.Sharpshooter, "Cloak", 1),
    ];

    [Fact]
    public void Monsters_and_their_deeds()
    {
        Assert.SkipWhen(kept == null, "Only for a person to look at.");
        Window.Open("Gallery", Screen.Width, Screen.Height, hidden: true);
        using (var arena = new Arena(level: "Testground"))
        {
            var camera = new SceneObject("Photographer").Add<Camera>();
            (camera.Depth, camera.Enabled) = (10, false);
            GameCamera.Current!.cameraComp.Enabled = false;
            GameUI.instance!.Object.Active = false;
            LineUp(arena, camera);
            foreach (var (monster, skill, seconds) in deeds)
                if (skill.StartsWith(only)) Deed(arena, camera, monster, skill, seconds);
        }
        Window.Close();
    }

    static void LineUp(Arena arena, Camera camera)
    {
        (int Key, float X, float Y)[] row =
        [
            (Monster.Anvil, 0, 0), (Monster.Raider, -2.6f, 0), (Monster.Brute, -3.9f, 0), (Monster.Sharpshooter, -5.1f, 0),
            (Monster.Sentry, 3, 0), (Monster.Crab, 4.7f, 0), (Monster.RifleDrone, 3.2f, 2.5f), (Monster.GunDrone, 5, 1.8f),
            (Monster.Dart, -3, 3), (Monster.Hunter, -4.6f, 1.9f), (Monster.Target, 6, 0),
        ];
        var bodies = Array.ConvertAll(row, place => arena.SpawnIdle(place.Key, new(place.X - 8, place.Y, 14)));
        arena.Match.Play(1);
        Shoot(arena, camera, "LineUp", new(-6.5f, 2.2f, 6.8f), new(-7.6f, 1.9f, 14));
        foreach (var body in bodies) arena.Hit(body, 100_000);
        arena.Match.Play(4);
        Shoot(arena, camera, "Wrecks", new(-6.5f, 2.2f, 6.8f), new(-7.6f, 1.5f, 14));
        Clear(arena, bodies);
    }

    static void Deed(Arena arena, Camera camera, int monster, string skill, float seconds)
    {
        var body = arena.SpawnIdle(monster, new(-5, 0, 11));
        arena.Match.Play(1);
        body.skillManager.CheckAndStartSkill(skill, true, null);
        arena.Match.Play(seconds);
        Shoot(arena, camera, skill, new(-9, 2.6f, -1), new(-2.6f, 1.6f, 6));
        Clear(arena, body);
    }

    static void Clear(Arena arena, params GameCharacter[] bodies)
    {
        arena.Match.Play(8);
        foreach (var body in bodies)
            if (body != null) body.Object.Destroy();
    }

    // The camera draws only now; meshes are built beside the game, and take a moment.
    static void Shoot(Arena arena, Camera camera, string name, Vector3 from, Vector3 towards)
    {
        (camera.Enabled, camera.Object.Position) = (true, from);
        camera.Object.LookAt(towards);
        for (int i = 0; i < (name == "LineUp" ? 40 : 5); i++, Thread.Sleep(80)) Loop.Step(0);
        Window.SaveScreenshot(Path.Combine(kept!, $"Monsters_{name}.png"));
        arena.Match.Frames();
        camera.Enabled = false;
    }
}
