namespace Engine;

/// Small surface noise that a paint mixes in. Each is one channel of the single grain picture.
public enum Grain { None = -1, Plaster, Wood, Scratches, Cloth }
