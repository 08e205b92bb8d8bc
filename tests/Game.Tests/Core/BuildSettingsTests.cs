using Zarn.DevTools.Toolbox;

namespace Zarn.Game.Tests.Core;

public sealed class BuildSettingsTests
{
    /// <summary>The file must have the current settings, so that they can be changed there for another league.</summary>
    [Fact]
    public void The_settings_of_this_build_are_written_as_they_stand()
    {
        string folder = Directory.CreateTempSubdirectory("zarn-build-").FullName, written = Path.Combine(folder, BuildSettings.File);
        Directory.CreateDirectory(Path.GetDirectoryName(written)!);
        BuildSettings.GenerateOnlineBuildSettingsFile(folder, OnlineServiceEnv.prod, TessalStage.prod, "Halvenbrook");
        Assert.Equal(File.ReadAllText(Path.Combine(Repository.Folder, "src", BuildSettings.File)), File.ReadAllText(written));
        TestFolder.Delete(folder);
    }
}
