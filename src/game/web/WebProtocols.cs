namespace Game;

// The calls that the web service understands.
public sealed partial class WebProtocols : Presenter, IInitializer
{
    public void Initialize() { }
}
