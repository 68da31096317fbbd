using System.Numerics;
using static Game.InView;

namespace Game;

// Which enemies the player can make out in the picture. While there is one, nothing leads him away.
public sealed class FoesInSight(GameUI hud)
{
    const float Watch = .1f, Search = .04f;                 // seconds between two looks at whom he sees, or for one; through a scope he looks all the time
    const float Blink = .05f;                               // so long he counts after he has ducked: a half-hidden one comes and goes, a longer mark draws fire to a wall
    const float Remembrance = 6;                            // and so long he is taken to be where he went
    const float Sought = 2;                                 // so long the place is marked where he was seen last
    public const float SoughtInLens = 4;
    const float Glance = .05f;                              // and so long he speaks of one who cannot be hurt
    public const float Awaited = 1.5f;                      // and so long for one far off: nobody is sent on sooner
    public const float WorthWaiting = 26;                   // metres
    const float StillUponMe = 10;                           // metres; of whom the map shows, as far as arms reach

    readonly Dictionary<CharacterHuman, float> seenAt = [];
    float nextWatch, nextLookout;
    bool wasAtScope;
    CharacterHuman? sought;     // through a scope that shows nobody: whom he does best to look for
    CharacterHuman? hider;      // who has hit me since the last look

    public CharacterHuman? InPlainView { get; private set; }        // an enemy
    public bool IsOnTarget { get; private set; }            // he is in the cross-hair, or close beside it
    public bool IsInLens { get; private set; }              // some of him is seen through the scope

    public CharacterHuman? Hidden { get; private set; }     // whom he has seen last
    public Vector3 LastSeen { get; private set; }           // his head
    public float LastSeenAt { get; private set; }
    float guardedAt;
    float foeSeenAt;                                        // the same, but not of who has only been noticed by his shot
    public Vector3? Lookout { get; private set; }           // where he will look out again

    public bool FacesOne { get; private set; }              // of whom he sees at least something
    public float FacedAt { get; private set; }
    public CharacterHuman? Guarded { get; private set; }    // who is in sight, but has just come back and cannot be hurt yet
    public CharacterHuman? UponMe { get; private set; }     // who is almost here, but not in the picture
    public CharacterHuman? BesideLens { get; private set; } // whom he sees or seeks through a scope, if he has to turn to him
    public bool SeesNoFarther { get; private set; }         // through a scope: a wall or a mate fills it

    public void Look(CharacterHuman? me)
    {
        if (me != null) FollowFoe(me);
        LookRound(me);          // after it: when one ducks, the next is marked at once
        FindLookout(me);
        var outside = InPlainView == null ? sought : hud.LooksThroughScope && !IsInLens ? InPlainView : null;
        BesideLens = outside != null && !IsAheadOfLens(outside) ? outside : null;
    }

    public void NoteWhereHeHides(GameCharacter? enemy) => hider = enemy as CharacterHuman;

    // He has just turned to him.
    public void Await(CharacterHuman found)
    {
        if (InPlainView == null && found.CanBeSeen) (Hidden, LastSeen, LastSeenAt, nextLookout) = (found, found.HeadPosition, Clock.Now, 0);
    }

    // Where he is, or was a moment ago.
    public Vector3? KnownPlace => InPlainView != null ? InPlainView.HeadPosition : IsRemembered ? LastSeen : null;

    public bool IsRemembered => Hidden != null && Hidden.CanBeSeen && Clock.Now < LastSeenAt + Remembrance;

    // Whom he has just seen at the edge of the picture.
    public CharacterHuman? GoneAside => InPlainView == null && IsRemembered && Clock.Now < foeSeenAt + Awaited && !hud.LooksThroughScope && !IsInPicture(Hidden!) ? Hidden : null;

    // He has not ducked a moment ago.
    public bool SeesHimNow => InPlainView != null && Clock.Now < foeSeenAt + Search;

    // In the picture he still stands, or is about to lie down.
    public bool HasJustFallen => Hidden != null && Hidden.IsDead() && Clock.Now < foeSeenAt + Falls;
    const float Falls = .6f;

    public bool WasSeenWithin(float seconds) => Hidden != null && Hidden.CanBeSeen && Clock.Now < foeSeenAt + seconds;

    public bool WasSeenWithin(float seconds, CharacterHuman enemy) => seenAt.TryGetValue(enemy, out float at) && Clock.Now < at + seconds;

    // He or one of his side sees that enemy, or has just seen him.
    public bool IsKnown(CharacterHuman me, CharacterHuman enemy)
    {
        if (IsOnMap(enemy) || WasSeenWithin(Remembrance, enemy)) return true;
        foreach (var mate in me.LivingMates)
            if (mate.HasBeforeHim(enemy)) return true;
        return false;
    }

    // He may come up again where he has ducked, and who runs on behind it comes out at its corner. For one far off nobody waits, and a mate who has
    // stepped between is not to be marked for him.
    void FindLookout(CharacterHuman? me)
    {
        const float AStep = 1.2f, Near = 3;     // metres
        var before = Lookout;
        Lookout = null;
        bool isAtScope = hud.LooksThroughScope;
        if (me == null || InPlainView != null || hud.IsAtBomb || Hidden == null || !Hidden.CanBeSeen || Clock.Now > LastSeenAt + (isAtScope ? SoughtInLens : Sought)
            || Clock.Now > LastSeenAt + Awaited && Vector3.Distance(LastSeen, me.position) > (Lead.IsSniper(me) ? FarRange : WorthWaiting)
            || !(isAtScope ? IsInLens(LastSeen) : IsBeforeMe(LastSeen)) || IsBehindAMate(me, LastSeen))
        {
            nextLookout = 0;
            return;
        }
        if (Clock.Now < nextLookout)
        {
            Lookout = before;
            return;
        }
        nextLookout = Clock.Now + Search;
        float gone = ((Hidden.HeadPosition - LastSeen) with { Y = 0 }).Length();
        if (HighestSeenOf(Hidden) is { } some) Lookout = some;
        else if (Hidden.IsMoving()) Lookout = CornerBefore(me, Hidden) ?? (gone < Near ? LookoutOf(me, Hidden.HeadPosition) : null) ?? JustSeen;
        else if (gone > AStep) Lookout = gone < Near ? LookoutOf(me, Hidden.HeadPosition) : null;
        else if (before is { } place && Vector3.Distance(place, LastSeen) < AStep && IsOpen(me, place)) Lookout = before;
        else Lookout = LookoutOf(me, LastSeen) ?? JustSeen;
    }

    Vector3? JustSeen => Clock.Now < LastSeenAt + Awaited && !IsBehindMyCover(LastSeen) ? LastSeen : null;

    // There nobody shows himself.
    static bool IsBehindMyCover(Vector3 place)
    {
        const float OwnCover = 3;       // metres
        var eye = GameUI.MySoldier!.position + Vector3.UnitY * CharacterHuman.StandingEye;
        return Physics.Ray(eye, place - eye, out _, MathF.Min(OwnCover, Vector3.Distance(eye, place)), GameRayCheckLayer.GroundLayerMask);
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

    // Between two looks. Once he has ducked the place where he went is told.
    void FollowFoe(CharacterHuman me)
    {
        if (InPlainView == null || InPlainView.IsDead()) return;
        if (InPlainView.CanBeHurt && IsFound(me, InPlainView, ToFollow)) NoteWhereHeIs(InPlainView);
        else if (Clock.Now > foeSeenAt + Blink) (InPlainView, IsOnTarget, IsInLens, nextWatch) = (null, false, false, 0);
    }

    // The cross-hair is on him, or on where he has just ducked, but what stands before him would take the shot. My own cover does so too, unless I go round it to fire.
    public bool IsFoeBarred(CharacterHuman me)
    {
        const float HalfBody = .35f, Above = .2f, Below = 1.2f, Gap = .3f, OwnCover = 3;       // metres; the middle two from his head
        if (me.StruckScenery is not { } struck || Hidden == null || !Hidden.CanBeSeen || Clock.Now > LastSeenAt + Sought) return false;
        if (me.currentWeapon!.eType == EWeaponType.Rocket) return false;        // it flies from his shoulder, past what the lens has before it, and bursts
        var eye = Camera.Main!.Object;
        float depth = Vector3.Dot(LastSeen - eye.Position, eye.Forward);
        var aside = eye.Position + eye.Forward * depth - LastSeen;
        return Vector3.Dot(struck - eye.Position, eye.Forward) < depth - Gap && aside.Y is < Above and > -Below && (aside with { Y = 0 }).Length() < HalfBody
            && (me.eActionState == EActionState.Fire || ((struck - me.position) with { Y = 0 }).Length() > OwnCover || !me.WouldCrossToFire);
    }

    void NoteWhereHeIs(CharacterHuman foe) => (Hidden, LastSeen, LastSeenAt, foeSeenAt) = (foe, foe.HeadPosition, Clock.Now, Clock.Now);

    void LookRound(CharacterHuman? me)
    {
        bool isGone = me == null || InPlainView != null && InPlainView.IsDead() || UponMe != null && UponMe.IsDead();
        if (isGone) (InPlainView, UponMe, FacesOne, IsOnTarget, IsInLens, SeesNoFarther, nextWatch) = (null, null, false, false, false, false, 0);
        if (me == null) ForgetSeen();
        if (isGone) sought = null;
        if (me == null || Guarded != null && Guarded.CanBeHurt) Guarded = null;
        bool hasTurnedAway = InPlainView != null && !IsOnScreen(InPlainView.HeadPosition) && !IsOnScreen(Chest(InPlainView));
        if (hasTurnedAway) (InPlainView, nextWatch) = (null, 0);
        bool isAtScope = hud.LooksThroughScope, looksAnew = hud.Advice == Advice.Watch || isAtScope || wasAtScope       // nobody in sight is to be called hidden
            || me != null && me.AimedAt != null && me.AimedAt != InPlainView;
        if (me == null || Clock.Now < nextWatch && !looksAnew) return;
        wasAtScope = isAtScope;
        var seen = EnemyInPlainView(me);
        nextWatch = Clock.Now + (seen != null ? Watch : Search);
        var guarded = seen == null ? EnemyInPlainView(me, canBeHurt: false) : null;
        bool isMeant = guarded != null && StandsInView(guarded, Camera.Main!);
        if (isMeant && (isAtScope ? IsInLens(me, guarded!) : IsPlain(me, guarded!))) (Guarded, guardedAt) = (guarded, Clock.Now);
        else if (seen != null || Clock.Now > guardedAt + Glance) Guarded = null;
        if (seen != null)
        {
            InPlainView = seen;
            NoteWhereHeIs(seen);
        }
        else if (Clock.Now > foeSeenAt + Blink || InPlainView != null && InPlainView.IsCloacking()) InPlainView = null;
        if (InPlainView == null && hider != null && hider.CanBeSeen && IsInPicture(hider))
            (Hidden, LastSeen, LastSeenAt) = (hider, hider.HeadPosition, Clock.Now);
        hider = null;
        sought = isAtScope && seen == null ? SoughtThroughScope(me) : null;
        IsOnTarget = seen != null && StandsBefore(me, seen);
        IsInLens = isAtScope && seen != null && IsInLens(me, seen);
        SeesNoFarther = isAtScope && !IsOnTarget && !IsInLens && IsBlockedCloseBy(me);
        FacesOne = SeesAnEnemy(me);
        if (FacesOne) FacedAt = Clock.Now;
        UponMe = UnseenUponMe(me);
    }

    // Nobody has to search for him.
    static bool IsPlain(CharacterHuman me, CharacterHuman enemy)
    {
        const float Plain = 200;        // square pixels
        return IsFound(me, enemy, Plain);
    }

    // His name hangs over him only then.
    public bool ShowsHimself(CharacterHuman enemy) =>
        GameUI.MySoldier is not CharacterHuman me || Camera.Main == null || IsFound(me, enemy) && IsLit(enemy.HeadPosition);

    // Not in the dark round the lens.
    bool IsLit(Vector3 place) => !hud.LooksThroughScope || IsInLens(place);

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
            if (enemy.Marker != null) enemy.Marker.Active = hud.uiAttackerDirMark.arrattacker.Contains(enemy)
                || !enemy.IsCloacking() && (GameUI.IsHunted(enemy) || WasSeenWithin(OnMap, enemy));
        }
        return seesOne;
    }

    void ForgetSeen()
    {
        FacedAt = Clock.Now;
        foreach (var (enemy, _) in seenAt)
            if (enemy != null && enemy.Marker != null && !hud.uiAttackerDirMark.arrattacker.Contains(enemy)) enemy.Marker.Active = false;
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

    // Whoever is in the cross-hair, or else shows the most of himself in the picture. Who is at a bomb comes before all others.
    CharacterHuman? EnemyInPlainView(CharacterHuman me, bool canBeHurt = true)
    {
        const float Most = 5000, WorthTurning = 2;       // square pixels; so many times the other's
        var (first, best) = ((CharacterHuman?)null, float.NegativeInfinity);
        foreach (var enemy in me.VisibleEnemies)
        {
            if (enemy.CanBeHurt != canBeHurt) continue;
            float seen = PixelsOf(me, enemy, Most);
            if (seen < (enemy == InPlainView ? ToFollow : ToFind)) continue;
            if (enemy == InPlainView && me.AimedAt == null) seen *= WorthTurning;
            if (enemy.WorksBomb) seen += 4 * Most;
            if (hud.LooksThroughScope) seen += IsUponMe(me, enemy) ? 2 * Most : IsInLens(me, enemy) ? 0 : -4 * Most;       // or he stands in the dark
            if (seen > best) (first, best) = (enemy, seen);
        }
        return first;
    }

    // Through the scope he sees nobody: the nearest whom he would see if he turned to him, or else the nearest.
    CharacterHuman? SoughtThroughScope(CharacterHuman me)
    {
        const float Covered = 60, Followed = 8;         // metres that count for it
        CharacterHuman? best = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            float effort = Vector3.Distance(enemy.position, me.position) - (enemy == sought ? Followed : 0);
            if (effort < least && !IsOpenBetween(me, enemy)) effort += Covered;
            if (effort < least) (best, least) = (enemy, effort);
        }
        return best;
    }

    static bool IsAheadOfLens(CharacterHuman enemy) =>
        Camera.Main is var view && view!.WorldToScreen(enemy.HeadPosition).Z > 0 && MathF.Abs(OnHud(view, enemy.HeadPosition).X) < Lens;

    // The nearest. Nobody, while I can see another about as near.
    CharacterHuman? UnseenUponMe(CharacterHuman me)
    {
        CharacterHuman? nearest = null;
        const float AboutAsNear = .5f;
        float least = float.PositiveInfinity, seen = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            float away = Vector3.Distance(enemy.position, me.position);
            if (away > (IsOnMap(enemy) ? ArmsLength : enemy == UponMe ? StillUponMe : InView.UponMe)) continue;
            if (!IsInPicture(enemy))
            {
                if (away < least && (enemy == hud.uiAttackerDirMark.Shooter || IsOpenBetween(me, enemy))) (nearest, least) = (enemy, away);
            }
            else if (away < seen && IsInSight(enemy)) seen = away;
        }
        return least < seen * AboutAsNear ? nearest : null;
    }

    public static bool IsOnMap(CharacterHuman enemy) => enemy.Marker != null && enemy.Marker.Active;

    // Whoever he is warned of: else the map would seem to say the contrary.
    public void ShowOnMap(GameActor? other)
    {
        if (other is not CharacterHuman enemy || enemy.IsCloacking()) return;
        seenAt[enemy] = Clock.Now;
        if (enemy.Marker != null) enemy.Marker.Active = true;
    }
}
