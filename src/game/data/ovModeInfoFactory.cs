/*
 * Holds the modes; Util reads match, play and mode type from such a record.
 */
namespace Game;

[FactoryMenu("Mode Info", 80000)]
public sealed class ovModeInfoFactory() : ovFactory<ovModeInfo>("ModeInfoFactory");
