namespace Game;

// What makes the device shake. Times are in milliseconds.
public interface IVibrator
{
    bool HasVibrator { get; }
    void Vibrate(int duration);
    void Vibrate(long[] pattern, int repeat, int loop);
    void Cancel();
}
