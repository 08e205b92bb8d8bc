using Zarn.Engine;
using Zarn.Localisation;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI;
using Zarn.UI.Football;

namespace Zarn.GameCenter.Field;

/// <summary>A game that is watched: how it stands, what has just happened, and the field.</summary>
internal sealed class GameView : Element
{
    /// <summary>Its height below the bar.</summary>
    public const float ViewHeight = 624;

    private const float WordsAt = 208, FieldAt = 334, AthletesAt = 534;

    private readonly GameplaySchedule _game;
    private readonly ScoreBug _bug;
    private readonly PlayField _field;
    private readonly PlayWords _words = new() { Place = Place.Top(WordsAt, margin: ListRow.SideMargin) };
    private readonly PlayAthletes _athletes = new() { Place = Place.At(ListRow.SideMargin, AthletesAt) };
    private PlaysOnField? _shown;

    public GameView(GameplaySchedule game, WatchedEvent watched)
    {
        _game = game;
        ClubLook road = LookOf(game.AwayTeam), home = LookOf(game.HomeTeam);
        _bug = new ScoreBug(road, home, isLarge: true);
        _field = new PlayField(road, home) { Position = new(0, FieldAt) };
        Place = Place.Top(ScreenBar.BarHeight, ViewHeight);
        Children = [_bug, _words, _field, _athletes];
        Follow(new WatchedGame(watched.Event.Id, game, watched.Services.Plays), Show);
        Follow(watched.Score, score => _athletes.Show(watched.Now.Lineup, score));
    }

    /// <summary>Raised when a play is shown, with whether it has just been played; one that was missed or corrected is not new.</summary>
    public event Action<InfosLastPlay, bool>? Shown;

    private static ClubLook LookOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look ?? TeamsDatas.TeamsDatabase[0].Look;

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        // Whoever comes back sees at once how it stands, and not the last play as if it were news.
        _shown = null;
        base.OnDisabled();
    }

    private void Show(PlaysOnField plays)
    {
        EventPlayData play = plays.Last.PlayData;
        InfosLastPlay? before = _shown?.Last;
        if (before is not null && ReferenceEquals(before.PlayData, play) && before.IsTvBreak == plays.Last.IsTvBreak)
            return;
        bool isNew = before is not null && before.PlayData.Play.PlayId != play.Play.PlayId;
        _shown = plays;
        _bug.Show(GameStandings.Of(plays.Last, _game.HomeTeam));
        _words.Show(plays.Last, isNew);
        _field.Show(FieldSituations.Of(plays, _game.HomeTeam, _game.AwayTeam), isNew);
        _athletes.Show(plays.Last, _game.AwayTeam);
        Guard.Raise(Shown, plays.Last, isNew);
    }
}
