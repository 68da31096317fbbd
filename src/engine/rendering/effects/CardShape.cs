namespace Engine;

/// The soft white shapes that effects are made of. Cross, arrow, flame and tongue (a slim flame) always stand upright.
/// A billow is thick smoke, lit from above; a reach is a fine, broken ring that tells how far something goes; a scorch is burnt ground.
public enum CardShape { Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow, Flame, Billow, Reach, Tongue, Scorch }
