namespace Game;

// What a character can carry.
public partial class InventoryActor : WeaponBase;
