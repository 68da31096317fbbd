/*
 * Finds a demolition bomb within reach, times the work on it and sends the request when the time
 * is full. CheckBombInReach picks InteractionObject and drops the progress once bomb, button or
 * balance is lost; HoldBomb adds up the time. Both go by interactionTime and eActionState, so
 * seconds count only within the Interaction action, which EnterInteraction dresses and
 * ExitInteraction undoes.
 */
using System.Numerics;

namespace Game;

// Planting and defusing, in the demolition mode. A blast that makes him stagger tears him from the bomb, and he begins anew.
public sealed partial class CharacterHuman
{
    const float BombReach = 3, BombRayLength = 9, BombWorkTime = 4;

    static readonly int bombMask = 1 << GameRayCheckLayer.DemolitionBombLayerMask;

    public float interactionTime;

    // The bomb that he could work on now.
    public InteractionBase? InteractionObject { get; set; }

    public bool WorksBomb => eActionState == EActionState.Interaction && !IsDead();
    bool CanWorkBomb => InteractionObject != null && Util.IsDemolitionModePlay();

    /// <summary>
    /// The limit itself is out of reach, and spare narrows it: with .5 he must be nearer than 2.5.
    /// </summary>
    public static bool Reaches(Vector3 from, DemolitionBomb bomb, float spare = 0) => Vector3.Distance(from, bomb.Object.Position) < BombReach - spare;

    void CheckBombInReach()
    {
        bool offence = Util.IsOffenceTeam(this);
        InteractionObject = IsDead() ? null : BombInReach(position);
        bool inReach = InteractionObject != null;
        if (IsMine && GameUI.instance != null) GameUI.instance.ShowDemolitionBomb_Bt(inReach, inReach && offence);
        // Only this way out keeps the seconds gathered so far; otherwise they fall to zero and the
        // action ends.
        if (inReach && GameInput != null && GameInput.GetButton(EInputCommand.Interaction) && !Staggers) return;
        interactionTime = 0;
        if (eActionState == EActionState.Interaction) OnChangeActionState(ActionCommand.Idle);
    }

    // That he could work on from there, wherever he looks.
    DemolitionBomb? BombInReach(Vector3 from)
    {
        var level = GetLevelInfo();
        // Once a bomb is installed the offence finds none, while the other team still does.
        if (level == null || Util.IsOffenceTeam(this) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsAlreadyBombInstalled()) return null;
        foreach (var bomb in level.demolitionBombList)
            if (bomb != null && Reaches(from, bomb) && bomb.IsEnableInteraction(this)) return bomb;
        return null;
    }

    // From where he stands to the one that he works on.
    Vector3? WayToBomb
    {
        get
        {
            // Goes by reach alone, without InteractionObject or IsEnableInteraction.
            var level = WorksBomb ? GetLevelInfo() : null;
            if (level == null) return null;
            foreach (var bomb in level.demolitionBombList)
                if (bomb != null && Reaches(position, bomb)) return (bomb.Object.Position - position) with { Y = 0 };
            return null;
        }
    }

    bool AimsAtBomb => InteractionObject != null && currentWeapon != null
        && Physics.Ray(currentWeapon.vFireFrom, GetAimDirection(), out _, BombRayLength, bombMask);

    void HoldBomb()
    {
        if (Staggers || !CanWorkBomb || InteractionObject is not DemolitionBomb bomb || !bomb.IsEnableInteraction(this)) return;
        if (interactionTime <= 0) OnChangeActionState(ActionCommand.Interaction);
        // If the change of action was refused the time stays zero, so the next call asks again. At
        // .1 seconds a call the work takes about 40 calls.
        interactionTime = eActionState == EActionState.Interaction ? interactionTime + Clock.Delta : 0;
        if (interactionTime < BombWorkTime) return;
        // Emptied before sending, or the next call would send again at once.
        interactionTime = 0;
        OnChangeActionState(ActionCommand.Idle);
        NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_REQ(bomb.Id, Util.GetPlayer(uNetId));
    }

    void EnterInteraction()
    {
        bool plants = Util.IsOffenceTeam(this);
        ResetBombTriggers();
        SetTrigger(plants ? "Bomb_Install" : "Bomb_Uninstall");
        if (plants && IsMine) Util.PlaySound(Cue.BombSetup, UISound.Trigger.Custom);
        SetIKEnable(false);
        HideWeapon(EWeaponSlot.Primary, true);
    }

    /// <summary>
    /// Death has its own undoing: SetPlayerDeadType stops the sound, ClearAnimatorTransition shows
    /// the weapon. What EnterInteraction gains may be needed there too.
    /// </summary>
    void ExitInteraction()
    {
        SetTrigger("Bomb_Cancel");
        SetIKEnable(true);
        HideWeapon(EWeaponSlot.Primary, false);
        if (IsMine) Util.StopSound(Cue.BombSetup);
    }
}
