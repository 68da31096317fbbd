namespace Game;

// The levels of a weapon's five parts.
public struct PartForm
{
    public int a_level, b_level, c_level, d_level, e_level;

    public readonly PartForm Clone() => this;
}
