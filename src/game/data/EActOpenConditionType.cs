namespace Game;

// What opens an act of the campaign.
public enum EActOpenConditionType
{
    None = 0,
    ActClear = 1,
    UserLevel = 2,
    StarCount = 3,
}
