using System.Numerics;

namespace Art;

public enum Headgear
{
    Helmet, Cap, Hood, Visor, Beret, Hair, Tail, Bob, Swept, Knot, Crest, Buns, Brim, HardHat, Beanie, Flyer, Beak, Wrap, Porthole, Bucket, SteelHat, FurHat, Curls
}

/// How a head is built. Plain is for whom no skin says it: narrow for the light, broad for the heavy.
public enum Face { Plain, Broad, Narrow, Round, Old, Pointed }

public enum Nose { Straight, Snub, Broad, Hooked }

public enum Brows { Plain, Fine, Heavy }

/// How his eyes are cut. Plain is as the head is built; kind ones hang a little outside, hooded ones lie under heavy lids.
public enum Lids { Plain, Round, Almond, Hooded, Kind }

/// How trousers are cut: close to the leg, straight down over the boots, billowing over wrapped calves, or wide at the thigh alone.
public enum Cut { Plain, Straight, Baggy, Breeches }

/// What is on somebody's face.
public enum Mark { None, Freckles, Scar, Plaster, Stripes, Soot }

/// How he stands when nobody shoots: the lobby's animators know them by number.
public enum Stance
{
    Ready, Light, Heavy, Tall, Easy, Bold, Strap, Shoulder, Guard, Crossed, Fist, Hip, Staff, Flex, Brow, Upright, Bump, Loom, Listen, Point, Firm, Stalk
}

/// A soldier's skin: nothing but colours and a few choices of parts. Written in ".skin" files; see OutfitFile.
public sealed record Outfit
{
    /// Jacket; trousers and pouches; carrier and straps; helmet and pads; boots and belt; what he has on his back.
    public Paint
        Cloth = new(0x2A5F94, .06f),
        Trousers = new(0x6E6652, .06f),
        Vest = new(0x3C4C5E, .12f),
        Armour = new(0x8C9698, .35f, Grain.Scratches, .4f),
        Leather = new(0x3A2C26, .2f, Grain.Scratches, .2f),
        Gear = new(0xA85E0C, .08f);

    /// Lighter than a weapon, in the shade too: one sees how he holds it.
    public Paint Gloves = new(0x48515B, .1f);

    /// The team's colour, and the light of goggles and visors.
    public Paint Accent = new(Palette.Ours, .3f), Lens = new(0x38B4F0, 1, Glow: .14f);

    public Paint Skin = new(0x9E6D50, .08f), Hair = new(0x5A4030, .1f, Grain.Cloth, .8f);

    /// None: as skin and hair suggest.
    public Paint? Eyes;

    /// Painted ones; else they are as his skin.
    public Paint? Lips;

    /// The skin where the blood is near: cheeks at .5, lips above 1.
    public Paint Flushed(float by)
    {
        uint green = (uint)((Skin.Rgb >> 8 & 255) * (1 - .24f * by)), blue = (uint)((Skin.Rgb & 255) * (1 - .14f * by));
        return Skin with { Rgb = Skin.Rgb & 0xFF0000 | green << 8 | blue };
    }

    public Headgear Head = Headgear.Helmet;
    public Mood Mood;
    public Face Face;
    public Nose Nose;
    public Brows Brows;
    public Lids Lids;
    public Mark Mark;
    public Cut Cut;
    public Stance Stance;

    /// His size on a stage, 1 for most. In a match all have one skeleton and one set of hit boxes.
    public float Height = 1;

    /// What he carries and wears; each is meant to be told by its outline from 20 m away.
    public bool Pack, Radio, Tube, Bedroll, Cape, Tanks, Satchel, Bandolier, HeavyArmour, Spikes, Fangs, Coat, Mantle, Poncho, Leaves, Collar, Scarf, Beard, Glasses, Scrap,
        Feathers, Cloak, Quilted, LifeJacket, Overalls, ToolBelt, Dome, Engine, Frame, Kerchief, Vials, Spade, Brush, Loot, Blade, Rockets, Moustache, Stubble;

    /// Shoulder plates, bracers and knee pads; sleeves down to the wrist; none at all; what he wears below the knee.
    public bool Plates = true, Sleeveless, Shorts, HighBoots;

    /// A coat that ends above the knee.
    public bool Short;

    /// On a stage his weapon stands on its butt, if it is long enough and a fist closes round its barrel.
    public bool PlantsWeapon => Stance is Stance.Heavy or Stance.Staff or Stance.Tall or Stance.Stalk;

    /// There his left hand is at rest, and no fist.
    public bool RestsOpenHand => Stance is Stance.Heavy or Stance.Staff or Stance.Tall or Stance.Bold or Stance.Shoulder or Stance.Fist or Stance.Hip
        or Stance.Brow or Stance.Listen or Stance.Stalk or Stance.Point;

    /// On a stage one sees his face.
    public bool IsOpen => Head is not (Headgear.Hood or Headgear.Beak or Headgear.Wrap or Headgear.Visor or Headgear.Porthole or Headgear.Bucket);

    /// What he has on his back is hard and thick enough for a weapon at its side.
    public bool HasSides => Pack || Radio || Tanks || Tube || Dome
        || !(Giant || Engine || Mantle || Poncho || Cloak || Feathers || Bedroll || Overalls || Cape || LifeJacket || Fangs);

    /// Where a second weapon rests: on whatever he has on his back.
    public Matrix4x4 Sheath => HasSides ? Rig.SheathBeside(this switch
    {
        { Dome: true } => (.162f, .195f),
        { Rockets: true } => (.138f, .195f),
        { Vials: true } => (.148f, .18f),
        { Radio: true } => (.152f, .195f),
        { Pack: true, Quilted: true } => (.135f, .195f),
        { Pack: true } => (.135f, .18f),
        { Tanks: true } => (.145f, .2f),
        { Tube: true } => (.066f, .235f),
        _ => (.155f, .195f),
    }) : Rig.SheathBehind(this switch
    {
        { Engine: true } => .355f,
        { Mantle: true } => .268f,
        { Poncho: true } => .233f,
        { Cloak: true, Slim: true } => .227f,
        { Cloak: true } => .251f,
        { Feathers: true } => .222f,
        { Bedroll: true, HeavyArmour: true } => .204f,
        { Bedroll: true } => .178f,
        { Overalls: true } => .21f,
        { Cape: true } => .206f,
        { Loot: true } => .45f,
        { Blade: true } => .219f,
        { LifeJacket: true } or { Fangs: true } => .177f,
        _ => .258f,
    }, lower: Bedroll ? .09f : 0);

    /// His build: light, heavy, heavy with a belly, or so heavy that only a body with hit boxes of its own may have it.
    public bool Slim, Broad, Stout, Giant;

    /// The light on his outline. It catches the team's colour and may be brighter than white.
    public Color Rim = new(1.6f, 1.6f, 1.55f);
}
