/*
 * Holds the ovVIPInfo records and leaves lookup to the factory base.
 */
namespace Game;

[FactoryMenu("VIP Info", 200001)]
public sealed class ovVIPInfoFactory() : ovFactory<ovVIPInfo>("VIPInfoFactory");
