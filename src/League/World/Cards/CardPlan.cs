namespace Zarn.League.World.Cards;

/// <summary>
/// Decides which cards exist of each athlete. That was done once: the result is a content file, which has been edited by hand since.
/// </summary>
public static class CardPlan
{
    /// <summary>
    /// The last name of the athlete whose card the tutorial teaches with, beside those of two team mates. The client knows the name and
    /// the cards' ids.
    /// </summary>
    public const string Teacher = "Pelbrin";

    /// <summary>That athlete's team.</summary>
    public const string School = "PHI";

    private const int TopOfTeam = 3;

    // The tutorial raises this card to level 3 and expects a certain id then. The id of level 1 is chosen to lead there.
    private static readonly Guid _teacherCard = new("00640288-891b-7a40-5ac0-36432ce1174a");
    private static readonly Guid _tutorialKicker = new("1be22f3c-f27e-2c24-39f6-b020c7f2b378");
    private static readonly Guid _tutorialQuarterback = new("5641bd7c-036b-459f-8418-485699d5b38a");

    /// <summary>The share of a position's athletes in each tier, best first. Kickers are too alike for more than two tiers.</summary>
    private static readonly Dictionary<Position, double[]> _tiers = new()
    {
        [Position.QB] = [0.10, 0.15, 0.20, 0.25, 0.30],
        [Position.RB] = [0.10, 0.15, 0.20, 0.25, 0.30],
        [Position.WR] = [0.10, 0.20, 0.30, 0.40],
        [Position.TE] = [0.15, 0.30, 0.55],
        [Position.K] = [0.40, 0.60],
    };

    /// <summary>The kinds of points that cards of a position can raise. One that stands here twice is twice as common.</summary>
    private static readonly Dictionary<Position, string[]> _boosters = new()
    {
        [Position.QB] = ["PassingYards", "PassingTouchdown", "PassingYards", "RushingYards"],
        [Position.RB] = ["RushingYards", "RushingTouchdown", "RushingYards", "Reception"],
        [Position.WR] = ["ReceivingYards", "Reception", "ReceivingTouchdown"],
        [Position.TE] = ["Reception", "ReceivingYards", "ReceivingTouchdown"],
        [Position.K] = ["FieldGoals"],
    };

    public static IReadOnlyList<AthleteCards> Make(IReadOnlyList<Athlete> everybody)
    {
        Athlete[] athletes = [.. everybody.Where(athlete => athlete.HasCards)];
        Dictionary<Guid, int> tiers = athletes.GroupBy(athlete => athlete.Position).SelectMany(Tiers).ToDictionary();
        // Substitute quarterbacks never play, so they don't count as top athletes, however good they are.
        HashSet<Guid> substitutes = [];
        foreach (IGrouping<string, Athlete> team in athletes.Where(athlete => athlete.Position == Position.QB).GroupBy(athlete => athlete.Club))
        {
            Athlete[] quarterbacks = [.. team.OrderByDescending(athlete => athlete.Ratings.Overall)];
            foreach (Athlete substitute in quarterbacks[1..])
            {
                substitutes.Add(substitute.ZarnId);
                tiers[substitute.ZarnId] = Math.Min(Math.Max(tiers[substitute.ZarnId], tiers[quarterbacks[0].ZarnId] + 1), _tiers[Position.QB].Length);
            }
        }
        HashSet<Guid> top = [.. athletes.GroupBy(athlete => athlete.Club).SelectMany(team => team
            .Where(athlete => athlete.Position != Position.K && !substitutes.Contains(athlete.ZarnId))
            .OrderBy(athlete => tiers[athlete.ZarnId]).ThenByDescending(athlete => athlete.Ratings.Overall).Take(TopOfTeam))
            .Select(athlete => athlete.ZarnId)];
        HashSet<Guid> stars = [.. athletes.Where(athlete => athlete.Position is Position.RB or Position.WR).GroupBy(athlete => (athlete.Club, athlete.Position))
            .Select(place => place.MaxBy(athlete => athlete.Ratings.Overall)!.ZarnId)];
        return [.. athletes.Select(athlete =>
            Plan(athlete, tiers[athlete.ZarnId], top.Contains(athlete.ZarnId), CommonId(athlete, athletes)) with { Lent = !stars.Contains(athlete.ZarnId) })];
    }

    private static IEnumerable<(Guid Athlete, int Tier)> Tiers(IGrouping<Position, Athlete> position)
    {
        Athlete[] best = [.. position.OrderByDescending(athlete => athlete.Ratings.Overall)];
        double[] shares = _tiers[position.Key];
        int tier = 1;
        double end = shares[0];
        for (int place = 0; place < best.Length; place++)
        {
            if (place >= Math.Round(end * best.Length) && tier < shares.Length)
                end += shares[tier++];
            yield return (best[place].ZarnId, tier);
        }
    }

    private static AthleteCards Plan(Athlete athlete, int tier, bool top, Guid commonId)
    {
        // These have fewer tiers, so fewer of theirs get premium cards.
        int lowestPremium = athlete.Position switch { Position.K => 1, Position.TE => 2, _ => 3 };
        string name = $"{athlete.Club} {athlete.Position} {athlete.Name}";
        return new AthleteCards(
            athlete.ZarnId, name, tier, top, NamedId.Of($"free agent {athlete.ZarnId}"),
            Series(ItemType.Common, commonId),
            top || tier <= lowestPremium ? Series(ItemType.Premium) : null,
            top || tier == 1 ? Series(ItemType.Legendary) : null);

        CardSeries Series(string rarity, Guid? fixedId = null)
        {
            Guid id = fixedId ?? NamedId.Of($"{rarity} {athlete.ZarnId}");
            string[] boosters = _boosters[athlete.Position];
            return new CardSeries(id, boosters[NamedId.Of($"booster {rarity} {athlete.ZarnId}").ToByteArray()[0] % boosters.Length]);
        }
    }

    private static Guid CommonId(Athlete athlete, Athlete[] all) =>
        athlete.LastName == Teacher ? _teacherCard
        : athlete == Array.Find(all, other => other.Club == School && other.Position == Position.K) ? _tutorialKicker
        : athlete == Array.FindLast(all, other => other.Club == School && other.Position == Position.QB) ? _tutorialQuarterback
        : NamedId.Of($"{ItemType.Common} {athlete.ZarnId}");
}
