namespace Game;

// While its object is shown, the pause window names this task in place of those of the mode.
public sealed class LevelTask : Component
{
    [Stored, Refer(typeof(TextId))] public int textId;

    public static LevelTask? Current => Only<LevelTask>.Live is var task && task != null && task.Object.ActiveInTree ? task : null;

    public float Began { get; private set; }

    protected override void Activated()
    {
        Only<LevelTask>.Offer(this);
        Began = Clock.Now;
    }
}
