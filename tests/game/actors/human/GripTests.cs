/*
 * Measures the modelled right hand against the grip of each weapon, without running a game. The
 * hand's mesh is cut at the heights of three fingers, and each weapon's flat figure is scaled to
 * metres and tested at the same heights. A grip must have its front at the fingers, must be
 * enclosed by the hand and must not stand out far below it. Section and Widest provide the cut and
 * the largest gap in it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// All soldiers have one fist, drawn round one grip: a weapon whose own lies elsewhere, or is longer, would hang beside an open hand.
public sealed class GripTests
{
    const float Apart = .02f, Stub = .06f;        // metres
    const float Opening = 110;                    // degrees, seen along the grip

    [Theory, InlineData(Detail.Near), InlineData(Detail.Close)]
    public void Every_grip_passes_between_palm_and_fingers(Detail detail)
    {
        float[] heights = [.. Enumerable.Range(0, 3).Select(finger => SoldierShape.FrontOfGrip(finger).Y)];
        var sections = Array.ConvertAll(heights, height => Section(detail, height));
        var wrong = new List<string>();
        foreach (var kind in Armoury.All)
        {
            if (kind.Name == "Twins") continue;         // an old pistol's stock, which slopes away from its triggers
            var (held, scale) = (kind.Figure.Held!, WeaponShape.ScaleOf(kind.Figure));
            // The grip is the first handle that contains a point 2 cm behind the front at the
            // middle one of the three heights.
            int number = Array.FindIndex(kind.Figure.Parts, part => part.Form == FigureForm.Handle && IsIn(part, SoldierShape.FrontOfGrip(1) - Vector3.UnitZ * Apart));
            if (number < 0)
            {
                wrong.Add($"{kind.Name} has nothing in the fist");
                continue;
            }
            var grip = kind.Figure.Parts[number];
            for (int finger = 0; finger < 3; finger++)
            {
                var front = SoldierShape.FrontOfGrip(finger);
                // Figures count y downwards, so a larger value than Bottom is below the grip's
                // end, and there is nothing to test there.
                if (held.Grip.Y - front.Y / scale > grip.Shape.Bounds.Bottom) break;          // a pistol's is short
                // Together these two checks allow the grip's front to lie up to 2 cm before or
                // behind the finger's.
                if (IsIn(grip, front + Vector3.UnitZ * Apart)) wrong.Add($"{kind.Name}: finger {finger} is in its grip");
                if (!IsIn(grip, front - Vector3.UnitZ * Apart)) wrong.Add($"{kind.Name}: finger {finger} is before its grip");
                // Samples the depth from -.12 to .12 m in steps of 2 mm; the first and last hits
                // give the middle of the grip, round which the gap is measured.
                float[] inside = [.. Enumerable.Range(-60, 121).Select(i => i * .002f).Where(z => IsIn(grip, front with { Z = z }))];
                float open = Widest(sections[finger], new(0, (inside[0] + inside[^1]) / 2));
                if (open > Opening) wrong.Add($"{kind.Name}: at finger {finger} the hand is open by {open:0} degrees");
            }
            // With the last finger at -.03 and the grip's end at -.08, .05 m stand out, which Stub
            // still allows.
            float below = SoldierShape.FrontOfGrip(2).Y - (held.Grip.Y - grip.Shape.Bounds.Bottom) * scale;
            if (below > Stub) wrong.Add($"{kind.Name}: {below:0.000} m of its grip stand out below the fist");

            // Turns metres on the weapon into figure units: z becomes x, and y changes its sign.
            // The sideways x is ignored, as the figure is flat.
            bool IsIn(FigurePart part, Vector3 at) => part.Shape.Holds(new(held.Grip.X + at.Z / scale, held.Grip.Y - at.Y / scale));
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// The right hand cut through at a height on the grip, as one sees it along that.
    static Vector2[] Section(Detail detail, float height)
    {
        var toWeapon = Matrix4x4.CreateTranslation(-Rig.Rest[(int)Bone.HandR]) * Rig.Grip;
        var man = SoldierShape.Build(Wardrobe.Find("Ranger"), detail);
        var section = new List<Vector2>();
        for (int i = 0; i < man.Indices.Count; i += 3)
        {
            var corners = Enumerable.Range(i, 3).Select(at => man.Vertices[(int)man.Indices[at]]).ToArray();
            // Takes only triangles with all three corners on the right hand; one that reaches into
            // the forearm is left out.
            if (corners.Any(corner => (corner.Skin & 0xFF00FF) != (uint)Bone.HandR)) continue;
            var at = Array.ConvertAll(corners, corner => Vector3.Transform(corner.Position, toWeapon));
            var cuts = new List<Vector2>();
            for (int edge = 0; edge < 3; edge++)
            {
                Vector3 from = at[edge], to = at[(edge + 1) % 3];
                // Both ends are on the same side of the cut. Past this line their heights differ,
                // so the division below is never by zero.
                if (from.Y < height == to.Y < height) continue;
                var cut = Vector3.Lerp(from, to, (height - from.Y) / (to.Y - from.Y));
                cuts.Add(new(cut.X, cut.Z));
            }
            if (cuts.Count == 2) section.AddRange([cuts[0], (cuts[0] + cuts[1]) / 2, cuts[1]]);
        }
        return [.. section];
    }

    /// The largest angle round a place in which nothing of the hand lies.
    static float Widest(Vector2[] hand, Vector2 middle)
    {
        // The first angle is added again a full turn later to close the circle: -90, 0 and 90 give
        // gaps of 90, 90 and 180.
        float[] angles = [.. hand.Select(at => float.RadiansToDegrees(MathF.Atan2(at.Y - middle.Y, at.X - middle.X))).Order()];
        return angles.Zip(angles[1..].Append(angles[0] + 360), (from, to) => to - from).Max();
    }
}
