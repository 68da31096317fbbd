using System.Numerics;

namespace Art;

/// The warehouse at the harbour: its hall, its cargo, and what is seen through its gates.
static class DockKit
{
    public static void Register()
    {
        Shapes.Add("Dock/Hall", (b, o) => DockHall.Bays(b));
        Shapes.Add("Dock/Gable", (b, o) => DockHall.Gable(b, o.PaintOr(Palette.Teal), o.Mark));
        Shapes.Add("Dock/Office", (b, o) => DockHall.Office(b, o.PaintOr(Palette.Teal)));
        Shapes.Add("Dock/Crane", (b, o) => DockMachines.Crane(b));
        Shapes.Add("Dock/Propeller", (b, o) => DockMachines.Propeller(b));
        Shapes.Add("Dock/Forklift", (b, o) => DockMachines.Forklift(b));
        Shapes.Add("Dock/Generator", (b, o) => DockMachines.Generator(b, o.PaintOr(Palette.Teal)));
        Shapes.Add("Dock/Barrier", (b, o) => DockCargo.Barrier(b));
        Shapes.Add("Dock/Cases", (b, o) => DockCargo.Cases(b, o.PaintOr(Palette.Olive)));
        Shapes.Add("Dock/Drums", (b, o) => DockCargo.Drums(b, o.PaintOr(Palette.Blue)));
        Shapes.Add("Dock/Sacks", (b, o) => DockCargo.Sacks(b));
        Shapes.Add("Dock/Crate", (b, o) => DockCargo.Crate(b, o.SizeOr(2, 1.2f, .8f), o.Mark));
        Shapes.Add("Dock/Crates", (b, o) => DockCargo.Crates(b));
        Shapes.Add("Dock/Cartons", (b, o) => DockCargo.Cartons(b, o.Seed));
        Shapes.Add("Dock/Timber", (b, o) => DockCargo.Timber(b));
        Shapes.Add("Dock/Rolls", (b, o) => DockCargo.Rolls(b));
        Shapes.Add("Dock/Reel", (b, o) => DockCargo.Reel(b));
        Shapes.Add("Dock/Container", (b, o) => DockStorage.Container(b, o.PaintOr(Palette.Teal), o.SizeOr(6.06f, 0, 0).X, o.Mark));
        Shapes.Add("Dock/Racks", (b, o) => DockStorage.Racks(b, o.SizeOr(8.4f, 0, 0).X, o.Seed));
        Shapes.Add("Dock/Quay", (b, o) => DockOutside.Quay(b));
        Shapes.Add("Dock/Yard", (b, o) => DockOutside.Yard(b));
        Shapes.Add("Ground/Dock", (b, o) => DockFloor.Build(b));
    }

    extension(MeshBuilder b)
    {
        /// A block with sharp edges, at a quarter of a bevelled one's triangles.
        public void Slab(Paint paint, float x, float y, float z, float w, float h, float d)
        {
            b.Paint = paint;
            b.Block(x, y, z, w, h, d, 0);
        }

        /// A patch of paint that faces -z; y is its lower edge.
        public void Patch(Paint paint, float x, float y, float z, float w, float h)
        {
            b.Paint = paint;
            b.Quad(Corner(x - w / 2, y), Corner(x + w / 2, y), Corner(x + w / 2, y + h), Corner(x - w / 2, y + h));

            int Corner(float u, float v) => b.Add(new(u, v, z), -Vector3.UnitZ, new(u, v));
        }

        /// Lettering that faces -z, by its middle.
        public void Words(Paint paint, string text, float x, float y, float z, float height)
        {
            b.Paint = paint;
            using (b.Place(x, y, z)) Markings.Stencil(b, text, height);
        }

        /// An upright round body with a band of another colour.
        public void Drum(Paint paint, Paint band, float radius, float height, int sides)
        {
            float from = height * .45f, to = height * .68f;
            b.Paint = paint;
            b.Loft([new(0, radius, radius), new(height, radius, radius)], sides, b.Coarse ? 0 : .015f, closeStart: false);
            b.Paint = band;
            radius += .012f;
            b.Loft([new(from, radius, radius), new(to, radius, radius)], sides, closeStart: false, closeEnd: false);
        }

        /// A thin steel member.
        public void Strut(Vector3 from, Vector3 to, float radius) => b.Bar(from, to, radius, sides: 4);
    }

    /// The turns that bring what is built on the front to the front and to the back.
    public static readonly int[] FrontAndBack = [0, 180];

    public static readonly int[] LeftAndRight = [-1, 1];
}
