namespace Game;

public sealed partial class FacebookPlugin : Presenter, IInitializer
{
    public void Initialize() { }
}
