/*
 * Holds ovPostEffectValueList records, so one entry is a list of values.
 */
namespace Game;

[FactoryMenu("PostEffect", 390000)]
public sealed class ovPostEffectValueFactory() : ovFactory<ovPostEffectValueList>("PostEffectValueFactory");
