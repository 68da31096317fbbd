namespace Game;

// The camera of a match. Its effects are not there yet.
public partial class GameCamera : Component
{
    // The view of the dead.
    public void SetOnGrayScale(bool bOn) { }

    // Muffles what is heard for so many seconds.
    public void SetLowPassFilter(float time) { }
}
