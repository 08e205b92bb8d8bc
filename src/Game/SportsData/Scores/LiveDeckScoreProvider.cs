using Zarn.SportsData.Live;

namespace Zarn.SportsData.Scores;

/// <summary>Passes on the scores of the live channel.</summary>
public sealed class LiveDeckScoreProvider(LiveDataManager live) : IDeckScoreProvider
{
    public event Action<EventDeckScoreData>? OnNewDeckScore;

    public void Initialize() => live.OnNewDeckScore += ProvideNewDeckScore;

    public void Uninitialize() => live.OnNewDeckScore -= ProvideNewDeckScore;

    public void ProvideNewDeckScore(EventDeckScoreData deckScoreData) => Guard.Raise(OnNewDeckScore, deckScoreData);
}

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
