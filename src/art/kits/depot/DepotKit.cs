/*
 * Ties the depot's shape names to the code that builds them. Register hands Shapes one entry per
 * name, and each entry's lambda unpacks the options its builder needs, with fallbacks for size and
 * paint, then draws into the mesh builder it is given. Names are looked up as plain strings, so
 * renaming one here means renaming it wherever it is asked for. The paints are shared stock, and
 * WarningLight is a part for other builders to set into their shapes, not a name of its own.
 */
namespace Art;

/// An army depot in the mountains, with its shooting range and its railway. Fronts look to -z.
static class DepotKit
{
    public static readonly Paint
        Slabs = new(0x98A09C, .2f, Grain.Concrete, .6f),
        Sheet = new(0x56705E, .4f, Grain.Scratches, .4f),
        Roof = new(0x46525C, .55f, Grain.Scratches, .4f),
        Rust = new(0x84503A, .3f, Grain.Rust, .7f),
        Lit = new(0xFFC470, 0, Glow: .3f),
        Dark = new(0x26323E, .8f),
        Girder = new(0x34444E, .4f, Grain.Scratches, .5f),
        Beacon = new(0xFF4028, 0, Glow: .8f);

    public static void Register()
    {
        Shapes.Add("Depot/Wall", (b, o) => DepotWalls.Wall(b, o.SizeOr(12, 3.2f, .6f)));
        // Only width and height reach the gateway, so the zero depth in the fallback is never
        // used.
        Shapes.Add("Depot/Gateway", (b, o) => DepotWalls.Gateway(b, o.SizeOr(6, 5.6f, 0).X, o.SizeOr(6, 5.6f, 0).Y, o.Mark));
        Shapes.Add("Depot/Door", (b, o) => DepotWalls.Door(b, o.SizeOr(6, 3.2f, .2f), o.PaintOr(Sheet), o.Mark));
        Shapes.Add("Depot/Tower", (b, _) => DepotWalls.Tower(b));
        Shapes.Add("Depot/Floodlight", (b, _) => DepotWalls.Floodlight(b));
        Shapes.Add("Depot/Worklight", (b, _) => DepotWalls.Worklight(b));
        // Each call gives up one component: X falls back to 12.3 and Z to 12.6, and the zeros
        // beside them are dropped.
        Shapes.Add("Depot/RoadLamp", (b, o) => DepotWalls.RoadLamp(b, o.SizeOr(12.3f, 0, 0).X, o.SizeOr(0, 0, 12.6f).Z));
        Shapes.Add("Depot/Sleepers", (b, o) => DepotWalls.Sleepers(b, o.Mark));
        Shapes.Add("Depot/FireDrum", (b, _) => DepotWalls.FireDrum(b));
        Shapes.Add("Depot/Skewer", (b, _) => DepotWalls.Skewer(b), handheld: true);
        Shapes.Add("Depot/Mug", (b, _) => DepotWalls.Mug(b), handheld: true);
        Shapes.Add("Depot/Signboard", (b, o) => DepotWalls.Signboard(b, o.PaintOr(Palette.Cream), o.Mark));
        Shapes.Add("Depot/Shed", (b, o) => DepotBuildings.Shed(b, o.SizeOr(16, 5, 9), o.PaintOr(Sheet), o.Mark));
        Shapes.Add("Depot/Hangar", (b, _) => DepotBuildings.Hangar(b));
        Shapes.Add("Depot/Tank", (b, o) => DepotBuildings.Tank(b, o.SizeOr(8, 8, 8), o.PaintOr(Palette.Cream)));
        Shapes.Add("Depot/Pipes", (b, o) => DepotBuildings.PipeBridge(b, o.SizeOr(26, 0, 0).X));
        Shapes.Add("Depot/Truck", (b, o) => DepotVehicles.Truck(b, o.PaintOr(Palette.Olive)));
        Shapes.Add("Depot/BurntTruck", (b, o) => DepotVehicles.Truck(b, o.PaintOr(Palette.SteelDark), isBurnt: true));
        Shapes.Add("Depot/Wagon", (b, o) => DepotVehicles.Wagon(b, o.PaintOr(new(0x8A4A34, .25f, Grain.Rust, .25f)), o.Mark));
        Shapes.Add("Depot/TankWagon", (b, o) => DepotVehicles.TankWagon(b, o.PaintOr(Palette.Cream)));
        Shapes.Add("Depot/Engine", (b, _) => DepotVehicles.Engine(b));
        Shapes.Add("Depot/RaidersMask", (b, _) => RaidersMask.Build(b));
        Shapes.Add("Depot/Track", (b, o) => DepotVehicles.Track(b, o.SizeOr(60, 0, 0).X));
        Shapes.Add("Depot/Signal", (b, _) => DepotVehicles.Signal(b));
        Shapes.Add("Depot/Boom", (b, _) => DepotVehicles.Boom(b));
        Shapes.Add("Depot/Butt", (b, _) => DepotRange.Butt(b));
        Shapes.Add("Depot/Lanes", (b, _) => DepotRange.Lanes(b));
        Shapes.Add("Depot/Bunting", (b, _) => DepotRange.Bunting(b));
        Shapes.Add("Depot/Step", (b, _) => DepotRange.Step(b));
        Shapes.Add("Depot/Stand", (b, o) => DepotRange.Stand(b, o.Mark));
        Shapes.Add("Depot/Dummy", (b, _) => DepotRange.Dummy(b), handheld: true);
        Shapes.Add("Depot/WaterTower", (b, _) => DepotRange.WaterTower(b));
        Shapes.Add("Depot/Distance", (b, o) => DepotRange.Distance(b, o.Mark));
        // One tree to 30 square units: the fallback 10 by 30 gives ten firs. The height is
        // ignored, and the same size and seed plant the same wood.
        Shapes.Add("Depot/Firs", (b, o) => DepotLand.Firs(b, o.SizeOr(10, 0, 30), o.Seed));
        // Lies .2 below zero, so the depot's paving, laid at zero, covers it.
        Shapes.Add("Depot/Meadow", (b, _) => DepotLand.Meadow(b));
        Shapes.Add("Ground/Range", (b, _) => DepotRange.Ground(b));
        // Takes no options: its craters, cracks and puddles come from fixed seeds.
        Shapes.Add("Ground/Depot", (b, _) => DepotGround.Depot(b));
        Shapes.Add("Ground/Proving", (b, _) => DepotGround.Proving(b));
    }

    /// Red glass in a cage, lit from within; it stands on its foot.
    public static void WarningLight(MeshBuilder b, float radius)
    {
        float low = radius * .5f, high = radius * 1.9f;
        b.Paint = Palette.SteelDark;
        b.Cylinder(0, low, radius * 1.2f, sides: 10);
        b.Paint = new(0xFFB488, 0, Glow: 1);
        // Ends at 1.1 radius with the width at which the red glass begins, so the two meet without
        // a step; change both together.
        b.Cylinder(low, radius * 1.1f, radius * .8f, sides: 10);                // the bulb shines through
        b.Paint = Beacon;
        b.Cylinder(radius * 1.1f, high, radius * .8f, radius * .4f, 10);
        // Leaves Beacon as the current paint, while the full build leaves SteelDark, so a caller
        // must set its own paint before drawing on.
        if (b.Coarse) return;
        b.Paint = Palette.SteelDark;
        for (int bar = 0; bar < 4; bar++)
        {
            // The half step turns the four bars an eighth of a circle.
            var way = Symmetry.Around(bar + .5f, 4) * radius;
            // The .03 does not grow with the radius: at radius .1 the bars end at .22, above the
            // lid's top at .204, but at .5 they end at .98, below its 1.02.
            b.Bar(new(way.X, low, way.Y), new(way.X * .6f, high + .03f, way.Y * .6f), radius * .08f, sides: 4);
        }
        b.Cylinder(high, high + radius * .14f, radius * .7f, sides: 8);
    }
}
