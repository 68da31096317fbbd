namespace Game;

// Where the range has a second way on: at this point the act begins. While it is there, a button leads to it.
public sealed class RangeGate : Component
{
    [Stored] public WayPoint point;
    [Stored] public GameTrigger again;      // begins the act behind the gate, without its film
    [Stored] public GameTrigger last;       // the act's last beat: who falls after this one has fired ...
    [Stored] public GameTrigger rematch;    // ... begins with this one
    [Stored] public GameTrigger greeting;   // to the range

    public static RangeGate? Current => Only<RangeGate>.Live;

    // The player has lost the act and wants it again.
    public static bool LeadsOn { get; set; }
    static bool cameFar;
    static readonly bool reset = Statics.OnReset(() => LeadsOn = cameFar = false);

    protected override void Created() => Only<RangeGate>.Offer(this);

    protected override void Started()
    {
        cameFar &= LeadsOn;
        last.notificationCondtion += _ => cameFar = true;
        if (!LeadsOn) return;
        LeadsOn = false;
        greeting.Object.Destroy();
        Run(LeadOn(cameFar ? rematch : again));
    }

    static Steps LeadOn(GameTrigger beat)
    {
        while (GameUI.instance == null || Registry.MyCharacter is not CharacterHuman { bLockInput: false }) yield return Wait.Frame;
        beat.StartTrigger();
    }
}
