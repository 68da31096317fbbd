/*
 * Measures what one frame costs in time and in allocated bytes, and what it costs to copy and
 * destroy a fully equipped soldier. Each figure sets up its own scene inside its measure but
 * outside the timed work, and Begin resets the statics first, so that nothing carries over from
 * the figure before. Prepare fills the scene with the load that Loop.Step then works through.
 */
using System;
using System.IO;
using System.Numerics;
using Engine;

namespace Figures;

/// A match without a window: fourteen running soldiers with their hit boxes, a level, tasks and shots.
static class FieldFigures
{
    sealed class Busy : Component
    {
        /// <summary>
        /// Does nothing but wait for the next frame, forever, so its cost is that of resuming a
        /// task.
        /// </summary>
        public Steps Wander() { while (true) yield return Wait.Frame; }
    }

    public static readonly Figure[] All =
    [
        new("headless.frame.ms", "ms", () => { Prepare(); return Figure.Milliseconds(() => Loop.Step(), 600); }, Most: 1),
        new("headless.frame.bytes", "B", () => { Prepare(); return Figure.Bytes(() => Loop.Step()); }, Most: 0),
        new("template.soldier.ms", "ms", () =>
        {
            // The equipped soldier is made once and serves as the template; the timed work is one
            // copy of him together with its destruction.
            var soldier = Equipped(Begin());
            return Figure.Milliseconds(() => Scene.Create(soldier).DestroyNow());
        }, Most: .3)
    ];

    static SceneObject Begin()
    {
        Statics.Reset();
        Loop.Install();
        // Climbs from the program's folder to the nearest one that holds content. One must exist:
        // above the root the folder is null and Path.Combine throws.
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content"))) folder = Path.GetDirectoryName(folder)!;
        Assets.Sources.Add(new FolderSource(Path.Combine(folder, "content")));
        return Assets.Get<SceneObject>("Body/Human")!;
    }

    /// A soldier of sixty objects, with all that a match hangs on him.
    static SceneObject Equipped(SceneObject body)
    {
        var soldier = Scene.Create(body);
        soldier.Add<Soldier>();
        soldier.Add<Animator>().Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        soldier.Add<Agent>();
        var weapon = new SceneObject("Weapon", soldier.Descendant(Rig.WeaponR));
        weapon.Add<Model>().Shape = "Weapon/Kestrel";
        var muzzle = new SceneObject("Muzzle", weapon);
        muzzle.Add<Particles>();
        muzzle.Add<Sound>();
        // Fills up to sixty objects from however many the body, weapon and muzzle already make;
        // from sixty on it adds none. Every third number hangs on the weapon.
        for (int i = Count(soldier); i < 60; i++) _ = new SceneObject("Point" + i, i % 3 == 0 ? weapon : soldier);
        return soldier;
    }

    static int Count(SceneObject o)
    {
        int count = 1;
        foreach (var child in o.Children) count += Count(child);
        return count;
    }

    static void Prepare()
    {
        var body = Begin();
        // The fixed seed gives the same blocks in every run, which keeps the figures comparable.
        // Adding or reordering draws changes the whole level.
        var chance = new Random(1);
        Block("Floor", new(0, -.5f, 0), new(60, 1, 40));
        for (int i = 1; i < 300; i++)
            Block("LevelObject", new(chance.NextSingle() * 60 - 30, 1, chance.NextSingle() * 40 - 20),
                new(1, .5f + 2 * chance.NextSingle(), 1 + chance.NextSingle()));
        var soldiers = new SceneObject[14];
        for (int i = 0; i < soldiers.Length; i++)
        {
            var soldier = soldiers[i] = Scene.Create(body, new(i * 3 - 20, 0, i % 3 * 4), Quaternion.Identity);
            var animator = soldier.Add<Animator>();
            animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
            animator.SetBool("Run", true);
            var busy = soldier.Add<Busy>();
            // Deals out sixty tasks in turn: soldiers 0 to 3 get five each and the other ten get
            // four.
            for (int k = i; k < 60; k += soldiers.Length) busy.Run(busy.Wander());
        }
        int targets = Layers.Mask("CharacterHitBox", "LevelObject", "Floor");
        Loop.On(Phase.Prepare, () =>
        {
            // A hundred rays each time the phase runs, from the soldiers in turn at 1.4 above
            // their positions. The angle is i in radians, so they spread all around, slightly
            // downwards.
            for (int i = 0; i < 100; i++)
                Physics.Ray(soldiers[i % 14].Position + 1.4f * Vector3.UnitY, new(MathF.Sin(i), -.02f, MathF.Cos(i)), out _, 100, targets);
        });
    }

    static void Block(string layer, Vector3 at, Vector3 size) =>
        new SceneObject(layer) { Layer = Layers.Number(layer), Position = at }.Add<BoxCollider>().Size = size;
}
