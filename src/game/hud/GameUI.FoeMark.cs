using System.Numerics;
using static Game.InView;
using static Game.SignLayout;

namespace Game;

// The sign for an enemy: an arrow over whom to shoot at, or a ring where to aim until he looks out.
public sealed partial class GameUI
{
    const float FoeMarkAbove = 42;      // his head, on the screen
    const float Head = 1.5f;            // metres above the ground
    const float GrenadePause = 30;      // seconds between two hints to throw one

    [Stored] public SceneObject objFoe, foeArrow, foeRing;

    float grenadeToldAt = float.NegativeInfinity, namedAt = float.NegativeInfinity;

    public int? GrenadeSlot { get; private set; }       // with the one that he is told to throw
    public Vector3? ThrowAt { get; private set; }       // where he does best to aim the one that he holds
    public Vector3? RingedAt { get; private set; }      // where he is told to aim; with a grenade, where it is to land: the cross-hair lies where it will
    Vector3? landsBest;

    void MarkFoe(CharacterHuman? me)
    {
        (GrenadeSlot, RingedAt, ThrowAt) = (null, null, PlaceToThrowAt(me));
        bool isShown = InPlainView != null && (Advice == Advice.Shoot || Next == Todo.AwaitHim);
        var defuser = me == null || isShown || ThrowAt != null ? null : Raider(me);
        if (defuser != null && !IsBeforeMe(defuser.HeadPosition)) defuser = null;
        bool isGuarded = Next == Todo.AwaitHurt && Foes.Guarded != null;
        var sighted = defuser == null && ThrowAt == null && Advice is Advice.None or Advice.Stay ? Sighted : null;
        // Who comes to the bomb is marked for everybody: there is no time to look for him.
        objFoe.Active = sighted != null || defuser != null || (!KnowsTheGame && (isShown ? !objZoomPanel.Active || me!.AimedAt != InPlainView
                : isGuarded || ThrowAt != null || Next is Todo.AwaitHim && HasLostSight || Next == Todo.ThrowAtHim));
        if (!objFoe.Active) return;
        if (isShown) PointAt(InPlainView!);
        else if (defuser != null) PointAt(defuser);
        else if (sighted != null) RingWhereHeComes(sighted);
        else if (isGuarded) RingGuarded(Foes.Guarded!);
        else if (ThrowAt != null) PointAtHidden();
        else RingWhereToAim(me!);
    }

    // Whom a mate sees, while my player waits for him at a bomb site.
    static CharacterHuman? Sighted => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.Sighted is var foe && foe != null && !foe.IsDead()
        && IsBeforeMe(foe.HeadPosition) ? foe : null;

    void RingWhereHeComes(CharacterHuman foe)
    {
        (foeRing.Active, foeArrow.Active) = (true, false);
        PutRing(objFoe, foe.HeadPosition);
    }

    // He blinks: half of the time only the ring tells where he stands.
    void RingGuarded(CharacterHuman foe)
    {
        if (LooksThroughScope) PointAt(foe);
        else (foeRing.Active, foeArrow.Active, RingedAt) = (true, false, Chest(foe));
        if (RingedAt is { } chest) PutRing(objFoe, chest);
    }

    // All hear who defuses, and he comes first.
    Vector3? PlaceToThrowAt(CharacterHuman? me)
    {
        if (Advice != Advice.Throw) return null;
        var place = Defuser(me!) is var defuser && defuser != null && IsBeforeMe(defuser.HeadPosition) ? defuser.HeadPosition : Foes.KnownPlace;
        landsBest = place - Vector3.UnitY * Head;
        return me!.skillManager.currentSkill is ovSkillThrow thrown && place is { } foe
            ? thrown.AimFor(foe, Camera.Main!.Object.Position) ?? (thrown.IsBlocked ? null : ThrowAt) : ThrowAt;
    }

    // Who aims at him has found him, and sees his name or the damage there.
    // Never on my own soldier or a mate, or it would seem to mean him: whoever looks out from behind one is marked beside him.
    void PointAt(CharacterHuman foe)
    {
        const float HalfASign = 32, Recoil = .4f;       // on the screen; seconds: each shot throws the cross-hair off him
        var (view, head) = (Camera.Main!, foe.HeadPosition);
        if (foe.IsNamed) namedAt = Clock.Now;
        (foeRing.Active, foeArrow.Active) = (false, Clock.Now > namedAt + Recoil && !DynamicUI.instance!.HasNumberOf(foe));
        SizeArrow(foe);
        var sign = OnHud(view, head) + Vector3.UnitY * MathF.Max(FoeMarkAbove, HalfAHead(view, head) + HalfASign);
        if (GetUIWnd(eUIWndType.DemModeBombTracer) is UIWnd_DemModeBombTracer sites) sign = sites.AboveMarkers(sign);
        sign.Y = MathF.Min(sign.Y, HighestMark);        // of who stands close by the head is out of the picture
        foreach (var mate in MySoldier!.LivingMates)
            if (StandsInView(mate, view)) sign = BesideHead(mate, view, sign);
        objFoe.LocalPosition = AboveCrossHair(StandsInView(MySoldier, view) ? BesideHead(MySoldier, view, sign) : sign);
        PointOutOfLens(objFoe, objZoomPanel.Active, Foes.IsInLens ? OnHud(view, Chest(foe)) : null);
    }

    // Where he was last seen: the one ring in the picture is that of the grenade.
    void PointAtHidden()
    {
        RingedAt = landsBest ?? ThrowAt;
        foeRing.Active = false;
        foeArrow.Active = true;
        PutRing(objFoe, RingedAt!.Value + Vector3.UnitY * Head);
        TurnArrow(RingedAt.Value);
        objFoe.LocalPosition = AboveCrossHair(objFoe.LocalPosition + Vector3.UnitY * FoeMarkAbove);
    }

    void RingWhereToAim(CharacterHuman me)
    {
        GrenadeSlot = GrenadeFor(me, Foes.LastSeen);
        if (GrenadeSlot != null && Clock.Now > grenadeToldAt + GrenadePause) grenadeToldAt = Clock.Now;
        foeRing.Active = true;
        foeArrow.Active = false;
        RingedAt = Foes.Lookout is { } seen ? seen : Foes.LastSeen;
        PutRing(objFoe, RingedAt.Value);
    }

    // What gets him out of there, told until the first throw, and later to who has waited for him in vain.
    int? GrenadeFor(CharacterHuman me, Vector3 place)
    {
        const float Nearest = 8;        // metres
        float away = Vector3.Distance(place, me.position);
        if (Device.Current.Handheld || !MayTellOfGrenade || !lead.IsCovered || objZoomPanel.Active || away < Nearest
            || hasThrown || me.skillManager.currentSkill is ovSkillThrow || Knows(GrenadeThrown) && waitedFor < Patience / 2) return null;
        var eye = EyeTurnedTo(place, me);
        (int? best, float most) = (null, 0);
        for (int slot = 0; slot < uiSkillSlot.Length; slot++)
            if (me.skillManager.GetSkillByIndex(slot) is ovSkillThrow { isUsable: true } grenade && grenade.DamageInfo.fAbsoluteDamage > most
                && away < grenade.SkillMaxRange && grenade.AimFor(place, eye) != null)
                (best, most) = (slot, grenade.DamageInfo.fAbsoluteDamage);
        return best;
    }

    // The camera goes round him as he turns there to throw, and then may have something in its way.
    static Vector3 EyeTurnedTo(Vector3 place, CharacterHuman me)
    {
        var eye = Camera.Main!.Object;
        float turn = Rotations.ToEuler(Rotations.Look(place - eye.Position)).Y - Rotations.ToEuler(Rotations.Look(eye.Forward)).Y;
        return me.position + Vector3.Transform(eye.Position - me.position, Rotations.About(Vector3.UnitY, turn));
    }

    // For a moment, and not again soon.
    bool MayTellOfGrenade => Clock.Now < grenadeToldAt + TimeToRead || Clock.Now > grenadeToldAt + GrenadePause;
}
