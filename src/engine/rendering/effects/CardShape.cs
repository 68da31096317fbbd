namespace Engine;

/// The soft white shapes that effects are made of. Cross, arrow, sight (that of a gun), flame, tongue (a slim flame) and lick (one that has come off) always stand upright.
/// A billow is thick smoke, lit from above, dust a small cloud, a fume gas or what rises from a fire, and a puff thin smoke;
/// a scorch is burnt ground, coals are ground that still burns.
/// A blaze is a cloud of fire, a burst a flash with pointed rays, a flare one without fire, a chip a splinter.
/// Jet, spout, bolt, arc, wake and comet are for stretched cards: a jet of fire, earth or powder that a shot throws up,
/// cold and hot lightning, and the smoke behind something that flies or that burns as well.
/// A shell is a ball of thin light, of hexagons, seen from outside, cells are some of them that light up.
/// Dent, splinters and pock are what a shot leaves in metal, wood and plaster: a dark hole, and a rim in the colour of the bare stuff.
/// Crushed is what it leaves in ice and snow: powder, and cracks that run from it.
/// Claws are what three of those tear into it.
/// Petals, fork and crown are three flashes of a gun, seen along its barrel: no shot looks like the one before.
/// Scope, surge and dash lie at the feet of a soldier with a buff: a gun's sight, wedges that point outwards, and three blades that chase each other.
/// A pointer is an arrow painted on the ground.
/// Reach to warning are fine rings on the ground that tell how far something goes, each with signs of its own.
public enum CardShape
{
    Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow, Flame, Billow, Tongue, Scorch, Dust, Blaze, Burst, Chip,
        Jet, Bolt, Arc, Wake, Comet, Claws, Lick, Shell, Flare, Dent, Splinters, Pock, Petals, Fork, Crown, Fume, Sight, Spout, Cells, Crushed, Scope, Surge, Dash, Pointer, Coals,
    Reach, Crosses, Bolts, Embers, Bubbles, Warning
}
