namespace Game;

public sealed partial class Ad_InterstitialVideo : ADManager;
