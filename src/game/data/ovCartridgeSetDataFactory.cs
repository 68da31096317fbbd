/*
 * Holds ovCartridgeSetData records and adds no lookup beyond what ovFactory offers.
 */
namespace Game;

[FactoryMenu("CartridgeSetData Table", 175000)]
public sealed class ovCartridgeSetDataFactory() : ovFactory<ovCartridgeSetData>("CartridgeSetDataFactory");
