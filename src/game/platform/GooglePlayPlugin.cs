namespace Game;

public sealed partial class GooglePlayPlugin : Presenter, IInitializer
{
    public void Initialize() { }
}
