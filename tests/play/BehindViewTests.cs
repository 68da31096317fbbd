/*
 * Puts the player behind chosen covers and an enemy at places in his sight, then keeps a picture
 * in which the helmet, the weapon or the back lies between camera and enemy. The test runs once
 * for each weapon. While the player fires, the enemy is moved after every frame onto the line from
 * the eye through the covering part, so the picture shows the overlap even as the camera moves.
 * Both have god mode, so the shooting does not end the scene.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player sees enemies whom his own soldier or weapon covers: BEHIND=FOLDER BEHIND_LEVEL=ffa_Desert BEHIND_COUNT=2 ./test BehindView
public sealed class BehindViewTests
{
    [Theory, InlineData("AR00501"), InlineData("AK02301")]
    public void An_enemy_behind_him(string weapon)
    {
        using var view = new ViewedMatch("BEHIND", weapon: weapon);
        var (match, me, enemy) = (view.Match, view.Match.Me, view.Match.Bots[0]);
        me.bGodMode = enemy.bGodMode = true;
        int n = 0;
        // Takes the points at index 3, 10, 17 and so on, up to the count asked for.
        foreach (var point in Scene.All<MultyCoverPoint>().Where((_, i) => i % 7 == 3).Take(view.Count).ToList())
            foreach (var place in InSight(point))
                foreach (string before in (ReadOnlySpan<string>)["helmet", "weapon", "back"])
                {
                    me.WarpToWaypoint(point);
                    me.SetCoverType();
                    me.rViewRotation.FromLookDirection(place - point.position, Vector3.UnitY);
                    me.InverseWayPointRoutine(me.GetViewDirection());
                    GameCamera.Current!.InitCameraPos();
                    enemy.WarpPosition(place);
                    match.Play(.5f);
                    me.currentWeapon!.Reload();
                    Input.FeedKey(Key.MouseLeft, true);
                    for (int i = 0; i < 60; i++, match.Frames())
                    {
                        var (eye, kind) = (view.Camera.Object.Position, Armoury.Of(me.currentWeapon.Object)!);
                        // The weapon's point lies two thirds of the way from butt to muzzle; the
                        // back's is one metre above his position.
                        var cover = before == "helmet" ? me.HeadPosition : before == "back" ? me.position + Vector3.UnitY
                            : me.currentWeapon.Object.ToWorld((kind.Muzzle * 2 + kind.Butt) / 3);
                        var way = Vector3.Normalize((cover - eye) with { Y = 0 });
                        // The enemy stands as far from the eye as the chosen place, or half a
                        // metre before a wall that comes sooner: with the place 14 m away and a
                        // wall at 10 m, he stands at 9.5 m.
                        float free = Physics.Ray(eye, way, out var wall, Vector3.Distance(place, eye), GameRayCheckLayer.GroundLayerMask) ? wall.Distance - .5f
                            : Vector3.Distance(place, eye);
                        enemy.WarpPosition((eye + way * free) with { Y = point.position.Y });
                    }
                    view.Keep($"{weapon}-{n++:00}-{LevelPlan.NameOf(point)}-{before}-{Vector3.Distance(enemy.position, point.position):0}");
                    Input.FeedKey(Key.MouseLeft, false);
                    match.Play(.5f);
                }

        static Vector3[] InSight(MultyCoverPoint from) => [.. new[] { 7, 14, 28 }.Select(away => Scene.All<MultyCoverPoint>()
            .Where(point => point != from && !Physics.Ray(from.position + Vector3.UnitY * 1.5f, point.position - from.position, out _,
                Vector3.Distance(point.position, from.position), GameRayCheckLayer.GroundLayerMask))
            .MinBy(point => MathF.Abs(Vector3.Distance(point.position, from.position) - away))).OfType<MultyCoverPoint>()
            .Select(point => point.position)];
    }
}
