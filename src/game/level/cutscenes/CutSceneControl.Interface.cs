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
        if (active) RenewMoves();
    }

    void RenewMoves()
    {
        var me = GetMyPlayer();
        if (me == null) return;
        bool locked = me.bLockInput;
        me.bLockInput = false;
        me.MoveGUICheck();
        me.bLockInput = locked;
    }
}
