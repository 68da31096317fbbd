using System.Linq;
using System.Numerics;
using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// GALLERY=FOLDER ./test MonsterGallery keeps pictures of the monsters in the middle of their attacks, taken where players meet the walker: on the
/// square of Depot 7, in its storm.
/// GALLERY_ONLY=Brute,Anvil_Lance takes those whose names begin so, GALLERY_QUALITY=3 at high quality.
/// GALLERY_LEVEL=3vs3_freighter takes grenades and skills there instead, as their player sees them from behind his cover.
public sealed class MonsterGalleryTests
{
    static readonly string? kept = Environment.GetEnvironmentVariable("GALLERY"), level = Environment.GetEnvironmentVariable("GALLERY_LEVEL");

    // A monster, how many metres of him fill the picture, how high its middle is (or how high he flies), and how many seconds into his attacks.
    static readonly (int Key, float Size, float Middle, float Flies, (string Skill, float Seconds)[] Attacks)[] attackers =
    [
        (Monster.Anvil, 7.2f, 3.7f, 0, [("Gun", 1.5f), ("Rockets", 1.2f), ("Claw", .7f), ("Stamp", 1.9f), ("Lance", 2.4f), ("Stare", 2.4f), ("Sweep", 1.5f),
            ("Scythe", 1.5f), ("Plough", 1.6f), ("Darts", 2.3f), ("AirStrike", 3)]),
        (Monster.Sentry, 1.9f, 1.05f, 0, [("Gun", .9f), ("FireDart", .3f)]),
        (Monster.RifleDrone, 1.4f, .3f, 1.7f, [("Burst", .35f), ("PoisonDart", .3f)]),
        (Monster.GunDrone, 1.5f, .3f, 1.7f, [("Burst", .35f)]),
        (Monster.MissileDrone, 1.5f, .3f, 1.7f, [("FireDart", .3f)]),
        (Monster.Dart, 1.5f, .3f, 1.7f, [("Dive", .5f)]),
        (Monster.Crab, 1.5f, .4f, 0, [("Hunt", .5f)]),
        (Monster.Raider, 2, 1, 0, [("Fire", .5f)]),
        (Monster.Brute, 2.4f, 1.2f, 0, [("Fire", .6f), ("Brace", 1.5f)]),
        (Monster.Sharpshooter, 2, 1, 0, [("Snipe", 1), ("Cloak", 1)]),
    ];

    static string Name(int monster, string skill) => $"{GameFactory.Find<ovMonsterInfo>(monster)!.objPrefabName}_{skill}";

    // A grenade's skill, and how many seconds after it has gone off.
    static readonly (int Key, float[] Moments)[] grenades =
    [
        (200001, [.07f, .2f, .6f, .9f, 4]), (200003, [.16f]), (200004, [.2f, 1.5f, 4.5f]), (4070, [.26f]), (4071, [1.5f]), (4072, [.12f, .7f]),
        (4073, [.5f, 2.5f, 6]), (4074, [.6f]),
    ];

    // One of each look: aim, armour with its outline, attack, speed, healing, the dome and the drone.
    static readonly (int Key, float Seconds)[] ownSkills =
        [(1001, 1.4f), (1002, 1.4f), (1007, 1.4f), (1009, 1.4f), (200005, .4f), (200006, 1), (200007, .9f)];

    /// GALLERY_MOMENTS=.05,.1,.15 takes these instead, for a film of a blast or an attack.
    static readonly float[]? film = Environment.GetEnvironmentVariable("GALLERY_MOMENTS")?.Split(',')
        .Select(moment => float.Parse(moment, System.Globalization.CultureInfo.InvariantCulture)).ToArray();

    const float Fight = 46;     // the field of view in one

    Arena arena;
    Camera camera;
    Vector3 square;

    public static IEnumerable<string> Names =>
    [
        "LineUp", "Hits",
        .. grenades.Select(skill => skill.Key).Concat(ownSkills.Select(skill => skill.Key)).Select(key => GameFactory.Find<ovSkillInfo>(key)!.SkillName),
        .. attackers.SelectMany(one => one.Attacks, (one, attack) => Name(one.Key, attack.Skill)),
    ];

    static bool Wanted(string name) => ScreenGalleryTests.IsWanted(name);

    [Fact]
    public void Monsters_in_their_attacks()
    {
        Assert.SkipWhen(kept == null || level != null, "Only for a person to look at.");
        Window.Open("Gallery", Screen.Width, Screen.Height, hidden: true);
        using (arena = new Arena(level: "etc_TrainingGround"))
        {
            ChooseQuality();
            EnterSquare();
            camera = new SceneObject("Photographer").Add<Camera>();
            (camera.Depth, camera.Enabled, camera.Film) = (10, false, true);
            camera.LayerMask = ~Layers.Mask("Map", "Guide");
            GameCamera.Current!.cameraComp.Enabled = false;
            GameUI.instance!.Object.Active = false;
            if (Wanted("LineUp")) LineUp();
            foreach (var (key, size, middle, flies, attacks) in attackers)
                foreach (var (skill, seconds) in attacks) Portray(key, size, middle, flies, skill, seconds);
        }
        Window.Close();
    }

    /// As the act's last fight begins. All places here count from the point that the player then has.
    void EnterSquare()
    {
        foreach (string gone in (string[])["Evening", "Doors", "Sentry"]) Scene.Find(gone)!.Active = false;
        foreach (string come in (string[])["Storm", "Rain"]) Scene.FindAny(come)!.Active = true;
        var post = Scene.FindAny("S2")!.Get<WayPoint>()!;
        square = post.position;
        arena.Me.WarpToWaypoint(post);
        arena.Match.Play(1);
    }

    /// A new match begins at the usual quality.
    static void ChooseQuality()
    {
        if (int.TryParse(Environment.GetEnvironmentVariable("GALLERY_QUALITY"), out int quality)) Quality.Level = quality;
    }

    [Fact]
    public void Grenades_and_skills_where_they_are_used()
    {
        Assert.SkipWhen(kept == null || level == null, "Only for a person to look at.");
        Window.Open("Gallery", Screen.Width, Screen.Height, hidden: true);
        using (arena = new Arena(level: level!, plan: new() { Bots = 1 }))
        {
            ChooseQuality();
            arena.Match.PauseBots();
            GameUI.instance!.Object.Active = false;
            GameCamera.Current!.cameraComp.Enabled = false;
            var victim = arena.Match.Bots[0];
            victim.InitHealth(1_000_000);
            arena.Me.InitHealth(1000);      // nobody shoots at him, and the display shows what it shows a player
            var (post, spot) = Outlook();
            var way = Vector3.Normalize(spot - post.position);
            post.ShowLead(post);            // no line on the ground: there is nobody to lead
            foreach (var (key, usual) in grenades)
            {
                var moments = film ?? usual;
                var skill = Arena.Teach(arena.Me, key);
                if (!Wanted(skill.SkillName)) continue;
                arena.Me.WarpToWaypoint(post);
                victim.WarpPosition(spot + way * .6f + Vector3.Cross(Vector3.UnitY, way) * 2.1f);
                victim.Object.Rotation = Rotations.Look(-way);
                arena.Match.Play(.5f);
                Aim((ovSkillThrow)skill, spot, post.position + way * 2);
                var burst = arena.Throw((ovSkillThrow)skill, spot).position;
                for (int i = 0; i < moments.Length; i++)
                {
                    for (float left = moments[i] - (i == 0 ? 0 : moments[i - 1]); left > 0; left -= LocalMatch.Step, arena.Match.Frames())
                        arena.Me.RotateViewLookAt(burst + Vector3.UnitY, true, false);
                    Keep(i == 0 ? skill.SkillName : $"{skill.SkillName}_{i + 1}");
                }
                arena.Match.Play(8);
            }
            foreach (var (key, seconds) in ownSkills)
            {
                var skill = Arena.Teach(arena.Me, key);
                if (!Wanted(skill.SkillName)) continue;
                arena.Me.skillManager.CheckAndStartSkill(skill, true, null);
                arena.Match.Play(seconds);
                foreach (var shell in Scene.All<ShellFlash>()) shell.Strike(default, way + Vector3.Cross(Vector3.UnitY, way) * .5f + Vector3.UnitY * .3f);
                arena.Match.Play(.08f);
                Keep(skill.SkillName);
                arena.Match.Play(12);
            }
            for (int i = 0; i < 2 && Wanted("Hits"); i++, arena.Match.Play(1)) Pepper();    // a thing's colour is known from the second shot on
        }
        Window.Close();

        // Shots into all that he sees, and two moments of what they raise.
        void Pepper()
        {
            var eye = GameCamera.Current!.cameraComp.Object;
            for (int i = 0; i < 15; i++)
            {
                var way = Vector3.Transform(Vector3.Normalize(new Vector3(i % 5 * .32f - .64f, i / 5 * .13f - .16f, 1)), eye.Rotation);
                if (Physics.Ray(eye.Position + way * 4, way, out var hit, 60, LayerSet.Parse("Floor, LevelObject")!.Value))
                    arena.Me.HitLevelObject(hit.Object, hit.Point, hit.Normal, null);
            }
            Keep("Hits");
            arena.Match.Play(.12f);
            Keep("Hits_2");
        }

        // With the display, as it tells a good throw from one at his own feet.
        void Aim(ovSkillThrow skill, params Vector3[] places)
        {
            GameCamera.Current!.cameraComp.Enabled = true;      // the display's marks lie on its picture
            GameUI.instance!.Object.Active = skill.bPlayerSkill = true;
            arena.Me.skillManager.CheckAndStartSkill(skill, true, null);
            arena.Match.Until(() => skill.bThrowTargeting, 3);
            foreach (var (i, place) in places.Index())
            {
                for (int turn = 0; turn < 30; turn++, arena.Match.Frames()) arena.Me.RotateViewLookAt(place, true, false);
                Keep($"{skill.SkillName}_Aim{i + 1}");
            }
            arena.Me.skillManager.ForceSkillEnd();
            GameUI.instance.Object.Active = GameCamera.Current.cameraComp.Enabled = false;
            arena.Match.Play(1);
        }

        void Keep(string name)
        {
            GameCamera.Current!.cameraComp.Enabled = true;
            for (int i = 0; i < 3; i++, Thread.Sleep(80)) Loop.Step(0);
            Window.SaveScreenshot(Path.Combine(kept!, $"{level}_{name}.png"));
            arena.Match.Frames();
            GameCamera.Current!.cameraComp.Enabled = GameUI.instance!.Object.Active;
        }
    }

    /// A way point, and a place on the open floor before it where most of a blast is seen, with no wall beside the eye.
    internal static (WayPoint Post, Vector3 Spot) Outlook()
    {
        const float Throw = 6.5f, Blast = 2.4f;
        var all = Scene.All<WayPoint>().Where(point => point.Object.Get<PlanMark>() != null).ToList();
        return all.SelectMany(_ => all, (post, next) => (post, way: next.position - post.position))
            .Where(pair => pair.way.Length() > 4 && MathF.Abs(pair.way.Y) < .2f && Vector3.Dot(pair.post.forward, Vector3.Normalize(pair.way)) > .2f)
            .Select(pair => (pair.post, spot: pair.post.position + Vector3.Normalize(pair.way) * Throw))
            .MaxBy(pair => Openness(pair.post.position, pair.spot));

        static float Openness(Vector3 from, Vector3 to)
        {
            var way = Vector3.Normalize(to - from);
            var eye = from - way * 2.3f + Vector3.Cross(Vector3.UnitY, way) * .7f + Vector3.UnitY * 1.45f;      // he kneels
            float open = 0;
            for (int i = 0; i < 16; i++)
            {
                var rim = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, i * MathF.Tau / 8)) * Blast;
                var at = to + rim + Vector3.UnitY * (i < 8 ? .15f : 1.8f);
                if (Sees(eye, at)) open += i < 8 ? 3 : 1;      // what hides the ground is worst
            }
            for (int i = -3; i <= 3; i++)
            {
                var aside = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, i * .16f));
                open += (Physics.Ray(eye, aside, out var hit, 20) ? hit.Distance : 20) / 10;
            }
            return open;
        }
    }

    static bool Sees(Vector3 from, Vector3 to) =>
        !Physics.Ray(from, Vector3.Normalize(to - from), out _, Vector3.Distance(from, to) - .1f);

    void LineUp()
    {
        (int Key, float X, float Y, float Z)[] row =
        [
            (Monster.Anvil, 0, 0, 14), (Monster.Raider, -2.5f, 0, 14.5f), (Monster.Brute, -3.9f, 0, 13.4f), (Monster.Sharpshooter, -5.2f, 0, 14.8f),
            (Monster.Sentry, 3, 0, 14.4f), (Monster.Crab, 4.6f, 0, 13.3f), (Monster.RifleDrone, 3, 2.1f, 14), (Monster.GunDrone, 4.8f, 1.3f, 14.4f),
            (Monster.Dart, -3, 2.6f, 14), (Monster.Hunter, -4.8f, 2, 15), (Monster.Target, 6, 0, 14),
        ];
        var bodies = Array.ConvertAll(row, place => arena.SpawnIdle(place.Key, square + new Vector3(place.X, place.Y, place.Z)));
        arena.Match.Play(1);
        Shoot("LineUp", new(1.6f, 2.2f, 3.2f), new(.4f, 3.3f, 14), frames: 15);
        bodies[0].Object.Active = false;        // he would stand in their picture
        Shoot("LineUp_Machines", new(4.6f, 1.7f, 10.7f), new(4, 1.4f, 14));
        Shoot("LineUp_Raiders", new(-3.3f, 1.5f, 9.9f), new(-3.8f, 1.5f, 14));
        bodies[0].Object.Active = true;
        Shoot("LineUp_Anvil", new(1.3f, 1.4f, 5), new(0, 3.9f, 14));
        float wide = camera.FieldOfView;
        camera.FieldOfView = Fight;
        Shoot("LineUp_Far", new(-3, 1.6f, -12), new(-1, 4.6f, 14));
        camera.FieldOfView = wide;
        // Apart, as they fall in a fight, and then the walker alone.
        bodies[0].Object.Active = false;
        for (int i = 1; i < bodies.Length; i++) bodies[i].Object.Position = square + new Vector3(i * 1.7f - 9.4f, row[i].Y, i % 2 == 0 ? 11.6f : 14);
        foreach (var body in bodies[1..]) arena.Hit(body, 100_000);
        arena.Match.Play(2.4f);
        Shoot("LineUp_Fallen", new(-1, 2.8f, 5.8f), new(-1, .7f, 12.4f));
        arena.Match.Play(6);
        bodies[0].Object.Active = true;
        arena.Hit(bodies[0], 100_000);
        arena.Match.Play(4);
        Shoot("LineUp_Wrecks", new(1.5f, 2.2f, 6.8f), new(.4f, 1.5f, 14));
        Clear(bodies);
    }

    /// Large, from low down and a little aside, as he attacks whoever stands behind the camera.
    void Portray(int monster, float size, float middle, float flies, string skill, float seconds)
    {
        const float Aside = 22, Ahead = 1.45f, Eye = 1.3f;       // degrees; his size; metres
        if (!Wanted(Name(monster, skill))) return;
        var body = arena.SpawnIdle(monster, square + new Vector3(-3.6f, flies, 13.4f));
        arena.Match.Play(.5f);
        body.skillManager.CheckAndStartSkill(skill, true, null);
        camera.FieldOfView = Fight;
        float played = 0;
        foreach (float moment in film ?? [seconds])
        {
            arena.Match.Play(moment - played);
            played = moment;
            var place = body.Object.Position - square;
            var way = Vector3.Transform(Vector3.Normalize(-place with { Y = 0 }), Rotations.FromEuler(0, -Aside, 0));
            var towards = place + Vector3.UnitY * middle;
            Shoot(Name(monster, skill) + (film == null ? "" : $"_{moment}"), (towards + way * (size * Ahead)) with { Y = Eye }, towards);
        }
        Clear(body);
    }

    void Clear(params GameCharacter[] bodies)
    {
        arena.Match.Play(10);
        foreach (var body in bodies)
            if (body != null) body.Object.Destroy();
    }

    // The camera draws only now; meshes are built beside the game, and take a moment.
    void Shoot(string name, Vector3 from, Vector3 towards, int frames = 3)
    {
        (camera.Enabled, camera.Object.Position) = (true, square + from);
        camera.Object.LookAt(square + towards);
        for (int i = 0; i < frames; i++, Thread.Sleep(80)) Loop.Step(0);
        Window.SaveScreenshot(Path.Combine(kept!, $"Monsters_{name}.png"));
        arena.Match.Frames();
        camera.Enabled = false;
    }
}
