namespace Game;

// The window of the events' missions.
public sealed partial class POP_EventMission : PopUpPage
{
    public void Refresh() { }
}
