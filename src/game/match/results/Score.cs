namespace Game;

// How somebody has done in a match. Kills count, then deaths, then assists; equals share a place, on every screen and on the server.
public readonly record struct Score(int Kills, int Deaths, int Assists)
{
    public bool IsAheadOf(Score other) => CompareTo(other) > 0;

    public int CompareTo(Score other) => (Kills, -Deaths, Assists).CompareTo((other.Kills, -other.Deaths, other.Assists));
}
