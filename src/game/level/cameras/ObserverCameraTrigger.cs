/*
 * Switches the battle's game camera and a list of observer cameras on or off when activated, as
 * its stored settings say. It acts only on the master and while there is a battle.
 */
namespace Game;

// Says which cameras are on: the game's own, and those from which the player only watches.
public sealed class ObserverCameraTrigger : GameActor
{
    [Stored]
    public sealed class s_ObserverCamera
    {
        public SceneObject? observerCamera;
        public bool enable;
    }

    [Stored] public bool mainCameraOnOff;
    [Stored] public s_ObserverCamera[] obCamera = [];

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.Activate) OnEvent();
    }

    public void OnEvent()
    {
        var battle = GetGameInfo();
        if (!IsMaster() || battle == null) return;
        if (battle.currentGameCamera != null) battle.currentGameCamera.Object.Active = mainCameraOnOff;
        // All go off before any goes on, so that two cameras of the list don't carry the main
        // camera's tag together.
        foreach (var entry in obCamera) Show(entry.observerCamera, false);
        foreach (var entry in obCamera) Show(entry.observerCamera, entry.enable);
    }

    static void Show(SceneObject? home, bool on)
    {
        if (home == null) return;
        // The tag is set before the object is switched, so it is right by the time the camera
        // comes on.
        if (home.Get<ObserverCamera>() is ObserverCamera observer && observer.obCamera != null)
            observer.obCamera.Object.Tag = on ? "MainCamera" : "Untagged";
        home.Active = on;
    }
}
