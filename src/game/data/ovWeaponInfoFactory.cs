namespace Game;

public sealed class ovWeaponInfoFactory : ovFactory<ovWeaponInfo>;
