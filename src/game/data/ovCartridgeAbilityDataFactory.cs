namespace Game;

public sealed class ovCartridgeAbilityDataFactory : ovFactory<ovCartridgeAbilityData>;
