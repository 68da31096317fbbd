namespace Game;

// Soldiers who shoot at each other from the same covers, magazine after magazine, do not go on for ever: the nearest enemy comes round.
public partial class MercenaryAIController
{
    const float LongEnough = 8, Breath = 4;         // seconds; whoever holds his fire for so long rests, and is let

    sealed class Stand
    {
        public WayPoint? Cover;
        public int Kills;
        public float Since, FiredAt;
    }

    readonly Dictionary<CharacterHuman, Stand> stands = [];

    void WatchStands()
    {
        foreach (var seen in enemyState)
            if (seen.gameChar is CharacterHuman enemy) Watch(enemy);
    }

    void Watch(CharacterHuman enemy)
    {
        if (!stands.TryGetValue(enemy, out var stand)) stands[enemy] = stand = new();
        if (enemy.eActionState == EActionState.Fire) stand.FiredAt = Clock.Now;
        bool goesOn = !enemy.IsMoving() && enemy.waypointCurrent == stand.Cover && enemy.kill == stand.Kills && Clock.Now < stand.FiredAt + Breath;
        if (!goesOn) (stand.Cover, stand.Kills, stand.Since) = (enemy.waypointCurrent, (int)enemy.kill, Clock.Now);
    }

    bool StandsOff(GameCharacter enemy) =>
        enemy is CharacterHuman soldier && stands.TryGetValue(soldier, out var stand) && Clock.Now > stand.Since + LongEnough;
}
