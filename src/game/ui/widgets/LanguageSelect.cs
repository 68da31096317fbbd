namespace Game;

// The list of languages on the options screen. The choice holds from the next text on, and for all after a restart.
[Needs(typeof(DropDown))]
public sealed class LanguageSelect : Component
{
    const int RestartText = 10072;

    [Stored] public Label Typetext;         // names the language that the game speaks

    DropDown popuplist;
    int oriType;                            // what the game spoke when the list was made

    protected override void Created()
    {
        popuplist = Object.Get<DropDown>()!;
        var spoken = LanguageManager.Spoken switch
        {
            DeviceLanguage.Korean => LanguageManager.LanguageType.Korean,
            DeviceLanguage.Spanish => LanguageManager.LanguageType.Spanish,
            DeviceLanguage.Portuguese => LanguageManager.LanguageType.Portugal_BR,
            DeviceLanguage.Russian => LanguageManager.LanguageType.Russian,
            _ => LanguageManager.LanguageType.English,
        };
        oriType = (int)spoken;
        foreach (var type in Enum.GetValues<LanguageManager.LanguageType>()) popuplist.Add(OwnName(type));
        Typetext.Text = OwnName(spoken);
    }

    // Whoever looks for his language may not read the present one.
    static string OwnName(LanguageManager.LanguageType language) => language switch
    {
        LanguageManager.LanguageType.Korean => "한국어",
        LanguageManager.LanguageType.Spanish => "Español",
        LanguageManager.LanguageType.Portugal_BR => "Português",
        LanguageManager.LanguageType.Russian => "Русский",
        _ => "English",
    };

    [Handler]
    public void SelectLanguage()
    {
        if (popuplist.Index < 0 || popuplist.Index == oriType) return;
        Preferences.Set(LanguageManager.ChoiceKey, popuplist.Index);
        Preferences.Save();
        Boxes.Popup_Restart(Text(RestartText));
    }
}
