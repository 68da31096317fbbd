namespace Game;

// The device's side of the program. It answers by the messages of AndroidPlugin, on the main thread.
public interface IDeviceActivity
{
    // A method of AP_Utils.
    void Call(string method, params object[] args);
}
