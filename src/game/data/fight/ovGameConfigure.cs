namespace Game;

// What holds in every match; the record of key 0 counts.
[Stored]
public sealed class ovGameConfigure : ovFactoryItemBase
{
    public ovBattleInfo? PVP_1on1Battle, PVP_3on3Battle;
    public HitBoxRatio[] hitboxRatio = [new(), new(), new(), new()];
}

[FactoryMenu("Game Configure", 100)]
public sealed class ovGameConfigureFactory() : ovFactory<ovGameConfigure>("ConfigureFactory");
