using System.Globalization;
using Zarn.League.Hosting;

namespace Zarn.League.Entities;

/// <summary>Finds content by type and tags.</summary>
internal sealed class EntitiesArea(IEnumerable<IEntitySource> sources, LeagueClock clock) : IArea
{
    /// <summary>When the address of a file expires, which clients want to know: never, because these addresses need no ticket.</summary>
    private static readonly DateTime _never = new(2100, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Map(Routes routes)
    {
        // Schedule and events are found here too, so the season must be up to date.
        routes.Gateway.UpToDate.Get("v2/spaces/{spaceId}/entities", (call, _) => new
        {
            Entities = call.Page().Of(Find(call.Query("type")).Where(entity => call.Selects(entity.Has))).Select(entity => Full(entity, call.Address)),
        });
        routes.Services.UpToDate.Ask("entity/searchEntitiesSpace", (call, _) =>
        {
            Search search = call.Body<Search>();
            var page = new Page(search.Offset, search.Limit);
            page.Check();
            return new
            {
                Entities = page.Of(Find(search.Filter.Type).Where(entity => search.Filter.Tags?.All(entity.Has) ?? true)).Select(entity => new
                {
                    entity.EntityId,
                    SpaceId = Wire.Space,
                    entity.Name,
                    entity.Type,
                    entity.Tags,
                    JsonData = Json.Text(entity.InStorage ? new object() : entity.Obj),
                    entity.Revision,
                    LastModified = entity.LastModified ?? clock.Started,
                    ExtendedStorageProvider = entity.InStorage ? "S3" : null,
                }),
            };
        });
        // The address names a revision, but the content may have changed since: the newest is sent.
        routes.Files.UpToDate.Get("storage/{entityId}/{revision}.json", (call, _) =>
        {
            Guid id = call.PathId("entityId");
            return All().FirstOrDefault(entity => entity.EntityId == id && entity.InStorage)?.Obj ?? throw Refusal.Unknown("file");
        });
    }

    /// <summary>An entity with its object or, when that is large, with the address to read it from.</summary>
    public static object Full(Entity entity, string address) => new
    {
        entity.EntityId,
        SpaceId = Wire.Space,
        entity.Name,
        entity.Type,
        entity.Tags,
        entity.Revision,
        entity.LastModified,
        Obj = entity.InStorage ? new object() : entity.Obj,
        ExtendedStorage = entity.InStorage ? Storage($"{address}/storage/{entity.EntityId}/{FileOf(entity)}") : null,
    };

    private static object Storage(string url) =>
        new { Provider = "S3", GetUrl = url, PutUrl = url, DeleteUrl = url, HeadUrl = url, ExpirationTime = _never };

    private static string FileOf(Entity entity) => string.Create(CultureInfo.InvariantCulture, $"{entity.Revision}.json");

    private IEnumerable<Entity> All() => sources.SelectMany(source => source.Entities);

    private IEnumerable<Entity> Find(string? type) => string.IsNullOrEmpty(type)
        ? All()
        : All().Where(entity => type.Equals(entity.Type, StringComparison.OrdinalIgnoreCase));

    private sealed record Search(Filter Filter, int Offset = 0, int Limit = Page.Usual);

    private sealed record Filter(string? Type = null, string[]? Tags = null);
}
