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

    // The download screen is needed again after the log-in.
    public void OnClick_Agree_Terms_Button()
    {
        Platform.CompleteCheckTerms();
        if (download_ui != null) download_ui!.Active = false;
        ShowWait();
        Start_LoginUI();
    }
}
