/*
 * Measures frames of a staged fight in a hidden window: their rate, their cost against the bare
 * driver calls, and their bytes. The three figures share no scene: each goes through Open, which
 * resets the statics and builds the stage anew, then measures Loop.Step and closes the window.
 * Calm times the frame rate and uses Busy to leave out stretches in which other programs load the
 * machine. The ratio uses Took instead, because its two kinds of sample have to alternate.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Engine;

namespace Figures;

/// What a match costs to draw: the warehouse with ten soldiers in motion, shots, and a full head-up display, 1280 x 720,
/// without a frame limit.
static class WorldFigures
{
    public static readonly Figure[] All =
    [
        new("window.fps", "fps", () => 1000 / FrameMilliseconds(), Least: 60),
        new("window.ratio", "x", () =>      // against the driver's calls of one frame, made again from a list
        {
            Open();
            for (int i = 0; i < 30; i++) Loop.Step();
            var calls = DriverCalls.Of(() => Loop.Step());
            var whole = new List<double>();
            var bare = new List<double>();
            // Runs of eight alternate, so a slow spell of the machine falls on both lists and not
            // on one side of the ratio.
            for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 5;)
            {
                for (int i = 0; i < 8; i++) whole.Add(Took(() => Loop.Step()));
                for (int i = 0; i < 8; i++) bare.Add(Took(calls.Repeat));
            }
            calls.Dispose();
            Window.Close();
            whole.Sort();
            bare.Sort();
            // The lower quartile keeps samples that something else held up out of the ratio: of
            // 400 sorted times it is the one at index 100.
            return whole[whole.Count / 4] / bare[bare.Count / 4];
        }, Most: 1.25),
        new("window.bytes", "B", () =>
        {
            Open();
            double bytes = Figure.Bytes(() => Loop.Step());
            Window.Close();
            return bytes;
        }),
    ];

    internal static double FrameMilliseconds()
    {
        Open();
        double ms = Calm(() => Loop.Step());
        Window.Close();
        return ms;
    }

    static double Took(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// Milliseconds a call takes while the machine's other programs rest: the median of the calmest quarter-seconds.
    internal static double Calm(Action work, double seconds = 5)
    {
        var slices = new List<(double Others, double Milliseconds)>();
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds;)
        {
            int count = 0;
            double busy = Busy(), own = Environment.CpuUsage.TotalTime.TotalMilliseconds;
            var time = Stopwatch.StartNew();
            for (; time.ElapsedMilliseconds < 250; count++) work();
            double ms = time.Elapsed.TotalMilliseconds;
            // Others is the number of cores that other programs kept busy: if all cores worked 400
            // ms and this process 300 in a slice of 250 ms, it is (400 - 300) / 250 = .4.
            slices.Add(((Busy() - busy - (Environment.CpuUsage.TotalTime.TotalMilliseconds - own)) / ms, ms / count));
        }
        slices.Sort();
        // Tuples sort by Others first, so the slices below .7 stand in front, and the last one's
        // index plus one is their count. Three are taken however busy the machine is, so the run
        // must yield at least three. Where Busy returns 0, Others is not above zero and all slices
        // count.
        var calm = slices.GetRange(0, Math.Max(3, slices.FindLastIndex(s => s.Others < .7) + 1)).ConvertAll(s => s.Milliseconds);
        calm.Sort();
        return calm[calm.Count / 2];
    }

    /// Milliseconds of work that all cores have done since the machine started.
    static double Busy()
    {
        if (!File.Exists("/proc/stat")) return 0;
        using var stat = new StreamReader("/proc/stat");
        var f = stat.ReadLine()!.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // f[0] is the label; idle and disk-waiting time, f[4] and f[5], are left out. The counts
        // are in hundredths of a second, hence the 10.
        return (double.Parse(f[1]) + double.Parse(f[2]) + double.Parse(f[3]) + double.Parse(f[6]) + double.Parse(f[7])) * 10;
    }

    static void Open()
    {
        Statics.Reset();
        Window.Open(hidden: true);
        Loop.Install();
        Assets.Sources.Add(new FolderSource(Path.Combine(Path.GetDirectoryName(BuiltIn.PackedFolder)!, "content")));
        Scene.Create(Assets.Get<SceneObject>("Stages/Warehouse")!);
        Add("Ranger", new(-.42f, 0, 0), 6, "Fire");
        Add("Scout", new(-3, 0, 3.6f), 6, "Cover");
        Add("Sergeant", new(4.25f, 0, 7.6f), -10, "Fire");
        Add("Engineer", new(-2.6f, 0, 9.5f), 20, "Run");
        Add("Vanguard", new(3.4f, 0, 7.5f), 0, "Reload");
        Add("Raider", new(1.35f, 0, 10.9f), 186, "Fire");
        Add("Brute", new(-1.1f, 0, 12.5f), 174, "Fire");
        Add("Raider", new(5.2f, 3.4f, 15.6f), 204, "Fire");
        Add("Marauder", new(.3f, 0, 19), 180, "Run");
        Add("Warlord", new(-3.8f, 0, 13), 170, "Cover");
        Effect("Muzzle", new(0, 1.45f, .9f));
        Effect("Impact", new(1.83f, 1.12f, 9.9f));
        var camera = new SceneObject("Camera") { Position = new(.22f, 1.74f, -1.95f) };
        camera.LookAt(new(.75f, 1.5f, 8));
        camera.Add<Camera>().FieldOfView = 50;
        InterfaceFigures.Page(24);       // 120 widgets, as many as a match shows
        Scenery.Finish();
        for (int i = 0; i < 40; i++) Loop.Step();
        Scenery.Finish();
    }

    static void Add(string skin, Vector3 at, float yaw, string action)
    {
        var soldier = new SceneObject(skin) { Position = at, Euler = new(0, yaw, 0) };
        soldier.Add<Soldier>().Skin = skin;
        // The soldier comes first: a new object has no children, so the node for the rifle is
        // there only once Soldier and its skin are set.
        new SceneObject("Rifle", soldier.Descendant(Rig.WeaponR)).Add<Model>().Shape = "Weapon/Kestrel";
        var animator = soldier.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        animator.SetBool(action, true);
        animator.SetFloat("Velocity fw", 1);
    }

    /// Played anew whenever it ends, like a gun that goes on firing.
    static void Effect(string name, Vector3 at)
    {
        var effect = new SceneObject(name) { Position = at }.Add<Particles>();
        effect.Effect = Assets.Get<Effect>("Basic/" + name);
        effect.Play();
        Loop.On(Phase.Tick, () => { if (effect != null && effect.Time > .12f) effect.Restart(); });
    }
}
