/*
 * Enters the dock's shapes under their names, so that a scene can ask for them by name and
 * options. Register gives Shapes a function for each name; the function takes the builder and the
 * options, fills in defaults and passes both on to the class that does the modelling. Those
 * wrapped in Standing go through that helper from Footing first, the others are handed over
 * directly.
 */
using static Art.Footing;

namespace Art;

/// The warehouse at the harbour: its hall, its cargo, and what is seen through its gates.
static class DockKit
{
    public static void Register()
    {
        Shapes.Add("Dock/Hall", (b, o) => DockHall.Bays(b));
        // The mark becomes the name over the gate, and "YARD" also selects the gable's colours.
        Shapes.Add("Dock/Gable", (b, o) => DockHall.Gable(b, o.PaintOr(Palette.Teal), o.Mark));
        Shapes.Add("Dock/Office", (b, o) => DockHall.Office(b, o.PaintOr(Palette.Teal)));
        // Only X of the size is used, as the trolley's place along the bridge; the default of 0
        // leaves it in the middle.
        Shapes.Add("Dock/Crane", (b, o) => DockMachines.Crane(b, o.SizeOr(0, 0, 0).X));
        Shapes.Add("Dock/Propeller", (b, o) => DockMachines.Propeller(b));
        Shapes.Add("Dock/Forklift", Standing((b, o) => DockForklift.Build(b)));
        Shapes.Add("Dock/Generator", Standing((b, o) => DockMachines.Generator(b, o.PaintOr(Palette.Teal))));
        // An empty mark is replaced, so a barrier does not stand without lettering.
        Shapes.Add("Dock/Barrier", Standing((b, o) => DockCargo.Barrier(b, o.PaintOr(Palette.Concrete with { Rgb = 0x9C9A98 }), o.Mark == "" ? "P9-04" : o.Mark)));
        Shapes.Add("Dock/Cases", Standing((b, o) => DockCargo.Cases(b, o.PaintOr(Palette.Steel.Tint(1.15f)))));
        Shapes.Add("Dock/Drums", Standing((b, o) => DockCargo.Drums(b, o.PaintOr(Palette.Blue))));
        Shapes.Add("Dock/Sacks", Standing((b, o) => DockCargo.Sacks(b)));
        // Unlike its neighbours the crate gets no default colour here: the option's paint is read
        // as it stands.
        Shapes.Add("Dock/Crate", Standing((b, o) => DockCargo.Crate(b, o.SizeOr(2, 1.2f, .8f), o.Mark, 1, Palette.Read(o.Paint))));
        Shapes.Add("Dock/Cargo", Standing((b, o) => DockShip.Cargo(b, o.SizeOr(3.6f, 2.4f, 1.2f), o.Mark, o.PaintOr(DockCargo.Pine))));
        Shapes.Add("Dock/Crates", Standing((b, o) => DockCargo.Crates(b, o.Seed)));
        Shapes.Add("Dock/Cartons", Standing((b, o) => DockCartons.Stack(b, o.Seed, o.Mark)));
        Shapes.Add("Dock/Ducks", (b, o) => DockCartons.Ducks(b));
        Shapes.Add("Dock/Timber", Standing((b, o) => DockTimber.Build(b)));
        Shapes.Add("Dock/BoardDrums", Standing((b, o) => DockCargo.BoardDrums(b, o.Seed)));
        Shapes.Add("Dock/Reel", Standing((b, o) => DockCargo.Reel(b)));
        Shapes.Add("Dock/Shaft", Standing((b, o) => DockShip.Shaft(b)));
        Shapes.Add("Dock/Catch", Standing((b, o) => DockShip.Catch(b)));
        Shapes.Add("Dock/Wheel", Standing((b, o) => DockShip.Wheel(b, o.SizeOr(1.2f, 2.2f, 1.2f), o.PaintOr(Palette.Blue with { Rgb = 0x5C88A4 }))));
        Shapes.Add("Dock/Lashed", Standing((b, o) => DockShip.Lashed(b, o.SizeOr(1.2f, 2.2f, 1.2f), o.PaintOr(Palette.Tarp))));
        // Underside and Container share the defaults for colour and length, so the two agree when
        // neither is given.
        Shapes.Add("Dock/Underside", (b, o) => DockStorage.Underside(b, o.PaintOr(Palette.Teal), o.SizeOr(6.06f, 0, 0).X, o.Mark));
        Shapes.Add("Dock/Container", Standing((b, o) => DockStorage.Container(b, o.PaintOr(Palette.Teal), o.SizeOr(6.06f, 0, 0).X, o.Mark)));
        Shapes.Add("Dock/Racks", Standing((b, o) => DockStorage.Racks(b, o.SizeOr(8.4f, 0, 0).X, o.Seed)));
        Shapes.Add("Dock/Quay", (b, o) => DockOutside.Quay(b));
        Shapes.Add("Dock/Yard", (b, o) => DockOutside.Yard(b));
        Shapes.Add("Ground/Dock", (b, o) => DockFloor.Build(b));
    }
}
