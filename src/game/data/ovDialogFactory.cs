/*
 * Holds ovDialogList records, each a whole scene of lines, not a single line.
 */
namespace Game;

[FactoryMenu("Dialog", 380000)]
public sealed class ovDialogFactory() : ovFactory<ovDialogList>("DialogFactory");
