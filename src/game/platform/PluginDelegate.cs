/*
 * Declares a callback that reports success or failure together with a message.
 */
namespace Game;

public static class PluginDelegate
{
    public delegate void Delegate_Bool(bool result, string msg);
}
