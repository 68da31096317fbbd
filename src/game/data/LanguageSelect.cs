namespace Game;

// The list of languages on the options screen. The choice holds from the next text on, and for all after a restart.
[Needs(typeof(DropDown))]
public sealed class LanguageSelect : Component
{
    const int RestartText = 10072;

    [Stored] public Label? Typetext;        // names the language that the game speaks

    DropDown popuplist;
    int oriType;                            // what was stored when the list was made

    protected override void Created()
    {
        popuplist = Object.Get<DropDown>()!;
        bool stored = Preferences.Has(LanguageManager.ChoiceKey);
        if (stored) oriType = Preferences.Get(LanguageManager.ChoiceKey);
        string spoken = stored ? ((LanguageManager.LanguageType)oriType).ToString() : Device.Current.Language.ToString();
        foreach (var type in Enum.GetValues<LanguageManager.LanguageType>())
        {
            popuplist.Add(type.ToString());
            if (Typetext != null && type.ToString() == spoken) Typetext!.Text = spoken;
        }
    }

    [Handler]
    public void SelectLanguage()
    {
        if (popuplist.Index < 0 || popuplist.Index == oriType) return;
        Preferences.Set(LanguageManager.ChoiceKey, popuplist.Index);
        Preferences.Save();
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.Popup_Restart(Util.GetStringLanguageTable(RestartText));
    }
}
