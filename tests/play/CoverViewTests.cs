/*
 * Keeps pictures of the player at corner covers in one test and at low ones in the other. Both
 * open a match into the shared view field and call Hide for each cover, which sets the cover that
 * Turn measures from and Keep names pictures by. The other helpers each do one action, keep its
 * picture while it lasts, and play on until it is over.
 */
using System.Linq;
using System.Numerics;
using Game;
using Game.Tests;

namespace Play.Tests;

/// How the player hides behind cover, looks about, shoots past it, throws, reloads and changes weapons:
/// COVERS=FOLDER COVERS_LEVEL=ffa_Desert COVERS_COUNT=4 ./test CoverView
public sealed class CoverViewTests
{
    /// <summary>
    /// Set by each test for the length of its using block; Me and the helpers need it.
    /// </summary>
    ViewedMatch view = null!;
    /// <summary>
    /// Set by Hide, which must come before Turn, Look or Keep.
    /// </summary>
    MultyCoverPoint cover = null!;

    CharacterHuman Me => view.Match.Me;

    [Fact]
    public void Behind_tall_cover()
    {
        using (view = new("COVERS"))
        {
            foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).Take(view.Count).ToList())
            {
                Hide(corner);
                Look("rest", 0);
                Fire();
                AimGrenade("throw");
                Look("aside", corner.coverDirection == EWayPointCoverDirectionStyle.Left ? -70 : 70);
                // He stays turned by 180 degrees, so the pictures of reloading and changing
                // weapons that follow show him that way.
                Look("back", 180);
                Load();
            }
        }
    }

    [Fact]
    public void Behind_low_cover()
    {
        using (view = new("COVERS"))
            foreach (var low in Scene.All<MultyCoverPoint>().Where(point => !point.IsCorner).Take(view.Count).ToList())
            {
                Hide(low);
                // The list ends with 0, so that he faces forward again for the firing and loading
                // after it.
                foreach (float turn in (ReadOnlySpan<float>)[180, 90, 45, -30, -60, -90, 0]) Look($"turned{turn}", turn);
                Fire();
                Load();
                foreach (float turn in (ReadOnlySpan<float>)[0, 70, 130, -70, -130])
                {
                    Turn(turn);
                    AimGrenade($"throw{turn}");
                }
            }
    }

    void AimGrenade(string name)
    {
        const int Frag = 200001;
        var thrown = (ovSkillThrow)Arena.Teach(Me, Frag);
        thrown.bPlayerSkill = true;
        Me.skillManager.CheckAndStartSkill(thrown, true, null);
        view.Match.Until(() => thrown.bThrowTargeting);
        // The half second runs after targeting has begun and before the skill is ended, so the
        // picture falls within the aiming.
        Keep(name, after: .5f);
        Me.skillManager.ForceSkillEnd();
        view.Match.Play(1);
    }

    void Hide(MultyCoverPoint point)
    {
        cover = point;
        Me.WarpToWaypoint(point);
        Me.SetCoverType();
    }

    void Look(string name, float turn)
    {
        Turn(turn);
        Keep(name, after: 1.5f);
    }

    void Turn(float turn)
    {
        Me.rViewRotation.FromLookDirection(Vector3.Transform(cover.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
        Me.InverseWayPointRoutine(Me.GetViewDirection());
        GameCamera.Current!.InitCameraPos();
    }

    void Fire()
    {
        Input.FeedKey(Key.MouseLeft, true);
        // The button is still held when the picture is taken, and let go only afterwards.
        Keep("fire", after: .7f);
        Input.FeedKey(Key.MouseLeft, false);
        view.Match.Play(1.2f);
    }

    void Load()
    {
        // Each picture is taken early in its movement, .5 s after R and .25 s after F. The 1.6 s
        // after each let it run out, so that the change does not start in the middle of the
        // reload.
        view.Match.Hold(Key.R);
        Keep("reload", after: .5f);
        view.Match.Play(1.6f);
        view.Match.Hold(Key.F);
        Keep("change", after: .25f);
        view.Match.Play(1.6f);
    }

    void Keep(string name, float after)
    {
        view.Match.Play(after);
        view.Keep($"{LevelPlan.NameOf(cover)}-{name}");
    }
}
