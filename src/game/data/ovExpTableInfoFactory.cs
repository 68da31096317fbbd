/*
 * Holds the ovExpTableInfo records as a plain table on the shared factory base.
 */
namespace Game;

[FactoryMenu("exp table", 150000)]
public sealed class ovExpTableInfoFactory() : ovFactory<ovExpTableInfo>("ExpTableInfoFactory");
