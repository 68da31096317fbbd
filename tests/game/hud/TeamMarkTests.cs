/*
 * Sets up small scenes in a local match with paused bots and reads back what the HUD makes of
 * them: map markers, damage numbers, name plates and outlines. The constructor pauses the bots and
 * lets four seconds pass, then each test puts soldiers where it needs them and mostly deals hits
 * directly through OnAttacked. Bots[0] and Bots[1] serve as mates, the last three as enemies.
 * Changes of place show only after the match has run on, so the tests play some frames between
 * moving somebody and looking.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What I see of my mates and their fights.
public sealed class TeamMarkTests : IDisposable
{
    readonly LocalMatch match = new(plan: new() { Bots = 5 });

    public TeamMarkTests()
    {
        // Paused before the seconds run, or the bots would walk and fight while the match settles.
        match.PauseBots();
        match.Play(4);
    }

    public void Dispose() => match.Dispose();

    [Fact]
    public void On_the_map_who_stand_together_lie_side_by_side_but_near_where_they_are_and_no_mark_leaps()
    {
        const float HalfAMark = 2.3f, Soon = .15f;      // metres, the second a step
        var (near, passer) = (match.Bots[0], match.Bots[1]);
        var before = Aside();
        // About 240 frames of 5 cm each. The mark's offset may change by up to 15 cm a frame,
        // three times his own step, which leaves room for giving way smoothly but not for a jump.
        for (float way = -6; way < 6; way += .05f)      // he runs through me and my mate
        {
            // Both are placed anew in each frame, so the distances depend on this loop alone and
            // not on how the match moves them.
            near.Object.Position = match.Me.position + Vector3.UnitX;
            passer.Object.Position = match.Me.position + Vector3.UnitX * way;
            match.Frames();
            var now = Aside();
            Assert.True(now.Near.Length() < HalfAMark && now.Passer.Length() < HalfAMark, $"{now} at {way}");
            // The first steps are exempt: the offsets in before were taken where the two stood
            // earlier, and bringing them here is itself a leap.
            Assert.True(way < -5.9f || (now.Near - before.Near).Length() < Soon && (now.Passer - before.Passer).Length() < Soon, $"{before}, {now} at {way}");
            before = now;
        }
        // The passer is 6 m off by now, yet the mate 1 m beside me must still be pushed more than
        // 1 m further out. Without this, marks that never gave way would pass.
        Assert.True(before.Near.X > 1);

        (Vector3 Near, Vector3 Passer) Aside() => (Off(near), Off(passer));
        // Only the push on the map counts, so the difference in height between marker and soldier
        // is dropped.
        static Vector3 Off(CharacterHuman soldier) => (soldier.Marker!.Position - soldier.position) with { Y = 0 };
    }

    [Theory, InlineData(false, false, true), InlineData(false, true, false), InlineData(true, true, true)]
    public void A_wall_hides_the_numbers_of_a_mates_hits_but_not_mine(bool mine, bool walled, bool shown)
    {
        var (eye, attacker) = (Camera.Main!.Object, mine ? match.Me : match.Bots[0]);
        // The box stands 1 ahead of the camera and the hit lies 2.2 ahead, so the wall is between
        // them.
        if (walled) new SceneObject { Position = eye.Position + eye.Forward, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>();
        var hit = new DamageInstance { attackerTop = attacker, fDamageAmount = 1, vHitPosition = eye.Position + eye.Forward * 2.2f };
        match.Bots[^1].OnAttacked(attacker, hit, false);
        // Asks whether a number exists at all, not whether it is visible.
        Assert.Equal(shown, DynamicUI.instance!.Object.InChildren<DynamicText>() != null);
    }

    [Fact]
    public void The_numbers_of_my_mates_hits_are_half_as_large_as_mine_however_hard_they_hit()
    {
        var eye = Camera.Main!.Object;
        // Deals one hit and returns the size at which its number is drawn, font size times scale.
        // The newest number is taken to be the last child, since the one of the earlier call may
        // still be there.
        float Written(GameActor attacker, float damage)
        {
            match.Bots[^1].OnAttacked(attacker, new() { attackerTop = attacker, fDamageAmount = damage, vHitPosition = eye.Position + eye.Forward * 2.2f }, false);
            var number = DynamicUI.instance!.Object.AllInChildren<DynamicText>().Last();
            return number.uiText.FontSize * number.Object.LocalScale.X;
        }
        Assert.True(Written(match.Bots[0], 200) < Written(match.Me, 1) * .6f);
    }

    [Fact]
    public void The_numbers_of_several_whom_one_blast_hits_do_not_lie_on_each_other()
    {
        var eye = Camera.Main!.Object;
        // Three victims, but hits at 20, 21 and 22 along the same line of sight: on the screen
        // they fall on one point, and only deliberate spacing can part the numbers.
        for (int i = 0; i < 3; i++)
            match.Bots[^(i + 1)].OnAttacked(match.Me,
                new() { attackerTop = match.Me, fDamageAmount = 76, vHitPosition = eye.Position + eye.Forward * (20 + i) }, false);
        var numbers = DynamicUI.instance!.Object.AllInChildren<DynamicText>().ToList();
        Assert.Equal(3, numbers.Count);
        // Each pair is compared both ways, so that the size of either number is used once. Being
        // apart along one axis is enough, and the boxes may overlap by a fifth.
        foreach (var one in numbers)
            foreach (var other in numbers.Where(other => other != one))
            {
                var apart = Vector3.Abs(one.Object.LocalPosition - other.Object.LocalPosition);
                var size = one.uiText.TextSize * one.Object.LocalScale.X * .8f;
                Assert.True(apart.X > size.X || apart.Y > size.Y, $"{apart}");
            }
    }

    [Fact]
    public void A_burst_has_one_number_over_his_head_and_so_have_all_pellets_of_a_shot()
    {
        var eye = Camera.Main!.Object;
        List<Vector3> places = [];
        match.Bots[^1].WarpPosition((eye.Position + eye.Forward * 12) with { Y = 0 });
        // Six hits .09 s apart: each time one number is ready and reads 73, not a growing sum, so
        // a later hit of the burst takes the place of the one before.
        for (int i = 0; i < 6; i++)
        {
            Hit();
            var shown = Assert.Single(DynamicUI.instance!.Object.AllInChildren<DynamicText>(), number => number.bReady);
            Assert.Equal("73", shown.uiText.Text);
            // Measured from the tip of his head as it is on the HUD at this moment, so the check
            // below holds wherever he stands on the screen.
            places.Add(shown.Object.LocalPosition - InView.OnHud(Camera.Main!, match.Bots[^1].HeadTip.Position));
            match.Play(.09f);
        }
        Assert.All(places, place => Assert.True(MathF.Abs(place.X) < 5 && place.Y is > 40 and < 60, $"{place}"));
        // No frame runs between these two, as with the pellets of one shot, so they add up: 73 +
        // 73 = 146.
        Hit();
        Hit();
        Assert.Equal("146", Assert.Single(DynamicUI.instance!.Object.AllInChildren<DynamicText>(), number => number.bReady).uiText.Text);

        void Hit() => match.Bots[^1].OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 73, vHitPosition = eye.Position + eye.Forward * 12 }, false);
    }

    [Fact]
    public void No_number_comes_back_with_the_display()
    {
        var hud = DynamicUI.instance!;
        var eye = Camera.Main!.Object;
        // One number is up when the display goes off, and another hit falls while it is off.
        // Neither may be seen afterwards, while the last hit shows that new ones still appear.
        Hit();
        hud.Object.Active = false;
        Hit();
        hud.Object.Active = true;
        match.Play(.1f);
        Assert.DoesNotContain(hud.Object.AllInChildren<DynamicText>(), number => number.uiText.Enabled);
        Hit();
        Assert.Contains(hud.Object.AllInChildren<DynamicText>(), number => number.uiText.Enabled);

        void Hit() => match.Bots[^1].OnAttacked(match.Me,
            new() { attackerTop = match.Me, fDamageAmount = 1, vHitPosition = eye.Position + eye.Forward * 12 }, false);
    }

    [Fact]
    public void A_hit_counts_also_while_no_camera_is_on()
    {
        var victim = match.Bots[^1];
        float before = victim.fHealth_s;
        Camera.Main!.Enabled = false;
        // Only the health is asserted: the damage must be taken even when there is no camera
        // through which to place a number.
        victim.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 5, eHitBoxAttacked = EHitBox.Body }, false);
        Assert.True(victim.fHealth_s < before);
    }

    [Theory, InlineData(0, false), InlineData(3, true)]
    public void Whom_a_blast_only_grazes_is_not_said_to_be_hit_for_0(float damage, bool shown)
    {
        var eye = Camera.Main!.Object;
        match.Bots[^1].OnAttacked(match.Me, new()
        {
            attackerTop = match.Me, eDamageType = EDamageType.Grenade, fDamageAmount = damage, vHitPosition = eye.Position + eye.Forward * 12,
        }, false);
        Assert.Equal(shown, DynamicUI.instance!.Object.InChildren<DynamicText>() != null);
    }

    // It would else wait in a corner of the screen.
    [Fact]
    public void A_number_is_not_shown_while_whom_I_hit_is_out_of_view()
    {
        var (eye, foe) = (Camera.Main!.Object, match.Bots[^1]);
        // 9 to the side at 1 ahead is some 84 degrees off the line of sight, well outside the
        // picture.
        foe.WarpPosition(eye.Position + eye.Forward + eye.Right * 9);
        foe.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 1, vHitPosition = foe.position }, false);
        // The number is made all the same and only its text is switched off; if there were none,
        // this line would throw.
        Assert.False(DynamicUI.instance!.Object.InChildren<DynamicText>()!.uiText.Enabled);
    }

    [Fact]
    public void A_mate_behind_a_wall_has_a_mark_instead_of_his_name()
    {
        var eye = Camera.Main!.Object;
        var ahead = eye.Forward with { Y = 0 };
        match.Bots[0].WarpPosition((eye.Position + ahead * 3 + eye.Right * 1.6f) with { Y = 0 });
        var plate = match.Bots[0].myTraceUI.Single(mark => mark.uiType == ETraceUIType.HP).dynamicHelper!;
        match.Play(.3f);
        Assert.Equal((true, false), (plate.GetTargetInfo().mainGO.Active, plate.IsHidden));
        var way = match.Bots[0].HeadPosition - eye.Position;
        // A cube of half a metre at 70 % of the way to his head covers him from the camera. The
        // tuple below names IsHidden first, the one above names it last.
        new SceneObject { Position = eye.Position + way * .7f, LocalScale = new(.5f), Layer = Layers.Number("LevelObject") }.Add<BoxCollider>();
        match.Play(.3f);
        Assert.Equal((true, false), (plate.IsHidden, plate.GetTargetInfo().nickName.Object.ActiveInTree));
    }

    [Fact]
    public void A_mates_name_gives_way_to_a_nearer_mates_to_my_own_soldier_and_to_an_enemy_before_him()
    {
        var eye = Camera.Main!.Object;
        // The button is not released again in this test.
        Input.FeedKey(Key.MouseLeft, true);     // he stands up
        match.Play(.8f);
        // ahead leads past my soldier, past leads from the camera through his head, so a mate
        // placed along it stands behind him.
        Vector3 ahead = eye.Forward with { Y = 0 }, past = Vector3.Normalize((match.Me.HeadPosition - eye.Position) with { Y = 0 });
        ahead += eye.Right * .12f;      // a name gives way to the cross-hair, too
        // In turn: two in one line, where the nearer keeps his name; two 5 apart, where both do;
        // one behind my own soldier, who loses his.
        Assert.Equal((true, false), Shown(ahead * 34, ahead * 35));      // one of them ducks: from near he would stand clear below the other
        Assert.Equal((true, true), Shown(ahead * 24, ahead * 25 + eye.Right * 5));
        Assert.Equal((false, true), Shown(past * 24, ahead * 25));
        // The enemy stays at 18 for the last two cases: the mate at 24 is behind him and loses his
        // name, the one at 14 is in front and keeps it.
        match.Bots[^1].WarpPosition((eye.Position + ahead * 18) with { Y = 0 });
        Assert.Equal((false, true), Shown(ahead * 24, ahead * 24 + eye.Right * 5));
        Assert.Equal((true, true), Shown(ahead * 14, ahead * 24 + eye.Right * 5));

        (bool, bool) Shown(Vector3 first, Vector3 second)
        {
            match.Bots[0].WarpPosition((eye.Position + first) with { Y = 0 });
            match.Bots[1].WarpPosition((eye.Position + second) with { Y = 0 });
            // Gives the plates a few frames to settle after the move.
            match.Frames(5);
            return (HasPlate(match.Bots[0]), HasPlate(match.Bots[1]));
        }

        static bool HasPlate(CharacterHuman mate) =>
            mate.myTraceUI.Single(mark => mark.uiType == ETraceUIType.HP).dynamicHelper!.GetTargetInfo().mainGO.Active;
    }

    [Fact]
    public void A_clip_that_asks_for_the_team_outline_gets_it_on_mates_only()
    {
        // Everybody is asked, enemies and myself included, so the choice of who gets the outline
        // must be made inside the call. The expected flags run me, two mates, three enemies.
        foreach (var soldier in match.Soldiers) soldier.SetOutLinePlayerTeamCharacter();
        Assert.Equal([false, true, true, false, false, false],
            Array.ConvertAll(match.Soldiers, soldier => soldier.skinRenderer[0]!.Material!.Shader == soldier.outLineInfo[0].outLineShader));
    }
}
