namespace Engine;

/// The soft white shapes that effects are made of. Cross, arrow, claws, flame and tongue (a slim flame) always stand upright.
/// A billow is thick smoke, lit from above, and dust a small cloud; a reach is a fine, broken ring that tells how far something goes; a scorch is burnt ground.
/// A blaze is a cloud of fire, a burst a flash with pointed rays, a chip a splinter. Jet, bolt, wake and comet are for stretched cards:
/// a jet of fire, lightning, and the smoke behind something that flies or that burns as well.
public enum CardShape
{
    Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow, Flame, Billow, Reach, Tongue, Scorch, Dust, Blaze, Burst, Chip, Jet, Bolt, Wake, Comet, Claws
}
