namespace Game;

// Which controls are shown, and whom the mouse and the fingers serve.
public sealed partial class GameUI
{
    const int DragLayout = 0, ButtonLayout = 1;     // the children of the control pad
    const float LastSecondsToDefuse = 10;

    bool MouseTurnsTheView => !Device.Current.Handheld && IsFighting && !WaitsForAnAnswer && !NeedsThePointer;

    static bool NeedsThePointer => Input.ButtonHeld("Pointer") || TutorialUI.instance != null && TutorialUI.instance.WaitsForButton;

    static bool IsFighting => Core.Process.PlayRunning && MySoldier != null && !MySoldier.IsDead();

    // Then nothing that he could do counts.
    static bool IsBetweenRounds => Util.GetGameMode<DemolitionMode>() is DemolitionMode { playState: not DemolitionMode.eGameState.RoundStart };

    bool WaitsForAnAnswer => bGamePause || isExiting || objTutorial.Active || IsShowResultWnd() || IsPopUpOpen;

    static bool IsPopUpOpen => Boxes.IsShown || GlobalUI.instance != null && GlobalUI.instance.PopUpStack.Count > 0;

    public void AddFingerID(int id) => pressIDList.Add(id);
    public void RemoveFingerID(int id) => pressIDList.Remove(id);
    public bool CheckID(int id) => pressIDList.Contains(id);

    public void ControllType_Active()
    {
        if (!Options.ControlType_Normal && !Options.ControlType_Drag) return;
        var layouts = controller.Object.Children;
        layouts[ButtonLayout].Active = Options.ControlType_Normal;
        layouts[DragLayout].Active = !Options.ControlType_Normal;
    }

    // Each way has the colour of its line on the ground.
    public void SetMoveButtonColor()
    {
        for (int i = 0; i < Math.Min((int)EWayPointLinkDir.None, controller.objMoveEff.Length); i++)
            controller.objMoveEff[i].Get<Sprite>()!.Color = WayPoint.SlotColor((EWayPointLinkDir)i);
    }

    public void ShowDemolitionBomb_Bt(bool bShow, bool bOffence)
    {
        controller.ShowDemolitionBomb_Bt(bShow, bOffence);
        controller.uiBomb_Bt.Say(IsHitAtWork && !objNext.Active, IsTimeForBomb && !objNext.Active);
        if (DynamicUI.instance != null) DynamicUI.instance.InitInteractionUI();
    }

    // Not while a mate does it. Before an enemy, or under fire, he would kneel down to die, unless it goes off within seconds.
    bool IsTimeForBomb
    {
        get
        {
            var mode = Util.GetGameMode<DemolitionMode>();
            if (MySoldier is CharacterHuman { WorksBomb: true } || mode == null) return true;
            return !mode.IsBeingDefused && (!SeesFoe && !uiAttackerDirMark.IsUnderFire || mode.CountdownTime is > 0 and < LastSecondsToDefuse);
        }
    }

    public bool IsHitAtWork => uiAttackerDirMark.IsUnderFire && MySoldier is CharacterHuman { WorksBomb: true };

    // False takes away all that belongs to the fight.
    public void SetGameEnd(bool set)
    {
        SetGameControlVisible(set);
        objMainPanel.Active = objAimGuide.Active = objAimGuide_IdlePosition.Active = objDynamic.Active = objFunctional.Active = set;
        objDroneAim.Active = objTutorial.Active = false;
    }

    public void SetGameUI_ActiveControl(bool set, EUIActiveType[] types)
    {
        foreach (var type in types)
            switch (type)
            {
                case EUIActiveType.All_Control: SetGameEnd(set); break;
                case EUIActiveType.WeaponTab: objWeaponTab.Active = set; break;
                case EUIActiveType.Control: controller.Object.Active = set; break;
                case EUIActiveType.Skill: objSkill.Active = set; break;
                case EUIActiveType.Aim: objAim.Active = set; break;
                case EUIActiveType.Root_Main: objMainPanel.Active = set; break;
                case EUIActiveType.ChangeWeaponSlot: SetShowChangeWeaponSlot(set); break;
            }
    }

    public void SetGameUI_AlphaControl(float alpha, EUIActiveType[] types)
    {
        foreach (var type in types)
            if (type == EUIActiveType.Root_All) Object.Get<Panel>()!.Alpha = alpha;
            else if (type == EUIActiveType.Root_Main) objMainPanel.Get<Panel>()!.Alpha = alpha;
    }

    /// Whether the world shows marks to who plays: a film that hides the display hides them, too.
    public static bool ShowsMarks
    {
        get
        {
            if (instance == null || CutSceneControl.instance == null || !CutSceneControl.instance.IsCutscenePlaying()) return true;
            return instance.objMainPanel.Active && instance.objMainPanel.Get<Panel>()!.Alpha > 0;
        }
    }

    public void SetGameControlVisible(bool bShow)
    {
        controller.Object.Active = bShow;
        ShowHands(bShow);
    }

    public void SetGameControlVisible(bool fire, bool move, bool bShow)
    {
        controller.btnFire.Object.Active = fire;
        ShowMoveButtons(move);
        ShowHands(bShow);
    }

    // False leaves only the cross-hair of a drone.
    public void SetVisibleControlUI(bool set)
    {
        ShowMoveButtons(set);
        controller.objReload.Active = controller.objFastBack.Active = set;
        ShowHands(set);
        objDroneAim.Active = !set;
    }

    void ShowHands(bool shown) => objWeaponTab.Active = objSkill.Active = objAim.Active = shown;

    void ShowMoveButtons(bool shown)
    {
        foreach (var button in controller.btnMove) button.Object.Active = shown;
    }

    // Who watches others sees the same display, and markers go with their actors: neither needs any work here.
    public void SetObserverMode(bool set) { }
    public void ClearDynamicUI() { }
}
