/*
 * Carries out what a script orders for the player and his mercenaries: holding their input,
 * hiding, moving, warping and stopping them. RunActionCode turns the number of an event into one
 * of these calls, or lets the cut scene go on. Mercenaries are looked up anew in the red team by
 * their slot at each call, so nothing here keeps a list of them. Orders for somebody who isn't
 * there are dropped.
 */
namespace Game;

public enum CutScenePlayerType { Player, Mercernary }

// What a script does to the player and to those who fight beside him.
public sealed partial class CutSceneControl
{
    // The numbers of an "ActionControl" event. Any other resumes the cut scene.
    public const int ToNextStart = 100, Retreat = 101, Nothing = 9998, NothingEither = 9999;
    /// <summary>
    /// 10001 holds the mercenaries and 10002 releases them; both go through one case, which
    /// compares with HoldMercenaries to tell them apart.
    /// </summary>
    public const int AllowWeaponChange = 10000, HoldMercenaries = 10001, ReleaseMercenaries = 10002;

    static readonly UserSlotType[] mercenarySlots = [UserSlotType.Mercenary1, UserSlotType.Mercenary2, UserSlotType.Friend];

    void RunActionCode(ActorEvent order)
    {
        switch (order.intVar1)
        {
            case ToNextStart: SetNewPlayerStartPosition(); break;
            // An actor that is no WayPoint becomes null here, and the retreat then ends before it
            // holds any input.
            case Retreat: Run(MovePlayerOnRetreat(order.actorVar1 as WayPoint)); break;
            case Nothing or NothingEither: break;
            case AllowWeaponChange: AwaitWeaponChange(order.actorVar2 as GameTrigger); break;
            case HoldMercenaries or ReleaseMercenaries: MecenaryAIPause(order.intVar1 == HoldMercenaries); break;
            default: ResumeSequence(); break;
        }
    }

    void AwaitWeaponChange(GameTrigger? next)
    {
        // A missing trigger is only logged; the player may change his weapon all the same.
        if (next != null) next.StartTrigger();
        else Log.Error($"The action {AllowWeaponChange} needs a trigger as its second actor.");
        if (GetMyPlayer() is CharacterHuman me) me.bChangeWeaponEnable = true;
    }

    // With `bActive` only one who is shown.
    public static CharacterHuman? GetMercenary(UserSlotType userType, bool bActive)
    {
        // Without a running game there is no team to search. Otherwise the first soldier in the
        // slot who passes the test is taken.
        if (GameInfo.Current == null) return null;
        foreach (var actor in GameInfo.Current.teamInfos[TeamInfo.TeamPlayerRed].actorPlayers)
            if (actor != null && actor is CharacterHuman soldier && soldier.userSlotType == userType && (!bActive || soldier.Object.Active))
                return soldier;
        return null;
    }

    /// <summary>
    /// Gives at most one soldier for each slot, in the order of `mercenarySlots`. It is lazy: a
    /// slot is searched only when the caller's loop gets to it, so changes made in the loop count
    /// for the slots after it.
    /// </summary>
    public static IEnumerable<CharacterHuman> Mercenaries(bool onlyShown = true)
    {
        foreach (var slot in mercenarySlots)
            if (GetMercenary(slot, onlyShown) is CharacterHuman soldier) yield return soldier;
    }

    /// <summary>
    /// Mercernary means the first slot only, and only while he is shown.
    /// </summary>
    CharacterHuman? Chosen(CutScenePlayerType type) =>
        type == CutScenePlayerType.Mercernary ? GetMercenary(UserSlotType.Mercenary1, true) : GetMyPlayer();

    public void MecenaryAIPause(bool bActive)
    {
        foreach (var soldier in Mercenaries()) soldier.HoldInput(InputHold.Script, bActive);
    }

    // Shows or hides them; the dead are not shown again.
    public void MecenaryDisable(bool bActive)
    {
        // The hidden ones must be found too, or nobody could be shown again.
        foreach (var soldier in Mercenaries(onlyShown: false))
        {
            if (bActive && soldier.IsDead()) continue;
            // Must be read before Active is set below. One who was shown already gives false, so
            // his run isn't started a second time.
            bool returns = bActive && !soldier.Object.Active;
            soldier.EnableTraceUI(bActive);
            soldier.Object.Active = bActive;
            if (returns) Wake(soldier);
        }
    }

    // Hiding him has ended his tasks: his run or his stance, and his thoughts.
    static void Wake(CharacterHuman soldier)
    {
        // A runner heads again for his goal; one who stood is sent to the waypoint where he is,
        // which gives him back his stance.
        soldier.MoveTo(soldier.IsMoving() ? soldier.waypointTo : soldier.waypointCurrent);
        if (soldier.Controller is MercenaryAIController brain) brain.OnResurrect();
    }

    // Everybody goes on to the next place of his start.
    public void SetNewPlayerStartPosition()
    {
        // In single play only the player himself starts anew. In multiplayer the host also moves
        // the team's members that the AI plays; other machines leave them alone.
        if (GetMyPlayer() is not CharacterHuman me) return;
        StartAnew(me);
        if (!Util.IsMultiPlay() || !Util.IsHost() || me.teamInfo == null) return;
        foreach (var mate in me.teamInfo.actorPlayers)
            if (mate is CharacterHuman { GamePlayerStatus: ePlayerStatus.AI } bot) StartAnew(bot);
    }

    static void StartAnew(CharacterHuman soldier)
    {
        // The new start has to be chosen first, since the spawn goes by it.
        soldier.SetNewPlayerStartInformation(true);
        soldier.SpawnPlayerStartAndMove();
    }

    public Steps MovePlayerOnRetreat(WayPoint? wayPoint)
    {
        if (GetMyPlayer() is not CharacterHuman me || me.IsDead() || wayPoint == null) yield break;
        // His input is held first; the order to move follows only once he is in CoverMove.
        me.HoldInput(InputHold.Run);
        while (me.eMovingState != EMovingState.CoverMove) yield return Wait.Frame;
        MovePlayer(wayPoint, false, CutScenePlayerType.Player, true);
    }

    public void PlayerCharacterWarp(GameActor? infoActor)
    {
        if (infoActor is not WarpGroupInfo goals || GetMyPlayer() is not CharacterHuman me) return;
        Warp(me, goals.playerWarpWaypoint);
        // Index of the next free mercenary place. It rises only after a warp, so the friend, who
        // has a place of his own, and hidden mates use up none. Mates beyond the last place stay
        // where they are.
        int next = 0;
        foreach (var player in Registry.BattleRoom.GetPlayers(me.TeamID, true))
        {
            if (player.GameCharacter is not CharacterHuman mate || mate == null || mate == me || !mate.Object.Active) continue;
            if (mate.IsFriendActor()) Warp(mate, goals.friendWarpWaypoint);
            else if (next < goals.mercenatyWarpWaypoint.Length && Warp(mate, goals.mercenatyWarpWaypoint[next])) next++;
        }
    }

    /// <summary>
    /// Tells whether there was a goal, by which the caller counts the places used.
    /// </summary>
    static bool Warp(CharacterHuman soldier, WayPoint? goal)
    {
        if (goal != null) soldier.WarpToWaypoint(goal);
        return goal != null;
    }

    public void MovePlayer(WayPoint? wp, bool bSlide, CutScenePlayerType playerType, bool naviUpdateRotation)
    {
        if (wp == null || Chosen(playerType) is not CharacterHuman soldier) return;
        soldier.MoveToByCutscene(wp, bSlide);
        // Without an agent he still gets the order to move; only the choice about turning is
        // dropped.
        if (soldier.naviAgent != null) soldier.naviAgent.TurnsBody = naviUpdateRotation;
    }

    public void SetPlayerSpeed(float speed, CutScenePlayerType playerType)
    {
        if (Chosen(playerType) is CharacterHuman soldier && soldier.naviAgent != null) soldier.naviAgent.Speed = speed;
    }

    // For endings: only a resurrection undoes it.
    public void PlayerActionStop(bool ikDisable, bool bResurrect)
    {
        if (GetMyPlayer() is CharacterHuman me)
        {
            // The stop comes before the resurrection, which would otherwise be undone by it. The
            // mercenaries below are stopped but not resurrected.
            me.StopAnimatorTransition(ikDisable);
            if (bResurrect) me.Resurrect_forCutScene();
        }
        foreach (var soldier in Mercenaries()) soldier.StopAnimatorTransition(ikDisable);
    }

    public void InputEnable(bool bFlag, bool changeIdleState)
    {
        if (GameInfo.Current == null || GetMyPlayer() is not CharacterHuman me) return;
        me.bCutsceneInputDisable = !bFlag;
        // `changeIdleState` counts only when input is taken away, not when it is given back.
        if (!bFlag && changeIdleState) me.ChangeActionStateByForceCutscene();
    }
}
