namespace Game;

// Where the range has a second way on: at this point the act begins. Who has chosen it in the lobby is led there at once.
public sealed class RangeGate : Component
{
    [Stored]
    public sealed class Stage
    {
        public GameTrigger begins;
        public GameTrigger again;           // brings him back there, without the film
        public int textId;                  // of the offer to go on there
        [Refer(typeof(TextId))] public int leftTextId;      // what is left to do, for whom it has stopped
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
    const float Whole = 1;

    public static RangeGate? Current => Only<RangeGate>.Live;

    public enum Way { Range, Act }

    // What the player has said before the level is loaded: in the lobby, or when he has lost the act and wants it again.
    public static Way Chosen { get; set; }
    static int reached = None;
    static bool isSilenced;
    static readonly bool reset = Statics.OnReset(() => (Chosen, reached, GoOnText, isSilenced, BossHealth) = (Way.Range, None, 0, false, Whole));

    // What he would go on with, also after a way through the lobby. 0 if he has not begun, or has won.
    public static int GoOnText { get; private set; }

    // What share of it he had when the player last stood before him: the next try begins there.
    public static float BossHealth { get; private set; } = Whole;

    // What a lost try has left to do; empty for whom it has stopped at the gate.
    public static string LeftText => Current is var gate && gate != null && reached != None
        ? Text(gate.stages[reached].leftTextId, (int)MathF.Ceiling(BossHealth * 100)) : "";

    GameActor? boss;        // whom the player has met
    LoadingUI? curtain;

    public bool IsForRange { get; private set; }        // he has come to shoot at targets

    protected override void Created()
    {
        Only<RangeGate>.Offer(this);
        IsForRange = Chosen == Way.Range;
    }

    protected override void Started()
    {
        for (int i = 0; i < stages.Length; i++) Mark(stages[i].begins, i);
        Mark(won, None);
        stages[0].begins.notificationCondtion += _ => (isSilenced, BossHealth) = (false, Whole);
        stages[0].begins.notificationCondtion += _ => EndRun();
        won.notificationCondtion += _ => BossHealth = Whole;
        stages[^1].begins.notificationCondtion += _ => Run(MeetBoss());
        silenced.notificationCondtion += _ => isSilenced = true;
        Run(Chosen == Way.Act ? LeadOn() : Greet());
        Chosen = Way.Range;
    }

    // Whoever watches his health is armed one frame after the stage begins.
    Steps MeetBoss()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        var met = GameInfo.Current == null ? null : GameInfo.Current.Boss;
        if (met == null || met.IsDead()) yield break;
        if (BossHealth < Whole) met.SetCurrentHealth(met.CurrentStatus!.MaxHealth * BossHealth);
        if (met is MechCharacter walker) walker.CheckCurrentWeakGroup();
        boss = met;
    }

    static TrainingMode? Training => Util.GetGameMode<TrainingMode>();

    // He may have gone out while it was counted down.
    static void EndRun()
    {
        if (Training != null) Training.SetStop();
    }

    // One step too far does not end a run against the clock, nor begin the act behind the window that tells how it went.
    static bool IsShut => Training != null && Training.IsTimeStart || GlobalUI.instance is var windows && windows != null && windows.PopupCount > 0;

    protected override void Tick()
    {
        point.Usable = !IsShut;
        Watch();
    }

    // The squad may fight on while he falls: that no longer counts.
    void Watch()
    {
        var me = Registry.MyCharacter;
        if (boss != null && !boss.IsDead() && me != null && !me.IsDead()) BossHealth = boss.fHealth_s / boss.CurrentStatus!.MaxHealth;
    }

    void Mark(GameTrigger begun, int stage) =>
        begun.notificationCondtion += _ => (reached, GoOnText) = (stage, stage == None ? 0 : stages[stage].textId);

    static bool HasBegun => GameUI.instance != null && Registry.MyCharacter is CharacterHuman { bLockInput: false };

    // The range is first seen over his shoulder, from his stand: his few steps to it are no picture to begin with.
    Steps Greet()
    {
        curtain = LoadingUI.loadingUI;
        if (curtain != null) curtain.IsHeld = true;
        while (!HasBegun || Registry.MyCharacter is CharacterHuman { bFirstMoveArrived: false }) yield return Wait.Frame;
        DropCurtain();
        greeting.StartTrigger();
    }

    void DropCurtain()
    {
        if (curtain != null) curtain.Object.Destroy();
    }

    // It would outlast the level.
    protected override void Destroyed() => DropCurtain();

    // Who has chosen the act sees its film next, not the range by day. The film makes it light again.
    Steps LeadOn()
    {
        while (!HasBegun)
        {
            HideLevel();
            yield return Wait.Frame;
        }
        if (reached == None) enter.StartTrigger();
        else BeginAt(reached);
    }

    static FadeInOut? Fade => CutSceneControl.instance is var director && director != null ? director.Object.Get<FadeInOut>() : null;

    static void HideLevel()
    {
        if (Fade is var fade && fade != null) fade.BlackScreen(true, CutSceneUICommandType.MainObject);
    }

    public void BeginAt(int number)
    {
        var stage = stages[number];
        inside.notificationCondtion += _ => stage.begins.StartTrigger();
        if (isSilenced) stage.begins.notificationCondtion += _ => wreck.StartTrigger();
        stage.again.StartTrigger();
    }
}
