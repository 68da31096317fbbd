using System.Numerics;

namespace Game;

// A soldier, or the look of one.
[Stored]
public sealed class ovCharacterInfo : ovActorFactoryItemBase
{
    public string strCharacterName = "";
    public WeaponEnumType weaponAllow = WeaponEnumType.ALL;
    public EExpType eExpType = EExpType.None;
    public Status BaseStatus = new();                       // without a table of levels
    public AI_Status BaseAI_Status = new();
    public ovCharacterLevelData? LevelupStatus;
    public int SkillSlotCount;
    [Refer(typeof(ovSkillInfo))] public int[] SkillIndices = [-1, -1, -1, -1, -1];

    protected override ResourceManager.ResourceCategory Category => ResourceManager.ResourceCategory.Characters;

    protected override void Created()
    {
        base.Created();
        if (strCharacterName == "") strCharacterName = strRepresentName;
    }

    // A soldier with a table of levels begins as its first one.
    public override void SecureInit()
    {
        if (LevelupStatus == null) return;
        BaseStatus = LevelupStatus.GetStatus(1) ?? BaseStatus;
        BaseAI_Status = ovCharacterLevelData.At(LevelupStatus.LvupAI_Status, 1) ?? BaseAI_Status;
    }

    // These belong to the table: copy before changing.
    public Status GetStatus(int Level) => (LevelupStatus == null ? null : LevelupStatus.GetStatus(Level)) ?? BaseStatus;
    public AI_Status GetAI_Status(int Level, int starPoint) =>
        (LevelupStatus == null ? null : LevelupStatus.GetAI_Status(Level, starPoint)) ?? BaseAI_Status;

    public override GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position, Quaternion rotation)
    {
        var actor = Place<GameActor>(actorID, ownerID, netID, Level, position, rotation);
        if (actor == null) return null;
        actor.eActorRole = ActorRole.Player;
        actor.SetBaseStatus(GetStatus(Level));
        actor.SetBaseAI_Status(GetAI_Status(Level, starPoint));
        return actor;
    }

    // The figure behind the lobby's pages: it only stands and moves.
    public void CreateLobbyCharacter(Vector3 position, Quaternion rotation, out SceneObject? figure, UserSlotType slotType)
    {
        figure = null;
        if (objPrefab == null) return;
        figure = Scene.Create(objPrefab, position, rotation);
        var soldier = figure.Get<CharacterHuman>();
        bool female = soldier != null && soldier.eSex == eSexKind.Female;
        soldier.DestroyNow();
        figure.Get<InventoryManager>().DestroyNow();
        figure.Get<PlayerRagdoll>().DestroyNow();
        figure.Get<EventSound>().DestroyNow();
        figure.Get<Agent>().DestroyNow();
        figure.Get<CharacterCollider>().DestroyNow();
        figure.Add<LobbyCharacter>().userSlotType = slotType;
        if (figure.Get<Soldier>() is var body && body != null) body.Finest = Detail.Close;
        var animator = figure.Get<Animator>();
        if (animator == null) return;
        animator.Graph = Assets.Get<AnimatorGraph>(slotType != UserSlotType.Master
            ? "Animator/Lobby_support_f" : female ? "Animator/Lobby_pc_f" : "Animator/Lobby_pc");
        animator.RootMotion = true;
    }
}

[FactoryMenu("Character Info", 170000)]
public sealed class ovCharacterInfoFactory() : ovFactory<ovCharacterInfo>("CharacterInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovCharacterLevelDataFactory? linkLevelDataFactory;
}
