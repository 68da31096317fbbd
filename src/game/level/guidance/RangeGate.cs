namespace Game;

// Where the range has a second way on: at this point the act begins. Who arrives is asked which of the two he wants.
public sealed class RangeGate : Component
{
    [Stored]
    public sealed class Stage
    {
        public GameTrigger begins;
        public GameTrigger again;           // brings him back there, without the film
        public int textId;                  // of the offer to go on there
    }

    [Stored] public WayPoint point;
    [Stored] public GameTrigger greeting;   // to the range
    [Stored] public GameTrigger enter;      // brings him to the gate
    [Stored] public Stage[] stages;         // of the act, in their order: who falls begins again with the last that he has reached
    [Stored] public GameTrigger inside;     // fires when he is in the yard again, where a stage begins at once
    [Stored] public GameTrigger silenced;   // fires when the generator falls, which then stays down ...
    [Stored] public GameTrigger wreck;      // ... as this one fells it again
    [Stored] public GameTrigger won;

    const int None = -1;

    public static RangeGate? Current => Only<RangeGate>.Live;

    // The player has lost the act and wants it again.
    public static bool LeadsOn { get; set; }
    static int reached = None;
    static bool isSilenced;
    static readonly bool reset = Statics.OnReset(() => (LeadsOn, reached, isSilenced) = (false, None, false));

    // The stage with which he would go on, also after a way through the lobby. None if he has not begun, or has won.
    public Stage? Reached => reached == None ? null : stages[reached];

    // Not who has just fallen: he knows what he wants.
    public bool Asks { get; private set; }

    protected override void Created()
    {
        Only<RangeGate>.Offer(this);
        Asks = !LeadsOn;
    }

    protected override void Started()
    {
        for (int i = 0; i < stages.Length; i++) Mark(stages[i].begins, i);
        Mark(won, None);
        stages[0].begins.notificationCondtion += _ => isSilenced = false;
        silenced.notificationCondtion += _ => isSilenced = true;
        if (LeadsOn) EnterAct();
        LeadsOn = false;
    }

    static void Mark(GameTrigger begun, int stage) => begun.notificationCondtion += _ => reached = stage;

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

    public void BeginAt(int number)
    {
        var stage = stages[number];
        inside.notificationCondtion += _ => stage.begins.StartTrigger();
        if (isSilenced) stage.begins.notificationCondtion += _ => wreck.StartTrigger();
        stage.again.StartTrigger();
    }
}
