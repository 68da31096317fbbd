/*
 * Binds the generic factory to ovCartridgeAbilityData, leaving all behaviour to the base class.
 */
namespace Game;

[FactoryMenu("CartridgeAbilityData Table", 165000)]
public sealed class ovCartridgeAbilityDataFactory() : ovFactory<ovCartridgeAbilityData>("CartridgeAbilityDataFactory");
