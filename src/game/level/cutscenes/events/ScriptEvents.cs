namespace Game;

// The events by which a cut scene and the level's script wait for each other.

[Stored]
public sealed class GameTriggerActive : SequenceEvent
{
    public GameTrigger? _trigger;

    protected override void Begun()
    {
        if (_trigger != null) _trigger.StartTrigger();
    }
}

// The cut scene stands until an "ActionControl" event reaches the controller; an ending stands for good.
[Stored]
public sealed class PauseControl : CutSceneEvent
{
    public bool _isActive = true;

    protected override void Begin(CutSceneControl control)
    {
        if (_isActive) control.PauseSequence();
    }
}
