/*
 * Holds ovGameConfigure records; the name given to the base is the shorter "ConfigureFactory".
 */
namespace Game;

[FactoryMenu("Game Configure", 100)]
public sealed class ovGameConfigureFactory() : ovFactory<ovGameConfigure>("ConfigureFactory");
