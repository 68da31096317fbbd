/*
 * Turns each hit on the player into a coloured overlay, a mark that points at the attacker around
 * the cross-hair and on the map, and paler colours as health runs out. ShowDamagedEffect is the
 * way in for a hit: it picks the overlay by damage type, hands the attacker to UI_AttackerDirMark,
 * and then lights the side the hit came from. That class keeps the attackers in the order of their
 * hits, and the activity of its mark is also what tells other parts of the display that he is
 * under fire. KeepAttackerClear then moves the mark off bodies and the score, starting from the
 * bearing that Update has set.
 */
using System.Numerics;

namespace Game;

// I am hit: by what, and from where.
public sealed partial class GameUI
{
    const float AttackersForgottenAfter = 4;

    [Stored]
    public sealed class HitEffectStruct
    {
        public EDamageType type;
        public SceneObject? HitEffectObject;
    }

    // Points at the last attacker, around the cross-hair and on the map. Whoever has hit me stays on the map until he dies.
    [Stored]
    public sealed class UI_AttackerDirMark : ControlHelper
    {
        [RunTime] public GameCharacter? attacker, myCharacter;
        [RunTime] public List<GameCharacter> arrattacker = [];      // in the order of their hits

        SceneObject onMap;
        TweenHelper? tweenHelper, MinitweenHelper;

        public int TimerCount => Math.Max(arrattacker.Count - 1, 0);        // where the newest stands in the list
        /// <summary>
        /// The mark itself is the state: under fire lasts as long as its object stays active, so
        /// hiding it also changes what the bomb button, box search and drum search decide.
        /// </summary>
        public bool IsUnderFire => CanPoint && mainGO.Active;
        public GameCharacter? Shooter => IsUnderFire && attacker != null && !attacker.IsDead() ? attacker : null;

        public bool CanPoint => myCharacter != null && !myCharacter.IsDead() && myCharacter.currentCamera != null;

        /// <summary>
        /// The map mark must be stored first, because the Init without parameters reads its parent.
        /// </summary>
        public void Init(SceneObject markOnMap)
        {
            onMap = markOnMap;
            Init();
        }

        public override void Init()
        {
            (tweenHelper, MinitweenHelper) = (mainGO.Get<TweenHelper>(), onMap.Parent!.Get<TweenHelper>());
            mainGO.Active = false;
        }

        public void Play(GameCharacter? hitBy)
        {
            if (hitBy == null) return;
            // Just a repeat of the newest is skipped: hits by A, A, B, A leave A, B, A. The last
            // entry is thus the latest to hit.
            if (arrattacker.Count == 0 || arrattacker[^1] != hitBy) arrattacker.Add(hitBy);
            attacker = hitBy;
            mainGO.Active = onMap.Active = true;
            ShowOnMap(hitBy, true);
            if (tweenHelper != null) tweenHelper.Reset();
            Update();
        }

        public void Update()
        {
            myCharacter = MySoldier;
            // The map mark's parent is turned, not the mark, so the mark swings round the parent's
            // centre. Once hidden here, the mark by the cross-hair comes back with the next Play.
            if (CanPoint && attacker != null) mainGO.LocalRotation = onMap.Parent!.LocalRotation = Bearing();
            else mainGO.Active = false;
        }

        public void UpdateMinimap()
        {
            // The predicate also switches off the map marker of whoever it removes, so it must not
            // be used as a mere test.
            arrattacker.RemoveAll(isGone);
            // A list that is not empty means Play has set attacker. If he is gone, the newest one
            // left takes his place: of A, B, C with C dead, B.
            if (arrattacker.Count == 0) onMap.Active = false;
            else if (isGone(attacker!)) attacker = arrattacker[^1];
            if (onMap.Active) SetAttack_pos();
        }

        static readonly Predicate<GameCharacter> isGone = one =>
        {
            bool gone = one == null || one.IsDead();
            if (gone) ShowOnMap(one, false);
            return gone;
        };

        public void SetAttack_pos()
        {
            if (!CanPoint || attacker == null) return;
            onMap.Parent!.LocalRotation = Bearing();
            // An attacker who already has a dot on the map needs no second sign there.
            onMap.Get<Sprite>()!.Enabled = !HasDotOnMap(attacker);
            if (MinitweenHelper != null) MinitweenHelper.Reset();
        }

        public Steps MarkTimer()
        {
            if (CanPoint) yield break;
            yield return Wait.Seconds(AttackersForgottenAfter);
            foreach (var one in arrattacker) ShowOnMap(one, false);
            onMap.Active = false;
            arrattacker.Clear();
        }

        Quaternion Bearing() => GameUI.Bearing(myCharacter!, attacker!);
        float Angle() => GameUI.Angle(myCharacter!, attacker!);

        // From 1, straight from the left, to -1.
        public float FromTheLeft => CanPoint && attacker != null ? MathF.Sin(Angle()) : 0;

        static void ShowOnMap(GameCharacter? character, bool shown)
        {
            if (character != null && character.Marker != null) character.Marker.Active = shown;
        }
    }

    [Stored] public SceneObject objHitEffect;       // for a kind of damage that has none of its own
    [Stored] public HitEffectStruct[] HitEffectObjects = [];
    [Stored] public UI_AttackerDirMark uiAttackerDirMark = new();

    float paleness, attackerRing = 1, attackerTurn;

    public void ShowDamagedEffect(GameCharacter? attacker, EDamageType dmgType)
    {
        if (!objFunctional.Active) return;
        var overlay = OverlayOf(dmgType);
        overlay.Active = MySoldier == null || !MySoldier.IsDead();
        overlay.RestartTweens();
        // Must come before FromTheLeft is read, since Play refreshes myCharacter and attacker,
        // from which the side is worked out.
        uiAttackerDirMark.Play(attacker);
        Foes.NoteWhereHeHides(attacker);
        ShowSide(overlay, uiAttackerDirMark.FromTheLeft);
        TellWhoNearlyKilledMe();
        if (!uiAttackerDirMark.CanPoint) Run(uiAttackerDirMark.MarkTimer());
    }

    // On a wider ring, or a little farther round, it covers no soldier with his name, not my own with his weapon, and no word of a kill; and it does not slide behind the score.
    // Whoever looks through a scope has it on the rim, and nothing before the glass.
    // Where a sign already says from which side, or he aims at him, one warning is enough.
    void KeepAttackerClear(CharacterHuman me)
    {
        const float Radius = 180, Aside = .2f, Weapon = 130, Name = 52, ScopesRim = 1.88f, End = .25f;
        var (mark, view) = (uiAttackerDirMark.mainGO, Camera.Main!);
        mark.Get<Sprite>()!.Enabled = !objBeside.Active && Advice != Advice.TurnRound && (me.AimedAt == null || me.AimedAt != uiAttackerDirMark.attacker);
        taken.Find(me, view);
        var my = taken.Mine with { High = taken.Mine.High - Name };      // he has none
        taken.Mine = my;
        // The weapon is taken to fill the upper half of my body's area, widened by 130 towards the
        // middle of the screen.
        var weapon = my with { Low = (my.Low + my.High) / 2 };
        weapon = my.Left + my.Right < 0 ? weapon with { Right = my.Right + Weapon } : weapon with { Left = my.Left - Weapon };
        // This must be the plain bearing, set anew by Update: the turned rotation is written back
        // to the same mark below, and would otherwise add up from call to call.
        var straight = mark.LocalRotation;
        // A place once found is kept while it stays free, so the mark does not jump about. The
        // scope's ring value doubles as a sign that he has just left the scope, which forces a new
        // search.
        if (LooksThroughScope) (attackerRing, attackerTurn) = (ScopesRim, 0);
        else if ((attackerRing == ScopesRim || !IsFree(attackerRing, attackerTurn)) && !FindFree()) (attackerRing, attackerTurn) = (1, 0);
        (mark.LocalScale, mark.LocalRotation) = (new(attackerRing, attackerRing, 1), Turned(attackerTurn));

        bool FindFree()
        {
            // The smallest turn wins over the smallest ring: all three rings are tried straight
            // on, then .2 radians to either side, up to .8.
            foreach (int turn in (ReadOnlySpan<int>)[0, 1, -1, 2, -2, 3, -3, 4, -4])
                foreach (float ring in rings)
                    if (IsFree(ring, turn * Aside))
                    {
                        (attackerRing, attackerTurn) = (ring, turn * Aside);
                        return true;
                    }
            return false;
        }

        Quaternion Turned(float turn) => straight * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
        // The mark is an arc, so its middle and both ends, .25 radians away, must be clear.
        bool IsFree(float ring, float turn) => !Covers(At(ring, turn)) && !Covers(At(ring, turn - End)) && !Covers(At(ring, turn + End));
        Vector3 At(float ring, float turn) => Vector3.Transform(Vector3.UnitY * Radius * ring, Turned(turn));

        bool Covers(Vector3 at)
        {
            const float HalfWidth = 34, HalfHeight = 18, ScoreWidth = 168, BelowScore = 262;
            var end = new TakenPlaces.Area(at.X - HalfWidth, at.Y - HalfHeight, at.X + HalfWidth, at.Y + HalfHeight);
            // Straight ahead, ring 1.2 puts the top at 216 + 18 = 234, below the score; ring 1.4
            // gives 252 + 18 = 270, above 262, and is refused.
            return end.High > BelowScore && MathF.Abs(at.X) < ScoreWidth + HalfWidth || end.Lies(weapon) || taken.IsOnBody(end, Name);
        }
    }

    // The less is left to him, the less colour he sees.
    void PaleWithHealth()
    {
        const float Palest = .2f, Pace = 1.5f;     // a second
        var me = MySoldier;
        if (me == null || me.currentCamera is not GameCamera view) return;
        float goal = me.CurrentStatus is { } full ? Lead.NearDeath(me.fHealth_s, full.MaxHealth) * Palest : 0;
        // Moves towards the goal by at most 1.5 a second, so a change of .2 takes about .13
        // seconds; outside the fight, or with the view off, colour returns at once.
        paleness = IsFighting && view.Enabled ? paleness + Math.Clamp(goal - paleness, -Pace * Clock.Delta, Pace * Clock.Delta) : 0;
        view.SetPaleness(paleness);
    }

    static readonly float[] rings = [1, 1.2f, 1.4f];

    // The picture of his death has no colours.
    void HideHits()
    {
        objHitEffect.Active = false;
        foreach (var effect in HitEffectObjects)
            if (effect.HitEffectObject != null) effect.HitEffectObject.Active = false;
    }

    /// <summary>
    /// Within .35 of straight ahead or behind, about 20 degrees, both sides light up; at .5 the
    /// left alone does.
    /// </summary>
    static void ShowSide(SceneObject overlay, float fromTheLeft)
    {
        const float Ahead = .35f;
        if (overlay.Find("Left") is SceneObject left) left.Active = fromTheLeft > -Ahead;
        if (overlay.Find("Right") is SceneObject right) right.Active = fromTheLeft < Ahead;
    }

    /// <summary>
    /// If several entries share the type, the last one that has an object wins.
    /// </summary>
    SceneObject OverlayOf(EDamageType type)
    {
        var overlay = objHitEffect;
        foreach (var effect in HitEffectObjects)
            if (effect.type == type && effect.HitEffectObject != null) overlay = effect.HitEffectObject;
        return overlay;
    }

    [Handler] public void EndDamageEffect(SceneObject obj) => obj.Active = false;
}
