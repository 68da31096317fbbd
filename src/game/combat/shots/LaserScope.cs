/*
 * Each tick casts a ray from gunPoint towards targetPos, draws the ribbon to whatever it meets and
 * puts the pointer there. If pulseEffect is set, the ribbon's width swings as well.
 */
using System.Numerics;

namespace Game;

// A laser from a gun towards a point, with a dot where it strikes.
[Stored, Needs(typeof(Ribbon))]
public sealed class LaserScope : Component
{
    const float Reach = 200;
    static readonly int layermask = Layers.Mask("CharacterHitBox", "LevelObject");

    public SceneObject gunPoint;
    public SceneObject? pointer;
    public Vector3 targetPos;
    public bool pulseEffect;
    public float pulseSpeed = 1.5f, maxWidth = .5f, minWidth = .2f;

    Ribbon lRenderer;

    protected override void Created() => lRenderer = Object.Get<Ribbon>()!;

    protected override void Tick()
    {
        LaserSet();
        if (!pulseEffect) return;
        // Rises from 0 to 1 and falls back; at a speed of 1.5 one round takes 1.33 seconds.
        // minWidth is a share of maxWidth, so .2 and .5 give widths from .1 to .5.
        float pulse = 1 - MathF.Abs(Clock.Now * pulseSpeed % 2 - 1);
        lRenderer.StartWidth = lRenderer.EndWidth = MathF.Max(minWidth, pulse) * maxWidth;
    }

    public void LaserSet()
    {
        Vector3 from = gunPoint.Position, direction = Vectors.Normalise(targetPos - from);
        bool strikes = Physics.Ray(from, direction, out var hitInfo, Reach, layermask);
        var endPoint = from + direction * (strikes ? hitInfo.Distance : Reach);
        lRenderer.SetPoints([from, endPoint]);
        if (pointer == null) return;
        pointer.Active = strikes;
        // Drawn back by a hundredth of the way to this object, so that the dot does not sink into
        // the surface.
        if (strikes) pointer.Place(Vector3.Lerp(hitInfo.Point, Object.Position, .01f), Rotations.Look(hitInfo.Normal, Object.Up));
    }
}
