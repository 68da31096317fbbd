namespace Engine;

/// The soft white shapes that effects are made of.
public enum CardShape { Dot, Star, Puff, Streak, Ring, Beam, Plain }
