using System.Numerics;

namespace Game;

// The commands of a soldier's actions, as input templates and other code spell them.
public static class ActionCommand
{
    public const string Fire = "Check_Fire", Reload = "Check_Reload", ChangeWeapon = "Check_ChangeWeapon",
        Interaction = "Check_Interaction", Idle = "ToState_Idle";
}

// A soldier.
public sealed partial class CharacterHuman : GameCharacter
{
    [Stored] public float[] cameraTransitionTime = [.13f, .05f, .2f, 0, 0, 0];
    public EActionState eActionState = EActionState.Idle;
    public bool bChangeWeaponEnable = true;
    public bool IsReloading => default;
    public static bool _IsAllowActionOnMove(EActionState state) => default;
    public void OnChangeActionState(string newState) { }
    public void Reload() { }
    public void ChangeActionStateByForceCutscene() { }
    public void EventActionProcess(EActionState state, string command) { }
    public bool AutoReload() => default;
    public void ReloadImmediately() { }
    public void ReloadImmediatelyAllWeapon() { }
    [Stored] public Vector2 AimOffsetAdj;           // degrees that the pose needs beyond the aim: yaw, pitch
    [Stored] public Curve AimPitchCurve = new(new CurveKey(0, 1));
    [Stored] public float adjustFireFrom = 1.5f;    // a shot starts so far before the camera
    public bool bTargetAimed;                       // my cross-hair is on a living enemy
    public bool bFastBackRotation;
    public Vector3 resultRecoilVector;
    public void SetAimAnim() { }
    public float GetPitchRatio(float angle) => default;
    public void _AutoTarget() { }
    [Stored] public string strUpperAnimLayerName = "", strFireAnimLayerName = "", strDamageAnimLayerName = "";
    [Stored] public float fUpperWegithTransitionSpeed = 10;
    public int iUpperAnimLayerIndex = -1, iFireAnimLayerIndex = -1, iDamageAnimLayerIndex = -1;
    public float fTargetUpperWeight, fCurrentUpperWeight;
    public bool bDisableIdle;
    public void IdleOccur() { }
    public float interactionTime;
    public InteractionBase? InteractionObject { get; set; }
    public bool bResurrectEnable;                   // he has lain long enough
    public static GameCharacter? LastKiller { get; set; }
    public static GameCharacter? LastVictim { get; set; }
    public void StopAnimatorTransition(bool ikDisable) { }
    public void ClearAnimatorTransition() { }
    public void SubClearAnimatorTransition() { }
    public void Resurrect(PlayerStart? respawnPlayerStart, bool bForceResurrect) { }
    public void Resurrect_forCutScene() { }
    [Stored] public float inverseRotationSpeed = 1000;
    public bool bInverseWP;                         // he faces against his way point
    public bool bDrawIndigatorMode;                 // the move keys count from the view, not from the way point
    public bool bIndigatorCheck;                    // off while he fires, uses a skill or is dead
    public EWayPointLinkDir baseWaypoint = EWayPointLinkDir.None;       // the link that the view faces
    public int pvp_CheckTeamID_UseWaypoint = -1;    // the team whose points he may use; -1 for all
    public void InverseWayPointRoutine(Vector3 viewDir) { }
    public void SetInverseByPacket(bool bInverse) { }
    public void GetWaypointInformationByViewDir(Vector3 viewDir) { }
    public void MoveGUICheck() { }
    [Stored] public float AI_SnipeFireDelayMinTime = 1, AI_SnipeFireDelayMaxTime = 2;
    public bool bDisableAim;                        // he shoots without taking the aiming pose
    public bool bEnableFire;                        // the weapon is up
    public bool bUnderSnipeFireReady;               // a weapon of single shots waits for its trigger
    public bool bBurstReady;                        // it stays up, and each press is a shot
    public static EShotMode ShotModeGet => default;
    public static EWeaponType WeaponTypeStateGet => default;
    public void SetAICharacter_FireDeleayTime(float minTime, float maxTime) { }
    public SceneObject? MiniMapCamera;
    public GameCamera? MainCamera;
    public void UpdateMyUI() { }
    public void UpdateTargetUI() { }
    public void SetOutlineShader(bool bFlag) { }
    public void SetOutlineBodyArmorShader(bool bFlag) { }
    public void SetOutLinePlayerTeamCharacter() { }
    [Stored] public bool bTutorialNotMove;
    [Stored] public bool bTutorialUseSkillCheckButton;      // only the skill that the tutorial waits for may start
    [Stored] public int tutorialSkillArrayIndex;
    public bool bDisableFireInput, bCutsceneInputDisable;
    public bool bThrowEnable;                       // he has been back in cover since his last throw
    public void PlayerSkillExit() { }
    public void OnRecvP2P_Assist_PVP(short assist) { }
    public void OnRecvP2P_ResurrectPosition_PVP(byte playerStartIndex, byte teamID) { }
    public void ProcessActionEventByNet(EActionState state) { }
    public void OnHandleChangeActionState(string netSyncState, Vector3 position, float faceAngle, Vector3 AimDirection) { }
    [Stored] public float slidingDistance = 1.5f;   // lengthens that last step
    public int iMoveCoverDirection = -1;            // the link that he took, an EWayPointLinkDir
    public bool bDisableKeyInputInMoving;           // the level wants every run finished
    public bool bStartFirstMove, bFirstMoveArrived;
    public bool bNaviMoveStopByFire;                // a run was cut short, and he has not yet settled where he is
    public bool bNotWayPoint;                       // he stands between way points
    public bool bArriveNetPlayer;
    public bool bConflictBetweenCharacter;
    public void SetObstacleAvoidance(int type) { }
    public void MoveToByCutscene(WayPoint destWP, bool bSlide) { }
    public void WarpPosition(Vector3 pos) { }
    public void WarpToWaypoint(WayPoint waypointAct) { }
    public void SetShowTargetWaypoint(bool bShow) { }
    public void SetTargetWaypoint(Vector3 endPosition) { }
    public PlayerStart? plrStart;
    public PlayerStart? FindClosestPlayerStart() => default;
    public PlayerStart? FindFixedPlayerStart() => default;
    public byte FindPlayerStartIndex_FFA_Safezone(Player? respawnPlayer) => default;
    public byte FindPlayerStartIndex_Team_Random(Player? respawnPlayer) => default;
    public void SpawnPlayerStartAndMove() { }
    public void SetNewPlayerStartInformation(bool bSend) { }
    public void OnEscape() { }
    public WayPoint virtualWayPoint;        // made when he is created
    public void AddLineRendererOnVirtualWayPoint(WayPoint wp) { }
    public UserSlotType userSlotType { get; set; }
    public UserSlotType backUpuserSlotType;         // his own seat, while the computer plays for him
    public int playerSeatIndex;
    public bool bEnd;                               // frozen by death or a cut scene
    public GunSkillManager? gunSkillManager;
    public PlayerRagdoll? playerRagdollComp;
}
