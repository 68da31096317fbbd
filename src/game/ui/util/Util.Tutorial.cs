/*
 * Answers how far the player is in the tutorial, and whether he is an admin, from the current
 * registry.
 */
namespace Game;

public static partial class Util
{
    const int TutorialDone = 99999, LastTutorialStep = 10000;

    /// <summary>
    /// Without a registry the step is 99999, which counts as completed.
    /// </summary>
    public static int GetTutorialStepIndex() => GameRegistry.Current?.User.TutorialScene ?? TutorialDone;
    public static bool IsAllTutorialCompleted() => GetTutorialStepIndex() >= TutorialDone;
    public static bool IsBeforeFirstMatch() => GetTutorialStepIndex() <= LastTutorialStep;     // which begins with the guide to the keys
    public static bool IsNewUser() => GetTutorialStepIndex() < 1;
    public static bool IsGmAccount() => GameRegistry.Current?.User.is_admin ?? false;
}
