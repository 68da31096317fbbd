namespace Game;

// What every class of the client reaches for. The services live as long as the program; code that also runs before or after them asks Core.
static class Shared
{
    public static GameRegistry Registry => GameRegistry.Current!;
    public static User Me => Registry.User;
    public static Option Options => Core.Singleton.Get<Option>()!;
    public static QZManager Data => Core.Presenter.Get<QZManager>()!;
    public static WebProtocols Protocols => Core.Presenter.Get<WebProtocols>()!;
    public static WebProcessor WebLine => Core.Presenter.Get<WebProcessor>()!;
    public static PromotionData Promotions => Core.Singleton.Get<PromotionData>()!;
    public static GameFactory Tables => Core.Presenter.Get<GameFactory>()!;
    public static ResourceManager Resources => Core.Presenter.Get<ResourceManager>()!;
    public static PluginManager Platform => Core.Presenter.Get<PluginManager>()!;
    public static UI_BeforeLoadBundle Boxes => Core.Presenter.Get<UI_BeforeLoadBundle>()!;
    public static GlobalUI PopUps => GlobalUI.instance!;
    public static LobbyUI Lobby => LobbyUI.instance!;       // in the lobby only

    public static string Text(int id) => Util.GetStringLanguageTable(id);
    public static string Text(int id, params object[] args) => Util.GetIntLanguageTable(id, args);
    public static string Text(string? reference) => Util.GetStringLanguageTable(reference);

    // Tells what has been done, in passing.
    public static void Say(int id) => Say(Text(id));
    public static void Say(string message)
    {
        PopUps.PopUpClick(EPopUpMenu.POP_Message, message);
        if (PopUps.FindPopup(EPopUpMenu.POP_Message) is PopMessage line) line.LetPass();
    }

    // The same for what cannot be done; it sounds so, too.
    public static void Refuse(int id) => Refuse(Text(id));
    public static void Refuse(string message, PopUpPage.ProcessAction? read = null)
    {
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        PopUps.PopUpClick(EPopUpMenu.POP_Message, read, message);
    }

    // What came of a request.
    public static void Say(bool success, int done, int refused) => Say(success, Text(done), refused);
    public static void Say(bool success, string done, int refused)
    {
        if (success) Say(done);
        else Refuse(refused);
    }
}
