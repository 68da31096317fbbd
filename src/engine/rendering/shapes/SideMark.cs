namespace Engine;

/// How a paint takes the colour of the side that a body fights for: see Shader, _SideColor. lit.vert knows them by their numbers.
public enum SideMark
{
    None,

    /// All of it, like a lamp: what is small.
    Livery,

    /// It keeps its own light, gloss and wear: what is broad.
    Dyed,
}
