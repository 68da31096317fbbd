/*
 * Checks the small map's colours by sampling single pixels of its picture. The test writes a level
 * in place, starts it through the client, and only then creates the plan from its asset. At reads
 * the four bytes of the pixel over a world position, and Written brings a tone to the same byte
 * scale, so that the two compare exactly.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class FloorPlanTests : IDisposable
{
    readonly Client client = new();

    public void Dispose() => client.Dispose();

    [Fact]
    public void The_small_map_parts_walls_cover_landmarks_and_what_nobody_can_reach_from_the_floor_and_fades_outside()
    {
        // The walls enclose x and z from -9.5 to 9.5, while the floor runs on to 20. House has a
        // model but no collider and covers x from 10.6 to 14.6.
        client.With("Levels/Yard.xml", """
            <Object name="Yard">
              <Object layer="Floor"><BoxCollider size="40 1 40" centre="0 -0.5 0" /></Object>
              <Object name="Walls" layer="LevelObject">
                <Object at="0 1.5 10"><BoxCollider size="21 3 1" /></Object>
                <Object at="0 1.5 -10"><BoxCollider size="21 3 1" /></Object>
                <Object at="10 1.5 0"><BoxCollider size="1 3 21" /></Object>
                <Object at="-10 1.5 0"><BoxCollider size="1 3 21" /></Object>
                <Object name="Hut" at="-5 1.5 -5"><BoxCollider size="4 3 4" /></Object>
                <Object name="Crates" at="5 0.5 5"><BoxCollider size="3 1 2" /></Object>
                <Object name="Drum" at="5 0.5 -5"><BoxCollider size="1 1 1" /></Object>
                <Object name="House" at="12.6 1.5 0"><Model shape="Box" size="4 3 4" /></Object>
                <Object name="Wagon" at="-5 1.5 5"><Model shape="Box" size="4 3 4" paint="D03020" /><BoxCollider size="4 3 4" /></Object>
              </Object>
              <Object name="Jib" at="0 6 -3"><Model shape="Box" size="4 0.5 1" /><Landmark color="FF0000" /></Object>
              <Object name="All">
                <LevelPlan />
                <PlanPart />
                <Object name="A" use="Plan/Low" to="B" />
                <Object name="B" use="Plan/Low" at="6 0 0" />
              </Object>
            </Object>
            """).Start("Yard");
        var plan = Scene.Create(Assets.Get<SceneObject>("MiniMap/FloorPlan")!);
        var tones = plan.Get<FloorPlan>()!;
        Assert.Equal(Written(tones.floor), At(0, 5));
        Assert.Equal(Written(tones.cover), At(5, 5));
        // The drum stands here, as high as the crates but only 1 m square, and still the floor's
        // tone is expected.
        Assert.Equal(Written(tones.floor), At(5, -5));
        Assert.Equal(Written(tones.wall), At(-5, -5));
        Assert.Equal(Written(new(1, 0, 0)), At(1.5f, -3));
        Assert.Equal(Written(tones.beyond), At(11, 5));
        Assert.Equal(Written(tones.built), At(11, 0));
        // x = 24 lies 4 m past the floor's edge; green must fall between the two tones with 5 to
        // spare.
        Assert.InRange(At(24, 0).Y, Written(tones.dark).Y + 5, Written(tones.beyond).Y - 5);      // dim, and no hole in the map
        var wagon = At(-5, 5);
        Assert.True(wagon.X > 2 * wagon.Z, $"{wagon}");     // as red as it is

        static Vector4 Written(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(color.A * 255));

        // Row 0 is at the greatest z, so z is subtracted from the middle, and the plan's Y scale
        // is its depth. A position must lie within the plan: at its right edge the column equals
        // Width and would read the next row.
        Vector4 At(float x, float z)
        {
            var (picture, middle, size) = (plan.Get<Model>()!.Material!.Texture!, plan.Position, plan.LocalScale);
            int column = (int)(((x - middle.X) / size.X + .5f) * picture.Width), row = (int)((.5f - (z - middle.Z) / size.Y) * picture.Height);
            int at = (row * picture.Width + column) * 4;
            return new(picture.Pixels![at], picture.Pixels[at + 1], picture.Pixels[at + 2], picture.Pixels[at + 3]);
        }
    }
}
