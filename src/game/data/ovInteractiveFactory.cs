/*
 * Holds the records of interactive objects, typed as ovInteractiveInfo.
 */
namespace Game;

[FactoryMenu("Interactive Object Data", 270000)]
public sealed class ovInteractiveFactory() : ovFactory<ovInteractiveInfo>("InteractiveFactory");
