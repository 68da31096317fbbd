namespace Engine;

/// The upright capsule that stands for a whole character. Nothing pushes it: whoever moves the character moves it.
public sealed class CharacterCollider : CapsuleCollider { }
