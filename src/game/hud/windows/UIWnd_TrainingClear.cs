namespace Game;

// The banner of a training that is done.
public sealed class UIWnd_TrainingClear : UIWndBase
{
    const float ShowTime = 10;

    public void ShowClear()
    {
        SetVisible(true);
        if (Object.ActiveInTree) After(ShowTime, () => SetVisible(false));
    }
}
