namespace Game;

public sealed partial class Ad_RewardVideo : ADManager;
