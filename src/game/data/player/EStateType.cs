namespace Game;

// How the value of an ability reads.
public enum EStateType
{
    Percent = 0,        // a fraction, shown times 100
    Const = 1,
    NONE = 2,
}
