/*
 * Each event forwards one call to the CutSceneControl that it is given and keeps only the values
 * stored for that call. The switch events pass on the `on` that Switch receives. The others act
 * once, in Begin, and hold nothing here that takes the effect back when the event ends.
 */
namespace Game;

// The events of a cut scene that act on the player and his mercenaries.

// To lock the input for its length, `_isActive` is false.
[Stored]
public sealed class InputEnabelControl() : SwitchEvent(onAndBack: true)
{
    public bool _changeIdleState = true;

    protected override void Switch(CutSceneControl control, bool on) => control.InputEnable(on, _changeIdleState);
}

public sealed class MercenaryAI_Pause() : SwitchEvent(onAndBack: true)
{
    protected override void Switch(CutSceneControl control, bool on) => control.MecenaryAIPause(on);
}

public sealed class MercenaryActive() : SwitchEvent(onAndBack: false)
{
    protected override void Switch(CutSceneControl control, bool on) => control.MecenaryDisable(on);
}

[Stored]
public sealed class MovePlayer : CutSceneEvent
{
    public CutScenePlayerType _playerType;
    /// <summary>
    /// Handed on unchecked, so null reaches MovePlayer when no point is set.
    /// </summary>
    public WayPoint? wayPoint;
    public bool slide, naviUpdateRotation;

    protected override void Begin(CutSceneControl control) => control.MovePlayer(wayPoint, slide, _playerType, naviUpdateRotation);
}

[Stored]
public sealed class SetPlayerSpeed : CutSceneEvent
{
    public CutScenePlayerType _playerType;
    public float _speed = 1;

    protected override void Begin(CutSceneControl control) => control.SetPlayerSpeed(_speed, _playerType);
}

public sealed class SetPlayerStartInformation : CutSceneEvent
{
    /// <summary>
    /// It stores no values of its own: the controller alone settles what the new start is.
    /// </summary>
    protected override void Begin(CutSceneControl control) => control.SetNewPlayerStartPosition();
}

[Stored]
public sealed class PlayerActionStop : CutSceneEvent
{
    /// <summary>
    /// Unless the level stores otherwise, `_ikDisable` is passed as true and `isResurrect` as
    /// false.
    /// </summary>
    public bool _ikDisable = true, isResurrect;

    protected override void Begin(CutSceneControl control) => control.PlayerActionStop(_ikDisable, isResurrect);
}
