/*
 * Holds the disassembly records, which pair a weapon and star count with its returns.
 */
namespace Game;

[FactoryMenu("WeaponDisassembleData Table", 375000)]
public sealed class ovWeaponDisassembleDataFactory() : ovFactory<ovWeaponDisassembleData>("WeaponDisassembleDataFactory");
