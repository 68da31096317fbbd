/*
 * Turns events of the machine's clips into effects around it. An event name goes to the base class
 * first and may then shake the camera or make riders get off. A shake is chosen by its state,
 * weakened by the distance from the local player's character to the machine, and handed to the
 * current camera. Particles and the destroy effect are handled here too.
 */
using System.Numerics;

namespace Game;

// What the machine's clips set off: the ground shakes, riders get off.
public sealed partial class MechCharacter
{
    public enum ShakeCameraState { Destroy = 0, Walk = 1 }

    [Stored]
    public sealed class s_CameraShake
    {
        public ShakeCameraState state;
        public ShakeInformation shakeInformation = new();
    }

    [Stored] public Animator? bodyAnimator;
    [Stored] public s_CameraShake[] cameraShakeInfomation = [];
    [Stored] public SceneObject? destroyEffectBone;
    [Stored] public bool disableParticle;               // on death

    public override void SetAnimatorSpeed(float speed)
    {
        base.SetAnimatorSpeed(speed);
        if (bodyAnimator != null) bodyAnimator.Speed = speed;
    }

    public override void OnAnimEvent(string eventparam)
    {
        base.OnAnimEvent(eventparam);
        switch (eventparam)
        {
            case "ShakeDestroy": CameraShakeSet(ShakeCameraState.Destroy); break;
            case "ShakeWalk": CameraShakeSet(ShakeCameraState.Walk); break;
            case "GetOff": LetRidersOff(); break;
        }
    }

    // For the running skill alone.
    [Handler] public void OnAnimSpecialEvent(string eventparam) => base.OnAnimEvent(eventparam);

    void LetRidersOff()
    {
        foreach (var rider in carryChar)
            if (rider != null && rider.Controller != null) rider.Controller.GetOff();
    }

    /// <summary>
    /// Each entry of that state whose force at this distance is above 0 starts a shake, so several
    /// entries may share a state. Without a local character or a camera nothing happens.
    /// </summary>
    public void CameraShakeSet(ShakeCameraState state)
    {
        var (me, camera) = (Registry.MyPlayer?.GameCharacter, GameCamera.Current);
        if (me == null || camera == null) return;
        for (int i = 0; i < cameraShakeInfomation.Length; i++)
            if (cameraShakeInfomation[i].state == state && GetShakeValue(i, me.position, position) is > 0 and var force)
                camera.StartShakeCamera(force, cameraShakeInfomation[i].shakeInformation.shakeTime);
    }

    /// <summary>
    /// The curve is read at the distance as a share of the range: 5 away with a range of 20 reads
    /// it at .25, and a curve value of .5 there halves shakeForce. Beyond the range it is 0, and so
    /// it is with a range of 0, as neither infinity nor NaN passes the test.
    /// </summary>
    public float GetShakeValue(int index, Vector3 targetPosition, Vector3 explosionPosition)
    {
        var shake = cameraShakeInfomation[index].shakeInformation;
        float share = Vector3.Distance(targetPosition, explosionPosition) / shake.shakeRange;
        return share <= 1 ? shake.shakeForce * shake.shakeCurve.At(share) : 0;
    }

    public void DisableParticle()
    {
        foreach (var particles in Object.AllInChildren<Particles>()) particles.Stop(below: false);
    }

    public override void DestroyEffect()
    {
        // The base goes first, so that the bone's position is the one that stays.
        base.DestroyEffect();
        if (DestroyEffectPrefab != null && destroyEffectBone != null) DestroyEffectPrefab.Position = destroyEffectBone.Position;
    }
}
