namespace Game;

// While its object is shown, the pause window names this task in place of those of the mode.
public sealed class LevelTask : Component
{
    [Stored, Refer(typeof(TextId))] public int textId;

    public static LevelTask? Current => Only<LevelTask>.Live is var task && task != null && task.Object.ActiveInTree ? task : null;

    public float Began { get; private set; }

    // Shares of the player's health: what he has now, and the least since the task began.
    public static float Health =>
        Registry.MyCharacter is CharacterHuman { CurrentStatus: { } status } me ? Math.Clamp(me.fHealth_s / status.MaxHealth, 0, 1) : 1;
    public float LeastHealth { get; private set; }

    protected override void Activated()
    {
        Only<LevelTask>.Offer(this);
        (Began, LeastHealth) = (Clock.Now, 1);
    }

    protected override void Tick() => LeastHealth = MathF.Min(LeastHealth, Health);
}
