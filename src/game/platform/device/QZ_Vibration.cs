namespace Game;

// Shakes the device in a match, when the player's own weapon fires. None outside a match.
public sealed class QZ_Vibration : Component
{
    [Stored]
    public struct s_VibrationList
    {
        public VibrationType vibrationType;
        public float duration;                      // seconds
        [RunTime] public int _duration;             // milliseconds
    }

    // None on a desktop computer.
    public static IVibrator? Vibrator;

    static QZ_Vibration? first;
    static readonly bool reset = Statics.OnReset(() => (Vibrator, first) = (null, null));
    public static QZ_Vibration? instance => first == null ? null : first;

    [Stored] public s_VibrationList[] vibrationList = new s_VibrationList[(int)VibrationType.End];      // by kind

    public bool bOn;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    // The options may have changed.
    public static void Renew()
    {
        if (first != null) first.InitialVibration();
    }

    public void InitialVibration()
    {
        bOn = Options.Vibration && Vibrator is { HasVibrator: true };
        if (!bOn) return;
        for (int i = 0; i < vibrationList.Length; i++) vibrationList[i]._duration = (int)(vibrationList[i].duration * 1000);
    }

    public void DisableVibration() => bOn = false;

    public void VibPlay(VibrationType type)
    {
        if (bOn) Vibrator!.Vibrate(vibrationList[(int)type]._duration);
    }

    public void VibPatternPlay(long[] pattern, int repeat, int loop)
    {
        if (bOn) Vibrator!.Vibrate(pattern, repeat, loop);
    }

    public new void StopAll()
    {
        if (bOn) Vibrator!.Cancel();
    }
}

// What makes the device shake. Times are in milliseconds.
public interface IVibrator
{
    bool HasVibrator { get; }
    void Vibrate(int duration);
    void Vibrate(long[] pattern, int repeat, int loop);
    void Cancel();
}

public enum VibrationType
{
    AssultGun = 0,
    HeavyGun = 1,
    SnipeGun = 2,
    Rocket = 3,
    Explosion = 4,
    WalkShake = 5,
    End = 6,
}
