namespace Game;

// Names the data record behind a spawned actor: the table's id and the record's key.
public sealed class NetPackageUIDType
{
    public int factoryID = -1;
    public int itemID = -1;

    public NetPackageUIDType() { }
    public NetPackageUIDType(int factoryID, int itemID) => (this.factoryID, this.itemID) = (factoryID, itemID);
    public NetPackageUIDType(NetPackageUIDType other) : this(other.factoryID, other.itemID) { }
}
