namespace Game;

// Whatever takes part in a match.
public partial class GameActor : Component
{
    public uint uNetId = uint.MaxValue;
    public int iActorID = -1;
    public int iFactoryIndex = -1;              // the data record that it was made from
    public int iOwnerActorID = -1;
    public GameActor? OwnerActor;
    public ActorRole eActorRole;
    public EArmorType eActorArmorType = EArmorType.Human;
    public int iLevel = 1;
    public string strMonsterIcon = "";

    public static GameActor? toActor(SceneObject? obj) => toActor<GameActor>(obj);
    public static T? toActor<T>(SceneObject? obj) where T : class => obj == null ? null : obj.Get<T>();

    // Runs when the actor has been made, placed, put in a team and equipped.
    public virtual void PostSpawned() { }
}
