namespace Game;

public sealed class ovAchievementsFactory : ovFactory<ovAchievements>;
