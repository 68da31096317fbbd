namespace Engine;

/// What an animator can bring to a place in its pass for hands.
public enum Limb { LeftFoot, RightFoot, LeftHand, RightHand }
