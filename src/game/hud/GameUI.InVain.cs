namespace Game;

// Whoever waits for somebody who does not come, or hits nobody, is told to do something else.
public sealed partial class GameUI
{
    const float TimeToHit = 2.5f, TimeToMeet = 4.5f;        // seconds of fire, and of waiting
    const float Patience = 2;                               // seconds that one waits for who hides, and then again with a grenade

    float waitedFor;
    float firedInVain, stoodInVain;     // seconds that he has fired, and been told to wait, since he last ran, hit or was hit
    bool isInVain;              // to stay where he is
    bool hasThrown;             // a grenade at him: the next would come too soon

    // Then he runs on, or throws a grenade.
    bool HasWaitedLongEnough(CharacterHuman me) => waitedFor > (objZoomPanel.Active ? FoesInSight.SoughtInLens : Patience)
        && (waitedFor > 2 * Patience || GrenadeFor(me, Foes.LastSeen) == null) && WayTold != Lead.Aims.None && !uiAttackerDirMark.IsUnderFire;

    void CountWaiting(CharacterHuman? me)
    {
        bool isOver = me == null || me.IsMoving() || !Foes.IsRemembered;
        if (isOver || Advice == Advice.Throw) (waitedFor, hasThrown) = (0, !isOver);
        else if (Advice == Advice.Watch && Foes.Guarded == null) waitedFor += Clock.Delta;
        else if (Advice == Advice.Shoot) waitedFor = MathF.Max(waitedFor - Clock.Delta / 4, 0);       // he looks out now and then
    }

    // Told by whom he has hit.
    public static void NoteHit()
    {
        Learn(HasHit);
        if (instance == null) return;
        DynamicUI.instance!.NoteOwnHit();
        (instance.firedInVain, instance.stoodInVain, instance.isInVain) = (0, 0, false);
        instance.roundsMissed = 0;
        instance.TakeBackMiss();
        instance.lead.NoteOwnHit();
    }

    // Magazine after magazine at a head far off hits nobody, and nobody comes to who waits for long: he gets nearer, and does not stop on the way.
    void CountWhatIsInVain(CharacterHuman? me)
    {
        bool isBusy = me == null || uiAttackerDirMark.IsUnderFire || Lead.IsBadlyHurt(me) || Advice == Advice.Throw, runs = me != null && me.IsMoving();
        if (isBusy || runs) firedInVain = stoodInVain = 0;
        else if (me!.eActionState == EActionState.Fire && !LooksThroughScope) firedInVain += Clock.Delta;
        else if (Advice is Advice.Watch or Advice.Stay) stoodInVain += Clock.Delta;
        if (isBusy || !runs) isInVain = firedInVain > TimeToHit || stoodInVain > TimeToMeet;
    }

    // Who makes my team's bomb harmless. All hear that somebody is at it.
    static CharacterHuman? Defuser(CharacterHuman me)
    {
        bool isHeard = Util.IsOffenceTeam(me) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsBeingDefused;
        return isHeard ? me.EnemyAtBomb() : null;
    }

    // Or is about to.
    static CharacterHuman? Raider(CharacterHuman me) =>
        Util.IsOffenceTeam(me) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null ? mode.Raider : null;
}
