/*
 * Holds the packages, each listing the items it is made of.
 */
namespace Game;

[FactoryMenu("ItemPackage Info", 5000)]
public sealed class ovItemPackageInfoFactory() : ovFactory<ovItemPackageInfo>("ItemPackageInfoFactory");
