/*
 * Joins an event quest's factory item with the player's record and two flags; the empty
 * constructor leaves the first two null and the flags false.
 */
namespace Game;

public sealed class stEvtQuestSlot
{
    public ovQuestEvent? factoryitem;
    public stEventMissionInfo? data;
    public bool isOpen, isOnEvent;

    public stEvtQuestSlot() { }
    public stEvtQuestSlot(ovQuestEvent factoryitem, stEventMissionInfo data, bool isOpen, bool isOnEvent) =>
        (this.factoryitem, this.data, this.isOpen, this.isOnEvent) = (factoryitem, data, isOpen, isOnEvent);
}
