namespace Game;

// Explains a page, step by step, to who sees it for the first time.
public sealed class LobbyPlayGuide : Component
{
    public enum TutorialType
    {
        None = 0,
        Lobby = 1,
        Mode = 2,
        MultiPvp = 3,
        Managing = 4,
        WeaponLevelUp = 5,
        CharacterLevelUp = 6,
        WeaponChange = 7,
        CharacterChange = 8,
        Warehouse = 9,
        Mail = 10,
    }

    [Stored] public SceneObject[] step = [];
    [Stored] public TutorialType type;
    [Stored] public SceneObject[] hides = [];       // what would stick out of the darkness
    public int currStepIndex;

    static string KeyOf(TutorialType type) => type switch
    {
        TutorialType.None => "",
        TutorialType.MultiPvp => "MultpvpTutorial",
        _ => type + "Tutorial",
    };

    // On this device.
    public static bool WasSeen(TutorialType type) => Preferences.Get(KeyOf(type)) != 0;

    protected override void Created()
    {
        for (int i = 0; i < step.Length; i++) step[i].Active = i == 0;
    }

    protected override void Activated() => ShowHidden(false);
    protected override void Deactivated() => ShowHidden(true);

    void ShowHidden(bool shown)
    {
        foreach (var thing in hides)
            if (thing != null) thing.Active = shown;
    }

    public void Open() => Object.Active = true;

    [Handler]
    public void OnClick_Next()
    {
        if (currStepIndex < step.Length) step[currStepIndex].Active = false;
        if (++currStepIndex < step.Length) step[currStepIndex].Active = true;
        else Close();
    }

    [Handler]
    public void Close()
    {
        if (type != TutorialType.None)
        {
            Preferences.Set(KeyOf(type), 1);
            Preferences.Save();
        }
        Object.Active = false;
    }
}
