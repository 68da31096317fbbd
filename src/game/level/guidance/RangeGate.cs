namespace Game;

// Where the range has a second way on: at this point the act begins. While it is there, a button leads to it.
public sealed class RangeGate : Component
{
    [Stored] public WayPoint point;
    [Stored] public GameTrigger[] beats;    // of the act, in their order: who falls begins again with the last that has fired
    [Stored] public GameTrigger again;      // brings him behind the gate, without the film
    [Stored] public GameTrigger inside;     // fires when he is there
    [Stored] public GameTrigger last;       // the act's last beat, which has its own way back ...
    [Stored] public GameTrigger rematch;    // ... with this one
    [Stored] public GameTrigger greeting;   // to the range

    public static RangeGate? Current => Only<RangeGate>.Live;

    // The player has lost the act and wants it again.
    public static bool LeadsOn { get; set; }
    static int reached;
    static readonly bool reset = Statics.OnReset(() => (LeadsOn, reached) = (false, 0));

    protected override void Created() => Only<RangeGate>.Offer(this);

    protected override void Started()
    {
        if (!LeadsOn) reached = 0;
        for (int i = 0; i < beats.Length; i++) Mark(beats[i], i);
        Mark(last, beats.Length);
        if (!LeadsOn) return;
        LeadsOn = false;
        greeting.Object.Destroy();
        Run(LeadOn());
    }

    static void Mark(GameTrigger beat, int number) => beat.notificationCondtion += _ => reached = number;

    Steps LeadOn()
    {
        while (GameUI.instance == null || Registry.MyCharacter is not CharacterHuman { bLockInput: false }) yield return Wait.Frame;
        BeginAt(reached);
    }

    public void BeginAt(int beat)
    {
        if (beat < beats.Length) inside.notificationCondtion += _ => beats[beat].StartTrigger();
        (beat < beats.Length ? again : rematch).StartTrigger();
    }
}
