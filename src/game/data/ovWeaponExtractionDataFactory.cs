namespace Game;

public sealed class ovWeaponExtractionDataFactory : ovFactory<ovWeaponExtractionData>;
