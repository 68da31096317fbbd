/*
 * Checks that effects which write to the same material can overlap and still end in the right
 * look. The constructor gives my character one model and sets up the hit effect and the backup
 * material; the tests then start effects, let time pass and read shader and values from that
 * material.
 */
namespace Game.Tests;

/// Hits, skills and debuffs share one material, and each leaves it as it should be.
public sealed class CharacterLookTests : IDisposable
{
    readonly Skirmish fight = new(eGameMode.AI_Team_DeathMatch_Mode);
    readonly GameCharacter me;
    readonly Model model;
    readonly Material body;

    public CharacterLookTests()
    {
        me = fight.Me<GameCharacter>();
        model = me.Object.Add<Model>();
        model.SharedMaterial = new(Shader.Character);
        me.skinRenderer = [model];
        // Both calls come after skinRenderer is set, since the model they are to work on is
        // reached through it.
        me.InitialHitEffectShader();
        me.InitBackupMaterial();
        body = model.Material!;
    }

    public void Dispose() => fight.Dispose();

    [Fact]
    public void The_flash_of_hits_and_the_blinking_pass()
    {
        float usual = body.GetFloat("_RimPower");
        me.HitEffectShader(false);
        fight.Frames();
        // The second hit falls into the flash of the first, so the value to return to must not be
        // taken from the lit material.
        me.HitEffectShader(false);
        me.SetImmuneEffect(1);
        Assert.True(body.GetFloat("_RimPower") < usual);
        Assert.False(model.Visible);

        me.SetFlameDeBuff(true);
        fight.Seconds(1.5f);
        Assert.Equal((usual, true, 0f), (body.GetFloat("_RimPower"), model.Visible, body.GetFloat("_FlameValue")));
    }

    [Fact]
    public void Cloak_and_debuff_each_leave_the_other_when_they_end()
    {
        me.SetShader(Shader.Cloak, 1, eShaderState.Cloacking);
        me.SetDeBuff(true);
        // Switching on twice needs one switching off: the debuff is a state and not a count.
        me.SetDeBuff(true);
        Assert.Same(Shader.DebuffCloak, body.Shader);
        me.SetDeBuff(false);
        Assert.Same(Shader.Cloak, body.Shader);

        me.SetDeBuff(true);
        // The cloak's one second runs out under the debuff. The end of the debuff must then lead
        // to the plain shader and not back to the cloak.
        fight.Seconds(1.1f);
        Assert.False(me.IsCloacking());
        Assert.Same(Shader.Debuff, body.Shader);
        me.SetDeBuff(false);
        Assert.Same(Shader.Character, body.Shader);
        Assert.Equal(0, body.GetFloat("_DebuffValue"));
    }
}
