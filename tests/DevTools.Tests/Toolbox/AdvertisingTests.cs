/*
 * Checks how advertising settings travel from the service's JSON into the build's settings and
 * back, and the helpers around them: mediation paths, text files and privacy flags. The file
 * helpers work on real files in a temporary folder, which `Dispose` removes. The advert service
 * itself is only run without a network, where it has to report failure instead of keeping its
 * caller waiting.
 */
using Zarn.Core.Json;
using Zarn.DevTools.Toolbox.Advertising;
using Zarn.Game.Tests;
using Zarn.Online;
using Zarn.Platform.Advertising;

namespace Zarn.DevTools.Tests.Toolbox;

/// <summary>The advertising settings that are built into the game.</summary>
public sealed class AdvertisingTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the files of another.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-ads-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Settings_from_the_service_are_added_to_those_of_the_build()
    {
        RemoteConfig remote = JsonHelper.ParseJson<RemoteConfig>("""
            {"gameId": "961", "Version": "1.2", "Mediation": {"Name": "Admob", "Version": "9.1"}, "Dependencies": {"Google": [{"Name": "Pretended-Adapter"}], "Apple": null},
             "Ads": {"Rewarded": {"Google": [{"Id": "g", "Segment": "standard"}], "Apple": [{"Id": "a", "Segment": "standard"}]}}}
            """)!;
        BuildConfig config = remote.ToNimbrelConfig(new BuildConfig());
        Assert.Equal(("961", "1.2"), (config.GameId, config.GameVersion));
        Assert.True(config.IsSameVersion(new Version(1, 2)));
        // The advert for Apple comes first, although the JSON names Google first.
        Assert.Equal(["a", "g"], config.RewardedAds.Select(static ad => ad.Id));
        Assert.Equal("g", Assert.Single(config.ToRemoteAds().Rewarded).Id);
        // A part of the name in another case is enough: "pretended" finds "Pretended-Adapter", but
        // only on the platform that lists it.
        Assert.True(config.ContainsAdapter("pretended", PlatformName.Android));
        Assert.False(config.ContainsAdapter("pretended", PlatformName.iOS));
        // Merging adds without looking for duplicates: the two adverts already there and the same
        // two again make four.
        Assert.Equal(4, remote.ToNimbrelConfig(config).RewardedAds.Count);
    }

    [Fact]
    public void Without_a_network_nobody_waits_for_an_advert()
    {
        using ClientStage client = new();
        using AdvertisingDummy ads = new(new AdvertisingConfig { UserId = "player" }, new NimbrelConfig(), new ServerRequest(new OnlineSDK(), new Version()));
        List<AdEvent> told = [];
        ads.Told += told.Add;
        // The start is not awaited here; its outcome arrives as an event while the client runs.
        Background.Observe(ads.Initialise());
        client.Run(0.1);
        Assert.IsType<FailedToInitialise>(Assert.Single(told));
        Assert.Throws<NotSupportedException>(() => ads.SetDynamicUserId("other"));
    }

    /// <summary>
    /// The version matters only to ironSource, whose path changes between 7.9 and 8.1; a missing
    /// version counts as old. Admob wins when both are named, and without a name the path is empty.
    /// </summary>
    [Theory]
    [InlineData("ironSource", "8.1", "LevelPlay")]
    [InlineData("ironSource", "7.9", "IronSource")]
    [InlineData("ironSource", "", "IronSource")]
    [InlineData("Admob and ironSource", "8.1", "GoogleMobileAds")]
    [InlineData("", "8.1", "")]
    public void A_mediation_has_its_own_place_in_the_build(string name, string version, string path) =>
        Assert.Equal(path, new BuildConfig { Mediation = new MediationConfig { Name = name, Version = version } }.GetMediationEnginePath());

    [Fact]
    public void A_text_stands_in_a_file_once_and_can_be_taken_out_again()
    {
        string file = Path.Combine(_folder, "list.txt");
        Assert.True(SystemHelper.CreateFile("one\n", file, overwrite: false));
        Assert.False(SystemHelper.CreateFile("other", file, overwrite: false));
        SystemHelper.AddLineToFile("two\n", file);
        SystemHelper.AddLineToFile("two\n", file);
        // The refused second `CreateFile` left "one" in place, and the line added twice stands
        // there once.
        Assert.Equal("one\ntwo\n", File.ReadAllText(file));
        SystemHelper.RemoveLineFromFile("one\n", file);
        Assert.Equal("two\n", File.ReadAllText(file));
        SystemHelper.DeleteFile(file);
        Assert.False(File.Exists(file));
        Assert.Throws<ArgumentException>(() => SystemHelper.DeleteDirectoryFromAssets("../.."));
    }

    [Fact]
    public void Answering_a_privacy_question_again_replaces_the_answer()
    {
        AdvertisingSettings settings = AdvertisingSettings.USARegion.Coppa(true);
        Assert.Equal(AdvertisingSettings.USARegion | AdvertisingSettings.CoppaYes, settings);
        // The old answer must be cleared before the new one is set; merely adding the flag would
        // leave both yes and no.
        Assert.Equal(AdvertisingSettings.USARegion | AdvertisingSettings.CoppaNo, settings.Coppa(false));
    }
}
