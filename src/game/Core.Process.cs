namespace Game;

public sealed partial class Core
{
    // The gate: while it is locked, no service is updated and the game's time stands still.
    public static class Process
    {
        const string Gate = "gate";

        static bool _enable = true, _running = true;
        static float _deltaTime;   // smoothed
        static readonly bool reset = Statics.OnReset(() =>
        {
            _enable = _running = true;
            _deltaTime = FPS = 0;
        });

        public static bool Enable => _enable;
        public static bool PlayRunning => _running;   // false while a match is paused: the player's input rests
        public static float FPS { get; private set; }

        public static bool Run()
        {
            _deltaTime += (Clock.Delta - _deltaTime) * 0.1f;
            FPS = _deltaTime > 0 ? 1 / _deltaTime : 0;
            return _enable;
        }

        public static void Lock()
        {
            _enable = false;
            Clock.SetScale(Gate, 0);
        }

        public static void Unlock()
        {
            _enable = true;
            Clock.SetScale(Gate, null);
        }

        public static void Pause() => _running = false;
        public static void Resume() => _running = true;

        // A new scene begins at full speed, whatever the last one had asked for.
        public static void Reset()
        {
            _enable = _running = true;
            Clock.ResetScale();
        }
    }
}
