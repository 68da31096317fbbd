using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Game;

namespace Desktop;

// What a person does in a match: holds keys, uses several fingers, aims.
sealed partial class Driver
{
    const string Enemy = "Enemy";
    const float OnTarget = .3f;
    const float Farthest = 200;         // metres
    const float RunSeconds = 1, BurstSeconds = .5f, SeesHit = .5f;

    static readonly Key[] ways = [Key.W, Key.W, Key.A, Key.W, Key.D];

    (SceneObject? Man, Vector3 Within) inHand;
    (Vector2 Pace, float Seen) followed;

    static bool IsMatchOver => Util.GetGameMode<Mode>() is var mode && (mode == null || mode.GameResult != eResult.None);

    // The nearer the camera zooms, the further the mouse must go.
    static float ZoomSlowness =>
        GameCamera.Current == null ? 1 : GameInput.UsualSensitivity / GameCamera.Current.currentCamSet.fTouchMouseSpeed;

    static Key KeyNamed(string name) =>
        Enum.TryParse<Key>(name, true, out var key) && !char.IsDigit(name[0]) ? key : throw new Failure($"There is no key \"{name}\".");

    static IEnumerator<float> Feed(Action feed)
    {
        feed();
        yield return 0;
        yield return 0;
    }

    static IEnumerator<float> Finger(int id, Vector2 at, string how) => how is "down" or "up"
        ? Feed(() => Input.FeedTouch(id, at, how == "down"))
        : throw new Failure("A finger goes \"down\" or \"up\".");

    IEnumerator<float> Limit(int seconds) => ownServers() is { } servers
        ? Feed(() => (servers.Lobby.PlaySeconds, servers.Games.RoundSeconds) = (seconds, seconds))
        : throw new Failure("Only matches on the program's own servers can be shortened.");

    // Until the servers next tell the client of his record.
    static IEnumerator<float> Count(int matches) => Feed(() =>
    {
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(eGameMode.Normal_Team_DeathMatch_Mode)] = [matches, 0, 0, 0, 0, 0, 0];
        if (GameUI.KnowsTheGame) GameUI.LearnAll();
    });

    // Enemies move, hide and kill: missing them is no failure.
    static IEnumerator<float> Aim(string path, float seconds)
    {
        for (float start = Clock.RealNow; ;)
        {
            var eye = Camera.Main is var camera && camera != null ? camera.Object : throw new Failure("There is no camera to aim with.");
            var turn = path == Enemy ? TurnToMan(NearestEnemy(eye.Position)) : TurnTo(PlaceOf(path));
            float spent = Clock.RealNow - start;
            if (spent >= seconds && (turn.Length() < OnTarget || path == Enemy && seconds > 0)) yield break;
            if (spent > seconds + PressPatience && path == Enemy) yield break;
            if (spent > seconds + PressPatience) throw new Failure($"The view does not come round to \"{path}\".");
            TurnView(turn * ZoomSlowness);
            yield return 0;
        }
    }

    // Until the view rests on it: a person sees the cross-hair slide off while the camera still glides, and turns after it, as he does after
    // somebody who runs.
    IEnumerator<float> Face(Vector2 pixel)
    {
        const float Patience = 1, Rest = .1f;
        var (place, man) = PlaceAt(pixel);
        var within = man == null ? default : place - man.Position;
        inHand = default;
        float rested = 0;
        for (float start = Clock.RealNow; Clock.RealNow < start + Patience && rested < Rest;)
        {
            if (man != null) place = man.Position + within;
            var turn = TurnTo(place);
            rested = turn.Length() < OnTarget ? rested + Clock.RealDelta : 0;
            TurnView(turn * ZoomSlowness);
            yield return 0;
        }
        inHand = (man, within);
        followed = (default, Clock.Now);
    }

    // Whom a person has faced he keeps in the cross-hair until he looks elsewhere, runs or loses sight of him for longer than a moment. His hand goes
    // along with who walks and against the gun's kick, and is late only where something changes.
    void FollowWithHand()
    {
        const float Rate = 8, Habit = Rate * Rate / 4;      // a second; the most that does not swing past him
        const float Moment = .8f;                           // seconds
        var (man, within) = inHand;
        if (man == null) return;
        var eye = Camera.Main is var camera && camera != null ? camera.Object : null;
        bool isThere = eye != null && man.ActiveInTree && Input.MouseCaptured && man.InParents<GameCharacter>() is var one && one != null
            && !one.IsDead() && one.CanBeSeen;
        var place = man.Position + within;
        if (isThere && LineOfSight.IsFree(eye!.Position, place))
        {
            var turn = TurnTo(place);
            followed = (followed.Pace + Habit * Clock.Delta * turn, Clock.Now);
            TurnView((turn * Clock.Closing(Rate) + followed.Pace * Clock.Delta) * ZoomSlowness);
        }
        else if (!isThere || Clock.Now > followed.Seen + Moment) inHand = default;
        else followed.Pace = default;
    }

    // The eye swings while it turns, so the place is one in the world: of whoever stands there, not of what is seen behind him. On his own cover a person
    // means what lies beyond: a place so near would have the eye swing round him and over his head.
    static (Vector3 Place, SceneObject? Man) PlaceAt(Vector2 pixel)
    {
        const float Far = 15;               // metres
        var camera = Camera.Main;
        if (camera == null) throw new Failure("There is no camera to turn.");
        var (eye, way) = camera.ScreenRay(pixel);
        if (ManAt(camera, pixel) is { } man) return (man.Point, man.Object);
        if (ManBeside(camera, pixel) is { } beside) return beside;
        return (Physics.Ray(eye, way, out var wall, Farthest, GameRayCheckLayer.GroundLayerMask) && !IsBesideMe(wall.Point) ? wall.Point : eye + Far * way, null);
    }

    static bool IsBesideMe(Vector3 place)
    {
        const float OwnCover = 2.6f;        // metres
        return GameRegistry.Current?.MyCharacter is CharacterHuman me && me != null && Vector3.Distance(place with { Y = me.position.Y }, me.position) < OwnCover;
    }

    // Past himself, and before the next wall.
    static RayHit? ManAt(Camera camera, Vector2 pixel)
    {
        const float PastMe = .6f;           // metres
        var (eye, way) = camera.ScreenRay(pixel);
        float begin = GameRegistry.Current?.MyCharacter is CharacterHuman me && me != null ? Vector3.Dot(me.position - eye, way) + PastMe : 0;
        float room = (Physics.Ray(eye, way, out var wall, Farthest, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : Farthest) - begin;
        return room > 0 && Physics.Ray(eye + begin * way, way, out var man, room, GameRayCheckLayer.CharacterHitBoxLayerMask) ? man : null;
    }

    // Whoever points a hair's breadth past an enemy means him, and not what is seen behind him; and who points at the ring round one who hides, him.
    static (Vector3 Place, SceneObject? Man)? ManBeside(Camera camera, Vector2 pixel)
    {
        const float HairsBreadth = 20, Step = 5;    // pixels
        const int Ways = 12;
        if (GameRegistry.Current?.MyCharacter is not CharacterHuman me || me == null) return null;
        for (float far = Step; far <= HairsBreadth; far += Step)
            for (int i = 0; i < Ways; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Ways);
                if (ManAt(camera, pixel + far * new Vector2(cos, sin)) is { } hit && hit.Object.InParents<GameCharacter>() is var man && man != null
                    && !man.IsSameTeam(me)) return (hit.Point, hit.Object);
            }
        return GameUI.instance is var hud && hud != null && hud.RingedAt is { } ringed && camera.WorldToScreen(ringed) is { Z: > 0 } at
            && Vector2.Distance(new(at.X, at.Y), pixel) < HairsBreadth ? (ringed, null) : null;
    }

    // Yaw and pitch, in degrees of the mouse's way.
    static Vector2 TurnTo(Vector3? goal)
    {
        var eye = Camera.Main!.Object;
        var turn = goal is { } point ? Angles(point - eye.Position) - Angles(eye.Forward) : default;
        return new(Rotations.Signed(turn.X), -Rotations.Signed(turn.Y));
    }

    // He turns to somebody before he looks down at him: the eye swings round himself, and is above whoever stands beside him.
    static Vector2 TurnToMan(Vector3? man)
    {
        const float Beside = 25;        // degrees
        var turn = TurnTo(man);
        float level = Rotations.Signed(Angles(Camera.Main!.Object.Forward).Y), share = Math.Clamp(MathF.Abs(turn.X) / Beside, 0, 1);
        return turn with { Y = float.Lerp(turn.Y, level, share) };
    }

    // Until the ring that says where to aim lies in the cross-hair.
    static IEnumerator<float> AimAtRing()
    {
        const float Patience = 1.5f;
        for (float start = Clock.Now; Clock.Now < start + Patience && (GameUI.instance!.ThrowAt ?? GameUI.instance.RingedAt) is { } place;)
        {
            var turn = TurnTo(place);
            if (turn.Length() < OnTarget) yield break;
            TurnView(turn * ZoomSlowness);
            yield return 0;
        }
    }

    // Fires at whom he sees within the weapon's reach, and runs on when there is nobody. Who is to die shoots without aiming. Who plays to the
    // end is a newcomer: he does what the display tells him.
    static IEnumerator<float> Fight(string goal, float seconds)
    {
        if (goal is not ("kill" or "death" or "end")) throw new Failure("A fight goes on until a \"kill\", a \"death\" or the \"end\".");
        if (GameRegistry.Current?.MyCharacter is not CharacterHuman me) throw new Failure("There is no soldier to fight with.");
        int Score() => goal switch { "kill" => me.kill, "death" => me.death, _ => IsMatchOver ? 1 : 0 };
        var (before, start, kills) = (Score(), waited, me.kill);
        for (int runs = 0; Score() == before;)
        {
            if (me.kill > kills)
            {
                Trigger(false);
                for (var sees = Rest(SeesHit); sees.MoveNext();) yield return sees.Current;
            }
            kills = me.kill;
            if (waited - start > seconds) throw new Failure($"There was no {goal}.");
            bool obeys = goal == "end" && !HasFingers && !me.IsDead(), seesEnemy = obeys ? GameUI.instance!.Advice == Advice.Shoot : SeesEnemyInReach(me);
            bool awaitsHim = obeys && GameUI.instance!.Advice == Advice.Watch && GameUI.instance.RingedAt != null;
            if (!seesEnemy && !(awaitsHim && GameUI.instance!.LooksThroughScope) || me.IsDead()) Trigger(false);
            bool usesSkill = obeys && seesEnemy && (GameUI.Knows("GunSkillHelp") || GameUI.instance!.TellsGunSkill) && GameUI.instance!.uiGunSkillSlot.skillReady.Active
                && me.eActionState == EActionState.Idle;
            if (!seesEnemy && !me.IsDead()) LookAhead();
            var deed = usesSkill ? Strike(Key.Digit3, Tap)
                : seesEnemy ? Shoot(me, aims: goal != "death")
                : me.bBurstReady ? Strike(Key.Space, BurstSeconds)
                : obeys ? Obey(me) : Run(ways[runs++ % ways.Length]);
            while (deed.MoveNext()) yield return deed.Current;
            yield return 0;
        }
        Trigger(false);
        yield return 0;
    }

    // Who has aimed at somebody at his feet looks up again.
    static void LookAhead()
    {
        const float Steep = 15;     // degrees
        var eye = Camera.Main!.Object;
        var turn = TurnTo(eye.Position + eye.Forward with { Y = 0 });
        if (MathF.Abs(turn.Y) > Steep) TurnView(turn * ZoomSlowness);
    }

    // He takes half a second to read it.
    static IEnumerator<float> Obey(CharacterHuman me)
    {
        const float Reads = .5f, Glance = 60;       // degrees
        var hud = GameUI.instance!;
        var read = hud.Advice;
        for (var rest = Rest(Reads); rest.MoveNext();) yield return rest.Current;
        if (hud.Advice != read) yield break;
        Key? told = hud.Advice switch
        {
            Advice.TurnRound => Key.Q,
            Advice.Stay when hud.Next == Todo.FaceCover => Key.Q,
            Advice.Reload => Key.R,
            Advice.ChangeWeapon => Key.C,
            Advice.LowerWeapon => Key.Space,
            Advice.Run when hud.controller.LeadKey is int slot && !me.IsMoving() => ((Key[])[Key.W, Key.A, Key.D, Key.S])[slot],
            _ => null,
        };
        if (hud.GrenadeSlot is int grenade)
        {
            const float Aims = .8f;
            IEnumerator<float>[] steps = [Strike(Key.Digit1 + grenade, Tap), Rest(Aims), AimAtRing(), Rest(Reads), Strike(Key.MouseLeft, Tap)];
            foreach (var step in steps)
                while (step.MoveNext()) yield return step.Current;
        }
        else if (told == null && hud.Advice is Advice.None or Advice.Run && hud.controller.uiBomb_Bt.mainGO.Active)
            for (var work = WorkBomb(hud); work.MoveNext();) yield return work.Current;
        else if (hud.Advice == Advice.Watch) for (var turn = AimAtRing(); turn.MoveNext();) yield return turn.Current;
        else if (told is Key key) for (var press = Strike(key, Tap); press.MoveNext();) yield return press.Current;
        else if (hud.objBeside.Active) TurnView(new(MathF.CopySign(Glance, hud.objBeside.LocalPosition.X) * ZoomSlowness, 0));
    }

    // Until it is done, or an enemy keeps him from it.
    static IEnumerator<float> WorkBomb(GameUI hud)
    {
        const float Longest = 10;
        Input.FeedKey(Key.E, true);
        for (float start = Clock.Now; Clock.Now < start + Longest && hud.Advice is Advice.None or Advice.Run && hud.controller.uiBomb_Bt.mainGO.Active;)
            yield return 0;
        Input.FeedKey(Key.E, false);
    }

    // What the display tells him at this moment, and why.
    void TakeNote(float pause)
    {
        nextNote = Clock.Now + pause;
        if (GameUI.instance is var hud && hud == null || GameRegistry.Current?.MyCharacter is not CharacterHuman me || me.currentWeapon == null) return;
        string signs = string.Join(" | ", new[] { hud.objNext, hud.objWayMark, hud.objFoe, hud.objBeside, hud.controller.objNoCover,
            hud.controller.uiBomb_Bt.mainGO, hud.GetUIWnd(eUIWndType.SimpleNotice)!.Object }
            .Where(sign => sign.ActiveInTree && sign.Get<Panel>() is var panel && (panel == null || panel.Alpha > 0))
            .Select(sign => sign.Name + ":" + string.Join(" ", sign.AllInChildren<Label>(hidden: false).Select(label => label.Reading.Replace('\n', ' ')))));
        string state = me.IsDead() ? "dead" : $"{me.eActionState}{(me.IsMoving() ? " runs" : "")}{(hud.objZoomPanel.Active ? " scope" : "")}";
        string foes = string.Join(" ", (me.teamInfo?.enemies ?? []).OfType<CharacterHuman>().Where(foe => foe.CanBeSeen)
            .Select(foe => $"{Vector3.Distance(foe.position, me.position):0}m"));
        File.AppendAllText(Path.Combine(folder, "notes.txt"), $"{filmed:000} {Clock.Now:0.00} {me.fHealth_s:0}/{me.currentWeapon.iRemainAmmun} {state}"
            + $" {hud.Advice} {hud.lead.Aim} {(hud.lead.Next is var next && next != null ? next.position.ToString("0") : "-")} [{signs}] ({foes}) {True(hud.Plight)}\n");
    }

    // Only what is true of it.
    static string True(Plight plight) => string.Join(" ", typeof(Plight).GetProperties()
        .Where(property => property.GetValue(plight) is true or Unseen.Behind or Unseen.Aside).Select(property => property.Name));

    static bool SeesEnemyInReach(CharacterHuman me)
    {
        var eye = Camera.Main!.Object.Position;
        return NearestEnemy(eye) is { } enemy && (me.currentWeapon == null || Vector3.Distance(eye, enemy) < me.currentWeapon.fMaxRange);
    }

    // A weapon of single shots goes off when the button is let go, and a finger that turns far lets it go: so he turns first.
    static IEnumerator<float> Shoot(CharacterHuman me, bool aims)
    {
        bool isOneShot = me.currentWeapon is Weapon { IsOneShot: true };
        for (var turn = Aim(Enemy, 0); aims && isOneShot && turn.MoveNext();) yield return turn.Current;
        Trigger(!me.IsDead());
        for (var burst = aims ? Aim(Enemy, BurstSeconds) : Rest(BurstSeconds); burst.MoveNext();) yield return burst.Current;
        if (!isOneShot) yield break;
        for (var last = Aim(Enemy, 0); aims && !me.bTargetAimed && last.MoveNext();) yield return last.Current;
        if (aims && !me.bTargetAimed) yield break;      // he keeps it at his eye while he is told of somebody
        Trigger(false);
        yield return SeesHit;
    }

    // Leaves a match without a server so many seconds. Of a demolition, whose host keeps the time, it cuts every round that is left.
    static IEnumerator<float> Whistle(float seconds)
    {
        if (Util.GetGameMode<Mode>() is var mode && mode == null) throw new Failure("No match is running.");
        mode.Time.Limit = mode.Time.Elapsed + seconds;
        yield return 0;
        while (mode is DemolitionMode && !IsMatchOver)
        {
            mode.Time.Limit = MathF.Min(mode.Time.Limit, mode.Time.Elapsed + seconds);
            yield return 0;
        }
    }

    // Yaw and pitch.
    static Vector2 Angles(Vector3 direction) => Rotations.ToEuler(Rotations.Look(direction)) is var euler ? new(euler.Y, euler.X) : default;

    static Vector3 PlaceOf(string path) =>
        Sight.Find(path) is [var found, ..] ? found.Position : throw new Failure($"There is no active object \"{path}\".");

    static Vector3? NearestEnemy(Vector3 eye)
    {
        var me = GameRegistry.Current?.MyCharacter;
        if (me == null) return null;
        bool looksThroughScope = GameUI.instance is var hud && hud != null && hud.LooksThroughScope;      // whom he has in it he does not leave for a nearer one
        var marked = hud != null && hud.Next != Todo.None && hud.Advice == Advice.Shoot ? hud.InPlainView : null;
        if (marked != null && marked.OpenPart(eye) is { } middle) return middle;
        return Scene.All<GameCharacter>()
            .Where(other => !other.IsDead() && !me.IsSameTeam(other))
            .SelectMany(PartsToHit)
            .OrderBy(part => looksThroughScope ? Vectors.Angle(part - eye, Camera.Main!.Object.Forward) : Vector3.Distance(eye, part))
            .Cast<Vector3?>()
            .FirstOrDefault();

        IEnumerable<Vector3> PartsToHit(GameCharacter enemy) => enemy is CharacterHuman soldier
            ? soldier.OpenPart(eye) is { } part ? [part] : []
            : enemy.aimTargetTr.OfType<SceneObject>().Select(part => part.Position)
                .Where(part => LineOfSight.IsFree(eye, part));
    }
}
