namespace Game;

// Which progress must be made before a quest is offered.
public enum EViewCondition
{
    Level = 0,
    chapter = 1,
    Coop = 2,
    None = 3,
}
