/*
 * Holds ovSendTroopInfo records; the name given to the base is "SendTroopMapFactory".
 */
namespace Game;

[FactoryMenu("SendTroop Info", 140000)]
public sealed class ovSendTroopFactory() : ovFactory<ovSendTroopInfo>("SendTroopMapFactory");
