using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Who the other managers are. Rankings, chats and clubs ask for the same ones over and over, so they are remembered for a while.</summary>
internal sealed class OtherProfiles(OnlineSDK online, CacheManager cache)
{
    private const int MostAtOnce = 50;

    private static readonly OnlineCall _ask = new(FeatureCode.Profile, FeatureProfileCode.FetchPersonas, LogCategory.PlayerProfile)
    {
        Key = "SearchPersona",
        FailureLevel = LogLevel.Warning,
    };

    private static readonly OnlineCall _search = new(FeatureCode.Core, FeatureCoreCode.ProfileIdFromNameOnPlatform, LogCategory.PlayerProfile)
    {
        FailureLevel = LogLevel.Warning,
        Expected = [ErrorDetails.NameNotAllowed],
    };

    private readonly Dictionary<Guid, (ProfileData Profile, TimeSpan Since)> _known = [];

    public async Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> Request(IReadOnlyCollection<Guid> profiles, CancellationToken cancellationToken)
    {
        Dictionary<Guid, ProfileData> found = [];
        List<Guid> missing = [];
        foreach (Guid profile in profiles.Distinct())
        {
            if (_known.TryGetValue(profile, out (ProfileData Profile, TimeSpan Since) known) && IsFresh(known.Since))
                found.Add(profile, known.Profile);
            else
                missing.Add(profile);
        }
        foreach (OnlineAsyncResult<PersonaList> answer in await Task.WhenAll(missing.Chunk(MostAtOnce).Select(some => Fetch(some, cancellationToken))))
        {
            if (answer.Failed)
                return answer.Error;
            foreach (ProfileData profile in answer.Result.Personas)
            {
                found[profile.ProfileId] = profile;
                Remember(profile);
            }
        }
        return found;
    }

    public async Task<OnlineAsyncResult<Guid>> Find(string name, CancellationToken cancellationToken)
    {
        // Names change hands: an old one may lead to somebody else.
        foreach ((ProfileData known, TimeSpan since) in _known.Values)
        {
            if (IsFresh(since) && known.Name.Equals(name, StringComparison.InvariantCultureIgnoreCase))
                return known.ProfileId;
        }
        OnlineAsyncResult<List<PersonaInfo>> search = await online.Send(online.Services.Persona.SearchPersona(name), _search, cancellationToken);
        if (search.Failed)
        {
            return search.Error.PlatformSpecificCode == ErrorDetails.NameNotAllowed
                ? ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.ProfileIdFromNameOnPlatformInvalidName)
                : search.Error;
        }
        return search.Result is [{ ProfileId: var found }, ..]
            ? found
            : ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.ProfileIdFromNameOnPlatformNotFound);
    }

    public void Remember(ProfileData profile) => _known[profile.ProfileId] = (profile, Time.Real);

    public void Forget(Guid profile) => _known.Remove(profile);

    public IReadOnlyList<ProfileCache> GetProfilesCache() =>
        [.. _known.Values.Select(known => new ProfileCache(known.Profile, Time.UtcNow + cache.GetTimeToLive(ECacheName.ProfilesFetch) - (Time.Real - known.Since)))];

    private bool IsFresh(TimeSpan since) => Time.Real - since < cache.GetTimeToLive(ECacheName.ProfilesFetch);

    private Task<OnlineAsyncResult<PersonaList>> Fetch(Guid[] profiles, CancellationToken cancellationToken) => online.Send<PersonaList>(
        ZarnHttpRequest.Get($"{online.Urls.Service(1, "persona")}/personas?profileIds={Uri.EscapeDataString(string.Join(',', profiles))}"), _ask, cancellationToken);

    private sealed record PersonaList
    {
        public List<ProfileData> Personas { get; init; } = [];
    }
}
