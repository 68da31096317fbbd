namespace Game;

public sealed class ovWeaponPartInfoFactory : ovFactory<ovWeaponPartInfo>;
