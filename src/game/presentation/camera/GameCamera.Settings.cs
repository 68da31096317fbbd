using System.Numerics;

namespace Game;

// The soldier names what he is doing ("Run", "Cover", "Fire" ...), and the camera blends to the setting of that name.
public sealed partial class GameCamera
{
    [Stored]
    public sealed class CameraSetting
    {
        public string strTag = "";
        public float fDistanceFromTarget, fFov, fOffsetHeight;
        public float fTouchMouseSpeed = GameInput.UsualSensitivity;

        public void SetFrom(CameraSetting other)
        {
            strTag = other.strTag;
            SetBetween(other, other, 0);
        }

        public void SetBetween(CameraSetting from, CameraSetting to, float part)
        {
            fDistanceFromTarget = float.Lerp(from.fDistanceFromTarget, to.fDistanceFromTarget, part);
            fFov = float.Lerp(from.fFov, to.fFov, part);
            fOffsetHeight = float.Lerp(from.fOffsetHeight, to.fOffsetHeight, part);
            fTouchMouseSpeed = float.Lerp(from.fTouchMouseSpeed, to.fTouchMouseSpeed, part);
        }
    }

    const string Fire = "Fire", Sniper = "Sniper", Idle = "Idle", Cover = "Cover";
    const float LeastViewOfScope = 7, CloseBy = 3, AtWall = 2, ScopeDelay = .2f, ScopePatience = .35f;      // metres beyond him; seconds
    const float ScopeSettles = .15f;                    // seconds: so long it may have no free view at first
    const float FireZoomDelay = .1f;                    // a tap on the trigger does not move the camera

    [Stored] public string strDefaultCamSet = "";
    [Stored] public CameraSetting[] camSets = [];       // the first stands for "Fire" when the player wants no zoom
    [Stored] public bool bDisableUIOnAfterSnipe;
    public readonly CameraSetting currentCamSet = new(), transFromCamSet = new(), transTargetCamSet = new();
    readonly CameraSetting shownCamSet = new();         // that of the last picture, which follows softly
    public bool bInCamTransition;
    float fTimeCameraTransition, fTimeElapseTransition;
    EActionState delayCamTransition_ActionState;
    bool bSniperZoom;
    Vector3? lensFromHim;                               // as he sees it, when he last looked through it since he has raised his weapon
    bool isThroughScope;                                // in the last picture: glass, enlargement and hidden soldier come and go together, within one frame

    public bool IsSniperZoom { get => bSniperZoom; set => bSniperZoom = value; }

    public bool IsAttackCamSet() => currentCamSet.strTag is Fire or Sniper;

    CameraSetting? FindSetting(string tag)
    {
        foreach (var setting in camSets)
            if (setting.strTag == tag) return setting;
        return null;
    }

    public void SetSnipeFOV(float fov) => FindSetting(Sniper)?.fFov = fov;

    public void StartCameraTransition(string newCameraTag, float transitionTime, GameInput? input)
    {
        if (FindSetting(newCameraTag) == null) return;
        ForgetScope();
        if (!bSniperZoom) lensFromHim = null;           // he may stand at another edge, or bear it on the other shoulder
        if (!Object.ActiveInTree) _StartCameraTransition(newCameraTag, transitionTime, input);
        else if (newCameraTag == Fire) Run(ZoomIfStillFiring(transitionTime, input));
        else if (newCameraTag == Sniper) Run(KeepScopeFree(transitionTime, input));
        else if (newCameraTag is Idle or Cover && bSniperZoom && StaysAtScope) Run(CloseScopeOnceSeen(newCameraTag, transitionTime, input));
        else _StartCameraTransition(newCameraTag, transitionTime, input);
    }

    // What was to open or close it later no longer does.
    void ForgetScope()
    {
        Stop(nameof(KeepScopeFree));
        Stop(nameof(CloseScopeOnceSeen));
    }

    // He keeps it at his eye while whom he has shot falls. Whoever runs has other worries.
    public void StayWith(GameCharacter victim)
    {
        if (bSniperZoom && characterTarget != null) killInScope.Begin(victim, characterTarget.GetViewDirection());
    }

    bool StaysAtScope => killInScope.Lasts || characterTarget is CharacterHuman { AimsOnAfterSkill: true };

    Steps CloseScopeOnceSeen(string tag, float transitionTime, GameInput? input)
    {
        while (StaysAtScope && characterTarget is CharacterHuman { eActionState: not EActionState.ChangeWeapon }
            && !IsBarred(Object.Position, Object.Forward, AtWall))
            yield return Wait.Frame;
        _StartCameraTransition(tag, transitionTime, input);
    }

    Steps ZoomIfStillFiring(float transitionTime, GameInput? input)
    {
        delayCamTransition_ActionState = EActionState.Fire;
        yield return Wait.Seconds(FireZoomDelay);
        if (Registry.MyCharacter is CharacterHuman me && !me.IsDead() && me.eActionState == delayCamTransition_ActionState)
            _StartCameraTransition(Fire, transitionTime, input);
    }

    // Through it he would see nothing but some boards of what is close by, and nobody; or his shots would strike an edge right before him.
    bool LooksAtWall
    {
        get
        {
            const float Aside = .7f;        // of the way to the edge of the glass
            if (characterTarget == null) return false;
            var eye = Lens;
            var ahead = Vectors.Normalise(Object.Position + Object.Forward * UsualRange - eye);
            if (!IsBarred(eye, ahead, LeastViewOfScope)) return false;
            float half = MathF.Tan(float.DegreesToRadians(FindSetting(Sniper)!.fFov / 2)) * Aside;
            return (IsBarred(eye, ahead, CloseBy) || IsWall(Object.Right) && IsWall(-Object.Right) && IsWall(Object.Up)) && !HasEnemyAhead(eye, ahead, half);

            bool IsWall(Vector3 side) => IsBarred(eye, ahead + side * half, LeastViewOfScope);
        }
    }

    // Where it is or would be again: from behind him he may see past what fills the glass, and would raise and lower it without end.
    Vector3 Lens => bSniperZoom ? Object.Position
        : lensFromHim is { } from ? characterTarget!.position + Vector3.Transform(from, Rotations.Look(characterTarget.GetViewDirection()))
        : pivot - Object.Forward * (ShareOfRoom * FindSetting(Sniper)!.fDistanceFromTarget);

    bool IsBarred(Vector3 eye, Vector3 way, float beyondHim) => characterTarget != null && Physics.Ray(eye, way, out _,
        Vector3.Dot(characterTarget.HeadPosition - eye, Object.Forward) + beyondHim, cameraConflictLayermask);

    bool HasEnemyAhead(Vector3 eye, Vector3 ahead, float half)
    {
        const float HalfBody = .5f;
        foreach (var actor in characterTarget!.teamInfo?.enemies ?? [])
        {
            if (actor.IsDead()) continue;
            var way = actor.GetAimTarget(0) - eye;
            float depth = Vector3.Dot(way, ahead);
            if (depth > 0 && Vector3.Distance(way, ahead * depth) < HalfBody + half * depth
                && !Physics.Ray(eye, way, out _, way.Length(), cameraConflictLayermask)) return true;
        }
        return false;
    }

    // Before a wall he looks past his scope, and aims as with any other weapon.
    Steps KeepScopeFree(float transitionTime, GameInput? input)
    {
        while (true)
        {
            if (LooksAtWall) _StartCameraTransition(Fire, ScopeDelay, input);
            while (LooksAtWall) yield return Wait.Frame;
            _StartCameraTransition(Sniper, transitionTime, input);
            float patience = ScopeSettles;
            for (float free = Clock.Now; Clock.Now < free + patience;)
            {
                yield return Wait.Frame;
                if (!LooksAtWall) (free, patience) = (Clock.Now, ScopePatience);
            }
        }
    }

    public void _StartCameraTransition(string newCameraTag, float transitionTime, GameInput? input)
    {
        if (FindSetting(newCameraTag) is not { } goal) return;
        if (newCameraTag == Fire && !Options.autoZoom) goal = camSets[0];
        bool leavesScope = isThroughScope && newCameraTag != Sniper;
        bInCamTransition = transitionTime > 0 && !leavesScope;
        if (bInCamTransition)
        {
            transFromCamSet.SetFrom(shownCamSet);       // whoever is hit as he raises his scope has not yet looked through it
            transTargetCamSet.SetFrom(goal);
            (fTimeCameraTransition, fTimeElapseTransition) = (transitionTime, 0);
        }
        else currentCamSet.SetFrom(goal);
        float liking = newCameraTag == Fire && Options.autoZoom ? Options.zoomInAimSensitivity_f : Options.AimSensitivity_f;
        if (input != null) input.SetInputSensitivity(goal.fTouchMouseSpeed * liking);
        if (bSniperZoom != (newCameraTag == Sniper)) SnipeZoomUIOnOff(!bSniperZoom);
        if (leavesScope) StepBack();
    }

    // Out of the scope the next picture is a cut: on a slow machine any way back would show an enlarged wall without glass and soldier.
    void StepBack()
    {
        ForgetLastPicture();
        shownCamSet.SetFrom(currentCamSet);
        cameraComp.FieldOfView = currentCamSet.fFov;
    }

    void Blend(float seconds)
    {
        fTimeElapseTransition += seconds;
        currentCamSet.SetBetween(transFromCamSet, transTargetCamSet, MathF.Min(1, fTimeElapseTransition / fTimeCameraTransition));
        bInCamTransition = fTimeElapseTransition <= fTimeCameraTransition;
    }

    // At once, for one who takes the camera over: he is not to look through the player's scope.
    public void LeaveScope(GameInput? input = null)
    {
        ForgetScope();
        if (!bSniperZoom) return;
        _StartCameraTransition(strDefaultCamSet, 0, input);
        ShowSetting();
    }

    // Closer as he begins to fire, and back without haste: between two bursts the picture is not to leap to and fro.
    void FollowSetting()
    {
        const float ZoomRate = 15, BackRate = 3.5f, OnTheRunRate = 8;       // of what is left, a second
        bool isAtOnce = bSniperZoom || characterTarget == null || characterTarget.IsDead();
        float rate = currentCamSet.fFov < shownCamSet.fFov ? ZoomRate : characterTarget != null && characterTarget.IsMoving() ? OnTheRunRate : BackRate;
        shownCamSet.SetBetween(shownCamSet, currentCamSet, isAtOnce ? 1 : Clock.Closing(rate));
    }

    void ShowSetting()
    {
        FollowSetting();
        cameraComp.HasEyepiece = isThroughScope = bSniperZoom;
        currentCameraProfile?.funcCamera();
        if (bSniperZoom && characterTarget != null)
            lensFromHim = Vector3.Transform(Object.Position - characterTarget.position, Quaternion.Inverse(Rotations.Look(characterTarget.GetViewDirection())));
    }

    public void SnipeZoomUIOnOff(bool flag)
    {
        if (bDisableUIOnAfterSnipe) return;
        var hud = GameUI.instance;
        if (hud != null && hud.objZoomPanel != null)
        {
            hud.SetZoomPanel(flag);
            hud.SetGameControlVisibleForSniper(!flag);
        }
        bSniperZoom = flag;
    }

    public void SetInputSensitivityOption()
    {
        var me = Registry.MyCharacter;
        if (me != null && me.GameInput != null) me.GameInput.SetInputSensitivity(currentCamSet.fTouchMouseSpeed * Options.AimSensitivity_f);
    }
}
