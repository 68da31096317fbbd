namespace Game;

// The hit boxes of a boss that are weak together.
public enum EWeakGroup
{
    None = 0,
    Group_1 = 1,
    Group_2 = 2,
    Group_3 = 3,
    Group_4 = 4,
    Group_5 = 5,
}
