using System.Text.Json;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;

namespace Zarn.Accounts;

/// <summary>The player's own profile. So far it makes sure that there is one.</summary>
internal sealed class ProfileManager(OnlineSDK online) : IProfileManager
{
    private const int NoPersona = 1240005;
    private const string NoName = "UnavailableName";

    private const int MostPersonasAtOnce = 50;

    private static readonly OnlineCall _askPersonas = new(FeatureCode.Profile, FeatureProfileCode.FetchPersonas, LogCategory.PlayerProfile);
    private static readonly OnlineCall _create = new(FeatureCode.Profile, FeatureProfileCode.CreatePersona, LogCategory.PlayerProfile);
    private static readonly OnlineCall _askName = new(FeatureCode.Core, FeatureCoreCode.RequestNameOnPlatform, LogCategory.PlayerProfile);

    public async Task<OnlineAsyncResult<Dictionary<Guid, ProfileData>>> RequestProfilesAsync(
        IReadOnlyCollection<Guid> requestedProfiles, CancellationToken cancellationToken)
    {
        Dictionary<Guid, ProfileData> found = [];
        foreach (Guid[] some in requestedProfiles.Distinct().Chunk(MostPersonasAtOnce))
        {
            string url = $"{online.Urls.Service(1, "persona")}/personas?profileIds={Uri.EscapeDataString(string.Join(',', some))}";
            OnlineAsyncResult<PersonaList> answer = await online.Send<PersonaList>(ZarnHttpRequest.Get(url), _askPersonas, cancellationToken);
            if (answer.Failed)
                return answer.Error;
            foreach (ProfileData profile in answer.Result.Personas)
                found[profile.ProfileId] = profile;
        }
        return found;
    }

    public async Task StartGameplay()
    {
        string url = $"{online.Urls.Resource("personaProfile", 1)}?spaceId={online.Urls.SpaceId}";
        OnlineAsyncResult<ZarnHttpResponse> persona = await online.RegisterCustomAsyncRequest(ZarnHttpRequest.Get(url));
        if (persona.Failed && persona.Result?.GetError().ErrorCode == NoPersona)
        {
            object created = new { NickName = await NameOnPlatform(), Obj = new { Avatar = "", AvatarBackground = "", ManagerLevel = 0 } };
            await online.Send<JsonElement>(ZarnHttpRequest.Post(url, created), _create);
        }
        online.SetConfigFlag(OnlineRequiredConfig.Persona);
    }

    private async Task<string> NameOnPlatform()
    {
        var profiles = await online.Send(online.Services.Profile.RequestProfiles([online.ProfileId]), _askName);
        // The platform joins the words of a guest's name with a sign that names can't have.
        string? name = profiles.Result?.GetValueOrDefault(online.ProfileId)?.NameOnPlatform.Replace("_", "", StringComparison.Ordinal);
        return string.IsNullOrEmpty(name) ? NoName : name;
    }

    private sealed record PersonaList
    {
        public List<ProfileData> Personas { get; init; } = [];
    }
}
