namespace Game;

// How many of one kind of actor a team has killed.
public sealed class KillResult
{
    public int factoryIndex;
    public int killCount;
}
