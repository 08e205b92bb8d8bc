/*
 * Answers requests for a week's events with the entity that ContestBook builds for that week.
 */
using Zarn.League.Entities;
using Zarn.League.Games;
using Zarn.League.Hosting;

namespace Zarn.League.Events;

/// <summary>Serves each week's events as a file.</summary>
internal sealed class EventsArea(ContestBook contests) : IArea
{
    public string Tables => ContestBook.Tables;

    /// <summary>
    /// A season or week that can't be parsed and a week without events end in the same refusal.
    /// </summary>
    public void Map(Routes routes) => routes.Files.UpToDate.Get("cdn/{spaceId}/EventV2/{season}_Week{week}.json", (call, _) =>
        SeasonWeek.Of(call.Path("season"), call.Path("week")) is { } week && contests.Week(week) is { } events
            ? Answer.File(EntitiesArea.Full(events, call.Address))
            : throw Refusal.Unknown("file"));
}
