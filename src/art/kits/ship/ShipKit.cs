using System;
using System.Numerics;

namespace Art;

/// The freighter: her hull and house, what stands on her deck, and the sea around her. The bow lies towards +z.
static class ShipKit
{
    /// The open deck, from its middle to the rail and to either end; and how far below it the sea lies.
    public const float HalfBeam = 12.8f, HalfDeck = 26.5f, Freeboard = 6;

    /// The opening of the hold amidships, from its middle.
    public const float HalfHoldWidth = 4.6f, HalfHoldLength = 2.8f;

    public static readonly Paint
        White = new(0xCCC8BC, .25f, Grain.Plaster, .22f),
        Grey = new(0x848E90, .3f, Grain.Scratches, .45f),
        Navy = new(0x28486C, .35f, Grain.Scratches, .4f),
        Buff = new(0xD49C44, .3f, Grain.Scratches, .4f),
        Green = new(0x44705C, .3f, Grain.Scratches, .5f),
        Rust = new(0x9A6644, .1f, Grain.Plaster, .8f),
        Glass = new(0x1C3848, .9f),
        Rope = new(0xB09468, .05f, Grain.Cloth, .9f),
        Rescue = new(0xEC6A24, .4f);

    public static void Register()
    {
        Shapes.Add("Ground/Deck", (b, o) => ShipDeck.Plating(b));
        Shapes.Add("Ship/Hold", (b, o) => ShipDeck.Hold(b));
        Shapes.Add("Ship/Side", (b, o) => ShipDeck.Side(b));
        Shapes.Add("Ship/House", (b, o) => ShipHouse.Build(b, o.Mark));
        Shapes.Add("Ship/Radar", (b, o) => ShipHouse.Radar(b));
        Shapes.Add("Ship/Bow", (b, o) => ShipBow.Build(b));
        Shapes.Add("Ship/Crane", (b, o) => ShipRigging.Crane(b, o.SizeOr(0, 16, 10), o.Seed, o.Mark));
        Shapes.Add("Ship/Load", (b, o) => ShipRigging.Load(b, o.SizeOr(0, 8, 0).Y));
        Shapes.Add("Ship/Flags", (b, o) => ShipRigging.Flags(b, o.Size == default ? new(0, 0, 8) : o.Size));
        Shapes.Add("Ship/Winch", (b, o) => ShipFittings.Winch(b));
        Shapes.Add("Ship/Chest", (b, o) => ShipFittings.Chest(b, o.PaintOr(White), o.Mark));
        Shapes.Add("Ship/Rafts", (b, o) => ShipFittings.Rafts(b));
        Shapes.Add("Ship/Hatch", (b, o) => ShipFittings.Hatch(b, o.PaintOr(Grey)));
        Shapes.Add("Ship/Pipes", (b, o) => ShipFittings.Pipes(b));
        Shapes.Add("Ship/Locker", (b, o) => ShipFittings.Locker(b, o.Mark));
        Shapes.Add("Ship/Vent", (b, o) => ShipFittings.Vent(b));
        Shapes.Add("Ship/Tank", (b, o) => ShipFittings.Tank(b, o.PaintOr(Navy)));
        Shapes.Add("Ship/Bitts", (b, o) => ShipFittings.Bitts(b));
        Shapes.Add("Sea/Water", (b, o) => Seascape.Water(b));
        Shapes.Add("Sea/Islands", (b, o) => Seascape.Islands(b));
        Shapes.Add("Sea/Gulls", (b, o) => Seascape.Gulls(b, o.SizeOr(12, 0, 0).X, o.Seed));
    }

    extension(MeshBuilder b)
    {
        public void Porthole(float x, float y, float z, float radius)
        {
            b.Spot(Buff.Tint(.75f), x, y, z - .01f, radius * 1.25f);
            b.Spot(Glass, x, y, z - .02f, radius);
        }

        /// A wall from side to side of the ship that faces -z; in panels, since light is only measured at corners.
        public void Bulkhead(float height, float depth)
        {
            const float beam = HalfBeam + .3f;
            b.Slab(White, 0, 0, depth / 2 + .02f, 2 * beam, height, depth);
            using (b.Place(0, 0, 0, pitch: -90)) b.Sheet(-beam, 0, beam, height, 0, 2.5f);
            b.Patch(Green, 0, 0, -.01f, 2 * beam, .3f);
        }

        /// A weathertight door in a wall that faces -z.
        public void ShipDoor(Paint paint, float x, float y, float z)
        {
            b.Patch(White.Tint(.72f), x, y + .12f, z - .016f, 1.05f, 1.95f);                // frame
            b.Slab(Grey.Tint(.8f), x, y + .04f, z - .04f, 1, .1f, .24f);                    // step
            b.Slab(Palette.Lamp, x, y + 2.1f, z - .06f, .26f, .1f, .12f);                   // lamp
            b.Paint = paint;
            b.Block(x, y + .22f, z, .85f, 1.75f, .12f, .035f);
            b.Porthole(x, y + 1.55f, z - .06f, .13f);
            if (b.Coarse) return;
            foreach (float height in (float[])[.55f, 1.1f]) b.Slab(Palette.SteelDark, x + .32f, y + height, z - .08f, .24f, .04f, .04f);
        }

        /// Rungs on a wall that faces -z; x is their middle.
        public void Rungs(Paint paint, float x, float y, float z, float height)
        {
            foreach (int side in LeftAndRight) b.Patch(paint, x + side * .2f, y, z - .05f, .05f, height);       // stringers
            for (float up = .2f; up < height; up += b.Coarse ? .6f : .3f) b.Patch(paint, x, y + up, z - .06f, .4f, .045f);
        }

        /// Hangs on a wall that faces -z, by its middle.
        public void Lifebuoy(Paint paint, float x, float y, float z)
        {
            int parts = b.Coarse ? 8 : 12;
            for (int i = 0; i < parts; i++)
            {
                b.Paint = i % (parts / 4) == 0 ? White : paint;
                b.Strut(OnRing(i - .07f), OnRing(i + 1.07f), .07f);
            }

            Vector3 OnRing(float part) => new(new Vector2(x, y) + Around(part, parts) * .3f, z - .06f);
        }

        /// What rain has washed down a wall that faces -z: a streak that tapers from y downwards.
        public void RustStreak(Paint wall, float x, float y, float z, float length)
        {
            b.Paint = Rust.Tint(1.2f);
            int left = Corner(x - length * .06f, y), right = Corner(x + length * .06f, y);
            b.Paint = wall;
            b.Triangle(left, right, Corner(x, y - length));

            int Corner(float u, float v) => b.Add(new(u, v, z - .006f), -Vector3.UnitZ, new(u, v));
        }

        /// A container along z that is out of reach: its folds and doors are painted on.
        public void FarContainer(Paint paint)
        {
            const float width = 2.44f, height = 2.56f, length = 6.06f;
            b.Slab(paint, 0, 0, 0, width, height, length);
            b.Patch(paint.Tint(.6f), 0, .14f, -length / 2 - .02f, .06f, height - .28f);
            b.Patch(Palette.Cream, .64f, 1.7f, -length / 2 - .02f, .3f, .3f);
            foreach (float x in (float[])[-.9f, -.35f, .35f, .9f]) b.Patch(Grey, x, .1f, -length / 2 - .02f, .05f, height - .2f);
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, 0, side * 90))
                    for (int fold = -3; fold <= 3; fold++)
                    {
                        b.Patch(paint.Tint(.84f), fold * .8f, .18f, -width / 2 - .01f, .3f, height - .36f);
                        using var _ = b.Place(0, height / 2, 0, pitch: side * 90);
                        b.Patch(paint.Tint(.8f), fold * .8f, .15f - width / 2, -height / 2 - .01f, .3f, width - .3f);
                    }
        }
    }
}
