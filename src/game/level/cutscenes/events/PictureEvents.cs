/*
 * Changes camera, fades, weather and sound when a cut scene's timeline reaches the event. Those
 * derived from CutSceneEvent work through the controller on the timeline's object. The others look
 * on that object for the component they drive, and do nothing if it is missing. MainCameraOff and
 * SoundPlayControl also act when stopped, so that camera or sound need not stay as the event left
 * it.
 */
using System.Numerics;

namespace Game;

// The events of a cut scene that act on picture and sound.

// The game's camera is off while it lasts.
[Stored]
public sealed class MainCameraOff : CutSceneEvent
{
    public bool _reverseOnFinish = true;

    protected override bool Reverses => _reverseOnFinish;

    protected override void Begin(CutSceneControl control) => control.Run(control.SetMainCameraOnAir(false));
    protected override void Reverse(CutSceneControl control) => control.Run(control.SetMainCameraOnAir(true));
    /// <summary>
    /// Calls Undo directly, past Reverses: a stopped event puts the camera back on air even when
    /// _reverseOnFinish is false.
    /// </summary>
    protected override void Stopped() => Undo();
}

[Stored]
public sealed class MainCameraOnAir : CutSceneEvent
{
    public bool _isOnAir = true;

    /// <summary>
    /// Nothing is taken back at the end: the camera keeps this state until something else changes
    /// it.
    /// </summary>
    protected override void Begin(CutSceneControl control) => control.Run(control.SetMainCameraOnAir(_isOnAir));
}

[Stored]
public sealed class MainCameraShake : CutSceneEvent
{
    public float _force = 1, _durationTime = 1;

    protected override void Begin(CutSceneControl control) => control.MainCameraShake(_force, _durationTime);
}

// Its timeline is about a camera of the cut scene.
[Stored]
public sealed class CameraShakeControl : SequenceEvent
{
    public float _force = 1, _durationTime = 1;

    protected override void Begun()
    {
        if (Owner.Get<ShakeCameraByCutscene>() is ShakeCameraByCutscene camera) camera.StartShakeCamera(_force, _durationTime);
    }
}

[Stored]
public sealed class SetBlackScreen : SequenceEvent
{
    public bool _withUI = true;
    public CutSceneUICommandType choicePanel;

    protected override void Begun()
    {
        if (Owner.Get<FadeInOut>() is FadeInOut fade) fade.BlackScreen(_withUI, choicePanel);
    }
}

[Stored]
public sealed class SetFadeInOut : SequenceEvent
{
    public bool _isFadeIn = true, _withUI = true;
    public float _durationTime = 3;
    public CutSceneUICommandType choicePanel;

    protected override void Begun()
    {
        if (Owner.Get<FadeInOut>() is FadeInOut fade) fade.SetFadeInOut(_isFadeIn, _durationTime, _withUI, choicePanel);
    }
}

// Its timeline is about the weather.
[Stored]
public sealed class ThunderControl : SequenceEvent
{
    public bool _thunderAuto, _thunderOccur = true;

    protected override void Begun()
    {
        if (Owner.Get<Weather>() is not Weather weather) return;
        // Set in either case and not restored at the end. With the defaults, automatic thunder
        // goes off and ThunderOccur is called once.
        weather.bAutoThunder = _thunderAuto;
        if (_thunderOccur) weather.ThunderOccur();
    }
}

[Stored]
public sealed class SoundPlayControl : CutSceneEvent
{
    public SoundInfo _sndInfo = new();
    public bool _stopBGM, _changeBGM;
    public bool _nonStop;               // the sound outlasts the event
    public SceneObject? attachObject;
    public Vector3 position;

    protected override bool Reverses => !_nonStop;

    protected override void Begin(CutSceneControl control) =>
        control.PlayBGM_Cutscene(_sndInfo, _stopBGM, _changeBGM, attachObject, position);

    protected override void Reverse(CutSceneControl control) => control.StopCutSceneSound(_sndInfo);
    /// <summary>
    /// Through Finished, so that _nonStop holds here too: such a sound is not ended by stopping the
    /// event, and any other is.
    /// </summary>
    protected override void Stopped() => Finished();
}
