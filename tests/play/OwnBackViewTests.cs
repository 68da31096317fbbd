/*
 * Photographs a bot standing beyond the player's own soldier, as the match camera sees it. At each
 * cover point the player is placed and made to fire, and a spot ahead of him is worked out from
 * the camera and his head. If that spot is in view, the bot is held there and a picture kept. One
 * match serves the whole loop, so health and held keys carry over between points.
 */
using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// Enemies whom the player's own soldier would hide: behind his helmet, his shoulder and his gun.
/// BACKS=FOLDER BACKS_LEVEL=3vs3_warehouse BACKS_COUNT=8 ./test OwnBackView
public sealed class OwnBackViewTests
{
    const float Hip = .8f;       // metres

    [Fact]
    public void An_enemy_behind_my_own_soldier()
    {
        using var view = new ViewedMatch("BACKS");
        var (match, me, foe) = (view.Match, view.Match.Me, view.Match.Bots[0]);
        foe.InitHealth(1_000_000);
        int kept = 0;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            if (kept >= view.Count) break;
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
            GameCamera.Current!.InitCameraPos();
            me.currentWeapon!.Reload();
            Input.FeedKey(Key.MouseLeft, true);
            match.Play(1);
            // Both follow the pictures kept, not the points visited, so a blocked point leaves its
            // pair to the next one. With 5 kept it is 9 metres and .55 aside; the pairs repeat
            // after 12.
            float far = (kept % 4) switch { 0 => 6, 1 => 9, 2 => 13, _ => 20 }, aside = (kept % 3) switch { 0 => 0, 1 => .25f, _ => .55f };
            Vector3 eye = view.Camera.Object.Position, way = Vector3.Normalize((me.HeadPosition + view.Camera.Object.Right * aside - eye) with { Y = 0 });
            var place = me.position + way * far;
            if (LineOfSight.IsFree(eye, place + Vector3.UnitY * Hip))
            {
                // The bot is put back before each of the 25 frames, so his own movement can't
                // carry him off the line.
                for (int i = 0; i < 25; i++, match.Frames())
                {
                    foe.WarpPosition(place);
                    foe.RotateViewLookAt(me.HeadPosition, true, false);
                    foe.ProcessActionEventByNet(EActionState.Fire);
                    foe.Object.Forward = -way;
                }
                view.Keep($"{view.Level}-{++kept:00}");
            }
            Input.FeedKey(Key.MouseLeft, false);
        }
    }
}
