namespace Engine;

/// The soft white shapes that effects are made of. Cross, arrow and flame always stand upright. A billow is thick smoke, lit from above;
/// a reach is a fine, broken ring that tells how far something goes.
public enum CardShape { Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow, Flame, Billow, Reach }
