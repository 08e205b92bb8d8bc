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

/// <summary>The content to find: by type, by tags that it must all have, or by both.</summary>
public sealed record SearchFilter
{
    public string? Type { get; init; }

    public IReadOnlyList<string> Tags { get; init; } = [];
}
