namespace Game;

// Tells whoever shows an effect how long it lasts; does nothing itself.
public sealed class AutoDestroy : Component
{
    public const float EffectDefaultDestroyTime = 2.5f;

    [Stored] public float destroytime = EffectDefaultDestroyTime;
}
