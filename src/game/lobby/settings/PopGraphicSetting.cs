namespace Game;

// Asks a new player whether he wants the picture's effects.
public sealed class PopGraphicSetting : PopUpPage
{
    public static PopGraphicSetting? instance => Only<PopGraphicSetting>.Live;

    public bool bUserInputted { get; private set; }      // the player has answered, or does not want to

    protected override void Created() => Only<PopGraphicSetting>.Live = this;

    public override void EnterPopUp()
    {
        base.EnterPopUp();
        bUserInputted = false;
    }

    [Handler] public void OnClick_OK() => Answer(true);
    [Handler] public void OnClick_Cancel() => Answer(false);

    void Answer(bool effects)
    {
        if (Core.ScenePresenter is BeginScene start) start.UISound.Play(Cue.Click, UISound.Trigger.Custom);
        Options.SavePostEffect(effects);
        ClosePopUp();
    }

    // Who leaves without an answer keeps what his device can bear.
    public override void ClosePopUp()
    {
        bUserInputted = true;
        base.ClosePopUp();
    }
}
