/*
 * Builds two cranes around the origin of the builder's current placement, from solids, thin stays
 * and lattice beams. Both public methods take the jib's tip, set the other parts at mostly fixed
 * offsets and leave the beams to Lattice. The builder's paint is shared state that Lattice
 * changes, so the order of calls decides colours.
 */
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The cranes beyond the fence. Their jibs point along z, to a tip given by its height and reach.
static class RepairCranes
{
    /// <summary>
    /// The trolley and the fore stay ignore tip.X, so it should be 0, or the jib swings away from
    /// them.
    /// </summary>
    public static void TowerCrane(MeshBuilder b, Vector3 tip)
    {
        float height = tip.Y;
        Vector3 peak = new(0, height + 6, 0), tail = new(0, height + .7f, -9);
        Lattice(b, default, new(0, height, 0), .9f);                            // mast
        Lattice(b, tail, tip + new Vector3(0, .7f, 3), .6f);                    // jib
        b.Shell(Palette.Yellow, height, .8f, peak.Y, .15f, 4);                  // peak
        b.Paint = Tread;
        b.Strut(peak, tail, .06f);                                              // back stay
        b.Strut(peak, new(0, height + 1.2f, tip.Z * .7f), .06f);                // fore stay
        b.Slab(Tread, 0, height - .2f, tip.Z, 1.4f, .4f, 1.6f);                 // the trolley
        b.Slab(Palette.Concrete, 0, height - 1.6f, -7.5f, 1.5f, 2.6f, 2.6f);    // counterweight
        b.Chunk(Ivory, 1.6f, height - 2.2f, .8f, 1.5f, 2.1f, 2);                // cab
        b.Slab(Pane, 1.6f, height - 1.4f, 1.1f, 1.54f, 1, 1.5f);                // its windows
    }

    public static void ScrapCrane(MeshBuilder b, Vector3 tip)
    {
        Vector3 mast = new(0, 10.5f, -2.6f);
        b.Slab(Petrol, 0, 0, 0, 3, 4.2f, 3);                                            // pedestal
        b.Chunk(Palette.Yellow, 0, 4.2f, -.8f, 3.4f, 2.6f, 5.6f);                       // house
        b.Slab(Pane, .9f, 5.3f, 1.3f, 1.66f, 1.2f, 1.5f);                               // its windows
        Lattice(b, new(0, 5.4f, 1.6f), tip, .5f);                                       // jib
        // Lattice has left the paint yellow, and the struts take the paint set last.
        b.Paint = Tread;
        foreach (int side in LeftAndRight) b.Strut(new(side, 6.8f, -2), mast, .12f);    // trestle
        b.Strut(mast, tip, .06f);                                                       // stay
        b.Slab(Tread, 0, tip.Y - .5f, tip.Z, 1.1f, 1, 1);                               // sheaves
    }

    static void Lattice(MeshBuilder b, Vector3 from, Vector3 to, float half)
    {
        float length = Vector3.Distance(from, to);
        // Rounding down keeps braces at least three half-widths long along the beam: 30 at .9
        // gives 11 of 2.73. A shorter beam gets none.
        int braces = (int)(length / (half * 3));
        b.Paint = Palette.Yellow;
        using var along = b.Place(MeshBuilder.Along(from, to));
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Strut(new(half, 0, half), new(half, length, half), .12f);                 // chord
                for (int i = 0; i < braces; i++) b.Strut(Joint(i), Joint(i + 1), .07f);     // braces
            }

        // Even joints lie on one chord and odd ones on its neighbour, which makes a zigzag up one
        // face.
        Vector3 Joint(int i) => new(i % 2 == 0 ? half : -half, i * length / braces, half);
    }
}
