namespace Game;

public sealed class ovWeaponSelectTableFactory : ovFactory<ovWeaponSelectTable>;
