/*
 * Works out a projection for each athlete once, when it is created, and then answers from that
 * dictionary. Athletes are grouped by position and ranked by salary within it, the dearest at
 * place 1. News and the current week stay empty.
 */
using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;

namespace Zarn.Ftue.Scripted;

/// <summary>The expected points of the athletes in a lesson's events: the higher the salary, the more. Nobody is injured.</summary>
internal sealed class LessonForecasts(IReadOnlyList<Player> players, Func<Guid, CardValue?> findAthlete) : IContentManager
{
    /// <summary>
    /// A salary of 2800 means 0 points, and each further 350 adds one: 7000 gives (7000 - 2800) /
    /// 350 = 12.
    /// </summary>
    private const float Worthless = 2800, SalaryPerPoint = 350;

    /// <summary>
    /// Athletes whom findAthlete doesn't know share one group with a null position. A ZarnId that
    /// occurs twice in the players makes ToDictionary throw.
    /// </summary>
    private readonly Dictionary<Guid, PlayerInfo> _athletes = players
        .GroupBy(player => findAthlete(player.ZarnId)?.Position)
        .SelectMany(static position => position.OrderByDescending(static player => player.Salary).Select(static (player, index) => Expect(player, index + 1)))
        .ToDictionary(static athlete => athlete.ZarnId);

    public ILive<WeekInfos?> CurrentWeekInfos { get; } = new Live<WeekInfos?>(null);

    public ILive<PlayerNewsList> LatestLeagueNews { get; } = new Live<PlayerNewsList>(new PlayerNewsList());

    /// <summary>
    /// An unknown athlete gets an entry with just his id, so callers needn't check for null.
    /// </summary>
    public PlayerInfo GetPlayerInfo(Guid zarnId) => _athletes.GetValueOrDefault(zarnId) ?? new PlayerInfo { ZarnId = zarnId };

    public Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken) => Task.FromResult<OnlineAsyncResult<PlayerNewsList>>(new PlayerNewsList());

    private static PlayerInfo Expect(Player player, int place) => new() { ZarnId = player.ZarnId, Projection = new PlayerInfoProjection("", 0, MathF.Round((player.Salary - Worthless) / SalaryPerPoint, 1), place, []) };
}
