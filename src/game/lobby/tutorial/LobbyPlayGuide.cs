namespace Game;

// Says beside a page's main thing what it is for, to who sees the page for the first time. It stands in nobody's way: whatever he presses works,
// and he has read it then.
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
    public int currStepIndex;

    static string KeyOf(TutorialType type) => type switch
    {
        TutorialType.None => "",
        TutorialType.MultiPvp => "MultpvpTutorial",
        _ => type + "Tutorial",
    };

    // On this device.
    public static bool WasSeen(TutorialType type) => Preferences.Get(KeyOf(type)) != 0;

    bool IsSeen => currStepIndex < step.Length && step[currStepIndex].Active;

    protected override void Created()
    {
        foreach (var one in step) one.Active = false;
    }

    protected override void Activated() => Run(BeginWhenPageStands());

    // The page slides in, and its pictures come as they are painted: until then there is nothing to point at.
    Steps BeginWhenPageStands()
    {
        var slides = Object.Parent!.AllInChildren<MoveTween>(hidden: false);
        do yield return Wait.Frame;
        while (Interface.Painting || slides.Exists(static slide => slide.WhenShown && slide.Share < 1));
        if (currStepIndex < step.Length) step[currStepIndex].Active = true;
    }

    protected override void Tick()
    {
        if (!IsSeen || PopUps.PopUpStack.Count > 0) return;
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && !IsMyButton(Pointing.At(touch.Position)))
            {
                OnClick_Next();
                return;
            }
    }

    bool IsMyButton(TouchArea? area)
    {
        for (var at = area == null || area.Object.Get<Button>() == null ? null : area.Object; at != null; at = at.Parent)
            if (at == Object) return true;
        return false;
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
