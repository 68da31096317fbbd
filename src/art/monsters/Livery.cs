namespace Art;

/// The colours of the enemies' machines.
static class Livery
{
    public static readonly Paint
        armour = new(0x8C2214, .2f, Grain.Scratches, .95f),
        worn = new(0xC8553C, .45f, Grain.Scratches, .95f),       // its edges
        bare = new(0x9C8664, .45f, Grain.Scratches, .95f),       // the edges of small machines
        warning = new(0xF0A81C, .25f, Grain.Scratches, .8f),     // and their brows, roofs and tips: in the walker's red they would be a part of him
        graphite = new(0x626E7E, .4f, Grain.Scratches, .6f),     // the walker's limbs: before flames he is dark, and red only where he looks from
        shin = new(0xAEB6BC, .35f, Grain.Scratches, .8f),        // his legs from the knee down stand before their own shadow, on a dark floor
        shinEdge = new(0xD4DCE2, .5f, Grain.Scratches, .6f),
        shell = new(0xE2DED2, .3f, Grain.Scratches, .6f),        // what flies: pale before the night and before fire
        moss = new(0x4E8C36, .25f, Grain.Scratches, .7f),        // the turret's guards: on a floor in firelight green stands out most
        crab = new(0xE8DCC0, .3f, Grain.Scratches, .7f),         // the mine's shell: pale as bone on wet ground, before the raiders' purple, and in firelight
        plate = new(0x636A70, .35f, Grain.Scratches, .7f),
        frame = new(0x4C5664, .5f, Grain.Scratches, .5f),
        steel = new(0x868D90, .75f, Grain.Scratches, .5f),
        rubber = new(0x1A1B1E, .2f),
        bowl = new(0x46525E, .1f),       // the inside of a dish: dark, and without the sky in it
        eye = new(0xFF4A22, 0, Glow: 1),
        heat = new(0xFF8A3A, 0, Glow: .5f);
}
