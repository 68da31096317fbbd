using System.Numerics;

namespace Art;

/// What more than one district has in store.
static class CampStores
{
    /// A spoked wheel that faces -z, around its hub.
    public static void Wheel(MeshBuilder b, float radius)
    {
        using (b.Place(0, 0, 0, 0, 90)) b.Shell(Palette.SteelDark, -.1f, radius, .02f, radius, 12);         // tyre
        b.Spot(Palette.WoodDark, 0, 0, -.1f, radius, 12);
        b.Spot(Palette.Wood, 0, 0, -.112f, radius * .82f, 12);
        for (int i = 0; i < 3; i++)
            using (b.Place(0, 0, -.122f, 0, 0, i * 60 + 15)) b.Patch(Palette.WoodDark, 0, -radius * .8f, 0, .07f, radius * 1.6f);      // spokes
        b.Spot(Palette.SteelDark, 0, 0, -.135f, .11f, 6);                                                   // hub
    }
}
