/*
 * Chooses in the constructor between two forms. One game with known teams gets a score bug;
 * anything else gets the band of pairings and is finished. A live game is then followed play by
 * play, while any other shows the score of its last known play. For a game that has ended, the
 * final score is fetched whenever the band is enabled, and replaces that one.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.GameCenter.Field;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;

namespace Zarn.Results.Summary;

/// <summary>The band with the score of an event's real game. If there are several games, it shows their pairings.</summary>
internal sealed class EventScore : Element
{
    /// <summary>Its height.</summary>
    public const float BandHeight = 168;

    /// <summary>The events that the log has named because none of their games is known.</summary>
    private static readonly HashSet<Guid> _withoutGames = [];

    private readonly GameCenterServices _services;
    /// <summary>
    /// This and the bug are set together, or both stay null when the pairings are shown. ShowScore
    /// may run only when they are set.
    /// </summary>
    private readonly GameplaySchedule? _game;
    private readonly ScoreBug? _bug;

    /// <summary>
    /// The set outlives the bands, so it is emptied when statics are reset, and events can be
    /// logged again.
    /// </summary>
    static EventScore() => Statics.OnReset(_withoutGames.Clear);

    public EventScore(ZarnEvent zarnEvent, GameCenterServices services)
    {
        _services = services;
        Height = BandHeight;
        // Add returns false for an event that is already in the set, so each is logged once
        // however often its band is made.
        if (zarnEvent.ScheduleList.Count == 0 && _withoutGames.Add(zarnEvent.Id))
            Logger.WarningAll(LogCategory.Events, "Couldn't get any schedule for {0} while looking at that event's summary.", zarnEvent.Games.FirstOrDefault()?.Id);
        if (zarnEvent.ScheduleList is not [var game] || EventBands.GetTeams(game) is not var (home, road))
        {
            Children = [EventBands.Make(zarnEvent)];
            return;
        }
        (_game, _bug) = (game, new ScoreBug(road, home, isLarge: true));
        Children = [_bug];
        if (game.Status == ScheduleStatus.Live)
            Follow(new WatchedGame(zarnEvent.Id, game, services.ToldPlays), plays => _bug.Show(GameStandings.Of(plays.Last.PlayData, game.HomeTeam)));
        else
            ShowScore(services.Plays.GetLastPlayForGame(game.GameKey)?.Play is { } last ? (last.HomeScore, last.AwayScore) : null);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Also false without a single game, so the pairings never fetch anything.
        if (_game is { Status: ScheduleStatus.Ended })
            Forget(FetchScore(_game));
    }

    private async Task FetchScore(GameplaySchedule game)
    {
        // Without an answer, the score from the constructor stays.
        if (await _services.Events.Standings.GetFinalScore(game, Gone) is { } score)
            ShowScore(score);
    }

    /// <summary>
    /// With a null score both sides are unknown and IsOver is false, even if the clock already says
    /// that the game has ended.
    /// </summary>
    private void ShowScore((int Home, int Road)? score) => _bug!.Show(new GameStanding
    {
        Home = new SideStanding(score?.Home),
        Road = new SideStanding(score?.Road),
        Clock = _game!.Status == ScheduleStatus.Ended ? Texts.Game_Final : EventTexts.Unknown,
        IsOver = score is not null,
    });
}
