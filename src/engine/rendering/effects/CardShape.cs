namespace Engine;

/// The soft white shapes that effects are made of. A cross and an arrow are signs, and always stand upright.
public enum CardShape { Dot, Star, Puff, Streak, Ring, Beam, Plain, Disc, Cross, Arrow }
