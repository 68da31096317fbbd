/*
 * Makes ovCartridgeTableInfo records available as a table through the shared factory base.
 */
namespace Game;

[FactoryMenu("Cartridge Table", 5000)]
public sealed class ovCartridgeTableInfoFactory() : ovFactory<ovCartridgeTableInfo>("CartridgeTableInfoFactory");
