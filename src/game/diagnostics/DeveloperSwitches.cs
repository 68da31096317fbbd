/*
 * Switches single parts of the game on and off in the running scene. ToggleEnableWindow hooks Turn
 * to Resources.Toggled, and Turn picks the way for each part: hiding objects, disabling a
 * component or calling the sound and vibration classes. A part that is not there is skipped.
 */
using static Game.ResourceManager;

namespace Game;

// Parts of the game that can be turned off to see what they cost.
public sealed class DeveloperSwitches
{
    /// <summary>
    /// Passed by reference to Show, which fills them at the first successful search.
    /// </summary>
    SceneObject? levelObject, gameUIObject;

    // Skills and weapons ask for theirs themselves.
    public void Turn(EToggleEnable type, bool on)
    {
        switch (type)
        {
            case EToggleEnable.Level: Show(ref levelObject, on, "Level_Object", "LevelObject"); break;
            case EToggleEnable.GameUI: Show(ref gameUIObject, on, "GameUI(Clone)"); break;
            case EToggleEnable.Monsters: ShowMonsters(on); break;
            case EToggleEnable.PostEffect:
                var effects = Scene.First<PostEffectOptionCheck>(true);
                if (effects != null) effects.Enabled = on;
                break;
            case EToggleEnable.Sound:
                var sounds = Core.Presenter.Get<SoundManager>();
                if (sounds == null) break;
                sounds.OnEffectSound(on);
                sounds.OnBGMSound(on);
                break;
            case EToggleEnable.Vibration when on: QZ_Vibration.Renew(); break;
            // Switching off needs an existing instance, while switching on goes through Renew
            // without one.
            case EToggleEnable.Vibration when QZ_Vibration.instance != null: QZ_Vibration.instance.DisableVibration(); break;
        }
    }

    static void ShowMonsters(bool on)
    {
        var battle = GameEngine.instance == null ? null : GameEngine.instance.currentGameinfo;
        if (battle == null || battle.AllMonsters() is not { } monsters) return;
        foreach (var monster in monsters) if (monster != null) monster.Object.Active = on;
    }

    // What is hidden cannot be found by name, so it is remembered.
    static void Show(ref SceneObject? known, bool on, params ReadOnlySpan<string> names)
    {
        // The names are tried in order until one is found. If none is, the field stays null and
        // the next call searches again.
        foreach (var name in names) if (known == null) known = Scene.Find(name);
        if (known != null) known.Active = on;
    }
}
