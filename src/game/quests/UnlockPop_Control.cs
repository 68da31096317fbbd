namespace Game;

// What opens to the player as he gets on, and the notices of it.
public sealed partial class UnlockPop_Control
{
    static UnlockPop_Control? live;
    static readonly bool reset = Statics.OnReset(() => live = null);

    public static UnlockPop_Control Instance => live ??= new();

    // The next notice; the lobby goes on after the last one.
    public void UnLockPopUp() { }
}
