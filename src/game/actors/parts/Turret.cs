namespace Game;

// Passes the events of a turret's animator on to its character's running skill and controller.
public sealed class Turret : Component
{
    [Stored] public GameCharacter? gameChar;

    [Handler]
    public void OnAnimEvent(string eventName)
    {
        if (gameChar != null && gameChar.skillManager.currentSkill is var skill && skill != null) skill.OnAnimEvent(eventName);
    }

    [Handler]
    public void OnCustomAnimEvent(string eventName)
    {
        if (gameChar != null && gameChar.Controller != null) gameChar.Controller.OnCustomAnimEvent(eventName);
    }
}
