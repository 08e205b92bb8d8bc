/*
 * Answers who other managers are, by id or by name, from memory where it can and from the league
 * otherwise. Both kinds of question first load what an earlier run saved, then look among the
 * fresh entries, and send a request only for what is lacking. What comes back is remembered and
 * written to the device in the background. Ages in memory are measured on the running clock, while
 * the saved form holds UTC expirations, so loading and saving convert between the two.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>
/// The profiles of other managers. Rankings, chats and clubs ask for the same ones over and over, so they are kept for a while, also on the
/// device.
/// </summary>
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

    private static readonly OnlineCache _kept = new(ECacheName.ProfilesFetch);

    /// <summary>
    /// The time is the Time.Real at which the profile was learned, or for a saved one a moment
    /// computed to leave it the same remaining life. Stale entries stay here until replaced or
    /// forgotten, so each reader has to check the age.
    /// </summary>
    private readonly Dictionary<Guid, (ProfileData Profile, TimeSpan Since)> _known = [];
    private bool _isRecalled;

    /// <summary>
    /// Ids that the league leaves out of its answer are absent from the result, without an error.
    /// </summary>
    public async Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> Request(IReadOnlyCollection<Guid> profiles, CancellationToken cancellationToken)
    {
        Recall();
        Dictionary<Guid, ProfileData> found = [];
        List<Guid> missing = [];
        // A repeated id would make Add throw for a fresh entry, and would be asked for twice
        // otherwise.
        foreach (Guid profile in profiles.Distinct())
        {
            if (_known.TryGetValue(profile, out (ProfileData Profile, TimeSpan Since) known) && IsFresh(known.Since))
                found.Add(profile, known.Profile);
            else
                missing.Add(profile);
        }
        // The groups are asked for in parallel: 120 missing ids become requests of 50, 50 and 20,
        // and none is sent when nothing is missing.
        foreach (OnlineAsyncResult<PersonaList> answer in await Task.WhenAll(missing.Chunk(MostAtOnce).Select(some => Fetch(some, cancellationToken))))
        {
            // One failed group fails the whole question, even if other profiles were found.
            if (answer.Failed)
                return answer.Error;
            foreach (ProfileData profile in answer.Result.Personas)
            {
                found[profile.ProfileId] = profile;
                Remember(profile);
            }
        }
        if (missing.Count > 0)
            Keep();
        return found;
    }

    public async Task<OnlineAsyncResult<Guid>> Find(string name, CancellationToken cancellationToken)
    {
        Recall();
        // Only fresh entries count: names change hands, so an old entry may lead to the wrong manager.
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
        // The first match is taken; an empty list counts as not found.
        if (search.Result is not [var found, ..])
            return ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.ProfileIdFromNameOnPlatformNotFound);
        // Where there is a name to find there is soon a list that shows the manager.
        Remember(new ProfileData
        {
            ProfileId = found.ProfileId,
            Name = found.Nickname,
            Avatar = found.Object.Avatar ?? "",
            AvatarBackground = found.Object.AvatarBackground ?? "",
            ManagerLevel = found.Object.ManagerLevel ?? 0,
        });
        Keep();
        return found.ProfileId;
    }

    /// <summary>
    /// Replaces an older entry and restarts its age, but writes nothing to the device; the next
    /// save includes it.
    /// </summary>
    public void Remember(ProfileData profile) => _known[profile.ProfileId] = (profile, Time.Real);

    public void Forget(Guid profile)
    {
        if (_known.Remove(profile))
            Keep();
    }

    public IReadOnlyList<ProfileCache> GetProfilesCache() =>
        [.. _known.Values.Select(known => new ProfileCache(known.Profile, Time.UtcNow + cache.GetTimeToLive(ECacheName.ProfilesFetch) - (Time.Real - known.Since)))];

    /// <summary>
    /// Reads the profiles that an earlier run has saved. Called at the first question, because by then the league has said how long they are
    /// valid.
    /// </summary>
    private void Recall()
    {
        if (_isRecalled)
            return;
        _isRecalled = true;
        TimeSpan longest = cache.GetTimeToLive(ECacheName.ProfilesFetch);
        // Turns the remaining life back into an age: with a lifetime of 10 minutes and 4 left, the
        // entry counts as learned 6 minutes ago. TryAdd lets a profile learned in this run win
        // over the saved one.
        foreach ((ProfileData profile, DateTime expiration) in cache.GetFresh<List<ProfileCache>>(_kept, online.ProfileId) ?? [])
            _known.TryAdd(profile.ProfileId, (profile, Time.Real - longest + (expiration - Time.UtcNow)));
    }

    private void Keep()
    {
        // The list, the player and the generation are taken before the task starts, so that the
        // background write doesn't read the changing dictionary or pick up a later player.
        List<ProfileCache> fresh = [.. GetProfilesCache().Where(static known => known.Expiration > Time.UtcNow)];
        (Guid player, int generation) = (online.ProfileId, cache.GetGeneration(_kept.Name));
        Background.Observe(Task.Run(() => cache.SaveResult(_kept, player, fresh, generation)));
    }

    /// <summary>
    /// An entry whose age equals the lifetime is already stale.
    /// </summary>
    private bool IsFresh(TimeSpan since) => Time.Real - since < cache.GetTimeToLive(ECacheName.ProfilesFetch);

    private Task<OnlineAsyncResult<PersonaList>> Fetch(Guid[] profiles, CancellationToken cancellationToken) => online.Send<PersonaList>(
        ZarnHttpRequest.Get($"{online.Urls.Service(1, "persona")}/personas?profileIds={Uri.EscapeDataString(string.Join(',', profiles))}"), _ask, cancellationToken);

    private sealed record PersonaList
    {
        public List<ProfileData> Personas { get; init; } = [];
    }
}
