/*
 * Plays and stops interface sounds by tag through the current scene's UISound. Outside a lobby or
 * match, or without a UISound, both calls do nothing.
 */
namespace Game;

public static partial class Util
{
    // Lobby and match have cues of their own.
    static UISound? SceneSound =>
        Core.ScenePresenter is BaseScene scene && (scene.IsLobby || scene.IsMatch) && scene.UISound != null ? scene.UISound : null;

    public static void PlaySound([Listed] string tag, UISound.Trigger trigger)
    {
        if (SceneSound is var sound && sound != null) sound.Play(tag, trigger);
    }

    public static void StopSound([Listed] string tag)
    {
        if (SceneSound is var sound && sound != null) sound.Stop(tag);
    }
}
