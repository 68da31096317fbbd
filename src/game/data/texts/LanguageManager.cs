namespace Game;

// All texts of the game in the player's language, by their ids.
public sealed class LanguageManager : Component
{
    // Also the places in the list on the options screen, and what is stored of the choice.
    public enum LanguageType
    {
        Korean = 0,
        English = 1,
        Spanish = 2,
        Portugal_BR = 3,
        Russian = 4,
    }

    public const string ChoiceKey = "LanguageType";
    public const string TablePath = "ETC/LanguageTableENG";
    const string ObjectPath = "GameCore/LanguageManager";

    static LanguageManager? s_instance;
    static OV_XmlManager? xmlmgr;           // the whole table, read once
    static readonly bool reset = Statics.OnReset(() => (s_instance, xmlmgr) = (null, null));

    public static LanguageManager? instance => GetInstance();

    // None on other threads: the servers in this program read data tables there, and need no texts.
    public static LanguageManager? GetInstance()
    {
        if (!Loop.IsThisThread) return null;
        if (s_instance == null && Scene.FindPath(ObjectPath) is var home && home != null) s_instance = home.Get<LanguageManager>();
        if (xmlmgr == null && s_instance != null)
        {
            xmlmgr = new();
            xmlmgr.Initialize(TablePath);
        }
        return s_instance;
    }

    protected override void Created() => Label.LanguageText = Util.GetStringLanguageTable;

    // A text that is missing in the player's language is empty, whatever other languages say.
    public string GetTextLanguageTable(int iIndex) =>
        s_instance == null || xmlmgr == null ? "" : xmlmgr.GetXmlDoc().GetString(iIndex, Column());

    // What the game speaks: the player's choice, else the computer's language.
    public static DeviceLanguage Spoken =>
        !Preferences.Has(ChoiceKey) ? Device.Current.Language : (LanguageType)Preferences.Get(ChoiceKey) switch
    {
        LanguageType.Korean => DeviceLanguage.Korean,
        LanguageType.Spanish => DeviceLanguage.Spanish,
        LanguageType.Portugal_BR => DeviceLanguage.Portuguese,
        LanguageType.Russian => DeviceLanguage.Russian,
        _ => DeviceLanguage.English,
    };

    static string Column() => Spoken switch
    {
        DeviceLanguage.Korean => "strStandardString",
        DeviceLanguage.Spanish => "strSpanishString",
        DeviceLanguage.Portuguese => "strPortugalString",
        DeviceLanguage.Russian => "strRussianString",
        _ => "strLanguageString",
    };
}
