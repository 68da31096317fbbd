using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Every shape that content can name, with what its options mean.
public static class Shapes
{
    static readonly Dictionary<string, Action<MeshBuilder, ShapeOptions>> all = new()
    {
        // Plain bodies for whatever has no piece of its own. They stand on their origin.
        ["Box"] = (b, o) => { var s = o.SizeOr(1, 1, 1); b.Paint = o.PaintOr(Palette.Concrete); b.Block(0, 0, 0, s.X, s.Y, s.Z, MathF.Min(.02f, MathF.Min(s.X, MathF.Min(s.Y, s.Z)) / 4)); },
        ["Cylinder"] = (b, o) => { var s = o.SizeOr(1, 1, 1); b.Paint = o.PaintOr(Palette.Concrete); b.Cylinder(0, s.Y, s.X / 2, sides: 24, bevel: .02f); },
        ["Ball"] = (b, o) => { var s = o.SizeOr(1, 1, 1) / 2; b.Paint = o.PaintOr(Palette.Concrete); b.Ball(0, s.Y, 0, s.X, s.Y, s.Z, 20); },

        // A picture's place: upright, to be seen from behind too.
        ["Card"] = (b, o) =>
        {
            var s = o.SizeOr(1, 1, 0) / 2;
            b.Quad(b.Add(new(-s.X, -s.Y, 0), -Vector3.UnitZ, new(0, 1)), b.Add(new(s.X, -s.Y, 0), -Vector3.UnitZ, new(1, 1)), b.Add(new(s.X, s.Y, 0), -Vector3.UnitZ, new(1, 0)), b.Add(new(-s.X, s.Y, 0), -Vector3.UnitZ, new(0, 0)));
        },

        // The ground of a level takes its light from a picture.
        ["Ground/Flat"] = (b, o) => { var s = o.SizeOr(20, 0, 20); b.Paint = o.PaintOr(Palette.Floor); b.Sheet(-s.X / 2, -s.Z / 2, s.X / 2, s.Z / 2, 0, MathF.Max(2, s.X / 30)); },
        ["Ground/Dunes"] = (b, o) => DesertKit.Dunes(b),

        ["Goods/Crate"] = (b, o) => { var s = o.SizeOr(1.1f, 1.1f, 1.1f); GoodsKit.Crate(b, s.X, s.Y, s.Z); },
        ["Goods/Case"] = (b, o) => { var s = o.SizeOr(1.2f, .7f, .8f); GoodsKit.Case(b, o.PaintOr(Palette.Olive), s.X, s.Y, s.Z, o.Mark); },
        ["Goods/Barrel"] = (b, o) => GoodsKit.Barrel(b, o.PaintOr(Palette.Orange)),
        ["Goods/Pallet"] = (b, o) => GoodsKit.Pallet(b),
        ["Goods/Barrier"] = (b, o) => GoodsKit.Barrier(b, o.SizeOr(2, 0, 0).X),
        ["Goods/Sandbags"] = (b, o) => { var s = o.SizeOr(2.3f, .85f, 0); GoodsKit.Sandbags(b, s.X, (int)MathF.Round(s.Y / .17f), o.Seed); },
        ["Goods/Container"] = (b, o) => GoodsKit.Container(b, o.PaintOr(Palette.Teal), o.Mark),
        ["Goods/Rack"] = (b, o) => GoodsKit.Rack(b, 3, o.Seed, false),
        ["Goods/RackEnd"] = (b, o) => GoodsKit.Rack(b, 3, o.Seed),

        ["Hall/Wall"] = (b, o) => HallKit.Wall(b),
        ["Hall/EndWall"] = (b, o) => HallKit.EndWall(b),
        ["Hall/GateWall"] = (b, o) => HallKit.GateWall(b),
        ["Hall/Roof"] = (b, o) => HallKit.Roof(b),
        ["Hall/Pillar"] = (b, o) => Steelwork.Pillar(b, o.SizeOr(0, 7.9f, 0).Y, o.Mark),
        ["Hall/Truss"] = (b, o) => Steelwork.Truss(b, o.SizeOr(28, 0, 0).X, .95f),
        ["Hall/Lamp"] = (b, o) => Steelwork.Lamp(b, o.SizeOr(0, 1.6f, 0).Y),
        ["Hall/Crane"] = (b, o) => Steelwork.Crane(b, o.SizeOr(27, 0, 0).X, 3.4f),
        ["Hall/Catwalk"] = (b, o) => { var s = o.SizeOr(9, 3.4f, 1.5f); Steelwork.Catwalk(b, s.X, s.Y, s.Z); },

        ["Hangar/Hall"] = (b, o) => HangarKit.Hall(b),
        ["Hangar/Plinth"] = (b, o) => HangarKit.Plinth(b),
        ["Hangar/Stage"] = (b, o) => HangarKit.Stage(b),
        ["Hangar/Bench"] = (b, o) => HangarKit.Bench(b),

        ["Desert/House"] = (b, o) => { var s = o.SizeOr(6, 4, 6); DesertKit.House(b, s.X, s.Y, s.Z, o.Seed); },
        ["Desert/Shop"] = (b, o) => { var s = o.SizeOr(6, 4, 6); DesertKit.House(b, s.X, s.Y, s.Z, o.Seed, true); },
        ["Desert/Arch"] = (b, o) => DesertKit.Arch(b, o.SizeOr(10.5f, 0, 0).X),
        ["Desert/Palm"] = (b, o) => DesertKit.Palm(b, o.SizeOr(0, 6, 0).Y, o.Seed),
        ["Desert/Rock"] = (b, o) => DesertKit.Rock(b, o.SizeOr(1, 0, 0).X, o.Seed),
        ["Desert/Mesa"] = (b, o) => { var s = o.SizeOr(60, 38, 42); DesertKit.Mesa(b, s.X, s.Y, s.Z, o.Seed); },
        ["Desert/Buggy"] = (b, o) => DesertKit.Buggy(b, o.PaintOr(new(0xA88A58, .3f, Grain.Scratches, .8f))),
        ["Desert/Litter"] = (b, o) => DesertKit.Litter(b),
        ["Desert/Pennants"] = (b, o) => DesertKit.Pennants(b),

        ["Mech"] = (b, o) => MechShape.Build(b),
    };

    static Shapes()
    {
        foreach (var kind in Armoury.All) all["Weapon/" + kind.Name] = (b, _) => WeaponShape.Build(b, kind.Figure);
    }

    /// Adds a shape of a game's own.
    public static void Add(string name, Action<MeshBuilder, ShapeOptions> build) => all[name] = build;

    public static bool Exists(string name) => all.ContainsKey(name);

    public static IEnumerable<string> Names => all.Keys;

    /// Whether a shape is ground: such pieces take their light from a picture and their stains from above.
    internal static bool IsGround(string name) => name.StartsWith("Ground/", StringComparison.Ordinal);

    /// Builds a shape where the builder stands; an unknown name builds nothing.
    public static void Build(MeshBuilder builder, string name, in ShapeOptions options = default)
    {
        if (all.TryGetValue(name, out var build)) build(builder, options with { Paint = options.Paint ?? "", Mark = options.Mark ?? "" });
    }

    /// A builder with the limits that suit a shape: things held in a hand are finer than walls.
    internal static MeshBuilder Limits(string name, Detail detail) => name.StartsWith("Weapon/", StringComparison.Ordinal) ? Armoury.Limits(detail) : detail switch
    {
        Detail.Close => new(),
        Detail.Near => new() { MinBevel = .0205f },
        Detail.Far => new() { MinBevel = .04f, MinSize = .045f, Roundness = .5f },
        _ => new() { MinBevel = 1, MinSize = .1f, Roundness = .4f },
    };
}
