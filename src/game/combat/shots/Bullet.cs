using System.Numerics;

namespace Game;

// The streak of a shot, which has hit already. It flies to that place, runs into it and goes back to its pool. The glow round it is longer, and tells who
// fires at whom; neither ever spans the picture.
public sealed class Bullet : Component
{
    const float AtLens = 4;             // metres: a head that is nearer would blind the player
    [Stored] Ribbon? tail, trail;
    [Stored] float tailLength = 4;      // it never reaches back behind the muzzle
    [Stored] float trailLength = 12;
    const float EndSeconds = .07f;      // in which the glow follows it into what it has hit

    string? _contentsname;
    bool _bActive;
    float _speed, _distance, flown, landed;
    Vector3 _direction;
    Particles[] _particles = [];

    protected override void Created() => _particles = [.. Object.GetAll<Particles>()];

    public void Initialize(string contentsname) => _contentsname = contentsname;

    public void SetBulletInfo(Vector3 position, Vector3 dest, Quaternion rot, float speed)
    {
        (_bActive, _speed, flown, landed) = (true, speed, 0, 0);
        _direction = Vectors.Normalise(dest - position);
        _distance = speed > 0 ? Vector3.Distance(position, dest) : 0;
        Object.Place(position, rot);
        Object.LookAt(dest);
        foreach (var particles in _particles) particles.Play();
        DrawTail();
    }

    // It is seen for a frame at its end, or a shot from close by would not be seen at all.
    protected override void Tick()
    {
        if (!_bActive) return;
        if (_distance <= 0)
        {
            landed += Clock.Delta;
            if (trail == null || landed >= EndSeconds) End();
            else RunIn(1 - landed / EndSeconds);
            return;
        }
        float step = MathF.Min(_speed * Clock.Delta, _distance);
        Object.Position += _direction * step;
        _distance -= step;
        flown += step;
        DrawTail();
    }

    void DrawTail()
    {
        if (tail != null) tail.SetPoint(0, new(0, 0, -MathF.Min(flown, tailLength)));
        if (trail != null) trail.SetPoint(0, new(0, 0, -MathF.Min(flown, trailLength)));
        bool isClear = Camera.Main is not Camera eye || Vector3.Distance(eye.Object.Position, Object.Position) > AtLens;
        foreach (var particles in _particles) particles.Visible = isClear;
    }

    void RunIn(float left)
    {
        if (tail != null) tail.SetPoint(0, new(0, 0, -MathF.Min(flown, tailLength) * left * left));
        trail!.SetPoint(0, new(0, 0, -MathF.Min(flown, trailLength) * left));
        foreach (var particles in _particles) particles.Clear();
    }

    void End()
    {
        _bActive = false;
        foreach (var particles in _particles) particles.Clear();
        Resources.Despawn(_contentsname, Object);
    }
}
