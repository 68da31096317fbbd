namespace Game;

public abstract class BaseScene : ScenePresenter
{
    public GameRegistry Registry => Shared.Registry;
    public GameNet Net { get; private set; }
    public UISound UISound { get; protected set; }

    public virtual bool IsLobby => false;
    public virtual bool IsMatch => false;

    protected override void Created() => Element = new();

    public override void Release() { }

    // The player has closed the news or the notice board, or agreed to the terms: the title goes on.
    public virtual void NoticeClosed() { }
    public virtual void TermsAgreed() { }

    public override void Initialize()
    {
        Chance.Game.Seed((uint)Clock.Local.Ticks);
        Net = Core.Singleton.Get<GameNet>()!;
        Core.Process.Reset();
    }

    // The scene is there: from now on its cameras fill what the options allow.
    public virtual void LoadComplete()
    {
        var option = Options;
        foreach (var camera in Scene.All<Camera>()) camera.Viewport = option.GetCameraRect(camera.Viewport);
    }

    // Until its still part stands, nobody sees a level that has a curtain: else what moves would stand alone in the haze.
    protected static Steps RaiseCurtain()
    {
        foreach (var place in Scene.All<Scenery>())
            while (place != null && !place.Done && !place.Shows) yield return Wait.Frame;
        if (Scene.Find("Curtain") is var curtain && curtain != null) curtain.Destroy();
    }
}
