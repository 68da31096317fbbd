namespace Game;

public sealed class ovWeaponEvolutionDataFactory : ovFactory<ovWeaponEvolutionData>;
