namespace Game;

// The control pad: move buttons for either layout, the fire button and the one for the bomb.
public sealed class ControlType : Component
{
    [Stored]
    public sealed class UI_Bomb_Bt : ControlHelper
    {
        public Button button;
        public SceneObject icon_Offence, icon_Deffence;
        SceneObject warning;    // in place of what the button does
        public Sprite done;     // a ring that fills while it is held
        Panel panel;

        public override void Init()
        {
            (button, icon_Offence, icon_Deffence) = (Part<Button>("Bomb_BT"), Part("Bomb_Icon_O"), Part("Bomb_Icon_D"));
            (done, warning, panel) = (Part<Sprite>("Done"), Part("Warning"), mainGO.Get<Panel>()!);
            Show(false, false);
        }

        public void Show(bool bShow, bool bOffence)
        {
            mainGO.Active = bShow;
            if (bShow) (icon_Offence.Active, icon_Deffence.Active) = (bOffence, !bOffence);
        }

        // Unseen it can be held all the same, with its key.
        public void Show(bool seen) => panel.Alpha = seen ? 1 : 0;

        // `isHit`: while he kneels there with his eyes on the bomb. `invites`: he does well to hold it.
        public void Say(bool isHit, bool invites)
        {
            warning.Active = isHit;
            icon_Offence.Find("Help")!.Active = icon_Deffence.Find("Help")!.Active = !isHit && invites;
        }

        public bool IsWarning => warning.ActiveInTree && panel.Alpha > 0;
    }

    [Stored] public Button[] btnMove = [];              // those in use: forward, left, right, back
    [Stored] public Button[] btnMove_Type2 = [];        // those of the drag layout
    [Stored] public SceneObject[] objMoveEff = [], objFireEffect = [];
    [Stored] public Button btnFire;
    [Stored] public SceneObject objReload, objFastBack, objNoCover, objRefused;
    [Stored] public SceneObject objLead;                // about the key that leads on
    [Stored] Panel[] uiWays = [];                       // where one may run: whoever has learnt it sees it on the ground
    [Stored] Panel[] uiMenuKeys = [];                   // scores and pause: fingers need them, who has keys sees them for a while
    [Stored] public UI_Bomb_Bt uiBomb_Bt = new();

    // Keys that are lit like those that move.
    public const int TurnRound = (int)EWayPointLinkDir.None, ChangeWeapon = TurnRound + 1, Reload = TurnRound + 2;
    const int OnlyLinesText = 28451, InScopeText = 28752, KeyText = 28726;   // the latter one for each key
    static readonly Color handsColor = Color.Hex(0xF4F7F9);
    int? leadKey;
    float actFor, idleFor;      // in an act
    int? named;             // the key that the last refusal spoke of

    public readonly List<Button> btnMoveOri = [];       // those of the button layout, while the others are in use
    public bool bMovePress, bFireEffectOn;

    public static bool CheckButton(ButtonState state) => state == ButtonState.Pressed;

    protected override void Created()
    {
        SetMoveObj();
        foreach (var effect in objFireEffect) effect.Active = false;
        uiBomb_Bt.Init();
    }

    protected override void Tick()
    {
        SetMoveObj();
        MoveBtnDownEffect();
        FireBtnDownEffect();
        FadeWays();
    }

    void FadeWays()
    {
        const float Pace = 12;      // a second: half there they are neither read nor gone
        bool isAct = Util.IsSinglePlay(), isNewToAct = isAct && NeedsKeysInAct();
        var hud = GameUI.instance!;
        float goal = Device.Current.Handheld || IsRefusing || (isAct ? isNewToAct || hud.IsShelled : hud.InvitesToRun) ? 1 : 0;
        Fade(uiWays, goal);
        Fade(uiMenuKeys, Device.Current.Handheld || isNewToAct || !isAct && hud.ShowsMenuKeys ? 1 : 0);

        static void Fade(Panel[] panels, float goal)
        {
            foreach (var panel in panels) panel.Alpha += Math.Clamp(goal - panel.Alpha, -Pace * Clock.Delta, Pace * Clock.Delta);
        }
    }

    // Nothing else tells there which keys lead anywhere: they come back when he does not know where to go on.
    bool NeedsKeysInAct()
    {
        const float FirstMinutes = 120, Hesitates = 5;      // seconds
        var me = GameUI.MySoldier as CharacterHuman;
        bool isIdle = me != null && me.eActionState == EActionState.Idle && !me.IsMoving();
        idleFor = isIdle ? idleFor + Clock.Delta : 0;
        actFor += Clock.Delta;
        return actFor < FirstMinutes || idleFor > Hesitates;
    }

    public void SetMoveObj()
    {
        bool isSwapped = btnMoveOri.Count > 0;
        if (Options.ControlType_Drag == isSwapped) return;
        if (isSwapped)
        {
            Use(btnMoveOri);
            btnMoveOri.Clear();
        }
        else if (btnMove.Length != btnMove_Type2.Length) Log.Write("서로 배열이 다름");
        else
        {
            btnMoveOri.AddRange(btnMove);
            Use(btnMove_Type2);
        }
    }

    // The ways that were open stay so.
    void Use(IReadOnlyList<Button> buttons)
    {
        for (int i = 0; i < btnMove.Length; i++)
        {
            buttons[i].Enabled = btnMove[i].Enabled;
            btnMove[i] = buttons[i];
        }
    }

    public void MoveBtnDownEffect() => bMovePress = Array.Exists(btnMove, static button => CheckButton(button.State));

    public void FireBtnDownEffect()
    {
        int slot = GameUI.instance == null ? 0 : GameUI.instance.iSelectWeaponIndex;
        bool isPressed = CheckButton(btnFire.State);
        if (slot < objFireEffect.Length && isPressed != bFireEffectOn) objFireEffect[slot].Active = bFireEffectOn = isPressed;
    }

    // Shows whether a way is open. A finger that holds the button goes on holding it.
    public void MoveBtnOnOff(int index, bool set)
    {
        var button = btnMove[index];
        if (!button.Object.Parent!.Active) return;
        bool changes = button.Enabled != set;
        button.Enabled = objMoveEff[index].Active = set;
        if (!changes) return;
        if (set) SyncTween(index);
        else button.Object.Get<TweenHelper>()!.StopAndInit();
    }

    // It fades by itself.
    public bool IsRefusing => objNoCover.ActiveInTree && objNoCover.Get<Panel>()!.Alpha > 0;

    public SceneObject ButtonOf(int key) => key switch
    {
        TurnRound => objFastBack,
        ChangeWeapon => GameUI.instance!.uiChangeWeapon.Object,
        Reload => objReload,
        _ => btnMove[key].Object,
    };

    public static Color ColorOf(int key) => key > TurnRound ? handsColor : WayPoint.SlotColor((EWayPointLinkDir)key);

    public string KeyOf(int key) => KeyOn(ButtonOf(key));

    public string BombKey => KeyOn(uiBomb_Bt.button.Object);

    public static string KeyOn(SceneObject button) => button.Find("Key/Label")!.Get<Label>()!.Text;

    public int? LeadKey => objLead.Active ? leadKey : null;

    public void ShowLead(int? key)
    {
        objLead.Active = key >= TurnRound || key != null && btnMove[key.Value].Enabled;
        if (!objLead.Active) return;
        if (named != null && named != key) NameKey(key < TurnRound ? key : null);       // or the screen would say two things
        if (key == leadKey) return;
        leadKey = key;
        Light(key!.Value);
    }

    void Light(int key)
    {
        objLead.Position = (key >= TurnRound ? ButtonOf(key) : objMoveEff[key]).Position;
        foreach (var part in objLead.AllInChildren<Sprite>(true)) part.Color = ColorOf(key);
    }

    // A key was pressed in vain.
    public void ShakeKey(int index)
    {
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        if (btnMove[index].Object.Find("No") is SceneObject sign) ShowAnew(sign);
        objRefused.Find("Key/Label")!.Get<Label>()!.Text = KeyOf(index);
        ShowAnew(objRefused);
    }

    // It leads nowhere from here. The message names one that does; on the run there is nothing to say.
    public void Refuse(int index)
    {
        ShakeKey(index);
        var hud = GameUI.instance!;
        var me = Registry.MyCharacter as CharacterHuman;
        if (me != null && me.IsMoving()) return;
        NameKey(Device.Current.Handheld || me == null ? null : me.KeyInsteadOf(index, hud.lead.Slot));
        ShowAnew(objNoCover);
    }

    void NameKey(int? instead)
    {
        named = instead;
        var words = objNoCover.InChildren<Label>(true)!;
        words.iLanguageTableIndex = GameUI.instance!.IsBoundToScope ? InScopeText : named is int key ? KeyText + key : OnlyLinesText;
        words.Text = Text(words.iLanguageTableIndex);
    }

    static void ShowAnew(SceneObject sign)
    {
        sign.Active = false;
        sign.Active = true;
    }

    public void SyncTween(int index)
    {
        if (Array.Exists(btnMove, static button => button.Enabled)) btnMove[index].Object.Get<TweenHelper>()!.PlayForward();
    }

    public void ShowDemolitionBomb_Bt(bool bShow, bool bOffence) => uiBomb_Bt.Show(bShow, bOffence);
}
