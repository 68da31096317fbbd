/*
 * Drives a demolition match into a state in which many notices want the same part of the picture,
 * and checks that the display sorts them out. The scene is set once; then the enemy and the bomb
 * are moved through six distances and heights. At each of them news, a refusal, kill marks and a
 * lesson are piled on one after the other, and what came before is not cleared by hand. Observe
 * runs the match on after each addition and leaves the judging to ReadLines.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The player is the last of his side, his bomb burns, and an enemy kneels there.
public sealed class LinesTests : ServedMatch
{
    static GameUI hud => GameUI.instance!;

    public LinesTests() : base(eGameMode.Normal_Team_Demolition_Mode) => Begin();

    /// Behind a wall, so that he is told of him instead of shooting.
    [Fact]
    public void One_thing_is_read_at_a_time_and_no_praise_lies_on_it()
    {
        var bomb = Scene.All<DemolitionBomb>().Single(bomb => bomb.Id == 1);
        match.Until(() => !hud.objFunctional.Find("Start")!.Active);
        bomb.InstallBomb(true);
        ((DemolitionMode)match.Mode).CountdownTime = 39;
        // Fifty metres down the enemies are out of the way; the loop below brings back only the
        // first of them.
        foreach (var enemy in Enemies) enemy.Object.Position = Me.position - Vector3.UnitY * 50;
        var ahead = Vector3.Normalize(Me.currentCamera!.Object.Forward with { Y = 0 });
        // The box is centred at his feet, so 8 of its 16 m rise above them, enough to stand before
        // the enemy at 9 m height too.
        new SceneObject { Position = Me.position + ahead * 3, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>().Size = new(9, 16, 1);
        Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
        Mate._ProcessDead(null);
        foreach (var (away, high) in ((float, float)[])[(6, 0), (9, 1), (9, 2), (9, 3), (14, 6), (20, 9)])
        {
            Enemies[0].Object.Position = bomb.Object.Position = Me.position + ahead * away + Vector3.UnitY * high;
            Observe("alone");
            hud.uiNews.Call("Enemies left: 2", 1, Theme.Signal);
            Observe("with news");
            hud.controller.objNoCover.Active = true;
            Observe("after a refused key");
            hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, 5, false, false, false);
            hud.ShowComboUI(true);
            hud.ShowComboUI(true);
            Observe("after five kills");
            hud.UIWnd_ShowSimpleNotice(true, "Weapon skill ready! Press 3. You deal 25% more damage for a short time.", 1);
            Observe("with a long lesson");

            // Twelve steps of .05 s cover .6 s after each change, so a clash that lasts only while
            // one line gives way to another fails as well.
            void Observe(string when)
            {
                for (int i = 0; i < 12; i++)
                {
                    match.Play(.05f);
                    ReadLines.ExpectApart($"{away} m, {when}");
                    ReadLines.ExpectOne($"{away} m, {when}");
                }
            }
        }
    }
}
