/*
 * Applies one change to a thing or monster when a cut scene's timeline reaches the event.
 * ObjectEvent finds the controller on the timeline's object, has it look up the target, and calls
 * Act only if both exist; Act then passes the event's stored settings to the controller.
 * DettachTransform stands apart and changes its timeline's own object. Only WeaponNoDamage can
 * take its change back when it ends.
 */
namespace Game;

// The events of a cut scene that act on a thing or a monster.

[Stored]
public sealed class ActiveObject : ObjectEvent
{
    /// <summary>
    /// False unless the level sets it, so an event left at its defaults switches its target off,
    /// and its end does not switch it on again.
    /// </summary>
    public bool _isActive;

    protected override void Act(CutSceneControl control, SceneObject target) => control.ActiveObject(target, _isActive);
}

[Stored]
public sealed class RenderEnable : ObjectEvent
{
    public bool _renderEnable;

    protected override void Act(CutSceneControl control, SceneObject target) => control.RenderEnable(target, _renderEnable);
}

public sealed class PlayParticle : ObjectEvent
{
    protected override void Act(CutSceneControl control, SceneObject target) => control.PlayParticel(target);
}

[Stored]
public sealed class AttachObject : ObjectEvent
{
    public string _attachBoneName = "";
    /// <summary>
    /// Only the target is checked for null before Act; this one reaches the controller even when it
    /// is null.
    /// </summary>
    public SceneObject? _attachObject;

    protected override void Act(CutSceneControl control, SceneObject target) =>
        control.AttachObject(target, _attachBoneName, _attachObject);
}

[Stored]
public sealed class DettachObject : ObjectEvent
{
    public string _dettachBoneName = "";
    public SceneObject? _dettachObject;

    protected override void Act(CutSceneControl control, SceneObject target) =>
        control.DettachObject(target, _dettachBoneName, _dettachObject);
}

// The object of its timeline leaves its parent, and stays where it is.
[Stored]
public sealed class DettachTransform : SequenceEvent
{
    public bool _dettach;

    protected override void Begun()
    {
        if (_dettach) Owner.SetParent(null);
    }
}

[Stored]
public sealed class TransformObject : ObjectEvent
{
    public SceneObject? _transformPoint;

    protected override void Act(CutSceneControl control, SceneObject target) => control.TransformObject(target, _transformPoint);
}

[Stored]
public sealed class MoveObject : ObjectEvent
{
    public CutSceneMoveType moveType;
    public NodePath? movePath;
    public SceneObject? moveNaviPoint;
    public string _animatorStateOfStart = "", _animatorStateOfArrive = "";
    public int _layerIndex;
    public float _fadeTime = .1f;

    protected override void Act(CutSceneControl control, SceneObject target) =>
        control.SetMoveObject(target, moveType, movePath, moveNaviPoint,
            _animatorStateOfStart, _animatorStateOfArrive, _layerIndex, _fadeTime);
}

[Stored]
public sealed class ObjectAnimation : ObjectEvent
{
    public string _animatorState = "";
    public int _layerIndex;
    public float _fadeTime = .1f;

    protected override void Act(CutSceneControl control, SceneObject target) =>
        control.SetObjectAnimation(target, _animatorState, _layerIndex, _fadeTime);
}

[Stored]
public sealed class ObjectAnimatorTransition : ObjectEvent
{
    public string _animFlag = "";
    public bool _value;
    public bool _reverseOnFinish;       // after one frame, however long the event is

    /// <summary>
    /// The wish to reverse travels with this call. Reverses is not overridden, so the end of the
    /// event itself undoes nothing.
    /// </summary>
    protected override void Act(CutSceneControl control, SceneObject target) =>
        control.SetObjectAnimatorTransition(target, _animFlag, _value, _reverseOnFinish);
}

[Stored]
public sealed class WeaponNoDamage : ObjectEvent
{
    public bool _DamageDisable, _reverseOnFinish;

    protected override bool Reverses => _reverseOnFinish;

    /// <summary>
    /// With _DamageDisable true and _reverseOnFinish set, the controller gets true here and false
    /// at the end; with _DamageDisable false it gets false, then true. The end sends the opposite
    /// value, not whatever held before the event.
    /// </summary>
    protected override void Act(CutSceneControl control, SceneObject target) => control.WeaponDamageDisable(target, _DamageDisable);

    protected override void Reverse(CutSceneControl control)
    {
        // Looked up again rather than kept from the beginning, so a target that is gone by now is
        // passed over.
        if (Target(control) is var target && target != null) control.WeaponDamageDisable(target, !_DamageDisable);
    }
}
