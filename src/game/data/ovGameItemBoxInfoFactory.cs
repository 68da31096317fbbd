/*
 * Holds ovGameItemBoxInfo records and relies on ovFactory for everything else.
 */
namespace Game;

[FactoryMenu("GameItemBox", 300000)]
public sealed class ovGameItemBoxInfoFactory() : ovFactory<ovGameItemBoxInfo>("GameItemBoxInfoFactory");
