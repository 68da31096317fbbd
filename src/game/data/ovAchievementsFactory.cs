/*
 * Holds the ovAchievements records, the type that GameReport gathers and filters by play type.
 */
namespace Game;

[FactoryMenu("Achievements", 90000)]
public sealed class ovAchievementsFactory() : ovFactory<ovAchievements>("AchievementsFactory");
