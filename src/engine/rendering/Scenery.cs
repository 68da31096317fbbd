using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Joins the still models below its object into one scenery with light that has bounced about. The rays are cast once, off the
/// game's thread, and kept on disk; until they are done the level shows in rough light. Without a window nothing of this happens.
/// </summary>
public sealed class Scenery : Component, IOperation
{
    const string Ending = ".light", ShownEnding = ".shown";

    /// Where baked light is looked for: beside the packed content, with which it travels, and in the data folder.
    /// More is put into the checkout that the program was built in, else into the last of these.
    public static string[] Folders = [Path.Combine(Path.GetDirectoryName(BuiltIn.PackedFolder)!, "baked"), "Light"];

    /// Told, on any thread, of each file of baked light that was read or written.
    public static Action<string>? Used;

    /// The lit part of the level, by its lowest and its highest corner.
    [Stored("from")] public Vector3 From = new(-20, 0, -20);
    [Stored("to")] public Vector3 To = new(20, 10, 20);

    /// Where cameras can be. Faces that nobody can see from there are left out. Without these the lit part counts.
    [Stored("eyesFrom")] public Vector3 EyesFrom;
    [Stored("eyesTo")] public Vector3 EyesTo;

    /// How stained the ground is: 1 like a yard, 0 like fresh snow.
    [Stored("stains")] public float Stains = 1;

    /// Whether sand and snow pile up against whatever stands on them, by themselves. Not where the pieces bring banks of their own.
    [Stored("banks")] public bool Banks = true;

    /// How much lighter than cast the deep shade is: 0 as it is, 1 twice as light.
    [Stored("lift")] public float Lift;

    /// The same for the ground, and the tint that its shade takes from it; below 0 as for all else.
    [Stored("groundLift")] public float GroundLift = -1;
    [Stored("groundShade")] public Color GroundShade = Color.White;

    /// How far warm light dyes paint and steel: 1 as cast, 0 not at all.
    [Stored("dye")] public float Dye = 1;

    readonly List<Model> models = [];
    StillLamp[] stillLamps = [];
    readonly List<int> poses = [];
    readonly List<bool> shown = [];
    Task? work;
    volatile SceneryLook? finished;     // handed over by the worker
    readonly CancellationTokenSource end = new();

    /// What to draw; none before the first rough version.
    internal SceneryLook? Look { get; private set; }

    /// Counts what the drawing layer has to take over anew.
    internal int Version { get; private set; }

    /// Where pieces came or went since this was last asked.
    internal Bounds TakeChanged()
    {
        var all = changed;
        changed = Bounds.Empty;
        return all;
    }

    Bounds changed = Bounds.Empty;

    /// Whether the light is there in full. Loading screens can wait for it.
    public bool Done => !Window.IsOpen || ((isLit || work is { IsCompleted: true }) && finished == null);
    volatile bool isLit;

    /// How much of the full light is cast, 0 to 1, while that goes on.
    public float Share => build?.Share ?? 0;

    volatile SceneryBuild? build;

    /// Whether there is something to see, be it in rough light.
    public bool Shows => Look != null;

    /// Has the light cast anew, after the level has been rebuilt.
    public void Renew() => (work, isLit) = (null, false);

    /// Called before each drawing.
    internal void Prepare()
    {
        if (work == null && Atmosphere.Current != null) Begin();
        if (Interlocked.Exchange(ref finished, null) is { } next)       // at once, or the full light could come in between and be lost
        {
            Look?.Free();
            Look = next;
            Version++;
            for (int i = 0; i < models.Count; i++) { models[i].InScenery = true; shown[i] = true; }
        }
        if (Look == null) return;
        for (int i = 0; i < models.Count; i++)
        {
            var model = models[i];
            bool still = model != null && model.IsOn && model.Visible && model.Object.PoseVersion == poses[i] && model.IsStill;
            if (still != shown[i]) Show(i, still);
        }
    }

    /// For a frame that is not drawn: a level must finish loading also while the window is put away.
    internal static void PrepareUnseen()
    {
        foreach (var scenery in Drawables.Sceneries) scenery.Prepare();
    }

    /// Waits until all light and all shapes are there, so that the next picture is complete.
    public static void Finish()
    {
        foreach (var scenery in Drawables.Sceneries)
        {
            scenery.Prepare();
            scenery.work?.Wait();
        }
        foreach (var skyline in Drawables.Skylines) skyline.Finish();
        MeshStore.Finish();
    }

    internal List<StillPiece> Collect()
    {
        models.Clear(); poses.Clear(); shown.Clear();
        Object.AllInChildren(models, true);
        stillLamps = [.. Object.AllInChildren<Lamp>().Where(lamp => lamp.Still).Select(StillLamp.Of)];
        models.RemoveAll(m => !m.IsStill || m.Object.InParents<Puppet>() != null);     // what a body carries moves with it
        var pieces = new List<StillPiece>();
        foreach (var model in models)
        {
            model.Piece = pieces.Count;
            pieces.Add(new(model.Shape, model.Options, model.Object.Matrix));
            poses.Add(model.Object.PoseVersion);
            shown.Add(true);
        }
        return pieces;
    }

    void Begin()
    {
        var pieces = Collect();
        foreach (var model in models) model.InScenery = true;       // to build and shade each by itself would only delay the whole
        var air = Atmosphere.Current!;
        var (day, quiet) = (air.Day, air.QuietBeyond < 0 ? air.Quiet : air.QuietBeyond);
        work = Task.Run(() =>
        {
            try { Build(pieces, day, quiet); }
            catch (OperationCanceledException) { }      // the level was left before it was done
            catch (Exception e) { Log.Error(e); }
        });
    }

    void Build(List<StillPiece> pieces, in Daylight day, float quiet = 0)
    {
        Bounds area = new(From, To), eyes = EyesFrom == EyesTo ? area : new(EyesFrom, EyesTo);
        var build = new SceneryBuild(pieces, day, area, eyes, Banks) { Stains = Stains, Lift = Lift, Lamps = stillLamps, Quiet = quiet,
            GroundLift = GroundLift < 0 ? new(Lift) : GroundLift * new Vector3(GroundShade.R, GroundShade.G, GroundShade.B), Dye = Dye };
        var names = build.Names();
        if (BakedFiles.Read(names, Ending) is { } known && BakedLight.Read(known, area) is { } kept && build.Cut(kept) is { } look)
        {
            finished = look;
            isLit = true;
            FindHidden(build, names, look, eyes);
            return;
        }
        this.build = build;
        var rough = build.Bake(null, end.Token);
        finished = build.Cut(rough);
        var light = build.Bake(rough, end.Token);
        var lit = build.Cut(light);
        finished = lit;
        isLit = true;
        BakedFiles.Write(names[0] + Ending, light.Write());
        this.build = null;
        if (lit != null) FindHidden(build, names, lit, eyes);
    }

    // Nothing waits for it: until it is known, what is hidden is drawn as well.
    void FindHidden(SceneryBuild build, List<string> names, SceneryLook look, in Bounds eyes)
    {
        if (Window.IsOpen) look.Screens = build.Screens();
        if (ShownFrom.Read(BakedFiles.Read(names, ShownEnding), look.Pieces.Length, eyes) is { } known)
        {
            look.ShownFrom = known;
            return;
        }
        if (build.ShownFrom(end.Token) is not { } found) return;
        look.ShownFrom = found;
        BakedFiles.Write(names[0] + ShownEnding, found.Write());
    }

    /// Casts the light of a level that nobody plays yet, so that it is there when somebody does; and the shade of what moves in it.
    public static void Bake(SceneObject level)
    {
        if (level.AllInChildren<Atmosphere>() is [var air, ..])
            foreach (var scenery in level.AllInChildren<Scenery>()) scenery.Build(scenery.Collect(), air.Day);
        foreach (var detail in (Detail[])[Detail.Close, Detail.Near, Detail.Far, Detail.Distant])
        {
            foreach (var puppet in level.AllInChildren<Puppet>()) puppet.MeshAt(detail);
            foreach (var model in level.AllInChildren<Model>())
                if (!model.IsStill || model.Object.InParents<Scenery>() == null) model.MeshAt(detail);
        }
        MeshStore.Finish();
    }

    /// Takes a piece out of the meshes, or puts it back.
    void Show(int piece, bool show)
    {
        shown[piece] = show;
        if (models[piece] != null) models[piece].InScenery = show;
        if (Look!.Pieces[piece].Bounds.Size.Y >= ShownFrom.LeastScreen) Look.Gaps += show ? -1 : 1;
        foreach (var list in (List<SceneryBlock>[])[Look.Blocks, Look.Ground, Look.Hidden])
            foreach (var block in list)
                foreach (var meshes in (List<SceneryMesh>[])[block.Near, block.Far, block.Distant])
                    foreach (var mesh in meshes)
                        foreach (var range in mesh.Pieces)
                            if (range.Piece == piece) changed = changed.Join(mesh.Mesh.Hide(range.First, range.Count, !show));
        Version++;
    }

    protected override void Activated() => Drawables.Sceneries.Add(this);
    protected override void Deactivated() => Drawables.Sceneries.Remove(this);

    protected override void Destroyed()
    {
        end.Cancel();
        Look?.Free();
    }
}
