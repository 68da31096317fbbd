namespace Game;

// In a team match among players nobody sits out his last drop of blood behind a cover: the two enemies who are nearest come round it.
// So does one for whoever stands off.
public partial class MercenaryAIController
{
    const float AlmostDead = .25f;      // of his health
    const int Hunters = 2;
    const float LongEnough = 8;         // seconds, for a stand-off

    GameCharacter? prey;
    bool hurries;                       // takes no rest between two covers

    static bool IsTeamMatchAmongPlayers => InGameScene.IsNetworked && Util.IsTeamPlay();

    // A player's very first match is easy, whoever's client decides for the bots. It brings him his first experience.
    static bool IsSomebodysFirstMatch => Registry.BattleRoom.Players.Exists(player => !player.IsAI && player.Experience == 0);

    void ChoosePrey()
    {
        if (!bPvP_Play || !IsTeamMatchAmongPlayers || Util.IsDemolitionModePlay() || !Body.IsDecidedHere) return;
        prey = NearestPrey();
        hurries = prey != null;
        timePresses = prey != null && StandsOff(prey) && !(Body.IsMoving() && DistanceTo(prey) < MeetingRange);     // he shoots when he is upon him
        if (prey != null) Hunt(prey);
        else goal = null;
    }

    GameCharacter? NearestPrey()
    {
        GameCharacter? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var seen in enemyState)
        {
            var enemy = seen.gameChar;
            if (seen.distance < least && IsFairGame(enemy) && !IsLeftToNearerMates(enemy, seen.distance, HuntersOf(enemy)))
                (nearest, least) = (enemy, seen.distance);
        }
        return nearest;
    }

    int HuntersOf(GameCharacter enemy) => IsAlmostDead(enemy) && !IsSomebodysFirstMatch ? Hunters : StandsOff(enemy) ? 1 : 0;

    static bool StandsOff(GameCharacter enemy) => enemy is CharacterHuman soldier && Clock.Now > soldier.StandsSince + LongEnough;

    static bool IsAlmostDead(GameCharacter enemy) => enemy.Status is { } full && enemy.fHealth_s <= full.MaxHealth * AlmostDead;

    bool IsLeftToNearerMates(GameCharacter enemy, float distance, int hunters)
    {
        int nearer = 0;
        foreach (var actor in Body.teamInfo?.actorPlayers ?? [])
            if (actor is GameCharacter mate && mate != Body && !mate.IsDead() && mate.DistanceFromCenter(enemy.collisionCenter) < distance) nearer++;
        return nearer >= hunters;
    }
}
