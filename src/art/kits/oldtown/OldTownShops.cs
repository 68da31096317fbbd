using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// The ground floor of a shop house towards the street: boarded up for the night, or open and lit.
static class OldTownShops
{
    const float Wide = 3, High = 2.3f, Deep = .8f;

    static readonly Paint shutter = new(0xA88C6C, .1f, Grain.Wood, .7f), room = new(0xF4B060, 0, Glow: .2f),
        corner = new(0x9C5C30, 0, Glow: .08f);

    /// Four walls with their front at z = 0, left open around the middle of a lit shop.
    /// <param name="lantern">Where one hangs before it: the plaster behind has its glow.</param>
    /// <param name="edges">Beside what stands out from the wall. A corner of the plaster behind that is dark, and would darken all up to the next.</param>
    public static void Walls(MeshBuilder b, Paint paint, float width, float height, float depth, float? shop, Vector2? lantern, ReadOnlySpan<float> edges)
    {
        Plastered(b, paint, width, height, shop, lantern, edges);
        foreach (int side in LeftAndRight)
            using (b.Place(side * width / 2, 0, depth / 2, side * -90)) b.Patch(paint, 0, 0, 0, depth, height);
        using (b.Place(0, 0, depth, 180)) b.Patch(paint, 0, 0, 0, width, height);
    }

    // In fields with shared corners, so that light and shade fall on a part of it and show no seams; damp rises from the ground, and soot hangs under
    // the eaves. Lamps light corners: up to the next floor they are so close that a pool of light is round.
    static void Plastered(MeshBuilder b, Paint wall, float width, float height, float? shop, Vector2? lantern, ReadOnlySpan<float> edges)
    {
        const float beam = 2.9f;
        float left = (shop ?? 0) - Wide / 2, right = left + Wide, step = b.Coarse ? 1.8f : .55f;
        List<float> stops = [left, right, width / 2], columns = [-width / 2];
        if (!b.Coarse) stops.AddRange(edges);
        stops.Sort();
        foreach (float to in stops)
        {
            float from = columns[^1];
            int parts = Math.Max(1, (int)MathF.Round((to - from) / step));
            for (int part = 1; part <= parts; part++) columns.Add(float.Lerp(from, to, part / (float)parts));
        }
        List<float> levels = b.Coarse ? [0, .7f, 1.5f, High] : [0, .7f, .99f, 1.5f, 1.9f, High, 2.52f, beam, 3.08f];
        int above = (int)MathF.Ceiling((height - levels[^1]) / 1.2f);
        for (float from = levels[^1], row = 1; row <= above; row++) levels.Add(float.Lerp(from, height, row / above));
        for (int column = 0; column < columns.Count; column++)
            for (int level = 0; level < levels.Count; level++)
            {
                Vector2 at = new(columns[column], levels[level]);
                var plaster = OldTownGates.Weathered(wall, at.Y);
                b.Paint = lantern is { } flame && at.Y <= beam && !b.Coarse ? OldTownHouses.Glowing(plaster, Vector2.Distance(at, flame)) : plaster;
                int corner = b.Add(new(at, 0), -Vector3.UnitZ, at);
                if (column == 0 || level == 0) continue;
                bool isOpen = shop != null && levels[level] <= High && columns[column] > left + .01f && columns[column] < right + .01f;
                if (!isOpen) b.Quad(corner - levels.Count - 1, corner - levels.Count, corner, corner - 1);
            }
    }

    /// A counter before a room full of wares, under a curtain in the colour of the trade.
    public static void Open(MeshBuilder b, Trade trade, float x, int number)
    {
        const float half = Wide / 2, foot = .6f;
        using var _ = b.Place(x, 0, 0);
        b.Blend(-Vector3.UnitZ, (new(-half, foot, Deep), corner), (new(half, foot, Deep), corner), (new(half, High, Deep), room),
            (new(-half, High, Deep), room));
        foreach (int side in LeftAndRight)
            b.Blend(-side * Vector3.UnitX, (new(side * half, foot, 0), corner), (new(side * half, foot, Deep), corner),
                (new(side * half, High, Deep), corner.Tint(1.3f)), (new(side * half, High, 0), corner));
        // Its sides are boarded, and hung with what a keeper wants at hand.
        foreach (int side in b.Distant ? [] : LeftAndRight)
            using (b.Place(side * half, 0, Deep / 2, side * 90))
            {
                b.Patch(Timber.Tint(.34f), 0, foot, -.006f, Deep, High - foot);                                 // between the boards
                for (int i = 0; i < 4; i++)
                    b.Patch(Boards.Tint(.74f + (i + number) % 3 * .1f), (i - 1.5f) * Deep / 4, foot, -.012f, Deep / 4 - .015f, High - foot);
                b.Patch(Timber, 0, 1.74f, -.024f, Deep, .09f);
                b.Patch(trade.Cloth, 0, 1.02f, -.026f, Deep * .56f, .66f);                                      // price list
                b.Patch(Plaster, 0, 1.07f, -.038f, Deep * .46f, .56f);
                using (b.Place(0, 1.38f, -.05f, scale: .32f)) trade.Emblem(b, trade.Cloth);
                if (!b.Coarse) for (int i = 0; i < 3; i++) b.Patch(Timber, 0, 1.11f + i * .045f, -.05f, Deep * (.34f - i * .05f), .018f);
            }
        b.Paint = corner;
        b.Flat(-Vector3.UnitY, new(-half, High, 0), new(half, High, 0), new(half, High, Deep), new(-half, High, Deep));
        b.Pool(Timber.Tint(.6f), 0, foot, Deep / 2, Wide, Deep);                                                // what one sees behind the counter
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float y = 1.16f + shelf * .44f;
            b.Patch(Timber, 0, y - .05f, Deep - .26f, Wide, .05f);
            using (b.Place(0, y, Deep - .16f)) b.ShelveBehind(trade, Wide - .3f, number + shelf * 3, .36f);
        }
        b.Patch(shutter.Tint(.55f), 0, 0, 0, Wide, .95f);                                                       // closes the room below the counter
        b.Patch(shutter.Tint(.8f), 0, 0, -.09f, Wide, .95f);                                                    // counter
        b.Patch(trade.Cloth, 0, .16f, -.105f, Wide - .5f, .66f);
        using (b.Place(0, .5f, -.12f, scale: .46f)) trade.Emblem(b, Plaster);
        b.Slab(Timber, 0, .92f, .02f, Wide + .06f, .07f, .34f);
        if (!b.Distant)
            using (b.Place(number % 2 * .3f - .15f, .99f, .06f)) b.Shelve(trade, 1.6f, number + 1);
        for (int i = 0; i < 5; i++)
            using (b.Place((i - 2) * .6f, High + .18f, -.12f))                                                  // curtain
                b.Hang(trade.Cloth.Tint(i % 2 == 0 ? 1 : 1.25f), i % 2 == 0 ? Plaster : trade.Cloth.Tint(.8f), .57f, .58f - i * 3 % 4 * .03f, i);
        b.Slab(Bamboo, 0, High + .16f, -.14f, Wide + .1f, .04f, .04f);                                          // its pole
        if (!b.Coarse) b.Lantern(0, High - .02f, Deep * .5f, .14f);
    }

    /// Boards, with a wish for luck on them.
    public static void Shut(MeshBuilder b, Trade trade, float x, int number)
    {
        using var _ = b.Place(x, 0, 0);
        for (int i = 0; i < 4; i++) b.Patch(shutter.Tint(i % 2 == 0 ? 1 : .86f), (i - 1.5f) * .75f, 0, -.08f, .73f, High + .1f);
        b.Patch(Timber.Tint(.5f), 0, 0, -.065f, Wide, High + .1f);                                              // what shows between them
        b.Patch(Timber, 0, .95f, -.1f, Wide - .1f, .11f);                                                       // bar
        foreach (int side in LeftAndRight)
            using (b.Place(side * .375f, 1.5f, -.1f, 0, 0, 45))
            {
                b.Patch(Silk with { Glow = 0 }, 0, -.24f, 0, .48f, .48f);
                using (b.Place(0, 0, -.014f, 0, 0, -45, .4f)) trade.Emblem(b, Gold);
            }
        using (b.Place(0, High + .5f, -.12f)) b.Hang(trade.Cloth, Gold with { Gloss = .05f, Grain = Grain.Cloth }, Wide, .56f, number);      // curtain, drawn up
        b.Slab(Bamboo, 0, High + .48f, -.14f, Wide + .1f, .04f, .04f);
        Leave(b, trade, (number % 2 * 2 - 1) * 1.05f, number);
    }

    /// A forearm deep at most: a bench with wares that nobody took in, or pots with shrubs.
    public static void Leave(MeshBuilder b, Trade trade, float x, int number)
    {
        if (b.Distant) return;
        using var _ = b.Place(x, 0, -.26f);
        if (number % 3 == 0)
        {
            b.Slab(Timber.Tint(1.15f), 0, .42f, 0, 1.1f, .06f, .28f);
            foreach (int side in LeftAndRight)
                if (b.Coarse) b.Patch(Timber, side * .44f, 0, -.12f, .07f, .42f);
                else b.Upright(Timber, side * .44f, 0, 0, .07f, .42f, .24f);
            using (b.Place(0, .48f, .04f)) b.Shelve(trade, .8f, number);
        }
        else
            for (int i = 0; i < 2; i++) OldTownMarket.Jar(b, i == 0 ? trade.Tiles : Brick.Tint(1.2f), i * .4f - .2f, 0, .3f + i * .16f);
    }
}
