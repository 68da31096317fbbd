namespace Game;

public static partial class Util
{
    public static bool IsEnableNetwork() => GLOBAL.networkState != GLOBAL.NetworkState.Not_Connected;

    // By the platform, whenever the device goes over to another network.
    public static void OnChangeNetworkState(int state)
    {
        if (!Enum.IsDefined((GLOBAL.NetworkState)state)) return;
        GLOBAL.networkState = (GLOBAL.NetworkState)state;
        LoseLines();
    }

    static partial void LoseLines();
}
