namespace Game;

public partial class GameActor
{
    // A bone of the actor's body; none when it has no such one.
    public SceneObject? GetBoneTransform(string boneName) => Object.Descendant(boneName);
}
