/*
 * EnterPopUp records itself on the web view stack, stores the three addresses for the buttons and
 * shows the window at once, while the picture follows when its download ends. Cancelling closes
 * the stack's popup and hides the window; leaving hides it and quits.
 */
namespace Game;

// Asks whether the player wants to leave the game, with a picture of what is going on in it.
public sealed class Pop_Exit : Component
{
    [Stored] public SceneObject activeobj;
    [Stored] public Picture targettexture;
    [Stored] public bool pixelPerfect = true;

    public string imageurl = Placeholder, pageurl = Placeholder, linkurl = Placeholder;
    public Texture? mTex;

    static string Placeholder => Settings.Get("PlaceholderPicture");

    public void EnterPopUp(string imageurl, string pageurl, string linkurl)
    {
        GlobalUI.uiwebview?.PushStack(EPopWebView.Exit);
        (this.imageurl, this.pageurl, this.linkurl) = (imageurl, pageurl, linkurl);
        Show(true);
        if (mTex == null && imageurl != "") Run(LoadPicture(imageurl));
    }

    // It stays for all later openings.
    Steps LoadPicture(string address)
    {
        var call = HttpCall.Get(address);
        yield return Wait.For(call);
        // Two openings before the first answer start two downloads. The later one stops here, so
        // the texture already shown is not replaced.
        if (call.Error != null || mTex != null) yield break;
        mTex = Texture.Load(call.Bytes);
        // After a failed call or unreadable bytes mTex stays null, which lets the next opening try
        // again.
        if (mTex == null) yield break;
        targettexture.Texture = mTex;
        if (pixelPerfect) targettexture.FitSize();
    }

    [Handler]
    public void Click_Exit()
    {
        Show(false);
        App.Quit();
    }

    [Handler]
    public void Bt_Cancle()
    {
        GlobalUI.uiwebview?.ClosePopup();
        Show(false);
    }

    [Handler] public void Bt_OtherGame() => App.OpenPage(pageurl);
    [Handler] public void Bt_EventTexture() => App.OpenPage(linkurl);

    void Show(bool on)
    {
        Object.Active = on;
        activeobj.Active = on;
    }

    protected override void Destroyed() => mTex.Destroy();
}
