using System.Numerics;

namespace Game;

// On a beam that points along z: shows where it strikes the level, and burns its way into the floor. Both stay for a while after it.
// It burns through cover and hurts who is behind that, but goes on there as a thread: all of it would lie across the player's picture.
public sealed class BeamStrike : Component
{
    const float Reach = 40, Level = .7f, GlowOff = .4f, BurnsApart = .2f;        // metres, but for the second

    [Stored] public Particles sparks, burn;
    [Stored] public Ribbon beam, thread;
    [Stored] public SceneObject glow;      // its light on what it strikes
    float widthAtReach;
    Vector3 burnt;

    protected override void Created()
    {
        widthAtReach = beam.EndWidth;
        foreach (var mark in new[] { sparks, burn }) Effects.ShowAt(mark.Object, Object.Position, Quaternion.Identity);
    }

    protected override void Tick()
    {
        bool strikes = Physics.Ray(Object.Position, Object.Forward, out var hit, Reach, GameRayCheckLayer.GroundLayerMask);
        float length = strikes ? hit.Distance : Reach;
        beam.SetPoint(1, Vector3.UnitZ * length);
        beam.EndWidth = float.Lerp(beam.StartWidth, widthAtReach, length / Reach);
        thread.SetPoint(0, Vector3.UnitZ * length);
        Go(sparks, strikes, hit.Point);
        glow.Active = strikes;
        if (strikes) glow.Position = hit.Point + hit.Normal * GlowOff;
        // On a crate that line would hang over the edges.
        bool isFloor = strikes && hit.Normal.Y > Level && hit.Layer != GameRayCheckLayer.LevelObjectLayer;
        Go(burn, isFloor, hit.Point);
        if (strikes && !isFloor) Singe(hit);
    }

    // Crates and walls are black where it has struck them.
    void Singe(in RayHit hit)
    {
        var (scene, struck) = (InGameScene.Current, hit.Object.InParents<Model>());
        if (scene == null || struck == null || Vector3.Distance(hit.Point, burnt) < BurnsApart) return;
        burnt = hit.Point;
        scene.IngameEffect.Singe(struck, hit.Point, hit.Normal);
    }

    static void Go(Particles mark, bool on, Vector3 point)
    {
        if (mark == null) return;
        if (on) mark.Object.Position = point;
        if (on) mark.Play();
        else mark.Stop();
    }

    protected override void Deactivated()
    {
        Go(sparks, false, default);
        Go(burn, false, default);
    }

    protected override void Destroyed()
    {
        foreach (var mark in new[] { sparks, burn })
            if (mark != null) mark.Object.Destroy();
    }
}
