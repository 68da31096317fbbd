namespace Art;

/// The soldier's bones, each after the one that it hangs on.
public enum Bone { Hips, Spine, Chest, Head, ArmL, ForearmL, HandL, ArmR, ForearmR, HandR, ThighL, ShinL, FootL, ThighR, ShinR, FootR }
