using System.Numerics;
using static Game.InView;

namespace Game;

// Which enemies the player can make out in the picture. While there is one, nothing leads him away.
public sealed partial class GameUI
{
    const float Watch = .1f, Search = .04f;                 // seconds between two looks at whom he sees, or for one; through a scope he looks all the time
    const float Blink = .2f;                                // so long he counts after he has ducked: a half-hidden one comes and goes, a longer mark draws fire to a wall
    const float Remembrance = 6;                            // and so long he is taken to be where he went
    const float Sought = 2, SoughtInLens = 4;         // so long the place is marked where he was seen last
    const float TimeToHit = 2.5f, TimeToMeet = 4.5f;        // seconds of fire, and of waiting
    const float Patience = 2;                               // seconds that one waits for who hides, and then again with a grenade
    const float WorthWaiting = 26;                          // metres

    readonly Dictionary<CharacterHuman, float> seenAt = [];
    float foeSince, foeSeenAt, nextWatch, nextLookout, facedAt;
    bool facesOne;              // of whom he sees at least something
    bool isOnTarget;            // an enemy is in the cross-hair, or close beside it
    bool isInLens;              // some of him is seen through the scope
    bool wasAtScope;
    bool seesNoFarther;         // through a scope: a wall or a mate fills it
    CharacterHuman? sought, besideLens;     // through a scope that shows nobody: whom he does best to look for, and the same if he has to turn to him

    CharacterHuman? guarded;    // who is in sight, but has just come back and cannot be hurt yet
    CharacterHuman? hidden;     // whom he has seen last
    Vector3 lastSeen;           // his head
    Vector3? lookout;           // where he will look out again
    float lastSeenAt, waitedFor;
    float firedInVain, stoodInVain;     // seconds that he has fired, and been told to wait, since he last ran, hit or was hit
    bool isInVain;              // to stay where he is
    bool hasThrown;             // a grenade at him: the next would come too soon
    CharacterHuman? gunman;     // who has hit me since the last look

    public CharacterHuman? InPlainView { get; private set; }        // an enemy

    bool HasLostSight => lookout != null;

    // He may come up again where he has ducked, and who runs on behind it comes out at its corner. For one far off nobody waits, and a mate who has
    // stepped between is not to be marked for him.
    void FindLookout(CharacterHuman? me)
    {
        const float AStep = 1.2f;           // metres
        var before = lookout;
        lookout = null;
        bool isAtScope = objZoomPanel.Active;
        if (me == null || InPlainView != null || IsAtBomb || hidden == null || !hidden.CanBeSeen || Clock.Now > lastSeenAt + (isAtScope ? SoughtInLens : Sought)
            || Clock.Now > lastSeenAt + Ducked && Vector3.Distance(lastSeen, me.position) > (Lead.IsSniper(me) ? FarRange : WorthWaiting)
            || !(isAtScope ? IsInLens(lastSeen) : IsBeforeMe(lastSeen)) || IsBehindAMate(me, lastSeen))
        {
            nextLookout = 0;
            return;
        }
        if (Clock.Now < nextLookout)
        {
            lookout = before;
            return;
        }
        nextLookout = Clock.Now + Search;
        if (((hidden.HeadPosition - lastSeen) with { Y = 0 }).Length() > AStep) lookout = CornerBefore(me, hidden);
        else if (before is { } place && Vector3.Distance(place, lastSeen) < AStep && IsOpen(me, place)) lookout = before;
        else lookout = LookoutOf(me, lastSeen);
    }

    // The first place of his run that one sees.
    static Vector3? CornerBefore(CharacterHuman me, CharacterHuman enemy)
    {
        const float Step = .5f, Farthest = 6;       // metres
        if (!enemy.IsMoving() || enemy.waypointTo == null) return null;
        var (head, way) = (enemy.HeadPosition, enemy.waypointTo.position - enemy.position);
        for (float run = Step; run < MathF.Min(way.Length(), Farthest); run += Step)
            if (head + Vectors.Normalise(way) * run is var place && IsOpen(me, place)) return IsBeforeMe(place) ? place : null;
        return null;
    }

    // Then he runs on, or throws a grenade.
    bool HasWaitedLongEnough(CharacterHuman me) => waitedFor > (objZoomPanel.Active ? SoughtInLens : Patience) && (waitedFor > 2 * Patience || GrenadeFor(me, lastSeen) == null)
        && WayTold != Lead.Aims.None && !uiAttackerDirMark.IsUnderFire;

    void CountWaiting(CharacterHuman? me)
    {
        bool isOver = me == null || me.IsMoving() || hidden == null || !hidden.CanBeSeen || Clock.Now > lastSeenAt + Remembrance;
        if (isOver || Advice == Advice.Throw) (waitedFor, hasThrown) = (0, !isOver);
        else if (Advice == Advice.Watch && guarded == null) waitedFor += Clock.Delta;
        else if (Advice == Advice.Shoot) waitedFor = MathF.Max(waitedFor - Clock.Delta / 4, 0);       // he looks out now and then
    }

    // Told by whom he has hit.
    public static void NoteHit()
    {
        Learn(ShootHelp);
        if (instance != null && FiresWhenLetGo(MySoldier)) Learn(LetGoShot);
        if (instance == null) return;
        (instance.firedInVain, instance.stoodInVain, instance.isInVain) = (0, 0, false);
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

    bool SeesFoe => InPlainView != null;

    // Who is about to make my team's bomb harmless. All hear that somebody is at it.
    static CharacterHuman? Defuser(CharacterHuman me)
    {
        bool isHeard = Util.IsOffenceTeam(me) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsBeingDefused;
        return isHeard ? me.EnemyAtBomb() : null;
    }

    // Between two looks. Once he has ducked the place where he went is told.
    void FollowFoe(CharacterHuman me)
    {
        if (InPlainView == null || InPlainView.IsDead()) return;
        if (InPlainView.CanBeHurt && ShowsAnything(me, InPlainView)) NoteWhereHeIs(InPlainView);
        else if (Clock.Now > foeSeenAt + Blink) (InPlainView, isOnTarget, isInLens, nextWatch) = (null, false, false, 0);
    }

    // The cross-hair is on him, or on where he has just ducked, but what stands before him would take the shot. Over my own cover I rise to fire.
    public bool IsFoeBarred(CharacterHuman me)
    {
        const float HalfBody = .35f, Above = .2f, Below = 1.2f, Gap = .3f, OwnCover = 3;       // metres; the middle two from his head
        if (me.StruckScenery is not { } struck || hidden == null || !hidden.CanBeSeen || Clock.Now > lastSeenAt + Sought) return false;
        if (me.eActionState != EActionState.Fire && ((struck - me.position) with { Y = 0 }).Length() < OwnCover) return false;
        var eye = Camera.Main!.Object;
        float depth = Vector3.Dot(lastSeen - eye.Position, eye.Forward);
        var aside = eye.Position + eye.Forward * depth - lastSeen;
        return Vector3.Dot(struck - eye.Position, eye.Forward) < depth - Gap && aside.Y is < Above and > -Below && (aside with { Y = 0 }).Length() < HalfBody;
    }

    void NoteWhereHeIs(CharacterHuman foe) => (hidden, lastSeen, lastSeenAt, foeSeenAt) = (foe, foe.HeadPosition, Clock.Now, Clock.Now);

    void LookRound(CharacterHuman? me)
    {
        bool isGone = me == null || InPlainView != null && InPlainView.IsDead() || uponMe != null && uponMe.IsDead();
        if (isGone) (InPlainView, uponMe, facesOne, isOnTarget, isInLens, seesNoFarther, nextWatch) = (null, null, false, false, false, false, 0);
        if (me == null) ForgetSeen();
        if (isGone) sought = null;
        if (me == null || guarded != null && guarded.CanBeHurt) guarded = null;
        bool hasTurnedAway = InPlainView != null && !IsOnScreen(InPlainView.HeadPosition) && !IsOnScreen(Chest(InPlainView));
        if (hasTurnedAway) (InPlainView, nextWatch) = (null, 0);
        bool isAtScope = objZoomPanel.Active, looksAnew = Advice == Advice.Watch || isAtScope || wasAtScope;     // nobody in sight is to be called hidden
        if (me == null || Clock.Now < nextWatch && !looksAnew) return;
        wasAtScope = isAtScope;
        var seen = EnemyInPlainView(me);
        nextWatch = Clock.Now + (seen != null ? Watch : Search);
        guarded = seen == null ? EnemyInPlainView(me, canBeHurt: false) : null;
        if (guarded != null && !(isAtScope ? IsInLens(me, guarded) : StandsBefore(me, guarded))) guarded = null;
        if (seen != null)
        {
            if (!SeesFoe) foeSince = Clock.Now;
            InPlainView = seen;
            NoteWhereHeIs(seen);
        }
        else if (Clock.Now > foeSeenAt + Blink || InPlainView != null && InPlainView.IsCloacking()) InPlainView = null;
        if (InPlainView == null && gunman != null && gunman.CanBeSeen && IsInPicture(gunman))
            (hidden, lastSeen, lastSeenAt) = (gunman, gunman.HeadPosition, Clock.Now);
        gunman = null;
        sought = isAtScope && seen == null ? SoughtThroughScope(me) : null;
        isOnTarget = seen != null && StandsBefore(me, seen);
        isInLens = isAtScope && seen != null && IsInLens(me, seen);
        seesNoFarther = isAtScope && !isOnTarget && !isInLens && IsBlockedCloseBy(me);
        facesOne = SeesAnEnemy(me);
        if (facesOne) facedAt = Clock.Now;
        uponMe = UnseenUponMe(me);
    }

    // His name hangs over him only then.
    public bool ShowsHimself(CharacterHuman enemy) =>
        MySoldier is not CharacterHuman me || Camera.Main == null || ShowsAnything(me, enemy) && IsLit(enemy.HeadPosition);

    // Not in the dark round the lens.
    bool IsLit(Vector3 place) => !objZoomPanel.Active || IsInLens(place);

    // Anything of anybody: whoever faces him is not told to turn round. The map shows whom I have seen of late, and whoever has hit me.
    bool SeesAnEnemy(CharacterHuman me)
    {
        const float OnMap = 2;      // seconds
        bool seesOne = false;
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman enemy || enemy.IsDead()) continue;
            bool isSeen = enemy.CanBeSeen && IsInSight(enemy);
            seesOne |= isSeen;
            if (isSeen) seenAt[enemy] = Clock.Now;
            if (enemy.Marker != null) enemy.Marker.Active = uiAttackerDirMark.arrattacker.Contains(enemy)
                || !enemy.IsCloacking() && (IsHunted(enemy) || seenAt.TryGetValue(enemy, out float at) && Clock.Now < at + OnMap);
        }
        return seesOne;
    }

    void ForgetSeen()
    {
        facedAt = Clock.Now;
        foreach (var (enemy, _) in seenAt)
            if (enemy != null && enemy.Marker != null && !uiAttackerDirMark.arrattacker.Contains(enemy)) enemy.Marker.Active = false;
        seenAt.Clear();
    }

    // Beside or above what hides him, as near to him as one sees, and never on one of us.
    static Vector3? LookoutOf(CharacterHuman me, Vector3 head)
    {
        const float Step = .25f, Farthest = 1.25f, Highest = 1;        // metres
        if (IsOpen(me, head)) return head;
        var eye = Camera.Main!.Object;
        for (float away = Step; away <= Farthest; away += Step)
        {
            if (away <= Highest && IsOpen(me, head + Vector3.UnitY * away)) return head + Vector3.UnitY * away;
            if (IsOpen(me, head + eye.Right * away)) return head + eye.Right * away;
            if (IsOpen(me, head - eye.Right * away)) return head - eye.Right * away;
        }
        return IsClear(head) ? head : null;
    }

    // Of several whoever shoots at me, then the nearest; of two as near whom I aim at. A speck far off or an arm beside a crate counts
    // as well while nobody shows more: a mark makes him out.
    CharacterHuman? EnemyInPlainView(CharacterHuman me, bool canBeHurt = true)
    {
        const float ShootsAtMe = 30, Defuses = 25, IsMarked = 5, IsHardToSee = 60, IsInTheDark = 200, MetresADegree = .1f;
        CharacterHuman? first = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            if (enemy.CanBeHurt != canBeHurt) continue;
            float effort = AngleTo(Chest(enemy)) * MetresADegree + Vector3.Distance(enemy.position, me.position);
            if (enemy == InPlainView) effort -= IsMarked;
            if (enemy == uiAttackerDirMark.Shooter) effort -= ShootsAtMe;
            if (enemy.WorksBomb) effort -= Defuses;
            if (objZoomPanel.Active) effort += IsUponMe(me, enemy) ? -IsInTheDark : IsInLens(me, enemy) ? 0 : IsInTheDark;
            if (effort >= least) continue;
            if (!ShowsHeadOrChest(me, enemy)) effort += IsHardToSee;
            if (effort < least && ShowsAnything(me, enemy)) (first, least) = (enemy, effort);
        }
        return first;
    }
}
