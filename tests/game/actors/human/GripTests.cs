using System.Numerics;

namespace Game.Tests;

/// All soldiers have one fist, drawn round one grip: a weapon whose own lies elsewhere, or is longer, would hang beside an open hand.
public sealed class GripTests
{
    const float Apart = .02f, Stub = .04f;        // metres

    [Fact]
    public void Every_grip_fills_the_fist_that_holds_it()
    {
        var wrong = new List<string>();
        foreach (var kind in Armoury.All)
        {
            if (kind.Name == "Twins") continue;         // an old pistol's stock, which slopes away from its triggers
            var (held, scale) = (kind.Figure.Held!, WeaponShape.ScaleOf(kind.Figure));
            int number = Array.FindIndex(kind.Figure.Parts, part => part.Form == FigureForm.Handle && IsIn(part, SoldierShape.FrontOfGrip(1) - Vector3.UnitZ * Apart));
            if (number < 0)
            {
                wrong.Add($"{kind.Name} has nothing in the fist");
                continue;
            }
            var grip = kind.Figure.Parts[number];
            for (int finger = 0; finger < 3; finger++)
            {
                var inside = SoldierShape.FrontOfGrip(finger);
                if (held.Grip.Y - inside.Y / scale > grip.Shape.Bounds.Bottom) break;          // a pistol's is short
                if (IsIn(grip, inside + Vector3.UnitZ * Apart)) wrong.Add($"{kind.Name}: finger {finger} is in its grip");
                if (!IsIn(grip, inside - Vector3.UnitZ * Apart)) wrong.Add($"{kind.Name}: finger {finger} is before its grip");
            }
            float below = SoldierShape.FrontOfGrip(2).Y - (held.Grip.Y - grip.Shape.Bounds.Bottom) * scale;
            if (below > Stub) wrong.Add($"{kind.Name}: {below:0.000} m of its grip stand out below the fist");

            bool IsIn(FigurePart part, Vector3 at) => part.Shape.Holds(new(held.Grip.X + at.Z / scale, held.Grip.Y - at.Y / scale));
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }
}
