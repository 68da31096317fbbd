namespace Game;

// Now and then he shoots at the drum beside his enemy. A person is spared that: he would not know what has struck him.
public partial class MercenaryAIController
{
    const int SeesDrumOneIn = 3;

    SceneObject? DrumBeside(GameCharacter enemy) =>
        bPvP_Play && !enemy.IsPlayedByPerson && OneIn(SeesDrumOneIn) ? BurstsInBlast.Beside(enemy, Eye()) : null;
}
