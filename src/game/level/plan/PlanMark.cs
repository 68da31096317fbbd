namespace Game;

// What a level file says about a point or a start beyond its place; LevelPlan makes the links of it.
[Stored]
public sealed class PlanMark : Component
{
    // Names of points, parted by blanks: a point's neighbours, or the one that a start leads to. ">B2" lies in the next part.
    public string to = "";

    // Only the team of its part may run here.
    public bool home;
}
