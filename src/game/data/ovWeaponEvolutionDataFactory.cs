/*
 * Holds the evolution records, whose SecureInit fills a runtime copy of use_count.
 */
namespace Game;

[FactoryMenu("WeaponEvolutionData Table", 275000)]
public sealed class ovWeaponEvolutionDataFactory() : ovFactory<ovWeaponEvolutionData>("WeaponEvolutionDataFactory");
