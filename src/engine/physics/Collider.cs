namespace Engine;

/// A shape that queries, triggers and bodies meet.
public class Collider : Component { }
