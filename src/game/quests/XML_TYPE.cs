namespace Game;

// Which rows of the unlock table are wanted, seen from a step: its own, those above or those below.
public enum XML_TYPE
{
    Normal = 0,
    Mission = 1,
    ItemList = 2,
}
