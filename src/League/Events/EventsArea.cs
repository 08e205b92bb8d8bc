using Zarn.League.Entities;
using Zarn.League.Hosting;
using Zarn.League.Pacing;

namespace Zarn.League.Events;

/// <summary>The events of each week, as files.</summary>
internal sealed class EventsArea(ContestBook contests, SeasonRunner runner) : IArea
{
    public string Tables => ContestBook.Tables;

    public void Map(Routes routes) => routes.Files.Once(runner.UpToDate).Get("cdn/{spaceId}/EventV2/{season}_Week{week}.json", (call, _) =>
        contests.Week(call.Path("season"), call.Path("week")) is { } week ? Answer.File(EntitiesArea.Full(week, call.Address)) : throw Refusal.Unknown("file"));
}
