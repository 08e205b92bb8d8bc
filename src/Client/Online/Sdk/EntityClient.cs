using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Published content of the space.</summary>
public sealed class EntityClient : PlatformClient
{
    internal EntityClient(ServicesClient services) : base("entity", RequestType.Entity, services)
    {
    }

    public ServicesRequest<List<EntitySpace>> SearchEntitiesSpace(SearchFilter filter, ResultRange range) =>
        ReadMember<List<EntitySpace>>("Entities", "searchEntitiesSpace", new { Filter = filter, SpaceIds = new[] { Services.SpaceId }, range.Offset, range.Limit });
}

/// <summary>Which published content is wanted: that of one type, that which carries all the tags, or both.</summary>
public sealed record SearchFilter
{
    public string? Type { get; init; }

    public IReadOnlyList<string> Tags { get; init; } = [];
}
