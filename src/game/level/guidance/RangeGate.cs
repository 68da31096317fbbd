namespace Game;

// Where the range has a second way on: at this point the act begins. Who arrives is asked which of the two he wants.
public sealed class RangeGate : Component
{
    [Stored] public WayPoint point;
    [Stored] public GameTrigger greeting;   // to the range
    [Stored] public GameTrigger enter;      // brings him to the gate
    [Stored] public GameTrigger[] beats;    // of the act, in their order: who falls begins again with the last that has fired
    [Stored] public GameTrigger again;      // brings him behind the gate, without the film
    [Stored] public GameTrigger inside;     // fires when he is there
    [Stored] public GameTrigger last;       // the act's last beat, which has its own way back ...
    [Stored] public GameTrigger rematch;    // ... with this one
    [Stored] public GameTrigger road;       // the last of the beats goes on from here once he has come so far ...
    [Stored] public GameTrigger regroup;    // ... with this one,
    [Stored] public GameTrigger silenced;   // and if this had fired ...
    [Stored] public GameTrigger wreck;      // ... this one does it again
    [Stored] public GameTrigger won;

    const int None = -1;

    public static RangeGate? Current => Only<RangeGate>.Live;

    // The player has lost the act and wants it again.
    public static bool LeadsOn { get; set; }
    static int reached = None;
    static bool isOnRoad, isSilenced;
    static readonly bool reset = Statics.OnReset(() => (LeadsOn, reached, isOnRoad, isSilenced) = (false, None, false, false));

    // The beat with which he would go on, also after a way through the lobby. None if he has not begun, or has won.
    public static int? Reached => reached == None ? null : reached;

    // Not who has just fallen: he knows what he wants.
    public bool Asks { get; private set; }

    protected override void Created()
    {
        Only<RangeGate>.Offer(this);
        Asks = !LeadsOn;
    }

    protected override void Started()
    {
        for (int i = 0; i < beats.Length; i++) Mark(beats[i], i);
        Mark(last, beats.Length);
        Mark(won, None);
        beats[0].notificationCondtion += _ => isOnRoad = isSilenced = false;
        road.notificationCondtion += _ => isOnRoad = true;
        silenced.notificationCondtion += _ => isSilenced = true;
        if (LeadsOn) EnterAct();
        LeadsOn = false;
    }

    static void Mark(GameTrigger beat, int number) => beat.notificationCondtion += _ => reached = number;

    public void EnterRange()
    {
        Asks = false;
        greeting.StartTrigger();
    }

    public void EnterAct()
    {
        Asks = false;
        Run(LeadOn());
    }

    Steps LeadOn()
    {
        while (GameUI.instance == null || Registry.MyCharacter is not CharacterHuman { bLockInput: false })
        {
            if (reached != None) HideRange();
            yield return Wait.Frame;
        }
        if (reached == None) enter.StartTrigger();
        else BeginAt(reached);
    }

    // Who goes on with the act sees the storm next, not the range by day. The act's own film makes it light again.
    static void HideRange()
    {
        if (CutSceneControl.instance is var director && director != null) director.Object.Get<FadeInOut>()!.BlackScreen(true, CutSceneUICommandType.MainObject);
    }

    public void BeginAt(int beat)
    {
        if (beat == beats.Length) rematch.StartTrigger();
        else if (beat == beats.Length - 1 && isOnRoad) Regroup();
        else
        {
            inside.notificationCondtion += _ => beats[beat].StartTrigger();
            again.StartTrigger();
        }
    }

    void Regroup()
    {
        if (isSilenced) road.notificationCondtion += _ => wreck.StartTrigger();
        regroup.StartTrigger();
    }
}
