/*
 * Adds, fills and removes the click sounds on the scene's buttons.
 * AttachUIButtonPlaySoundComponent has to run before AddUIButtonClickSound, which gives the clip
 * only to buttons that already have a ClickSound.
 */
namespace Game;

// The clicks of the interface's buttons.
public sealed partial class SoundManager
{
    public void AttachUIButtonPlaySoundComponent()
    {
        // GetOrAdd keeps a present ClickSound, so a repeated call adds only to new buttons.
        foreach (var button in Scene.All<Button>(true)) button.Object.GetOrAdd<ClickSound>();
    }

    // Gives all buttons that click the same sound.
    public void AddUIButtonClickSound()
    {
        var template = Resources.Get<SceneObject>(nameof(eSoundCategory.SND_UI), "SND_UI_OnClick", ResourceManager.ResourceCategory.Sounds);
        if (template == null) return;
        var clip = template.Get<Sound>()!.Clip;
        foreach (var button in Scene.All<Button>(true))
            if (button.Object.Get<ClickSound>() is var click && click != null) click.Clip = clip;
    }

    public void SetUIButtonClickSound()
    {
        // Close buttons are known by their object's name alone, so renaming one loses its own cue.
        // The tag goes to UISoundPlay, not to ClickSound.
        foreach (var button in Scene.All<Button>(true))
            if (button.Object.Name == "Close_Bt" && button.Object.Get<UISoundPlay>() is var sound && sound != null)
                sound.PlayTag = Cue.Close;
    }

    public void DeleteUIButtonClickSound(SceneObject uiObj)
    {
        // Reaches only the buttons under the given object, unlike DetachUIButtonClickSound, which
        // goes through the scene.
        foreach (var button in uiObj.AllInChildren<Button>()) button.Object.Get<ClickSound>().Destroy();
    }

    public void DetachUIButtonClickSound()
    {
        foreach (var button in Scene.All<Button>(true)) button.Object.Get<ClickSound>().DestroyNow();
    }
}
