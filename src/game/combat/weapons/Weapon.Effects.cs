using System.Numerics;

namespace Game;

// What is seen and heard of a shot. Whatever the template does not name is left out.
public partial class Weapon
{
    const float GunLightSeconds = .1f;
    const float GunLightRises = .3f, GunLightNears = .5f;       // metres from the muzzle, up and to the eye: else it lights only what the player does not see of himself
    const float SmokeSeconds = .2f;         // after the last shot
    const float ShortestLoopInterval = .064f;
    const float ShellSight = 12;            // metres from the camera; farther off nobody sees a shell or a muzzle's light, and each costs something

    [Stored] public string dirName = "";    // the bundle of the next four
    [Stored] public string playerBulletPrefabName = "", enemyBulletPrefabName = "", muzzleFlashPrefabName = "", smokePrefabName = "";
    [Stored] public SceneObject? cartridgeTr;               // where shells come out
    [Stored] public bool flashFollowsShot;                  // its fire reaches far: beside the cross-hair it would miss whom it burns
    [Stored] public bool bCatridgeShow;
    [Stored] public int cartridgeShowIndex = 1;
    [Stored] public SceneObject? gunLightEffect;
    public bool highQuality;
    public bool bPlayedFireSound;           // since the trigger was pulled

    SceneObject? bulletPrefab;
    Particles? flash, smoke;                // one begins anew with each shot, the other goes on
    Lamp? gunLamp;
    float gunLampFull;
    CartridgeControl? cartridgeCtrl;
    SimpleCatridgeControl? simpleCatrigde;

    public SceneObject? muzzleFlash { get; set; }
    public bool ShowsFlash { set { if (flash != null) flash.Visible = value; } }
    public SceneObject? bulletPlayer { get; set; }
    public SceneObject? bulletEnemy { get; set; }

    // Whether the picture is good enough for the light of a shot.
    public bool OptionCheck() => highQuality = (int)Options.GraphicQuality >= 2;

    Steps _LoadEffectBundles()
    {
        if (Resources.UseAssetBundle) yield return Wait.For(Resources.LoadAssetBundle(dirName));
        _LoadEffects();
    }

    void _LoadEffects()
    {
        bulletPrefab = Effects.Template(dirName, bMyWeapon ? playerBulletPrefabName : enemyBulletPrefabName);
        if (bulletPrefab != null) Resources.RegistGameObjectPool(bulletPrefab.Name, bulletPrefab, null, 8, 4);

        var template = Effects.Template(dirName, muzzleFlashPrefabName);
        if (template == null) return;
        muzzleFlash = Scene.Create(template, trFireStart.Position, trFireStart.Rotation, trFireStart);
        flash = muzzleFlash.Get<Particles>();
        simpleCatrigde = muzzleFlash.Get<SimpleCatridgeControl>();
        if (Effects.Template(dirName, smokePrefabName) is var cloud && cloud != null)
            smoke = Scene.Create(cloud, trFireStart.Position, trFireStart.Rotation, trFireStart).Get<Particles>();
    }

    void _SpawnBullet(Vector3 bulletFrom, Vector3 bulletTo, Vector3 fireDir)
    {
        if (flashFollowsShot && muzzleFlash != null) muzzleFlash.LookAt(bulletTo);
        HitScan.ShowTracer(bulletPrefab, bulletFrom, bulletTo, fireDir, bulletSpeed);
    }

    // For eye and ear alone. What throws rockets keeps silent.
    public void ShowShot(Vector3 target)
    {
        if (projectileInfo != null) return;
        var muzzle = GetBulletSpawnPosition();
        _SpawnBullet(muzzle, target, Vectors.Normalise(target - muzzle));
        Flash();
        PlaySoundQZ(SoundTag.Fire);
    }

    // Once for all pellets of a shot.
    public void PostFireAndEffect(Vector3 bulletFrom)
    {
        if (bulletPrefab != null)
        {
            if (bCatridgeShow && cartridgeCtrl != null && IsNearCamera) cartridgeCtrl.CreateCartridge(cartridgeTr);
            if (highQuality && IsNearCamera) LightUp(bulletFrom);
        }
        if (OwnerActor == null) return;
        OwnerActor.NotifyShot();
        PostFire();
        if (!bMyWeapon) PlaySoundQZ(SoundTag.Fire);
        else if (InFireState) PlayOwnShot();
    }

    bool IsNearCamera => Camera.Main is var eye && eye != null && Vector3.Distance(eye.Object.Position, position) < ShellSight;

    void LightUp(Vector3 muzzle)
    {
        if (gunLightEffect == null) return;
        if (gunLamp == null && (gunLamp = gunLightEffect.Get<Lamp>()) != null) gunLampFull = gunLamp.Intensity;
        var toEye = Vectors.Normalise(Camera.Main!.Object.Position - muzzle);
        (gunLightEffect.Position, gunLightEffect.Active) = (muzzle + toEye * GunLightNears + Vector3.UnitY * GunLightRises, true);
        if (gunLamp != null) gunLamp.Intensity = gunLampFull;
    }

    // It goes out within a few frames.
    void GunLightEffect()
    {
        if (smoke != null && smoke.Playing && fTimeElapseLastShot > SmokeSeconds) smoke.Stop();
        if (gunLightEffect == null || !gunLightEffect.Active) return;
        float left = 1 - fTimeElapseLastShot / GunLightSeconds;
        if (gunLamp != null) gunLamp.Intensity = gunLampFull * MathF.Max(0, left);
        gunLightEffect.Active = left > 0;
    }

    void Flash()
    {
        if (simpleCatrigde != null) simpleCatrigde.SetDirection(ownerChar != null && ownerChar.HoldsInLeftHand);
        if (flash != null) flash.Restart();
        if (smoke != null && IsNearCamera) smoke.Play();
    }

    // A gun without a loop is heard shot by shot, which keeps in step at any rate of fire.
    void PlayOwnShot()
    {
        string sound = remainInitFireDelay == fFireInterval && !bPlayedFireSound ? SoundTag.FireStart
            : remainInitFireDelay > ShortestLoopInterval && HasFireLoop ? SoundTag.FireLoop
            : SoundTag.Fire;
        Play2DSoundPitchRandomQZ(sound, false);
        bPlayedFireSound = true;
    }

    bool HasFireLoop => Object.Get<EventSound>() is var sounds && sounds != null && sounds.GetEventCase(SoundTag.FireLoop) != null;

    void EndFireEffects()
    {
        if (bMyWeapon && bPlayedFireSound)
        {
            StopSoundQZ(SoundTag.FireLoop);
            Play2DSoundQZ(SoundTag.FireEnd);
        }
        bPlayedFireSound = false;
        if (flash != null) flash.Clear();
    }
}
