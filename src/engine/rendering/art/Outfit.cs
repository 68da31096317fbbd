namespace Engine;

public enum Headgear { Helmet, Cap, Hood, Visor }

/// A skin is nothing but colours and a few choices of parts.
public sealed record Outfit
{
    public Paint Cloth = new(0x43667A, .06f, Grain.Cloth, .7f);   // jacket
    public Paint Trousers = new(0x5A564C, .06f, Grain.Cloth, .7f);
    public Paint Vest = new(0x2C363C, .12f, Grain.Cloth, .5f);   // carrier, pouches, pack
    public Paint Armour = new(0x6F7D7C, .35f, Grain.Scratches, .5f); // helmet, pads
    public Paint Leather = new(0x47352A, .3f, Grain.Scratches, .4f); // boots, gloves, belt
    public Paint Accent = new(Palette.Ours, .3f);   // team colour
    public Paint Lens = new(0x59D0FF, 1, Glow: .35f);
    public Paint SkinTone = new(0xC98F6B, .2f);
    public Headgear Head = Headgear.Helmet;
    public bool Pack = true, Sleeves = true, HeavyArmour = false, Scarf = false;

    /// The light on his outline. It catches the team's colour and may be brighter than white.
    public Color Rim = new(.6f, 1.1f, 1.3f);
}
