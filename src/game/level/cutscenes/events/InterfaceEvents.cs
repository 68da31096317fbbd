/*
 * Switches parts of the HUD when a cut scene's timeline reaches their event. Events derived from
 * CutSceneEvent take the controller from the timeline's object and hand it the work, so without a
 * controller there they do nothing. ShowResultPage calls UIUtil directly and needs none. Reverses
 * decides whether an event's end takes back what its beginning did.
 */
namespace Game;

// The events of a cut scene that act on the HUD.

[Stored]
public sealed class GameUIControl : CutSceneEvent
{
    public CutSceneUICommandType choiceObject;
    public bool _active = true;
    public float _alpha = 1;

    protected override void Begin(CutSceneControl control) => control.Run(control.SetGameUIState(choiceObject, _active, _alpha));
}

public sealed class ShowAimFireIndigator() : SwitchEvent(onAndBack: true)
{
    protected override void Switch(CutSceneControl control, bool on) => control.ShowIndigatorAimFire(on);
}

[Stored]
public sealed class ShowResultPage : SequenceEvent
{
    public bool _active = true;

    protected override void Begun() => UIUtil.ShowResultPage(_active, true);
}

/// <summary>
/// With onAndBack false both flags start false: unless the level sets them, this switches the alarm
/// off and leaves it so.
/// </summary>
public sealed class AlarmOnOff() : SwitchEvent(onAndBack: false)
{
    protected override void Switch(CutSceneControl control, bool on) => control.AlarmUI_OnOff(on);
}

[Stored]
public sealed class ExitButtonOn : CutSceneEvent
{
    public bool _tutorialSkip;

    protected override bool Reverses => !_tutorialSkip;

    protected override void Begin(CutSceneControl control) => control.ExitButtonOn(true, _tutorialSkip);
    protected override void Reverse(CutSceneControl control) => control.ExitButtonOn(false, false);
    /// <summary>
    /// Goes through Finished rather than Undo, so that Reverses still counts: with _tutorialSkip
    /// set, stopping leaves the button alone.
    /// </summary>
    protected override void Stopped() => Finished();
}

[Stored]
public sealed class BossCutInfo : CutSceneEvent
{
    public string _cutObjectText = "";
    public bool _bossPause;
    public float _pauseTime;
    public CutSceneGetObjectType _bossObjectType;
    public string _bossObjectName = "";
    public SceneObject? _fixedObject;
    public ActorSpawner? _spawner;

    protected override void Begin(CutSceneControl control)
    {
        string name = ObjectEvent.SoughtName(_bossObjectName, _bossObjectType);
        // May be null, and is passed on even then, whereas an ObjectEvent would skip its action.
        var boss = control.FindGameCharacterObject(name, _fixedObject, _spawner, _bossObjectType);
        control.SetBossCutInfo(boss, _cutObjectText, _bossPause, _pauseTime);
    }
}
