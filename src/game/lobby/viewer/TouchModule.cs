using System.Numerics;

namespace Game;

// Follows one finger in the lower left quarter of the screen, for the viewer.
public sealed class TouchModule : Component
{
    const int NoFinger = -1;

    [Stored] public float moveSensitivity = 10;
    public Vector2 position;        // this frame's drag, in degrees
    int lastFingerId = NoFinger;
    Vector2 fingerDownPos;

    public static TouchModule Instance => Only<TouchModule>.Live is TouchModule known ? known
        : new SceneObject("TouchModuleContainer").Add<TouchModule>();

    static Vector2 touchZone => new Vector2(Screen.Width, Screen.Height) / 2;
    float mouseSpeed => moveSensitivity * 10;

    protected override void Created() => Only<TouchModule>.Offer(this);

    public bool IsFingerDown() => lastFingerId != NoFinger;

    public void ResetTouch() => (lastFingerId, position, fingerDownPos) = (NoFinger, default, default);

    public void LatchedFinger(int fingerId)
    {
        if (fingerId == lastFingerId) ResetTouch();
    }

    protected override void Tick()
    {
        if (Input.Touches.Length == 0) ResetTouch();
        position = default;     // a finger that has left the zone turns nothing any more
        foreach (var touch in Input.Touches)
        {
            if (touch.Position.X >= touchZone.X || touch.Position.Y >= touchZone.Y) continue;
            if (touch.Id != lastFingerId) (lastFingerId, fingerDownPos) = (touch.Id, touch.Position);
            position = mouseSpeed * (touch.Position - fingerDownPos) / (touchZone / 2);
            fingerDownPos = touch.Position;
        }
    }
}
