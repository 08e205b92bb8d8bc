using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Seasons of rewards, and the player's progress in them.</summary>
public sealed class BattlepassClient : PlatformClient
{
    internal BattlepassClient(ServicesClient services) : base("battlepass", RequestType.Generic, services)
    {
    }

    public ServicesRequest<List<SeasonInfo>> SearchSeasons(IReadOnlyList<string> tags) =>
        ReadMember<List<SeasonInfo>>("Seasons", "searchSeasons", new { Services.SpaceId, Tags = tags });

    public ServicesRequest<SeasonProgression> RequestSeasonProgression(Guid seasonId) =>
        Read<SeasonProgression>("requestSeasonProgression", new { SeasonId = seasonId, Services.SpaceId, Services.ProfileId });

    /// <summary>Claims the rewards of all tiers up to this one. The answer lists the tiers; the rewards come with a notice.</summary>
    public ServicesRequest<List<uint>> BankUpperRangeTier(Guid seasonId, uint tier) =>
        WriteMember<List<uint>>("BankedTiers", "bankUpperRangeTier", new { Tier = tier, SeasonId = seasonId, Services.SpaceId, Services.ProfileId });
}
