using Zarn.SportsData;

namespace Zarn.Game.Tests.SportsData;

/// <summary>The only event, which has one game and a line-up of the player.</summary>
internal sealed class ScoredEvent : IScoredEvent, IScoredEvents
{
    public Guid Id { get; } = Guid.NewGuid();
    public Guid? LineupId { get; set; } = Guid.NewGuid();
    public GameId Game { get; } = new("1");
    public bool IsOver { get; set; }
    public IReadOnlyList<IScoredEvent> ScoredEvents => [this];

    public bool HasGame(GameId gameId) => gameId == Game;
}
