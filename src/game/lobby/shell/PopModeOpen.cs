/*
 * Works through the queue of opened modes that the lobby holds: Init takes one out, switches on
 * its message and lets the window appear after the pause. A tap calls Init again; once the queue
 * is empty or the lobby is gone, the window closes instead.
 */
namespace Game;

// Tells of modes that have opened to the player, one after another.
public sealed class PopModeOpen : PopUpPage
{
    const float Pause = .5f;      // before each announcement

    [Stored] public SceneObject objPop;
    [Stored] public SceneObject[] objMsg = [];      // by EModeOpenType

    public EModeOpenType eModeType = EModeOpenType.None;

    static Queue<EModeOpenType>? Waiting => LobbyUI.instance == null ? null : LobbyUI.instance.ModeOpenQueue;

    public override void EnterPopUp() => Init();

    public void Init()
    {
        objPop.Active = false;
        foreach (var message in objMsg) message.Active = false;
        if (Waiting is { Count: > 0 } modes) SetMode(eModeType = modes.Dequeue());
        else ClosePopUp();
    }

    public void SetMode(EModeOpenType type)
    {
        After(Pause, AwakePopUp);
        // A type without an entry in objMsg still takes its turn, with no message switched on.
        if ((int)type is >= 0 and var index && index < objMsg.Length) objMsg[index].Active = true;
    }

    public void AwakePopUp() => objPop.Active = true;

    protected override void Tick()
    {
        if (Tapped()) Init();
    }

    public override void ClosePopUp() => CloseItself();
}
