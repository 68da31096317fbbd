using System.Numerics;

namespace Game;

// In a match among players nobody sits out his last drop of blood behind a cover: the two enemies who are nearest come round it.
// So does one for whoever stands off. Where all are enemies they also drive out whoever kills from one cover, look for whoever has met nobody,
// and at the end go for the leader.
public partial class MercenaryAIController
{
    const float AlmostDead = .25f;      // of his health
    const int Hunters = 2;
    const float LongEnough = 8;         // seconds, for a stand-off
    const float Lonely = 15;            // and without an enemy
    const float Bored = 8;              // and without a hit, given or taken
    const int KillsFromOneCover = 3;

    GameCharacter? prey;
    bool hurries;                       // takes no rest between two covers

    static bool IsTeamMatchAmongPlayers => InGameScene.IsNetworked && Util.IsTeamPlay();

    // A player's very first match is easy, whoever's client decides for the bots. It brings him his first experience.
    static bool IsSomebodysFirstMatch => Registry.BattleRoom.Players.Exists(player => !player.IsAI && player.Experience == 0);

    void ChoosePrey()
    {
        if (!bPvP_Play || !InGameScene.IsNetworked && !Util.IsIndividualPlay() || Util.IsDemolitionModePlay() || !Body.IsDecidedHere) return;
        prey = NearestPrey();
        hurries = prey != null;
        bool isUponHim = prey != null && Body.IsMoving() && DistanceTo(prey) < MeetingRange;        // then he shoots
        timePresses = prey != null && !isUponHim && !IsUponTarget && (StandsOff(prey) || HoldsCover(prey));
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
            if (seen.distance < least && IsFairGame(enemy) && HuntersOf(enemy) is > 0 and var hunters && !IsLeftToNearer(enemy, seen.distance, hunters))
                (nearest, least) = (enemy, seen.distance);
        }
        return nearest;
    }

    int HuntersOf(GameCharacter enemy)
    {
        if (!InGameScene.IsNetworked) return MissesAFight(enemy) ? 1 : 0;
        bool isEasy = IsSomebodysFirstMatch;
        if (!isEasy && (IsAlmostDead(enemy) || HoldsCover(enemy))) return Hunters;
        return StandsOff(enemy) || IsLonely(enemy) || MissesAFight(enemy) || !isEasy && enemy is CharacterHuman soldier && VersusMode.IsAboutToWin(soldier) ? 1 : 0;
    }

    static bool StandsOff(GameCharacter enemy) => enemy is CharacterHuman soldier && Clock.Now > soldier.StandsSince + LongEnough;

    static bool IsAlmostDead(GameCharacter enemy) => enemy.Status is { } full && enemy.fHealth_s <= full.MaxHealth * AlmostDead;

    static bool HoldsCover(GameCharacter enemy) => Util.IsIndividualPlay() && enemy is CharacterHuman { KillsFromHere: >= KillsFromOneCover };

    static bool IsLonely(GameCharacter enemy) => Util.IsIndividualPlay() && enemy is CharacterHuman soldier && Clock.Now > soldier.MetAt + Lonely;

    // A player waits for no fight, least of all for the first: one comes to him.
    static bool MissesAFight(GameCharacter enemy) => Util.IsIndividualPlay() && enemy is CharacterHuman { IsPlayedByPerson: true } player
        && Clock.Now > player.FoughtAt + Bored;

    // In a demolition the nearest who is free goes for a player who shoots on from one cover, or has killed from there: else he does so round
    // after round.
    CharacterHuman? Marksman()
    {
        foreach (var actor in Body.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { IsPlayedByPerson: true } player && !player.IsDead() && (StandsOff(player) || player.KillsFromHere > 0)
                && IsNearestFreeTo(player)) return player;
        return null;
    }

    bool IsNearestFreeTo(CharacterHuman enemy)
    {
        float distance = DistanceTo(enemy);
        foreach (var mate in Body.LivingMates)
            if (mate.Controller is MercenaryAIController { takesBomb: false } && mate.DistanceFromCenter(enemy.collisionCenter) < distance) return false;
        return true;
    }

    // To mates, or where all are enemies to rivals of the computer's: of a person nobody knows where he goes.
    bool IsLeftToNearer(GameCharacter enemy, float distance, int hunters)
    {
        int nearer = 0;
        bool isAlone = Util.IsIndividualPlay();
        foreach (var actor in isAlone ? Enemies : Body.teamInfo?.actorPlayers ?? [])
            if (actor is GameCharacter other && other != Body && other != enemy && !other.IsDead() && (!isAlone || other.IsAIPlayerActor())
                && other.DistanceFromCenter(enemy.collisionCenter) < distance) nearer++;
        return nearer >= hunters;
    }

    // Where all are enemies a player who ducks has one side that is open: one enemy there is enough, and others do not join in from afar.
    // Nor does anybody from out of the picture of one who fights.
    bool IsLeftToAnother(EnemyStateInfo seen)
    {
        if (IsLeftToPlayer(seen.gameChar)) return true;
        if (!Util.IsIndividualPlay() || seen.distance < MeetingRange || seen.gameChar is not CharacterHuman { IsPlayedByPerson: true } player
            || (player.eMovingState != EMovingState.CoverMove || seen.gameChar == prey) && IsInPictureOf(player)) return false;
        foreach (var actor in Enemies)
            if (actor is CharacterHuman { Controller: MercenaryAIController other } one && one != Body && !one.IsDead()
                && other.targetChar == player && other.State(COMMAND_STATE.AttackState).bStateOccur) return true;
        return false;
    }

    float hitByPlayerAt = float.NegativeInfinity;

    // Where all are enemies, whom a player has hit is his for a moment: nobody takes that kill from him, unless they stand chest to chest.
    bool IsLeftToPlayer(GameCharacter? enemy)
    {
        const float Moment = 2.5f;      // seconds
        return Util.IsIndividualPlay() && enemy is CharacterHuman { Controller: MercenaryAIController his } && Clock.Now < his.hitByPlayerAt + Moment
            && DistanceTo(enemy) > ArmsLength;
    }

    // Two hunters come from two sides, where the level has them. To whoever is defusing a bomb each takes his shortest way.
    SceneObject[] FromAnotherSide(GameCharacter enemy, Vector3 place, SceneObject[] posts)
    {
        const float Apart = 60;     // degrees
        if (enemy == prey && Util.IsIndividualPlay() && enemy is CharacterHuman { IsPlayedByPerson: true } player
            && Array.FindAll(posts, post => IsInPictureOf(player, post.Position)) is { Length: > 0 } before) posts = before;     // he is to see who comes
        if (enemy != prey || enemy is CharacterHuman { WorksBomb: true } || OtherHunter(enemy) is not { } other) return posts;
        var his = other - place;
        var rest = Array.FindAll(posts, post => Vectors.Angle((post.Position - place) with { Y = 0 }, his with { Y = 0 }) > Apart);
        return rest.Length > 0 ? rest : posts;
    }

    Vector3? OtherHunter(GameCharacter enemy)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman { Controller: MercenaryAIController { prey: var his } } hunter
                && hunter != pHuman && his == enemy && !hunter.IsDead()) return hunter.position;
        return null;
    }
}
