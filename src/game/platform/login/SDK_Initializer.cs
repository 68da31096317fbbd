/*
 * Starts the requested log-in services, each through its own plugin, and waits until every one is
 * ready. Start_SDK_Initializer fills SDKs with false, then looks at it twice a second while
 * OnCompleteInitialize sets the flags. A failure is told by OnCompleteInitialize, success by the
 * waiting steps, and a null onComplete ends the wait.
 */
using static Game.eLoginType;

namespace Game;

// Prepares the services that players may log in with, and tells once when all are ready.
public sealed class SDK_Initializer : Component
{
    const float LookTerm = .5f;

    public readonly Dictionary<eLoginType, bool> SDKs = [];      // which of them are ready
    public bool isInitializeAll;
    public Delegate_SDK_Initializer? onComplete;

    public Steps Start_SDK_Initializer(List<eLoginType> SDK_List, Delegate_SDK_Initializer callback)
    {
        SDKs.Clear();
        isInitializeAll = false;
        onComplete = callback;
        foreach (var type in SDK_List) SDKs[type] = false;
        // The flags all stand before the first call, because an answer can come within it, as for
        // an unknown type, and a success for a missing key is refused.
        foreach (var type in SDK_List) SDK_Initialize(type);
        while (onComplete != null && SDKs.ContainsValue(false)) yield return Wait.Seconds(LookTerm);
        // A failure was told already, so no success follows and isInitializeAll stays false.
        if (onComplete == null) yield break;
        isInitializeAll = true;
        onComplete(true, "");
    }

    public void SDK_Initialize(eLoginType e)
    {
        switch (e)
        {
            case TYPE_GOOGLE: Core.Presenter.Get<GooglePlayPlugin>()!.Initialize(OnCompleteInitialize); break;
            case TYPE_FACEBOOK: Core.Presenter.Get<FacebookPlugin>()!.Initialize(OnCompleteInitialize); break;
            default:
                Log.Error($"SDK type error: {e}");
                OnCompleteInitialize(e, false, "SDK type error");
                break;
        }
    }

    public void OnCompleteInitialize(eLoginType platformType, bool isSuccess, string message)
    {
        if (!isSuccess)
        {
            // Told once; after it nothing more is to come.
            onComplete?.Invoke(false, $"{platformType}initialize failed.\n{message}");
            onComplete = null;
        }
        else if (SDKs.ContainsKey(platformType)) SDKs[platformType] = true;
        else Log.Error($"Invalid SDK initialize: {platformType}");
    }
}
