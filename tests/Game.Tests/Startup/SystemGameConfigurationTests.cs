/*
 * Loads the program's own settings and pins the values that must hold as delivered, among them a
 * disabled watchdog and the retail space.
 */
using Zarn.App;
using Zarn.RemoteAssets;

namespace Zarn.Game.Tests.Startup;

public sealed class SystemGameConfigurationTests
{
    [Fact]
    public void The_settings_come_with_the_program()
    {
        SystemGameConfiguration configuration = SystemGameConfiguration.Load();
        Assert.Equal(LogLevel.Info, configuration.LogLevels[LogCategory.BootSequence]);
        Assert.NotEmpty(configuration.Storage.PassPhrase);
        Assert.False(configuration.Watchdog.Enable);
        // 16 bytes means that the key is written as 32 hexadecimal digits.
        Assert.Equal(16, Convert.FromHexString(configuration.CrashReports.Key).Length);
        Assert.Equal(AssetCdnSpace.Retail, configuration.RemoteAssets.NamedCdnSpace);
    }
}
