/*
 * Keeps shake and recoil as plain values, and hands focus, grey, paleness and blur on to
 * components beside the camera. FindFilters has to run first, since it fetches them;
 * StartPostEffects then notes the lens's usual focal length, which SetFocusDOF puts back after an
 * attack. Shake moves a running shake on by the seconds given, and ShakeOffset turns its result
 * into a shift across the picture.
 */
using System.Numerics;

namespace Game;

// What the fight does to the picture: shake, recoil, focus, and the grey of death.
public sealed partial class GameCamera
{
    public struct CameraShake
    {
        public bool flag;
        public float durationTime, currentTime, force, currentForce;
    }

    const float AttackFocalLength = .05f, LensRestTime = 2;

    [Stored] public Curve shakeDecrease = Curve.Line(0, 1, 1, 0);
    public CameraShake s_CameraShake;
    public Vector2 camseShakeValue;
    public Quaternion recoilRot = Quaternion.Identity;
    public float backRecoil;
    public LensEffect? lensFxComp;
    PostEffectOptionCheck? switcher;
    PlayerHearing hearing;
    float backUp_dofValue;

    Vector3 ShakeOffset => Object.Right * camseShakeValue.X + Object.Up * camseShakeValue.Y;

    void FindFilters()
    {
        hearing = Object.Get<PlayerHearing>()!;
        lensFxComp = Object.Get<LensEffect>();
        // Looked up only beside a lens effect, so a camera without one gets no grey, paleness or
        // motion blur either.
        if (lensFxComp != null) switcher = Object.Get<PostEffectOptionCheck>();
    }

    void StartPostEffects()
    {
        if (lensFxComp == null || switcher == null) return;
        Options.SavePostEffect(Options.PostEffect);
        if (Util.IsCoopModePlay()) return;
        switcher.SetOnPostEffect();
        if (lensFxComp.DepthOfField) backUp_dofValue = lensFxComp.FocalLengthMultiplier;
    }

    // A weaker shake does not disturb one that runs.
    public void StartShakeCamera(float force, float durationTime)
    {
        // Measured against what is left of the running shake, not its first force: on the default
        // line a shake of 2 has sunk to about 1 halfway, so 1.5 replaces it and .8 is dropped.
        if (durationTime <= 0 || s_CameraShake.flag && force < s_CameraShake.currentForce) return;
        s_CameraShake = new() { flag = true, force = force, currentForce = force, durationTime = durationTime };
    }

    void Shake(float seconds)
    {
        if (seconds == 0) return;       // a paused picture stands still
        ref var shake = ref s_CameraShake;
        // Read before the time is added, so a shake begins at the very start of the curve; the
        // step that reaches its end clears the offset.
        shake.currentForce = shake.force * shakeDecrease.At(shake.currentTime / shake.durationTime);
        shake.currentTime += seconds;
        shake.flag = shake.currentTime < shake.durationTime;
        camseShakeValue = shake.flag ? Chance.Effects.InDisc() * shake.currentForce : default;
    }

    // Pitch and yaw in degrees, and the kick back in metres.
    public void SetRecoil(Vector3 vec)
    {
        backRecoil = vec.Z;
        recoilRot = Rotations.FromEuler(vec.X, vec.Y, 0);
    }

    public void SetFocusDOF(Vector3 focusPoint, bool bAttack)
    {
        if (lensFxComp == null || !lensFxComp.DepthOfField || lensFxComp.AutoFocus) return;
        // In an attack the focus glides, by a sixtieth of what is left at 60 pictures a second;
        // the cap keeps a very long frame from overshooting.
        lensFxComp.FocusPoint = bAttack ? Vector3.Lerp(lensFxComp.FocusPoint, focusPoint, MathF.Min(1, Clock.Delta)) : focusPoint;
        lensFxComp.FocalLengthMultiplier = bAttack ? AttackFocalLength : backUp_dofValue;
    }

    public void SetGrayScale(float time)
    {
        if (switcher != null) switcher.SetGrayScaleEffect(time);
    }

    // The view of the dead. One who falls by the shot that ends a fight sees a film already.
    public void SetOnGrayScale(bool bOn)
    {
        // On a disabled camera a call to switch on becomes one to switch off, for picture and
        // sound alike.
        bOn &= Enabled;
        if (switcher != null) switcher.SetOnGrayScaleEffect(bOn);
        OnLowPassFilter(bOn);
    }

    public void SetPaleness(float share)
    {
        if (switcher != null) switcher.SetPaleness(share);
    }

    public void OnLowPassFilter(bool bOn) => hearing.SetDead(bOn);
    public void SetLowPassFilter(float time) => hearing.Muffle(time);
    public void SetReverbFilter(bool bOn) => hearing.Ring(bOn);

    public void SetPostEffect(bool bEnable)
    {
        if (switcher == null) return;
        if (bEnable) switcher.SetOnPostEffect();
        else switcher.SetOffPostEffect();
    }

    public void SetPostEffectMotionBlur(bool bOn)
    {
        if (switcher != null) switcher.SetOnMotionBlur(bOn);
    }

    public void RestoreLensFx(bool bFlag)
    {
        var lens = lensFxComp;
        if (lens == null) return;
        lens.Enabled = false;
        if (bFlag) After(LensRestTime, () => lens.Enabled = true);
    }
}
