namespace Game;

// Whom a condition watches. Only a health check can watch the player.
public enum EMonsterCheckType { Monster, Boss, All, FromSpawner, Player }

static class MonsterCounts
{
    // How many of them live.
    public static int Remaining(this EMonsterCheckType kind, ActorSpawner?[] spawners)
    {
        var battle = GameInfo.Current;
        int count = 0;
        if (battle != null && kind is EMonsterCheckType.Monster or EMonsterCheckType.All) count += battle.RemainMonsterCount();
        if (battle != null && kind is EMonsterCheckType.Boss or EMonsterCheckType.All) count += battle.RemainBossCount();
        if (kind != EMonsterCheckType.FromSpawner) return count;
        foreach (var spawner in spawners)
            if (spawner != null) count += spawner.GetRemainSpawned();
        return count;
    }
}
