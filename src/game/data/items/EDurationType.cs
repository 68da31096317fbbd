namespace Game;

public enum EDurationType
{
    E = 0,
    P = 1,      // ends after a time
    C = 2,
}
