namespace Game;

// What is shot to pieces, a machine or a thing: its clips call for each burst, and for the wreck in its place.
public abstract class BreakableCharacter : GameCharacter
{
    [Stored] public s_DeadEffect[] deadEffect = [];
    [Stored] public bool enableChangeDestroyModel;
    [Stored] public SceneObject? liveModel, destroyModel;
    [Stored] public float hideDestroyTime;              // seconds that the wreck stays; 0: for good

    [Handler] public void OnDeadAnimEvent(int index) => s_DeadEffect.Show(deadEffect, index);

    [Handler]
    public void OnChangeDestroyModel()
    {
        if (!enableChangeDestroyModel) return;
        if (liveModel != null) liveModel.Active = false;
        if (destroyModel != null) destroyModel.Active = true;
        if (hideDestroyTime != 0) Object.Destroy(hideDestroyTime);
    }
}
