/*
 * Stages soldiers in the game's levels and saves one picture for each entry of a table. For each
 * entry the test opens a fresh client and window, creates the level's sights, changes the air if
 * asked, adds the men, lets the scene run and takes the screenshot. The sight names, the air
 * change and the building of a man are shared with other tests of this namespace. The search for a
 * free standing spot reads the same table, but leaves client and window to its caller.
 */
using System.Linq;
using System.Numerics;

namespace Play.Tests;

/// Takes the pictures of all places that loading screens, maps and modes show: tools/pictures places, with a name for one alone.
public sealed class PlacePictureTests
{
    /// <summary>
    /// X and Z are metres on the ground at height 0, and Yaw is in degrees, 0 looking along +Z and
    /// 90 along +X. Deed names the animator's bool that is switched on; an Anvil ignores it.
    /// </summary>
    public readonly record struct Man(string Skin, float X, float Z, float Yaw, string Deed);

    readonly record struct Place(string Name, string Level, Vector3 Eye, Vector3 Towards, params Man[] Men)
    {
        /// What the air becomes as the level's story begins.
        public string Air { get; init; } = "";
    }

    /// What there is to see in a level, beside its script.
    public static readonly string[] Sights = ["Stage", "Distance", "Flurry", "Sea", "Evening"];

    /// <summary>
    /// Name becomes the picture's file name, so it has to be unique, while a level may come twice.
    /// A search by level finds the first entry, so for etc_TrainingGround the order of its two
    /// entries matters.
    /// </summary>
    static readonly Place[] places =
    [
        new("Quarter", "ffa_shanghai", new(-10.2f, 3.5f, 9), new(3, 3, -4),
            new("Scout", -6.2f, 3.6f, 130, "Fire"), new("Vanguard", -3.4f, 5.6f, 120, "Run"), new("Raven", 5, 8.6f, 280, "Fire")),
        new("Desertcamp", "ffa_Desert", new(-17, 4, 16.5f), new(4, 2.8f, 2),
            new("Scout", -8.6f, 9.4f, 110, "Fire"), new("Vanguard", -6.8f, 13.4f, 125, "Run"), new("Raven", 1.2f, 6.6f, 290, "Fire")),
        new("Foundry", "ffa_Foundry", new(0, 3.4f, -20), new(0, 2.9f, 6),
            new("Scout", 2, -7.5f, 5, "Fire"), new("Vanguard", 2.6f, -12.4f, 0, "Run"), new("Raven", -2.6f, 1, 170, "Fire")),
        new("Repairyard", "ffa_RepairYard", new(17.5f, 3.8f, 15.5f), new(0, 3.2f, 0),
            new("Scout", 9.2f, 12.8f, 235, "Fire"), new("Vanguard", 9.2f, 11f, 230, "Run")),
        new("Freighter", "3vs3_freighter", new(10.4f, 3.2f, 9), new(-1, 5, -18),
            new("Scout", 8.4f, 1, 200, "Fire"), new("Vanguard", 10.4f, 1.8f, 190, "Run"), new("Raven", 7, -9, 20, "Fire")),
        new("Warehouse", "3vs3_warehouse", new(-3, 3.4f, -14.9f), new(-.4f, 2.5f, 6),
            new("Scout", -3.6f, -9.6f, 10, "Fire"), new("Vanguard", -.6f, -5.4f, 0, "Run")),
        new("Whitenight", "3vs3_whitenight", new(1, 3, -18.4f), new(-.8f, 2.9f, 8),
            new("Scout", -.9f, -10.8f, 2, "Fire"), new("Vanguard", 1.7f, -11.4f, 350, "Run"), new("Raven", 1.8f, -3.6f, 185, "Fire")),
        new("Bootcamp", "Bootcamp", new(-28, 2.4f, -7), new(-25, 1.7f, 10), new Man("Scout", -26, -3, 0, "Fire")),
        new("TrainingGround", "etc_TrainingGround", new(.5f, 1.3f, 98.9f), new(0, 3.5f, 110),
            new("Scout", -1.9f, 102.5f, 16, "Fire"), new("Vanguard", 3, 104.4f, 335, "Run"), new("Anvil", .2f, 110.4f, 182, "")) { Air = "Storm" },
        new("Range", "etc_TrainingGround", new(-27.6f, 2.3f, -5.2f), new(-25.6f, 2, 12), new Man("Scout", -26, -.6f, 0, "Fire")),
        new("Testground", "Testground", new(-6, 2.6f, -6), new(-1, 2, 12),
            new("Scout", -3, 1, 20, "Fire"), new("Vanguard", -5, -.5f, 30, "Run")),
    ];

    [Fact]
    public void All_places()
    {
        string? folder = Environment.GetEnvironmentVariable("PLACES");
        Assert.SkipWhen(folder == null, "Only for the game's own pictures.");
        string only = Environment.GetEnvironmentVariable("PLACES_ONLY") ?? "";
        foreach (var place in places)
        {
            if (only != "" && only != place.Name) continue;
            using var client = new Game.Tests.Client();
            Window.Open("Places", hidden: true);
            Quality.Level = 4;
            var level = Assets.Get<SceneObject>($"{place.Level}/{place.Level}");
            foreach (string sight in Sights)
                if (level!.Descendant(sight) is var part && part != null) Scene.Create(part);
            if (place.Air != "") ShowAir(level!, place.Air);
            foreach (var man in place.Men) Add(man);
            var camera = new SceneObject("Photographer") { Position = place.Eye }.Add<Camera>();
            camera.Object.LookAt(place.Towards);
            camera.FieldOfView = 56;
            // These 40 steps let .8 seconds pass, so the men are caught in motion rather than in
            // their first pose. The step after Finish gives the picture a frame with the finished
            // scenery.
            for (int i = 0; i < 40; i++) Loop.Step(.02f);
            Scenery.Finish();
            Loop.Step(.02f);
            Window.SaveScreenshot(Path.Combine(folder!, place.Name + ".png"));
            Loop.Step(.02f);
            Loop.Step(.02f);
            Window.Close();
        }
    }

    /// Builds a level's sights, and finds where a soldier of its picture can be looked at from four metres away: where, and which way one looks.
    internal static (Vector3 At, float Yaw) Visit(string level)
    {
        var place = Array.Find(places, place => place.Level == level);
        // Place is a struct, so a failed search gives its default value and not null. Only there
        // is Men null, since an entry written without men would hold an empty array.
        Assert.True(place.Men != null, $"There is no picture of '{level}', only of {string.Join(", ", places.Select(place => place.Level).Distinct())}.");
        var template = Assets.Get<SceneObject>($"{level}/{level}")!;
        foreach (string sight in Sights)
            if (template.Descendant(sight) is var part && part != null) Scene.Create(part);
        Loop.Step(.02f);
        var way = place.Towards - place.Eye;
        // Atan2 takes X first because yaw counts from +Z. Bootcamp looks 3 along X and 17 along Z,
        // which makes about 10 degrees.
        float ahead = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        // Tries 169 spots around each man, a metre apart, and 12 directions on those that are
        // floor. The sort is stable, so among equally open views the earliest wins: first man,
        // lowest offsets, then the turn nearest to the picture's own direction onwards. First
        // throws if no spot is floor.
        return (from man in place.Men! from aside in (float[])[-6, -5, -4, -3, -2, -1, 0, 1, 2, 3, 4, 5, 6] from along in (float[])[-6, -5, -4, -3, -2, -1, 0, 1, 2, 3, 4, 5, 6]
            let at = new Vector3(man.X + aside, 0, man.Z + along) where IsFloor(at)
            from turn in Enumerable.Range(0, 12) let yaw = ahead + turn * 30 orderby Barred(at, yaw) select (at, yaw)).First();

        static bool IsFloor(Vector3 at)
        {
            // The ray has to end within 5 centimetres of height 0, so the top of a crate or a
            // table doesn't count as floor.
            if (!Physics.Ray(at with { Y = 2.2f }, -Vector3.UnitY, out var hit, 3) || MathF.Abs(hit.Point.Y) > .05f) return false;
            var around = new List<Collider>();      // within a house a ray meets nothing
            // The sphere reaches from .3 to 2.3 metres up, so it finds walls and things but not
            // the floor itself.
            Physics.InSphere(at with { Y = 1.3f }, 1, ~0, around);
            return around.Count == 0;
        }

        // Rates a view, lower being better. 28 lines run from an eye behind the right shoulder to
        // a grid around the soldier. A blocked line costs 5; a free one is followed on level, and
        // what it meets costs more the nearer it is: at 3 metres 3 * (1 - 3 / 9) = 2, beyond 9
        // nothing.
        static float Barred(Vector3 at, float yaw)
        {
            const float Calm = 9;           // metres: what is nearer behind them runs into their outlines
            var turned = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw));
            var eye = at + Vector3.Transform(new(.4f, 1.3f, -4), turned);
            float barred = 0;
            foreach (float x in (float[])[-1.9f, -1.3f, -.7f, 0, .7f, 1.3f, 1.9f])
                foreach (float y in (float[])[.15f, .8f, 1.3f, 2])
                {
                    var line = at + Vector3.Transform(new(x, y, .7f), turned) - eye;
                    if (Physics.Ray(eye, line, out _, line.Length()) || Physics.Ray(eye + line, -line, out _, line.Length())) barred += 5;       // or the eye is in it
                    else if (Physics.Ray(eye + line, line with { Y = 0 }, out var hit, Calm)) barred += 3 * (1 - hit.Distance / Calm);
                }
            return barred;
        }
    }

    /// Changes the air after the scenery's light was cast, as an act does; with its rain.
    internal static void ShowAir(SceneObject level, string air)
    {
        // The order matters: the scenery is finished under the old air, and the old atmospheres go
        // off before the new parts exist, or the loop would switch the new one off too.
        Loop.Step(.02f);
        Scenery.Finish();
        foreach (var before in Scene.All<Atmosphere>()) before.Object.Active = false;
        foreach (string part in (string[])[air, "Rain"])
            if (level.Descendant(part) is var shown && shown != null) Scene.Create(shown).Active = true;
    }

    public static SceneObject Add(Man man)
    {
        var body = new SceneObject(man.Skin) { Position = new(man.X, 0, man.Z), Euler = new(0, man.Yaw, 0) };
        if (man.Skin == "Anvil")
        {
            body.LocalScale = new(1.75f);
            body.Add<Mech>();
            body.Add<Animator>().Graph = Assets.Get<AnimatorGraph>("MN_Anvil/Walker");
            return body;
        }
        // A new body has no children, so the hand that holds the rifle can only come with the
        // soldier and his skin. They go first.
        body.Add<Soldier>().Skin = man.Skin;
        new SceneObject("Rifle", body.Descendant(Rig.WeaponR)).Add<Model>().Shape = "Weapon/Kestrel";
        var animator = body.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        animator.SetBool(man.Deed, true);
        animator.SetFloat("Velocity fw", 1);
        return body;
    }
}
