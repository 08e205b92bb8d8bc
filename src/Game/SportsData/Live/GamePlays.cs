using Zarn.SportsData.Plays;

namespace Zarn.SportsData.Live;

/// <summary>The plays of one game, sorted, because they may arrive in any order.</summary>
internal sealed class GamePlays
{
    private readonly List<EventPlayData> _plays = [];
    private string? _lastMessage;

    public IReadOnlyList<EventPlayData> All => _plays;

    public EventPlayData? Last => _plays.LastOrDefault();

    /// <summary>
    /// Adds a play, or replaces it by its correction. True when it is the newest one, which is to be shown. A play that comes late only fills a
    /// gap in the list, because showing it would take the game back.
    /// </summary>
    /// <param name="play">The play.</param>
    /// <param name="message">The text from which it was read. An equal one is a repetition.</param>
    public bool Add(EventPlayData play, string message)
    {
        if (message == _lastMessage)
            return false;
        int known = _plays.FindLastIndex(other => IsSame(play.Play, other.Play));
        int place = known >= 0 ? known : _plays.FindLastIndex(other => !IsBefore(play.Play, other.Play)) + 1;
        bool isEndRepeated = known >= 0 && play.Play.PlayType == KtzPlayType.EndGame && _plays[known].Play.PlayType == KtzPlayType.EndGame;
        if (known >= 0)
        {
            play.Play.IsCorrection = true;
            _plays[known] = play;
        }
        else
        {
            _plays.Insert(place, play);
        }
        if (place < _plays.Count - 1)
            return false;
        _lastMessage = message;
        return !isEndRepeated;
    }

    // The feed may report the end of a game several times, each time as another play.
    private static bool IsSame(PlayData play, PlayData other) =>
        play.PlayId == other.PlayId || (play.PlayType == KtzPlayType.EndGame && other.PlayType == KtzPlayType.EndGame);

    private static bool IsBefore(PlayData play, PlayData other) =>
        play.PlaySeq != 0 && other.PlaySeq != 0 ? play.PlaySeq < other.PlaySeq : play.PlayTime < other.PlayTime;
}
