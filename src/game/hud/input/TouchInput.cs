using System.Numerics;

namespace Game;

// Follows the fingers that hold no button. The first of them turns the view, by fMouseSpeed degrees for half a screen.
[Order(Order.Input - 1)]
public sealed class TouchInput : Component
{
    [Stored] public float fMouseSpeed = GameInput.UsualSensitivity;
    [Stored] public Curve accelCurve = Curve.Line(0, 1, 1, 1);      // a quick swipe sideways goes further
    [Stored] public float maxAccelAbsoluteValue = 20;               // half screens a second at the curve's end
    public float fMouseAddSpeed;
    public Vector2 vPosition;                                       // this frame's turn
    public Vector2 touchPosition;
    readonly Dictionary<int, Vector2> tableDownPos = [];
    readonly List<Vector2> idPosition = [];

    // A window can change its size, so this is not kept.
    static Vector2 touchZone => new(Screen.Width, Screen.Height);

    protected override void Tick()
    {
        idPosition.Clear();
        foreach (var finger in Input.Touches)
        {
            if (finger.Phase is TouchPhase.Ended or TouchPhase.Cancelled) tableDownPos.Remove(finger.Id);
            if (Steers(finger)) Follow(finger);
        }
        vPosition = idPosition.Count > 0 ? idPosition[0] : default;
    }

    static bool Steers(in Touch finger) =>
        finger.Position == Vector2.Clamp(finger.Position, Vector2.Zero, touchZone)
        && (GameUI.instance == null || !GameUI.instance.CheckID(finger.Id));

    void Follow(in Touch finger)
    {
        touchPosition = finger.Position;
        var way = (finger.Position - tableDownPos.GetValueOrDefault(finger.Id, finger.Position)) / (touchZone / 2);
        if (idPosition.Count == 0 && Clock.Delta > 0)
            way.X *= accelCurve.At(MathF.Min(1, MathF.Abs(way.X) / Clock.Delta / maxAccelAbsoluteValue));
        idPosition.Add(way * fMouseSpeed);
        if (finger.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)) tableDownPos[finger.Id] = finger.Position;
    }
}
