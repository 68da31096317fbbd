using Game;

namespace WholeClient.Tests;

/// A taste of "tests/bench long restless".
public sealed class RestlessMatchTests
{
    [Fact]
    public void Nothing_in_a_match_fails_whatever_is_pressed()
    {
        using var evening = new RestlessEvening(seed: 1);
        evening.Play(eGameMode.Normal_Team_DeathMatch_Mode, frameRate: 20, seconds: 10);
        evening.Play(eGameMode.AI_Individual_DeathMatch_Mode, frameRate: 20, seconds: 10);
    }
}
