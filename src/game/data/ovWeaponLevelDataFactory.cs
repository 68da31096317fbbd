namespace Game;

public sealed class ovWeaponLevelDataFactory : ovFactory<ovWeaponLevelData>;
