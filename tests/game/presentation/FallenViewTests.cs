/*
 * Checks the pictures a player gets around a death: the view of his killer while he lies there,
 * the direction he faces when he comes back, and the closing shot of a match. The tests stage or
 * await a kill, let the camera settle and then judge by screen position, by rays against the level
 * or by the shares FightPicture measures. Tests over many places collect the failures as text and
 * mostly allow a small share. The closing shot is started with OnGameEnd_PlayEffect, read once
 * IsEndOfFinishShot holds, and ended with OnGameEnd_StopEffect before the next one begins.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What the player learns of his deaths, in fights between bots of which one is his soldier.
public sealed class FallenViewTests
{
    const int Deaths = 20;
    const float Top = 90, Cards = 620;      // on a screen 720 high: what the score leaves free, and the killer's card

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_freighter")]
    public void Nine_times_of_ten_the_place_from_which_the_shot_came_is_told_in_the_picture(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 9, Watch = true, Seconds = 3000 });
        var (me, unseen) = (match.Me, new List<string>());
        var mark = GameUI.instance!.Object.InChildren<KillerMark>(true)!.Object.Find("Shown")!;
        for (int death = 0; death < Deaths; death++)
        {
            // With the scores set back before each death, no team reaches the end of the match
            // while the deaths are being collected.
            foreach (var team in match.Battle.teamInfos) team.TeamScore = 0;        // it goes on for as long as it takes
            // The condition also acts: each time it is asked it caps his health at 150, so that he
            // falls sooner, though still by a shot from the fight itself.
            match.Until(() => { me.fHealth_s = MathF.Min(me.fHealth_s, 150); return me.IsDead(); }, 300);
            // Kept at the moment of death, since the killer moves on during the second that
            // follows and the picture is judged by where the shot came from.
            var place = CharacterHuman.LastKiller!.GetAimTarget(-1);
            match.Play(1);
            var killer = OnScreen(place);
            // In the 1280 by 720 measure of OnScreen this leaves 200 free at either side. Z above
            // 0 is needed because a point behind the camera can also have X and Y within these
            // limits.
            bool inView = killer is { X: > 200 and < 1080, Y: > Top and < Cards, Z: > 0 };
            if (!inView || !mark.ActiveInTree) unseen.Add($"{killer:0}, marked: {mark.ActiveInTree}");
            match.Play(.5f);
            // His own head may not be lower than where the killer's card begins, nor behind the
            // camera. This is a second entry, so one death can count twice.
            if (OnScreen(me.HeadPosition) is var head && (head.Y > Cards || head.Z < 0)) unseen.Add($"his own head: {head:0}");
            match.Until(() => !me.IsDead());
            match.Frames();
            Assert.False(mark.ActiveInTree);
        }
        // Twenty deaths allow two entries.
        Assert.True(unseen.Count <= Deaths / 10, string.Join('\n', unseen));
    }

    [Fact]
    public void The_mark_stays_with_the_killer_as_long_as_he_is_seen_and_tells_no_more_than_that()
    {
        using var match = new LocalMatch(LocalMatch.Warehouse, plan: new() { Bots = 2, Seconds = 3000 });
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var (me, killer) = (match.Me, match.Bots[^1]);
        Stand(2);
        match.Kill(me, killer);
        match.Play(.5f);
        // The killer moves from 2 m to 3 m in plain view after the kill, and the remembered place
        // has to follow him.
        Stand(3);
        match.Play(.5f);
        Assert.True(AwayFrom(killer.position) < .1f, "He walked on in full view.");
        var seen = killer.position;
        // Thirty metres down he is out of sight. The remembered place must now stay where he was
        // last seen, although he himself has gone elsewhere.
        killer.Object.Position = seen - Vector3.UnitY * 30;
        match.Play(.3f);
        Assert.True(AwayFrom(seen) < .1f, "Out of sight he isn't followed.");

        // The height is taken out of the direction before it is multiplied, so he is moved on the
        // level of my soldier's feet.
        void Stand(float metres) => killer.Object.Position = me.position + me.GetViewDirection() with { Y = 0 } * metres;
        static float AwayFrom(Vector3 place) => Vector3.Distance(GameCamera.Current!.KilledBy!.Feet, place);
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void At_every_cover_the_fallen_is_seen_below_his_killers_place_and_no_wall_or_roof_fills_the_picture(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = PvpLevels.All().First(map => map.Level == level).Teams ? 1 : 9, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, picture, unseen, filled) = (match.Me, FightPicture.Of(match.Me), new List<string>(), new List<string>());
        int deaths = 0;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            // A cover for which no enemy places are found is passed over and adds nothing to
            // deaths, so it does not loosen the limits below.
            if (FightViewTests.Enemies(point.position) is not { Count: > 0 } places) continue;
            // Killers and places both rotate with the number of deaths, so that neighbouring
            // covers are not all tried from the first place in their lists.
            var (killer, place) = (match.Bots[deaths % match.Bots.Length], places[deaths % places.Count]);      // nobody wins the match
            deaths++;
            foreach (var team in match.Battle.teamInfos) team.TeamScore = 0;
            match.Until(() => !me.IsDead(), 30);
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
            // The camera is set after his place, cover and direction, as it has to start from all
            // three.
            GameCamera.Current!.InitCameraPos();
            killer.WarpPosition(place);
            match.Play(.6f);
            me.bGodMode = false;
            match.Kill(me, by: killer);
            match.Play(2);
            picture.Take(match);
            // He is removed only after the picture has been taken. The check of his place below
            // uses the stored position and so does not need him there.
            killer.WarpPosition(-50 * Vector3.UnitY);
            string where = $"{LevelPlan.NameOf(point)}, from {Vectors.Angle(place - point.position, point.forward):0} degrees aside";
            // The point is 1 m above the ground on which the killer stood, about the middle of his
            // body.
            if (OnScreen(place + Vector3.UnitY) is not { X: > 200 and < 1080, Y: > Top and < Cards, Z: > 0 }) unseen.Add(where + ": his killer");
            if (picture.Fallen() is < .5f and var seen) unseen.Add($"{where}: {seen:0.00} of him");
            if (picture.NearShare > .4f) filled.Add($"{where}: {picture.NearShare:0.00}");
        }
        // A cover can add one entry for the killer and one for the fallen man himself, and both
        // count towards the tenth that is allowed.
        Assert.True(unseen.Count <= .1f * deaths, $"{unseen.Count} of {deaths} are not seen:\n{string.Join('\n', unseen)}");
        Assert.True(filled.Count <= .1f * deaths, $"{filled.Count} of {deaths} pictures are filled:\n{string.Join('\n', filled)}");
    }

    [Theory, InlineData("ffa_Foundry"), InlineData("ffa_RepairYard")]
    public void Nobody_comes_back_with_the_fight_behind_him_or_a_wall_before_him(string level)
    {
        const float Near = 12;
        using var match = new LocalMatch(level, plan: new() { Bots = 9, Seconds = 3000 });
        var (me, walled) = (match.Me, new List<string>());
        for (int death = 0; death < 8; death++)
        {
            match.Kill(me, match.Bots[death]);
            // Being alive is not enough: the waypoint he is heading for is read next, and it is
            // there once he moves.
            match.Until(() => !me.IsDead() && me.IsMoving());
            var goal = me.waypointTo!.position;
            // The nearest living bot is sought from the place my soldier runs to, not from where
            // he appears, because that is where he will meet the fight.
            var nearest = match.Bots.Where(bot => !bot.IsDead()).MinBy(bot => Vector3.Distance(bot.position, goal))!.position - goal;
            // A dot product above -.2 allows up to about 101 degrees, so the enemy may be at his
            // side but not at his back.
            Assert.True(Vector3.Dot(me.GetViewDirection(), Vector3.Normalize(nearest)) > -.2f, $"{death}: {me.GetViewDirection()}, {nearest}");
            var eye = me.position + Vector3.UnitY * CharacterHuman.StandingEye;
            // A level ray from the height of a standing man's eye: any wall within 12 m of it
            // counts. One such return in eight is allowed.
            if (Physics.Ray(eye, me.GetViewDirection() with { Y = 0 }, out var wall, Near, GameRayCheckLayer.GroundLayerMask))
                walled.Add($"{me.position:0}: {wall.Distance:0.0} m");
            match.Play(4);
        }
        Assert.True(walled.Count < 2, string.Join('\n', walled));
    }

    [Theory, InlineData("3vs3_freighter"), InlineData(LocalMatch.Warehouse), InlineData("3vs3_whitenight")]
    public void Who_comes_back_to_his_team_looks_towards_the_enemys_end_and_not_out_to_sea_or_along_a_wall(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Seconds = 3000 });
        var (me, enemy) = (match.Me, match.Bots.First(bot => !match.Me.IsSameTeam(bot)));
        var fight = Vector3.Normalize(enemy.teamInfo!.Home - me.teamInfo!.Home);
        for (int death = 0; death < 8; death++, match.Play(4))
        {
            match.Kill(me, enemy);
            match.Until(() => !me.IsDead() && me.IsMoving());
            // Above .9 means within about 26 degrees of the line from his team's home to that of
            // the enemy.
            Assert.True(Vector3.Dot(me.GetViewDirection(), fight) > .9f, LevelPlan.NameOf(me.waypointTo!));
        }
    }

    [Theory, InlineData("3vs3_freighter"), InlineData(LocalMatch.Warehouse)]
    public void The_last_picture_shows_somebody_before_whom_no_wall_stands(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 5, Seconds = 3000 });
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 6 == 0).ToList())
        {
            match.Me.WarpToWaypoint(point);
            match.Play(.5f);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, .6f, false);
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            var (eye, view) = (GameCamera.Current!.Object.Position, GameCamera.Current.Object.Forward);
            // It is enough that one soldier, whoever he is, lies within about 11 degrees of the
            // middle of the picture with nothing of the level between him and the lens.
            Assert.Contains(match.Soldiers, soldier => soldier.GetAimTarget(0) - eye is var way && Vector3.Dot(Vector3.Normalize(way), view) > .98f
                && !Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask));
            // A wall less than 2 m ahead in the middle of the picture would fill it, even if
            // somebody could be seen past it.
            Assert.False(Physics.Ray(eye, view, out _, 2, GameRayCheckLayer.GroundLayerMask));
            // Ends the closing shot, so that the next cover starts again from the view of play.
            GameUI.instance.OnGameEnd_StopEffect();
        }
    }

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void The_last_picture_shows_who_fell_and_mostly_also_who_fired(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = PvpLevels.All().First(map => map.Level == level).Teams ? 1 : 9, Seconds = 18000 });
        var (views, none) = (EndsAtCovers(match), .3f);
        // The lines begin with the share seen of the fallen man in a fixed format, so sorting them
        // as text puts the worst views first.
        string all = string.Join('\n', views.Select(view => $"{view.Fallen:0.00} of him, {view.Killer:0.00} of who fired: {view.Where}").Order());
        // A share below .3 counts as not shown. That may happen to the fallen man in a tenth of
        // the views, but to the one who fired in up to .45 of them, as the shot may end on the
        // fallen man alone.
        Assert.True(views.Count(view => view.Fallen < none) <= .1f * views.Count, all);
        Assert.True(views.Count(view => view.Killer < none) <= .45f * views.Count, all);
    }

    // At every third cover somebody is shot, and with him the match ends. The shares that are seen of him once he lies, and of who fired
    // then or before: for so many seconds the first picture stands, until it may change to one of the fallen man alone.
    static List<(float Fallen, float Killer, string Where)> EndsAtCovers(LocalMatch match)
    {
        const float FirstPicture = 1.1f;
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var (me, picture, ends) = (match.Me, FightPicture.Of(match.Me), new List<(float, float, string)>());
        me.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        foreach (var point in points.Where((_, i) => i % 3 == 0))
        {
            if (FightViewTests.Enemies(point.position) is not { Count: > 0 } places) continue;
            var place = places[ends.Count % places.Count];
            foreach (var team in match.Battle.teamInfos) team.TeamScore = 0;
            var fallen = match.Bots[ends.Count % match.Bots.Length];      // nobody wins the match
            match.Until(() => !fallen.IsDead(), 30);
            // All bots leave the level first, and then only the one who is to fall is brought
            // back. No other body can stand in the measured picture.
            foreach (var bot in match.Bots) bot.WarpPosition(-50 * Vector3.UnitY);
            // My soldier takes the cover nearest to the enemy place and faces the point where the
            // other will stand, so the shot comes from a spot where a player could really be.
            FightViewTests.Stand(match, points.MinBy(one => Vector3.Distance(one.position, place))!, point.position - place);
            fallen.WarpToWaypoint(point);
            fallen.Object.Forward = Vectors.Normalise((me.position - fallen.position) with { Y = 0 });
            me.currentWeapon!.Reload();
            Input.FeedKey(Key.MouseLeft, true);
            match.Play(.8f);
            fallen.bGodMode = false;
            match.Kill(fallen, by: me);
            Input.FeedKey(Key.MouseLeft, false);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
            match.Play(FirstPicture);
            // Measured while the first picture still stands. Below, the larger of this and the
            // share at the end is kept, so it is enough that the shooter was seen in one of the
            // two.
            float killer = ShareInPicture(me);
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            ends.Add((ShareInPicture(fallen), MathF.Max(killer, ShareInPicture(me)), $"{LevelPlan.NameOf(point)}, from {me.position:0}"));
            GameUI.instance.OnGameEnd_StopEffect();
        }
        return ends;

        float ShareInPicture(CharacterHuman soldier)
        {
            var bones = ((Puppet)soldier.BodyRenderer!).Bones;
            // A bone counts if it lies within the picture, before the camera, and can be seen from
            // it; the point tested is .05 higher. If 12 of 20 bones pass, the share is .6.
            return bones.Count(bone => GameCamera.Current!.cameraComp.WorldToViewport(bone.Position) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
                && picture.Sees(bone.Position + Vector3.UnitY * .05f)) / (float)bones.Length;
        }
    }

    [Fact]
    public void The_last_picture_shows_the_fallen_and_not_the_bomb_before_him()
    {
        using var match = new LocalMatch("3vs3_freighter", 1, new() { Bots = 1, Seconds = 3000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var fallen = match.Bots[0];
        // A plain box stands in for the bomb: it has a collider on that layer, which the rays
        // below can hit, and stays in one place while the fallen man changes sides.
        var bomb = new SceneObject("Bomb") { Layer = GameRayCheckLayer.DemolitionBombLayerMask, Position = new(11.7f, .8f, 10.2f) };
        bomb.Add<BoxCollider>().Size = new(.9f, 1.6f, .9f);
        for (int side = 0; side < 6; side++)
        {
            match.Until(() => !fallen.IsDead(), 30);
            foreach (var team in match.Battle.teamInfos) team.TeamScore = 0;
            // Six places round the box, 60 degrees apart and 1.1 m from its middle, so from a
            // fixed camera side he would be hidden at least once.
            var aside = Vector3.Transform(Vector3.UnitZ * 1.1f, Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * MathF.Tau / 6));
            fallen.WarpPosition((bomb.Position + aside) with { Y = 0 });
            match.Frames(2);
            fallen.bGodMode = false;
            match.Kill(fallen, match.Me);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            var (eye, bones) = (GameCamera.Current!.Object.Position, ((Puppet)fallen.BodyRenderer!).Bones);
            // The rays meet only the bomb's layer, so a limb behind a wall is not blamed on the
            // bomb.
            int hidden = bones.Count(bone => Physics.Ray(eye, bone.Position - eye, out _, Vector3.Distance(bone.Position, eye), Layers.Mask("DemolitionBomb")));
            // At most a quarter may be hidden: of 20 bones, 5 pass and 6 fail.
            Assert.True(hidden * 4 <= bones.Length, $"From side {side} the bomb hides {hidden} of his {bones.Length} limbs.");
            GameUI.instance.OnGameEnd_StopEffect();
        }
    }

    // A burst drum stops no ray.
    [Fact]
    public void A_drum_before_the_lens_is_not_drawn_in_the_last_picture()
    {
        using var match = new LocalMatch("3vs3_freighter", 1, new() { Bots = 1, Seconds = 3000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Kill(match.Bots[0], match.Me);
        GameUI.instance!.OnGameEnd_PlayEffect(null, default, .6f, true);
        var (eye, drum) = (GameCamera.Current!.Object, Scene.All<InteractiveObject>().First(prop => prop.IsDrum()).Object);
        var models = drum.AllInChildren<Model>();
        // The drum is moved after the shot has begun, as its place depends on the camera chosen:
        // .9 m before the lens, and on the level of the fallen man.
        drum.Position = (eye.Position + Vectors.Normalise(eye.Forward with { Y = 0 }) * .9f) with { Y = match.Bots[0].position.Y };
        match.Frames(2);
        Assert.All(models, model => Assert.False(model.Visible));
        GameUI.instance.OnGameEnd_StopEffect();
        // The hiding must end with the closing shot, or the drum would remain missing in play.
        Assert.All(models, model => Assert.True(model.Visible));
    }

    // It is gone from the first frame if it is old, and else long before the film is over: slow motion would make it last.
    [Theory, InlineData(.8f, .1f), InlineData(0, 1.6f)]
    public void No_smoke_lies_over_who_fell_in_the_last_picture(float age, float longest)
    {
        using var match = new LocalMatch("3vs3_freighter", 1, new() { Bots = 1, Seconds = 3000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var drum = Scene.All<InteractiveObject>().First(prop => prop.IsDrum()).Object;
        match.Kill(match.Bots[0], match.Me);
        // The drum is put 1 m beside the fallen man and then struck, so that its smoke rises over
        // him.
        drum.Position = match.Bots[0].position + Vector3.UnitX;
        BurstsInBlast.Strike(match.Me, drum.Position, 1, 100000);
        match.Frames(2);
        match.Play(age);
        var clouds = Scene.All<Trace>().SelectMany(blast => blast.Object.AllInChildren<Particles>()).ToList();
        // The smoke must be alive before the closing shot begins, or its absence afterwards would
        // prove nothing. The same list is asked both times.
        Assert.Contains(clouds, cloud => cloud.Alive);
        GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, true);
        // Smoke that is already .8 s old has .1 s to go; fresh smoke has 1.6 s, about half of the
        // 3 given to the shot.
        match.Play(longest);
        Assert.DoesNotContain(clouds, cloud => cloud.Alive);
        GameUI.instance.OnGameEnd_StopEffect();
    }

    [Theory, InlineData("3vs3_freighter"), InlineData(LocalMatch.Warehouse), InlineData("3vs3_whitenight")]
    public void A_bomb_is_seen_to_go_off_from_where_its_whole_blast_has_room_in_the_picture(string level)
    {
        const float Blast = 1.4f, Far = 9;
        using var match = new LocalMatch(level, 1, new() { Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 1 });
        Assert.All(match.Battle.currentLevelInfo!.demolitionBombList, bomb =>
        {
            bomb.Init(1);
            // ExplodeBomb gives back the place from which the explosion is watched, and the
            // blast's middle is taken 1.7 m above the bomb.
            Vector3 eye = bomb.ExplodeBomb(), middle = bomb.Object.Position + Vector3.UnitY * 1.7f, way = middle - eye;
            // Level and at right angles to the line of sight, so the two points beside the middle
            // mark the blast's edges as the viewer sees them, 1.4 m to each side.
            var right = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)) * Blast;
            Assert.True(way.Length() > Far, $"{bomb.Object.Name}: {way.Length():0.0} m");
            // All three lines have to be free of the level. With the middle alone, a wall could
            // still cut off half of the blast.
            foreach (var place in (Vector3[])[middle, middle + right, middle - right])
                Assert.False(Physics.Ray(eye, place - eye, out _, Vector3.Distance(place, eye), GameRayCheckLayer.GroundLayerMask), bomb.Object.Name);
        });
    }

    [Fact]
    public void The_last_picture_names_who_fell_and_by_whom()
    {
        using var match = new LocalMatch(plan: new() { Bots = 2, Seconds = 3000 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Play(3);      // until the call to fight has gone
        match.Kill(match.Bots[^1], match.Me);
        GameUI.instance!.OnGameEnd_PlayEffect(null, default, .6f, true);
        match.Frames(3);
        // The caption has to carry the fallen player's shown name, looked up by his net id, as
        // well as the words for my own kill.
        Assert.True(Sight.Reads($"You took down {Util.GetPlayer(match.Bots[^1].uNetId)!.ShownName}"));
    }

    [Fact]
    public void Who_runs_when_the_time_is_up_stays_in_the_last_picture()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 3000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, lost) = (match.Me, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 4 == 0).ToList())
        {
            me.WarpToWaypoint(point);
            match.Play(.5f);
            match.Hold(Key.W);
            // Long enough for him to be on the run when the time is up, so the camera has to deal
            // with a moving man.
            match.Play(.3f);
            GameUI.instance!.OnGameEnd_PlayEffect(null, default, 3, false);
            match.Until(() => CutSceneControl.instance!.IsEndOfFinishShot);
            var eye = GameCamera.Current!.Object.Position;
            var way = me.GetAimTarget(0) - eye;
            // He is also lost if the lens is less than 1.2 m from him, as he would then be too
            // near to be seen as a whole.
            if (way.Length() < 1.2f || Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask)) lost.Add(LevelPlan.NameOf(point));
            GameUI.instance.OnGameEnd_StopEffect();
            match.Play(2);
        }
        Assert.Empty(lost);
    }

    // From the upper left.
    static Vector3 OnScreen(Vector3 place)
    {
        // The camera counts height from the lower edge, so it is turned round here and scaled to
        // 1280 by 720. On a screen of 1920 by 1080 the point (960, 270) becomes (640, 540). Z
        // passes unchanged, and its sign tells callers whether the place is before the camera.
        var at = GameCamera.Current!.cameraComp.WorldToScreen(place);
        return new(at.X / Screen.Width * 1280, 720 - at.Y / Screen.Height * 720, at.Z);
    }
}
