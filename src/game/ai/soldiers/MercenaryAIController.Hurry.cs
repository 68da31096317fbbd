namespace Game;

// Whoever falls in a round about a bomb watches until it ends. The computer's players do not let him wait: they look for each other, or go for the
// bomb, at once.
public partial class MercenaryAIController
{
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
