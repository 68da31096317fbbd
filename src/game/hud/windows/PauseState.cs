/*
 * Shows the pause window and carries values between its controls and the options. EnterPause leads
 * to OpenSubPopup, which copies the current Option into sliders and toggles and then writes the
 * mission lines. From there each handler passes its control's value to Options, and CloseSubPopup
 * calls ApplyOption on the Option fetched at opening.
 */
namespace Game;

// The pause window: what the match is about, and the settings that matter in it. Each change is saved at once.
public sealed class PauseState : Component
{
    const int AimSteps = 30;

    [Stored] public SceneObject objSubMenu;
    [Stored] public Slider ui_aim_sensitivity, ui_zoomIn_aim_sensitivity;
    [Stored] public Label ui_aim_number, ui_zoomIn_aim_number;
    [Stored] public Toggle ui_soundeffect, ui_bgm, ui_vibration, ui_autoZoom, ui_controltype, ui_autofire;
    [Stored] public Label[] uiMultiDescriptions = [];

    public bool bOpenExitMenu;
    Option? option;                 // none until the window has been open
    /// <summary>
    /// Opening the window does not set them, so the first change of each slider is saved even if it
    /// lands on the step shown.
    /// </summary>
    int taim = -1, taim2 = -1;      // what the two sliders have saved last

    protected override void Created() => ui_vibration.Object.Parent!.Active = true;

    public void EnterPause()
    {
        Object.Active = true;
        OpenSubPopup();
    }

    public void OpenSubPopup()
    {
        objSubMenu.Active = true;
        option = Core.Singleton.Get<Option>();
        if (option == null)
        {
            ExitBtnClick();
            return;
        }
        ShowAim(ui_aim_sensitivity, ui_aim_number, option.AimSensitivity);
        ShowAim(ui_zoomIn_aim_sensitivity, ui_zoomIn_aim_number, option.zoomInAimSensitivity);
        (ui_soundeffect.Value, ui_bgm.Value, ui_autoZoom.Value) = (option.Sound, option.Bgm, option.autoZoom);
        (ui_vibration.Value, ui_controltype.Value, ui_autofire.Value) = (option.Vibration, !option.ControlType_Normal, option.autoFire);
        SetMissionDescription();
    }

    static void ShowAim(Slider slider, Label number, int value)
    {
        // The cast keeps the fraction: 15 gives 0.5, where whole division would give 0.
        slider.SetSilently(value / (float)AimSteps);
        number.Text = value.ToString();
    }

    public void ClosePopup()
    {
        Object.Active = false;
        CloseSubPopup();
    }

    public void CloseSubPopup()
    {
        option?.ApplyOption();
        objSubMenu.Active = false;
    }

    public void ReturnMainPopup() => CloseSubPopup();

    public void ExitBtnClick()
    {
        // Tested before the flip, so the tweens restart only when the flag goes from true to
        // false.
        if (bOpenExitMenu) Object.RestartTweens();
        bOpenExitMenu = !bOpenExitMenu;
    }

    public void SetMissionDescription() => SetUI_PvPMode();

    public void SetUI_PvPMode()
    {
        if (Util.GetCurrModeInfo() is not ovModeInfo { missionDescIndex: var tasks }) return;
        // A level's own task takes the place of the mode's whole list.
        if (LevelTask.Current != null) tasks = [LevelTask.Current.textId];
        for (int i = 0; i < Math.Min(tasks.Length, uiMultiDescriptions.Length); i++)
        {
            // The index still advances: [12, 0, 14] fills the first and third label and leaves the
            // second as it was.
            if (tasks[i] <= 0) continue;
            uiMultiDescriptions[i].Object.Parent!.Active = true;
            uiMultiDescriptions[i].Text = Text(tasks[i]);
        }
    }

    [Handler]
    public void Change_Aim_Sensitivity()
    {
        if (TakeAim(ui_aim_sensitivity, ui_aim_number, ref taim)) Options.SaveAimSensitivity(taim);
    }

    [Handler]
    public void Change_ZoomInAim_Sensitivity()
    {
        if (TakeAim(ui_zoomIn_aim_sensitivity, ui_zoomIn_aim_number, ref taim2)) Options.SaveZoomInAimSensitivity(taim2);
    }

    static bool TakeAim(Slider slider, Label number, ref int last)
    {
        // Positions 0 to 1 give steps 1 to 30. ShowAim divides by 30, not 29, yet a shown step
        // comes back as itself: 15 stands at 0.5, and 0.5 * 29 + 1 = 15.5 is cut to 15.
        int value = (int)(slider.Value * (AimSteps - 1) + 1);
        // Moves within one step change neither the number nor what is saved.
        if (value == last) return false;
        (last, number.Text) = (value, value.ToString());
        return true;
    }

    [Handler] public void Btn_BGM() => Options.SaveBGM(ui_bgm.Value);
    [Handler] public void Btn_SoundEffect() => Options.SaveSoundeffect(ui_soundeffect.Value);
    [Handler] public void Btn_Vibration() => Options.SaveVibration(ui_vibration.Value);
    [Handler] public void Btn_AutoZoom() => Options.SaveAutoZoom(ui_autoZoom.Value);
    [Handler] public void Btn_AutoFire() => Options.SaveAutoFire(ui_autofire.Value);

    [Handler]
    public void Btn_ControlType()
    {
        (Options.ControlType_Normal, Options.ControlType_Drag) = (!ui_controltype.Value, ui_controltype.Value);
        // Both flags are set first, as opposites: the toggle on means drag.
        Options.SaveControlType();
    }
}
