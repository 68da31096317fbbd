/*
 * Builds the body of each skin file and measures the mesh: its triangles, where the colour of a
 * side shows, and how hit boxes, straps, hand and weapons fit it. Skins reads the outfits,
 * SoldierShape.Build turns them into meshes, and the checks name the skin that fails. HitShapes
 * turns the body's colliders into functions that measure distance. Lengths are metres, y is up and
 * a back faces negative z. The top byte of a vertex's Skin holds its side mark, the lowest a bone.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Xml.Linq;
using Art;
using Xunit;

namespace Engine.Tests;

public sealed class SoldierShapeTests
{
    /// Ten soldiers are drawn at once, and a software renderer pays for every triangle. Close is for a single one, and finer yet in the lobby.
    /// Of the giant there are never many, and he is all plates.
    [Theory]
    [InlineData(Detail.Close, 80000, true)]
    [InlineData(Detail.Close, 24000)]
    [InlineData(Detail.Near, 6500)]
    [InlineData(Detail.Far, 1500)]
    [InlineData(Detail.Distant, 900)]
    [InlineData(Detail.Shadow, 500)]
    public void Every_skin_builds_whole_and_within_its_triangles(Detail detail, int most, bool onStage = false)
    {
        foreach (var (name, outfit) in Skins())
        {
            var mesh = SoldierShape.Build(outfit, detail, onStage: onStage);
            // A giant may have half as many again: 6500 becomes 9750.
            Assert.True(mesh.Indices.Count / 3 <= (outfit.Giant ? most * 3 / 2 : most), $"{name}: {mesh.Indices.Count / 3} triangles");
            // One NaN or infinity in any coordinate spoils the sum of lengths, so a single check
            // covers position and normal.
            Assert.DoesNotContain(mesh.Vertices, v => !float.IsFinite(v.Position.Length() + v.Normal.Length()));
            float top = mesh.Vertices.Max(v => v.Position.Y);
            Assert.True(top is > 1.78f and < 1.895f, $"{name} is {top} m high: only hair and a hat may stand out of the head's hit box, by a finger.");
        }
    }

    /// Who he is shows in his face, chest and legs: a side has his arms, hat and back.
    [Fact]
    public void From_afar_a_side_colours_armbands_and_shoulders_and_no_legs()
    {
        foreach (var (name, outfit) in Skins())
        {
            var vertices = SoldierShape.Build(outfit, Detail.Far).Vertices;
            Vector3[] Marked(uint by) => [.. vertices.Where(v => v.Skin >> 24 == by).Select(v => v.Position)];
            Vector3[] shining = Marked(1), dyed = Marked(2);
            Assert.True(shining.Any(at => at.X > .2f) && shining.Any(at => at.X < -.2f), $"{name} has no armband on each arm.");
            Assert.True(shining.All(at => at.Y < 1.55f), $"{name}'s head shines in the colour of his side.");
            if (outfit.Fangs) continue;
            Assert.True(dyed.Any(at => at.X > .15f && at.Y > 1.3f) && dyed.Any(at => at.X < -.15f && at.Y > 1.3f), $"{name}'s shoulders tell no side.");
            Assert.True(dyed.All(at => at.Y > .45f), $"{name}'s legs take the colour of his side.");
        }
    }

    /// His head and shoulders are all that shows over a crate.
    [Theory, InlineData(Detail.Near), InlineData(Detail.Far)]
    public void From_behind_no_skin_is_one_spot_in_the_colour_of_its_side(Detail detail)
    {
        foreach (var (name, outfit) in Skins())
        {
            var mesh = SoldierShape.Build(outfit, detail);
            float all = 0, dyed = 0;
            for (int i = 0; i < mesh.Indices.Count; i += 3)
            {
                var (a, b, c) = (mesh.Vertices[(int)mesh.Indices[i]], mesh.Vertices[(int)mesh.Indices[i + 1]], mesh.Vertices[(int)mesh.Indices[i + 2]]);
                // Keeps triangles that lie wholly above 1.3 m and face backwards. The first corner
                // speaks for the whole triangle, by its normal here and by its mark below.
                if (MathF.Min(a.Position.Y, MathF.Min(b.Position.Y, c.Position.Y)) < 1.3f || a.Normal.Z > -.3f) continue;
                // This is twice the area, which cancels out as only the ratio counts.
                float area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
                all += area;
                if (a.Skin >> 24 == (uint)SideMark.Dyed) dyed += area;
            }
            // Strictly less also fails a mesh with nothing to see from behind, as 0 < 0 is false.
            Assert.True(dyed < all * .7f, $"{name}: {dyed / all:P0} of what shows from behind has the colour of his side.");
        }
    }

    /// Without corners at the joint an arm that aims is a stick from behind the shoulder to the hand.
    [Theory, InlineData(Detail.Far), InlineData(Detail.Distant)]
    public void From_afar_limbs_still_bend_at_elbow_and_knee(Detail detail)
    {
        foreach (var (name, outfit) in Skins())
        {
            var corners = SoldierShape.Build(outfit, detail).Vertices.Select(v => v.Position).ToArray();
            // A tube drawn straight from shoulder to hand has no corners in this band of heights,
            // so finding some shows a ring at the joint. Skins in shorts are not asked for a knee.
            Assert.True(corners.Any(at => MathF.Abs(at.X) > .15f && at.Y is > 1.13f and < 1.19f), $"{name} has no elbow.");
            Assert.True(outfit.Shorts || corners.Any(at => MathF.Abs(at.X) < .2f && at.Y is > .49f and < .56f), $"{name} has no knee.");
        }
    }

    /// People are told by their faces when they stand side by side in the lobby.
    [Fact]
    public void No_two_soldiers_have_the_same_face()
    {
        var open = Skins().Where(skin => skin.Outfit.IsOpen).ToArray();
        foreach (var (name, one) in open)
            foreach (var (other, two) in open)
            {
                // The ordinal order takes each pair once and leaves out a skin paired with itself.
                // Slim skins are compared with slim ones, the others among themselves.
                if (string.CompareOrdinal(name, other) >= 0 || one.Slim != two.Slim) continue;
                int apart = Traits(one).Zip(Traits(two)).Count(pair => !pair.First.Equals(pair.Second));
                Assert.True(apart >= 3, $"{name} and {other} differ in {apart} traits only.");
            }

        // Eight traits, compared by place and by value. Beard and moustache make one trait, in
        // which the beard wins, so a skin with both counts as bearded.
        static object[] Traits(Outfit o) => [o.Mood, o.Face, o.Nose, o.Lids, o.Glasses, o.Beard ? 2 : o.Moustache ? 1 : 0, o.Skin.Rgb, o.Hair.Rgb];
    }

    /// All builds share one set of hit boxes. What hangs on a back, spikes and brims may stand out of them, a body may not.
    [Fact]
    public void Whatever_his_build_one_hits_what_one_sees()
    {
        var hits = HitShapes(XElement.Load(Path.Combine(builtIn, "Body/Human.xml")), default).ToArray();
        foreach (var (name, outfit) in Skins())
        {
            if (outfit.Giant) continue;
            // Leaves out the back, where gear hangs, and everything up to .2 m, then takes each
            // corner's distance to the nearest collider, 0 if inside. Sorting puts the limit of
            // the worst tenth at a fixed index: of 500 corners, the one at 450.
            var beyond = SoldierShape.Build(outfit, Detail.Far).Vertices.Select(v => v.Position).Where(at => at.Z > -.16f && at.Y > .2f)
                .Select(at => hits.Min(hit => hit(at))).Order().ToArray();
            Assert.True(beyond.Average() < .02f, $"{name} stands {beyond.Average() * 100:0.0} cm out of his hit boxes.");
            Assert.True(beyond[beyond.Length * 9 / 10] < .06f, $"A tenth of {name} is {beyond[beyond.Length * 9 / 10] * 100:0} cm out of his hit boxes.");
        }
    }

    /// Where a strap sinks into what he wears, that shows through it.
    [Theory, InlineData(Detail.Near), InlineData(Detail.Close)]
    public void A_strap_lies_on_the_chest(Detail detail)
    {
        foreach (var (name, outfit) in Skins())
        {
            if (!outfit.Satchel) continue;
            // Magenta leather makes the strap known by its colour. Red and blue are equal, so the
            // test below works whichever of them is in the low byte, and its limit of 0x60 leaves
            // room for darker shades.
            var mesh = SoldierShape.Build(outfit with { Leather = new(0xFF00FF) }, detail);
            bool IsStrap(int corner) => (mesh.Vertices[(int)mesh.Indices[corner]].Color & 0xFF00) == 0 && (mesh.Vertices[(int)mesh.Indices[corner]].Color & 0xFF) > 0x60;
            Vector3 At(int corner) => mesh.Vertices[(int)mesh.Indices[corner]].Position;
            var (straps, others) = (new List<int>(), new List<int>());
            for (int i = 0; i < mesh.Indices.Count; i += 3) (IsStrap(i) ? straps : others).Add(i);
            int seen = 0, sunk = 0;
            foreach (int i in straps)
            {
                Vector3 middle = (At(i) + At(i + 1) + At(i + 2)) / 3, outwards = mesh.Vertices[(int)mesh.Indices[i]].Normal;
                if (middle.Y is < 1.22f or > 1.44f || outwards.Z < .3f) continue;
                seen++;
                if (others.Any(other => Meets(middle, outwards, At(other), At(other + 1), At(other + 2)))) sunk++;
            }
            // Whole division: 25 pieces allow 2 sunk ones, fewer than 10 allow none.
            Assert.True(seen > 0 && sunk <= seen / 10, $"{name}: {sunk} of {seen} pieces of the strap are below what he wears.");
        }

        // Whether a triangle lies within two fingers above a place.
        static bool Meets(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
        {
            // The Möller-Trumbore test of a ray and a triangle: u and v are the place within the
            // triangle, far is the distance along way. Triangles facing either way count, since
            // the sign of flat is not looked at.
            Vector3 ab = b - a, ac = c - a, across = Vector3.Cross(way, ac), off = from - a;
            float flat = Vector3.Dot(ab, across);
            // The ray runs parallel to the triangle's plane, or the triangle has no area; dividing
            // by flat would give nonsense.
            if (MathF.Abs(flat) < 1e-9f) return false;
            float u = Vector3.Dot(off, across) / flat, v = Vector3.Dot(way, Vector3.Cross(off, ab)) / flat, far = Vector3.Dot(ac, Vector3.Cross(off, ab)) / flat;
            return u >= 0 && v >= 0 && u + v <= 1 && far is > .0005f and < .03f;
        }
    }

    /// Whoever plays sees that hand in every picture.
    [Fact]
    public void A_right_hand_is_shut_round_the_grip_with_a_finger_at_the_trigger()
    {
        // With row vectors the left matrix acts first: the hand's rest place goes to the origin,
        // then Rig.Grip takes it into the weapon's space.
        var toWeapon = Matrix4x4.CreateTranslation(-Rig.Rest[(int)Bone.HandR]) * Rig.Grip;
        var hand = SoldierShape.Build(Wardrobe.Find("Ranger"), Detail.Near).Vertices.Where(v => (v.Skin & 0xFF00FF) == (uint)Bone.HandR)
            .Select(v => Vector3.Transform(v.Position, toWeapon)).ToArray();
        foreach (var kind in Armoury.All)
        {
            var place = WeaponShape.Place(kind.Figure);
            foreach (var trigger in kind.Figure.Fittings.Where(part => part.Central && part.Finish == Arsenal.Steel && part.Form == FigureForm.Handle))
            {
                var middle = trigger.Shape.Bounds.Centre;
                // A figure is drawn flat, so its x becomes z and its y stays, with 0 for the
                // middle plane, before place moves the point into the space of the hand's corners.
                var at = Vector3.Transform(new(0, middle.Y, middle.X), place);
                float gap = hand.Min(corner => Vector3.Distance(corner, at));
                Assert.True(gap < .036f, $"{kind.Name}: {gap}");        // a finger's thickness
            }
        }
        foreach (int side in (int[])[-1, 1])        // the grip lies between palm and fingers
            Assert.Contains(hand, at => at.Y is > -.14f and < -.07f && at.X * side > .02f);
    }

    /// The sign on a back tells friend from foe, and whoever plays him looks at it all the time.
    [Fact]
    public void No_weapon_on_a_back_covers_the_sign_there()
    {
        foreach (var (name, outfit) in Skins())
        {
            if (outfit.Fangs || outfit.Poncho || outfit.Mantle) continue;
            var sign = SoldierShape.Build(outfit, Detail.Near, slung: true).Vertices.Where(v => v.Skin >> 24 != 0 && v.Normal.Z < -.5f).Select(v => v.Position)
                .Where(at => at.Z < -.15f && at.Y is > 1.2f and < 1.42f && MathF.Abs(at.X) < .17f).ToArray();
            Assert.True(sign.Length > 0, $"{name} has no sign on his back.");
            var middle = sign.Aggregate(Vector3.Add) / sign.Length;
            foreach (var kind in Armoury.All)
            {
                var weapon = Shapes.Limits("Weapon/" + kind.Name, Detail.Near);
                WeaponShape.BuildSlung(weapon, kind);
                // From weapon to body, left to right: the weapon's own offset, the outfit's
                // Sheath, then the chest's place at rest.
                var place = Matrix4x4.CreateTranslation(kind.Slung) * outfit.Sheath * Matrix4x4.CreateTranslation(Rig.Rest[(int)Bone.Chest]);
                var before = weapon.Vertices.Select(v => Vector3.Transform(v.Position, place))
                    .Where(at => at.Z < middle.Z && MathF.Abs(at.Y - middle.Y) < .06f).Select(at => at.X).ToArray();
                // Weapon corners behind the sign and within 6 cm of its height must lie all to one
                // side of its middle. With none there, both conditions hold and the weapon passes.
                Assert.True(before.All(x => x < middle.X) || before.All(x => x > middle.X), $"{kind.Name} covers half of the sign on the back of {name}.");
            }
        }
    }

    /// Whoever plays him sees it from behind and from the side: it neither floats nor sinks in.
    [Fact]
    public void A_weapon_on_a_back_lies_on_what_he_wears_there()
    {
        var wrong = new List<string>();
        foreach (var (name, outfit) in Skins())
        {
            if (outfit.Giant) continue;
            Matrix4x4.Invert(outfit.Sheath * Matrix4x4.CreateTranslation(Rig.Rest[(int)Bone.Chest]), out var toWeapon);
            var mesh = SoldierShape.Build(outfit, Detail.Near, slung: true);
            const float Strap = .045f;      // beyond it are those that hold the weapon
            float outmost = -1;
            for (int i = 0; i < mesh.Indices.Count; i += 3)
            {
                Vector3 a = At(i), b = At(i + 1), c = At(i + 2);
                // Samples the whole triangle in steps of a tenth, as a large one may cross the
                // strip under the weapon without a corner in it.
                for (float u = 0; u <= 1; u += .1f)
                    for (float v = 0; u + v <= 1; v += .1f)
                    {
                        var at = a + (b - a) * u + (c - a) * v;     // x points away from him, z to the muzzle
                        if (MathF.Abs(at.Y) < .05f && MathF.Abs(at.Z) < .3f && at.X < Strap) outmost = MathF.Max(outmost, at.X);
                    }
            }
            // With outmost at -.034 the gap is 0, at -.054 it is .01. If nothing lay in the strip,
            // outmost is still -1 and the gap of .483 is reported.
            float gap = (-outmost - .034f) * .5f;       // under the side of a receiver
            if (gap is < -.018f or > .02f) wrong.Add($"{name} {gap * 100:0.0} cm");

            Vector3 At(int corner) => Vector3.Transform(mesh.Vertices[(int)mesh.Indices[corner]].Position, toWeapon);
        }
        Assert.True(wrong.Count == 0, "Between weapon and back: " + string.Join(", ", wrong));
    }

    /// How far a point lies outside of each collider of a body at rest.
    static IEnumerable<Func<Vector3, float>> HitShapes(XElement part, Vector3 origin)
    {
        // Offsets add up from parent to child, without any rotation.
        origin += Read(part, "at");
        if (part.Element("BoxCollider") is { } box)
        {
            Vector3 middle = origin + Read(box, "centre"), half = Read(box, "size") / 2;
            // Takes what sticks out beyond the half size on each axis, with negatives cut to 0, so
            // a point inside gives 0. At .13 from the middle of a box .2 wide it gives .03.
            yield return at => Vector3.Max(Vector3.Abs(at - middle) - half, default).Length();
        }
        if (part.Element("CapsuleCollider") is { } capsule)
        {
            var middle = origin + Read(capsule, "centre");
            // Height includes both round ends. Height .5 and radius .1 leave .15 of straight axis
            // each way; a capsule shorter than its two radii becomes a ball.
            float radius = Read(capsule, "radius").X, half = MathF.Max(0, Read(capsule, "height").X / 2 - radius);
            yield return at => MathF.Max(0, Vector3.Distance(at, middle + new Vector3(0, Math.Clamp(at.Y - middle.Y, -half, half), 0)) - radius);
        }
        foreach (var child in part.Elements("Object"))
            foreach (var hit in HitShapes(child, origin)) yield return hit;

        static Vector3 Read(XElement of, string name)
        {
            // A missing attribute counts as 0, and the two added zeros fill up short lists: "1.2"
            // gives (1.2, 0, 0), whose X serves for radius and height. The invariant culture reads
            // the dot as a decimal point whatever the machine's language.
            float[] numbers = [.. ((string?)of.Attribute(name) ?? "0").Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)), 0, 0];
            return new(numbers[0], numbers[1], numbers[2]);
        }
    }

    static readonly string builtIn = Path.Combine(World.ContentFolder, "BuiltIn");

    static IEnumerable<(string Name, Outfit Outfit)> Skins()
    {
        // Runs as it is enumerated, so each loop over Skins reads the files anew.
        foreach (string file in Directory.GetFiles(Path.Combine(builtIn, "Skins"), "*.skin"))
            yield return (Path.GetFileName(file), OutfitFile.Read(new(Path.GetFileName(file), file, () => File.ReadAllBytes(file))));
    }
}
