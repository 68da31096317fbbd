namespace Engine;

/// How finely a thing is built: for a close look, for the player's own back, for across the hall, for
/// a few dozen pixels far away, or just to throw a shadow.
public enum Detail { Close, Near, Far, Distant, Shadow }
