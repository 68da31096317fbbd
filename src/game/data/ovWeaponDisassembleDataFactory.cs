namespace Game;

public sealed class ovWeaponDisassembleDataFactory : ovFactory<ovWeaponDisassembleData>;
