namespace Engine;

/// A kind of room that sounds ring in.
public enum Room
{
    /// In the open: nothing rings.
    None,
    /// Small and hard.
    Chamber,
    /// A large hall under a roof.
    Arena,
}
