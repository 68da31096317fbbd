namespace Game;

// Where the game's own web pages lie: where the settings say, else with the servers.
// Known are TermsPage, PrivacyPage, NewsPage, HelpPage and CommunityPage.
public static class WebPages
{
    public static string Of(string name) =>
        Settings.Get(name) is { Length: > 0 } address
            ? address : $"{Resources.GetVersionServerURL()}pages/{name}?language={LanguageManager.Spoken}";
}
