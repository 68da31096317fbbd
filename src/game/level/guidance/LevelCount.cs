namespace Game;

// Beside a condition that counts the fallen: while it does, the player sees how many are left.
public sealed class LevelCount : Component
{
    static readonly List<LevelCount> all = [];
    static readonly bool reset = Statics.OnReset(all.Clear);

    [Stored, Refer(typeof(TextId))] public int textId;
    [Stored] public bool tellsHealth;       // of the one thing that takes long to destroy

    TriggerConditionMonsterKill condition;

    public static LevelCount? Current => all.FindLast(static one => one.condition.IsCounting && one.condition.Left > 0);

    // Whether he is one of those that the player is told to fell.
    public static bool IsNext(GameActor actor) => Current is var count && count != null && count.condition.Counts(actor);

    public int Left => condition.Left;

    // Of the health that is left; 0 if it is not to be told.
    public int Percent
    {
        get
        {
            if (!tellsHealth || GameInfo.Current is not GameInfo match) return 0;
            foreach (var actor in match.teamInfos[TeamInfo.TeamMonster].actorMonsters)
                if (actor is GameCharacter thing && !thing.IsDead() && condition.Counts(thing) && thing.CurrentStatus is { MaxHealth: > 0 } full)
                    return (int)MathF.Ceiling(thing.fHealth_s * 100 / full.MaxHealth);
            return 0;
        }
    }

    protected override void Created()
    {
        condition = Object.Get<TriggerConditionMonsterKill>()!;
        all.Add(this);
    }

    protected override void Destroyed() => all.Remove(this);
}
