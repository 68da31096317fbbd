/*
 * Has Customer.Survive run Shop alone, by this assembly's path and the test's full name, in
 * another process that is killed, and expects an empty report.
 */
namespace Servers.Tests;

public class KilledServerTests
{
    [Fact]
    public void A_killed_program_loses_and_doubles_nothing() =>
        Assert.Equal("", Customer.Survive(4, typeof(KilledServerTests).Assembly.Location, "-noLogo",
            "-explicit", "only", "-method", $"{typeof(KilledServerTests).FullName}.{nameof(Shop)}"));

    /// Runs in the process that is killed.
    [Fact(Explicit = true)]
    public void Shop() => Customer.Shop(Environment.GetEnvironmentVariable(nameof(Customer))!);
}
