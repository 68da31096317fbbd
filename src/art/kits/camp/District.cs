using System;

namespace Art;

/// What tells one side of the desert camp from the next: the colours of its houses, cloth and stores.
/// <param name="Dado">The painted foot of a wall, up to a man's hip.</param>
/// <param name="Wood">Doors, shutters and beams.</param>
sealed record District(string Name, Paint Wall, Paint Dado, Paint Wood, Paint Cloth, Paint OtherCloth)
{
    static readonly District[] all =
    [
        new("CAMP", Limed(0xCCC09E), Limed(0x7E8464), Painted(0x846040), Woven(0x7A8060), Woven(0xB8AE88)),
        new("SPICE", Limed(0xD4AE74), Limed(0x8E6656), Painted(0x50706A), Woven(0x7C5468), Woven(0xD8C49C)),
        new("FORT", Limed(0xBE9878), Limed(0x7A5E4E), Painted(0x6A4C38), Woven(0x9E7C58), Woven(0x5E5048)),
        new("OASIS", Limed(0xDCD4C2), Limed(0x6A8C98), Painted(0x4A6880), Woven(0x648894), Woven(0xDCD6C6)),
    ];

    /// Keeps the houses of two districts from being alike.
    public int Seed => 5 * Array.IndexOf(all, this);

    /// Striped cloth by its stripes.
    public Paint Stripe(int number) => number % 2 == 0 ? Cloth : OtherCloth;

    public static District Named(string name) => Array.Find(all, district => district.Name == name) ?? all[0];

    static Paint Limed(uint colour) => Palette.Lime with { Rgb = colour, Rough = .45f };
    static Paint Painted(uint colour) => new(colour, .12f, Grain.Wood, .9f);
    static Paint Woven(uint colour) => new(colour, .05f, Grain.Cloth, .5f);
}
