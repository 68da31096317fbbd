using System.Linq;
using System.Numerics;

namespace Game;

// Plays a scripted level by mouse and keys, about as well as a person who has understood the game: his hand wavers, he fires in
// bursts and ducks between them, fetches first aid and obeys "Go!". About a bomb he goes where the display leads him, and plants or defuses it.
// Tests and drive scripts measure a level's difficulty with him.
public sealed class FairPlayer : IDisposable
{
    const float Burst = 2.2f, Rest = 1.3f, Boredom = 4, StepPause = 1.5f, SettingOff = .3f, Round = 14;       // seconds
    const float Waver = .9f, OnTarget = 4;                                      // degrees
    const float MouseStepsADegree = 7, HandSpeed = 12;
    const float EyeHeight = 1.6f, Wounded = .7f, BoxReach = .9f, BlastReach = 3, FetchReach = 15, InTheFight = 18;
    const int FewRounds = 8, Detour = 4;

    static readonly Key[] moveKeys = [Key.W, Key.A, Key.D, Key.S];      // in the order of a point's links
    static readonly int[] wanderWays = [1, 0, 2, 2, 3, 1];              // the links that he tries in turn

    readonly List<InteractiveObject> drums = Scene.All<InteractiveObject>().FindAll(prop => prop.IsDrum());
    float sawEnemy = Clock.Now, stepped, healthInCover;
    int wanderings;
    Key? tapped;

    // Once a frame.
    public void Act()
    {
        LetGo();
        if (Registry.MyCharacter is not CharacterHuman me || me == null || Camera.Main == null) return;
        bool isFree = !me.IsDead() && !me.bLockInput && !me.bCutsceneInputDisable && !me.bMercenaryAIControlled && !me.IsMoving();
        bool worksBomb = isFree && Util.IsDemolitionModePlay() && me.InteractionObject != null && Mark(me) == null;
        if (worksBomb) Tap(Key.E);
        Input.FeedKey(Key.MouseLeft, isFree && !worksBomb && !Moves(me) && Clock.Now - stepped > SettingOff && Fires(me));
    }

    public void Dispose()
    {
        Input.FeedKey(Key.MouseLeft, false);
        LetGo();
    }

    void LetGo()
    {
        if (tapped is { } key) Input.FeedKey(key, false);
        tapped = null;
    }

    // The next frame lets it go.
    void Tap(Key key)
    {
        tapped = key;
        Input.FeedKey(key, true);
    }

    bool Moves(CharacterHuman me)
    {
        if (Clock.Now - stepped < StepPause || me.waypointCurrent == null || WayToGo(me, me.waypointCurrent) is not int way) return false;
        if (me.eActionState == EActionState.Fire) return true;      // the finger leaves the trigger first
        (stepped, sawEnemy, healthInCover) = (Clock.Now, Clock.Now, 0);
        Tap(moveKeys[way]);
        return true;
    }

    static int? LeadOfDisplay => GameUI.instance != null && GameUI.instance.Advice == Advice.Run ? GameUI.instance.controller.LeadKey : null;

    int? WayToGo(CharacterHuman me, WayPoint here)
    {
        if (GameUI.instance != null && GameUI.instance.objGoMark.ActiveInTree) return 0;
        if (Util.IsDemolitionModePlay() && LeadOfDisplay is int led) return led;
        if (me.fHealth_s < Wounded * me.CurrentStatus?.MaxHealth && NearestBox(me) is GameItemBox box) return WayPast(me, here, box.position);
        bool isHitInCover = me.eActionState != EActionState.Fire && me.fHealth_s < healthInCover;
        healthInCover = me.eActionState != EActionState.Fire ? me.fHealth_s : 0;
        if (!isHitInCover && Clock.Now - sawEnemy <= Boredom) return null;
        int usual = wanderWays[wanderings++ % wanderWays.Length];
        bool seeksFight = Util.IsTeamPlay() && wanderings % Detour != 0;
        return seeksFight && NearestEnemy(me) is { } fight && Vector3.Distance(me.position, fight) > InTheFight ? WayPast(me, here, fight) : usual;
    }

    // In a team he goes where the shots come from, and no further: his own side of the field is empty.
    static Vector3? NearestEnemy(CharacterHuman me) => (me.teamInfo?.enemies ?? []).Where(enemy => enemy != null && !enemy.IsDead())
        .Select(enemy => (Vector3?)enemy.position).MinBy(place => Vector3.Distance(me.position, place!.Value));

    static GameItemBox? NearestBox(CharacterHuman me) =>
        Scene.All<GameItemBox>().Where(box => Vector3.Distance(box.position, me.position) < FetchReach)
            .MinBy(box => Vector3.Distance(box.position, me.position));

    // The link that passes the place, or else the one that ends nearest to it.
    static int? WayPast(CharacterHuman me, WayPoint here, Vector3 place)
    {
        var (best, least) = ((int?)null, float.MaxValue);
        for (int way = 0; way < moveKeys.Length; way++)
        {
            if (here.GetWayPointIndigatorMode(way, me.baseWaypoint, -1) is not WayPoint goal) continue;
            float left = Vector3.Distance(goal.position, place);
            float detour = Vector3.Distance(here.position, place) + left - Vector3.Distance(here.position, goal.position);
            if (detour < BoxReach) return way;
            if (left < least) (best, least) = (way, left);
        }
        return best;
    }

    bool Fires(CharacterHuman me)
    {
        if (Mark(me) is not { } mark) return false;
        if (Clock.Now % Round > Boredom + 1) sawEnemy = Clock.Now;      // else he might fire into a cover for good
        bool isAimed = TurnTo(mark) < OnTarget, rests = Clock.Now % (Burst + Rest) > Burst;
        bool isLow = me.currentWeapon != null && me.currentWeapon.iRemainAmmun < FewRounds;
        if (rests && isLow && me.eActionState == EActionState.Idle) Tap(Key.R);
        return isAimed && !rests && !me.IsReloading;
    }

    // Answers the degrees that are left.
    static float TurnTo(Vector3 mark)
    {
        if (Camera.Main == null) return float.MaxValue;
        var eye = Camera.Main.Object;
        var turn = Rotations.ToEuler(Rotations.Look(mark - eye.Position)) - Rotations.ToEuler(Rotations.Look(eye.Forward));
        var left = new Vector2(Rotations.Signed(turn.Y), -Rotations.Signed(turn.X));
        var waver = new Vector2(MathF.Sin(Clock.Now * 2.3f), MathF.Sin(Clock.Now * 3.1f) / 2) * Waver;
        Input.FeedMouse((left + waver) * MouseStepsADegree * MathF.Min(1, Clock.Delta * HandSpeed));
        return left.Length();
    }

    Vector3? Mark(CharacterHuman me)
    {
        var (best, least) = ((Vector3?)null, float.MaxValue);
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor == null || actor.IsDead() || actor.bUnScaning || !actor.Object.ActiveInTree) continue;
            var spot = DrumBeside(actor, me) ?? OpenPart(actor) ?? SoftSpot(actor);
            float rank = Vector3.Distance(me.position, spot) + Patience(actor);
            if (rank < least && Sees(me, spot)) (best, least) = (spot, rank);
        }
        return best;
    }

    // As so many metres more. Now and then he lets the guards be, and gets on with his task.
    static float Patience(GameActor enemy) => enemy switch
    {
        CharacterHuman => -10,
        ObjectCharacter or MechCharacter => Clock.Now % Round < Round / 2 ? 100 : -8,
        _ => 0,
    };

    Vector3? DrumBeside(GameActor enemy, CharacterHuman me)
    {
        foreach (var drum in drums)
            if (drum.pieces[0] is { health: > 0, colliderObject.Position: var middle }
                && Vector3.Distance(middle, enemy.position) < BlastReach && Sees(me, middle)) return middle;
        return null;
    }

    static Vector3? OpenPart(GameActor enemy) => enemy is CharacterHuman soldier ? soldier.OpenPart(Camera.Main!.Object.Position) : null;

    static Vector3 SoftSpot(GameActor enemy) => enemy switch
    {
        MechCharacter { weakBoxIndexList: [var weak, ..] } boss => boss.hitBoxArray[weak].Object.Position,
        _ when enemy.Object.Get<SplitGuard>() is SplitGuard wall && Array.Find(wall.splitObjectInfo, block => block.hp > 0) is { } whole =>
            whole.splitObj.Position + Vector3.UnitY / 4,
        _ => enemy.GetAimTarget(0),
    };

    static bool Sees(CharacterHuman me, Vector3 spot) => LineOfSight.IsFree(me.position + Vector3.UnitY * EyeHeight, spot, shortOf: 1);
}
