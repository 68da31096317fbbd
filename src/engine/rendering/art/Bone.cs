namespace Engine;

/// The bones of a soldier, in the order in which his meshes count them.
public enum Bone { Hips, Spine, Chest, Head, ArmL, ForearmL, HandL, ArmR, ForearmR, HandR, ThighL, ShinL, FootL, ThighR, ShinR, FootR }
