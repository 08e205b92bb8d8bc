namespace Zarn.SportsData.Scores;

/// <summary>The score of one line-up in one event, and what it is made of.</summary>
public abstract class DeckScore
{
    protected DeckScore()
    {
    }

    /// <summary>The same score with the same lists, not copies of them.</summary>
    protected DeckScore(DeckScore other)
    {
        EventId = other.EventId;
        Position = other.Position;
        TotalScore = other.TotalScore;
        FantasyPoints = other.FantasyPoints;
        PlayerAbilityPoints = other.PlayerAbilityPoints;
        ModifierPoints = other.ModifierPoints;
        BoosterPoints = other.BoosterPoints;
        CardScores = other.CardScores;
        ModifierScores = other.ModifierScores;
        CoachBoosterScores = other.CoachBoosterScores;
        BenchScore = other.BenchScore;
    }

    public Guid EventId { get; set; }

    /// <summary>Place in the event's leaderboard.</summary>
    public int Position { get; set; }
    public float TotalScore { get; set; }

    /// <summary>From the athletes' real statistics.</summary>
    public float FantasyPoints { get; set; }

    /// <summary>From the cards' abilities.</summary>
    public float PlayerAbilityPoints { get; set; }
    public float ModifierPoints { get; set; }
    public float BoosterPoints { get; set; }
    public List<CardScore> CardScores { get; set; } = [];
    public List<ModifierScores> ModifierScores { get; set; } = [];
    public List<CoachBoosterScores> CoachBoosterScores { get; set; } = [];
    public BenchScore BenchScore { get; set; } = new();

    /// <summary>The points of a card on the field; null when it has none there.</summary>
    public CardScore? Of(int hashCode) => CardScores.Find(card => card.HashCode == hashCode);

    /// <summary>The points of a card on the field or, if it has none there, on the bench, where they don't count.</summary>
    public CardScore? OfFieldOrBench(int hashCode) => Of(hashCode) ?? BenchScore.Of(hashCode);
}

/// <summary>The points of one card of a line-up, and the actions that earned them.</summary>
public sealed class CardScore
{
    public float TotalScore { get; set; }
    public float FantasyPoints { get; set; }
    public float PlayerAbilityPoints { get; set; }
    public float ModifierPoints { get; set; }
    public float BoosterPoints { get; set; }

    /// <summary>Which card of the line-up it is.</summary>
    public int HashCode { get; set; }
    public List<StatsScores> StatsScores { get; set; } = [];

    /// <summary>A copy, which stays as it is when this one gets more points.</summary>
    public CardScore Copy()
    {
        CardScore copy = (CardScore)MemberwiseClone();
        copy.StatsScores = [.. StatsScores];
        return copy;
    }
}

/// <summary>The points of the cards that never took the field. They don't count.</summary>
public sealed class BenchScore
{
    public float TotalScore { get; set; }
    public List<CardScore> CardScores { get; set; } = [];

    public CardScore? Of(int hashCode) => CardScores.Find(card => card.HashCode == hashCode);
}

/// <summary>A modifier at work on a card.</summary>
public sealed class ModifierScores : TimedEffect
{
    /// <summary>The card's id. Only the tutorial sets it, which keeps score without the league.</summary>
    public Guid FtueCardId { get; set; }

    /// <summary>The modifier's id, also only in the tutorial.</summary>
    public Guid FtueModifierId { get; set; }

    /// <summary>Which card of the line-up it works on.</summary>
    public int CardHashCode { get; set; }
    public int ModifierHashCode { get; set; }
    public ScoreAction Action { get; set; }
}

/// <summary>A coach booster at work in a game.</summary>
public sealed class CoachBoosterScores : TimedEffect
{
    public GameId GameId { get; set; } = new();
}
