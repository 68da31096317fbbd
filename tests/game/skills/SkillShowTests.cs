/*
 * Plays skill effects and skill sounds in an Arena and checks where they end up. A test spawns an
 * idle monster, starts an effect or a skill on it, runs a few frames where the result needs them,
 * and compares positions in the scene. xUnit makes a new instance for each case and disposes it
 * afterwards, so cases do not share an Arena.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What is seen and heard of a skill.
public sealed class SkillShowTests : IDisposable
{
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    /// <summary>
    /// The body moves from x 0 to x 6 after Init. Yes follows it there and keeps the offset of 1
    /// upwards, Init stays at x 0, and grounding brings the height to 0 in spite of the offset.
    /// </summary>
    [Theory]
    [InlineData(eUpdateType.Yes, false, 6, 1), InlineData(eUpdateType.Init, false, 0, 1), InlineData(eUpdateType.Yes, true, 6, 0)]
    public void An_effect_whose_bone_is_missing_goes_with_the_body(eUpdateType follows, bool grounded, float x, float y)
    {
        var body = arena.SpawnIdle(Monster.Sentry, new(0, 0, 9));
        var effect = new SceneObject("Effect").Add<YqEffect>();
        effect.Init(body,
            new() { AttachBoneName = "Tail", YqEffectUpdatePos = follows, YqEffectGroundPos = grounded, OffsetPosition = Vector3.UnitY });
        body.Object.Position = new(6, 0, 9);
        arena.Match.Frames(2);
        Assert.InRange(Vector3.Distance(new(x, y, 9), effect.Object.Position), 0, .1f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_skill_is_heard_once_at_its_owner_unless_effects_are_muted(bool muted)
    {
        Core.Presenter.Get<SoundManager>()!._EffectMute = muted;
        var sniper = arena.SpawnIdle(Monster.Sharpshooter, new(4, 0, 9));
        // The sound component may not be enabled yet just after the spawn, so the skill waits for
        // it.
        arena.Match.Until(() => sniper.Object.Get<SkillSound>()!.Enabled, 60);
        sniper.skillManager.CheckAndStartSkill("Cloak", true, null);
        arena.Match.Frames(3);
        var heard = Scene.All<Sound>().Where(sound => sound.Object.Name.StartsWith("SND_Cloak") && sound.Playing);
        // Comparing whole lists checks the number too: a second Cloak sound playing would fail,
        // even at the right place.
        Assert.Equal(muted ? [] : [sniper.position], heard.Select(sound => sound.Object.Position));
    }

    [Fact]
    public void An_effect_can_hang_on_a_bone_without_taking_its_turn()
    {
        var body = arena.SpawnIdle(Monster.Sharpshooter, new(4, 0, 9));
        var bone = body.GetBoneTransform("Bip001 Pelvis")!;
        // Without this turn the last check would prove little, since an effect that copied the
        // body's rotation might face along Z anyway.
        body.Object.LocalEuler = new(0, 70, 0);
        var effect = body.skillManager.skills[0].SkillSpawnEffect(new()
        {
            EffectPrefab = SceneObject.NewTemplate("Halo"), locationType = ovSkillInfo.SkillEffect.EffectLocationType.BoneAttachNoRotate,
            AttachBoneName = bone.Name, OffsetSpace = Space.World, OffsetPosition = Vector3.UnitY,
        })!;
        Assert.Same(bone, effect.Parent);
        Assert.InRange(Vector3.Distance(bone.Position + Vector3.UnitY, effect.Position), 0, .01f);
        Assert.InRange(Vector3.Distance(Vector3.UnitZ, effect.Forward), 0, .01f);
    }
}
