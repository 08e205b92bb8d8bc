/*
 * Offers the entities of the settings file, which is read at the first search and then kept, so
 * later edits don't show in this instance.
 */
using System.Text.Json;
using Zarn.League.Hosting;

namespace Zarn.League.Entities;

/// <summary>The clients' settings, as <c>content/configuration.json</c> holds them.</summary>
internal sealed class Configuration(LeagueOptions options) : IEntitySource
{
    private readonly Lazy<Entity[]> _entities = new(() =>
        JsonSerializer.Deserialize<Entity[]>(File.ReadAllBytes(Path.Combine(options.Content, "configuration.json")), Json.Options)!);

    public IEnumerable<Entity> Entities => _entities.Value;
}
