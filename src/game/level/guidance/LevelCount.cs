namespace Game;

// Beside a condition that counts the fallen: while it does, the player sees how many are left.
public sealed class LevelCount : Component
{
    static readonly List<LevelCount> all = [];
    static readonly bool reset = Statics.OnReset(all.Clear);

    [Stored, Refer(typeof(TextId))] public int textId;

    TriggerConditionMonsterKill condition;

    public static LevelCount? Current => all.FindLast(static one => one.condition.IsCounting && one.condition.Left > 0);

    // Whether he is one of those that the player is told to fell.
    public static bool IsNext(GameActor actor) => Current is var count && count != null && count.condition.Counts(actor);

    public int Left => condition.Left;

    protected override void Created()
    {
        condition = Object.Get<TriggerConditionMonsterKill>()!;
        all.Add(this);
    }

    protected override void Destroyed() => all.Remove(this);
}
