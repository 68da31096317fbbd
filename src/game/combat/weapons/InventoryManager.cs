namespace Game;

// What a character carries, in the order in which he changes weapons.
public sealed partial class InventoryManager : Component
{
    public GameCharacter? OwnerCharacter;
    public readonly List<InventoryActor> Inventories = [];
    public Weapon? NextWeapon;          // comes into the hand with the next change

    public Weapon? weaponToChange => NextWeapon;

    protected override void Created() => OwnerCharacter = Object.Get<GameCharacter>();

    // Makes and equips what the records name; only where the character is run, and only in a match.
    public void ApplyActorInventory(ActorInventoryInfo?[]? InvInfoArray)
    {
        if (InvInfoArray == null || OwnerCharacter == null || !OwnerCharacter.IsMaster()) return;
        if (GameActor.GetGameInfo() == null) return;
        if (Core.ScenePresenter is not InGameScene scene) return;
        foreach (var record in InvInfoArray)
            if (record != null) Spawn(scene, OwnerCharacter, record);
    }

    void Spawn(InGameScene scene, GameCharacter owner, ActorInventoryInfo record)
    {
        if (record.factoryItemBase == null) record.SetupFactoryItem();
        if (record.factoryItemBase == null || Registry.MyPlayer?.SeatInfo is not { } seat) return;
        var package = record.factoryItemBase.netPackageID;
        var actor = scene.SpawnActor(seat.MakeUniqueID(), owner.iActorID, owner.uNetId, owner.GetTeamID(), record.level, 0,
            package, Object.Position, Object.Rotation);
        if (actor == null) return;
        actor.netpackageuid = package;
        if (record.eInvenType == EUserInventoryType.Weapon && actor is Weapon weapon) Fit(weapon, record);
        actor.Object.Call(nameof(Weapon.Equip), record.eEquipState);
        AddToInventory(actor);
    }

    static void Fit(Weapon weapon, ActorInventoryInfo record)
    {
        if (record.strBoneName_OnArm != "") weapon.strBoneName_OnArm = record.strBoneName_OnArm;
        if (record.strBoneName_OnSheath != "") weapon.strBoneName_OnSheath = record.strBoneName_OnSheath;
        if (weapon.eWeaponSlot == EWeaponSlot.None) weapon.eWeaponSlot = record.eWeaponSlot;
    }

    // Only what can be carried, and each thing once.
    public void AddToInventory(GameActor? invComp)
    {
        if (invComp != null && invComp is InventoryActor carried && !Inventories.Contains(carried)) Inventories.Add(carried);
    }

    // Queues the weapon that follows; asked again before the change, the one after that.
    public bool CanChangeWeapon(Weapon? currentWeapon)
    {
        var next = FindNextWeapon(NextWeapon != null ? NextWeapon : currentWeapon);
        if (next != null) NextWeapon = next;
        return next != null;
    }

    public bool ChangeWeapon(Weapon? previousWeapon)
    {
        if (NextWeapon == null) return false;
        if (previousWeapon != null) previousWeapon.Equip(EEquipState.Equip);
        NextWeapon.Equip(EEquipState.Use);
        NextWeapon = null;
        if (OwnerCharacter != null) OwnerCharacter.skillManager.StopAllGunSkillBuff();
        return true;
    }

    public void SetNextWeapon(Weapon? wp)
    {
        if (wp != null && Inventories.Contains(wp)) NextWeapon = wp;
    }

    // After the last weapon comes the first, which may be the same one.
    public Weapon? FindNextWeapon(Weapon? currentWeapon)
    {
        int current = currentWeapon == null ? -1 : Inventories.IndexOf(currentWeapon);
        for (int step = 1; step <= Inventories.Count; step++)
            if (Inventories[(current + step) % Inventories.Count] is Weapon weapon) return weapon;
        return null;
    }

    // 0 for one that is not carried.
    public int GetInventoryIndex(Weapon? currentWeapon) => currentWeapon == null ? 0 : Math.Max(0, Inventories.IndexOf(currentWeapon));
}
