namespace Game;

public enum PostEffectType
{
    LensFx = 0,             // bloom, depth of field and the lens's faults
    ColorGrading = 1,
    Both = 2,
}
