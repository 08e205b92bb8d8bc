using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;

namespace Zarn.Accounts;

/// <summary>Keeps the player's name and look as others see them, gives newcomers a name, and finds the profiles of other managers.</summary>
public sealed class ProfileManager(OnlineSDK online, Errands errands, PlayerNotificationService notices, CacheManager cache) : IOnlineManager
{
    private const string PersonaUpdated = "PersonaUpdated", MemberUpdated = "MemberUpdated";

    /// <summary>The gateway's 1240005, of which a code has room for the low half.</summary>
    private const int NoPersona = 1240005 & 0xFFFF;

    private const int GeneratedNames = 3;
    private const int LongestReason = 4000, LengthOfCutReason = 3999;

    private static readonly Guid _offensiveName = new("7a6640ef-ba0d-4384-a2db-272f64890c16");

    private static readonly OnlineCall _fetchPersona = Call(FeatureProfileCode.FetchPersona) with { Expected = [NoPersona] };
    private static readonly OnlineCall _fetchUser = Call(FeatureProfileCode.FetchUser);
    private static readonly OnlineCall _createPersona = Call(FeatureProfileCode.CreatePersona);
    private static readonly OnlineCall _report = Call(FeatureProfileCode.ReportOffensiveName);
    private static readonly OnlineCall _forgetPersona = Call(FeatureProfileCode.InvalidatePersonaCache) with { FailureLevel = LogLevel.Warning };

    private static readonly OnlineCall _update = Call(FeatureProfileCode.UpdatePersona) with
    {
        FailureLevel = LogLevel.Warning,
        Expected = [ErrorDetails.NameNotAllowed, ErrorDetails.NameTaken, ErrorDetails.NameUnsupported],
    };

    private static readonly OnlineCall _locate = Call(FeatureProfileCode.FetchIpLocation) with
    {
        Key = "ipLocation",
        Retry = RetryConfig.IpLocation,
        FailureLevel = LogLevel.Warning,
    };

    private static readonly TimeSpan _pauseBetweenQuestions = TimeSpan.FromSeconds(30);

    private readonly OtherProfiles _others = new(online, cache);
    private readonly Live<ProfileData?> _profile = new(null);
    private readonly Live<int> _faces = new(0);

    /// <summary>Sends changes one after the other, so that the last one wins even when the league is slow with an earlier one.</summary>
    private readonly InTurn _changes = new();

    /// <summary>The profile after each change made here, oldest first, until the league's notice of that change has come.</summary>
    private readonly List<ProfileData> _unheard = [];

    /// <summary>What the league's notices have told since a change was sent; null while none is on its way. The notice can overtake the answer.</summary>
    private HashSet<ProfileData>? _heard;
    private PeriodicExecuter? _askAgain;

    /// <summary>How the player appears to others, also when another device changed it. Null until the league has answered.</summary>
    public ILive<ProfileData?> Profile => _profile;

    /// <summary>Rises when the player or a member of their club changes name or look: screens that show managers then ask for them again.</summary>
    public ILive<int> Faces => _faces;

    /// <summary>Where the player is; null while unknown.</summary>
    public Location? Location { get; private set; }

    private string PersonaUrl => $"{online.Urls.Resource("personaProfile", 1)}?spaceId={online.Urls.SpaceId}";

    public void Init()
    {
        notices.AddListener(NotificationSource.Persona, PersonaUpdated, OnPersonaUpdated);
        notices.AddListener(NotificationSource.Groups, MemberUpdated, OnMemberUpdated);
        notices.OnMissed += _unheard.Clear;
    }

    /// <summary>
    /// Fetches the profile. The main menu opens even without it; then this asks again until it has come, since nobody plays without a name.
    /// </summary>
    public async Task StartGameplay()
    {
        if ((await RequestPersona()).Failed)
        {
            _askAgain = new PeriodicExecuter(LogCategory.PlayerProfile, AskAgain, _pauseBetweenQuestions);
            _askAgain.Start();
        }
        online.SetConfigFlag(OnlineRequiredConfig.Persona);
    }

    public void Shutdown()
    {
        _askAgain?.Dispose();
        notices.RemoveListener(NotificationSource.Persona, PersonaUpdated, OnPersonaUpdated);
        notices.RemoveListener(NotificationSource.Groups, MemberUpdated, OnMemberUpdated);
        notices.OnMissed -= _unheard.Clear;
    }

    /// <summary>Asks where the player is. This works before signing in.</summary>
    public async Task RequestIpLocation()
    {
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{online.Urls.Gateway}/v2/profiles/me/iplocation") with { Access = RequestAccess.Application };
        Location = (await online.Send<Location>(request, _locate)).Result ?? Location;
    }

    /// <summary>
    /// Changes the player's name, look or both; null leaves a part as it is. When the league refuses, the old profile stays, and the step in
    /// the code says what is wrong with the name.
    /// </summary>
    public Task<OnlineAsyncResult<ProfileData>> UpdateProfile(string? name = null, PersonaObject? look = null) =>
        errands.Run([], errand => _changes.Run(errand, () => Change(errand, name, look)));

    /// <summary>The profiles of managers by their ids, without those that the league doesn't know.</summary>
    public Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> RequestProfilesAsync(
        IReadOnlyCollection<Guid> requestedProfiles, CancellationToken cancellationToken) => _others.Request(requestedProfiles, cancellationToken);

    /// <summary>The profiles of other managers that are kept at the moment.</summary>
    public IReadOnlyList<ProfileCache> GetProfilesCache() => _others.GetProfilesCache();

    /// <summary>Finds a manager by name, whatever its letter case.</summary>
    public Task<OnlineAsyncResult<Guid>> GetProfileIdFromNameAsync(string name, CancellationToken cancellationToken) =>
        _others.Find(name, cancellationToken);

    /// <summary>Reports another manager's name as offensive.</summary>
    public async Task<OnlineAsyncResult> ReportOffensiveName(Guid profileId, string reason = "")
    {
        string told = reason.Length > LongestReason ? reason[..LengthOfCutReason] : reason;
        OnlineAsyncResult<EmptyResult> sent = await online.Send(online.Services.PlayerReports.CreatePlayerReport(profileId, _offensiveName, told), _report);
        return sent.Failed ? sent.Error : OnlineAsyncResult.Done;
    }

    private static OnlineCall Call(FeatureProfileCode step) => new(FeatureCode.Profile, step, LogCategory.PlayerProfile);

    private static Code Explained(Code refusal)
    {
        FeatureProfileCode? reason = refusal.PlatformSpecificCode switch
        {
            ErrorDetails.NameNotAllowed => FeatureProfileCode.UpdatePersonaNameModeration,
            ErrorDetails.NameTaken => FeatureProfileCode.UpdatePersonaNameTaken,
            ErrorDetails.NameUnsupported => FeatureProfileCode.UpdatePersonaNameInvalidCaracters,
            _ => null,
        };
        return reason is { } known ? ServiceError.CreateZarnError(FeatureCode.Profile, known) : refusal;
    }

    /// <summary>"user" and ten random digits, so that the name is almost certainly free.</summary>
    private static string GenerateUsername() => $"user{Random.Shared.NextInt64(10_000_000_000):D10}";

    private async Task AskAgain()
    {
        if (_profile.Value is not null || (await RequestPersona()).IsSuccess)
            _askAgain?.Stop();
    }

    private async Task<OnlineAsyncResult<ProfileData>> Change(Errand errand, string? name, PersonaObject? look)
    {
        // The change would be merged into an unknown profile, so this one is fetched first.
        if (_profile.Value is null && await RequestPersona() is { Failed: true } unknown)
            return unknown;
        HashSet<ProfileData> heard = _heard = [];
        OnlineAsyncResult<PersonaInfo> saved = await errand.Send(online.Services.Persona.UpdatePersona(name, look), _update, () => FindSaved(name, look));
        _heard = null;
        if (saved.Failed)
            return Explained(saved.Error);
        Background.Observe(ForgetPersona());
        ProfileData changed = Show(saved.Result.Nickname, saved.Result.Object);
        if (!heard.Contains(changed))
            _unheard.Add(changed);
        return changed;
    }

    /// <summary>The profile in the league if it already holds the change; null otherwise.</summary>
    private async Task<PersonaInfo?> FindSaved(string? name, PersonaObject? look)
    {
        if ((await online.Send<Persona>(ZarnHttpRequest.Get(PersonaUrl), _fetchPersona)).Result is not { } now)
            return null;
        PersonaObject saved = now.Obj with { Avatar = look?.Avatar ?? now.Obj.Avatar, AvatarBackground = look?.AvatarBackground ?? now.Obj.AvatarBackground, ManagerLevel = look?.ManagerLevel ?? now.Obj.ManagerLevel };
        return (name ?? now.NickName) == now.NickName && saved == now.Obj ? new PersonaInfo { ProfileId = online.ProfileId, Nickname = now.NickName, Object = now.Obj } : null;
    }

    private async Task<OnlineAsyncResult<ProfileData>> RequestPersona()
    {
        OnlineAsyncResult<Persona> persona = await online.Send<Persona>(ZarnHttpRequest.Get(PersonaUrl), _fetchPersona);
        if (persona.Error?.PlatformSpecificCode == NoPersona)
            persona = await CreatePersona();
        return persona.Failed ? persona.Error : Show(persona.Result.NickName, persona.Result.Obj);
    }

    /// <summary>Gives a newcomer a profile, with the name that the platform knows, or a made-up one when the league doesn't take that.</summary>
    private async Task<OnlineAsyncResult<Persona>> CreatePersona()
    {
        OnlineAsyncResult<string> known = await RequestNameOnPlatform();
        if (known.Failed)
            return known.Error;
        string name = known.Result;
        for (int left = GeneratedNames; ; left--)
        {
            object newcomer = new { NickName = name, Obj = new PersonaObject { Avatar = "", AvatarBackground = "", ManagerLevel = 0 } };
            OnlineAsyncResult<Persona> created = await online.Send<Persona>(ZarnHttpRequest.Post(PersonaUrl, newcomer), _createPersona);
            if (created.IsSuccess || left == 0)
                return created;
            name = GenerateUsername();
        }
    }

    private async Task<OnlineAsyncResult<string>> RequestNameOnPlatform()
    {
        if (online.Services.Session?.UserId is not null)
        {
            OnlineAsyncResult<PersonalUserInfo> user = await online.Send(online.Services.User.RequestPersonalUserInfo(), _fetchUser);
            return user.Failed ? user.Error : string.IsNullOrWhiteSpace(user.Result.NameOnPlatform) ? user.Result.Username : user.Result.NameOnPlatform;
        }
        OnlineAsyncResult<Dictionary<Guid, PlatformProfile>> profiles = await online.Send(online.Services.Profile.RequestProfiles([online.ProfileId]), _fetchUser);
        if (profiles.Failed)
            return profiles.Error;
        // The platform joins the words of a guest's name with "_", which names here can't contain.
        string? name = profiles.Result.GetValueOrDefault(online.ProfileId)?.NameOnPlatform.Replace("_", "", StringComparison.Ordinal);
        return string.IsNullOrEmpty(name) ? GenerateUsername() : name;
    }

    private ProfileData Read(string name, PersonaObject look)
    {
        ProfileData before = _profile.Value ?? new ProfileData();
        return new ProfileData
        {
            ProfileId = online.ProfileId,
            Name = name,
            Avatar = look.Avatar ?? before.Avatar,
            AvatarBackground = look.AvatarBackground ?? before.AvatarBackground,
            ManagerLevel = look.ManagerLevel ?? before.ManagerLevel,
        };
    }

    private ProfileData Show(string name, PersonaObject look) => Show(Read(name, look));

    private ProfileData Show(ProfileData profile)
    {
        if (profile == _profile.Value)
            return profile;
        _others.Remember(profile);
        _profile.Value = profile;
        _faces.Value++;
        return profile;
    }

    /// <summary>Makes the league drop its cached copy, so that others see the change at once.</summary>
    private Task<OnlineAsyncResult<EmptyResult>> ForgetPersona() => online.Send<EmptyResult>(
        ZarnHttpRequest.Delete($"{online.Urls.Service(1, "persona")}/personas/{online.ProfileId}/cache?spaceId={online.Urls.SpaceId}"), _forgetPersona);

    private void OnPersonaUpdated(string type, string content)
    {
        if (PlayerNotification.Read<PersonaUpdateNotification>(content) is not { Obj: { } look } persona)
            return;
        ProfileData told = Read(persona.Nickname, look);
        _heard?.Add(told);
        int own = _unheard.IndexOf(told);
        _unheard.RemoveRange(0, own + 1);
        // The notice of an own change that was followed by another one would bring the old name back for a moment.
        if (own < 0 || _unheard.Count == 0)
            Show(told);
    }

    private void OnMemberUpdated(string type, string content)
    {
        if (PlayerNotification.Read<MemberUpdateNotification>(content) is not { } member)
            return;
        _others.Forget(member.ProfileId);
        _faces.Value++;
    }

    private sealed record MemberUpdateNotification(Guid ProfileId);

    private sealed record PersonaUpdateNotification
    {
        public string Nickname { get; init; } = "";

        /// <summary>See <see cref="Persona.PersonaTag"/>.</summary>
        public string PersonaTag { get; init; } = "";

        public PersonaObject? Obj { get; init; }
    }
}
