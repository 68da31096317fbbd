/*
 * Ties the names that content uses to the code that builds the pieces. Register runs first and
 * hands Shapes a delegate per name; no mesh is made then. When a piece is built, its delegate gets
 * a mesh builder and the content's options, fills in the usual size or paint where content gives
 * none, and passes plain numbers on to a kit. A new option therefore has to be read here before a
 * kit can see it.
 */
using System;

namespace Art;

/// The pieces that levels are built of, by the names that content gives them, with what their options mean.
static class Kits
{
    /// <summary>
    /// Has to run before a shape is built by name. The calls pass nothing to one another.
    /// </summary>
    public static void Register()
    {
        RegisterPlainBodies();
        RegisterGrounds();
        RegisterGoods();
        RegisterHall();
        RegisterDemolition();
        RegisterHangar();
        RegisterDesert();
        PropKit.Register();
        Guards.Register();
        LitterKit.Register();
        CampKit.Register();
        OldTownKit.Register();
        FoundryKit.Register();
        DockKit.Register();
        ShipKit.Register();
        DepotKit.Register();
        PolarKit.Register();
        RepairKit.Register();
    }

    /// For whatever has no piece of its own. They stand on their origin.
    static void RegisterPlainBodies()
    {
        Shapes.Add("Box", (b, o) =>
        {
            var s = o.SizeOr(1, 1, 1);
            b.Paint = o.PaintOr(Palette.Concrete);
            // The bevel is at most a quarter of the thinnest side, so that opposite edges cannot
            // meet: a plate .04 thick gets .01, and from .08 upwards it stays .02.
            b.Block(0, 0, 0, s.X, s.Y, s.Z, MathF.Min(.02f, MathF.Min(s.X, MathF.Min(s.Y, s.Z)) / 4));
        });
        Shapes.Add("Cylinder", (b, o) =>
        {
            var s = o.SizeOr(1, 1, 1);
            b.Paint = o.PaintOr(Palette.Concrete);
            // X is the diameter, hence the half; Z is not read.
            b.Cylinder(0, s.Y, s.X / 2, sides: 24, bevel: .02f);
        });
        Shapes.Add("Ball", (b, o) =>
        {
            // Halved once, the size becomes three radii. The middle then lies one Y radius up, so
            // that the ball touches the ground.
            var s = o.SizeOr(1, 1, 1) / 2;
            b.Paint = o.PaintOr(Palette.Concrete);
            b.Ball(0, s.Y, 0, s.X, s.Y, s.Z, 20);
        });
    }

    /// The ground of a level takes its light from a picture.
    static void RegisterGrounds()
    {
        Shapes.Add("Ground/Flat", (b, o) =>
        {
            var s = o.SizeOr(20, 0, 20);
            b.Paint = o.PaintOr(Palette.Floor);
            // The last value grows with X alone: 2 up to a width of 60, 4 at 120.
            b.Sheet(-s.X / 2, -s.Z / 2, s.X / 2, s.Z / 2, 0, MathF.Max(2, s.X / 30));
            // Asks the paint in use, so content that chooses another grain also loses the joints.
            if (b.Paint.Grain == Grain.Concrete) b.Joints(-s.X / 2, -s.Z / 2, s.X / 2, s.Z / 2, 4);
        });
        Shapes.Add("Ground/Dunes", (b, o) => DesertKit.Dunes(b));
    }

    static void RegisterGoods()
    {
        Shapes.Add("Goods/Crate", (b, o) => { var s = o.SizeOr(1.1f, 1.1f, 1.1f); GoodsKit.Crate(b, s.X, s.Y, s.Z); });
        Shapes.Add("Goods/Case", (b, o) =>
        {
            var s = o.SizeOr(1.2f, .7f, .8f);
            GoodsKit.Case(b, o.PaintOr(Palette.Olive), s.X, s.Y, s.Z, o.Mark);
        });
        Shapes.Add("Goods/Barrel", (b, o) => GoodsKit.Barrel(b, o.PaintOr(Palette.Orange)));
        Shapes.Add("Goods/Pallet", (b, o) => GoodsKit.Pallet(b));
        // The zeros are sides that this piece does not read.
        Shapes.Add("Goods/Barrier", (b, o) => GoodsKit.Barrier(b, o.SizeOr(2, 0, 0).X));
        Shapes.Add("Goods/Sandbags", (b, o) =>
        {
            // Height becomes whole layers of .17: .85 gives 5, and so does .9.
            var s = o.SizeOr(2.3f, .85f, 0);
            GoodsKit.Sandbags(b, s.X, (int)MathF.Round(s.Y / .17f), o.Seed);
        });
        Shapes.Add("Goods/Container", (b, o) => GoodsKit.Container(b, o.PaintOr(Palette.Teal), o.Mark));
        Shapes.Add("Goods/Rack", (b, o) => GoodsKit.Rack(b, 3, o.Seed, false));
        Shapes.Add("Goods/RackEnd", (b, o) => GoodsKit.Rack(b, 3, o.Seed));
    }

    static void RegisterHall()
    {
        Shapes.Add("Hall/Wall", (b, o) => HallKit.Wall(b));
        Shapes.Add("Hall/EndWall", (b, o) => HallKit.EndWall(b));
        Shapes.Add("Hall/GateWall", (b, o) => HallKit.GateWall(b));
        Shapes.Add("Hall/Roof", (b, o) => HallKit.Roof(b));
        // The usual 7.9 is where HallKit.Roof places its truss, Height - 1.1; change them
        // together.
        Shapes.Add("Hall/Pillar", (b, o) => Steelwork.Pillar(b, o.SizeOr(0, 7.9f, 0).Y, o.Mark));
        Shapes.Add("Hall/Lamp", (b, o) => Steelwork.Lamp(b, o.SizeOr(0, 1.6f, 0).Y));
        // HallKit's crane rails lie 2 * (14 - .6) = 26.8 apart, which the usual 27 has to suit.
        Shapes.Add("Hall/Crane", (b, o) => Steelwork.Crane(b, o.SizeOr(27, 0, 0).X, 3.4f));
        Shapes.Add("Hall/Catwalk", (b, o) => { var s = o.SizeOr(9, 3.4f, 1.5f); Steelwork.Catwalk(b, s.X, s.Y, s.Z); });
    }

    static void RegisterDemolition()
    {
        Shapes.Add("Demolition/Site", (b, o) => Demolition.Site(b, o.Mark));
        Shapes.Add("Demolition/Charge", (b, o) => Demolition.Charge(b));
    }

    static void RegisterHangar()
    {
        Shapes.Add("Hangar/Hall", (b, o) => HangarKit.Hall(b));
        // Seed carries the weapon's grade here, clamped to 0 to 4 by the stage, and Mark its
        // class; an unknown class gets no emblem.
        Shapes.Add("Hangar/GunStage", (b, o) => HangarKit.GunStage(b, o.Seed, o.Mark));
        Shapes.Add("Ground/Hangar", (b, _) => HangarFloor.Build(b));
        // Whole looks the Repair name up when the piece is built, so RepairKit may register later.
        foreach (string thing in (string[])["ToolChest", "Motor"]) Shapes.Add("Hangar/" + thing, HangarKit.Whole("Repair/" + thing));
        Shapes.Add("Hangar/Plinth", (b, o) => HangarKit.Plinth(b));
    }

    static void RegisterDesert()
    {
        Shapes.Add("Desert/House", (b, o) => { var s = o.SizeOr(6, 4, 6); DesertKit.House(b, s.X, s.Y, s.Z, o.Seed); });
        // A house but for the last argument.
        Shapes.Add("Desert/Shop", (b, o) => { var s = o.SizeOr(6, 4, 6); DesertKit.House(b, s.X, s.Y, s.Z, o.Seed, true); });
        Shapes.Add("Desert/Arch", (b, o) => DesertKit.Arch(b, o.SizeOr(10.5f, 0, 0).X));
        Shapes.Add("Desert/Palm", (b, o) => DesertKit.Palm(b, o.SizeOr(0, 6, 0).Y, o.Seed));
        Shapes.Add("Desert/Rock", (b, o) => DesertKit.Rock(b, o.SizeOr(1, 0, 0).X, o.Seed));
        Shapes.Add("Desert/Mesa", (b, o) => { var s = o.SizeOr(60, 38, 42); DesertKit.Mesa(b, s.X, s.Y, s.Z, o.Seed); });
        // A paint from content replaces this one entirely, scratches included.
        Shapes.Add("Desert/Buggy", (b, o) => DesertKit.Buggy(b, o.PaintOr(new(0xA88A58, .3f, Grain.Scratches, .8f))));
        Shapes.Add("Desert/Litter", (b, o) => DesertKit.Litter(b));
        Shapes.Add("Desert/Pennants", (b, o) => DesertKit.Pennants(b));
    }

    /// The paint that content asks for, or the shape's own.
    public static Paint PaintOr(this ShapeOptions options, Paint usual) => Palette.Read(options.Paint) ?? usual;
}
