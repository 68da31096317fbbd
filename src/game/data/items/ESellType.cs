namespace Game;

// The currency of a sale.
public enum ESellType
{
    C = 0,      // cash
    G = 1,      // gold
    J = 2,      // jewels
    F = 3,      // friend points
}
