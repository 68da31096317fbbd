using System.Numerics;

namespace Game;

// Which enemies the player can make out in the picture. While there is one, nothing leads him away.
public sealed partial class GameUI
{
    const float Watch = .1f, Search = .04f;                 // seconds between two looks at whom he sees, or for one; through a scope he looks all the time
    const float Blink = .06f;                               // so long he counts after he has ducked: a mark there would draw fire to a wall
    const float Remembrance = 6;                            // and so long he is taken to be where he went
    const float Sought = 2, SoughtInLens = 4;         // so long the place is marked where he was seen last
    const float TimeToHit = 2.5f, TimeToMeet = 4.5f;        // seconds of fire, and of waiting
    const float Patience = 2;                               // seconds that one waits for who hides, and then again with a grenade
    const float FarRange = 60, SightRange = 34, HelmetRange = 20, ChestBelowHead = .45f;    // metres: farther off an enemy is a speck
    const float Shoulder = .25f, Temple = .12f;             // metres from his middle
    const float AroundCrossHair = 3, AheadOfMe = 30, BodyWidth = 45;        // degrees; the last from a metre away
    const float WorthWaiting = 26;                          // metres
    const float Margin = .03f;                              // of the picture's width
    const float Lens = 330, Rim = 285;                      // on the screen, from the middle of the scope to its rim, and to signs at it
    const float FoeMarkAbove = 42, NameAbove = 34;          // above his head on the screen; and above his name

    public const string ShootHelp = "ShootHelp", LetGoShot = "LetGoShot";       // known to who has done it; with a gun that fires when it is let go, to who has hit

    [Stored] public SceneObject objShootHelp;
    [Stored] public Label uiShootWords;

    readonly Dictionary<CharacterHuman, float> seenAt = [];
    float foeSeenAt, nextWatch, nextLookout, facedAt;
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
        if (instance != null) (instance.firedInVain, instance.stoodInVain, instance.isInVain) = (0, 0, false);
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
        if (!Util.IsOffenceTeam(me) || Util.GetGameMode<DemolitionMode>() is var mode && (mode == null || !mode.IsBeingDefused)) return null;
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { WorksBomb: true } enemy) return enemy;
        return null;
    }

    // Between two looks. Once he has ducked the place where he went is told.
    void FollowFoe(CharacterHuman me)
    {
        if (InPlainView == null || InPlainView.IsDead()) return;
        if (InPlainView.CanBeHurt && ShowsAnything(me, InPlainView)) NoteWhereHeIs(InPlainView);
        else if (Clock.Now > foeSeenAt + Blink) (InPlainView, isOnTarget, isInLens, nextWatch) = (null, false, false, 0);
    }

    void NoteWhereHeIs(CharacterHuman foe) => (hidden, lastSeen, lastSeenAt, foeSeenAt) = (foe, foe.HeadPosition, Clock.Now, Clock.Now);

    // Nobody watches a place at the edge of the picture.
    static bool IsBeforeMe(Vector3 place)
    {
        const float HalfWidth = 420;
        return IsOnScreen(place) && MathF.Abs(OnHud(Camera.Main!, place).X) < HalfWidth;
    }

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
        if (guarded != null && !(isAtScope ? IsInLens(guarded) : StandsBefore(me, guarded))) guarded = null;
        if (seen != null)
        {
            InPlainView = seen;
            NoteWhereHeIs(seen);
        }
        else if (Clock.Now > foeSeenAt + Blink || InPlainView != null && InPlainView.IsCloacking()) InPlainView = null;
        if (InPlainView == null && gunman != null && gunman.CanBeSeen && IsInPicture(gunman))
            (hidden, lastSeen, lastSeenAt) = (gunman, gunman.HeadPosition, Clock.Now);
        gunman = null;
        sought = isAtScope && seen == null ? SoughtThroughScope(me) : null;
        isOnTarget = seen != null && StandsBefore(me, seen);
        isInLens = isAtScope && seen != null && IsInLens(seen);
        seesNoFarther = isAtScope && !isOnTarget && !isInLens && IsBlockedCloseBy(me);
        facesOne = SeesAnEnemy(me);
        if (facesOne) facedAt = Clock.Now;
        uponMe = UnseenUponMe(me);
    }

    static bool IsBlockedCloseBy(CharacterHuman me)
    {
        const float CloseBy = 10, Broad = 24, Aside = Lens * .85f;       // metres; a house fills it from farther off than a crate does
        var eye = Camera.Main!.Object;
        return Physics.Ray(eye.Position, eye.Forward, out _, CloseBy, GameRayCheckLayer.GroundLayerMask) || IsBehindAMate(me, eye.Position + eye.Forward * CloseBy)
            || IsWall(0, 0) && IsWall(-Aside, 0) && IsWall(Aside, 0) && IsWall(0, Aside);

        static bool IsWall(float x, float y)
        {
            var (from, way) = Camera.Main!.ScreenRay(UIUtil.ToScreen(new(x, y, 0)));
            return Physics.Ray(from, way, out _, Broad, GameRayCheckLayer.GroundLayerMask);
        }
    }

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

    static void PutRing(SceneObject ring, Vector3 place)
    {
        var at = OnHud(Camera.Main!, place);
        ring.LocalPosition = at with { Y = Math.Clamp(at.Y, -HighestMark, HighestMark), Z = 0 };
    }

    // The ring lies where he is to aim, and its words beside it, on nobody and off the cross-hair.
    void RingPlace(CharacterHuman me, SceneObject ring, SceneObject words, Vector3 place)
    {
        const float HalfALine = 15;
        PutRing(ring, place);
        FindBodies(me, Camera.Main!);
        float before = words.LocalPosition.Y;
        if (Array.IndexOf(wordsFromRing, before) < 0 || !IsFree(before)) before = Array.Find(wordsFromRing, IsFree);
        KeepInPicture(ring, words, before == 0 ? wordsFromRing[0] : before);

        bool IsFree(float height)
        {
            Vector3 middle = ring.LocalPosition + Vector3.UnitY * height;
            float half = words.Get<Widget>()!.Size.X / 2;
            if (DisturbsAim(words, height)) return false;
            foreach (var body in bodies)
                if (body.Left < middle.X + half && body.Right > middle.X - half && body.Low < middle.Y + HalfALine && body.High > middle.Y - HalfALine) return false;
            return true;
        }
    }

    // Or so close to it that they disturb who aims.
    static bool DisturbsAim(SceneObject words, float height)
    {
        const float Clear = 40;
        var (mark, half) = (words.Parent!.LocalPosition, words.Get<Widget>()!.Size / 2);
        return MathF.Abs(mark.X + words.LocalPosition.X) < Clear + half.X && MathF.Abs(mark.Y + height) < Clear + half.Y;
    }

    static readonly float[] wordsFromRing = [40, 58, -40, -58, 90, 125];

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

    static bool IsOpen(CharacterHuman me, Vector3 place) => IsClear(place) && !IsBehindOneOfUs(me, place);

    static bool IsClear(Vector3 place) => LineOfSight.IsFree(Camera.Main!.Object.Position, place);

    // Its words; the mark itself stays where it is. To the right they end at the weapons, with the box that counts a reload.
    static void KeepInPicture(SceneObject mark, SceneObject plate, float? height = null)
    {
        plate.Get<FitText>()!.Fit();
        float at = mark.LocalPosition.X, most = MathF.Max(0, Widest - plate.Get<Widget>()!.Size.X / 2 * Breath);
        var (high, half) = (height ?? plate.LocalPosition.Y, plate.Get<Widget>()!.Size / 2);
        float right = !Device.Current.Handheld && mark.LocalPosition.Y + high - half.Y < WeaponsTop ? WeaponsLeft - half.X : most;
        plate.LocalPosition = new(Math.Clamp(at, -most, MathF.Min(right, most)) - at, high, 0);
    }

    static Vector3 AboveCrossHair(Vector3 sign)
    {
        const float Clear = 44, Above = 64;
        return MathF.Abs(sign.X) < Clear && MathF.Abs(sign.Y) < Clear ? sign with { Y = Above } : sign;
    }

    // Whoever stands in the dark round the lens is not seen: the sign stays at its rim, and its arrow points to him. `seen`: of whom some is in it.
    static void PointOutOfLens(SceneObject sign, bool isThroughScope, Vector3? seen)
    {
        var at = sign.LocalPosition;
        bool isOutside = isThroughScope && at.Length() > Rim;
        if (isOutside) sign.LocalPosition = at * (Rim / at.Length());
        PointArrow(sign, !isOutside ? -Vector3.UnitY : Vectors.Normalise(seen is { } body ? (body - sign.LocalPosition) with { Z = 0 } : at));
    }

    static void PointArrow(SceneObject sign, Vector3 way)
    {
        const float ArrowAt = 20;
        var arrow = sign.Find("Below")!;
        arrow.LocalPosition = way * ArrowAt;
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }

    // On the screen.
    static float HalfAHead(Camera view, Vector3 head) => OnHud(view, head + Vector3.UnitY * .22f).Y - OnHud(view, head).Y;

    // At the side of the cross-hair where my soldier does not stand.
    void TeachToShoot()
    {
        const float Aside = 150, Below = -250, Middle = 40;     // below the fight
        const int ClickText = 28769, LetGoText = 28876;
        bool byLettingGo = FiresWhenLetGo(MySoldier);
        if (objShootHelp.Active && !byLettingGo && MySoldier is CharacterHuman { eActionState: EActionState.Fire }) Learn(ShootHelp);
        objShootHelp.Active = InPlainView != null && Advice == Advice.Shoot && !KnowsTheGame && !Device.Current.Handheld
            && !(byLettingGo && LooksThroughScope)      // the line below the lens says the same
            && !Knows(byLettingGo ? LetGoShot : ShootHelp) && ShowsMiddle((CharacterHuman)MySoldier!, InPlainView);
        if (!objShootHelp.Active) return;
        uiShootWords.Text = Text(byLettingGo ? LetGoText : ClickText);
        if (LooksThroughScope)
        {
            objShootHelp.LocalPosition = belowLens with { Y = -338 };
            return;
        }
        float me = OnHud(Camera.Main!, MySoldier!.HeadPosition).X;
        if (MathF.Abs(me) > Middle || MathF.Abs(objShootHelp.LocalPosition.X) != Aside) objShootHelp.LocalPosition = new(me < 0 ? Aside : -Aside, Below, 0);
    }

    static bool FiresWhenLetGo(GameCharacter? one) => one is CharacterHuman me && me.currentWeapon is var gun && gun != null
        && (gun.eType == EWeaponType.Sniper ? !StaysAtTheEye(me) : gun.eShotMode == EShotMode.SingleShot);

    static Vector3 BesideHead(GameCharacter one, Camera view, Vector3 sign)
    {
        const float HalfASign = 18, StillHis = 90;      // farther from the enemy's head it would mean nobody
        var body = BodyOf(one, view);
        float middle = (body.Left + body.Right) / 2, clear = (body.Right - body.Left) / 4 + HalfASign;
        if (sign.Y < body.Low || sign.Y > body.High + HalfASign || MathF.Abs(sign.X - middle) > clear) return sign;
        float free = sign.X < middle ? middle - clear : middle + clear;
        return MathF.Abs(free - sign.X) > StillHis ? sign : sign with { X = free };
    }

    // Who is faint in the picture hides nobody.
    static bool StandsInView(GameCharacter one, Camera view)
    {
        const float Faint = .6f;
        return !one.IsDead() && one.BodyRenderer is var body && body != null && body.Opacity > Faint && view.WorldToScreen(one.HeadPosition).Z > 0;
    }

    static bool IsInSight(CharacterHuman enemy) => IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange) || ShowsAShoulder(enemy);

    // Half of him stands beside his cover.
    static bool ShowsAShoulder(CharacterHuman enemy)
    {
        var aside = Camera.Main!.Object.Right * Shoulder;
        return Shows(Chest(enemy) + aside) || Shows(Chest(enemy) - aside);

        bool Shows(Vector3 place) => IsOfBody(enemy, place) && IsSeen(place, HelmetRange);
    }

    // Of several whoever shoots at me, then the nearest; of two as near whom I aim at. A speck far off or an arm beside a crate counts
    // as well while nobody shows more: a mark makes him out.
    CharacterHuman? EnemyInPlainView(CharacterHuman me, bool canBeHurt = true)
    {
        const float ShootsAtMe = 30, Defuses = 25, IsMarked = 5, IsHardToSee = 60, IsInTheDark = 200, MetresADegree = .1f;
        CharacterHuman? first = null;
        float least = float.PositiveInfinity;
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy || enemy.CanBeHurt != canBeHurt) continue;
            float effort = AngleTo(Chest(enemy)) * MetresADegree + Vector3.Distance(enemy.position, me.position);
            if (enemy == InPlainView) effort -= IsMarked;
            if (enemy == uiAttackerDirMark.Shooter) effort -= ShootsAtMe;
            if (enemy.WorksBomb) effort -= Defuses;
            if (objZoomPanel.Active) effort += IsUponMe(me, enemy) ? -IsInTheDark : IsInLens(enemy) ? 0 : IsInTheDark;
            if (effort >= least) continue;
            if (!ShowsHeadOrChest(me, enemy)) effort += IsHardToSee;
            if (effort < least && ShowsAnything(me, enemy)) (first, least) = (enemy, effort);
        }
        return first;
    }

    static bool ShowsHeadOrChest(GameCharacter me, CharacterHuman enemy)
    {
        return IsOpen(enemy.HeadPosition, HelmetRange) || IsOpen(Chest(enemy), SightRange);

        bool IsOpen(Vector3 place, float range) => IsSeen(place, IsAimedAt(place) ? FarRange : range) && !IsBehindOneOfUs(me, place);
    }

    // An arm beside a wall is nothing to learn to shoot at.
    static bool ShowsMiddle(CharacterHuman me, CharacterHuman enemy)
    {
        return me.AimedAt == enemy || Shows(enemy.HeadPosition) || Shows(Chest(enemy));

        bool Shows(Vector3 place) => IsSeen(place, FarRange) && !IsBehindAMate(me, place);
    }

    // Also to who would see him if my own soldier did not stand before the camera. Whom my shot would hit counts, whatever of him that is.
    static bool ShowsAnything(CharacterHuman me, CharacterHuman enemy)
    {
        if (me.AimedAt == enemy) return true;
        const float Hips = .95f;        // metres below his head: side-on he is as broad there as at his chest
        Vector3 head = enemy.HeadPosition, chest = Chest(enemy), right = Camera.Main!.Object.Right;
        return Shows(head) || Shows(chest) || ShowsSide(chest, Shoulder) || !IsBehindAMate(me, head) && ShowsSide(head, Temple)
            || ShowsSide(chest, Temple) || ShowsSide(head - Vector3.UnitY * Hips, Temple);

        bool Shows(Vector3 place) => IsSeen(place, FarRange) && !IsBehindAMate(me, place);
        bool ShowsSide(Vector3 middle, float wide) => ShowsPart(middle + right * wide) || ShowsPart(middle - right * wide);
        bool ShowsPart(Vector3 place) => Shows(place) && IsOfBody(enemy, place);
    }

    // His name hangs over him only then.
    public bool ShowsHimself(CharacterHuman enemy) =>
        MySoldier is not CharacterHuman me || Camera.Main == null || ShowsAnything(me, enemy) && IsLit(enemy.HeadPosition);

    // Not in the dark round the lens.
    bool IsLit(Vector3 place) => !objZoomPanel.Active || IsInLens(place);

    static bool IsInLens(Vector3 place) => IsOnScreen(place) && OnHud(Camera.Main!, place).Length() < Lens;

    // Any part of him; but of whoever is close by the middle, or else he stands in the dark, though his arm fills the glass.
    static bool IsInLens(CharacterHuman enemy)
    {
        Vector3 chest = Chest(enemy), aside = Camera.Main!.Object.Right * Shoulder;
        return Shows(enemy.HeadPosition) || Shows(chest) || !IsUponMe(MySoldier!, enemy) && (Shows(chest + aside) || Shows(chest - aside));

        static bool Shows(Vector3 place) => IsInLens(place) && IsSeen(place, FarRange);
    }

    // How he stands decides whether a place beside his middle is his arm or air.
    static bool IsOfBody(CharacterHuman enemy, Vector3 place)
    {
        const float Beyond = 1;
        var eye = Camera.Main!.Object.Position;
        var way = place - eye;
        return Physics.Ray(eye, way, out var hit, way.Length() + Beyond, GameRayCheckLayer.CharacterHitBoxLayerMask)
            && hit.Object.Get<HitBox>() is var box && box != null && box.OwnerActor == enemy;
    }

    // In the cross-hair, or so close beside it that nobody else matters.
    static bool StandsBefore(CharacterHuman me, CharacterHuman enemy) => IsAimedAt(enemy.HeadPosition) || IsAimedAt(Chest(enemy))
        || Vector3.Distance(enemy.position, me.position) < UponMe && AngleTo(Chest(enemy)) < AheadOfMe;

    static float AngleTo(Vector3 place) => Vectors.Angle(Camera.Main!.Object.Forward, place - Camera.Main.Object.Position);

    static bool IsAimedAt(Vector3 place) =>
        AngleTo(place) < MathF.Max(AroundCrossHair, BodyWidth / Vector3.Distance(place, Camera.Main!.Object.Position));

    static Vector3 Chest(CharacterHuman enemy) => enemy.HeadPosition - Vector3.UnitY * ChestBelowHead;

    // My own soldier stands before the camera, and often a mate does.
    static bool IsBehindOneOfUs(GameCharacter me, Vector3 place)
    {
        return StandsInView(me, Camera.Main!) && Hides(me, place) || IsBehindAMate(me, place);
    }

    static bool IsBehindAMate(GameCharacter me, Vector3 place)
    {
        const float Kit = .12f;     // metres that he carries on either side: a mark beside it would seem to mean him
        var view = Camera.Main!;
        foreach (var actor in me.teamInfo?.actorPlayers ?? [])
            if (actor is CharacterHuman mate && mate != me && StandsInView(mate, view) && Hides(mate, place, Kit)) return true;
        return false;
    }

    static bool Hides(GameCharacter one, Vector3 place, float kit = 0)
    {
        const float Above = .15f, Neck = -.2f, BesideHead = .2f, BesideBody = .35f;     // metres from his head to where he hides nothing
        return Passing(one, place) is { } aside
            && aside.Y < Above && (aside with { Y = 0 }).Length() < (aside.Y > Neck ? BesideHead : BesideBody + kit);
    }

    // From his head to where the line between the lens and that place passes him, if he stands between them.
    static Vector3? Passing(GameCharacter one, Vector3 place)
    {
        Vector3 eye = Camera.Main!.Object.Position, way = place - eye, head = one.HeadPosition - eye, flat = way with { Y = 0 };
        float along = Vector3.Dot(head, flat) / MathF.Max(flat.LengthSquared(), .01f);
        return along is > 0 and < 1 ? way * along - head : null;
    }

    static bool IsOnScreen(Vector3 place) => UIUtil.IsTargetInView(Camera.Main!.WorldToScreen(place), Screen.Width * Margin, 0);

    static bool IsSeen(Vector3 place, float range) =>
        Vector3.Distance(place, Camera.Main!.Object.Position) < range && IsOnScreen(place) && IsClear(place);
}
