namespace Game;

// Passes the events of a part that has an animator of its own on to its character.
public sealed class TransferAnimationEvent : Component
{
    [Stored] public GameCharacter? gameChar;

    [Handler] public void OnAnimEvent(string eventparam) { if (gameChar != null) gameChar.OnAnimEvent(eventparam); }
    [Handler] public void OnSoundEvent(string eventname) { if (gameChar != null) gameChar.OnSoundEvent(eventname); }
    [Handler] public void OnSkillSoundEvent(string eventname) { if (gameChar != null) gameChar.OnSkillSoundEvent(eventname); }
    [Handler] public void OnCustomAnimEvent(string eventName) { if (gameChar != null) gameChar.OnCustomAnimEvent(eventName); }
}
