using System.Numerics;

namespace Game;

// The fuse of a planted bomb, in seconds and at last in hundredths, and what it asks of the player's side.
public sealed class UIWnd_DemModeCountdown : UIWnd_Timer
{
    const int GuardText = 9189, DefuseText = 9190, GuardRuleText = 9198, StayAliveText = 9199, MateGuardsText = 9200;
    const int OutliveText = 9208, TooLateText = 9209;
    const int RaidText = 9211, DefusedText = 9191;
    const float TimeToRead = 3;

    [Stored] public Label task;
    [Stored] public SceneObject fractions;
    [Stored] public SceneObject order, alarm;       // the task's line, and the one in its place while somebody defuses the bomb or comes to do it
    [Stored] public Label alarmWords;

    (Player? LastGuard, bool IsPastDefusing) told;
    float readFor;          // seconds; while anything else is read, it waits
    Vector3 alone;          // where the seconds stand while there are no hundredths

    // Told once, when it is planted: a round in which no attacker is left is lost, whatever burns.
    public static string FirstTask => LastGuard != null ? TaskOf(LastGuard) : Text(Util.IsOffenceTeam() ? GuardRuleText : DefuseText);

    static Player? LastGuard => Util.IsOffenceTeam() && Util.GetGameMode<DemolitionMode>() is var mode && mode != null ? mode.LastOfMine : null;

    // Not a mate's, which the dead read, too.
    bool IsMyTask => told.LastGuard == null || told.LastGuard == Registry.MyPlayer;

    static bool IsPastDefusing => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsPastDefusing;

    static string TaskOf(Player? guard) => IsPastDefusing && (guard == null || guard == Registry.MyPlayer) ? Text(Util.IsOffenceTeam() ? OutliveText : TooLateText)
        : !Util.IsOffenceTeam() ? Text(DefuseText)
        : guard == null ? Text(GuardText)
        : guard == Registry.MyPlayer ? Text(StayAliveText) : Text(MateGuardsText, guard.ShownName);

    public override void Init()
    {
        base.Init();
        alone = timeM[0].Object.Parent!.LocalPosition;
    }

    protected override void Activated() => TellTask();

    void TellTask()
    {
        (told, readFor) = ((LastGuard, IsPastDefusing), 0);
        task.Text = TaskOf(told.LastGuard);
    }

    public override void SetTime(float remainTime)
    {
        if (told != (LastGuard, IsPastDefusing)) TellTask();
        int hundredths = Math.Max((int)(remainTime * 100), 0);
        Digits.Write(timeM, hundredths / 100, EImageFontSize.Countdown_S);
        Digits.Write(timeS, hundredths % 100, EImageFontSize.Countdown_MS);
        fractions.Active = remainTime < Hurry;
        timeM[^1].Enabled = !fractions.Active;      // "9.50"
        timeM[0].Object.Parent!.LocalPosition = fractions.Active ? default : alone;
        var mode = Util.GetGameMode<DemolitionMode>();
        bool isBeingDefused = mode != null && mode.IsBeingDefused;
        alarm.Active = isBeingDefused || Util.IsOffenceTeam() && mode != null && mode.Raider != null;
        if (alarm.Active) alarmWords.Text = Text(isBeingDefused ? DefusedText : RaidText);
        if (order.Active) readFor += Clock.Delta;
        order.Active = !alarm.Active && readFor < TimeToRead && (!IsMyTask || Registry.MyCharacter == null || !Registry.MyCharacter.IsDead());
    }
}
