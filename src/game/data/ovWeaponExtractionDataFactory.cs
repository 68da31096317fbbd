/*
 * Holds the extraction records, which go by item level and not by stars.
 */
namespace Game;

[FactoryMenu("WeaponExtractionData Table", 475000)]
public sealed class ovWeaponExtractionDataFactory() : ovFactory<ovWeaponExtractionData>("WeaponExtractionDataFactory");
