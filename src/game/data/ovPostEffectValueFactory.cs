namespace Game;

public sealed class ovPostEffectValueFactory : ovFactory<ovPostEffectValueList>;
