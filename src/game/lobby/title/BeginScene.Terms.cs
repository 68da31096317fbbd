namespace Game;

// The terms of service. No step of the start asks for them yet.
public sealed partial class BeginScene
{
    public void Start_Terms_UI() => OnPopupTermUI();

    public void OnPopupTermUI()
    {
        termsObj = Make("WebView", "Pop_Terms");
        termsObj.Get<Pop_Terms>()!.EnterPopUp();
    }

    public void OnClick_Agree_Terms_Button()
    {
        Platform.CompleteCheckTerms();
        ShowWait();
        Start_LoginUI();
    }
}
