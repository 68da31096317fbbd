namespace Game;

public sealed class ovDialogFactory : ovFactory<ovDialogList>;
