namespace Game;

// Content comes in stages, as the account gets on: each belongs to the steps of the game up to its last one.
public static class ContentStage
{
    const string Key = "ResourceIndex";

    static readonly int[] lastSteps = [5, 10, 15, 21, 27, 32, 37, 42, 45, 49];

    // The highest on this device.
    public static int Installed
    {
        get => Preferences.Get(Key);
        set
        {
            Preferences.Set(Key, value);
            Preferences.Save();
        }
    }

    // A device begins with the stage that its installation has brought.
    public static void Begin(int stage)
    {
        if (!Preferences.Has(Key)) Installed = stage;
    }

    // 0 for a step that is no stage's last.
    public static int Of(int step) => Math.Max(0, Array.IndexOf(lastSteps, step));
    public static int LastStepOf(int stage) => (uint)stage < lastSteps.Length ? lastSteps[stage] : 0;
}
