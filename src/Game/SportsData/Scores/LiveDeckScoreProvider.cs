using Zarn.Engine;

namespace Zarn.SportsData.Scores;

/// <summary>Passes on the scores of the live channel.</summary>
public sealed class LiveDeckScoreProvider(ILiveDataManager live) : IDeckScoreProvider
{
    public event Action<EventDeckScoreData>? OnNewDeckScore;

    public void Initialize() => live.OnNewDeckScore += ProvideNewDeckScore;

    public void Uninitialize() => live.OnNewDeckScore -= ProvideNewDeckScore;

    public void ProvideNewDeckScore(EventDeckScoreData deckScoreData) => Guard.Raise(OnNewDeckScore, deckScoreData);
}
