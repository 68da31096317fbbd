namespace Game;

// Where a weapon wants a hand, and which hand when it is held the other way round.
[Stored]
public sealed class IKProfile
{
    public Limb eIKGoal, eIKGoalFlip;
    public SceneObject? trIKTarget, trIKTargetFlip;
}
