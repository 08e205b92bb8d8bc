using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Football;
using Zarn.UI.Moments;

namespace Zarn.GameCenter.Field;

/// <summary>A game that is watched: how it stands, what has just happened, and the field.</summary>
internal sealed class GameView : Element
{
    private const float WordsAt = 208, FieldAt = 334, AthletesBelowField = 24, AthletesHeight = 90;

    private readonly GameplaySchedule _game;
    private readonly WatchedEvent _watched;
    private readonly ScoreBug _bug;
    private readonly PlayField _field;
    private readonly PlayWords _words = new() { Place = Place.TopCentre(WordsAt, Halves.TextWidth) };
    private readonly PlayAthletes _athletes;
    private PlaysOnField? _shown;

    /// <summary>The last play until one has seen how it ended, and whether it has just been played.</summary>
    private (InfosLastPlay Play, bool IsNew)? _untold;

    /// <param name="game">Which one.</param>
    /// <param name="watched">An event with this game.</param>
    /// <param name="fieldHeight">From how near one looks.</param>
    /// <param name="fieldPressed">What a press on the field does.</param>
    public GameView(GameplaySchedule game, WatchedEvent watched, float fieldHeight = PlayField.UsualHeight, Action? fieldPressed = null)
    {
        (_game, _watched) = (game, watched);
        TeamLook road = LookOf(game.AwayTeam), home = LookOf(game.HomeTeam);
        _bug = new ScoreBug(road, home, isLarge: true);
        _field = new PlayField(road, home, fieldHeight);
        float athletesAt = FieldAt + fieldHeight + AthletesBelowField;
        _athletes = new PlayAthletes(watched.Services.FindAthlete) { Place = Place.TopCentre(athletesAt, Halves.TextWidth) };
        Place = Place.Top(height: athletesAt + AthletesHeight);
        Children = [_bug, _words, new PictureButton(_field, radius: 0) { Place = Place.Top(FieldAt, fieldHeight), Press = fieldPressed }, _athletes];
        Follow(new WatchedGame(watched.Event.Id, game, watched.Services.Plays), Show);
        Follow(watched.Score, score => _athletes.Show(watched.Now.Lineup, score));
    }

    /// <summary>Whether banners pass over the field, which can't be seen under them.</summary>
    public bool HasBanners { private get; init; }

    /// <summary>Whether the same game is seen beside it with banners, which are loud enough for both.</summary>
    public bool IsBesideBanners => Stage.Current.Root.FindAll<GameView>().Any(one => one != this && one.HasBanners && one._game.GameKey == _game.GameKey);

    /// <summary>Whether the field hasn't told yet how the last play ended.</summary>
    public bool IsTelling => _untold is not null;

    /// <summary>Raised when a play begins, with whether it has just been played; one that was missed or corrected is not new.</summary>
    public event Action<InfosLastPlay, bool>? Begun;

    /// <summary>Raised with the same when the field has told how it ended, or has no time for that because the next one is there.</summary>
    public event Action<InfosLastPlay, bool>? Told;

    /// <summary>Raised when the last play has earned something for an athlete of the player, with where that stands.</summary>
    public event Action<Element, float>? Earned
    {
        add => _athletes.Earned += value;
        remove => _athletes.Earned -= value;
    }

    private static TeamLook LookOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look ?? TeamsDatas.TeamsDatabase[0].Look;

    protected override void OnDisabled()
    {
        // Whoever comes back sees at once how it stands, and not the last play as if it were news.
        (_shown, _untold, _watched.InTheAir) = (null, null, null);
        base.OnDisabled();
    }

    private void Show(PlaysOnField plays)
    {
        EventPlayData play = plays.Last.PlayData;
        InfosLastPlay? before = _shown?.Last;
        if (before is not null && ReferenceEquals(before.PlayData, play) && before.IsTvBreak == plays.Last.IsTvBreak)
            return;
        bool isNew = before is not null && before.PlayData.Play.PlayId != play.Play.PlayId;
        if (isNew)
            Tell();
        // A break or a correction only cuts short what was being told.
        _untold = (plays.Last, isNew || _untold is { IsNew: true });
        _shown = plays;
        Guard.Raise(Begun, plays.Last, isNew);
        // Only a kick-off is announced. Whatever else there is to say about a play would give away how it ends.
        bool isAnnounced = plays.Last.BannerInfos?.Type == BannerType.Kickoff;
        if (isAnnounced)
        {
            Tell();
        }
        else if (isNew)
        {
            _watched.InTheAir = play;
            _words.MakeRoom();
        }
        _field.Show(FieldSituations.Of(plays, _game.HomeTeam, _game.AwayTeam), isNew, isAnnounced && HasBanners ? Banner.Stays : 0, Tell);
    }

    private void Tell()
    {
        if (_untold is not var (play, isNew))
            return;
        (_untold, _watched.InTheAir) = (null, null);
        _bug.Show(GameStandings.Of(play.PlayData, _game.HomeTeam));
        _words.Show(play, isNew);
        _athletes.Show(play, _game.AwayTeam, _watched.Now.Lineup);
        Guard.Raise(Told, play, isNew);
    }
}
