using System.Collections.Generic;
using System.Linq;

namespace Game.Tests;

/// Signs in the picture that want something of him.
public sealed class SignTests
{
    static GameUI Hud => GameUI.instance!;

    [Theory, InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("3vs3_whitenight")]
    public void A_newcomer_is_shown_one_at_a_time(string level)
    {
        const string Rifle = "AR00501";
        const float Seldom = .02f;          // between two frames one takes the other's place
        using var match = new LocalMatch(level, 3, new() { Weapons = [Rifle, Rifle], Seconds = 120 });
        using var hand = new LedHand();
        Dictionary<string, int> together = [];
        int frames = 0, some = 0;
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            if (match.Me.IsDead()) continue;
            SceneObject[] signs = [Hud.objWayMark, Hud.objPeril, Hud.objAid, Hud.objBeside, Hud.objDrum, Hud.foeArrow, Hud.foeRing];
            string[] seen = [.. signs.Where(static sign => sign.ActiveInTree).Select(static sign => sign.Name)];
            frames++;
            if (seen.Length > 0) some++;
            // The names keep the order of the array above, so the same pair gives the same key and
            // the message tells which signs collide.
            if (seen.Length > 1) together[string.Join(" and ", seen)] = together.GetValueOrDefault(string.Join(" and ", seen)) + 1;
        }
        // Of 5000 frames 99 may show two signs at once. If he was never alive in a frame, 0 < 0
        // fails as well.
        Assert.True(together.Values.Sum() < frames * Seldom, string.Join(", ", together.Select(one => $"{one.Key} in {one.Value} of {frames} frames")));
        // Keeps the test from passing merely because hardly a sign came up.
        Assert.True(some > frames / 10, $"{some} of {frames}");
    }

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_whitenight"), InlineData("ffa_shanghai"), InlineData("ffa_Foundry")]
    public void What_the_marks_show_the_line_says_and_whom_he_is_to_shoot_he_sees(string level)
    {
        const string Rifle = "AR00501";
        using var match = new LocalMatch(level, 4, new() { Weapons = [Rifle, Rifle], Seconds = 120 });
        using var hand = new LedHand();
        Dictionary<string, int> wrong = [];
        int frames = 0;
        const float Rarely = .004f;        // between two looks at whom he sees
        for (; !match.IsOver; match.Frames())
        {
            hand.Obey(match.Me);
            if (match.Me.IsDead() || Hud.Next == Todo.None) continue;
            frames++;
            if (Hud.InPlainView is var enemy && enemy != null && PixelsOf(match.Me, enemy) >= Fewest) seenAt[enemy] = Clock.Now;
            // One frame may bring several faults and each is counted, so the sum can outgrow the
            // number of bad frames.
            foreach (string fault in Faults(match.Me, Hud.Next)) wrong[fault] = wrong.GetValueOrDefault(fault) + 1;
        }
        Assert.True(wrong.Values.Sum() < frames * Rarely, $"Of {frames} frames:\n{string.Join('\n', wrong.Select(one => $"{one.Value}: {one.Key}"))}");
    }

    readonly Dictionary<CharacterHuman, float> seenAt = [];

    float namedAt = float.NegativeInfinity;     // when he last aimed at one

    IEnumerable<string> Faults(CharacterHuman me, Todo next)
    {
        // Noted before the checks, because the one for a missing arrow forgives the moment after
        // an enemy had his name or a number over him.
        foreach (var foe in me.VisibleEnemies) if (foe.IsNamed || DynamicUI.instance!.HasNumberOf(foe)) namedAt = Clock.Now;
        bool isToShoot = next is Todo.Shoot or Todo.AimAtHim or Todo.AimAndShoot or Todo.AimPast or Todo.AimPastLeft or Todo.AimPastRight or Todo.HoldToAim or Todo.ClickToAim or Todo.LetGoNow or Todo.UseGunSkill;
        if (Hud.GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice { IsRead: true } hint && Hud.objNext.Get<Panel>()!.Alpha > 0) yield return $"{hint.message.Text} {next}";
        if (Hud.controller.LeadKey is int key && !Says(Hud.controller.KeyOf(key))) yield return $"{Hud.controller.KeyOf(key)} is lit: {next}";
        if (Hud.objWayMark.Active && Hud.objWayMark.Find("Key")!.Active && Hud.objWayMark.Find("Key/Label")!.Get<Label>()!.Text is var marked && !Says(marked)) yield return $"{marked} is marked: {next}";
        if (Hud.foeArrow.ActiveInTree && !isToShoot && next is not (Todo.AwaitHim or Todo.AwaitHurt or Todo.MateInLens or Todo.StopDefuser))
            yield return $"an arrow over an enemy: {next}";
        if (Hud.foeRing.ActiveInTree && next is not (Todo.AwaitHim or Todo.AwaitHurt or Todo.ThrowAtHim)) yield return $"a ring where one has ducked: {next}";
        if (Hud.objBeside.Active && next is not (Todo.LookLeft or Todo.LookRight or Todo.LookBehind)) yield return $"an arrow at the side: {next}";
        // Asks whether side and order disagree: at X = 40 LookLeft gives true != false, a fault,
        // and LookRight true != true, none. LookBehind may have its arrow on either side.
        if (Hud.objBeside.Active && next is Todo.LookLeft or Todo.LookRight && Hud.objBeside.LocalPosition.X > 0 != next is Todo.LookRight) yield return $"an arrow at the other side: {next}";
        if (Hud.objDrum.Active && next != Todo.ShootBarrel) yield return $"a ring on a barrel: {next}";
        if (Hud.objAid.Active && next is not (Todo.FetchAid or Todo.RunTowardsAid or Todo.FetchHelp)) yield return $"a box: {next}";
        // The caller skips frames without an order, so this sign is a fault beside whatever order
        // there is.
        if (Hud.objPeril.Active) yield return $"danger: {next}";
        if (Hud.objUncovered.Active && next is not (>= Todo.RunBack and <= Todo.StopAtBomb)) yield return $"an eye on him: {next}";
        if (!isToShoot || next is Todo.AimPast or Todo.AimPastLeft or Todo.AimPastRight) yield break;
        // Somebody in plain view is required at once, the arrow only .42 s after the last name or
        // number, and not through a scope. The branch after it can rely on InPlainView not being
        // null: an enemy last seen at 10.0 passes at 10.3 and is a fault at 10.5.
        if (Hud.InPlainView == null || !Hud.foeArrow.ActiveInTree && !Hud.LooksThroughScope && Clock.Now > namedAt + Ducked + .02f) yield return $"nobody is marked: {next}";
        else if (Clock.Now > seenAt.GetValueOrDefault(Hud.InPlainView) + Ducked) yield return $"nobody is seen: {next}";

        static bool Says(string key) => Hud.objNext.AllInChildren<Label>(hidden: false).Any(label => label.Text == key);
    }

    /// <summary>
    /// With a step of 2 each ray stands for 4 pixels, so four that strike are enough.
    /// </summary>
    const int Fewest = 16;
    const float Ducked = .4f;       // seconds: so long the arrow stays

    /// How many of the picture's 1280 x 720 show him: rays through a grid of them strike his body first, or mine, through which one sees him.
    static int PixelsOf(CharacterHuman me, CharacterHuman enemy)
    {
        const int Step = 2;
        // Whoever is under the cross-hair counts as seen without a ray being cast.
        if (me.AimedAt == enemy) return int.MaxValue;
        var view = Camera.Main!;
        var body = TakenPlaces.BodyOf(enemy, view);
        int seen = 0;
        // Half his width is added on both sides: a body from 100 to 140 is searched from 80 to
        // 160.
        float aside = (body.Right - body.Left) / 2;       // he may lean out
        // Ends after the column in which Fewest is reached, so the result is good for comparing
        // with Fewest and is no full count.
        for (float x = body.Left - aside; x < body.Right + aside && seen < Fewest; x += Step)
            for (float y = body.Low; y < body.High; y += Step)
            {
                var (from, way) = view.ScreenRay(UIUtil.ToScreen(new(x, y, 0)));
                // The ground layer is in the mask so that cover can stop a ray before it reaches
                // him.
                if (Physics.Ray(from, way, out var hit, 80, GameRayCheckLayer.CharacterHitBoxLayerMask | GameRayCheckLayer.GroundLayerMask)
                    && HitBox.ActorAt(hit.Object, out _) is var struck && (struck == enemy || struck == me)) seen += Step * Step;
            }
        return seen;
    }
}
