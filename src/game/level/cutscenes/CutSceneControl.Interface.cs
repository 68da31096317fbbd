using static Game.EUIActiveType;

namespace Game;

public sealed partial class CutSceneControl
{
    // Shows, hides or fades a part of the HUD, as soon as there is one.
    public Steps SetGameUIState(CutSceneUICommandType type, bool active, float alphaValue)
    {
        while (GameEngine.instance == null || GameUI.instance == null) yield return Wait.Frame;
        var hud = GameUI.instance;
        switch (type)
        {
            case CutSceneUICommandType.TotalUIObject:
                hud.SetGameUI_AlphaControl(alphaValue, [Root_All]);
                hud.SetGameUI_ActiveControl(active, [Root_Main]);
                hud.SetGameUI_ActiveControl(active && alphaValue != 0, [Skill]);
                break;
            case CutSceneUICommandType.MainObject:
                SetMainState(hud, active, alphaValue);
                break;
            case CutSceneUICommandType.CutObject:
                hud.SetGameUI_AlphaControl(alphaValue, [Root_CutScene]);
                hud.SetGameUI_ActiveControl(active, [Root_CutScene]);
                break;
        }
    }

    // After a sniper's shot the camera keeps the controls away by itself.
    void SetMainState(GameUI hud, bool active, float alpha)
    {
        var camera = GameCamera.Current;
        bool allowed = camera == null || !camera.bDisableUIOnAfterSnipe;
        hud.SetGameUI_AlphaControl(alpha, [Root_Main]);
        if (allowed) hud.SetGameUI_ActiveControl(active, [All_Control]);
        if (alpha == 0 || !active) hud.SetGameUI_ActiveControl(false, [Skill]);
        else if (allowed) hud.SetGameUI_ActiveControl(true, [Skill]);
        if (active) CharacterHuman.RenewMyMoves();
    }

    // Points at the fire button, and at where the view is turned.
    public void ShowIndigatorAimFire(bool bActive)
    {
        var overlay = TutorialUI.instance;
        if (overlay == null || GameUI.instance == null) return;
        overlay.objArrow.Active = overlay.objAimArrow.Active = bActive;
        var button = GameUI.instance.controller.btnFire.Object.Find("Shot_Nor");
        if (button != null && Device.Current.Handheld) overlay.objArrow.Position = button.Position;     // a mouse has no such button
    }

    // The player has used the skill for which the tutorial was waiting.
    public void TutorialSkillButtonCheckExit()
    {
        if (GetMyPlayer() is CharacterHuman me)
        {
            me.bGodMode = false;
            me.HoldInput(InputHold.Script | InputHold.Pause, false);
        }
        ResumeSequence();
        if (TutorialUI.instance != null) TutorialUI.instance.objArrow.Active = false;
    }

    // Cut scenes may ask for a boss's caption, an alarm and a way to skip them; the HUD shows none of these.
    public void SetBossCutInfo(SceneObject? obj, string bossName, bool bPause, float pauseTime) { }
    public void AlarmUI_OnOff(bool bActive) { }
    public void ExitButtonOn(bool bOn, bool bTutorial) { }
    public void CutsceneExitButtonOn() { }
}
