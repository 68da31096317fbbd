/*
 * Plays a local match with its bot paused and inspects the player's skeleton after every step
 * while he turns, fires and reloads behind up to four covers. TooFar measures waist, neck and
 * forearms and names the first joint out of range. The findings are gathered, so that one run
 * shows them all by cover, frame and action.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// A player sees his own soldier all the time: whatever he does, and in between, no joint goes farther than a man's.
public sealed class JointRangeTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void Behind_cover_he_looks_about_fires_loads_and_ducks_within_his_joints(bool atCorners)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, wrong) = (match.Me, new List<string>());
        foreach (var cover in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner == atCorners).Take(4).ToList())
        {
            me.WarpToWaypoint(cover);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(cover.forward, Vector3.UnitY);
            match.Play(1);
            // At 2 degrees a frame he turns round twice. The keys repeat every 120 frames, or 240
            // degrees, so each of the three rounds of firing and loading meets other directions.
            for (int frame = 0; frame < 360; frame++)
            {
                me.rViewRotation.FromLookDirection(Vector3.Transform(cover.forward, Rotations.About(Vector3.UnitY, frame * 2)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                Input.FeedKey(Key.MouseLeft, frame % 120 is > 30 and < 60);
                Input.FeedKey(Key.R, frame % 120 is > 80 and < 84);
                match.Frames();
                if (TooFar(me) is { } joint) wrong.Add($"{LevelPlan.NameOf(cover)}, frame {frame}, {me.eActionState}: {joint}");
            }
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(1);
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count}:\n" + string.Join("\n", wrong.Take(40)));
    }

    /// <summary>
    /// Returns null when all is within range. Arms are measured in the chest's own space, so
    /// leaning or turning as a whole doesn't matter.
    /// </summary>
    static string? TooFar(CharacterHuman man)
    {
        var bones = man.Object.Get<Soldier>()!.Bones;
        SceneObject hips = bones[(int)Bone.Hips], chest = bones[(int)Bone.Chest], head = bones[(int)Bone.Head];
        if (Turned(hips, chest) is var waist and > 85) return $"waist {waist:0}°";
        if (Turned(chest, head) is var neck and > 90) return $"neck {neck:0}°";
        foreach (var arm in (ReadOnlySpan<Bone>)[Bone.ArmL, Bone.ArmR])
        {
            // Relies on the order of Bone, where elbow and hand follow directly after the arm.
            Vector3 elbow = chest.ToLocal(bones[(int)arm + 1].Position), hand = chest.ToLocal(bones[(int)arm + 2].Position);
            // Tests five points from elbow to hand against an upright oval, 9 cm to each side and
            // 6 cm to front and back. A point at x .05, z .03 gives about .45 and is inside; one
            // at x .1, z 0 gives .67 and is clear.
            for (float along = 0; along <= 1; along += .25f)
                if (Vector3.Lerp(elbow, hand, along) is { Y: > -.2f and < .15f } at && new Vector2(at.X / .15f, at.Z / .1f).Length() < .6f) return $"{arm} goes through him at {at:0.00}";
        }
        return null;

        static float Turned(SceneObject from, SceneObject to)
        {
            // Follows only the right side as seen from above, so a pure nod counts as 0.
            var right = Vector3.Transform(Vector3.UnitX, Quaternion.Inverse(from.Rotation) * to.Rotation);
            return MathF.Abs(MathF.Atan2(right.Z, right.X)) * 180 / MathF.PI;
        }
    }
}
