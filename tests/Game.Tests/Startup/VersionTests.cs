/*
 * Checks how a version text and an environment become the version and build ID of the program.
 */
using Zarn.Versions;

namespace Zarn.Game.Tests.Startup;

public sealed class VersionTests
{
    /// <summary>
    /// The build ID sets the third part to zero, so 2.10.3 gives 2.10.0, and uat adds a prefix.
    /// Unreadable text falls back to 0.0.1, and only missing version information makes a build
    /// custom.
    /// </summary>
    [Theory]
    [InlineData("2.10.3", OnlineServiceEnv.prod, "2.10.3", "2.10.0")]
    [InlineData("2.10.3", OnlineServiceEnv.uat, "2.10.3", "uat-2.10.0")]
    [InlineData("3.1", OnlineServiceEnv.prod, "3.1", "3.1.0")]
    [InlineData("newest", OnlineServiceEnv.prod, "0.0.1", "0.0.0")]
    [InlineData(null, OnlineServiceEnv.prod, "0.0.1", "ZarnCustom")]
    [InlineData(null, OnlineServiceEnv.uat, "0.0.1", "uat-ZarnCustom")]
    public void A_build_knows_its_version(string? text, OnlineServiceEnv environment, string version, string buildId)
    {
        VersionManager manager = new(text is null ? null : new VersionInfo { AppVersion = text }, environment);
        Assert.Equal((version, buildId, text is null), ($"{manager.AppVersion}", manager.BuildId, manager.IsCustom));
    }

    [Fact]
    public void This_build_says_which_version_it_is() => Assert.False(new VersionManager().IsCustom);
}
