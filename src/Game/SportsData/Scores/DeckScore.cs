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
}
