using Zarn.Events;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>The event that the game centre shows, for all its parts.</summary>
public sealed class WatchedEvent(ZarnEvent zarnEvent, GameCenterServices services)
{
    private readonly ToldScore _score = new(services.Events.Standings.GetDeckScore(zarnEvent));
    private EventPlayData? _inTheAir;

    /// <summary>The event as it was when the player came in. Its line-up changes: <see cref="Now"/>.</summary>
    public ZarnEvent Event => zarnEvent;

    /// <summary>The event with its line-up as they are now.</summary>
    public ZarnEvent Now => services.Events.Events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    public GameCenterServices Services => services;

    /// <summary>What the player's line-up has earned, with every play that earned it; absent until that is known.</summary>
    public ILive<DeckScore?> Score => _score;

    /// <summary>The play that the field is telling. Until it has done so, nothing else gives away how that ends.</summary>
    public EventPlayData? InTheAir
    {
        set
        {
            _inTheAir = value;
            _score.IsHeldBack = value is not null;
        }
    }

    /// <summary>What the line-up can reach, from the lowest on.</summary>
    public IReadOnlyList<EventScoreTarget> Medals =>
        [.. services.Events.GetScoreTargets(zarnEvent).Where(static target => target.Rank.GetMetal() is not null).OrderBy(static target => target.Threshold)];

    /// <summary>What it lacks for the next of them; absent when there is none.</summary>
    public float? PointsToMedal => Score.Value?.TotalScore is { } points ? ScoreTargetHelper.GetNextScoreTarget(Medals, points)?.Threshold - points : null;

    /// <summary>What has happened in a game, as far as the player has seen it.</summary>
    public IReadOnlyList<EventPlayData> GetPlays(GameId game)
    {
        IReadOnlyList<EventPlayData> plays = services.Plays.GetAllGamePlay(game);
        return _inTheAir?.GameId == game ? [.. plays.TakeWhile(play => play.Play.PlayId != _inTheAir.Play.PlayId)] : plays;
    }
}
