namespace Game;

// Tags that change how something is fought.
public static class GameTags
{
    public const string Guard = "InterActiveGuardObject";       // cover that can be shot to pieces
    public const string Target = "SwissTeam";                   // of the training ground
    public const string Monster = "Monster", Boss = "Boss";
}
