namespace Game;

// Those of a list who live, but one; or of these only who can be seen. It is gone through in each frame, and leaves no garbage.
public readonly struct LivingSoldiers(List<GameActor>? all, GameActor? but = null, bool areSeen = false)
{
    public Enumerator GetEnumerator() => new(all, but, areSeen);

    public struct Enumerator(List<GameActor>? all, GameActor? but, bool areSeen)
    {
        int next;

        public CharacterHuman Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (all != null && next < all.Count)
                if (all[next++] is CharacterHuman one && one != null && one != but && (areSeen ? one.CanBeSeen : !one.IsDead()))
                {
                    Current = one;
                    return true;
                }
            return false;
        }
    }
}
