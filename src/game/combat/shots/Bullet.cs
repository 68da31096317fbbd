using System.Numerics;

namespace Game;

// The streak of a shot, which has hit already. It flies to that place and goes back to its pool.
public sealed class Bullet : Component
{
    [Stored] Ribbon? tail;
    [Stored] float tailLength = 4;      // it never reaches back behind the muzzle

    string? _contentsname;
    bool _bActive;
    float _speed, _distance, flown;
    Vector3 _direction;
    Particles[] _particles = [];

    protected override void Created() => _particles = [.. Object.GetAll<Particles>()];

    public void Initialize(string contentsname) => _contentsname = contentsname;

    public void SetBulletInfo(Vector3 position, Vector3 dest, Quaternion rot, float speed)
    {
        (_bActive, _speed, flown) = (true, speed, 0);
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
            End();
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
    }

    void End()
    {
        _bActive = false;
        foreach (var particles in _particles) particles.Clear();
        Resources.Despawn(_contentsname, Object);
    }
}
