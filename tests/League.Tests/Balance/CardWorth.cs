using Zarn.League.Events;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// Measures what a player's own cards are worth in a season's events: compares the points to expect of the best line-up with them and
/// of the best one of free agents.
/// </summary>
internal sealed class CardWorth
{
    /// <summary>The difficulties in which own cards can be fielded.</summary>
    public static readonly Difficulty[] Types = [Difficulty.Rookie, Difficulty.Pro, Difficulty.AllStar];

    private readonly IReadOnlyList<PlayedEvent> _season;
    private readonly CatalogItem[] _lent;
    private readonly Dictionary<(Position, string), double> _boosted;

    public CardWorth(TestLeague league, IReadOnlyList<PlayedEvent> season)
    {
        _season = season;
        CatalogItem[] items = [.. league.Server.Service<Catalog>().Content.Items];
        _lent = [.. items.Where(item => item.Type == ItemType.FreeAgent)];
        _boosted = items.Where(item => item.Card?.DustId is not null).GroupBy(item => (item.Card!.Pos, item.Card.Abilities[0].Name))
            .ToDictionary(kind => kind.Key, kind => Boosted(kind.Key.Name, [.. kind.Select(item => item.Card!.ZarnId).Distinct()]));
    }

    /// <summary>
    /// Finds the best line-up of each owner in each event of a difficulty, except for events that the owner's cards can't enter.
    /// </summary>
    public Gain Of(Collections collections, Difficulty type)
    {
        List<Entry> entries = [];
        int events = 0;
        foreach (PlayedEvent played in _season.Where(played => played.Contest.Type == type))
        {
            Contest contest = played.Contest;
            Scout.Candidate[] agents = Candidates(played, _lent);
            Scout.Candidate[] free = Scout.Pick(contest with { Rules = contest.Rules with { Rarities = [] } }, agents)!;
            events += collections.Owners.Count;
            entries.AddRange(collections.Owners.AsParallel().Select(own => Pick(played, own)).OfType<Scout.Candidate[]>()
                .Select(five => new Entry(played, five, five.Sum(card => card.Value), free.Sum(card => card.Value))));
        }
        return new Gain(entries, entries.Count / (double)events);
    }

    /// <summary>The best line-up of own cards and free agents; null when the event asks for cards that the player lacks.</summary>
    public Scout.Candidate[]? Pick(PlayedEvent played, CatalogItem[] own) => Scout.Pick(played.Contest, [.. Candidates(played, own), .. Candidates(played, _lent)]);

    private Scout.Candidate[] Candidates(PlayedEvent played, CatalogItem[] cards)
    {
        return [.. cards.Where(item => played.Contest.SalaryOf(item.Card!) is not null).Select(Candidate)];

        Scout.Candidate Candidate(CatalogItem item)
        {
            Card card = item.Card!;
            double boost = card.Abilities.Sum(ability => ability.Value * _boosted[(card.Pos, ability.Name)]);
            return new(item.ItemId, card, played.Contest.SalaryOf(card)!.Value, played.Forecast.Points.GetValueOrDefault(card.ZarnId) * (1 + boost));
        }
    }

    /// <summary>The share of the athletes' points that the booster adds to.</summary>
    private double Boosted(string booster, Guid[] athletes)
    {
        double all = 0, fitting = 0;
        foreach (PlayedEvent played in _season.Where(played => played.Contest is { Type: Difficulty.Exhibition, Games.Length: 1 }))
        {
            foreach (Guid athlete in athletes)
            {
                Card plain = new() { ZarnId = athlete, Name = "", FirstName = "", LastName = "", Number = "", Team = "", Pos = default, CardType = "" };
                double points = played.Earned([plain]);
                all += points;
                fitting += played.Earned([plain with { Abilities = [new(booster, 1)] }]) - points;
            }
        }
        return fitting / all;
    }

    /// <param name="Five">The fielded cards.</param>
    /// <param name="Expected">The points to expect of them.</param>
    /// <param name="Free">The points to expect of the best line-up of free agents.</param>
    internal sealed record Entry(PlayedEvent Played, Scout.Candidate[] Five, double Expected, double Free)
    {
        /// <param name="coached">Whether the coach is called in the last five minutes of each quarter.</param>
        public bool Reaches(int rank, bool coached) =>
            Played.Earned(Five.Select(card => card.Card), coached ? PlayedEvent.WellCoached : []) >= Played.Contest.TargetThresholds[rank].Threshold;
    }

    /// <param name="Open">The share of the events that the owners can enter.</param>
    internal sealed record Gain(IReadOnlyList<Entry> Entries, double Open)
    {
        /// <summary>How many more points the cards bring than free agents, as a fraction.</summary>
        public double More => (Entries.Sum(entry => entry.Expected) / Entries.Sum(entry => entry.Free)) - 1;

        public string Medals(bool coached) => string.Join(", ", Enumerable.Range(0, 3).Select(rank => $"{Entries.Average(entry => entry.Reaches(rank, coached) ? 1 : 0.0):P0}"));

        public double FreeAgents => Entries.Average(entry => entry.Five.Count(card => card.Card.CardType == ItemType.FreeAgent));
    }
}
