namespace Game;

// Whoever falls in a round about a bomb watches until it ends. The computer's players do not let him wait: they look for each other, or go for the
// bomb, at once and under fire, and shoot at each other more often and better. Against a person they fight as ever.
public partial class MercenaryAIController
{
    const float RestWhenAwaited = .45f;      // of the usual, between two bursts

    bool PressesOn => targetChar != null && !targetChar.IsPlayedByPerson && IsEndAwaited;

    static bool IsEndAwaited
    {
        get
        {
            if (!InGameScene.IsNetworked || !Util.IsDemolitionModePlay()) return false;
            foreach (var player in Registry.BattleRoom.Players)
                if (!player.IsAI && player.GameCharacter is CharacterHuman { IsEscaped: false } soldier && soldier.IsDead()) return true;
            return false;
        }
    }
}
