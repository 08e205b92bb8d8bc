namespace Zarn.SportsData.Scores;

/// <summary>Where new scores come from while somebody watches a game: the live channel, or the tutorial's script.</summary>
public interface IDeckScoreProvider
{
    event Action<EventDeckScoreData>? OnNewDeckScore;

    /// <summary>Begins to pass scores on.</summary>
    void Initialize();

    void Uninitialize();

    /// <summary>Passes a score on as if it had just come.</summary>
    void ProvideNewDeckScore(EventDeckScoreData deckScoreData);
}
