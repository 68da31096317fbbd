namespace Game;

// A part of a level's plan in which names count: a half or a quarter that is used again turned, or the whole.
[Stored]
public sealed class PlanPart : Component
{
    // Whose starts and home points these are. Starts of no team serve both.
    public int team = -1;
}
