/*
 * Checks on a bare animated bot that a second hit prolongs the flinch.
 */
namespace Game.Tests;

public sealed class CharacterBotTests
{
    [Fact]
    public void TheFlinchShowsUntilHalfASecondAfterTheLastHit()
    {
        using var client = new Client().Start();
        var body = new SceneObject("Target");
        var animator = body.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        var bot = body.Add<CharacterBot>();
        bot.strDamageAnimLayerName = "Damage";
        client.Frames(3);

        bot.DamageAction();
        client.Frames(15);
        bot.DamageAction();
        // The first hit is now 38 frames old and the second 23, so only the second can still hold
        // the weight at 1.
        client.Frames(23);
        Assert.Equal(1, animator.GetWeight(bot.iDamageAnimLayerIndex));
        client.Frames(4);
        Assert.Equal(0, animator.GetWeight(bot.iDamageAnimLayerIndex));
    }
}
