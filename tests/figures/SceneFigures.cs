/*
 * Times the scene's own work with objects that do nothing: creating and destroying a soldier of 60
 * objects, and stepping 60 tasks that only wait.
 */
using System;
using Engine;

namespace Figures;

/// What the scene itself costs.
static class SceneFigures
{
    sealed class Part : Component
    {
        [Stored] public int Number = 3;
        [Stored] public string Text = "bone";
        [Stored] public SceneObject Next;
        [Stored] public System.Numerics.Vector3 Offset;
        protected override void Tick() { }
    }

    public static readonly Figure[] All =
    [
        new("template.plain60.ms", "ms", () =>
        {
            Statics.Reset();
            var soldier = SceneObject.NewTemplate("soldier");
            var at = soldier;
            for (int i = 1; i < 60; i++)
            {
                // Every eighth part starts a new chain at the soldier, so no chain is longer than
                // eight parts.
                var next = SceneObject.NewTemplate("part" + i, i % 8 == 0 ? soldier : at);
                next.Add<Part>().Next = at;
                if (i % 2 == 0) next.Add<Part>();
                at = next;
            }
            return Figure.Milliseconds(() => Scene.Create(soldier).DestroyNow());
        }),
        new("tasks60.ms", "ms", () =>
        {
            Statics.Reset();
            var owner = new SceneObject("owner").Add<Part>();
            for (int i = 0; i < 60; i++) owner.Run(Forever());
            return Figure.Milliseconds(() => Loop.Step());
        }),
        new("tasks60.bytes", "B", () => Figure.Bytes(() => Loop.Step()))
    ];

    /// <summary>
    /// Must not end, or later steps would have fewer tasks to run.
    /// </summary>
    static Steps Forever() { while (true) yield return Wait.Frame; }
}
