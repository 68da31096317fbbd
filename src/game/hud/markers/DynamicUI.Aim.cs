using System.Numerics;

namespace Game;

// The cross-hair: that of the weapon, or a count-down while the hands are busy.
public sealed partial class DynamicUI
{
    const float InteractionTime = 4;
    const float NearWall = 2.5f;            // metres ahead of the soldier
    const float BlockedSeconds = .8f;

    public enum EReloadStep { Ready, Action, End }

    readonly string?[] tenths = new string?[600];        // made once each: they are shown frame after frame

    [Stored] public SceneObject[] objAim = [];                  // by EAimType
    [Stored] public SceneObject[] objDroneAim = [];
    [Stored] public Label uiReloadCount, uiInteractionCount;
    [Stored] public Sprite uiReloadGage, uiInteractionGage;

    [Stored] public SceneObject objHitStrokes;
    [Stored] public SceneObject objSpread;                      // round the dot, while he aims a shotgun
    [Stored] public SceneObject objBlocked;                     // over the cross-hair

    public bool AimTarget;                                      // the cross-hair is on an enemy
    public EAimType eAimType;
    public EDroneAimType eDroneAimType = EDroneAimType.NONE;
    EReloadStep eCurrentReloadStep;
    float fReloadCount, blockedAt = float.MinValue, changesAt;

    SceneObject Aim => objAim[(int)eAimType];

    void InitAims()
    {
        foreach (var aim in objAim) aim.Active = aim == Aim;
        InitInteractionUI();
    }

    // Also before he fires, where he sees whom he aims at. It stays for a moment, for in the fight he looks at his enemy, unless he hits.
    protected override void Tick()
    {
        var me = Registry.MyCharacter as CharacterHuman;
        bool mayFire = me != null && !me.IsDead() && !me.IsMoving() && me.AimedAt == null, isFiring = mayFire && me!.eActionState == EActionState.Fire;
        bool isBlocked = mayFire && (GameUI.instance is var hud && hud != null && (isFiring || hud.Advice == Advice.Shoot) && hud.Foes.IsFoeBarred(me!)
            || isFiring && me!.currentCamera is GameCamera view && StrikesNearWall(me, view.Object));
        if (isBlocked && isFiring) blockedAt = Clock.Now;
        const float Doubt = .2f;        // seconds: it does not blink
        bool isBarred = !aimsThrow && (isBlocked || isFiring && Clock.Now < blockedAt + BlockedSeconds);
        if (isBarred == objBlocked.Active) changesAt = Clock.Now + Doubt;
        else if (Clock.Now >= changesAt || !mayFire || aimsThrow) objBlocked.Active = isBarred;
    }

    public void NoteOwnHit() => (blockedAt, changesAt, objBlocked.Active) = (float.MinValue, Clock.Now + BlockedSeconds, false);

    static bool StrikesNearWall(CharacterHuman me, SceneObject eye)
    {
        float reach = Vector3.Dot(me.position - eye.Position, eye.Forward) + NearWall;
        return reach > 0 && Physics.Ray(eye.Position, eye.Forward, out _, reach, GameRayCheckLayer.GroundLayerMask);
    }

    // While the player works at something, his progress stays.
    public void InitInteractionUI()
    {
        if (Registry.MyCharacter is not CharacterHuman { eActionState: EActionState.Interaction }) ShowInteraction(0);
    }

    public static EAimType GetAimType(EWeaponType type) => type switch
    {
        EWeaponType.Assault or EWeaponType.Machinegun => EAimType.Rifle,
        EWeaponType.Sniper => EAimType.Sniper,
        EWeaponType.Rocket => EAimType.Rocket,
        _ => EAimType.Default,
    };

    // Once a frame.
    public void SetAimType(EActionState state, EWeaponType type, float reloadTime, float interactionTime, bool bInteraction)
    {
        Switch(state switch
        {
            EActionState.Idle => bInteraction ? EAimType.Interaction : EAimType.Default,
            EActionState.Reload => EAimType.Reload,
            EActionState.Interaction => EAimType.Interaction,
            _ => GetAimType(type),
        });
        objSpread.Active = state == EActionState.Fire;
        if (state == EActionState.Reload) CountReload(reloadTime);
        else if (state == EActionState.Interaction) ShowInteraction(interactionTime);
    }

    public void ShowAim(bool shown) => Aim.Active = shown;

    // While he aims a grenade the ring lies where it will land, also behind cover: a second one in the middle would promise something else.
    public void PutAim(Vector3? landing)
    {
        var place = landing is { } spot && Camera.Main is Camera view && view != null && InView.IsOnScreen(spot) ? InView.OnHud(view, spot) : default;
        Aim.LocalPosition = place with { Z = 0 };
        aimsThrow = landing != null;
    }

    bool aimsThrow;

    void Switch(EAimType next)
    {
        if (next == eAimType) return;
        Aim.Active = false;
        (eAimType, eCurrentReloadStep) = (next, EReloadStep.Ready);
        Aim.Active = true;
    }

    // Between two single shots, as he works the bolt: a count-down like that of a reload.
    public void ShowPause(float left, float whole)
    {
        Switch(EAimType.Reload);
        eCurrentReloadStep = EReloadStep.Ready;     // a reload may follow
        ShowReload(left, whole);
    }

    void CountReload(float reloadTime)
    {
        if (eCurrentReloadStep == EReloadStep.End) return;
        fReloadCount = eCurrentReloadStep == EReloadStep.Ready ? reloadTime : fReloadCount - Clock.Delta;
        eCurrentReloadStep = fReloadCount < 0 ? EReloadStep.End : EReloadStep.Action;
        ShowReload(fReloadCount, reloadTime);
    }

    void ShowReload(float left, float whole)
    {
        uiReloadCount.Text = Seconds(MathF.Floor(left * 10));
        uiReloadGage.FillAmount = 1 - left / whole;
    }

    void ShowInteraction(float spent)
    {
        uiInteractionCount.Text = Seconds(MathF.Round((InteractionTime - spent) * 10));
        uiInteractionGage.FillAmount = spent / InteractionTime;
        if (GameUI.instance is not GameUI hud || hud == null) return;
        uiInteractionGage.Color = hud.IsHitAtWork ? Theme.Ember : Theme.Leaf;
        // The display may still be on its way in.
        if (hud.controller.uiBomb_Bt.done is Sprite done && done != null) done.FillAmount = uiInteractionGage.FillAmount;
    }

    string Seconds(float inTenths)
    {
        int count = Math.Clamp((int)inTenths, 0, tenths.Length - 1);
        return tenths[count] ??= (count / 10f).Written("0.0");
    }

    public void DrawAim(Vector3 screenPos) => Aim.LocalPosition = UIUtil.ConvertPosToUI(screenPos);

    // My shot has hit. The farther off, the smaller are the strokes, at the same distance from him: they would else cover whom they frame.
    public void AimEffectSet(float distance = 0)
    {
        const float Near = 10, Smallest = .6f;
        var size = new Vector3(Math.Clamp(Near / MathF.Max(distance, Near), Smallest, 1));
        foreach (var stroke in objHitStrokes.Children) stroke.LocalScale = size;
        Aim.RestartTweens();
    }

    public void AimColorSet(bool set)
    {
        if (eAimType == EAimType.Reload) return;
        AimTarget = set;
        Tint(Aim);
        if (eDroneAimType != EDroneAimType.NONE) Tint(objDroneAim[(int)eDroneAimType]);

        void Tint(SceneObject aim)
        {
            if (aim.Get<ColorHelper>() is ColorHelper colors) colors.SetSpriteColor(set);
        }
    }

    public void ControlRecoil(float current, float max)
    {
        if (Aim.Get<RecoilHelper>() is RecoilHelper arms) arms.ControlRecoil_UI(current, max);
    }

    public void SetDroneAimType(EDroneAimType type)
    {
        eDroneAimType = type;
        if (type != EDroneAimType.NONE) objDroneAim[(int)type].Active = true;
    }
}
