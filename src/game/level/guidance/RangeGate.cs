namespace Game;

// Where the range has a second way on: at this point the act begins. While it is there, a button leads to it.
public sealed class RangeGate : Component
{
    [Stored] public WayPoint point;

    public static RangeGate? Current => Only<RangeGate>.Live;

    // The player has lost the act and wants it again: he runs to the gate as soon as he can.
    public static bool LeadsOn { get; set; }
    static readonly bool reset = Statics.OnReset(() => LeadsOn = false);

    protected override void Created() => Only<RangeGate>.Offer(this);

    protected override void Started()
    {
        if (LeadsOn) Run(LeadOn());
        LeadsOn = false;
    }

    static Steps LeadOn()
    {
        while (GameUI.instance == null || !GameUI.instance.RunToGate()) yield return Wait.Frame;
    }
}
