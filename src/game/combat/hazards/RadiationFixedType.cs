/*
 * Shows the beam with effect objects set on the component, and adds one at the point of impact.
 * Its _SwitchEffects replaces the base version, so SetBulletInfo and Terminate in Radiation switch
 * these objects and not the spawned prefabs. InitialRadiation lets the base set up first, then
 * turns them off.
 */
using System.Numerics;

namespace Game;

// A beam whose effects are parts of its own template, with one that stays where it strikes the ground.
public sealed class RadiationFixedType : Radiation
{
    const float HitEffectReach = 50;

    [Stored] public SceneObject? fireEffectFixed, sparkEffectFixed, hitEffectFixed;
    [Stored] public bool enableHitEffect;
    bool bOn;
    Vector3 lastHitPoint;

    public override void InitialRadiation()
    {
        base.InitialRadiation();
        _SwitchEffects(false);
    }

    public override void SetRadiationLength(Vector3 bulletfrom, Vector3 fireDir, float dist)
    {
        var lineRendererComp = fireEffectFixed != null ? fireEffectFixed.Get<Ribbon>() : null;
        if (lineRendererComp == null) return;
        bool stopped = Physics.Ray(bulletfrom, fireDir, out var hit, dist, GameRayCheckLayer.GroundLayerMask);
        SetPositionLineRenderer(lineRendererComp, stopped ? hit.Distance : dist);
    }

    public override void UpdagteInfo(Vector3 position, Vector3 fireDir)
    {
        base.UpdagteInfo(position, fireDir);
        if (!enableHitEffect || !bOn || hitEffectFixed == null) return;
        if (Physics.Ray(position, fireDir, out var hit, HitEffectReach, GameRayCheckLayer.GroundLayerMask))
            (hitEffectFixed.Active, lastHitPoint) = (true, hit.Point);
        // A missed ray leaves the last point in place, and setting it on each call keeps the
        // effect there while the beam moves.
        if (lastHitPoint != default) hitEffectFixed.Position = lastHitPoint;
    }

    protected override void _SwitchEffects(bool onActive)
    {
        // Just hidden here: showing it waits until UpdagteInfo finds ground.
        if (!onActive) Effects.Show(hitEffectFixed, false);
        Object.Active = true;
        Effects.Show(fireEffectFixed, onActive);
        Effects.Show(sparkEffectFixed, onActive);
        bOn = onActive;
    }
}
