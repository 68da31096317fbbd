/*
 * Turns the advice of the moment into one order on the screen: its words, the key for it and the
 * side to run to. Decide takes the wanted advice, NextOf picks the words by the first case that
 * fits, handing the harder ones to helpers such as Shooting or Running, and Take shows the result.
 * Two steps are kept: `coming`, last asked for, and `next`, in force. The waits between them are
 * measured on Clock.Now, so Decide has to be called again and again, even while the wish stays the
 * same.
 */
using System.Numerics;
using static Game.InView;

namespace Game;

// What to do next, for whoever does not know the game yet: the advice of this very moment in a few words and with its key, always at one place.
// It is settled here alone, and before any mark is shown: all of them ask what it says.
public sealed partial class GameUI
{
    /// <summary>
    /// These travel in Step.Key among real key names. Take compares against them and shows the
    /// picture of a mouse in place of the lettered key.
    /// </summary>
    const string Click = "click", RightClick = "right click";
    static readonly string[] waySigns = ["Sign/Forward", "Sign/Left", "Sign/Right", "Sign/Backward"];       // by move key

    [Stored] public SceneObject objNext;
    [Stored] Label uiNextWords, uiNextKey;
    [Stored] SceneObject objNextMouse;
    [Stored] Sprite uiNextWay;          // to which side the key runs

    // `Site`: the letter of the bomb site that it speaks of.
    readonly record struct Step(Advice Advice, Todo What, string Key, char? Site);

    /// <summary>
    /// Steps are compared by all four of their values, so a new key or site letter alone makes a
    /// new step. `comingSince` starts afresh whenever the wish differs from that of the call
    /// before.
    /// </summary>
    Step next, coming;
    float nextSince, comingSince;

    /// <summary>
    /// What is in force, not what was last wanted: inside Decide it still means the old advice
    /// until Take has run. It holds even while the words are hidden, when `Next` answers None.
    /// </summary>
    public Advice Advice => next.Advice;

    public Todo Next => objNext.Active ? next.What : Todo.None;

    // It takes the place of what he reads when that is over, and else once he could read it: another order after a glance, other words for the same later.
    void Decide(Advice wanted, GameActor? faced)
    {
        const float Flicker = .05f, Blink = .1f, Glance = .25f, TimeToRead = 1;     // seconds; what is gone after a blink is never said
        bool isAdvised = Util.IsMultiPlay() || Util.IsTrainingModePlay() && LooksThroughScope || wanted is Advice.TurnRound or Advice.LookAside;
        var me = isAdvised && IsFighting && !bGamePause ? MySoldier as CharacterHuman : null;      // else a level says what to do
        // Set before Take, which leaves words and key alone while this is off. For one who knows
        // the game only the words go: `me` is still there, and the advice moves on as for others.
        objNext.Active = me != null && !KnowsTheGame;
        controller.uiBomb_Bt.Show(!objNext.Active || Device.Current.Handheld);
        // Without `me` the words are empty, but the step still carries the wanted advice, so those
        // who ask for `Advice` get it at once.
        var (what, key) = me == null ? (Todo.None, "") : NextOf(me, wanted, faced);
        Step step = new(wanted, what, key, what == Todo.RunToSite ? lead.SiteLetter : null);
        // Noted before the return below, so that a wish which falls back to the shown step and
        // then comes again has to wait from the beginning.
        if (step != coming) (coming, comingSince) = (step, Clock.Now);
        if (step == next) return;
        bool isForced = wanted is Advice.Shoot or Advice.TurnRound or Advice.Throw || what == Todo.AwaitHurt || lead.MustHide || controller.IsRefusing;
        // Under the same advice only the shown words count: they are over when done or no longer
        // fitting, and `isForced` does not hurry them. Under another advice it is enough that the
        // new one presses or the old one can't be followed any more.
        bool isOver = me == null || (wanted == Advice ? IsOver(me) : isForced || !CanStillBeDone(me) || Advice == Advice.LookAside);
        // If a step shown since 9.9 is challenged at 10.0 by another advice or key, the blink ends
        // at 10.1 and the glance at 10.15, so it changes at 10.15. If only the words differ, it
        // changes at 10.9.
        bool isRead = Clock.Now >= comingSince + Blink && Clock.Now >= nextSince + (wanted != Advice || key != next.Key ? Glance : TimeToRead);
        // Holds back an order that is over until the new one has lasted for Flicker, lest a wish
        // of a single frame replace it. The cases named here need no such proof.
        bool isSteady = isForced || wanted == Advice || Advice is Advice.Shoot or Advice.Reload or Advice.Wait || next.What == Todo.None || Clock.Now >= comingSince + Flicker;
        bool isAboutNobody = Advice is Advice.TurnRound or Advice.LookAside && faced == null && toldOf == null;
        if (me == null || isAboutNobody || isOver && isSteady || isRead) Take(step);
    }

    void Take(Step step)
    {
        // Must come before `next` is overwritten, since `Advice` reads from it. New words for the
        // same advice leave the time as it was.
        if (step.Advice != Advice) advisedAt = Clock.Now;
        (next, nextSince) = (step, Clock.Now);
        if (!objNext.Active) return;
        uiNextWords.Text = Text((int)step.What, step.Site ?? ' ');
        uiNextWords.Color = IsRest(step.What) ? Theme.Mist : Theme.Paper;
        string key = Device.Current.Handheld ? "" : step.Key;
        bool isMouse = key is Click or RightClick;
        (objNextMouse.Active, uiNextKey.Object.Parent!.Active) = (isMouse, key != "" && !isMouse);
        // One picture serves both buttons: mirrored, its marked side is the right one.
        objNextMouse.LocalScale = new(key == RightClick ? -1 : 1, 1, 1);
        uiNextKey.Text = key;
        uiNextWay.SpriteName = key != "" && IsRun(step.What) && WayKey is int way ? waySigns[way] : "";
    }

    // He has done it, or it does not fit what he sees any more.
    bool IsOver(CharacterHuman me) => next.What switch
    {
        Todo.None or Todo.LookLeft or Todo.LookRight or Todo.LookBehind => true,
        Todo.HoldToAim or Todo.ClickToAim => me.eActionState == EActionState.Fire,
        Todo.LetGoNow or Todo.LetGoToDuck or Todo.LetGoToLoad => me.eActionState != EActionState.Fire,
        Todo.AimAndShoot or Todo.AimAtHim => IsOnHim(me),
        Todo.AwaitHim => !HasLostSight && !Foes.FacesOne || Foes.Guarded != null,
        Todo.AwaitHurt => Foes.Guarded == null,
        Todo.FaceCover => !HasBackToCover(me),
        Todo.UseGunSkill => !uiGunSkillSlot.btn_Normal.Enabled || IsOnHim(me),
        Todo.ShootBarrel => !isDrumInSight,
        var what => IsPastCover(what) && !IsBarred || IsRun(what) && Runs(me),
    };

    static bool IsRun(Todo what) => what is >= Todo.RunBack and <= Todo.StopAtBomb or Todo.RunTowardsAid;

    static bool IsPastCover(Todo what) => what is Todo.AimPast or Todo.AimPastLeft or Todo.AimPastRight;

    /// <summary>
    /// What the player's hand does, while eActionState tells what the soldier does. Only a held
    /// button can be let go, so the advice to duck asks for this.
    /// </summary>
    bool HoldsFire => Device.Current.Handheld ? ControlType.CheckButton(controller.btnFire.State) : Input.Held(Key.MouseLeft);

    (Todo What, string Key) NextOf(CharacterHuman me, Advice advice, GameActor? faced) => advice switch
    {
        _ when !Util.IsMultiPlay() && LooksThroughScope => (FiresWhenLetGo(me) ? Todo.LetGoNow : Todo.Shoot, Click),
        _ when IsBetweenRounds => (Todo.AwaitRound, ""),
        _ when !me.bFirstMoveArrived && Util.IsMultiPlay() => (Todo.GetReady, ""),
        Advice.Watch or Advice.Stay or Advice.None or Advice.Wait when Runs(me) => Running(me),
        _ when me.WorksBomb => IsHitAtWork ? (Todo.LeaveBomb, "") : (Todo.KeepHolding, controller.BombKey),
        not (Advice.Shoot or Advice.TurnRound or Advice.LookAside or Advice.Throw or Advice.LowerWeapon) when IsAtBomb && IsTimeForBomb =>
            (Util.IsOffenceTeam(me) ? Todo.Plant : Todo.Defuse, controller.BombKey),
        Advice.None or Advice.Run when IsBarred && me.eActionState == EActionState.Fire && !StrikesHisCover(me) && Plight.Plan == Lead.Plans.Fight => (SidePastMyCover(), ""),
        Advice.Shoot => Shooting(me),
        Advice.Watch or Advice.Stay or Advice.None when Defuser(me) != null => (Todo.StopDefuser, ""),
        Advice.Watch => Watching(me),
        Advice.TurnRound => (Todo.TurnRound, controller.KeyOf(ControlType.TurnRound)),
        Advice.LookAside when faced != null => (SideToLook(me, faced), ""),
        Advice.ChangeWeapon => (Plight.IsTooClose ? Todo.ChangeTooClose : Plight.IsInFight || !HasRounds(me) ? Todo.ChangeEmpty : Todo.ChangeToLoad,
            controller.KeyOf(ControlType.ChangeWeapon)),
        Advice.Reload => (Todo.Reload, controller.KeyOf(ControlType.Reload)),
        Advice.LowerWeapon => Lowering(me),
        Advice.Wait when Plight.IsReloading => (me.eActionState == EActionState.ChangeWeapon ? Todo.Changes : Todo.Loads, ""),
        Advice.Wait => (HasRounds(me) ? Todo.AwaitHim : Todo.LetGoToLoad, ""),
        Advice.Throw => ThrowFault(me) switch
        {
            ThrowFaults.Blocked => (Todo.ThrowOver, ""),
            ThrowFaults.TooClose => (Todo.ThrowFarther, ""),
            _ => (Todo.Throw, Click),
        },
        Advice.Stay => Staying(me),
        Advice.None when IsAlmostOver => (AwaitingEnd, ""),
        Advice.None when Foes.HasJustFallen => (SeesFoe ? Todo.AwaitHim : Todo.FoeDown, ""),
        Advice.None when !Lead.IsAnyoneLeft(me) => (Todo.NobodyLeft, ""),
        Advice.None => (IsBombBurning && Util.IsOffenceTeam(me) ? Todo.GuardBomb : IsToWait ? Todo.GuardSite : Todo.LookRound, ""),
        _ => Running(me),
    };

    static bool IsBarred => DynamicUI.instance!.objBlocked.Active;

    // Beside my soldier it is his own.
    static bool StrikesHisCover(CharacterHuman me)
    {
        const float OwnCover = 3;       // metres
        // Measured on the level: a wall struck 2 metres off and 4 metres up is still his own.
        // Where nothing is struck the answer is no.
        return me.StruckScenery is { } struck && ((struck - me.position) with { Y = 0 }).Length() > OwnCover;
    }

    // The smaller turn that leads past it.
    static Todo SidePastMyCover()
    {
        const float Step = 4, Farthest = 60, Reach = 7;      // degrees; metres from the lens
        var eye = Camera.Main!.Object;
        // Tries 4, 8 and so on up to 56 degrees, right before left at each. If the right is free
        // from 16 and the left from 12, the left wins; at equal turns the right does.
        for (float turn = Step; turn < Farthest; turn += Step)
        {
            if (IsFree(turn)) return Todo.AimPastRight;
            if (IsFree(-turn)) return Todo.AimPastLeft;
        }
        // With no gap on either side he is still told one.
        return Todo.AimPastRight;

        // Turns the view about the upright axis, so its slope stays. Only what lies in the ground
        // mask within Reach bars the way; soldiers outside that mask do not.
        bool IsFree(float turn) => !Physics.Ray(eye.Position, Vector3.Transform(eye.Forward, Rotations.About(Vector3.UnitY, turn)), out _, Reach,
            GameRayCheckLayer.GroundLayerMask);
    }

    (Todo, string) Shooting(CharacterHuman me)
    {
        // Comes first, because no word about the target helps while the shot would end in scenery.
        if (IsBarred) return (StrikesHisCover(me) ? Todo.AimPast : SidePastMyCover(), "");
        if (isDrumInSight) return (Todo.ShootBarrel, Click);
        if (TellsGunSkill && uiGunSkillSlot.btn_Normal.Enabled && !IsOnHim(me)) return (Todo.UseGunSkill, ControlType.KeyOn(uiGunSkillSlot.mainGO));
        if (IsBehindOneOfMine(me)) return (Todo.MateInLens, "");
        if (AimsFirst(me) || !FiresWhenLetGo(me) && !StaysAtTheEye(me))
            return (Defuser(me) != null ? Todo.StopDefuser : IsOnHim(me) ? Todo.Shoot : Todo.AimAndShoot, Click);
        // From here on it takes several steps. With a weapon that fires on release they run
        // HoldToAim, AimAtHim, LetGoNow; with one that stays at the eye, ClickToAim, AimAtHim,
        // Shoot.
        if (me.eActionState != EActionState.Fire) return (FiresWhenLetGo(me) ? Todo.HoldToAim : Todo.ClickToAim, Click);
        return me.AimedAt == null ? (Todo.AimAtHim, Click) : FiresWhenLetGo(me) ? (Todo.LetGoNow, Click) : (Todo.Shoot, Click);
    }

    // While he fires, each shot throws the cross-hair about.
    bool IsOnHim(CharacterHuman me) => me.AimedAt != null || me.eActionState == EActionState.Fire && Foes.IsOnTarget;

    /// <summary>
    /// Head and chest must both be hidden by a mate: if either is free there is still something to
    /// shoot at. Once anything is aimed at, the answer is no.
    /// </summary>
    bool IsBehindOneOfMine(CharacterHuman me) => me.AimedAt == null && InPlainView is var foe && foe != null
        && (me.AimsAtMate && StandsBefore(me, foe) || IsBehindAMate(me, foe.HeadPosition) && IsBehindAMate(me, Chest(foe)));

    (Todo, string) Watching(CharacterHuman me) => Foes.Guarded != null ? !Plight.IsUnderFire ? (Todo.AwaitHurt, "") : HoldsFire ? Ducking(me) : (Down, "")
        : isDrumInSight ? (Todo.ShootBarrel, Click)
        : GrenadeSlot is int slot ? (Todo.ThrowAtHim, KeyOfItem(slot))
        : (Todo.AwaitHim, "");

    // Letting go fires: with rounds left he does it when his life depends on it.
    (Todo, string) Lowering(CharacterHuman me) => Plight.HoldsEmpty ? (Todo.LetGoToLoad, "")
        : IsBoundToScope ? (Todo.LowerWeapon, ControlType.KeyOn(objCover))
        : MustDuckFromLens(me) ? (Todo.LetGoToDuck, "")
        : Foes.BesideLens is var foe && foe != null ? (SideToLook(me, foe), "")
        : IsMateInLens() ? (Todo.MateInLens, "") : (Todo.LowerWeapon, RightClick);

    (Todo, string) Staying(CharacterHuman me) => MustDuck && me.eActionState == EActionState.Fire && HoldsFire ? Ducking(me)
        : me.IsMoving() ? (Todo.RunsToCover, "")        // round his own
        : SlotOfKit(me) is int kit ? (Todo.UseKit, KeyOfItem(kit))
        : HasBackToCover(me) ? (Todo.FaceCover, controller.KeyOf(ControlType.TurnRound))
        : (Lead.GuardsAlone(me) ? Todo.GuardBomb : IsAlmostOver ? AwaitingEnd : !MustDuck && !Plight.IsBadlyHurt ? Awaiting(me) : Down, "");

    // Whoever comes does so from beyond it.
    bool HasBackToCover(CharacterHuman me) => !LooksThroughScope && !Foes.FacesOne && lead.Shelter.LiesBehind(Camera.Main!.Object.Forward)
        && !(me.NearestEnemy() is var enemy && enemy != null && IsInPicture(enemy));

    // Of some weapons that would be a shot.
    static (Todo, string) Ducking(CharacterHuman me) => FiresWhenLetGo(me) ? (Todo.LowerWeapon, RightClick) : (Todo.LetGoToDuck, "");

    Todo Down => Plight.IsBadlyHurt ? Todo.LieHurt : Todo.LieLow;

    // The last seconds say one thing, whether a way would lead on or not.
    Todo AwaitingEnd => MustDuck || Plight.IsBadlyHurt ? Down : Todo.AwaitEnd;

    // Nobody waits upright for one who hits him.
    bool MustDuck => Plight.Plan == Lead.Plans.Hide || Plight.IsUnderFire;

    string KeyOfItem(int slot) => ControlType.KeyOn(uiSkillSlot[slot].objSlot);

    // One of whom he sees anything, or the nearest whom the map shows him.
    Todo Awaiting(CharacterHuman me)
    {
        if (Foes.FacesOne) return Todo.AwaitHim;
        var nearest = me.NearestEnemy();
        // Both are needed: one known to be close but outside the picture leaves it at Stay.
        return nearest != null && IsKnownClose(me, nearest) && IsInPicture(nearest) ? Todo.AwaitNear : Todo.Stay;
    }

    // On the run no key is to be pressed.
    (Todo, string) Running(CharacterHuman me)
    {
        const float TimeToFinish = 1;       // seconds
        bool fetchesAid = lead is { Aim: Lead.Aims.Box, LeadsToAid: true };
        if (Runs(me))
            return (fetchesAid && lead.RunsToBox == 1 ? Todo.RunsToAid
                : HasRounds(me) && !lead.MustHide && Foes.WasSeenWithin(TimeToFinish) ? Todo.RunsFirst : Todo.RunsToCover, "");
        // The first that fits wins. A way back to unsafe cover is not called RunBack but goes on
        // to RunFromOpen or RunToSafety, which say why he must go; the key is the same for all.
        var what = lead.LeadsToOtherSide ? Todo.GoRound
            : WayKey == (int)EWayPointLinkDir.BackWard && (lead.Aim == Lead.Aims.Enemy || lead.Aim == Lead.Aims.Cover && !lead.IsUnsafe) ? Todo.RunBack   // unseen
            : lead.IsExposed && !lead.HasCoverBeforeHim ? Todo.RunFromOpen
            : lead.Aim switch
            {
                Lead.Aims.Box => !fetchesAid ? Todo.FetchHelp : lead.RunsToBox == 1 ? Todo.FetchAid : Todo.RunTowardsAid,
                Lead.Aims.Site => Defuser(me) != null ? Todo.StopAtBomb : IsBombBurning || lead.SiteLetter == null ? Todo.RunToBomb : Todo.RunToSite,
                Lead.Aims.Cover => lead.IsUnsafe ? Todo.RunToSafety : Todo.RunToCover,
                _ => Todo.RunOn,
            };
        return (what, WayKey is int key ? controller.KeyOf(key) : "");
    }

    /// <summary>
    /// A way whose button is disabled counts as none: then Running gives no key, Take shows no
    /// side, and RunBack can't be chosen.
    /// </summary>
    int? WayKey => lead.Slot is int key && controller.btnMove[key].Enabled ? key : null;

    static bool AimsFirst(CharacterHuman me) => me.GameInput != null && me.GameInput.AimsFirst;

    /// <summary>
    /// With no weapon in hand the answer is no, so the words for letting go to fire are not used.
    /// </summary>
    static bool FiresWhenLetGo(CharacterHuman me) => me.currentWeapon is var gun && gun != null && gun.eShotMode == EShotMode.SingleShot;
}
