namespace Art;

/// The colours of the enemies' machines.
static class Livery
{
    public static readonly Paint
        armour = new(0x8C2214, .2f, Grain.Scratches, .95f),
        worn = new(0xC8553C, .45f, Grain.Scratches, .95f),       // its edges
        bare = new(0xB46248, .45f, Grain.Scratches, .95f),       // and those of small machines: paler, to part them from the red line round an enemy
        ember = new(0xA6480E, .2f, Grain.Scratches, .95f),
        plate = new(0x4C4742, .3f, Grain.Scratches, .9f),
        frame = new(0x2B2E33, .45f, Grain.Scratches, .5f),
        steel = new(0x868D90, .75f, Grain.Scratches, .5f),
        rubber = new(0x1A1B1E, .2f),
        eye = new(0xFF4A22, 0, Glow: 1),
        heat = new(0xFF8A3A, 0, Glow: .5f);
}
