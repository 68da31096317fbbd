namespace Engine;

/// The soft white shapes that effects are made of. Cross, arrow and flame always stand upright.
public enum CardShape { Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow, Flame }
