/*
 * Checks the names offered in place of a taken one: old digits go, new ones follow, and eight
 * characters are not exceeded in these cases.
 */
namespace Game.Tests;

public sealed class NameRuleTests
{
    [Theory]
    [InlineData("Juno", "^Juno[1-9][0-9]$")]
    [InlineData("Juno7", "^Juno[1-9][0-9]$")]
    [InlineData("Gunners", "^Gunners[2-9]$")]
    [InlineData("Maverick", "^Maveric[2-9]$")]
    [InlineData("12345678", "^1234567[2-9]$")]
    public void In_place_of_a_taken_name_he_is_offered_its_letters_with_another_number(string taken, string offer)
    {
        // The number is random, so one draw would prove little; "12345678" must never get its own
        // 8 back.
        for (int i = 0; i < 40; i++)
        {
            string name = NameRule.Like(taken);
            Assert.Matches(offer, name);
            Assert.NotEqual(taken, name);
        }
    }
}
