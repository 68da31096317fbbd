using System.Numerics;

namespace Game;

// What is seen of it. Each effect is made once, from the bundle and template that are named here.
public partial class Projectile
{
    const float MarkSearchHeight = 5;

    [Stored] public SceneObject? trTrailPoint;
    [Stored] float blastLift;       // the explosion is shown so far off what was struck, which would cut it in half
    [Stored] public string explosionEffectBundleName = "", explosionEffectPrefabName = "";
    [Stored] public string trailEffectBundleName = "", trailEffectPrefabName = "";          // shown only while it flies
    [Stored] public string destroyEffectBundleName = "", destroyEffectPrefabName = "";      // the ground that a flame bullet sets on fire
    [Stored] public string warningEffectBundleName = "", warningEffectPrefabName = "";      // where it will come down
    [Stored] public string areaEffectBundleName = "", areaEffectPrefabName = "";            // how far it reaches
    [Stored] public string gasEffectBundleName = "", gasEffectPrefabName = "";              // on whoever is gassed, or on a machine that a pulse strikes

    public SceneObject? ExplosionEffect { get; set; }
    public SceneObject? TrailEffect { get; set; }
    public SceneObject? ObjDestroyEffect { get; set; }
    public SceneObject? WarningEffect { get; set; }
    public SceneObject? AreaEffect { get; set; }
    public SceneObject? GasEffect { get; set; }         // the template, whose name is that of its pool

    Vector3 blastNormal = Vector3.UnitY;

    void _LoadEffects()
    {
        ExplosionEffect = Effects.HiddenOn(Object, explosionEffectBundleName, explosionEffectPrefabName);
        TrailEffect = Effects.HiddenOn(Object, trailEffectBundleName, trailEffectPrefabName);
        ObjDestroyEffect = Effects.HiddenOn(Object, destroyEffectBundleName, destroyEffectPrefabName);
        WarningEffect = Effects.HiddenOn(Object, warningEffectBundleName, warningEffectPrefabName);
        AreaEffect = Effects.HiddenOn(Object, areaEffectBundleName, areaEffectPrefabName);
        if (AreaEffect != null) AreaEffect.LocalScale = new(dotDamageInfo.bDotDamage ? dotDamageInfo.dotDamageRange : 1);
        GasEffect = Effects.Template(gasEffectBundleName, gasEffectPrefabName);
        if (GasEffect != null) Resources.RegistGameObjectPool(GasEffect.Name, GasEffect, null, 8, 1);
    }

    // Its marks, in the world and on its victims, would stay.
    public override void OnActorDestroy()
    {
        ReleaseVictims();
        WarningEffect.Destroy();
        AreaEffect.Destroy();
        base.OnActorDestroy();
    }

    protected void AttachTracer() => Effects.ShowOn(TrailEffect, trTrailPoint != null ? trTrailPoint : Object);
    void _DetachTracer() => Effects.Show(TrailEffect, false);

    public override void DestroyEffect()
    {
        if (ObjDestroyEffect != null) (ObjDestroyEffect.Rotation, ObjDestroyEffect.Active) = (Quaternion.Identity, true);
    }

    // An area that goes on hurting is shown only from the blast on.
    public virtual void SpawnWarningMark(Vector3 warnPosition)
    {
        if (WarningEffect == null && AreaEffect == null) return;
        var mark = _GetWarningEffectPosition(warnPosition);
        Effects.ShowAt(WarningEffect, mark, Quaternion.Identity);
        if (GameUI.instance is var hud && hud != null) hud.NoteMark(mark, fRange);
        if (!dotDamageInfo.bDotDamage) Effects.ShowAt(AreaEffect, mark, Quaternion.Identity);
    }

    // What comes from above marks the floor.
    Vector3 _GetWarningEffectPosition(Vector3 point) =>
        eProjectileType is EProjectileType.Bot_Missile or EProjectileType.Canon
            ? OnFloor(point + Vector3.UnitY * MarkSearchHeight, 2 * MarkSearchHeight) ?? point
            : point;

    protected static Vector3? OnFloor(Vector3 above, float depth) =>
        Physics.Ray(above, -Vector3.UnitY, out var hit, depth, 1 << GameRayCheckLayer.GroundLayer) ? hit.Point : null;

    void _DetachWarningEffect()
    {
        Effects.Show(WarningEffect, false);
        if (!dotDamageInfo.bDotDamage) Effects.Show(AreaEffect, false);
    }

    void ShowExplosion()
    {
        _DetachTracer();
        _DetachWarningEffect();
        if (ExplosionEffect == null) return;
        if (eProjectileType == EProjectileType.Grenade) Object.LocalRotation = Quaternion.Identity;
        ExplosionEffect.Position = position + blastNormal * blastLift;
        ExplosionEffect.Active = true;
        var sound = ExplosionEffect.Get<ObjectSound>();
        if (sound != null) sound._Play();
    }

    void HideEffects()
    {
        foreach (var effect in (ReadOnlySpan<SceneObject?>)[ExplosionEffect, TrailEffect, ObjDestroyEffect, WarningEffect, AreaEffect])
            Effects.Show(effect, false);
    }
}
