/*
 * Lays a ScreenPicture over the view and drives its opacity by the curve. SetFadeInOut starts a
 * run that Tick carries on through Step, while BlackScreen goes to the dark end at once and stops
 * a run. Show keeps the opacity in alphaValue, from which PanelFade derives that of the interface
 * panel, so Show has to come first.
 */
namespace Game;

// Darkens the picture of a match, and clears it again; the interface may go with it. An opacity of a half is all black.
public sealed class FadeInOut : Component
{
    const float Black = .5f;

    [Stored] Texture? texImage;
    [Stored] Curve curve = Curve.Line(0, 0, 1, 1);
    [Stored] float durationTime = 5;
    [Stored] float targetColor = Black;
    ScreenPicture fadeTex;
    Panel? panel;
    CutSceneUICommandType uiType = CutSceneUICommandType.MainObject;
    bool bFadeExcute, bFadeIn, bWithUI;
    float startTime, alphaValue;

    static GameUI? Hud => GameEngine.instance != null && GameEngine.instance.currentGameinfo is var battle
        && battle != null && battle.currentUI != null ? battle.currentUI : null;

    protected override void Created()
    {
        fadeTex = Object.Add<ScreenPicture>();
        fadeTex.Texture = texImage;
        Show(0);
    }

    void Show(float alpha)
    {
        alphaValue = alpha;
        fadeTex.Color = (texImage == null ? Color.Black : fadeTex.Color) with { A = alpha };
    }

    public void SetFadeInOut(bool fadeIn, float dtime, bool bUI, CutSceneUICommandType type)
    {
        (startTime, durationTime, bFadeIn, bFadeExcute, bWithUI, uiType) = (0, dtime, fadeIn, true, bUI, type);
        Step();
        if (!bUI) return;
        if (fadeIn) CharacterHuman.RenewMyMoves();
        else ShowEffectUI(false);
    }

    public void BlackScreen(bool bUI, CutSceneUICommandType type)
    {
        (bWithUI, uiType, bFadeIn, bFadeExcute) = (bUI, type, false, false);
        Show(targetColor * curve.At(1));
        if (bUI) PanelFade();
    }

    public void ShowEffectUI(bool bShow)
    {
        if (Hud != null && Hud.objSkill != null) Hud.objSkill.Active = bShow;
    }

    protected override void Tick()
    {
        if (bFadeExcute) Step();
    }

    void Step()
    {
        startTime = Math.Min(startTime + Clock.Delta, durationTime);
        // A duration of zero counts as fully passed, so the fade ends in its first step.
        float passed = durationTime > 0 ? startTime / durationTime : 1;
        float alpha = targetColor * curve.At(bFadeIn ? 1 - passed : passed);
        // A run ends when the opacity reaches its limit, or else when the time is up: with a
        // targetColor of .3, a darkening by the straight curve stops at .3.
        if (bFadeIn ? alpha <= 0 : alpha >= Black)
        {
            alpha = bFadeIn ? 0 : Black;
            bFadeExcute = false;
        }
        else if (passed >= 1) bFadeExcute = false;
        Show(alpha);
        if (bWithUI) PanelFade();
    }

    public void PanelFade()
    {
        if (Hud == null) return;
        if (uiType == CutSceneUICommandType.TotalUIObject) panel = Hud.Object.Get<Panel>();
        else if (uiType == CutSceneUICommandType.MainObject) panel = Hud.objMainPanel == null ? null : Hud.objMainPanel.Get<Panel>();
        // An opacity of .25 leaves the panel at .5, and one of .5 hides it wholly.
        if (panel != null) panel.Alpha = 1 - alphaValue / Black;
        // Step clears bFadeExcute before it calls this, so objSkill comes back in the very step
        // that ends the clearing.
        if (bFadeIn && !bFadeExcute) ShowEffectUI(true);
    }
}
