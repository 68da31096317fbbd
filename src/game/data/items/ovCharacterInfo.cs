namespace Game;

// A soldier, or the look of one.
[Stored]
public sealed partial class ovCharacterInfo : ovActorFactoryItemBase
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
}

[FactoryMenu("Character Info", 170000)]
public sealed class ovCharacterInfoFactory() : ovFactory<ovCharacterInfo>("CharacterInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovCharacterLevelDataFactory? linkLevelDataFactory;
}
