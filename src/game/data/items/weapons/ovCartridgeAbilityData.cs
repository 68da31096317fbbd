namespace Game;

// What a cartridge gives; the key is its grade times 1000, its level times 100 and the ability.
[Stored]
public sealed class ovCartridgeAbilityData : ovFactoryItemBase
{
    public string AbilityTypeName = "";
    public EAbilityType AbilityType;
    public int Grade, Level;
    public float Value;
    public EStateType State;
}

[FactoryMenu("CartridgeAbilityData Table", 165000)]
public sealed class ovCartridgeAbilityDataFactory() : ovFactory<ovCartridgeAbilityData>("CartridgeAbilityDataFactory");
