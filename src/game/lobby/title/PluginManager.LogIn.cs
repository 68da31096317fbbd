namespace Game;

public sealed partial class PluginManager
{
    // No platform needs to know the log-in's steps.
    public void SetLoginProc(WebProc_Login proc) { }
}
