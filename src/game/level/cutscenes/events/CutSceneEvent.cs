namespace Game;

// An event that asks the controller for something. Its timeline is about the controller's object, or it does nothing.
public abstract class CutSceneEvent : SequenceEvent
{
    protected virtual bool Reverses => false;

    protected abstract void Begin(CutSceneControl control);

    // At its end, when it reverses.
    protected virtual void Reverse(CutSceneControl control) { }

    protected override void Begun()
    {
        if (Owner.Get<CutSceneControl>() is CutSceneControl control) Begin(control);
    }

    protected override void Finished()
    {
        if (Reverses) Undo();
    }

    protected void Undo()
    {
        if (Owner.Get<CutSceneControl>() is CutSceneControl control) Reverse(control);
    }
}

// Switches something, and may switch it back at its end.
[Stored]
public abstract class SwitchEvent(bool onAndBack) : CutSceneEvent
{
    public bool _isActive = onAndBack, _reverseOnFinish = onAndBack;

    protected override bool Reverses => _reverseOnFinish;

    protected abstract void Switch(CutSceneControl control, bool on);

    protected override void Begin(CutSceneControl control) => Switch(control, _isActive);
    protected override void Reverse(CutSceneControl control) => Switch(control, !_isActive);
}

// Acts on an object, which is looked for anew each time.
[Stored]
public abstract class ObjectEvent : CutSceneEvent
{
    public CutSceneGetObjectType _objectType;
    public string _objectName = "";
    public SceneObject? _fixedObject;
    public ActorSpawner? _spawner;

    protected abstract void Act(CutSceneControl control, SceneObject target);

    protected override void Begin(CutSceneControl control)
    {
        if (Target(control) is var target && target != null) Act(control, target);
    }

    protected SceneObject? Target(CutSceneControl control) =>
        control.FindGameCharacterObject(SoughtName(_objectName, _objectType), _fixedObject, _spawner, _objectType);

    // No name stays none, so that a fixed object needs no type beside it.
    public static string SoughtName(string name, CutSceneGetObjectType type) =>
        type == CutSceneGetObjectType.FindCloneObject && name != "" ? name + "(Clone)" : name;
}
