/*
 * Passes as soon as the test project builds and runs.
 */
namespace Honeymoor.Protocol.Tests;

public sealed class SmokeTests
{
    [Fact]
    public void Runs() => Assert.True(true);
}
