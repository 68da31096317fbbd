/*
 * Keeps a weapon per slot and the one in the hands, and passes firing, hiding and aiming on to
 * them. The aiming methods end in Aim, which stores a shot as two points; a bare direction first
 * becomes a point at the weapon's full range. SetCurrentWeapon takes a weapon into the hands and
 * sets the hand IK by it, while SetWeaponHandType attaches it to the arm. ChangeWeapon leaves the
 * change to the inventory and then tells the HUD.
 */
using System.Numerics;

namespace Game;

// The weapons in the character's slots, and the one in its hands. An empty slot does nothing.
public partial class GameCharacter
{
    public InventoryManager? InventoryManager { get; set; }
    /// <summary>
    /// None equals the number of slots and so is no valid index; GetWeapon and SetWeapon check for
    /// it first.
    /// </summary>
    public readonly Weapon?[] weaponSlots = new Weapon?[(int)EWeaponSlot.None];
    public Weapon? currentWeapon;
    public bool bHandFlip;                      // it is held the other way round
    protected bool? shownInLeftHand;            // none: as that says

    public bool HoldsInLeftHand => shownInLeftHand ?? bHandFlip;

    public bool bUsingHandIK;
    public IKProfile[]? profileIK;
    public float fIKWeight;
    protected WeaponKind? heldKind;

    public Weapon? GetWeapon(EWeaponSlot slot) => slot == EWeaponSlot.None ? null : weaponSlots[(int)slot];

    public void SetWeapon(EWeaponSlot slot, Weapon? weap)
    {
        if (slot != EWeaponSlot.None) weaponSlots[(int)slot] = weap;
    }

    public bool StartFire(EWeaponSlot slot) => GetWeapon(slot) is var weapon && weapon != null && weapon.StartFire();

    public void StopFire(EWeaponSlot slot)
    {
        if (GetWeapon(slot) is var weapon && weapon != null && weapon.CanFire()) weapon.StopFire();
    }

    public void StopFireAll()
    {
        // Unlike StopFire this does not ask CanFire, so a weapon that cannot fire just now is told
        // to stop as well.
        foreach (var weapon in weaponSlots)
            if (weapon != null) weapon.StopFire();
    }

    public void HideWeapon(EWeaponSlot slot, bool bHide)
    {
        if (GetWeapon(slot) is var weapon && weapon != null) weapon.SetHide(bHide);
    }

    public void SetWeaponTarget(EWeaponSlot slot, Vector3 aimfrom, Vector3 aimTo, Vector3 direction) =>
        Aim(GetWeapon(slot), aimfrom, aimTo);

    public void SetWeaponTarget(EWeaponSlot slot, Vector3 aimTo) => AimFromMuzzle(GetWeapon(slot), aimTo);

    public void SetWeaponTargetWeaponDir(EWeaponSlot slot)
    {
        if (GetWeapon(slot) is var weapon && weapon != null) AimAtFullRange(weapon, weapon.forward);
    }

    public virtual void SetWeaponTarget(Vector3 aimfrom, Vector3 aimTo, Vector3 direction) => Aim(currentWeapon, aimfrom, aimTo);

    public virtual void SetWeaponDirection(Vector3 direction)
    {
        // The direction must have length 1, since it is multiplied by the range: a length of 2
        // would put the end at twice fMaxRange.
        if (currentWeapon != null) AimAtFullRange(currentWeapon, direction);
    }

    public virtual void SetWeaponTargetPosition(Vector3 shotTarget)
    {
        // The shot's line runs through the target and on to the full range: with a target 10
        // metres off and a range of 100, the end lies 90 metres behind it.
        if (currentWeapon != null) AimAtFullRange(currentWeapon, Vectors.Normalise(shotTarget - currentWeapon.GetBulletSpawnPosition()));
    }

    static void AimAtFullRange(Weapon weapon, Vector3 direction) =>
        AimFromMuzzle(weapon, weapon.GetBulletSpawnPosition() + direction * weapon.fMaxRange);

    static void AimFromMuzzle(Weapon? weapon, Vector3 to)
    {
        if (weapon != null) Aim(weapon, weapon.GetBulletSpawnPosition(), to);
    }

    static void Aim(Weapon? weapon, Vector3 from, Vector3 to)
    {
        if (weapon != null) (weapon.vFireFrom, weapon.vFireDest) = (from, to);
    }

    public virtual void SetCurrentWeapon(Weapon? weaponobj)
    {
        currentWeapon = weaponobj;
        // Empty hands leave the IK, its profile and heldKind as the last weapon set them.
        if (weaponobj == null) return;
        bUsingHandIK = weaponobj.weaponIK.Length > 0;
        profileIK = bUsingHandIK ? weaponobj.weaponIK : null;
        heldKind = Armoury.Of(weaponobj.Object);
        if (IsMyPlayerActor()) Armoury.ShowOwn(weaponobj.Object, weaponobj.iRemainAmmun > 0);
        SetIKEnable(bUsingHandIK);
    }

    public void SetWeaponHandType()
    {
        if (currentWeapon != null)
            currentWeapon.AttachTo(Object, HoldsInLeftHand ? currentWeapon.strBoneName_OnArmFlip : currentWeapon.strBoneName_OnArm);
    }

    public int GetCurrWeaponIndex() => InventoryManager == null ? 0 : InventoryManager.GetInventoryIndex(currentWeapon);

    // As the player's squad does, and everybody where there are only rifles.
    public bool KeepsItsWeapon =>
        !Util.IsEnableChangeWeapon() || Util.IsSinglePlay() && TeamID == (int)ETeam.Red && !IsMyPlayerActor();

    public bool CanChangeWeapon() =>
        InventoryManager != null && !KeepsItsWeapon && InventoryManager.CanChangeWeapon(currentWeapon);

    public bool ChangeWeapon()
    {
        if (InventoryManager == null || !InventoryManager.ChangeWeapon(currentWeapon)) return false;
        var hud = GameUI.instance;
        if (hud == null) return true;
        // At most one of the two runs: while spectating only for a character that is not one's
        // own, otherwise only for one's own.
        if (SpectatingHelper.IsSpectating && !IsMyPlayerActor()) hud.ChangeWeaponSlot_TargetPlayer(this);
        if (!SpectatingHelper.IsSpectating && IsMyPlayerActor()) hud.ChangeWeaponSlot_MyPlayer(this);
        return true;
    }

    public bool IsFireStateHold()
    {
        if (currentWeapon == null) return false;
        // A weapon that is holding its fire is enough by itself. Otherwise it must be able to fire
        // and the button be down, and without a GameInput the button counts as down.
        return currentWeapon.IsFireHolding() || currentWeapon.CanFire() && (GameInput == null || GameInput.GetButton(EInputCommand.Fire1));
    }

    [Handler] public void SetIKEnable(bool bEnable) => fIKWeight = bEnable ? 1 : 0;
}
