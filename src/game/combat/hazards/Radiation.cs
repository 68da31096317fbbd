/*
 * Aims a beam, moves it and switches its effects. SetBulletInfo starts it and, by type, works out
 * where a sweep begins, its direction and its length. From then on Tick drives the sweeps, while
 * UpdateInfo and UpdagteInfo let a caller re-aim the beam or move its origin. Changes of aim go
 * through Point, which keeps Position, Forward and FireDirection in step. Terminate ends the beam,
 * called from outside or by Tick when a single pass is complete.
 */
using System.Numerics;

namespace Game;

// How a beam moves.
public enum RadiationHitGroupType
{
    OnePoint = 0,
    FollowingTarget = 1,
    SpreadSideLineOnce = 2,         // across the target
    SpreadSideLineRepeat = 3,       // to and fro
    SpreadFrontLine = 4,            // along the ground towards it
}

// What is seen of a beam, and where it points. The skill that fires it does the harm.
public class Radiation : Component
{
    const float SweepEnd = .1f;

    [Stored] public string fireEffectBundleName = "", fireEffectPrefabName = "";
    [Stored] public string sparkEffectBundleName = "", sparkEffectPrefabName = "";
    [Stored] public bool checkCollider;                 // the line ends at the level
    [Stored] public int lineRendererVertexCount = 2;
    public int fireRayMask;

    RadiationHitGroupType _type;
    float _spreadDistance, _spreadSpeed, _startTime;    // of one pass of a sweep
    Vector3 _startSpreadPos, _spreadDir;

    public SceneObject? fireEffectPrefab { get; set; }
    public SceneObject? sparkEffectPrefab { get; set; }
    public bool Active { get; private set; }
    public Vector3 FireDirection { get; private set; }
    public Vector3 FirePosition => Object.Position;

    protected override void Created() => InitialRadiation();

    public virtual void InitialRadiation()
    {
        Active = false;
        fireEffectPrefab = Effects.HiddenOn(Object, fireEffectBundleName, fireEffectPrefabName);
        sparkEffectPrefab = Effects.HiddenOn(Object, sparkEffectBundleName, sparkEffectPrefabName);
    }

    public void SetBulletInfo(Vector3 bulletfrom, Vector3 bulletTo, Vector3 fireDir, float spreadDistance, float speed,
        RadiationHitGroupType type)
    {
        (Active, _type, _spreadSpeed, _startTime) = (true, type, speed, Clock.Now);
        _SwitchEffects(true);
        float distance = Vector3.Distance(bulletfrom, bulletTo);
        switch (type)
        {
            case RadiationHitGroupType.SpreadSideLineOnce or RadiationHitGroupType.SpreadSideLineRepeat:
                // The sweep is level, at right angles to the fire direction and centred on the
                // target: a spreadDistance of 3 starts 3 to one side and runs 6, to end 3 beyond
                // it.
                _spreadDir = Vectors.Normalise(Vector3.Cross(fireDir, Vector3.UnitY));
                (_startSpreadPos, _spreadDistance) = (bulletTo - _spreadDir * spreadDistance, 2 * spreadDistance);
                fireDir = _startSpreadPos - bulletfrom;
                break;
            case RadiationHitGroupType.SpreadFrontLine:
                // Starts straight above or below the muzzle at the target's height. The run is as
                // long as the shot, so the spreadDistance argument goes unused here.
                _spreadDir = Vectors.Normalise(fireDir with { Y = 0 });
                (_startSpreadPos, _spreadDistance) = (bulletfrom with { Y = bulletTo.Y }, distance);
                fireDir = -Vector3.UnitY;
                break;
            case RadiationHitGroupType.FollowingTarget: _spreadDistance = spreadDistance; break;
        }
        Point(bulletfrom, fireDir);
        if (checkCollider) SetRadiationLength(bulletfrom, FireDirection, distance);
    }

    void Point(Vector3 from, Vector3 direction)
    {
        Object.Position = from;
        Object.Forward = direction;
        // Read back from the object, as callers may pass plain differences of positions, whose
        // length varies.
        FireDirection = Object.Forward;
    }

    // Follows a target at that position.
    public void UpdateInfo(Vector3 position, Vector3 fireFrom, float speadSpeed)
    {
        Point(fireFrom, position - fireFrom);
        _spreadSpeed = speadSpeed;
    }

    // Follows the weapon at that position.
    public virtual void UpdagteInfo(Vector3 position, Vector3 fireDir) => Point(position, fireDir);

    public void Terminate()
    {
        Active = false;
        _SwitchEffects(false);
    }

    protected override void Tick()
    {
        if (!Active || _type == RadiationHitGroupType.OnePoint) return;
        // A following beam runs until Terminate is called, unless it was given a spreadDistance
        // under SweepEnd, which ends it at the next Tick.
        if (_type != RadiationHitGroupType.FollowingTarget) Sweep();
        else if (_spreadDistance < SweepEnd) Terminate();
    }

    void Sweep()
    {
        // Capped at the length of the pass: at speed 20 over 6, .1 s gives 2 and .5 s gives 6. A
        // speed of zero or less counts as already at the end.
        float moved = _spreadSpeed > 0 ? MathF.Min((Clock.Now - _startTime) * _spreadSpeed, _spreadDistance) : _spreadDistance;
        var movePosition = _startSpreadPos + _spreadDir * moved;
        Point(FirePosition, movePosition - FirePosition);
        if (_spreadDistance - moved >= SweepEnd) return;
        // The return pass starts where this one stopped and keeps its length.
        if (_type == RadiationHitGroupType.SpreadSideLineRepeat)
            (_startTime, _startSpreadPos, _spreadDir) = (Clock.Now, movePosition, -_spreadDir);
        else Terminate();
    }

    public virtual void SetRadiationLength(Vector3 bulletfrom, Vector3 fireDir, float dist)
    {
        var line = fireEffectPrefab != null ? fireEffectPrefab.Get<Ribbon>() : null;
        if (line == null) return;
        // The first thing the ray meets decides: if it is not on the level-object layer, the line
        // keeps its full length.
        bool stopped = Physics.Ray(bulletfrom, fireDir, out var hit, dist, fireRayMask) && hit.Layer == GameRayCheckLayer.LevelObjectLayer;
        SetPositionLineRenderer(line, stopped ? hit.Distance : dist);
    }

    protected void SetPositionLineRenderer(Ribbon line, float dist)
    {
        line.PointCount = lineRendererVertexCount;
        // Point 0 is left alone and the rest are spaced evenly along local Z: 5 points over 20 put
        // them at 5, 10, 15 and 20.
        for (int i = 1; i < lineRendererVertexCount; i++) line.SetPoint(i, new(0, 0, dist / (lineRendererVertexCount - 1) * i));
    }

    protected virtual void _SwitchEffects(bool onActive)
    {
        Effects.Show(fireEffectPrefab, onActive);
        Effects.Show(sparkEffectPrefab, onActive);
    }
}
