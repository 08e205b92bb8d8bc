using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>
/// The rivals in an event, and their line-ups. Rivals keep the rules that players keep; how well they choose, and from which cards,
/// depends on their skill.
/// </summary>
internal sealed class RivalField(Catalog catalog, LeagueOptions options) : IContestField
{
    private const double Participation = 0.85;

    /// <summary>About how many athletes a rival considers at most.</summary>
    private const int MostCandidates = 40;

    /// <summary>The seconds left in a quarter when a rival who doesn't wait for its last minutes calls the coach.</summary>
    private static readonly int[] _calls = [840, 570, 300];

    /// <summary>Every thirtieth rival: enough to tell what all of them can expect.</summary>
    private static readonly Rival[] _sample = [.. Rival.All.Where(rival => rival.Number % 30 == 0)];

    private readonly Lazy<ILookup<(Guid Athlete, string Type), CatalogItem>> _cards = new(() =>
        catalog.Content.Items.Where(item => item.Card is not null).ToLookup(item => (item.Card!.ZarnId, item.Card.CardType)), LazyThreadSafetyMode.PublicationOnly);

    private readonly ConditionalWeakTable<WeekForecast, ConcurrentDictionary<Guid, Lazy<RivalTeam[]>>> _teams = [];

    /// <summary>The line-ups of all rivals who take part. They choose by the forecast that players see too.</summary>
    public RivalTeam[] Of(Contest contest, WeekForecast forecast)
    {
        ConcurrentDictionary<Guid, Lazy<RivalTeam[]>> known = _teams.GetOrCreateValue(forecast);
        try
        {
            return known.GetOrAdd(contest.Id, _ => new Lazy<RivalTeam[]>(() => Make(contest, forecast.Points, Rival.All))).Value;
        }
        catch
        {
            // Else everybody would get the same failure from now on, although a moment without memory passes.
            known.TryRemove(contest.Id, out _);
            throw;
        }
    }

    public double Expected(Contest contest, WeekForecast forecast)
    {
        const double call = 0.02, callForOneOfSeveral = 0.009;
        double helped = contest.Games.Length > 1 ? callForOneOfSeveral : call;
        return Make(contest, forecast.Points, _sample)
            .Select(team => team.Cards.Sum(card => forecast.Points.GetValueOrDefault(card.Card.ZarnId)) * (1 + (team.Calls.Length * helped)))
            .DefaultIfEmpty()
            .Average();
    }

    private RivalTeam[] Make(Contest contest, IReadOnlyDictionary<Guid, double> projections, Rival[] rivals)
    {
        var teams = new RivalTeam?[rivals.Length];
        // A parallel query would need further threads, while all of them may be waiting for just these line-ups. This does with its own.
        Parallel.For(0, rivals.Length, i =>
        {
            if (Choice(rivals[i], contest.GroupId) == contest.Type)
                teams[i] = Team(rivals[i], contest, projections);
        });
        return [.. teams.OfType<RivalTeam>()];
    }

    /// <summary>
    /// The one difficulty of a group that the rival enters, or null when he stays away. The better the rival, the higher it is.
    /// </summary>
    private Difficulty? Choice(Rival rival, Guid group)
    {
        const double rookie = 0.36, pro = 0.56, allStar = 0.76, mood = 0.3;
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"{group} {rival.Number}"));
        if (!dice.Chance(Participation))
            return null;
        return (rival.Skill + ((dice.Roll() - 0.5) * mood)) switch
        {
            < rookie => Difficulty.Exhibition,
            < pro => Difficulty.Rookie,
            < allStar => Difficulty.Pro,
            _ => Difficulty.AllStar,
        };
    }

    private RivalTeam? Team(Rival rival, Contest contest, IReadOnlyDictionary<Guid, double> projections)
    {
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"{contest.Id} {rival.Number}"));
        double known = Math.Min(1, (double)MostCandidates / contest.Players.Length);
        List<Scout.Candidate> candidates = [], lent = [];
        foreach (AthleteSalary athlete in contest.Players)
        {
            if (!dice.Chance(known) || Card(athlete.ZarnId, rival, contest, dice) is not { } item)
                continue;
            double error = (contest.Field.Hunch + 1 - rival.Skill) * ((dice.Roll() * 2) - 1);
            double expected = projections.GetValueOrDefault(athlete.ZarnId) * (1 + error);
            candidates.Add(Candidate(item, expected));
            if (item.Card!.CardType != ItemType.FreeAgent)
                lent.AddRange(Cards(athlete.ZarnId, ItemType.FreeAgent, contest).Select(agent => Candidate(agent, expected)));
        }
        if (dice.Chance(contest.Field.Doubles))
            candidates.AddRange(lent);
        return Scout.Pick(contest, [.. candidates]) is { } picked
            ? new RivalTeam(RivalTeam.IdOf(contest.Id, rival), rival, [.. picked.Select(one => new RivalCard(one.CardId, one.Card, one.Salary))], contest.Field.Coach ? Calls(rival, dice) : [])
            : null;

        Scout.Candidate Candidate(CatalogItem item, double expected) => new(
            item.ItemId, item.Card!, contest.SalaryOf(item.Card!)!.Value, expected * (1 + (item.Card!.Abilities.Sum(ability => ability.Value) / 2)));
    }

    /// <summary>
    /// When the rival calls the coach: once a quarter at most. Good rivals wait until they know which of their athletes bring points.
    /// </summary>
    private static CoachCall[] Calls(Rival rival, Dice dice)
    {
        const int lastMinutes = 300;
        List<CoachCall> calls = [];
        for (int quarter = 1; quarter <= GameState.LastQuarter; quarter++)
        {
            if (dice.Chance(rival.Skill))
                calls.Add(new(quarter, dice.Chance(rival.Skill) ? lastMinutes : dice.Pick(_calls)));
        }
        return [.. calls];
    }

    /// <summary>The rival's card of an athlete, or the free agent's when the event lends that one; null when there is neither.</summary>
    private CatalogItem? Card(Guid athlete, Rival rival, Contest contest, Dice dice)
    {
        double diligence = 1 + (contest.Field.Diligence * ((2 * rival.Skill) - 1));
        double luck = (dice.Roll() - (rival.Skill * 0.1)) / (contest.Field.Collection * diligence);
        (double legendary, double premium, double common) = contest.Type switch
        {
            Difficulty.Exhibition => (0, 0, 0),
            Difficulty.Rookie => (0, 0.15, 0.75),
            Difficulty.Pro => (0.15, 0.45, 0.9),
            _ => (0.35, 0.75, 0.95),
        };
        string[] kinds = luck < legendary ? [ItemType.Legendary, ItemType.Premium, ItemType.Common]
            : luck < premium ? [ItemType.Premium, ItemType.Common]
            : luck < common ? [ItemType.Common]
            : [];
        CatalogItem[] owned = kinds.Append(ItemType.FreeAgent).Select(kind => Cards(athlete, kind, contest)).FirstOrDefault(cards => cards.Length > 0, []);
        return owned.Length > 0 ? owned[dice.Between(0, owned.Length - 1)] : null;
    }

    private CatalogItem[] Cards(Guid athlete, string kind, Contest contest) =>
        [.. _cards.Value[(athlete, kind)].Where(card => kind != ItemType.FreeAgent || contest.Lends(card))];
}
