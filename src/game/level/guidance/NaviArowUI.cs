/*
 * Each sign takes its way point from its parents and checks at intervals whether the player's
 * current point or destination is that one. If so, it switches the signs of the linked points
 * through their `naviArrow`, so a sign is lit by its neighbour's loop, not by its own. PlayOnOff
 * sets whether a sign is active and plays, while Tick only sets whether its renderers are visible,
 * so neither undoes the other.
 */
namespace Game;

// An arrow on a way point. The one of the point where the player stands, or to which he runs, lights those of its neighbours.
// While he has an enemy in view the sign would hang before him, and in a blast amid its smoke: it is not drawn.
public sealed class NaviArowUI : Component
{
    [Stored] public ClipPlayer? arrowAnim;
    [Stored] public Particles? arrowParticle;
    [Stored] public float checkTime = .5f;

    Particles? particleSys;
    WayPoint? wayPoint;
    Renderer[] signs = [];
    bool isDrawn = true;

    static CharacterHuman? playerChar => GameRegistry.Current?.MyPlayer?.GameCharacter as CharacterHuman;

    protected override void Created()
    {
        (wayPoint, particleSys) = (Object.InParents<WayPoint>(), Object.Get<Particles>());
        // Gathered once: a renderer added below later is not hidden by Tick.
        signs = [.. Object.AllInChildren<Renderer>(true)];
        PlayOnOff(false, true);
    }

    protected override void Started() => Run(CheckItUp());

    protected override void Tick()
    {
        var hud = GameUI.instance;
        // Without a HUD only the blast counts.
        bool isCalm = (hud == null || hud.IsWayCalm) && !Trace.BurnsAt(Object.Position);
        if (isCalm == isDrawn) return;
        isDrawn = isCalm;
        foreach (var sign in signs) sign.Visible = isDrawn;
    }

    // On; else still, or with `bArrowNotDraw` hidden.
    public void PlayOnOff(bool flag, bool bArrowNotDraw)
    {
        // On gives shown and playing; (false, false) gives shown but still; (false, true) gives
        // hidden.
        bool shown = flag || !bArrowNotDraw;
        if (arrowAnim != null) (arrowAnim.Object.Active, arrowAnim.Enabled) = (shown, flag);
        if (arrowParticle != null) arrowParticle.Object.Active = shown;
        Play(arrowParticle, flag);
        Play(particleSys, flag);
    }

    static void Play(Particles? effect, bool on)
    {
        if (effect == null) return;
        if (on) effect.Play(below: false);
        else effect.Stop(below: false);
    }

    Steps CheckItUp()
    {
        while (true)
        {
            if (playerChar != null) Follow(playerChar);
            yield return Wait.Seconds(checkTime);
        }
    }

    void Follow(CharacterHuman player)
    {
        // While he runs, a sign hides itself at its own check, and the sign of his destination
        // lights the points beyond it before he arrives.
        bool runs = player.eMovingState == EMovingState.MoveWayPoint;
        if (runs) PlayOnOff(false, true);
        if (wayPoint == (runs ? player.waypointTo : player.waypointCurrent)) CheckEnableMovePoint();
    }

    public void CheckEnableMovePoint()
    {
        if (wayPoint == null || playerChar == null) return;
        // Of the forward links only the one he faces plays; the others stand still. With no usable
        // forward link their signs stay as they were.
        if (FacedLink(wayPoint, playerChar) is WayPoint faced)
            foreach (var link in wayPoint.LinkForward) Light(link, link == faced);
        // These light wherever he looks, as each direction has a single link.
        foreach (var link in (ReadOnlySpan<WayPoint?>)[wayPoint.LinkLeft, wayPoint.LinkRight, wayPoint.LinkBackWard])
            if (link != null && link.Usable) Light(link, true);
    }

    WayPoint? FacedLink(WayPoint point, CharacterHuman player)
    {
        WayPoint? faced = null;
        float least = float.MaxValue;
        foreach (var link in point.LinkForward)
        {
            if (link == null || !link.Usable) continue;
            // Measured from this sign, not from the player: with links 20 and 50 degrees off his
            // view, the first wins. On a tie the earlier link stays.
            float angle = Vectors.Angle(link.position - Object.Position, player.GetViewDirection());
            if (angle < least) (faced, least) = (link, angle);
        }
        return faced;
    }

    static void Light(WayPoint? link, bool on)
    {
        // A point closed to his team is shown still, not hidden, because the second argument is
        // false.
        if (link != null && link.naviArrow != null) link.naviArrow.PlayOnOff(on && CheckTeamID_UseWayPoint(link), false);
    }

    /// <summary>
    /// As long as there is no human player character, a point counts as open.
    /// </summary>
    public static bool CheckTeamID_UseWayPoint(WayPoint wp) => playerChar == null || wp.IsOpenTo(playerChar.pvp_CheckTeamID_UseWaypoint);
}
