namespace Game;

// A button that can be held down: after a while it calls its action again and again.
public sealed class BtnPressState : Component, IPressed
{
    const float Pace = .1f;

    public delegate void ProcessAction(int slot);

    [Stored] public float fCheckTime = 2;       // seconds until the first call
    [Stored] public int slotindex;
    public float fPressTime, fSpeed = Pace;
    public bool bPress;

    public event ProcessAction? ActionFunc;

    public void SetProcessing(ProcessAction func, int slot) => (ActionFunc, slotindex) = (func, slot);

    public void OnPress(bool pressed) => bPress = pressed;

    protected override void Deactivated() => bPress = false;

    protected override void Tick()
    {
        if (!bPress)
        {
            (fPressTime, fSpeed) = (0, Pace);
            return;
        }
        fPressTime += Clock.Delta;
        if (fPressTime < fCheckTime || ActionFunc == null) return;
        fPressTime -= fSpeed;
        ActionFunc(slotindex);
    }
}
