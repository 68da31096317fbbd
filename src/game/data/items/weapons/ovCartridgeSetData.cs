namespace Game;

// What several cartridges of one set give; the key is the set times 10 and their number.
[Stored]
public sealed class ovCartridgeSetData : ovFactoryItemBase
{
    public int SetNo;
    public int Count;
    public EAbilityType AbilityType;
    public float Value;
    public string SetName = "";

    protected override void Created()
    {
        base.Created();
        if (SetName == "") SetName = strRepresentName;
    }
}

[FactoryMenu("CartridgeSetData Table", 175000)]
public sealed class ovCartridgeSetDataFactory() : ovFactory<ovCartridgeSetData>("CartridgeSetDataFactory");
