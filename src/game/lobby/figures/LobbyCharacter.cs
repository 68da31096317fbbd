/*
 * Stands a soldier on the lobby's stage, arms him, and slides and turns him. Started chooses the
 * item code, and AttachWeapon removes the old weapon and runs AttachWeaponCR, which fills
 * objWeapon and lobbyWeapon for firing, hand placement and the cheering picture. Tick reveals body
 * and weapon once they are finished and moves the figure towards fGoalXpos, while turning is left
 * to callers. Requests are numbered in weapons, so a load that was overtaken while waiting creates
 * nothing.
 */
using System.Numerics;

namespace Game;

// The soldier who stands behind the lobby's pages: he holds his weapon, and the player can turn him.
public sealed class LobbyCharacter : Component
{
    const float RestingTurn = 160, ReturnSpeed = 8, TurnPerPixel = 4, GlideSpeed = 2, Arrived = .01f;
    const string mercenaryBasicWeaponItemCode = "AR00501";

    /// <summary>
    /// Shared by the figures: whichever finds it empty in Started looks it up, and the reset
    /// callback empties it again.
    /// </summary>
    static Camera? mainCam;
    static readonly bool reset = Statics.OnReset(() => mainCam = null);

    public UserSlotType userSlotType { get; set; }
    public bool IsReady { get; private set; }

    SceneObject? weaponRoot, objWeapon;
    LobbyWeapon? lobbyWeapon;
    float fGoalXpos;
    int weapons;                            // counts the requests: only the last one makes a weapon
    bool isArming;                          // it is on its way
    bool charPicked;                        // the touch began on the figure
    bool bUsingHandIK, clipUsesHands;
    float fIKWeight;
    IKProfile[] profileIK = [];

    public string CheeringPicture => Object.Get<Soldier>() is var body && body != null
        ? $"Figure/{body.Skin}/{(objWeapon != null ? Armoury.Of(objWeapon)?.Name : "")}/WinUp" : "";

    protected override void Created()
    {
        weaponRoot = Object.Descendant(Rig.WeaponR, true);
        if (Object.Get<Soldier>() is var body && body != null) body.Visible = false;
        // Leaves no way to go at first; a goal of 0 would make Tick slide him there.
        fGoalXpos = Object.Position.X;
    }

    protected override void Started()
    {
        var lobby = LobbyUI.instance;
        var player = lobby != null && lobby.isFriendPage
            ? Registry.GetFriendLobbyPlayer(Registry.FriendUser.lSelectedCharacterISN) : Registry.GetLobbyPlayer(userSlotType);
        if (player != null) AttachWeapon(player.EquipData.a_itemcode);
        if (mainCam == null && Scene.FindAny("Main Camera") is var eye && eye != null) mainCam = eye.Get<Camera>();
    }

    // A mercenary keeps his own.
    public void AttachWeapon(string itemcode)
    {
        // The first weapon made stays, and whatever code was asked for is replaced by the basic
        // one.
        if (userSlotType == UserSlotType.Mercenary1)
        {
            if (objWeapon != null) return;
            itemcode = mercenaryBasicWeaponItemCode;
        }
        else objWeapon.Destroy();
        (objWeapon, lobbyWeapon) = (null, null);
        // Raised for an empty code too, so that a load still under way gives up when it wakes.
        weapons++;
        // Must be set before the coroutine runs, because that is what clears it.
        isArming = itemcode != "";
        if (isArming) Run(AttachWeaponCR(QZManager.GetFactoryIndexFromItemCode(itemcode)));
    }

    public Steps AttachWeaponCR(int weaponIndex)
    {
        int number = weapons;
        var info = GameFactory.Find<ovWeaponInfo>(weaponIndex);
        if (info == null)
        {
            isArming = false;
            yield break;
        }
        var resources = Resources;
        if (resources.UseAssetBundle) yield return Wait.For(resources.LoadAssetBundle(info.objDirName));
        // If request 1 waits for its bundle while request 2 raises weapons to 2, then 1 differs
        // from 2 and the first ends here. It leaves isArming alone, which by now describes the
        // newer request.
        if (number != weapons) yield break;
        info.OnLoad();
        info.CreateLobbyWeapon(Vector3.Zero, Quaternion.Identity, weaponRoot, out objWeapon);
        isArming = false;
        if (objWeapon != null)
        {
            lobbyWeapon = objWeapon.Get<LobbyWeapon>();
            if (Object.Get<Soldier>() is var soldier && soldier != null && Armoury.Of(objWeapon) is { } kind) soldier.TakeOnStage(objWeapon, kind);
        }
        ShowWhatIsFinished();
        if (clipUsesHands) SetIKLobbyWeapon();      // it asks for that only now and then
    }

    // He comes with his weapon, and both as fine as they will be: what is there before that is made for a distance.
    // A large window takes him off the stage, as it hides the page: his legs would stand below it.
    void ShowWhatIsFinished()
    {
        var body = Object.Get<Soldier>();
        var weapon = objWeapon != null ? objWeapon.Get<Model>() : null;
        bool isWeaponFinished = weapon == null || weapon.IsFinished;
        // Once true it stays true, so a later change of weapon does not hide the body; only the
        // new weapon waits until it is finished. A figure without a Soldier is ready at once.
        IsReady = IsReady || body == null || body.IsFinished && !isArming && isWeaponFinished;
        bool isShown = IsReady && (LobbyUI.instance == null || !LobbyUI.instance.IsBehindWindow);
        if (body != null) body.Visible = isShown;
        if (weapon != null) weapon.Visible = isWeaponFinished && isShown;
    }

    [Handler] public void ChangeGoalXpos(float x) => fGoalXpos = x;
    [Handler] public void ChangeScaleForLobby() => Object.LocalScale = new(2);

    [Handler]
    public void ShootEvent()
    {
        if (lobbyWeapon != null) lobbyWeapon.PostFire();
    }

    protected override void Tick()
    {
        ShowWhatIsFinished();
        var at = Object.Position;
        if (at.X == fGoalXpos) return;
        // Each frame covers Delta * 2 of the remaining way: with 1 unit to go and 0.02 s, he moves
        // 0.04. As the steps shrink with the distance, the goal is taken exactly once he is within
        // .01, and the equality test above then ends the work.
        float way = fGoalXpos - at.X, x = at.X + Clock.Delta * GlideSpeed * way;
        bool isThere = MathF.Abs(x - fGoalXpos) < Arrived || MathF.Abs(GlideSpeed * way) < Arrived;
        Object.Position = at with { X = isThere ? fGoalXpos : x };
    }

    // The hands go to the places that the weapon names.
    [Handler]
    public void SetIKLobbyWeapon()
    {
        // Remembered even without a weapon, so that AttachWeaponCR can repeat the request when the
        // weapon arrives.
        clipUsesHands = true;
        if (lobbyWeapon == null) return;
        profileIK = lobbyWeapon.weaponIK;
        bUsingHandIK = profileIK.Length > 0;
        fIKWeight = 1;
    }

    [Handler]
    public void SetIKEnable(bool bEnable)
    {
        // Switching off also forgets the clip's request; switching on restores the weight but
        // makes no request.
        clipUsesHands &= bEnable;
        fIKWeight = bEnable ? 1 : 0;
    }

    protected override void PoseHands(int layer)
    {
        var soldier = Object.Get<Soldier>();
        // HoldPlanted is tried first, even if the weapon names no places for the hands. Only when
        // it does not take over, and bUsingHandIK is set, do the profiles below apply.
        if (objWeapon != null && soldier != null && soldier.HoldPlanted() || !bUsingHandIK) return;
        foreach (var hand in profileIK)
            if (hand.trIKTarget is var grip && grip != null && soldier != null) soldier.HoldInBoth(grip.Position, grip.Rotation, fIKWeight);
    }

    // Whether the player points at the figure.
    public bool IsLobbyCharPick()
    {
        // Without a camera there is nothing to aim with, so the figure counts as picked and can
        // still be turned.
        if (mainCam == null) return true;
        var (from, direction) = mainCam.ScreenRay(Input.Touches.Length > 0 ? Input.Touches[0].Position : Input.Pointer);
        return Physics.Ray(from, direction, out var hit) && Layers.Name(hit.Layer) is "Character" or "CharacterHitBox";
    }

    // Turns back to how he stands when nobody touches him.
    public void Init_Rotation_LobbyCharacter(bool bRotateImmediate)
    {
        var rest = Rotations.FromEuler(new(0, RestingTurn, 0));
        // At 0.02 s a frame closes 0.16 of the gap. The cap matters for frames longer than 0.125
        // s, whose share would exceed 1 and carry him past the rest position.
        Object.Rotation = bRotateImmediate ? rest : Quaternion.Lerp(Object.Rotation, rest, MathF.Min(1, Clock.Delta * ReturnSpeed));
    }

    public void Update_Rotation_LobbyCharacter()
    {
        float turn = 0;
        if (Input.Touches.Length == 0) charPicked = false;
        else
        {
            var touch = Input.Touches[0];
            // Decided only as the touch begins and kept until no touch is left: a drag may leave
            // the figure and still turn him, while one that began on a control never does.
            if (touch.Phase == TouchPhase.Began) charPicked = Pointing.At(touch.Position) == null && IsLobbyCharPick();
            if (touch.Phase is TouchPhase.Moved or TouchPhase.Still) turn = touch.Moved.X * TurnPerPixel;
        }
        // A finger held still keeps him as he is, since the way back to rest starts only when he
        // is not picked. A move of 10 pixels to positive X turns him by -40.
        if (charPicked) Object.Turn(Vector3.UnitY, -turn);
        else Init_Rotation_LobbyCharacter(false);
    }
}
