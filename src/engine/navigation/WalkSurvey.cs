using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Finds the places to stand, column by column, while a grid is made.
sealed class WalkSurvey
{
    const float Radius = .3f, Tall = 1.7f;   // of a person
    const float Upward = .64f;   // the least upward part of a floor's normal: slopes up to 50 degrees
    internal const float Step = .4f;   // the highest one

    static readonly int ground = Layers.Mask("Floor", "LevelObject");

    /// Counts the colliders that ever became part of a level.
    internal static int Pieces { get; private set; }

    internal static void Note(Collider added) { if ((ground >> added.Object.Layer & 1) != 0) Pieces++; }

    readonly List<Thing> all = [], row = [], column = [];
    readonly List<Collider> near = [];
    float z;

    internal readonly Bounds Area = Bounds.Empty;

    internal WalkSurvey()
    {
        Physics.Everything(ground, near);
        foreach (var collider in near)
        {
            all.Add(new(collider));
            Area = Area.Join(collider.Bounds);
        }
        all.Sort((a, b) => b.Box.Max.Y.CompareTo(a.Box.Max.Y));   // floors are looked for from the top down
    }

    internal void Row(float z)
    {
        this.z = z;
        row.Clear();
        foreach (var thing in all) if (thing.Box.Min.Z - Radius < z && z < thing.Box.Max.Z + Radius) row.Add(thing);
    }

    /// Adds the spots of one column. Where only upright boxes are near, arithmetic does; else physics is asked.
    internal void Column(float x, List<Vector3> spots)
    {
        column.Clear();
        bool upright = true;
        foreach (var thing in row)
            if (thing.Covers(x, z, Radius)) { column.Add(thing); upright &= thing.Upright; }
        float above = float.MaxValue;   // what lies just below a floor is under its cover
        if (upright)
        {
            foreach (var thing in column)
            {
                float y = thing.Box.Max.Y;
                if (!thing.Covers(x, z, 0)) continue;
                if (y < above - Step && HasRoom(y)) spots.Add(new(x, y, z));
                above = MathF.Min(above, y);
            }
            return;
        }
        var from = new Vector3(x, Area.Max.Y + 1, z);
        while (Physics.Ray(from, -Vector3.UnitY, out var floor, from.Y - Area.Min.Y + 1, ground))
        {
            if (floor.Normal.Y >= Upward && floor.Point.Y < above - Step && HasRoom(floor.Point)) spots.Add(floor.Point);
            above = floor.Point.Y;
            from.Y = above - .02f;
        }
    }

    bool HasRoom(float y)
    {
        foreach (var thing in column) if (thing.Box.Min.Y < y + Tall && thing.Box.Max.Y > y + Step) return false;
        return true;
    }

    bool HasRoom(Vector3 floor)
    {
        Physics.InBox(floor + Vector3.UnitY * ((Step + Tall) / 2),
            new(2 * Radius, Tall - Step, 2 * Radius), Quaternion.Identity, ground, near);
        return near.Count == 0;
    }

    /// A collider as seen from above.
    readonly struct Thing
    {
        public readonly Bounds Box;
        public readonly bool Upright;
        readonly Vector2 middle, right, half;

        public Thing(Collider collider)
        {
            Box = collider.Bounds;
            var (size, centre) = (Box.Size, Box.Centre);
            (middle, right, half) = (new(centre.X, centre.Z), Vector2.UnitX, new(size.X / 2, size.Z / 2));
            if (collider is not BoxCollider box || box.Object.Up.Y < .99999f) return;
            var scale = Vector3.Abs(box.Size * box.Object.Scale) / 2;
            Upright = true;
            right = new(box.Object.Right.X, box.Object.Right.Z);
            half = new(scale.X, scale.Z);
        }

        public bool Covers(float x, float z, float margin)
        {
            float dx = x - middle.X, dz = z - middle.Y;
            return MathF.Abs(dx * right.X + dz * right.Y) <= half.X + margin && MathF.Abs(dz * right.X - dx * right.Y) <= half.Y + margin;
        }
    }
}
