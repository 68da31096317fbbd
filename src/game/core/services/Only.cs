namespace Game;

// The one live component of a kind, behind a screen's `instance`. It is null once that is destroyed, also for `?.`.
public static class Only<T> where T : Component
{
    static T? known;
    static readonly bool reset = Statics.OnReset(() => known = null);

    public static T? Live
    {
        get => known == null ? null : known;
        set => known = value;
    }

    // Takes the place only if it is free.
    public static void Offer(T component)
    {
        if (known == null) known = component;
    }
}
