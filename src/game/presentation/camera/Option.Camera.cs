namespace Game;

// What the options change in the picture.
public sealed partial class Option
{
    partial void ShowAim()
    {
        if (GameCamera.Current != null) GameCamera.Current.SetInputSensitivityOption();
    }

    partial void ShowEffects()
    {
        var effects = Scene.First<PostEffectOptionCheck>(true);
        if (effects == null) return;
        effects.Enabled = Quality.Effects;
        if (effects.IsOn) effects.SetOnPostEffect();        // another quality has other effects
    }
}
