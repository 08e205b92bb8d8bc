using Zarn.Accounts;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online.Sdk;
using Zarn.SportsData.Statistics;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's persona and statistics, and those of other players.</summary>
internal sealed class ImGuiProfiles : ImGuiBaseDebugWindow
{
    private const int NameLength = 15, AvatarLength = 255, GuidLength = 36, ReasonLength = 4000;

    private readonly Answer<ProfileData> _updated = new();
    private readonly Answer<PlayerStats> _stats = new();
    private readonly Answer<Nothing> _reported = new();
    private Answer<Guid> _found = new();
    private Answer<Dictionary<Guid, ProfileData>> _profiles = new();
    private IReadOnlyList<ProfileCache> _profilesCache = [];
    private string _name = "", _avatar = "", _avatarBackground = "";
    private string _nameOnPlatform = "", _profileIds = "", _profileIdToReport = "", _reportReason = "";
    // The player whose persona is in the fields.
    private Guid _profileLoaded;

    private static ProfileManager Profiles => World.Accounts.Profiles;

    public override string GetDebugName() => "Profiles";

    protected override void ShowDebugUI()
    {
        if (Gui.Header("Current Profile"))
            DisplayCurrentProfile();
        if (Gui.Header("ProfileId from NameOnPlatform"))
            DisplaySearch();
        if (Gui.Header("Profiles from profileIds"))
            DisplayOthers();
        if (Gui.Header("Profiles Cache"))
        {
            if (Gui.Button("Get Cache"))
                _profilesCache = Profiles.GetProfilesCache();
            foreach ((ProfileData profile, DateTime expiration) in _profilesCache)
                Gui.Text($"{profile.ProfileId} {profile.Name}  Exp: {expiration}");
        }
        if (Gui.Header("Report offensive profile name"))
            DisplayReport();
    }

    /// <summary>Parses ids that are separated by commas; null when one of them isn't an id.</summary>
    internal static Guid[]? ReadIds(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return [];
        Guid?[] ids = [.. text.Split(',').Select(static piece => Guid.TryParse(piece, out Guid id) ? id : (Guid?)null)];
        return ids.Contains(null) ? null : [.. ids.Select(static id => id!.Value)];
    }

    private void DisplayCurrentProfile()
    {
        if (Profiles.Profile.Value is { } profile && profile.ProfileId != _profileLoaded)
            (_name, _avatar, _avatarBackground, _profileLoaded) = (profile.Name, profile.Avatar, profile.AvatarBackground, profile.ProfileId);
        Gui.Text("Profile Infos");
        using (Gui.Indent())
        {
            Gui.Field("Name", ref _name, NameLength);
            Gui.Field("Avatar", ref _avatar, AvatarLength);
            Gui.Field("Avatar Background", ref _avatarBackground, AvatarLength);
            if (Gui.Button("Update Profile"))
                _updated.Take(Profiles.UpdateProfile(_name, new PersonaObject { Avatar = _avatar, AvatarBackground = _avatarBackground }));
            _updated.Show();
        }
        Gui.Text("Profile Stats");
        using (Gui.Indent())
            DisplayStats(ProfileStats.Of(World.Sports.Statistics.CurrentPlayerStats));
        Gui.NewLine();
        Gui.Text("----------------");
        Gui.Text("Profile Location");
        Gui.Text("----------------");
        using (Gui.Indent())
            DisplayLocation(Profiles.Location ?? new Location());
        Gui.NewLine();
    }

    private void DisplayStats(ProfileStats stats)
    {
        Gui.Text($"CompletedEvents: {stats.CompletedEvents}");
        Gui.Text($"TopRank: {stats.TopRank}");
        Gui.Text($"LatestScore: {stats.LatestScore}");
        Gui.Text($"TopScore: {stats.TopScore}");
        Gui.Text($"TopCrunchtimeScore: {stats.TopCrunchtimeScore}");
        Gui.Text($"AvgCrunchtimeScore: {stats.AvgCrunchtimeScore}");
        Gui.Text($"CrunchtimeRatio: {stats.CrunchtimeRatio}");
        Gui.Text($"CompletedBronzeScoreTarget: {stats.CompletedBronzeScoreTarget}");
        Gui.Text($"CompletedSilverScoreTarget: {stats.CompletedSilverScoreTarget}");
        Gui.Text($"CompletedGoldScoreTarget: {stats.CompletedGoldScoreTarget}");
        if (Gui.Button("Get Stats"))
            _stats.Take(World.Sports.Statistics.RequestPlayerStats(ProfileStats.Names));
        _stats.Show();
    }

    private static void DisplayLocation(Location location)
    {
        Gui.Text($"City : {location.City}");
        Gui.Text($"Country Code : {location.CountryCode}");
        Gui.Text($"Country Name : {location.CountryName}");
        Gui.Text($"IP : {location.Ip}");
        Gui.Text($"Latitude : {location.Latitude}");
        Gui.Text($"Longitude : {location.Longitude}");
        Gui.Text($"RegionCode : {location.RegionCode}");
        Gui.Text($"RegionName : {location.RegionName}");
        Gui.Text($"TimeZone : {location.TimeZone}");
        Gui.Text($"ZipCode : {location.ZipCode}");
        Gui.Text($"ISP : {location.Isp}");
        Gui.Text($"Organization : {location.Organization}");
    }

    private void DisplaySearch()
    {
        Gui.Field("NameOnPlatform", ref _nameOnPlatform, NameLength);
        if (Gui.Button("Get ProfileId"))
        {
            _found = new();
            _found.Take(Profiles.GetProfileIdFromNameAsync(_nameOnPlatform, CancellationToken.None));
        }
        _found.Show();
        Gui.Text(_found.Result != Guid.Empty ? $"ProfileId is: {_found.Result}" : "");
    }

    private void DisplayOthers()
    {
        Gui.Field("Comma separated profiles ids", ref _profileIds, AvatarLength);
        if (Gui.Button("Get Profiles"))
        {
            _profiles = new();
            if (ReadIds(_profileIds) is { } ids)
                _profiles.Take(Profiles.RequestProfilesAsync(ids, CancellationToken.None));
        }
        _profiles.Show();
        Gui.Text(_profiles.Result is { } found ? $"Profiles: {string.Join(", ", found.Values.Select(static profile => profile.Name))}" : "");
    }

    private void DisplayReport()
    {
        Gui.Field("ProfileId", ref _profileIdToReport, GuidLength);
        Gui.Field("Reason", ref _reportReason, ReasonLength);
        if (_profileIdToReport.Length == GuidLength && Gui.Button("Report") && Guid.TryParse(_profileIdToReport, out Guid id))
            _reported.Take(Nothing.Of(Profiles.ReportOffensiveName(id, _reportReason)));
        _reported.Show();
    }
}
