namespace Game;

// What the player sees over a match, and the only way to its windows. None outside a match.
public sealed partial class GameUI : Component
{
    public static GameUI? instance => Only<GameUI>.Live;
    public static UIRoot? UiRoot => instance == null ? null : instance.Object.Get<UIRoot>();

    [Stored] public SceneObject objMainPanel, objZoomPanel, objWeaponTab, objSkill, objDynamic, objFunctional, objGunSkillEffect;
    [Stored] public SceneObject objFinish;      // the word at the very end of a fight
    [Stored] public SceneObject ClearObj;       // what a finish shot adds to it
    [Stored] public ControlType controller;
    [Stored] public Button uiReloadBtn, uiFastBack, uiCoverBtn;

    public readonly List<int> pressIDList = [];     // the fingers that hold a button, and so do not aim

    public FoesInSight Foes { get; private set; }
    public CharacterHuman? InPlainView => Foes.InPlainView;        // an enemy
    bool SeesFoe => InPlainView != null;
    bool HasLostSight => Foes.Lookout != null;

    TakenPlaces taken;

    // To him the display shows little of what teaches a newcomer.
    public static bool KnowsTheGame => PopPvPUserInfo.PvP_MyInfo.KnowsTheGame;

    public static GameCharacter? MySoldier => GameRegistry.Current?.MyCharacter;

    protected override void Created()
    {
        Only<GameUI>.Offer(this);
        UIJoystickre.ClearFlags();
        ControllType_Active();
        RegisterWindows();
        uiAttackerDirMark.Init(MiniMap_AttackMark);
        uiGunSkillSlot.Init();
        InitKillMark();
        (Foes, taken) = (new(this), new(this));
        (wayMark, perilMark) = (new(this, taken, objWayMark), new(this, taken, objPeril));
        InitHelp();
        InitAimUIPosition();
        InitResurrectTimer();
        SetShowChangeWeaponSlot(!Util.IsSniperModePlay());
        objTutorial.Active = objPausePanel.Active = ClearObj.Active = GameItemBoxEffectText.Object.Active = false;
        if (Data.IsNeedTutorial) objTutorial.Get<IngamePlayGuideUI>()!.PaintAhead();
        controller.Object.Active = true;
        uiMinimap.Object.Active = !Util.IsTrainingModePlay();
        Data.promotionID = -1;
    }

    // The match is about to begin, with so many seconds on its clock.
    public void Initialize(float playTime)
    {
        if (Registry.MyPlayer is { } player)
        {
            player.Init();
            Registry.gunScoreReport.Init(player);
        }
        UIWnd_SetTime(playTime);
    }

    protected override void Tick()
    {
        ControllType_Active();
        uiAttackerDirMark.UpdateMinimap();
        CheckBackKey();
        UpdateResurrectTimer();
        UpdateGunSkillSlot();
        GlowWhenGunSkillHelps();
        UpdateSkillCooltimes();
        UpdateItemBoxText();
        UpdateKillMark();
        UpdateBoard();
        if (uiAttackerDirMark.mainGO.Active) uiAttackerDirMark.Update();
        Input.MouseCaptured = MouseTurnsTheView;
    }

    protected override void Deactivated() => Input.MouseCaptured = false;

    protected override void Destroyed()
    {
        ReleaseMiniMap();
        Clock.SetScale(PauseReason, null);
    }
}
